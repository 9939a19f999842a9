/*
 * Turns a finger's place on a track into a number. A press notes the grip and the old value, a
 * sideways drag claims the finger and follows it, a release without a drag counts as a tap, and a
 * drag that is taken away brings the old value back. Each of these changes ends in SetValue, which
 * rounds, clamps and reports it.
 */
#include "engine/ui/Slider.h"

#include "engine/core/Log.h"
#include "engine/ui/Finger.h"

namespace engine {

void UISlider::SetRange(double from, double to) {
    if (from == _from && to == _to) return;
    _from = from;
    _to = to;
    if (isComponentComplete()) Clamp();
    Q_EMIT valueChanged();
}

void UISlider::Clamp() {
    // NaN equals nothing, so SetValue does not stop at its test for an unchanged value.
    SetValue(std::exchange(_value, std::nan("")), true);
}

void UISlider::SetValue(double value, bool noCallback) {
    if (!std::isfinite(value)) return;
    if (!isComponentComplete()) {
        _value = value;  // the template may give the range after the value
        return;
    }
    // Steps count from `_from`: with a range of 0 to 10 and a step of 4, 10 becomes 12 here, so
    // the clamping must come after.
    if (_step > 0) value = _from + std::round((value - _from) / _step) * _step;
    value = std::clamp(value, std::min(_from, _to), std::max(_from, _to));
    if (value == _value) return;
    _value = value;
    const QPointer<UISlider> alive = this;
    Q_EMIT valueChanged();
    if (!alive || noCallback) return;
    const auto callback = _onValueChanged;
    if (callback) Guard(this, "slider", [&] { callback(value); });
}

double UISlider::SliderValue() const {
    return _to == _from ? 0 : std::clamp((_value - _from) / (_to - _from), 0.0, 1.0);
}

void UISlider::SetSliderValue(double position, bool noCallback) {
    SetValue(_from + std::clamp(position, 0.0, 1.0) * (_to - _from), noCallback);
}

void UISlider::componentComplete() {
    Control::componentComplete();
    Clamp();
}

void UISlider::StepBy(int steps) {
    SetValue(_value + steps * (_step > 0 ? _step : (_to - _from) / 100));
}

void UISlider::OnPress(const QPointF& at) {
    const double knob = _inset + SliderValue() * (width() - 2 * _inset);
    _press = at;
    // Near the knob, the distance to its middle is kept, so it does not jump; a press further off
    // brings the middle to the finger.
    _grip = std::abs(at.x() - knob) < 44 ? at.x() - knob : 0;
    _before = _value;
    _dragged = false;
}

// Keeps a finger that moves sideways. One that goes up or down may mean the page below.
void UISlider::Foresee(QPointF at) {
    const QPointF way = at - _press;
    if (!Pressed() || !Finger::HasLeft(2 * way) || std::abs(way.x()) < std::abs(way.y())) return;
    _dragged = true;
    KeepFinger();
}

void UISlider::OnFingerMove(QPointF at) {
    if (Pressed() && _dragged) Follow(at.x());
}

void UISlider::OnRelease() {
    if (!_dragged) Follow(_press.x());  // a tap on the track
}

void UISlider::OnFingerTaken() {
    if (Pressed() && _dragged) SetValue(_before);
    Control::OnFingerTaken();
}

void UISlider::Follow(double x) {
    SetSliderValue((x - _grip - _inset) / std::max(1.0, width() - 2 * _inset));
}

}  // namespace engine
