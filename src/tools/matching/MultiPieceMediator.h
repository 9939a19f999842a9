#pragma once
#include "engine/core/Inject.h"
#include "tools/ToolSession.h"
#include "tools/matching/MultiPieceView.h"

namespace tools {

class MultiPieceMediator : public engine::MediatorOf<MultiPieceView> {
    void OnRegister() override;
    void OnRemove() override;
    engine::Task Save(MultiPieceView::Use use);
    void Leave();  // leaves all tools and returns to the room
    engine::Task Share();
    engine::Async<engine::TexturePtr> ComposeTexture() const;

    std::optional<ToolSession> _session;
};

}  // namespace tools
