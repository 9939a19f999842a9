#include "scene/guide/SceneGuideView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "scene/core/SceneMgr.h"
#include "ui/ViewManager.h"

using namespace engine;
using models::HideSceneGuideSignal2UI, models::ShowSceneGuideSignal2UI;

namespace scene {

namespace {

constexpr int kLast = 33, kFinished = 100;

// Some steps are no longer taught.
int After(int step) {
    return step == 9 ? 14 : step == 20 ? 22 : step + 1;
}

// The next step waits for another page, which opens the tutorial again.
bool IsLastOfItsPage(int step) {
    for (const int last : {3, 4, 14, 18, 23, 26}) {
        if (step == last) return true;
    }
    return step >= 29;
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
    View()->LearnMoreSignal.AddListener(this, [this] {
        userModel->SceneGuide = 0;
        Inject<models::SceneQuitSignal2Cmd>()->Dispatch();
    });
    View()->learnOverSignal.AddListener(this, [this] {
        userModel->SceneGuide = kFinished;
        ui::ViewManager::Instance().Close(View());
    });
    OnShowGuide();
}

void SceneGuideMeditor::OnShowGuide() {
    qInfo() << "xxx OnShowGuide" << userModel->SceneGuide();
    View()->ShowGuide(userModel->SceneGuide());
}

void SceneGuideMeditor::OnHideGuide() {
    const int step = userModel->SceneGuide();
    qInfo() << "xxx OnHideGuide" << step;
    if (step < 1 || step > kLast) return;
    View()->HideGuide();
    userModel->SceneGuide = After(step);
    if (IsLastOfItsPage(step)) return;
    View()->ShowGuide(After(step));
    if (step == 28) ui::ViewManager::Instance().Close(ui::UIPriority::THREE_ZONE_ONE);
    if (step == 20 || step == 28) DropSelection();
}

}  // namespace scene
