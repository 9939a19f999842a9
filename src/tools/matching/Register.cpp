#include "tools/matching/Register.h"

#include "engine/ui/Templates.h"
#include "tools/matching/MultiPieceMediator.h"
#include "tools/matching/PieceMesh.h"

namespace tools {

void RegisterMatching() {
    engine::Templates::Register<PieceItem>("PieceItemBase");
    engine::Templates::Register<MultiPieceView>("MultiPieceBase");
}

void BindMatching(engine::Context& context) {
    context.BindView<MultiPieceView, MultiPieceMediator>();
    context.BindCommands<PieceTypeChangeSignal2Cmd, PieceTypeExchangeCmd>();
    context.BindCommands<PieceProcessSignal2Cmd, PieceProcessCmd>();
}

}  // namespace tools
