#include "cloud/MineCloudView.h"

#include "engine/ui/Child.h"
#include "models/AddProducts.h"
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

UIButton* MineCloudView::Item(ECloudItem item) {
    return Child<UIButton>(this, QStringLiteral("Frame/ScrollView/Viewport/Content/Item%1").arg(int(item)));
}

void MineCloudView::OnCreate() {
    for (const ECloudItem item : {ECloudItem::Stone, ECloudItem::Scene, ECloudItem::AddStone})
        Item(item)->SetOnClick([this, item] { menuClickSignal.Dispatch(item); });
    Child<UIButton>(this, u"Frame/ReturnBtn")->SetOnClick([this] {
        Track("从云管理页面返回我的版块");
        closeSignal.Dispatch();
    });
}

void MineCloudNewMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("云管理页面"));
    auto storage = Child<UIButton>(View(), u"Frame/ScrollView/Viewport/Content/CapacityBtn");
    storage->SetOnClick([] {
        Track("扩容查看扩容信息");
        Transfers::ShowCapacity();
    });
    _transfers.Serve(storage, View()->Item(ECloudItem::Backups), View()->Item(ECloudItem::Download),
                     [](ECloudItem item) { Track(item == ECloudItem::Backups ? "自定义产品备份" : "自定义产品恢复"); });
    View()->closeSignal.AddListener(this, [] { Inject<models::MineCloudCloseSignal2UI>()->Dispatch(); });
    View()->menuClickSignal.AddListener(this, [](ECloudItem item) {
        if (item == ECloudItem::Stone) {
            Inject<models::SelectMainMenuSignal4UI>()->Dispatch(records::MainMenuType::ADDPRODUCT);
        } else if (item == ECloudItem::Scene) {
            ui::TipsBox::CreatTipbox(QStringLiteral("暂未开放"), QStringLiteral("提示"));
        } else {
            Track("尝试在云管理空间上传产品");
            models::AddProducts(0);
        }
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
