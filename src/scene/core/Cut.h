#pragma once
#include "data/UserRows.h"
#include "records/CutInfo.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// What a cut takes out of the picture of a board that is so many millimetres large: whole pieces without their joints,
// which lie in `info`. Without a picture when the board gives none. Safe on a worker.
struct CutPieces {
    engine::TexturePtr picture;
    records::CutInfo info;
};
CutPieces CutUp(const engine::TexturePtr& board, QSizeF size, const records::CutPara& para);
// They as a new product of the user's own.
data::TCustomizeProduct CutProduct(const records::ApplyBoard& board, const records::CutInfo& info);

// Cuts the board on a surface into equal pieces with joints between them, keeps it as a product of the user's own and
// lays it there; one step of undo. Pieces that are larger than the board change nothing.
void SetCutGap(ReviseMesh& surface, const records::CutPara& para);

// The tool that does so with the surface that is tapped next:
//     SceneMgr::Instance()._operateSystem.SetState(OperateType::CutSizeSet, para);
void RegisterCutTool();

}  // namespace scene
