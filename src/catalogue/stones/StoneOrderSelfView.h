#pragma once
#include "catalogue/stones/StonePageView.h"

namespace catalogue {

// The user's own bookings of landscape paintings.
struct StoneOrderSelfRequest
    : net::PostRequest<"third_landscape_book/getuserbooklist", net::RequestDataBase, StoneOrderListResponse> {};
struct StoneOrderSelfSignal2Cmd : engine::Signal<engine::Async<bool>> {};  // which ends when the server has answered

// Asks for them and opens their page.
class StoneOrderSelfCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

// It is given the bookings.
class StoneOrderSelfView : public ui::BaseView {
    Q_OBJECT
};

class StoneOrderSelfMediator : public engine::MediatorOf<StoneOrderSelfView> {
    void OnRegister() override;
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
