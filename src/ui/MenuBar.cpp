#include "ui/MenuBar.h"

#include <QQmlListReference>

#include "engine/core/Log.h"
#include "engine/ui/Templates.h"

using namespace engine;

namespace ui {

namespace {

constexpr double kBadge = 16;  // how far a mark stands out above its entry
constexpr double kFade = 90;   // the width over which a row that goes on fades out

QString Badge(const QString& news) {
    if (news == u"new") return QStringLiteral("•");
    const int count = news.toInt();
    return count >= 100 ? QStringLiteral("•••") : count > 0 ? QString::number(count) : QString();
}

}  // namespace

void MenuBar::componentComplete() {
    QQuickItem::componentComplete();
    _grid = new ToggleGroup(this);
    _grid->setObjectName(QStringLiteral("Grid"));
    Place();
}

// The entries stand in the bar itself or, as one long row, in an area that moves.
void MenuBar::Place() {
    _grid->setParentItem(this);
    _grid->setY(0);
    delete _area;
    if (!_scroll) return;
    _area = new ScrollArea(this);
    _area->SetHorizontal(true);
    _area->setY(-kBadge);
    _grid->setY(kBadge);
    QQmlListReference(_area, "content").append(_grid);
    connect(_area, &ScrollArea::positionChanged, this, &MenuBar::laidOut);
}

void MenuBar::Fill(const std::vector<Entry>& entries, const QString& selectedId) {
    if (!_grid || !_item) return;
    _count = int(entries.size());
    while (int(_items.size()) < _count) {
        UIToggle* item = Make();
        if (!item) return;
        _items.push_back(item);
    }
    // An entry that stays chosen is not touched: a list may be filled again and again while things arrive.
    const auto chosen = [&](int i) {
        return i < _count && (selectedId.isEmpty() ? i == 0 : entries[i].id == selectedId);
    };
    for (int i = 0; i < int(_items.size()); ++i) {
        if (!chosen(i)) _items[i]->SetCheck(false, true);
    }
    for (int i = 0; i < _count; ++i) {
        const Entry& entry = entries[i];
        _items[i]->setObjectName(entry.id);
        _items[i]->SetText(entry.name);
        if (entry.color.isValid() || _items[i]->property("dot").isValid()) {
            _items[i]->setProperty("dot", entry.color.isValid() ? entry.color : QColor(Qt::transparent));
        }
        _items[i]->SetCheck(chosen(i), true);
    }
    RefreshNew(entries);
    const int selected = Selected();
    _expanded = false;
    Layout();
    if (selected >= 0 && _items[selected]->y() > 0) {  // the entry stands in a row that is folded away
        _expanded = true;
        Layout();
    }
    if (_area) _area->SetPosition(0);
    Reveal(selected);
    Tell();
}

UIToggle* MenuBar::Make() {
    auto item = qobject_cast<UIToggle*>(Templates::Create(*_item, _grid));
    const int index = int(_items.size());
    if (item) {
        item->SetOnCheck([this, index](bool on) {
            if (!on) return;
            Reveal(index);                // the entry may have been cut off
            const auto select = _select;  // the callback may fill the bar anew
            if (select) select(index);
        });
    }
    return item;
}

void MenuBar::ResetMenu(int index) {
    if (index < 0 || index >= _count) return;
    _items[index]->SetCheck(true);
}

int MenuBar::Selected() const {
    for (int i = 0; i < _count; ++i) {
        if (_items[i]->IsOn()) return i;
    }
    return -1;
}

void MenuBar::RefreshNew(const std::vector<Entry>& entries) {
    for (int i = 0; i < std::min(_count, int(entries.size())); ++i) {
        if (_items[i]->property("badge").isValid()) _items[i]->setProperty("badge", Badge(entries[i].news));
    }
}

void MenuBar::Layout() {
    double x = 0;
    _rows = 1;
    for (int i = 0; i < int(_items.size()); ++i) {
        UIToggle* item = _items[i];
        if (i < _count) {
            // The width is set here, so that it does not change when a selected entry becomes bold.
            item->setWidth(std::ceil(item->implicitWidth()));
            const double room = width() - (_rows == 1 ? _firstSpace : 0);
            if (!_scroll && x > 0 && x + item->width() > room) {
                x = 0;
                ++_rows;
            }
            item->setPosition({x, (_rows - 1) * (_rowHeight + _rowSpace)});
            x += item->width() + _spacing;
        }
        item->setVisible(i < _count && (_rows == 1 || !_expandable || _expanded));
    }
    const double high = (_rowHeight + _rowSpace) * (_expandable && !_expanded ? 1 : _rows);
    setImplicitHeight(high);
    _grid->setSize({_scroll ? std::max(0.0, x - _spacing) : width(), high});
    if (_area) _area->setSize({width(), high + kBadge});
    Q_EMIT laidOut();
}

bool MenuBar::More() const {
    return _area && _area->ContentLength() - _area->ViewLength() - _area->Position() > 1;
}

void MenuBar::Reveal(int index) {
    if (!_area || index < 0) return;
    const double from = _items[index]->x() - kFade, to = _items[index]->x() + _items[index]->width() + kFade;
    if (to > _area->Position() + width())
        _area->SetPosition(to - width());
    else if (from < _area->Position())
        _area->SetPosition(from);
}

// This may change while the page is open, when the window gets another shape.
void MenuBar::SetScroll(bool scroll) {
    if (std::exchange(_scroll, scroll) == scroll || !_grid) return;
    Place();
    Layout();
    Reveal(Selected());
}

void MenuBar::SetExpandable(bool expandable) {
    if (std::exchange(_expandable, expandable) != expandable && _grid) Layout();
}

void MenuBar::SetExpanded(bool expanded) {
    if (expanded == _expanded) return;
    _expanded = expanded;
    Layout();
    Tell();
}

void MenuBar::Tell() {
    if (!_expandable || !_expaned) return;
    const auto expaned = _expaned;
    Guard(this, "expanding", [&] { expaned(_expanded ? (_rowHeight + _rowSpace) * (_rows - 1) : 0); });
}

void MenuBar::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    if (_grid && now.width() != before.width()) Layout();
}

}  // namespace ui
