/*
 * Finds the toggles of a group by walking the item tree at each question, so no list has to be
 * kept when items come, go or move. A change of state goes in a fixed order: the new state is
 * stored, the look is told, the others of the group go off, and then the toggle's own callback and
 * `toggled` follow.
 */
#include "engine/ui/Toggle.h"

#include "engine/core/Log.h"

namespace engine {

namespace {

void Collect(const QQuickItem* item, std::vector<UIToggle*>& found) {
    for (QQuickItem* child : item->childItems()) {
        if (qobject_cast<ToggleGroup*>(child)) continue;  // a group of its own
        auto toggle = qobject_cast<UIToggle*>(child);
        // A grouped toggle is not searched further; one with `grouped` false is passed through
        // like a plain item.
        if (toggle && toggle->Group())
            found.push_back(toggle);
        else
            Collect(child, found);
    }
}

// Pointers that turn null when a toggle is deleted, for callbacks in a row: each may remove the others.
std::vector<QPointer<UIToggle>> Guarded(const std::vector<UIToggle*>& toggles) {
    return {toggles.begin(), toggles.end()};
}

}  // namespace

std::vector<UIToggle*> ToggleGroup::Toggles() const {
    std::vector<UIToggle*> found;
    Collect(this, found);
    return found;
}

std::vector<UIToggle*> ToggleGroup::On() const {
    auto toggles = Toggles();
    std::erase_if(toggles, [](const UIToggle* t) { return !t->IsOn(); });
    return toggles;
}

UIToggle* ToggleGroup::Selected() const {
    const auto on = On();
    return on.empty() ? nullptr : on.front();
}

void ToggleGroup::SetAllOff(bool noCallback) {
    for (const auto& toggle : Guarded(On())) {
        if (toggle) toggle->SetCheck(false, noCallback);
    }
}

ToggleGroup* UIToggle::Group() const {
    if (!_grouped) return nullptr;
    for (QQuickItem* item = parentItem(); item; item = item->parentItem()) {
        if (auto group = qobject_cast<ToggleGroup*>(item)) return group;
    }
    return nullptr;
}

void UIToggle::SetCheck(bool on, bool noCallback) {
    if (on == _on) return;
    _on = on;
    const QPointer<UIToggle> alive = this;
    Q_EMIT checkedChanged();
    if (const ToggleGroup* group = on ? Group() : nullptr) {
        for (const auto& other : Guarded(group->On())) {
            // In this inner call `on` is false, so the other toggle looks for no group and
            // switches nothing off itself.
            if (other && other != this) other->SetCheck(false);
        }
    }
    if (!alive || noCallback) return;
    const auto callback = _onCheck;  // it may set another one, or remove this toggle
    if (callback) Guard(this, "toggle", [&] { callback(on); });
    if (alive) Q_EMIT toggled(on);
}

void UIToggle::SetOnCheck(std::function<void(bool)> callback, std::optional<bool> on) {
    // Comes first, so the callback set before, if any, still hears of this change.
    if (on) SetCheck(*on);
    _onCheck = std::move(callback);
}

void UIToggle::ResetActive(bool active, bool on) {
    SetActive(active);
    SetCheck(on, true);
}

void UIToggle::OnClick() {
    const ToggleGroup* group = Group();
    // Outside of a group, each tap flips it.
    if (!_on || !group || group->_allowNone) SetCheck(!_on);
}

}  // namespace engine
