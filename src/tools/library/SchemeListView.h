#pragma once
#include "models/UserModel.h"
#include "tools/library/ProcessItem.h"
#include "ui/View.h"

namespace tools {

// The common part of the two lists of schemes, the one beside a tool and the full page: the kinds, the styles, and the
// requests of the cells.
class SchemeListView : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int found READ Found NOTIFY changed)
    Q_PROPERTY(QString selected MEMBER _selected NOTIFY changed)
    Q_PROPERTY(bool collected READ ShowsCollected NOTIFY changed)  // shows only favourites
 public:
    void OnCreate() override;
    void Filter() { engine::Inject<ProcessProductFilterSignal2Cmd>()->Dispatch({_type, _style}); }
    void Select(const QString& folder);  // folder of the scheme whose editor is open; empty for none
    bool IsSelected(const QString& folder) const { return folder == _selected; }

    std::function<void()> _openAction;  // called before the editor of a scheme opens

 Q_SIGNALS:
    void changed();

 protected:
    virtual void Redraw(bool reset) = 0;              // called when the list or the state of a cell has changed
    virtual void ChooseAll() = 0;                     // does the same as a tap on the first style
    virtual bool KeepsPins() const { return false; }  // whether a scheme stays pinned when its package is deleted
    void Fill(int index, ProcessItem* cell);
    void ChooseStyle(const QString& id);
    void Report(const QString& label, const models::ProcessProduct& scheme) const;

    static inline const QString kAll = QStringLiteral("1");  // id of the first style, which stands for all
    Schemes _list;
    QString _type = QStringLiteral("1"), _style = kAll;
    engine::Inject<models::IProcessModel> _model;

 private:
    void SetList(Schemes list);
    Schemes::iterator Find(const QString& id);
    int Found() const { return int(_list.size()); }
    bool ShowsCollected() const;
    void OperateItem(const QString& id, ProcessItemOperateType type);
    void AskToDelete(const models::ProcessProduct& scheme);
    void Sort();
    void Open(const models::ProcessProduct& scheme);

    QString _selected;
    bool _canDelete = false;
};

}  // namespace tools
