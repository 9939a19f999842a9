#pragma once
#include <vector>

class QQuickItem;

namespace engine {

// Called by nodes, meshes, materials and pictures when they look different; every view of the world then draws a new
// frame. Only the main thread may change what is on the screen. Other threads may fill a mesh or picture that nothing
// shows yet.
void SceneChanged();
// The items that draw the scene: they are polished before the next frame.
std::vector<QQuickItem*>& SceneWatchers();

}  // namespace engine
