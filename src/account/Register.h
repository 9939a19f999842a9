#pragma once
#include "engine/core/Inject.h"

namespace account {

// Templates of the account's pages; once a process.
void Register();
// Models, commands and mediators.
void Bind(engine::Context& context);

// Parts of Bind.
void BindSignIn(engine::Context& context);
void BindSignOut(engine::Context& context);

}  // namespace account
