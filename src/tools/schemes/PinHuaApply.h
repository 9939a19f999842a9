#pragma once
#include "data/UserRows.h"
#include "engine/core/Task.h"
#include "models/ProcessProduct.h"
#include "records/PaveWaveTextures.h"

namespace tools {

// Sets the type of a product that was made of a waterjet pattern, and in `info` everything that its editor needs to
// open it again.
void DescribePinHua(data::TCustomizeProduct& product, const models::ProcessProduct& scheme,
                    const records::PaveWaveApplyPara& result);

// Lays the pattern in the open room: a new one where the user taps next, an edited one in place of the selected one. A
// new one is not laid if `tool` has closed meanwhile. False when the product could not be saved; the user has been told
// then.
engine::Async<bool> PinHuaApply(QObject* tool, const models::ProcessProduct& scheme,
                                const records::PaveWaveApplyPara& result);

// Replaces the selected thing in the room by the product that the editor has made of it.
void ReplaceInRoom(const data::TCustomizeProduct& product);

}  // namespace tools
