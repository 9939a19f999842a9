/*
 * Keeps cells of a list for reuse, by the name of their template. The first use of a name builds
 * one cell, whose size is kept for that name and which waits hidden as the first unused one. Take
 * and Return move cells out of and into the unused ones, and HideUnused afterwards hides just
 * those that were returned and not taken again.
 */
#include "engine/ui/ListPool.h"

#include "engine/core/Object.h"
#include "engine/ui/Templates.h"

namespace engine {

ListPool::Kind& ListPool::KindOf(const QString& name) {
    const auto [at, isNew] = _kinds.try_emplace(name);
    Kind& kind = at->second;
    if (isNew) {
        for (const auto* declared : _list.findChildren<CellTemplate*>(QString(), Qt::FindDirectChildrenOnly)) {
            if (declared->name == name) kind.component = declared->component;
        }
        if (QQuickItem* cell = Make(name, kind)) {
            kind.size = cell->size();
            cell->setVisible(false);
            kind.unused.push_back(cell);
        }
    }
    return kind;
}

QQuickItem* ListPool::Make(const QString& name, const Kind& kind) {
    QQuickItem* cell =
        kind.component ? Templates::Create(*kind.component, _content) : Templates::Create(name, _content);
    if (cell) _made(cell);
    return cell;
}

QQuickItem* ListPool::Take(const QString& name) {
    auto& unused = KindOf(name).unused;
    while (!unused.empty()) {
        QQuickItem* cell = unused.back();
        unused.pop_back();
        // A cell that was destroyed or moved to another parent is dropped here, and the search
        // goes on.
        if (Has(cell)) return cell;
    }
    return nullptr;
}

void ListPool::Return(const QString& name, QQuickItem* cell) {
    if (!Has(cell)) return;
    KindOf(name).unused.push_back(cell);
    _returned.emplace_back(name, cell);
}

void ListPool::HideUnused() {
    // The list is emptied before the loop, so each return is looked at once.
    for (const auto& [name, cell] : std::exchange(_returned, {})) {
        const auto& unused = KindOf(name).unused;
        if (!cell || std::find(unused.begin(), unused.end(), cell) == unused.end()) continue;
        cell->setObjectName(name);
        cell->setVisible(false);
    }
}

bool ListPool::Has(const QQuickItem* cell) const {
    return InService(cell) && cell->parentItem() == _content;
}

}  // namespace engine
