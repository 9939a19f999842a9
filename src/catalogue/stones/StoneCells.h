#pragma once
#include "catalogue/stones/ItemStoneProduct.h"
#include "models/StonePageModel.h"
#include "ui/IdCells.h"

namespace catalogue {

// The stones in a page's CellList, whose template says `cell: ItemStoneProduct {}`.
//
//     _stones = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::StoneAll);
//     _stones->Show(_stonePageModel->GetFilterStoneAllList(query));
class StoneCells : public ui::IdCells {
    Q_OBJECT
 public:
    enum Choice { ToOpen, ToSelect };  // with boxes to tick
    StoneCells(ui::CellList* list, EStonePage page, Choice choice = ToOpen);

    // What a page adds to a row before it is shown.
    std::function<void(data::TProduct&)> complete;

 Q_SIGNALS:
    void ended();  // the user has come to the last ones

 private:
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
