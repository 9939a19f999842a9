#include "tools/library/Favourites.h"

#include "data/SqlMgr.h"

using data::SqlMgr;
using engine::Events, engine::Inject, engine::Task;

namespace tools {

namespace {

// What the row says now, whether the account took the change or not.
template <class Row>
void Tell(const QString& id, const std::optional<Row>& row) {
    Events::Broadcast(SchemeCollectionResponse, id, row ? row->_is_collect : 0);
}

}  // namespace

Task PaveCollectCmd::Run(PaveCollectRequestData request) {
    const auto reply = co_await net::Ask<PaveCollectRequest>(request);
    if (reply.status == 1) _model->SetPaveCollect(*request.id, request.act == u"put");
    Tell(*request.id, SqlMgr::Instance().GetPaveById(*request.id));
}

Task WaveGuideCollectCmd::Run(WaveGuideCollectRequestData request) {
    const auto reply = co_await net::Ask<WaveGuideCollectRequest>(request);
    if (reply.status == 1) _model->SetWaveGuideCollect(*request.id, request.act == u"put");
    Tell(*request.id, SqlMgr::Instance().GetTWaveGuideById(*request.id));
}

Task PaveCollectListCmd::Run() {
    const auto reply = co_await net::Ask<PaveCollectListRequest>();
    if (reply.status == 1) _model->InitPaveCollect(reply.data);
}

Task WaveGuideCollectListCmd::Run() {
    WaveGuideCollectRequestData request;
    request.act = QStringLiteral("list");
    const auto reply = co_await net::Http::Send<WaveGuideCollectRequest>(request, net::Way::Beside);
    if (reply.status == 1) _model->InitWaveGuideCollect(reply.data);
    Inject<SchemeCollectListSignal2UI>()->Dispatch();
}

}  // namespace tools
