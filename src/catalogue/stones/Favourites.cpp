#include "catalogue/stones/Favourites.h"

#include "data/Hearts.h"
#include "models/AccountSignals.h"
#include "models/LastWish.h"
#include "models/Reports.h"
#include "models/StoneSignals.h"
#include "net/Refusal.h"
#include "util/Session.h"

using engine::Task;

namespace catalogue {

Task StoneCollectCommand::Run(records::StoneCollectRequestData request) {
    const util::Session session;
    const models::LastWish<data::TProduct> wish(request.prod_id);
    while (!wish.HasTurn()) co_await engine::NextFrame{};
    if (!wish.Counts() || !session.Lasts()) co_return;
    const auto reply = co_await net::Ask<StoneCollectRequest>(request);
    if (reply.status == 1) _model->SetStoneProductCollect(request.prod_id, request.collect);
    if (!wish.Counts()) co_return;
    if (reply.status != 1) {
        // The hearts of the cells return to their former state.
        engine::Events::Broadcast(models::ProductCollectionResponse, request.prod_id,
                                  _model->GetStoneProduct(request.prod_id)._is_collect);
        co_return net::ShowRefusal(QStringLiteral("收藏失败"), reply);
    }
    engine::Inject<models::StoneCollectSignal2UI>()->Dispatch(request.prod_id, request.collect);
    if (request.collect != 1) co_return;
    data::TProduct product = _model->GetStoneProduct(request.prod_id);
    product._usePage = request._usePage;
    Report(models::Deed::Collect, product);
}

Task StoneCollectListCmd::Run() {
    const util::Session session;
    const QStringList before = co_await data::Hearts<data::TProduct>();
    if (!session.Lasts()) co_return;
    const auto reply = co_await net::Ask<StoneCollectListRequest>();
    if (reply.status != 1) co_return;
    QStringList now;
    for (const data::TProductCollect& row : reply.data) now << QString::number(row.prod_id);
    const auto storing = data::SetHearts<data::TProduct>(before, now);
    if (co_await storing) engine::Inject<models::AccountRowsSignal2UI>()->Dispatch();
}

}  // namespace catalogue
