#pragma once
#include "data/UserRows.h"
#include "engine/core/Task.h"
#include "models/ProcessProduct.h"
#include "records/PaveWaveTextures.h"

namespace tools {

// The kind of a product that was made of a waterjet pattern, and all that its editor needs to open it again.
void DescribePinHua(data::TCustomizeProduct& product, const models::ProcessProduct& scheme,
                    const records::PaveWaveApplyPara& result);

// The edited pattern comes into the open room: a new one where the user taps next, else in the place of what was
// edited, which is selected there; not when `tool` has closed by then. False when it could not be kept, and the user
// was told.
engine::Async<bool> PinHuaApply(QObject* tool, const models::ProcessProduct& scheme,
                                const records::PaveWaveApplyPara& result);

// What is selected in the room is that product from now on, which its editor has made of it.
void ReplaceInRoom(const data::TCustomizeProduct& product);

}  // namespace tools
