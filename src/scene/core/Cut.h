#pragma once
#include "records/CutPara.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// Cuts the board on a surface into equal pieces with joints between them, keeps it as a product of the user's own and
// lays it there; one step of undo. Here the size of a piece is in millimetres. Pieces that are larger than the board
// change nothing.
void SetCutGap(ReviseMesh& surface, const records::CutPara& para);

// The tool that does so with the surface that is tapped next:
//     SceneMgr::Instance()._operateSystem.SetState(OperateType::CutSizeSet, para);
void RegisterCutTool();

}  // namespace scene
