#include "tools/library/Favourites.h"

#include "data/Hearts.h"
#include "data/SqlMgr.h"
#include "models/LastWish.h"
#include "net/Refusal.h"
#include "util/Session.h"

using data::SqlMgr;
using engine::Events, engine::Inject, engine::Task;

namespace tools {

namespace {

template <class Row, class Request>
Task Collect(QObject*, PaveCollectRequestData request, void (models::IProcessModel::*keep)(const QString&, int)) {
    const QString id = *request.id;
    const util::Session session;
    const models::LastWish<Row> wish(id);
    while (!wish.HasTurn()) co_await engine::NextFrame{};
    if (!wish.Counts() || session.IsOver()) co_return;
    const auto reply = co_await net::Ask<Request>(request);
    if (reply.status == 1) (Inject<models::IProcessModel>().Get()->*keep)(id, request.act == u"put");
    if (!wish.Counts()) co_return;
    const auto row = SqlMgr::Instance().Find<Row>(id);
    Events::Broadcast(SchemeCollectionResponse, id, row ? row->_is_collect : 0);
    if (reply.status != 1) net::ShowRefusal(QStringLiteral("收藏失败"), reply);
}

}  // namespace

void PaveCollectCmd::Execute() {
    Hold(Collect<data::TPave, PaveCollectRequest>(this, Arg<PaveCollectRequestData>(),
                                                  &models::IProcessModel::SetPaveCollect));
}

void WaveGuideCollectCmd::Execute() {
    Hold(Collect<data::TWaveGuide, WaveGuideCollectRequest>(this, Arg<WaveGuideCollectRequestData>(),
                                                            &models::IProcessModel::SetWaveGuideCollect));
}

Task PaveCollectListCmd::Run() {
    const util::Session session;
    const QStringList before = co_await data::Hearts<data::TPave>();
    if (!session.Lasts()) co_return;
    const auto reply = co_await net::Ask<PaveCollectListRequest>();
    if (reply.status != 1) co_return;
    const auto storing = _model->InitPaveCollect(before, reply.data);
    co_await storing;
}

Task WaveGuideCollectListCmd::Run() {
    const util::Session session;
    const QStringList before = co_await data::Hearts<data::TWaveGuide>();
    if (!session.Lasts()) co_return;
    WaveGuideCollectRequestData request;
    request.act = QStringLiteral("list");
    const auto reply = co_await net::Http::Send<WaveGuideCollectRequest>(request, net::Way::Beside);
    if (reply.status == 1) {
        const auto storing = _model->InitWaveGuideCollect(before, reply.data);
        co_await storing;
    }
    Inject<SchemeCollectListSignal2UI>()->Dispatch();
}

}  // namespace tools
