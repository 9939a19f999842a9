#pragma once
#include "models/ProcessModel.h"
#include "models/ToolWork.h"
#include "models/ViewLock.h"

namespace tools {

// While it lives a tool's page is open: the room rests under its mask, keeps its view and lets the stone library be,
// and the shared state is the tool's. A page's mediator has one from OnRegister to OnRemove:
//
//     _session.emplace(records::ProductProcessType::Cut, QStringLiteral("切割页面"));
class ToolSession {
 public:
    // `page` is its name in reports, behind "小工具" or "场景内"; none is reported without one.
    explicit ToolSession(records::ProductProcessType type, const QString& page = {});
    ~ToolSession();
    ToolSession(const ToolSession&) = delete;

 private:
    engine::Inject<models::IProcessModel> _model;
    engine::Inject<models::ToolWork> _work;
    records::ProductProcessType _before;  // an editor may lie over the list that opened it
    QString _page;
    models::ViewLock _viewLock;
};

}  // namespace tools
