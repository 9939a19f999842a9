/*
 * Keeps a line of text within its limits and in step with the look's `_field`, and turns focus and
 * presses into callbacks. SetInputText cleans and stores a text, corrects the field, then tells
 * the listener. While the item has the focus, it filters the window's events; a press outside
 * drops the focus, and that loss reports the end of editing.
 */
#include "engine/ui/Input.h"

#include <QQuickWindow>
#include <QRegularExpression>

#include "engine/core/Log.h"

namespace engine {

UIInput::UIInput(QQuickItem* parent) : Control(parent) {
    setFlag(ItemIsFocusScope);
    setFiltersChildMouseEvents(true);
    connect(this, &QQuickItem::activeFocusChanged, this, &UIInput::FocusChanged);
}

UIInput::~UIInput() {
    blockSignals(true);  // the field may lose its focus only now
}

void UIInput::SetInputText(const QString& text, bool noCallback) {
    QString clean = text;
    // With "0-9", "1a2" becomes "12". This comes before the cut, so refused characters use up none
    // of the maximum length.
    if (!_characters.isEmpty()) clean.remove(QRegularExpression(QStringLiteral("[^%1]").arg(_characters)));
    if (_maximumLength > 0) clean.truncate(_maximumLength);
    const bool changed = clean != Text();
    const QPointer<UIInput> alive = this;
    SetText(clean);
    // Typing "a" after "12" with "0-9" gives the cursor 3 - (3 - 2) = 2.
    if (alive && _field && _field->property("text") != clean) {
        // Characters that were refused must not move the cursor.
        const int cursor = _field->property("cursorPosition").toInt() - int(text.size() - clean.size());
        _field->setProperty("text", clean);
        if (hasActiveFocus()) _field->setProperty("cursorPosition", std::clamp(cursor, 0, int(clean.size())));
    }
    if (!alive || !changed) return;
    // Until the template is complete, a first text must not wipe out an error that the template
    // sets.
    if (isComponentComplete()) SetError({});
    // The copy keeps the function alive while it runs, even if it sets another callback.
    const auto callback = _onValueChanged;
    if (callback && !noCallback) Guard(this, "input", [&] { callback(clean); });
}

void UIInput::componentComplete() {
    Control::componentComplete();
    if (_field) _field->setProperty("text", Text());
}

void UIInput::SetError(const QString& error) {
    if (error == _error) return;
    _error = error;
    Q_EMIT errorChanged();
}

void UIInput::SetMasked(bool masked) {
    if (masked == _masked) return;
    _masked = masked;
    Q_EMIT maskedChanged();
}

void UIInput::SetFocused(bool focused) {
    if (focused && Interactable())
        forceActiveFocus();
    else if (!focused)
        setFocus(false);
}

void UIInput::FocusChanged(bool focused) {
    if (!window()) return;
    // A press anywhere else ends the editing, before that press does its own work.
    if (focused) return window()->installEventFilter(this);
    window()->removeEventFilter(this);
    if (!isVisible()) return;  // the page of the field closes
    const auto callback = _onEndEdit;
    if (callback) Guard(this, "end of edit", [&] { callback(Text()); });
}

void UIInput::OnClick() {
    SetFocused(true);
    const auto callback = _onSelect;
    if (callback) callback();
}

bool UIInput::childMouseEventFilter(QQuickItem* child, QEvent* event) {
    // The text line takes presses for its cursor; they count as taps on the field, too.
    if (child == _field && (event->type() == QEvent::MouseButtonRelease || event->type() == QEvent::TouchEnd)) Click();
    return false;
}

bool UIInput::eventFilter(QObject*, QEvent* event) {
    if (!event->isPointerEvent()) return false;
    for (const QEventPoint& point : static_cast<QPointerEvent*>(event)->points()) {
        // Only a new press counts: a finger already resting outside does not end the editing when
        // it moves.
        if (point.state() == QEventPoint::Pressed && !contains(mapFromScene(point.position()))) SetFocused(false);
    }
    return false;
}

}  // namespace engine
