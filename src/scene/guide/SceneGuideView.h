#pragma once
#include "engine/core/Inject.h"
#include "ui/GuideMask.h"
#include "ui/View.h"

namespace scene {

// Shows steps over a page: everything is dark except the control of the current step, and a panel beside it says what
// to do. The panels, "Setup1" and so on, are in the template; each names its control. While the control is out of
// sight, nothing is shown, and the page can be used as usual.
class GuideView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void ShowGuide(int step);
    void HideGuide();

 protected:
    ui::GuideMask* guideMask();

 private:
    engine::Task Follow(QString target);
    QPointer<QQuickItem> _panel;
    engine::Task _following;
};

// The tutorial.
class SceneGuideView : public GuideView {
    Q_OBJECT
 public:
    void OnCreate() override;
};

// Shows where to tap to read more about a stone. Shown once, to users who have finished the tutorial.
class StoneHintView : public GuideView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace scene
