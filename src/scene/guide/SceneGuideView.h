#pragma once
#include "engine/core/Inject.h"
#include "ui/GuideMask.h"
#include "ui/View.h"

namespace scene {

// Steps over a page: all is dark but the control that the current one is about, and beside it stands what to do. The
// panels, "Setup1" and so on, are in the template; each names its control. While that is out of sight nothing is shown,
// and the page can be used as ever.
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

// Where a stone tells more of itself: shown once, to who has finished the tutorial.
class StoneHintView : public GuideView {
    Q_OBJECT
    void OnCreate() override;
};

}  // namespace scene
