#include "catalogue/stones/Favourites.h"

#include "models/Signals.h"

using engine::Task;

namespace catalogue {

Task StoneCollectCommand::Run(records::StoneCollectRequestData request) {
    const auto reply = co_await _collect->Request(request);
    if (reply.status != 1) co_return;
    _model->SetStoneProductCollect(request.prod_id, request.collect);
    engine::Inject<models::StoneCollectSignal2UI>()->Dispatch(request.prod_id, request.collect);
}

Task StoneCollectListCmd::Run() {
    const auto reply = co_await _list->Request();
    if (reply.status == 1) co_await _model->InitStoneCollect(reply.data);
}

}  // namespace catalogue
