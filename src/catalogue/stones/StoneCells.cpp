#include "catalogue/stones/StoneCells.h"

namespace catalogue {

void AtTheEnd(engine::ScrollArea* list, std::function<void()> call) {
    QObject::connect(list, &engine::ScrollArea::positionChanged, list, [list, call = std::move(call), there = false]() mutable {
        const bool now = list->Position() > 0 && list->Position() > list->ContentLength() - list->ViewLength() - 1;
        if (!std::exchange(there, now) && now) call();
    });
}

StoneCells::StoneCells(ui::CellList* list, EStonePage page, Choice choice) : QObject(list), _list(list) {
    list->SetFill<ItemStoneProduct>([this, page, choice](int i, ItemStoneProduct* cell) {
        data::TProduct stone = _model->GetStoneProduct(_ids[i]);
        if (complete) complete(stone);
        if (choice == ToOpen) return cell->SetData(stone, page);
        cell->SetData(
            stone, page, [this](bool on, const QString& id) { Tick(on, id); }, _selected.contains(stone.id));
    });
    AtTheEnd(list, [this] { Q_EMIT ended(); });
}

void StoneCells::Show(const models::IStonePageModel::Ids& found, bool reset) {
    _list->setProperty("searching", true);
    found.Then(this, [this, reset, turn = ++_turn](const QStringList& ids) {
        if (turn == _turn) SetIds(ids, reset);
    });
}

void StoneCells::SetIds(const QStringList& ids, bool reset) {
    _list->setProperty("searching", false);
    _ids = ids;
    _list->Show(int(_ids.size()), reset);
    Q_EMIT shown();
}

void StoneCells::Remove(const QString& id) {
    if (_selected.removeOne(id)) Q_EMIT selected();
    QStringList left = _ids;
    if (left.removeOne(id)) SetIds(left, false);
}

void StoneCells::Select(const QStringList& ids) {
    _selected = ids;
    _list->Refresh();
    Q_EMIT selected();
}

void StoneCells::Tick(bool on, const QString& id) {
    _selected.removeOne(id);
    if (on) _selected << id;
    Q_EMIT selected();
}

}  // namespace catalogue
