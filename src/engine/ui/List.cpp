#include "engine/ui/List.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {
constexpr int kFar = 1 << 30;

bool Usable(const QQuickItem* cell, const QQuickItem* content) { return InService(cell) && cell->parentItem() == content; }
}  // namespace

RecyclingList::RecyclingList(QQuickItem* parent) : ScrollArea(parent) {
    _index.size = [this](int index) { return LengthOf(index); };
}

void RecyclingList::SetCells(int count, Cells cells) {
    _cells = std::make_shared<const Cells>(std::move(cells));
    SetCount(count);
}

void RecyclingList::SetCount(int count, bool reset) {
    _count = count;
    _lengths.clear();
    if (reset) {
        _approach.Stop();
        Place(0);
    }
    Refresh();
    if (_snapping && reset) Guard(this, "snapped", [this] { Q_EMIT snapped(_nearest); });
}

void RecyclingList::Refresh() {
    _first = _count < 0 ? -kFar : 0;
    _last = _count < 0 ? kFar : _count;
    _index.Reset(_count, _columns.count, _spacing);
    for (Shown& shown : _shown) {
        shown.stale = true;
        _lengths.erase(shown.index);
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

void RecyclingList::SetSticky(int index) {
    _sticky = index;
    Update();
}

void RecyclingList::MoveTo(int index, double offset) {
    SetPosition(_index.At(index).start + offset);
    if (_snapping) Guard(this, "snapped", [this] { Q_EMIT snapped(_nearest); });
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

QSizeF RecyclingList::TemplateSize(const QString& name) { return KindOf(name).size; }

// Sizes and templates

double RecyclingList::LengthOf(int index) {
    if (!_cells) return 0;
    const auto cells = _cells;
    double length = 0;
    if (cells->size) {
        Guard(this, "size of a cell", [&] { length = cells->size(index); });
    } else if (const auto own = _lengths.find(index); own != _lengths.end()) {
        length = own->second;
    } else if (const QString name = NameOf(index); !name.isEmpty()) {
        length = Along(KindOf(name).size);
        if (length <= 0) length = ViewLength();
    }
    return length;
}

QString RecyclingList::NameOf(int index) {
    const auto cells = _cells;
    QString name;
    Guard(this, "template of a cell", [&] { name = cells->name(index); });
    return name;
}

RecyclingList::Kind& RecyclingList::KindOf(const QString& name) {
    const auto [at, isNew] = _kinds.try_emplace(name);
    Kind& kind = at->second;
    if (isNew) {
        for (const auto* declared : findChildren<CellTemplate*>(QString(), Qt::FindDirectChildrenOnly)) {
            if (declared->name == name) kind.component = declared->component;
        }
        if (QQuickItem* cell = Make(name, kind)) {
            kind.size = cell->size();
            kind.free.push_back(cell);
        }
    }
    return kind;
}

QQuickItem* RecyclingList::Make(const QString& name, const Kind& kind) {
    QQuickItem* cell = kind.component ? Templates::Create(*kind.component, Content()) : Templates::Create(name, Content());
    if (!cell) return nullptr;
    const auto changed = IsHorizontal() ? &QQuickItem::widthChanged : &QQuickItem::heightChanged;
    connect(cell, changed, this, [this, cell] { Resized(cell); });
    return cell;
}

// Cells

void RecyclingList::Update() {
    if (_updating) {
        _again = true;
        return;
    }
    if (!_cells || ViewLength() <= 0) return;
    _updating = true;
    // Cells that size themselves and callbacks that change the list need another turn.
    for (int turn = 0; turn < 5; ++turn) {
        _again = false;
        Arrange();
        if (!_again) break;
    }
    _more = Prepare(2);
    std::vector<QPointer<QQuickItem>> unused;
    for (const auto& [name, kind] : _kinds) {
        for (const auto& cell : kind.free) {
            if (cell && cell->isVisible()) unused.push_back(cell);
        }
    }
    for (const auto& cell : unused) {
        if (!cell) continue;
        cell->setObjectName(QString());
        cell->setVisible(false);
    }
    _updating = false;
    if (_more && !_preparing.Running()) _preparing = PrepareAtRest();
}

void RecyclingList::SetEnds() {
    if (_count < 0) SetRange(_index.At(_first).start, _index.At(_last - 1).end);
    else SetRange(0, _index.End());
}

void RecyclingList::Arrange() {
    const double from = Position(), to = from + ViewLength();
    const double ahead = std::min(ViewLength(), 1.5 * _index.Step());
    _index.ReachPosition(to + ahead);
    SetEnds();

    const double low = from - (_forward ? 0 : ahead), high = to + (_forward ? ahead : 0);
    for (size_t i = _shown.size(); i-- > 0;) {
        const Shown& shown = _shown[i];
        const auto place = _index.At(shown.index);
        const bool near = shown.index == _sticky || (place.end > low && place.start < high);
        const bool gone = !shown.name.isEmpty() && !Usable(shown.cell, Content());
        if (!Exists(shown.index) || !near || gone) Release(i);
    }
    for (size_t i = 0; i < _shown.size(); ++i) {
        if (!_shown[i].stale) continue;
        const QString name = NameOf(_shown[i].index);
        if (name.isEmpty() || name != _shown[i].name) {
            Release(i--);
        } else {
            _shown[i].stale = false;
            Fill(_shown[i]);
        }
    }
    for (int i = std::max(_first, _index.FirstAfter(from)); Exists(i) && _index.At(i).start < to; ++i) {
        if (_index.At(i).end > from) Show(i, true);
    }
    if (Exists(_sticky) && _index.At(_sticky).start < to) Show(_sticky, true);
    for (const Shown& shown : _shown) {
        if (shown.cell) Lay(shown);
    }
}

// Cells around the view are filled ahead, a few a frame, so that a row that comes into sight costs nothing then.
// Gives whether some are left to do.
bool RecyclingList::Prepare(int most) {
    const double from = Position(), to = from + ViewLength(), ahead = std::min(ViewLength(), 1.5 * _index.Step());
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

bool RecyclingList::Show(int index, bool seen) {
    if (IsShown(index)) return true;
    QString name = NameOf(index);
    QQuickItem* cell = nullptr;
    if (!name.isEmpty()) {
        cell = Take(name, seen);
        if (!cell && !seen && KindOf(name).size.isValid()) return false;
        if (!cell) name.clear();  // there is no such template
    } else if (_count < 0) {
        // An endless list ends where it has no cell.
        (index < 0 ? _first : _last) = index < 0 ? index + 1 : index;
    }
    _shown.push_back({index, name, cell});
    if (cell) Fill(_shown.back());
    return true;
}

bool RecyclingList::IsShown(int index) const {
    return std::any_of(_shown.begin(), _shown.end(), [&](const Shown& s) { return s.index == index; });
}

// A cell that nobody sees: an unused one, for a place in sight also one that waits around the view. While the list
// moves none is made for places out of sight.
QQuickItem* RecyclingList::Take(const QString& name, bool seen) {
    Kind& kind = KindOf(name);
    if (kind.free.empty() && seen) {
        const double from = Position(), to = from + ViewLength();
        for (size_t i = 0; i < _shown.size() && kind.free.empty(); ++i) {
            const auto place = _index.At(_shown[i].index);
            if (_shown[i].name == name && (place.end <= from || place.start >= to)) Release(i);
        }
    }
    while (!kind.free.empty()) {
        QQuickItem* cell = kind.free.back();
        kind.free.pop_back();
        if (Usable(cell, Content())) return cell;
    }
    return kind.size.isValid() && (seen || !IsMoving()) ? Make(name, kind) : nullptr;
}

void RecyclingList::Release(size_t at) {
    const Shown shown = _shown[at];
    _shown.erase(_shown.begin() + at);
    if (Usable(shown.cell, Content())) _kinds[shown.name].free.push_back(shown.cell);
}

void RecyclingList::Fill(Shown shown) {
    shown.cell->setObjectName(QString::number(shown.index));
    Lay(shown);
    shown.cell->setVisible(true);
    const auto cells = _cells;
    if (cells->fill) Guard(shown.cell, "filling", [&] { cells->fill(shown.index, shown.cell); });
    if (shown.cell) Resized(shown.cell);
}

void RecyclingList::Lay(const Shown& shown) {
    const auto place = _index.At(shown.index);
    const double room = (IsHorizontal() ? height() : width()) - _columns.before - _columns.after;
    const double breadth = _columns.itemWidth > 0 ? _columns.itemWidth
                                                  : (room - (_columns.count - 1) * _spacing) / _columns.count;
    const double step = _columns.count > 1 ? (room - breadth) / (_columns.count - 1) : 0;
    const double across = _columns.before + place.column * step, length = place.end - place.start;
    const bool sticky = shown.index == _sticky;
    const double along = (sticky ? std::max(place.start, Position()) : place.start) - Origin();
    // A cell that sizes itself keeps its length.
    const bool given = _cells->size || Along(_kinds[shown.name].size) <= 0;
    if (IsHorizontal()) {
        shown.cell->setPosition({along, across});
        shown.cell->setSize({given ? length : shown.cell->width(), breadth});
    } else {
        shown.cell->setPosition({across, along});
        shown.cell->setSize({breadth, given ? length : shown.cell->height()});
    }
    shown.cell->setZ(sticky ? 1 : 0);
}

void RecyclingList::Resized(QQuickItem* cell) {
    const auto shown = std::find_if(_shown.begin(), _shown.end(), [&](const Shown& s) { return s.cell == cell; });
    if (shown == _shown.end() || _cells->size) return;
    const auto place = _index.At(shown->index);
    const double length = Along(cell->size());
    if (length <= 0 || std::abs(length - (place.end - place.start)) < 0.01) return;
    _lengths[shown->index] = length;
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
