#pragma once
#include "models/ProcessModel.h"
#include "models/ToolWork.h"
#include "models/ViewLock.h"

namespace tools {

// Exists while a tool's page is open. Meanwhile a mask covers the room, the room's view cannot be moved, the stone
// library stays as it is, and the shared state belongs to the tool. The mediator of the page holds one from OnRegister
// to OnRemove:
//
//     _session.emplace(records::ProductProcessType::Cut, QStringLiteral("切割页面"));
class ToolSession {
 public:
    // `page`: its name in reports, after "小工具" or "场景内"; nothing is reported without it.
    explicit ToolSession(records::ProductProcessType type, const QString& page = {});
    ~ToolSession();
    ToolSession(const ToolSession&) = delete;

 private:
    engine::Inject<models::IProcessModel> _model;
    engine::Inject<models::ToolWork> _work;
    records::ProductProcessType _before;  // the former type: an editor may lie over the list that opened it
    QString _page;
    models::ViewLock _viewLock;
};

}  // namespace tools
