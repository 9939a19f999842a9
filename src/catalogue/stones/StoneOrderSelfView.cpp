#include "catalogue/stones/StoneOrderSelfView.h"

#include "catalogue/stones/StoneCells.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/GoWithAccount.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/EventTracker.h"

using namespace engine;
using records::OrderData;
using util::AnalyticsMgr;

namespace catalogue {

namespace {

constexpr util::EventTracker Track{"山水画商城页面"};

}  // namespace

Task StoneOrderSelfCmd::Run() {
    const ui::UIType page = ui::ViewManager::Instance().GetLastView();
    const auto reply = co_await net::Ask<StoneOrderSelfRequest>();
    Arg<Async<bool>>().Finish(true);
    if (ui::ViewManager::Instance().GetLastView() != page) co_return;  // the user has opened another page
    if (reply.status != 1) {
        if (!reply.SessionEnded()) ui::TipsBox::CreatTipbox(reply.message, QStringLiteral("提示"));
        co_return Fail();
    }
    if (reply.data.empty()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("当前用户没有预定产品"), QStringLiteral("提示"));
        co_return;
    }
    ui::ViewManager::Instance().OpenHideLast(ui::StoneOrderSelfUI(reply.data));
}

void StoneOrderSelfMediator::OnRegister() {
    Track("打开山水画预定页面");
    AnalyticsMgr::TrackPage(this, QStringLiteral("山水画-我的预定页面"));
    models::GoWithAccount(this, [this] { ui::ViewManager::Instance().CloseShowLast(View()); });
    Child<UIButton>(View(), u"TopMenu/BackBtn")->SetOnClick([this] {
        Track("山水画预定页面返回商城");
        ui::ViewManager::Instance().CloseShowLast(View());
    });
    const auto bookings = View()->Given<std::vector<OrderData>>();
    QStringList ids;
    for (const OrderData& booking : bookings) {
        if (!_model->GetStoneProduct(booking.landscape_id).id.isEmpty()) ids << booking.landscape_id;
    }
    ids.removeDuplicates();  // a painting may have been booked again later
    auto cells = new StoneCells(Child<ui::CellList>(View(), u"ProductScrollView"), EStonePage::LanscapeAll);
    cells->complete = [bookings](data::TProduct& painting) {
        for (const OrderData& booking : bookings) {
            if (booking.landscape_id != painting.id) continue;
            painting._is_order = true;
            painting._expire_time = booking.expire_time;
        }
    };
    cells->Show(ids);
}

}  // namespace catalogue
