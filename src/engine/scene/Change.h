#pragma once
#include <QtGlobal>

namespace engine {

// Nodes, meshes, materials and pictures say here that they look different now; every view of the world then draws a new
// frame. What is on the screen is changed on the main thread. Others may fill a mesh or picture that nothing shows yet.
void SceneChanged();

}  // namespace engine
