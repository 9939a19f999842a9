#include "scene/library/ToolsView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/DiySignals.h"
#include "models/Reports.h"
#include "models/Signals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using models::ELoginMessage, models::EPowerType;

namespace scene {

void ToolsView::OnCreate() {
    Wire("Btn_Process", {ui::ShortCutToolViewUI(), ui::PaveListViewUI()}, [] {});
    Wire("Btn_Pieces", {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()}, [this] { _user->CustomePictureSource = 1; });
    Wire("Btn_AR", {ui::SceneARUI()}, [] { models::CountTap("AR拍按钮", "ar_Bt"); });
    Wire("Btn_Mirror", {}, [] {
        Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(2);
        models::CountTap("镜像拍按钮", "mirror_Bt");
    });
    Wire("Btn_PaiBan", {}, [] { Inject<models::DiyOpenSignal2Cmd>()->Dispatch("2"); });
}

void ToolsView::Wire(const char* name, const std::vector<ui::BaseUI>& pages, std::function<void()> action) {
    Child<UIButton>(this, QStringLiteral("TopTool/Grid/%1").arg(QLatin1String(name)))
        ->SetOnClick([this, pages, action] {
            if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Scene)) return;
            action();
            for (const ui::BaseUI& page : pages) ui::ViewManager::Instance().Open(page);  // may close this one
        });
}

}  // namespace scene
