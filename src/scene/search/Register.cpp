#include "scene/search/Register.h"

namespace scene {

void RegisterSearch() {}

void BindSearch(engine::Context&) {}

}  // namespace scene
