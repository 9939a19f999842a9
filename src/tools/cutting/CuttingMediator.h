#pragma once
#include "engine/core/Inject.h"
#include "tools/ToolSession.h"
#include "tools/cutting/CuttingView.h"

namespace tools {

class CuttingMediator : public engine::MediatorOf<CuttingView> {
    void OnRegister() override;
    void OnRemove() override;
    engine::Task Process(records::CutPara para, bool apply);

    std::optional<ToolSession> _session;
};

}  // namespace tools
