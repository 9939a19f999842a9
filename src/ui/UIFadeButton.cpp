#include "ui/UIFadeButton.h"

using namespace engine;

namespace ui {

void UIFadeButton::OnClick() {
    if (_before == 0 || !_acting.Running())
        _acting = Act();  // long work begins once, a quick step counts with each tap
}

Task UIFadeButton::Act() {
    Light(true);
    if (_before > 0)
        co_await Seconds{_before};
    else
        co_await EndOfFrame{};  // the new look is on the screen before the work begins
    if (!_fading.Running()) _fading = Fade();
    UIButton::OnClick();
}

Task UIFadeButton::Fade() {
    if (_after > 0) co_await Seconds{_after};
    Light(false);
}

void UIFadeButton::Light(bool lit) {
    if (lit == _lit) return;
    _lit = lit;
    Q_EMIT litChanged();
}

}  // namespace ui
