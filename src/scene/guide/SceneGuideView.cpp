/*
 * Shows one tutorial step at a time as a mask with a panel over the page. ShowGuide picks the
 * panel by its number and starts a coroutine, which looks up the panel's target in each frame and
 * moves the mask to it. HideGuide stops that coroutine and hides both. The tutorial view is driven
 * by signals and takes its step from Tutorial, while the stone hint always shows its panel 1.
 */
#include "scene/guide/SceneGuideView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Stage.h"
#include "models/SceneSignals.h"
#include "models/WayBack.h"
#include "scene/guide/Tutorial.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"

using namespace engine;

namespace scene {

namespace {

// Scrolls the list until the control can be seen, which may be necessary on a low screen.
void BringIntoSight(QQuickItem* control) {
    // Goes on through all ancestors, since vertical scroll areas may be nested.
    for (QQuickItem* item = control->parentItem(); item; item = item->parentItem()) {
        auto area = qobject_cast<ScrollArea*>(item);
        if (!area || area->IsHorizontal()) continue;
        // A control whose bottom is at 500 in an area 400 high gives 500 + 32 - 400 = 132, so the
        // list moves on by 132 and leaves a margin of 32. A control that already fits gives zero
        // or less and moves nothing.
        const double below = area->mapRectFromItem(control, control->boundingRect()).bottom() + 32 - area->height();
        if (below > 0) area->SetPosition(area->Position() + below);
    }
}

}  // namespace

void SceneGuideView::OnCreate() {
    GuideView::OnCreate();
    Child<UIButton>(this, u"GuideMask/Setup33/BuleAni/LeanMore")->SetOnClick([] {
        // The step is reset inside the callback, not on the tap itself.
        models::AskToLeaveRoom([] {
            Tutorial::GoTo(GuideStep::None);
            Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
        });
    });
    const auto finish = [this] {
        // Must be read before GoTo overwrites the step. Ending the tutorial at its very first step
        // counts as refusing it.
        const bool isRefused = Tutorial::Step() == GuideStep::StartDownload;
        Tutorial::GoTo(GuideStep::Finished);
        if (isRefused) Inject<models::SceneGuideRefusedSignal2UI>()->Dispatch();
        ui::ViewManager::Instance().Close(this);
    };
    Child<UIButton>(this, u"GuideMask/Setup33/BuleAni/LeanOver")->SetOnClick(finish);
    for (QQuickItem* panel : guideMask()->childItems())
        if (auto skip = OptionalChild<UIButton>(panel, u"Skip")) skip->SetOnClick(finish);

    const auto show = [this] {
        qInfo() << "xxx OnShowGuide" << int(Tutorial::Step());
        ShowGuide(int(Tutorial::Step()));
    };
    Inject<models::ShowSceneGuideSignal2UI>()->AddListener(this, show);
    Inject<models::HideSceneGuideSignal2UI>()->AddListener(this, [this] {
        qInfo() << "xxx OnHideGuide" << int(Tutorial::Step());
        HideGuide();
    });
    // Tutorial sends no show signal after opening this view, so the current step is shown here
    // directly.
    show();
}

void StoneHintView::OnCreate() {
    GuideView::OnCreate();
    Child<UIButton>(this, u"GuideMask/Setup1/Know")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    ShowGuide(1);
}

void GuideView::OnCreate() {
    guideMask()->setVisible(false);
}

ui::GuideMask* GuideView::guideMask() {
    return Child<ui::GuideMask>(this, u"GuideMask");
}

void GuideView::ShowGuide(int step) {
    HideGuide();
    // A step without a panel of its number leaves everything hidden.
    _panel = FindItem(guideMask(), QStringLiteral("Setup%1").arg(step));
    if (_panel) _following = Follow(_panel->property("target").toString());
}

void GuideView::HideGuide() {
    // Stopped first, because a running Follow would make the mask and panel visible again in the
    // next frame.
    _following.Stop();
    guideMask()->setVisible(false);
    if (_panel) _panel->setVisible(false);
}

// Keeps the step at its control in every frame, because some controls are still moving to their place, or go and come
// back.
Task GuideView::Follow(QString target) {
    for (;; co_await NextFrame{}) {
        QQuickItem* control = FindItem(Stage::Current()->Canvas(), target);
        // A tips box in the overlay hides the step for as long as it is there.
        const bool shows = control && control->isVisible() && !FirstOfType<ui::TipsBox>(Stage::Current()->Overlay());
        // Scrolls only when the panel is about to appear. Doing it in each frame would fight the
        // user's own scrolling.
        if (shows && !_panel->isVisible()) BringIntoSight(control);
        const QRectF place = shows ? guideMask()->mapRectFromItem(control, control->boundingRect()) : QRectF();
        // Only a panel with the touch property passes the control itself to the mask. Otherwise
        // the mask gets a plain rectangle, which is empty while the control is out of sight.
        if (shows && _panel->property("touch").toBool())
            guideMask()->ShowGuideMask(control, _panel->property("margin").toDouble());
        else
            guideMask()->CreateRectangleMask(place.topLeft(), place.bottomRight());
        guideMask()->setVisible(shows);
        _panel->setVisible(shows);
    }
}

}  // namespace scene
