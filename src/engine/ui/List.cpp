/*
 * Shows many cells with few items. Changes of data or layout go through Restart, which marks the
 * shown cells stale and calls Update; that runs Arrange for the view and Prepare for the cells
 * just ahead of it. `_index` knows where cells lie and asks LengthOf for their lengths, `_pool`
 * hands out items and takes them back, and `_shown` ties items to indexes. A cell that turns out
 * longer or shorter comes back through Resized, which corrects the index and updates again.
 * PrepareAtRest carries on in later frames while cells are left to fill.
 */
#include "engine/ui/List.h"

#include "engine/core/Log.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {
constexpr int kNoEnd = 1 << 30;
}  // namespace

RecyclingList::RecyclingList(QQuickItem* parent)
    : ScrollArea(parent), _pool(*this, Content(), [this](QQuickItem* cell) {
          connect(cell, IsHorizontal() ? &QQuickItem::widthChanged : &QQuickItem::heightChanged, this,
                  [this, cell] { Resized(cell); });
      }) {
    _index.size = [this](int index) { return LengthOf(index); };
}

RecyclingList::~RecyclingList() {
    // The cells are deleted before the members, because they tell of their size to the last.
    _updating = true;
    _made = false;
    delete Content();
}

void RecyclingList::SetCells(int count, Cells cells) {
    _cells = std::make_shared<const Cells>(std::move(cells));
    SetCount(count);
}

void RecyclingList::SetCount(int count, bool reset) {
    _count = count;
    _lengths.clear();
    Restart(reset);
    if (reset) TellSnapped();
}

void RecyclingList::Refresh() {
    Restart(false);
}

// Shown cells stay in place but become stale, so that Arrange can fill the same items again. Their
// learnt lengths are dropped and measured anew, while Refresh keeps those of cells out of sight.
void RecyclingList::Restart(bool reset) {
    _first = _count < 0 ? -kNoEnd : 0;
    _last = _count < 0 ? kNoEnd : _count;
    _index.Reset(_count, _columns.count, _spacing);
    for (Shown& shown : _shown) {
        shown.stale = true;
        _lengths.erase(shown.index);
    }
    if (reset) {
        _approach.Stop();
        Place(0);
    }
    Update();
    SetNearest(NearestTo(Position()));
}

void RecyclingList::SetColumns(const Columns& columns) {
    _columns = columns;
    Refresh();
}

void RecyclingList::SetSpacing(double spacing) {
    _spacing = spacing;
    Refresh();
}

void RecyclingList::MoveTo(int index, double offset) {
    // With 10 cells, index 12 becomes 9. With none, the inner max keeps the upper bound from
    // falling below the lower one, which std::clamp does not allow.
    SetPosition(_index.At(std::clamp(index, _first, std::max(_first, _last - 1))).start + offset);
    TellSnapped();
}

QQuickItem* RecyclingList::Cell(int index) const {
    const auto shown = std::find_if(_shown.begin(), _shown.end(), [&](const Shown& s) { return s.index == index; });
    return shown == _shown.end() ? nullptr : shown->cell.data();
}

QPointF RecyclingList::CornerOf(int index) {
    if (const QQuickItem* cell = Cell(index)) return cell->position() + Content()->position();
    const double at = _index.At(index).start - Position();
    return IsHorizontal() ? QPointF(at, 0) : QPointF(0, at);
}

// The `size` callback comes first, then the length learnt from the cell itself, then the
// template's. A template without a length fills the view.
double RecyclingList::LengthOf(int index) {
    if (!_cells) return 0;
    const auto cells = _cells;
    double length = 0;
    if (cells->size) {
        Guard(this, "size of a cell", [&] { length = cells->size(index); });
    } else if (const auto own = _lengths.find(index); own != _lengths.end()) {
        length = own->second;
    } else if (const QString name = TemplateOf(index); !name.isEmpty()) {
        length = Along(_pool.SizeOf(name));
        if (length <= 0) length = ViewLength();
    }
    return length;
}

QString RecyclingList::TemplateOf(int index) {
    const auto cells = _cells;
    QString name;
    Guard(this, "template of a cell", [&] { name = cells->name(index); });
    return name;
}

