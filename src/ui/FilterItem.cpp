/*
 * Keeps a group of toggles consistent with one another. Fill stores the options, has the template
 * make their toggles and then finds these by index, so toggle 0 belongs to the first option. After
 * a change by the user, SelectItem, LeaveOut or SelectAll adjusts the other toggles. The toggles
 * themselves hold the selection, and SelectedList reads it from them.
 */
#include "ui/FilterItem.h"

#include "engine/ui/Child.h"

using engine::Child, engine::UIToggle;

namespace ui {

namespace {

const QString kAll = QStringLiteral("全部");

}  // namespace

void FilterItem::componentComplete() {
    QQuickItem::componentComplete();
    Child<UIToggle>(this, u"Top/Toggle_All")->SetOnCheck([this](bool on) { SelectAll(on); });
}

void FilterItem::Fill(std::vector<Option> options, const QStringList& selected) {
    _options = std::move(options);
    Q_EMIT filled();  // the template makes a toggle for each
    for (size_t i = 0; i < _options.size(); ++i) {
        Option& option = _options[i];
        option.toggle = Child<UIToggle>(this, QStringLiteral("GridRect/%1").arg(i));
        option.toggle->SetCheck(selected.isEmpty() ? option.name == kAll : selected.contains(option.id), true);
        // The handler keeps a copy of the option, so the toggle must be found before this line.
        option.toggle->SetOnCheck([this, option](bool on) { on ? SelectItem(option) : LeaveOut(); });
    }
}

QStringList FilterItem::Names() const {
    QStringList names;
    for (const Option& option : _options) names << option.name;
    return names;
}

QStringList FilterItem::SelectedList() const {
    QStringList ids;
    for (const Option& option : _options) {
        // The toggle is still null if somebody asks while filled() is being handled.
        if (option.toggle && option.toggle->IsOn()) ids << option.id;
    }
    return ids;
}

void FilterItem::SelectItem(const Option& chosen) {
    for (const Option& option : _options) {
        // Without _single, two ordinary options can both stay on, but choosing one switches "全部"
        // off and the reverse.
        const bool excluded = _single || (option.name == kAll) != (chosen.name == kAll);
        if (excluded && option.toggle != chosen.toggle) option.toggle->SetCheck(false, true);
    }
    Q_EMIT selectionChanged();
}

// Called when an option goes off: the options that stay on are no longer all.
void FilterItem::LeaveOut() {
    for (const Option& option : _options)
        if (option.name == kAll) option.toggle->SetCheck(false, true);
    Child<UIToggle>(this, u"Top/Toggle_All")->SetCheck(false, true);
}

void FilterItem::SelectAll(bool on) {
    for (const Option& option : _options) option.toggle->SetCheck(on, true);
    Q_EMIT selectionChanged();
}

}  // namespace ui
