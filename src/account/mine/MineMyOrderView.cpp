#include "account/mine/MineMyOrderView.h"

#include "data/PaveRows.h"
#include "engine/ui/Child.h"
#include "ui/MenuBar.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;

namespace account {

void ItemMyOrder::ItemMyOrderSetData(const MyOrderMember& order) {
    const auto show = [this](QStringView text, const char* name, const QString& value) {
        SetText(this, text, QString::fromUtf8(name) + value);
    };
    show(u"RawImage/Text1", "订单号：", order.orderno);
    show(u"RawImage/Text3", "定制类型：", order.cus_type);
    show(u"RawImage/Text4", "下单时间：", order.created_at);
    show(u"RawImage/Text5", "订单金额：", order.total_amount);
    show(u"RawImage/Text6", "已支付金额：", order.paid_amount);
    show(u"RawImage/Text7", "订单状态：", order.order_state);
    setProperty("complete", order.IsComplete());
}

void MineMyOrderMediator::OnRegister() {
    const auto open = [](const data::TDict& chosen) {
        auto& views = ui::ViewManager::Instance();
        const int kind = chosen.id.toInt();
        if (kind == MyOrderList::Complete) return void(views.Open(ui::MyOrderCompleUI()));
        // The same page shows all orders, or only those that are not done.
        if (ui::BaseView* list = views.Open(ui::MyOrdeWholerUI())) list->setProperty("kind", kind);
    };
    const auto tab = [](MyOrderList::OrderState state, const char* name) {
        return data::TDict(QString::number(state), QString::fromUtf8(name));
    };
    const std::vector<data::TDict> tabs{tab(MyOrderList::Whole, "全部订单"), tab(MyOrderList::Complete, "已完成"),
                                        tab(MyOrderList::NotFinished, "未完成")};
    Child<ui::MenuBar>(View(), u"Frame/Btn")->InitMenu<data::TDict>(tabs, open);
    open(tabs[0]);
}

void MyOrderList::OnCreate() {
    _list = Child<ui::CellList>(this, u"ScrollView");
    _list->SetFill<ItemMyOrder>([this](int i, ItemMyOrder* cell) { cell->ItemMyOrderSetData(_orders[i]); });
}

void MyOrderList::SetDataMyOrder(const MineMyOrderResponse& reply) {
    setProperty("loading", false);
    setProperty("failed", reply.status != 1);
    _orders = reply.data.value_or(std::vector<MyOrderMember>());
    std::erase_if(_orders, [this](const MyOrderMember& order) {
        return _kind != Whole && order.IsComplete() != (_kind == Complete);
    });
    _list->Show(int(_orders.size()));
}

Task MyOrderListMediator::Load() {
    const MineMyOrderResponse reply = co_await net::Ask<MineMyOrderRequest>();
    View()->SetDataMyOrder(reply);
}

}  // namespace account