void RecyclingList::Update() {
    // A call from inside an update, such as from a `fill` callback or Resized, only asks the
    // running one for another turn.
    if (_updating) {
        _again = true;
        return;
    }
    if (!_cells || ViewLength() <= 0) return;
    _updating = true;
    _made = false;
    // Cells that size themselves, and callbacks that change the list, need another turn.
    for (int turn = 0; turn < 5; ++turn) {
        _again = false;
        Arrange();
        // When cells in sight had to be made, Prepare(0) makes nothing more in this frame and only
        // tells whether work is left.
        if (!_again) _more = Prepare(_made ? 0 : 2);
        if (!_again) break;
    }
    // This waits until the last turn, because a cell released in one turn may be taken again in
    // the next.
    _pool.HideUnused();
    _updating = false;
    if (_more && !_preparing.Running()) _preparing = PrepareAtRest();
}

void RecyclingList::SetEnds() {
    if (_count < 0)
        SetRange(_index.At(_first).start, _index.At(_last - 1).end);
    else
        SetRange(0, _index.End());
}

void RecyclingList::Arrange() {
    const double from = Position(), to = from + ViewLength();
    _index.ReachPosition(to + Ahead());
    SetEnds();

    // Only the side ahead gets a margin. At 1000 with a view of 800 and 300 ahead, moving forward
    // keeps the cells between 1000 and 2100.
    const double ahead = Ahead(), low = from - (_forward ? 0 : ahead), high = to + (_forward ? ahead : 0);
    // Runs backwards, because Release erases the entry.
    for (size_t i = _shown.size(); i-- > 0;) {
        const Shown& shown = _shown[i];
        const auto place = _index.At(shown.index);
        const bool near = place.end > low && place.start < high;
        const bool gone = !shown.name.isEmpty() && !_pool.Has(shown.cell);
        if (!Exists(shown.index) || !near || gone) Release(i);
    }
    for (size_t i = 0; i < _shown.size(); ++i) {
        if (!_shown[i].stale) continue;
        const QString name = TemplateOf(_shown[i].index);
        if (name.isEmpty() || name != _shown[i].name) {
            // At 0 the unsigned index wraps round, and the loop's ++i brings it back to 0.
            Release(i--);
        } else {
            _shown[i].stale = false;
            Fill(_shown[i]);
        }
    }
    for (int i = std::max(_first, _index.FirstAfter(from)); Exists(i) && _index.At(i).start < to; ++i) {
        // In several columns a short cell may end before the view although an earlier, longer one
        // reaches into it.
        if (_index.At(i).end > from) Show(i, true);
    }
    // Lengths learnt while filling can move cells that were laid before, so all are laid once
    // more.
    for (const Shown& shown : _shown) {
        if (shown.cell) Lay(shown);
    }
}

// Fills cells around the view ahead, a few in each frame, so that a row that comes into sight costs nothing then.
// Returns whether some are left to do.
bool RecyclingList::Prepare(int most) {
    const double from = Position(), to = from + ViewLength(), ahead = Ahead();
    int i = std::max(_first, _index.FirstAfter(from));
    if (_forward) {
        while (Exists(i) && _index.At(i).start < to) ++i;
    } else {
        --i;
    }
    for (; Exists(i); i += _forward ? 1 : -1) {
        const auto place = _index.At(i);
        if (_forward ? place.start >= to + ahead : place.end <= from - ahead) return false;
        if (IsShown(i)) continue;
        // With `most` 2, two missing cells are shown and a third returns true. A refusal by Show
        // also returns true, so PrepareAtRest tries again in the next frame.
        if (most-- == 0 || !Show(i, false)) return true;
    }
    return false;
}

Task RecyclingList::PrepareAtRest() {
    do {
        co_await NextFrame{};
        Update();
    } while (_more);
}

// Returns false when there is no cell to spare for a place out of sight.
bool RecyclingList::Show(int index, bool seen) {
    if (IsShown(index)) return true;
    QString name = TemplateOf(index);
    if (name.isEmpty() && _count < 0) {
        // An endless list ends where it has no cell.
        if (index < 0)
            _first = index + 1;
        else
            _last = index;
    }
    if (!name.isEmpty() && !_pool.SizeOf(name).isValid()) name.clear();  // there is no such template
    QQuickItem* cell = name.isEmpty() ? nullptr : Take(name, seen);
    if (!cell && !name.isEmpty()) return false;
    // A place without a cell is entered too, so that its template is not asked for in every
    // update.
    _shown.push_back({index, name, cell});
    if (cell) Fill(_shown.back());
    return true;
}

