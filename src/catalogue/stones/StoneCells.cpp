#include "catalogue/stones/StoneCells.h"

namespace catalogue {

StoneCells::StoneCells(ui::CellList* list, EStonePage page, Choice choice) : IdCells(list) {
    list->SetFill<ItemStoneProduct>([this, page, choice](int i, ItemStoneProduct* cell) {
        data::TProduct stone = _model->GetStoneProduct(Ids()[i]);
        stone._enter_name = _model->GetEnterpriseName(stone.enter_id);
        if (complete) complete(stone);
        if (choice == ToOpen) return cell->SetData(stone, page);
        cell->SetData(
            stone, page, [this](bool on, const QString& id) { Tick(on, id); }, Selected().contains(stone.id));
    });
    connect(list, &engine::ScrollArea::positionChanged, this, [this, list, there = false]() mutable {
        const bool now = list->Position() > 0 && list->Position() > list->ContentLength() - list->ViewLength() - 1;
        if (!std::exchange(there, now) && now) Q_EMIT ended();
    });
}

}  // namespace catalogue
