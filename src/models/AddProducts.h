#pragma once

namespace models {

// The user picks photos, which become products of the user's own. What it takes is told until the user has gone on
// once. `source` says where the user came from: CustomizeStoneAddOpenSignal2Cmd.
void AddProducts(int source);

}  // namespace models
