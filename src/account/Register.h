#pragma once
#include "engine/core/Inject.h"

namespace account {

void Bind(engine::Context& context);

// These are parts of Bind.
void BindSignIn(engine::Context& context);
void BindSignOut(engine::Context& context);
void BindMine(engine::Context& context);
void BindProfile(engine::Context& context);
void BindReports(engine::Context& context);

}  // namespace account
