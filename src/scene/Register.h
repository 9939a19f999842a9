#pragma once
#include "engine/core/Inject.h"

namespace scene {

void BindCamera(engine::Context& context);
void BindCommands(engine::Context& context);
void BindFilm(engine::Context& context);
void BindGuide(engine::Context& context);
void BindLibrary(engine::Context& context);
void BindMaterials(engine::Context& context);
void BindPreview(engine::Context& context);
void BindSearch(engine::Context& context);
void BindShortcuts(engine::Context& context);
void BindWorkspace(engine::Context& context);

}  // namespace scene
