#include "catalogue/stones/StoneOrderSelfView.h"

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

const QString kPage = QStringLiteral("山水画-我的预定页面");
constexpr util::EventTracker Track{"山水画商城页面"};

}  // namespace

Task StoneOrderSelfCmd::Run() {
    const ui::UIType page = ui::ViewManager::Instance().GetLastView();
    const auto reply = co_await StoneOrderSelfService::Request();
    Arg<Async<bool>>().Finish(true);
    if (ui::ViewManager::Instance().GetLastView() != page) co_return;  // the user has gone on to something else
    if (reply.status != 1) {
        if (!reply.SessionEnded()) ui::TipsBox::CreatTipbox(reply.message, QStringLiteral("提示"));
        co_return Fail();
    }
    if (reply.data.empty()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("当前用户没有预定产品"), QStringLiteral("提示"));
        co_return;
    }
    _own->OrderProduct = reply.data;
    ui::ViewManager::Instance().OpenHideLast(ui::StoneOrderSelfUI());
}

void StoneOrderSelfView::OnCreate() {
    Track("打开山水画预定页面");
    AnalyticsMgr::TrackPageBegin(kPage);
    models::GoWithAccount(this, [this] { ui::ViewManager::Instance().CloseShowLast(this); });
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] {
        ui::ViewManager::Instance().CloseShowLast(this);
        Track("山水画预定页面返回商城");
    });
    QStringList ids;
    for (const OrderData& booking : _own->OrderProduct) {
        if (!_model->GetStoneProduct(booking.landscape_id).id.isEmpty()) ids << booking.landscape_id;
    }
    ids.removeDuplicates();  // booked anew after its time
    auto cells = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::LanscapeAll);
    cells->complete = [this](data::TProduct& painting) {
        for (const OrderData& booking : _own->OrderProduct) {
            if (booking.landscape_id != painting.id) continue;
            painting._is_order = true;
            painting._expire_time = booking.expire_time;
        }
    };
    const models::IStonePageModel::Ids found;
    found.Finish(ids);
    cells->Show(found);
}

void StoneOrderSelfView::OnExit(const ui::BaseUI& ui) {
    AnalyticsMgr::TrackPageEnd(kPage);
    BaseView::OnExit(ui);
}

}  // namespace catalogue
