/*
 * Declares the function that binds this folder's pages and commands.
 */
#pragma once
#include "engine/core/Inject.h"

namespace catalogue {

void BindBrands(engine::Context& context);

}  // namespace catalogue
