#pragma once
#include "engine/core/Task.h"
#include "engine/ui/Button.h"

namespace ui {

// A tool that shines for a moment when it is tapped. For long work use UIToggleOnce, which shines first and then acts.
class UIFadeButton : public engine::UIButton {
    Q_OBJECT
    Q_PROPERTY(bool lit READ IsLit NOTIFY litChanged)
    Q_PROPERTY(qreal before MEMBER _before)  // seconds from the tap to the call
    Q_PROPERTY(qreal after MEMBER _after)    // and from there to the normal look
 public:
    bool IsLit() const { return _lit; }

 Q_SIGNALS:
    void litChanged();

 protected:
    void OnClick() override;

 private:
    engine::Task Act();
    engine::Task Fade();
    void Light(bool lit);
    engine::Task _acting, _fading;
    double _before = 0, _after = 0.5;
    bool _lit = false;
};

}  // namespace ui
