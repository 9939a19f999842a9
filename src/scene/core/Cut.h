#pragma once
#include "data/UserRows.h"
#include "records/CutInfo.h"
#include "scene/core/ReviseMesh.h"

namespace scene {

// The result of CutUp: a picture of whole pieces, without their joints, which `info` describes. `picture` is null when
// the board is too small for a piece. `size` is the board's size in millimetres. CutUp may run on a worker.
struct CutPieces {
    engine::TexturePtr picture;
    records::CutInfo info;
};
CutPieces CutUp(const engine::TexturePtr& board, QSizeF size, const records::CutPara& para);
// A new product of the user's own for such pieces. It is not saved yet.
data::TCustomizeProduct CutProduct(const records::ApplyBoard& board, const records::CutInfo& info);

// Cuts the board on a surface into equal pieces with joints between them, keeps it as a product of the user's own and
// lays it there; one step of undo. Pieces that are larger than the board change nothing.
void SetCutGap(ReviseMesh& surface, const records::CutPara& para);

// Registers the tool that does this with the surface that is tapped next:
//     SceneMgr::Instance()._operateSystem.SetState(OperateType::CutSizeSet, para);
void RegisterCutTool();

}  // namespace scene
