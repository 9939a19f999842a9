#pragma once

namespace ui {

// Makes this folder's classes and shared templates known. Called once at the start, after the engine's widgets.
void Register();

}  // namespace ui
