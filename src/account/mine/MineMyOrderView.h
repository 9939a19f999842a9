#pragma once
#include "net/Http.h"
#include "ui/CellList.h"
#include "ui/ItemBase.h"
#include "ui/View.h"

namespace account {

// An order for a scene that is made for the user. The texts come from the server.
struct MyOrderMember {
    QString id, orderno, cus_type, total_amount, paid_amount, created_at, order_state, pay_state;
    bool IsComplete() const { return order_state == u"已完成"; }
};
BOOST_DESCRIBE_STRUCT(MyOrderMember, (),
                      (id, orderno, cus_type, total_amount, paid_amount, created_at, order_state, pay_state))
using MineMyOrderResponse = net::Reply<std::optional<std::vector<MyOrderMember>>>;
struct MineMyOrderRequest : net::PostRequest<"scenecustom/orderlist", net::RequestDataBase, MineMyOrderResponse> {};

class ItemMyOrder : public ui::ItemBase {
    Q_OBJECT
 public:
    void ItemMyOrderSetData(const MyOrderMember& order);
};

// A panel of the own centre with the user's orders. Each of its tabs opens a list, which covers it.
class MineMyOrderView : public ui::BaseView {
    Q_OBJECT
};

class MineMyOrderMediator : public engine::MediatorOf<MineMyOrderView> {
    void OnRegister() override;
};

// A list of all orders, of those that are done, or of the others. It is fetched from the server each time.
class MyOrderList : public ui::BaseView {
    Q_OBJECT
    Q_PROPERTY(int kind MEMBER _kind)
 public:
    enum OrderState { Whole, Complete, NotFinished };
    void OnCreate() override;
    void SetDataMyOrder(const MineMyOrderResponse& reply);

 private:
    ui::CellList* _list = nullptr;
    int _kind = Whole;
    std::vector<MyOrderMember> _orders;
};

class MyOrderListMediator : public engine::MediatorOf<MyOrderList> {
    void OnRegister() override { Load(); }
    engine::Task Load();
};

}  // namespace account
