#pragma once
#include "catalogue/stones/StoneCells.h"
#include "catalogue/stones/StonePageView.h"

namespace catalogue {

// The user's own bookings of landscape paintings.
struct StoneOrderSelfRequest
    : net::PostRequest<"third_landscape_book/getuserbooklist", net::RequestDataBase, StoneOrderListResponse> {};
struct StoneOrderSelfService : net::Service<StoneOrderSelfRequest> {};
struct StoneOrderSelfSignal2Cmd : engine::Signal<engine::Async<bool>> {};  // which ends when the server has answered

struct OwnBookings : engine::SelfBound {
    std::vector<records::OrderData> OrderProduct;  // what the page opens with
};

// Asks for them and opens their page.
class StoneOrderSelfCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<OwnBookings> _own;
};

class StoneOrderSelfView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void OnExit(const ui::BaseUI& ui) override;

 private:
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<OwnBookings> _own;
};

}  // namespace catalogue
