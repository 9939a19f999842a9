#pragma once
#include <QObject>
#include <QPointer>
#include <memory>
#include <vector>

#include "engine/core/Singleton.h"
#include "scene/core/ReviseMesh.h"
#include "ui/UIFadeButton.h"

namespace scene {

// One step that can be taken back. Floor patterns and tools have steps of their own kinds.
class ICmd {
 public:
    virtual ~ICmd() = default;
    virtual void UnDo() = 0;
    virtual void ReDo() = 0;
    virtual bool IsValid() = 0;  // whether the surface or pattern that it changes still exists
};

// A surface as it was before an edit and after it.
class BoardCmd : public ICmd {
 public:
    BoardCmd(records::MeshInfo before, ReviseMesh* mesh)
        : _reviseMesh(mesh), _lastMeshInfo(std::move(before)), _meshInfo(mesh->CurrMeshInfo()) {}
    void UnDo() override {
        if (_reviseMesh) _reviseMesh->Revert(_lastMeshInfo);
    }
    void ReDo() override {
        if (_reviseMesh) _reviseMesh->Revert(_meshInfo);
    }
    bool IsValid() override { return _reviseMesh; }

 private:
    QPointer<ReviseMesh> _reviseMesh;
    records::MeshInfo _lastMeshInfo, _meshInfo;
};

// Several edits that are one step, taken back from the last to the first.
class BoardsCmd : public ICmd {
 public:
    std::vector<std::shared_ptr<ICmd>> commands;
    void UnDo() override {
        for (auto it = commands.rbegin(); it != commands.rend(); ++it) (*it)->UnDo();
    }
    void ReDo() override {
        for (const auto& command : commands) command->ReDo();
    }
    bool IsValid() override {
        std::erase_if(commands, [](const auto& command) { return !command->IsValid(); });
        return !commands.empty();
    }
};

// The steps that can be undone in the open room, and those that can be done again.
class UndoRedoMgr : public QObject {
    Q_OBJECT
 public:
    static UndoRedoMgr& Instance() { return engine::Single<UndoRedoMgr>(); }

    // Call it when a room opens; the buttons show what is possible.
    void Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo);
    void Clear();
    void PutCommand(std::shared_ptr<ICmd> command);  // does nothing if the command is in the list already
    std::shared_ptr<ICmd> Last() const;              // the last command; while a Step is open, its last one
    // The last command, if an edit can still go on with it: it was not saved, and nothing was undone after it. Else
    // null.
    std::shared_ptr<ICmd> Unfinished() const { return IsUnsaved() && mRedoCmdList.empty() ? Last() : nullptr; }
    void RemoveCommand(const std::shared_ptr<ICmd>& command);  // the room stays as it is
    void DeleteUnValidCommand();                               // removes the steps that would change nothing
    // Whether the room has changed since it was opened or saved last.
    bool IsUnsaved() const { return Last() != _saved; }
    void SetSaved() { _saved = Last(); }
    void SetUnsaved() { _saved = std::make_shared<BoardsCmd>(); }  // for a change that undo does not know
    void Undo(int levels = 1);
    void Redo(int levels = 1);
    Q_SIGNAL void stepped();  // something was taken back or done again

    // All commands that come while a Step lives are one step of undo:
    //     const UndoRedoMgr::Step step;
    //     for (ReviseMesh* mesh : surface->Together()) mesh->ChangeBoard(board);
    class Step {
     public:
        Step();
        ~Step();
        Step(const Step&) = delete;
        void TakeBack() const;  // undoes the commands so far, and forgets them
    };

 private:
    using Commands = std::vector<std::shared_ptr<ICmd>>;
    static std::shared_ptr<ICmd> Move(Commands& from, Commands& to);
    void Refresh();
    Commands mUndoCmdList, mRedoCmdList;  // the last one is on top
    std::shared_ptr<ICmd> _saved;
    std::shared_ptr<BoardsCmd> _step;
    int _steps = 0;  // number of Steps that are open, one inside the other
    QPointer<ui::UIFadeButton> BtnUndo, BtnRedo;
};

}  // namespace scene
