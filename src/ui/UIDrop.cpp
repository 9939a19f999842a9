/*
 * Keeps a list of records in the same order as the options of a Dropdown, so that the dropdown's
 * index alone leads from a choice back to its record.
 */
#include "ui/UIDrop.h"

using engine::Dropdown;

namespace ui {

void UIDrop::Init(Dropdown* dropdown, std::vector<DropOption> list, std::function<void(const DropOption&)> action,
                  const QString& defaultValue) {
    _dropdown = dropdown;
    if (!dropdown) return;
    _list = std::move(list);
    const auto selected =
        std::find_if(_list.begin(), _list.end(), [&](const DropOption& o) { return o._id == defaultValue; });
    int index = selected == _list.end() ? 0 : int(selected - _list.begin());
    // The index stays 0 and so points at the inserted record: a list of 3 without the id "80x80"
    // becomes 4 with "80x80" first.
    if (selected == _list.end() && !defaultValue.isEmpty()) _list.insert(_list.begin(), {defaultValue, defaultValue});
    // The handler of an earlier Init comes off first, so filling the options and setting the start
    // value cannot call its action.
    dropdown->SetOnValueChanged({});
    Show();
    dropdown->SetValue(index);
    dropdown->SetOnValueChanged([this, action = std::move(action)](int) {
        const auto option = GetDropOption();
        if (action && option) action(*option);
    });
}

void UIDrop::Show() {
    std::vector<Dropdown::Option> options;
    for (const DropOption& option : _list) options.push_back({option._name, option._lock});
    if (_dropdown) _dropdown->SetOptions(std::move(options));
}

void UIDrop::Add(const DropOption& option) {
    _list.push_back(option);
    Show();
}

void UIDrop::SetValue(int index) {
    if (_dropdown) _dropdown->SetValue(index);
}

std::optional<DropOption> UIDrop::GetDropOption() const {
    const int index = _dropdown ? _dropdown->Value() : -1;
    return index >= 0 && index < int(_list.size()) ? std::optional(_list[index]) : std::nullopt;
}

}  // namespace ui
