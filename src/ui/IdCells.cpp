/*
 * Holds the listed ids and the ticked ones, and tells the list how many cells to show. A search's
 * answer passes from the first Show to the second, which drops ticks on ids that are gone; it and
 * Remove both finish in Changed. The list's "searching" property marks a running search, and
 * WithAll waits on it.
 */
#include "ui/IdCells.h"

#include <QSet>

#include "ui/WaitingMask.h"

namespace ui {

void IdCells::Show(const engine::Async<QStringList>& found, bool reset) {
    _list->setProperty("searching", true);
    // If a search that was to reset is replaced by one that was not, the list still starts at the
    // first cell.
    _resets = _resets || reset;
    // An answer with turn 1 is dropped once _turn is 2.
    found.Then(this, [this, turn = ++_turn](const QStringList& ids) {
        if (turn == _turn) Show(ids, _resets);
    });
}

void IdCells::Show(const QStringList& ids, bool reset) {
    ++_turn;
    _resets = false;
    _list->setProperty("searching", false);
    _ids = ids;
    const QSet<QString> listed = _selected.isEmpty() ? QSet<QString>() : QSet<QString>(ids.begin(), ids.end());
    const bool fewer = _selected.removeIf([&](const QString& id) { return !listed.contains(id); }) > 0;
    Changed(fewer, reset);
}

// Must be cheap: it is called for each stone that arrives, in lists of tens of thousands. A search that runs is not
// disturbed.
void IdCells::Remove(const QString& id) {
    if (!_ids.removeOne(id)) return;
    Changed(_selected.removeOne(id), false);
}

void IdCells::Changed(bool fewerSelected, bool reset) {
    _list->Show(int(_ids.size()), reset);
    Q_EMIT shown();
    if (fewerSelected) Q_EMIT selected();
}

void IdCells::MoveTo(const QString& id) {
    if (const auto index = _ids.indexOf(id); index >= 0) _list->MoveToCell(int(index));
}

void IdCells::WithAll(std::function<void(const QStringList& ids)> use) {
    const auto isSearching = [this] { return _list->property("searching").toBool(); };
    if (!isSearching()) return use(_ids);
    QQuickItem* mask = CoverUntilAnswer(this, QStringLiteral("正在查找…"));
    // Remove emits shown too, even during a search, hence the check. The connection ends with the
    // mask.
    connect(this, &IdCells::shown, mask, [=, this, use = std::move(use)] {
        if (!isSearching() && Uncover(mask)) use(_ids);
    });
}

void IdCells::Select(const QStringList& ids) {
    _selected = ids;
    _list->Refresh();
    Q_EMIT selected();
}

void IdCells::Tick(bool on, const QString& id) {
    // Removing first prevents duplicates and puts an id that is ticked again last.
    _selected.removeOne(id);
    if (on) _selected << id;
    Q_EMIT selected();
}

}  // namespace ui
