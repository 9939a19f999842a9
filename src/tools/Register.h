#pragma once
#include "engine/core/Inject.h"

namespace tools {

void Bind(engine::Context& context);
void BindBorders(engine::Context& context);
void BindCutting(engine::Context& context);
void BindLibrary(engine::Context& context);
void BindMatching(engine::Context& context);
void BindSchemes(engine::Context& context);

}  // namespace tools
