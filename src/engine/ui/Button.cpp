#include "engine/ui/Button.h"

#include "engine/core/Log.h"

namespace engine {

void UIButton::SetBusy(bool busy) {
    if (busy == _busy) return;
    _busy = busy;
    Q_EMIT busyChanged();
}

void UIButton::OnClick() {
    const bool held = std::exchange(_held, false);
    if (held && _onLongClick)
        Call(_onLongClick);
    else if (!held)
        Call(_onClick);
}

void UIButton::Call(std::function<void()> callback) {
    if (callback && !_busy) callback();
}

void UIButton::OnPress(const QPointF&) {
    _held = false;
    if (_repeating || _onLongClick) _holding = Hold();
}

Task UIButton::Hold() {
    co_await RealSeconds{0.6};
    _held = Pressed();
    while (_repeating && Pressed()) {
        Guard(this, "holding", [this] { Call(_onClick); });
        co_await RealSeconds{0.1};
    }
}

}  // namespace engine
