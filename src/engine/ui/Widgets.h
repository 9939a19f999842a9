#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"

namespace engine {

// Makes the widgets known to templates. Called once before the first template is made.
void RegisterWidgets();

}  // namespace engine
