#pragma once
#include "catalogue/stones/ItemStoneProduct.h"
#include "models/StonePageModel.h"
#include "ui/IdCells.h"

namespace catalogue {

// Shows stones in the CellList of a page, whose template has `cell: ItemStoneProduct {}`.
//
//     _stones = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::StoneAll);
//     _stones->Show(_stonePageModel->GetFilterStoneAllList(query));
class StoneCells : public ui::IdCells {
    Q_OBJECT
 public:
    enum Choice { ToOpen, ToSelect };  // ToSelect: with boxes to tick
    StoneCells(ui::CellList* list, EStonePage page, Choice choice = ToOpen);

    // Lets a page change a row before it is shown.
    std::function<void(data::TProduct&)> complete;

 Q_SIGNALS:
    void ended();  // the user has scrolled to the last stones

 private:
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
