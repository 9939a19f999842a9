/*
 * Ties the matching tool into the context: the piece template to its item, the page to its
 * mediator, and both piece signals to the commands they start.
 */
#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/matching/MultiPieceMediator.h"
#include "tools/matching/PieceMesh.h"

namespace tools {

void BindMatching(engine::Context& context) {
    engine::Templates::Register<PieceItem>("PieceItemBase");
    BindPage<MultiPieceView, MultiPieceMediator>(context, "MultiPieceBase");
    context.BindCommands<PieceTypeChangeSignal2Cmd, PieceTypeExchangeCmd>();
    context.BindCommands<PieceProcessSignal2Cmd, PieceProcessCmd>();
}

}  // namespace tools
