/*
 * Keeps a list of options with one chosen index, and opens a floating list in the stage's overlay
 * to choose from. Show creates that list and starts Follow, which places it anew in each frame;
 * Choose closes it before it sets the value. Until the component is complete an index is stored
 * unchecked, and componentComplete then fits it to the options.
 */
#include "engine/ui/Dropdown.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"

namespace engine {

Dropdown::~Dropdown() {
    // The list stands in the overlay, not below this item, so it is removed here.
    Destroy(_list);
}

void Dropdown::SetOptions(std::vector<Option> options) {
    Hide();
    _options = std::move(options);
    if (isComponentComplete()) ClampIndex();
    Q_EMIT optionsChanged();
}

void Dropdown::ClampIndex() {
    // With three options, 5 becomes 2 and -1 becomes 0. The signal goes out even for the same
    // index, because the name behind it may have changed.
    _index = _options.empty() ? -1 : std::clamp(_index, 0, int(_options.size()) - 1);
    Q_EMIT indexChanged();
}

void Dropdown::componentComplete() {
    Control::componentComplete();
    ClampIndex();
}

void Dropdown::SetNames(const QStringList& names) {
    std::vector<Option> options;
    for (const QString& name : names) options.push_back({name});
    SetOptions(std::move(options));
}

QStringList Dropdown::Options() const {
    QStringList names;
    for (const Option& option : _options) names << option.name;
    return names;
}

bool Dropdown::Locked(int index) const {
    return index >= 0 && index < int(_options.size()) && _options[index].locked;
}

QString Dropdown::Current() const {
    return _index >= 0 && _index < int(_options.size()) ? _options[_index].name : QString();
}

void Dropdown::SetValue(int index, bool noCallback) {
    if (!isComponentComplete()) {
        _index = index;  // the template may give the options after the index
        return;
    }
    if (index == _index || index < 0 || index >= int(_options.size())) return;
    _index = index;
    // A handler of the signal may delete the drop-down, and the callback may replace itself, hence
    // the guard and the copy.
    const QPointer<Dropdown> alive = this;
    Q_EMIT indexChanged();
    const auto callback = _onValueChanged;
    if (alive && callback && !noCallback) Guard(this, "drop-down", [&] { callback(index); });
}

void Dropdown::Show() {
    if (_list || _options.empty() || !Stage::Current()) return;
    _list = Templates::Create(QStringLiteral("UI/Widgets/DropdownList"), Stage::Current()->Overlay(),
                              {{QStringLiteral("dropdown"), QVariant::fromValue(this)}});
    Follow();
    Q_EMIT openChanged();
}

// Keeps the list at its place over the page, which may still move: back from a keyboard, or with the window.
Task Dropdown::Follow() {
    // The second test ends this loop when the list was closed and another one opened between two
    // frames.
    for (const QPointer list = _list; list && list == _list; co_await NextFrame{})
        list->setProperty("at", mapToItem(list, {}));
}

void Dropdown::Hide() {
    if (!_list) return;
    Destroy(_list);
    _list = nullptr;
    Q_EMIT openChanged();
}

void Dropdown::Choose(int index) {
    const QPointer<Dropdown> alive = this;
    Hide();
    SetValue(index);
    if (alive) Q_EMIT chosen(index);
}

void Dropdown::itemChange(ItemChange change, const ItemChangeData& data) {
    // Also comes when a parent is hidden; the list in the overlay would otherwise stay open.
    if (change == ItemVisibleHasChanged && !data.boolValue) Hide();
    Control::itemChange(change, data);
}

}  // namespace engine
