#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

// Templates of the slab catalogue; once a process.
void RegisterBrands();
// Its commands and mediators.
void BindBrands(engine::Context& context);

}  // namespace catalogue
