#include "cloud/MineCloudView.h"

#include "engine/ui/Child.h"
#include "models/AddProducts.h"
#include "models/AppSignals.h"
#include "models/MineSignals.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/EventTracker.h"

using namespace engine;
using util::AnalyticsMgr;

namespace cloud {

namespace {

constexpr util::EventTracker Track{"个人中心"};

}  // namespace

void MineCloudNewMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("云管理页面"));
    const auto item = [this](ECloudItem item) {
        return Child<UIButton>(View(), QStringLiteral("Frame/ScrollView/Viewport/Content/Item%1").arg(int(item)));
    };
    auto storage = Child<UIButton>(View(), u"Frame/ScrollView/Viewport/Content/CapacityBtn");
    storage->SetOnClick([] {
        Track("扩容查看扩容信息");
        Transfers::ShowCapacity();
    });
    _transfers.Serve(storage, item(ECloudItem::Backups), item(ECloudItem::Download),
                     [](ECloudItem item) { Track(item == ECloudItem::Backups ? "自定义产品备份" : "自定义产品恢复"); });
    item(ECloudItem::Stone)->SetOnClick([] {
        Inject<models::SelectMainMenuSignal4UI>()->Dispatch(records::MainMenuType::ADDPRODUCT);
    });
    item(ECloudItem::Scene)->SetOnClick([] {
        ui::TipsBox::CreatTipbox(QStringLiteral("暂未开放"), QStringLiteral("提示"));
    });
    item(ECloudItem::AddStone)->SetOnClick([] {
        Track("尝试在云管理空间上传产品");
        models::AddProducts(models::FromOwnCentre);
    });
    Child<UIButton>(View(), u"Frame/ReturnBtn")->SetOnClick([] {
        Track("从云管理页面返回我的版块");
        Inject<models::MineCloudCloseSignal2UI>()->Dispatch();
    });
}

void MineCloudCapacityView::OnCreate() {
    for (int i = 1; i <= 4; ++i) {
        Child<UIButton>(this, QStringLiteral("Frame/Content/Item%1").arg(i))
            ->SetOnClick([message = Child(this, u"Message")] { message->setVisible(true); });
    }
    for (const char16_t* close : {u"Frame/Content/ReturnBtn", u"Message/Content/Close"})
        Child<UIButton>(this, close)->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
}

}  // namespace cloud
