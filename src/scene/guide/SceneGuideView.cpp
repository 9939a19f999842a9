#include "scene/guide/SceneGuideView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "scene/core/SceneMgr.h"
#include "ui/ViewManager.h"

using namespace engine;
using models::GuideStep, models::HideSceneGuideSignal2UI, models::ShowSceneGuideSignal2UI;

namespace scene {

namespace {

// The next step waits for another page, which opens the tutorial again.
bool IsLastOfItsPage(GuideStep step) {
    for (const GuideStep last : {GuideStep::OpenRoom, GuideStep::OpenLibrary, GuideStep::OpenMatching,
                                 GuideStep::MatchSingle, GuideStep::OpenScheme, GuideStep::ApplyScheme}) {
        if (step == last) return true;
    }
    return step >= GuideStep::OpenStone;
}

void DropSelection() {
    SceneMgr::Select(nullptr);
    SceneMgr::Instance()._operateSystem.SetState(OperateType::None);
}

}  // namespace

void SceneGuideView::OnCreate() {
    GuideView::OnCreate();
    Child<UIButton>(this, u"GuideMask/Setup33/BuleAni/LeanMore")->SetOnClick([this] { LearnMoreSignal.Dispatch(); });
    Child<UIButton>(this, u"GuideMask/Setup33/BuleAni/LeanOver")->SetOnClick([this] { learnOverSignal.Dispatch(); });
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
    _panel = FindItem(guideMask(), QStringLiteral("Setup%1").arg(step));
    if (_panel) _following = Show(FindItem(Stage::Current()->Canvas(), _panel->property("target").toString()));
}

void GuideView::HideGuide() {
    _following.Stop();
    guideMask()->setVisible(false);
    if (_panel) _panel->setVisible(false);
}

// Some controls are still on their way to their place.
Task GuideView::Show(QPointer<QQuickItem> target) {
    while (target && target->isVisible()) {
        guideMask()->ShowGuideMask(target);
        guideMask()->setVisible(true);
        _panel->setVisible(true);
        co_await NextFrame{};
    }
    guideMask()->setVisible(false);
}

void SceneGuideMeditor::OnRegister() {
    Inject<ShowSceneGuideSignal2UI>()->AddListener(this, [this] { OnShowGuide(); });
    Inject<HideSceneGuideSignal2UI>()->AddListener(this, [this] { OnHideGuide(); });
    View()->LearnMoreSignal.AddListener(this, [] {
        GoTo(GuideStep::None);
        Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
    });
    View()->learnOverSignal.AddListener(this, [this] {
        GoTo(GuideStep::Finished);
        ui::ViewManager::Instance().Close(View());
    });
    OnShowGuide();
}

void SceneGuideMeditor::OnShowGuide() {
    const int step = int(models::CurrentStep());
    qInfo() << "xxx OnShowGuide" << step;
    View()->ShowGuide(step);
}

void SceneGuideMeditor::OnHideGuide() {
    const GuideStep step = models::CurrentStep();
    qInfo() << "xxx OnHideGuide" << int(step);
    if (step <= GuideStep::None || step > GuideStep::Choice) return;
    View()->HideGuide();
    GoTo(After(step));
    if (IsLastOfItsPage(step)) return;
    View()->ShowGuide(int(After(step)));
    if (step == GuideStep::ShowStones) ui::ViewManager::Instance().Close(ui::UIPriority::THREE_ZONE_ONE);
    if (step == GuideStep::OpenSchemes || step == GuideStep::ShowStones) DropSelection();
}

}  // namespace scene
