#pragma once

namespace ui {

// Makes the classes and shared templates of this folder and the engine known: the first thing that an application does.
void Register();

}  // namespace ui
