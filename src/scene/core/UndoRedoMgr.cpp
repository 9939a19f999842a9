/*
 * Keeps two stacks of commands, the newest at the back: Undo and Redo move commands from one to
 * the other and run them. While a Step is open, PutCommand gathers commands in _step, and the
 * outermost Step puts them on the undo stack as one when it ends. The saved state is remembered as
 * the command that was last then.
 */
#include "scene/core/UndoRedoMgr.h"

namespace scene {

void UndoRedoMgr::Init(ui::UIFadeButton* undo, ui::UIFadeButton* redo) {
    BtnUndo = undo;
    BtnRedo = redo;
    Clear();
}

void UndoRedoMgr::Clear() {
    mUndoCmdList.clear();
    mRedoCmdList.clear();
    // Marks whatever Last returns, so the lists must be empty by now.
    SetSaved();
    Refresh();
}

void UndoRedoMgr::PutCommand(std::shared_ptr<ICmd> command) {
    const auto isIn = [&](const Commands& commands) {
        return std::find(commands.begin(), commands.end(), command) != commands.end();
    };
    if (isIn(mUndoCmdList) || (_step && isIn(_step->commands))) return;
    if (_step) return _step->commands.push_back(std::move(command));
    mUndoCmdList.push_back(std::move(command));
    // What was undone before does not fit the room after a new edit.
    mRedoCmdList.clear();
    Refresh();
}

std::shared_ptr<ICmd> UndoRedoMgr::Last() const {
    const Commands& commands = _step ? _step->commands : mUndoCmdList;
    return commands.empty() ? nullptr : commands.back();
}

void UndoRedoMgr::RemoveCommand(const std::shared_ptr<ICmd>& command) {
    for (Commands* commands : {&mUndoCmdList, &mRedoCmdList}) std::erase(*commands, command);
    Refresh();
    Q_EMIT stepped();
}

void UndoRedoMgr::DeleteUnValidCommand() {
    for (Commands* commands : {&mUndoCmdList, &mRedoCmdList})
        std::erase_if(*commands, [](const auto& command) { return !command->IsValid(); });
    Refresh();
}

std::shared_ptr<ICmd> UndoRedoMgr::Move(Commands& from, Commands& to) {
    if (from.empty()) return nullptr;
    to.push_back(std::move(from.back()));
    from.pop_back();
    return to.back();
}

// Stops early when the stack runs out: five levels with two commands undo two.
void UndoRedoMgr::Undo(int levels) {
    for (std::shared_ptr<ICmd> command; levels > 0 && (command = Move(mUndoCmdList, mRedoCmdList)); --levels)
        command->UnDo();
    Refresh();
    Q_EMIT stepped();
}

void UndoRedoMgr::Redo(int levels) {
    for (std::shared_ptr<ICmd> command; levels > 0 && (command = Move(mRedoCmdList, mUndoCmdList)); --levels)
        command->ReDo();
    Refresh();
    Q_EMIT stepped();
}

void UndoRedoMgr::Refresh() {
    if (BtnUndo) BtnUndo->SetInteractable(!mUndoCmdList.empty());
    if (BtnRedo) BtnRedo->SetInteractable(!mRedoCmdList.empty());
}

UndoRedoMgr::Step::Step() {
    UndoRedoMgr& manager = Instance();
    if (manager._steps++ == 0) manager._step = std::make_shared<BoardsCmd>();
}

UndoRedoMgr::Step::~Step() {
    UndoRedoMgr& manager = Instance();
    if (--manager._steps > 0) return;
    // _step must be null before PutCommand, which would otherwise add the step to itself.
    const auto step = std::exchange(manager._step, nullptr);
    if (!step->commands.empty()) manager.PutCommand(step);
}

// Steps inside one another share one list, so this also undoes what the outer one has gathered.
void UndoRedoMgr::Step::TakeBack() const {
    const Commands commands = std::exchange(Instance()._step->commands, {});
    for (auto it = commands.rbegin(); it != commands.rend(); ++it) (*it)->UnDo();
    if (!commands.empty()) Q_EMIT Instance().stepped();
}

}  // namespace scene
