/*
 * Declares the function that binds the parts for filming.
 */
#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindFilm(engine::Context& context);

}  // namespace scene
