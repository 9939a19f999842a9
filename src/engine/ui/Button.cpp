#include "engine/ui/Button.h"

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

}  // namespace engine
