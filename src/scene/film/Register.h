#pragma once
#include "engine/core/Inject.h"

namespace scene {

void RegisterFilm();  // templates; once a process
void BindFilm(engine::Context& context);

}  // namespace scene
