/*
 * Claims the shared tool state when constructed and gives it back when destroyed, with the mask
 * and the page report following the same span.
 */
#include "tools/ToolSession.h"

#include "models/AppSignals.h"
#include "util/AnalyticsMgr.h"

using engine::Inject;
using records::ProductProcessType;
using util::AnalyticsMgr;

namespace tools {

// The exchange uses `_model`, so that member must stay declared before `_before`: members are
// initialised in the order of their declaration.
ToolSession::ToolSession(ProductProcessType type, const QString& page)
    : _before(std::exchange(_model->ProcessType, type)) {
    if (!page.isEmpty()) {
        _page = (_model->InShortcutTool ? QStringLiteral("小工具") : QStringLiteral("场景内")) + page;
        AnalyticsMgr::TrackPageBegin(_page);
    }
    Inject<models::MainMaskVisableSignal2UI>()->Dispatch(true);
}

ToolSession::~ToolSession() {
    _work->End();
    if (_model->ProcessType != ProductProcessType::Null)
        _model->ProcessType = _before;  // if it is Null, the list below has closed first
    _model->Clear();
    if (!_page.isEmpty()) AnalyticsMgr::TrackPageEnd(_page);
    Inject<models::MainMaskVisableSignal2UI>()->Dispatch(false);
    Inject<models::RightPanelVisableSignal2UI>()->Dispatch(false);
}

}  // namespace tools
