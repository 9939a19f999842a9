#pragma once
#include <QQuickItem>

#include "records/SceneHotData.h"
#include "scene/core/ReviseMesh.h"

// The marks of the open room: each stands before a surface and names the stone that lies there.
namespace scene {

engine::Node* HotOf(const ReviseMesh* surface);  // the place of the surface's mark; null when it has none
// The surface that shows at a place on a surface or in front of it: the uppermost pattern with a stone there, or the
// surface itself.
ReviseMesh* StoneAt(const engine::Node* place);
bool ISActiveHot();  // whether the room has places for marks
// Puts the marks into `parent`, or takes all away.
void ViewHotApplyBoard(bool show, QQuickItem* parent);
void DestroyHots();

// The marks for a shared picture of the room, with their places on it; for a panorama (`type` 1), with their places as
// seen from the camera. Nothing while the marks do not show.
std::optional<std::vector<records::SceneHotData>> GetHotDatas(int type);

}  // namespace scene
