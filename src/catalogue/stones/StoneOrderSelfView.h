#pragma once
#include "catalogue/stones/StonePageView.h"

namespace catalogue {

// Asks for the user's own bookings of landscape paintings.
struct StoneOrderSelfRequest
    : net::PostRequest<"third_landscape_book/getuserbooklist", net::RequestDataBase, StoneOrderListResponse> {};
// The value is finished when the server has answered.
struct StoneOrderSelfSignal2Cmd : engine::Signal<engine::Async<bool>> {};

// Fetches the bookings and opens their page.
class StoneOrderSelfCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

// Shows the given bookings.
class StoneOrderSelfView : public ui::BaseView {
    Q_OBJECT
};

class StoneOrderSelfMediator : public engine::MediatorOf<StoneOrderSelfView> {
    void OnRegister() override;
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
