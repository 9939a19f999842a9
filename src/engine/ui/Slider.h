#pragma once
#include "engine/ui/Control.h"

namespace engine {

// A value between two ends. In a template: `UISlider { from: 50; to: 12000; step: 1; unit: " mm" }`; ProgressLine is
// the look of a slider that only shows its value.
class UISlider : public Control {
    Q_OBJECT
    Q_PROPERTY(double from READ From WRITE SetFrom NOTIFY valueChanged)
    Q_PROPERTY(double to READ To WRITE SetTo NOTIFY valueChanged)
    Q_PROPERTY(double step MEMBER _step NOTIFY valueChanged)  // 0: any value
    Q_PROPERTY(double value READ Value WRITE SetValue NOTIFY valueChanged)
    Q_PROPERTY(double position READ SliderValue WRITE SetSliderValue NOTIFY valueChanged)
    Q_PROPERTY(double inset MEMBER _inset NOTIFY insetChanged)  // from the item's edges to the ends of the track
 public:
    using Control::Control;

    double From() const { return _from; }
    double To() const { return _to; }
    void SetFrom(double from) { SetRange(from, _to); }
    void SetTo(double to) { SetRange(_from, to); }
    // Keeps the value within the new range, without a callback.
    void SetRange(double from, double to);

    double Value() const { return _value; }
    // Clamped to the range. Without a callback, only the look changes.
    void SetValue(double value, bool noCallback = false);
    // The same value, from 0 at the lower end to 1 at the upper one.
    double SliderValue() const;
    void SetSliderValue(double position, bool noCallback = false);
    // Moves the value up or down by `steps` steps, or hundredths of the range if it has no step.
    Q_INVOKABLE void StepBy(int steps);

    // Called with the value when it changes; the callback set last is the one called. pressedChanged tells when a
    // finger takes the knob and lets it go.
    void SetOnValueChanged(std::function<void(double)> callback) { _onValueChanged = std::move(callback); }

 Q_SIGNALS:
    void valueChanged();
    void insetChanged();

 protected:
    void OnPress(const QPointF& at) override;
    void OnRelease() override;
    void OnFingerMove(QPointF at) override;
    void OnFingerTaken() override;
    void Foresee(QPointF at) override;
    void componentComplete() override;

 private:
    void Clamp();
    void Follow(double x);
    std::function<void(double)> _onValueChanged;
    double _from = 0, _to = 1, _step = 0, _value = 0, _inset = 0;
    QPointF _press;    // where the finger went down
    double _grip = 0;  // from the middle of the knob to the finger
    double _before = 0;
    bool _dragged = false;
};

}  // namespace engine
