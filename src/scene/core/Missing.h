#pragma once
#include "engine/core/Task.h"

// Looks for files that a design needs and this device does not have: the picture of a stone, the files of a scheme.
namespace scene {

// Tells the user that something is missing. Called while a design is laid; all calls for one design show a single box.
void TellMissing();

// Call it before the open room is saved. If a part of the design would be missing when it is opened again, asks the
// user whether to save it all the same.
//
//     const auto saving = MaySave();
//     if (!co_await saving) co_return;
engine::Async<bool> MaySave();

}  // namespace scene
