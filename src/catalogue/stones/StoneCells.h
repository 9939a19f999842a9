#pragma once
#include "catalogue/stones/ItemStoneProduct.h"
#include "models/StonePageModel.h"
#include "ui/CellList.h"

namespace catalogue {

// Calls each time when the user has come to the end of a list.
void AtTheEnd(engine::ScrollArea* list, std::function<void()> call);

// The stones in a page's CellList, whose template says `cell: ItemStoneProduct {}`. It goes with the list.
//
//     _stones = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::StoneAll);
//     _stones->Show(_stonePageModel->GetFilterStoneAllList(query));  // a later choice makes an earlier one void
class StoneCells : public QObject {
    Q_OBJECT
 public:
    enum Choice { ToOpen, ToSelect };  // with boxes to tick
    StoneCells(ui::CellList* list, EStonePage page, Choice choice = ToOpen);

    // From the first one on or, after a small change, where the list stands.
    void Show(const models::IStonePageModel::Ids& found, bool reset = true);
    void Remove(const QString& id);
    const QStringList& Ids() const { return _ids; }

    const QStringList& Selected() const { return _selected; }  // in the order in which they were ticked
    void Select(const QStringList& ids);

    // What a page adds to a row before it is shown, such as the brand's name.
    std::function<void(data::TProduct&)> complete;

 Q_SIGNALS:
    void shown();  // other stones than before, or fewer
    void selected();
    void ended();  // the user has come to the last ones

 private:
    void SetIds(const QStringList& ids, bool reset);
    void Tick(bool on, const QString& id);

    ui::CellList* _list;
    QStringList _ids, _selected;
    int _turn = 0;
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
