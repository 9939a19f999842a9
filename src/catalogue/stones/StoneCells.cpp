#include "catalogue/stones/StoneCells.h"

namespace catalogue {

StoneCells::StoneCells(ui::CellList* list, EStonePage page, Choice choice) : QObject(list), _list(list) {
    list->SetFill<ItemStoneProduct>([this, page, choice](int i, ItemStoneProduct* cell) {
        data::TProduct stone = _model->GetStoneProduct(_ids[i]);
        if (complete) complete(stone);
        if (choice == ToOpen) return cell->SetData(stone, page);
        cell->SetData(
            stone, page, [this](bool on, const QString& id) { Tick(on, id); }, _selected.contains(stone.id));
    });
    connect(list, &engine::ScrollArea::positionChanged, this, [this] {
        const double end = _list->ContentLength() - _list->ViewLength();
        const bool atEnd = _list->Position() > 0 && _list->Position() > end - 1;
        if (atEnd && !_atEnd) Q_EMIT ended();
        _atEnd = atEnd;
    });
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
