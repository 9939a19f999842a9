#include "catalogue/brands/StoneOptions.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"

using namespace engine;
using data::TDict;

namespace catalogue {

StoneOptions::StoneOptions(QQuickItem* panel, UIInput* field)
    : QObject(panel), _panel(panel), _field(field), _collect(OptionalChild<UIToggle>(panel, u"Collect")) {
    if (_collect) _collect->SetOnCheck([this](bool) { Choose(); });
    _field->SetOnEndEidt([this](const QString&) { Search(); });
    Child<UIButton>(_field, u"SearchBtn")->SetOnClick([this] { Search(); });
    Child<UIButton>(_field, u"ClearBtn")->SetOnClick([this] { ForgetWord(); });
}

void StoneOptions::Init(QStringView menu, const std::vector<TDict>& entries) {
    Child<ui::MenuBar>(_panel, menu)->InitMenu<TDict>(entries, [this](const TDict&) { Choose(); });
}

bool StoneOptions::ForgetWord() {
    if (_field->InputText().isEmpty()) return false;
    _field->SetInputText({}, true);
    Search();
    return true;
}

// Applies the chosen options, and clears the search word.
void StoneOptions::Choose() {
    if (_resetting) return;
    _word.clear();
    _field->SetInputText({}, true);
    const auto entry = [this](QStringView name) {
        auto menu = OptionalChild<ui::MenuBar>(_panel, name);
        return menu ? menu->GetSelect<TDict>().value_or(TDict()) : TDict();
    };
    Q_EMIT chosen({.order = entry(u"Order"),
                   .type = entry(u"Type"),
                   .color = entry(u"Color"),
                   .collect = _collect && _collect->IsOn()});
}

void StoneOptions::Search() {
    const QString word = _field->InputText();
    if (word == _word) return;
    _resetting = true;
    for (const char16_t* name : {u"Order", u"Type", u"Color"})
        if (auto menu = OptionalChild<ui::MenuBar>(_panel, name)) menu->ResetMenu();
    if (_collect) _collect->SetCheck(false, true);
    _resetting = false;
    if (word.isEmpty()) return Choose();
    _word = word;
    Q_EMIT searched(word);
}

}  // namespace catalogue
