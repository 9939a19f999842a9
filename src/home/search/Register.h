#pragma once
#include "engine/core/Inject.h"

namespace home {

void RegisterSearch();  // templates; once a process
void BindSearch(engine::Context& context);

}  // namespace home
