#pragma once
#include <QQuickItem>

#include "records/SceneHotData.h"
#include "scene/core/ReviseMesh.h"

// The marks of the open room: each stands before a surface and names the stone that lies there.
namespace scene {

engine::Node* HotOf(const ReviseMesh* surface);  // the place of the surface's mark; null when it has none
// What shows at a place on a surface or before it: the uppermost pattern with a stone there, or the surface itself.
ReviseMesh* StoneAt(const engine::Node* place);
bool ISActiveHot();  // the room has places for them
// Puts them into the item, or takes all away.
void ViewHotApplyBoard(bool show, QQuickItem* parent);
void DestroyHots();

// The same for a shared picture of the room, or for one that is turned (`type` 1). Nothing while they do not show.
std::optional<std::vector<records::SceneHotData>> GetHotDatas(int type);

}  // namespace scene
