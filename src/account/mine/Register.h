#pragma once
#include "engine/core/Inject.h"

namespace account {

void BindMine(engine::Context& context);

// Parts of BindMine.
void BindProfile(engine::Context& context);
void BindReports(engine::Context& context);

}  // namespace account
