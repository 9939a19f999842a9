#pragma once
#include <vector>

class QQuickItem;

namespace engine {

// Nodes, meshes, materials and pictures say here that they look different now; every view of the world then draws a new
// frame. What is on the screen is changed on the main thread. Others may fill a mesh or picture that nothing shows yet.
void SceneChanged();
// The items that draw it: they are polished before the next frame.
std::vector<QQuickItem*>& SceneWatchers();

}  // namespace engine
