/*
 * Runs the click callback unless the button is busy, and turns a held press into repeated clicks
 * or, on release, a long click.
 */
#include "engine/ui/Button.h"

#include "engine/core/Log.h"

namespace engine {

void UIButton::SetBusy(bool busy) {
    if (busy == _busy) return;
    _busy = busy;
    Q_EMIT busyChanged();
}

void UIButton::OnClick() {
    const auto callback = _onClick;  // it may set another one, or remove this button
    if (callback && !_busy) callback();
}

void UIButton::OnPress(const QPointF&) {
    _held = false;
    if (_repeating || _onLongClick) _holding = Hold();
}

Task UIButton::Hold() {
    co_await Seconds{0.6};
    // Set for a repeating button as well, so that its release does not add one more click.
    _held = Pressed();
    while (_repeating && Pressed()) {
        Click();
        co_await Seconds{0.1};
    }
}

void UIButton::OnTap() {
    const auto callback = _onLongClick;
    if (!_held)
        Click();
    else if (callback && !_busy)
        Guard(this, "long click", [&] { callback(); });
}

}  // namespace engine
