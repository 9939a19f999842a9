#include "account/mine/MineMyOrderView.h"

#include "data/PaveRows.h"
#include "engine/ui/Child.h"
#include "ui/MenuBar.h"

using namespace engine;

namespace account {

Task MineMyOrderCmd::Run() {
    const auto reply = co_await _service->Request();
    Inject<MyOrderSignal12UI>()->Dispatch(reply);
}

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

void MineMyOrderView::OnCreate() {
    _list = Child<ui::CellList>(this, u"Frame/ScrollView");
    _list->SetFill<ItemMyOrder>([this](int i, ItemMyOrder* cell) { cell->ItemMyOrderSetData(_shown[i]); });
    const auto tab = [](OrderState state, const char* name) {
        return data::TDict(QString::number(int(state)), QString::fromUtf8(name));
    };
    Child<ui::MenuBar>(this, u"Frame/Btn")
        ->InitMenu<data::TDict>({tab(OrderState::Whole, "全部订单"), tab(OrderState::Complete, "已完成"),
                                 tab(OrderState::NotFinished, "未完成")},
                                [this](const data::TDict& chosen) { Show(OrderState(chosen.id.toInt())); });
}

void MineMyOrderView::SetDataMyOrder(const MineMyOrderResponse& reply) {
    setProperty("loading", false);
    setProperty("failed", !reply.data);
    if (reply.data) _orders = *reply.data;
    Show(_state);
}

void MineMyOrderView::Show(OrderState state) {
    _state = state;
    _shown.clear();
    std::copy_if(_orders.begin(), _orders.end(), std::back_inserter(_shown), [state](const MyOrderMember& order) {
        return state == OrderState::Whole || order.IsComplete() == (state == OrderState::Complete);
    });
    _list->Show(int(_shown.size()));
}

void MineMyOrderMediator::OnRegister() {
    Inject<MyOrderSignal12UI>()->AddListener(
        this, [this](const MineMyOrderResponse& reply) { View()->SetDataMyOrder(reply); });
    Inject<MyOrderSignal12Cmd>()->Dispatch();
}

}  // namespace account