bool RecyclingList::IsShown(int index) const {
    return std::any_of(_shown.begin(), _shown.end(), [&](const Shown& s) { return s.index == index; });
}

// Takes a cell that nobody sees: an unused one or, for a place in sight, also one that waits around the view. Makes a
// new one if there is none; but while the list moves, not for places out of sight.
QQuickItem* RecyclingList::Take(const QString& name, bool seen) {
    if (QQuickItem* cell = _pool.Take(name)) return cell;
    const double from = Position(), to = from + ViewLength();
    for (size_t i = 0; seen && i < _shown.size(); ++i) {
        const auto place = _index.At(_shown[i].index);
        if (_shown[i].name != name || (place.end > from && place.start < to)) continue;
        Release(i);
        if (QQuickItem* cell = _pool.Take(name)) return cell;
    }
    // Making an item takes time that a moving list would show as a jerk; places out of sight can
    // wait until it rests.
    if (!seen && (IsMoving() || _approach.Running())) return nullptr;
    _made |= seen;
    return _pool.Make(name);
}

void RecyclingList::Release(size_t at) {
    const Shown shown = _shown[at];
    _shown.erase(_shown.begin() + at);
    if (shown.cell) _pool.Return(shown.name, shown.cell);
}

// Takes a copy of the entry, because the callback may change `_shown`. The cell is laid out first,
// so that `fill` finds it in its new place.
void RecyclingList::Fill(Shown shown) {
    shown.cell->setObjectName(QString::number(shown.index));
    Lay(shown);
    shown.cell->setVisible(true);
    const auto cells = _cells;
    if (cells->fill) Guard(shown.cell, "filling", [&] { cells->fill(shown.index, shown.cell); });
    // A reused item may keep the length it had for another index, which sends no change signal, so
    // it is compared here too.
    if (shown.cell) Resized(shown.cell);
}

void RecyclingList::Lay(const Shown& shown) {
    const auto place = _index.At(shown.index);
    const double room = (IsHorizontal() ? height() : width()) - _columns.before - _columns.after;
    const double breadth =
        _columns.itemWidth > 0 ? _columns.itemWidth : (room - (_columns.count - 1) * _spacing) / _columns.count;
    // With a width of 2000, 18 before and after, and 5 columns of 376, the room is 1964 and the
    // step (1964 - 376) / 4 = 397, so the third column starts at 18 + 2 * 397 = 812.
    const double step = _columns.count > 1 ? (room - breadth) / (_columns.count - 1) : 0;
    const double across = _columns.before + place.column * step, length = place.end - place.start;
    const double along = place.start - Origin();
    // A cell that sizes itself keeps its length.
    const bool given = _cells->size || Along(_pool.SizeOf(shown.name)) <= 0;
    if (IsHorizontal()) {
        shown.cell->setPosition({along, across});
        shown.cell->setSize({given ? length : shown.cell->width(), breadth});
    } else {
        shown.cell->setPosition({across, along});
        shown.cell->setSize({breadth, given ? length : shown.cell->height()});
    }
}

void RecyclingList::Resized(QQuickItem* cell) {
    const auto shown = std::find_if(_shown.begin(), _shown.end(), [&](const Shown& s) { return s.cell == cell; });
    // Items waiting in the pool have no entry and are ignored, and a `size` callback overrules
    // what a cell gives itself.
    if (shown == _shown.end() || _cells->size) return;
    const auto place = _index.At(shown->index);
    const double length = Along(cell->size());
    // The tolerance keeps rounding from starting update after update.
    if (length <= 0 || std::abs(length - (place.end - place.start)) < 0.01) return;
    _lengths[shown->index] = length;
    // All later places depend on this length, so the index works them out again from here.
    _index.Forget(shown->index);
    Update();
}

void RegisterLists() {
    Templates::Register<ScrollArea>("ScrollArea");
    Templates::Register<RecyclingList>("RecyclingList");
    Templates::Register<RecyclingGrid>("RecyclingGrid");
    Templates::Register<CellTemplate>("CellTemplate");
}

}  // namespace engine
