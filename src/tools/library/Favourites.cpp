#include "tools/library/Favourites.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"

using data::SqlMgr;
using engine::Events, engine::Inject, engine::Task;

namespace tools {

namespace {

const QString kResponse = QStringLiteral("scheme collection response");

int MarkOf(const QString& act) {
    return act == u"put";
}

}  // namespace

Task PaveCollectCmd::Run(PaveCollectRequestData request) {
    const auto reply = co_await _collect->Request(request);
    const QString id = request.id.value_or(QString());
    if (reply.status == 1) _model->SetPaveCollect(id, MarkOf(request.act));
    const auto row = SqlMgr::Instance().GetPaveById(id);
    Events::Broadcast(kResponse, id, row ? row->_is_collect : 0);
}

Task WaveGuideCollectCmd::Run(WaveGuideCollectRequestData request) {
    const auto reply = co_await _collect->Request(request);
    const QString id = request.id.value_or(QString());
    if (reply.status == 1) _model->SetWaveGuideCollect(id, MarkOf(request.act));
    const auto row = SqlMgr::Instance().GetTWaveGuideById(id);
    Events::Broadcast(kResponse, id, row ? row->_is_collect : 0);
}

Task PaveCollectListCmd::Run() {
    const auto reply = co_await _list->Request();
    if (reply.status == 1) _model->InitPaveCollect(reply.data);
}

Task WaveGuideCollectListCmd::Run() {
    WaveGuideCollectRequestData request;
    request.act = QStringLiteral("list");
    const auto reply = co_await _list->Request(request);
    if (reply.status == 1) _model->InitWaveGuideCollect(reply.data);
    Inject<SchemeCollectListSignal2UI>()->Dispatch();
}

}  // namespace tools
