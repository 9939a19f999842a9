#include "data/Category.h"
#include "engine/scene/World.h"
#include "models/Moments.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"

using engine::Camera, engine::Events, engine::Hit;
using records::ApplyBoard, records::BoardOrigin, records::BoardType, records::SceneProduct, records::SchemeType;

// Lays the products that the user drops on the room.
namespace scene {

namespace {

bool Refuse(ReviseMesh&, const SceneProduct&) {
    return false;
}

}  // namespace

std::optional<Hit> SceneMgr::Touched(QVector2D screen) {
    for (const Camera* camera : Camera::At(screen)) {
        // Lines that are drawn on a plan are no part of the house.
        const auto isReal = [&](const Node* n) { return n->tag != u"Drawing" && camera->Get().layers.Has(n->Layer()); };
        if (const auto hit = engine::Raycast(camera->ScreenRay(screen), {.accept = isReal})) return hit;
    }
    return {};
}

// Floor patterns are no boards: surfaces refuse them until AddDrop enters a function for them.
std::map<BoardType, SceneMgr::Drop>& SceneMgr::Drops() {
    static std::map<BoardType, Drop> drops{
        {BoardType::WAVE_GUIDE_CS, Refuse}, {BoardType::WAVE_GUIDE_MODEL, Refuse}, {BoardType::MOSAIC, Refuse}};
    return drops;
}

bool SceneMgr::RaycastChangeProduct(const SceneProduct& product, QVector2D screen) {
    const auto hit = Touched(screen);
    auto surface = hit ? engine::GetComponent<ReviseMesh>(hit->node) : nullptr;
    if (!surface) return false;
    surface->_emerge = {hit->point, hit->normal};
    HpBase* pattern = engine::ComponentAbove<HpBase>(surface->GetNode());
    if (pattern && !product._isSlab) {
        pattern->ApplyProduct(*surface, product);
        return true;
    }
    const auto drop = Drops().find(product._isSlab ? BoardType::SSH : product._boardType);
    if (drop != Drops().end()) return drop->second(*surface, product);
    return !product._isSlab && LayBoard(*surface, product);
}

bool SceneMgr::Refuses(BoardType kind) const {
    return IsFurniture() && (kind == BoardType::Magic || kind == BoardType::WAVE_GUIDE_MODEL ||
                             kind == BoardType::MOSAIC || kind == BoardType::SSH);
}

bool SceneMgr::Refuses(const SceneProduct& product) const {
    const bool isPainting = data::IsPainting(product._category_Id, product._origin == BoardOrigin::CUSTOMIZE);
    return Refuses(isPainting ? BoardType::SSH : product._boardType);
}

void SceneMgr::SetApplySceneProduct(OperateType type, const SceneProduct& product) {
    _sceneProduct = product;
    _operateSystem.SetState(type, product);
}

bool SceneMgr::LayBoard(ReviseMesh& surface, const SceneProduct& product, const std::function<void()>& also) {
    const bool isBorder = surface.CheckName(ModelNamingRules::LineTypes);
    const ApplyBoard board = BoardFor(surface, product);
    if (board.origin != BoardOrigin::DEFAULT && !CheckPicture(product)) return false;
    if (surface.CheckName(ModelNamingRules::HighSpace)) ui::Tips::Create(ui::TipsType::MESSAGE_PIECE);
    {
        const UndoRedoMgr::Step step;
        // Products that a tool has made have an upper edge, so they are laid upright; furniture has a rule of its own.
        const bool stands = product._boardType != BoardType::DEFAULT && !IsFurniture();
        for (ReviseMesh* mesh : isBorder ? Borders() : surface.Together())
            mesh->ChangeBoard(board, stands ? mesh->Upright() : 0);
        if (also) also();
    }
    Tell(models::Moment::StoneLaid);
    // Only when the picture has been read is it known whether it is sound. If it is not, this step is undone.
    if (board.origin != BoardOrigin::DEFAULT) {
        textures.GetBoardTextrue(surface.Board())
            .Then(&surface, [step = UndoRedoMgr::Instance().Last()](const auto& picture) {
                if (picture || !step || step != UndoRedoMgr::Instance().Last()) return;
                step->UnDo();
                UndoRedoMgr::Instance().RemoveCommand(step);
            });
    }
    if (isBorder) return true;
    Select(&surface, true);
    if (surface.CheckName(ModelNamingRules::Core) && product._boardType != BoardType::Magic)
        Events::Broadcast(ActiveSingle, true);
    return true;
}

ApplyBoard SceneMgr::BoardFor(const ReviseMesh& surface, const SceneProduct& product) const {
    if (surface.IsPiece()) return BoardOf(product, SchemeType::Tiling);
    if (surface.CheckName(ModelNamingRules::LineTypes)) return BoardOf(product);
    if (surface.InGroup() && !_isSceneSplited) return BoardOf(product, SchemeType::Tiling);
    const SchemeType plain = IsExteriorWall() ? SchemeType::SeamLess : SchemeType::Tiling;
    if (surface.Type() == ReviseType::DataGenFloor2D || surface.Type() == ReviseType::DataGenFloor3D)
        return BoardOf(product, SchemeType::Tiling);
    if (surface.CheckName(ModelNamingRules::Floors))
        return BoardOf(product, data::Is(product._category_Id, data::kGranite) ? plain : SchemeType::Tiling);
    if (const int style = PavingStyle(surface, product._boardType)) {
        ApplyBoard board = BoardOf(product, SchemeType::StretchAll_All);
        board.paving_style = style;
        return board;
    }
    const bool isWall = surface.CheckName(ModelNamingRules::Core) || surface.CheckName(ModelNamingRules::Walls);
    return isWall ? BoardOf(product, plain) : BoardOf(product);
}

int SceneMgr::PavingStyle(const ReviseMesh& surface, BoardType kind) const {
    if (kind != BoardType::DEFAULT || !surface.CheckName(ModelNamingRules::Core)) return 0;
    return _scene.paving_style ? _scene.paving_style : board::TextureUtil::GetPavingStyle(surface.FullName());
}

void SceneMgr::ChangeSchemeType(ReviseMesh* surface, SchemeType scheme, int pavingStyle) {
    if (!surface) return;
    {
        const UndoRedoMgr::Step step;
        for (ReviseMesh* mesh : surface->Together()) mesh->ChangeSchemeType(scheme, pavingStyle);
    }
    Select(surface);
}

}  // namespace scene
