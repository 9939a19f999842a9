/*
 * Wires tool buttons to a sign-in check, an optional action and the pages to open, in that order.
 * ToolsView uses this for its own panel of buttons.
 */
#include "scene/library/ToolsView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AddProducts.h"
#include "models/DiySignals.h"
#include "models/OwnStoneSignals.h"
#include "models/Reports.h"
#include "models/UserModel.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using models::ELoginMessage, models::EPowerType;

namespace scene {

void WireTool(QQuickItem* tools, QStringView name, const char* label, const std::vector<ui::BaseUI>& pages,
              std::function<void()> action) {
    // Captures copies, because the tap comes after the caller's arguments are gone. Of `label`
    // only the pointer is copied, so it must point to text that lives on, such as a literal.
    Child<UIButton>(tools, name)->SetOnClick([=] {
        if (label) util::AnalyticsMgr::TrackEventWithLabel("小工具", label);
        // Checked at each tap, not when wiring, so a user who signs in while the page is open
        // needs no new wiring.
        if (!Inject<models::IUserModel>()->CheckPower(EPowerType::Register, ELoginMessage::Scene)) return;
        if (action) action();
        for (const ui::BaseUI& page : pages) ui::ViewManager::Instance().Open(page);  // may close the button's page
    });
}

void ToolsView::OnCreate() {
    QQuickItem* tools = Child(this, u"TopTool/Grid");
    WireTool(tools, u"Btn_Process", nullptr, {ui::ShortCutToolViewUI(), ui::PaveListViewUI()});
    WireTool(tools, u"Btn_Pieces", nullptr, {ui::ShortCutToolViewUI(), ui::MultiPieceViewUI()});
    // Without a label the tap is counted in the action instead, and so only after the sign-in
    // check has passed.
    WireTool(tools, u"Btn_AR", nullptr, {ui::SceneARUI()}, [] { models::CountTap("AR拍按钮", "ar_Bt"); });
    WireTool(tools, u"Btn_Mirror", nullptr, {}, [] {
        Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->Dispatch(models::MirrorPhoto);
        models::CountTap("镜像拍按钮", "mirror_Bt");
    });
    WireTool(tools, u"Btn_PaiBan", nullptr, {},
             [] { Inject<models::DiyOpenSignal2Cmd>()->Dispatch(models::kPhotoOfRoom); });
}

}  // namespace scene
