#pragma once
#include "engine/core/Task.h"

// What a design names and this device does not have: the picture of a stone, the files of a scheme.
namespace scene {

// For whoever finds it missing while a design is laid. All of one opening is one box.
void TellMissing();

// Before the open room is saved: whether the user wants that, should a part of it be missing when it is opened again.
//
//     const auto saving = MaySave();
//     if (!co_await saving) co_return;
engine::Async<bool> MaySave();

}  // namespace scene
