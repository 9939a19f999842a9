#include "scene/core/ProductTarget.h"

namespace scene {

namespace {

// The targets that show, the latest last: a page lies above those that were open before.
std::vector<ProductTarget*>& Targets() {
    static std::vector<ProductTarget*> targets;
    return targets;
}

}  // namespace

void ProductTarget::OnEnable() {
    Targets().push_back(this);
}

void ProductTarget::OnDisable() {
    std::erase(Targets(), this);
}

bool ProductTarget::Any() {
    return !Targets().empty();
}

ProductTarget* ProductTarget::At(QPointF window) {
    const auto& targets = Targets();
    const auto found =
        std::find_if(targets.rbegin(), targets.rend(), [&](const auto* target) { return target->Contains(window); });
    return found == targets.rend() ? nullptr : *found;
}

// An item that has scrolled out of its list does not count.
bool ProductTarget::Contains(QPointF window) const {
    if (!Item()->contains(Item()->mapFromScene(window))) return false;
    for (const QQuickItem* above = Item()->parentItem(); above; above = above->parentItem()) {
        if (above->clip() && !above->contains(above->mapFromScene(window))) return false;
    }
    return true;
}

bool ProductTarget::Take(const records::SceneProduct& product, QPointF window) {
    return _take(product, Item()->mapFromScene(window));
}

}  // namespace scene
