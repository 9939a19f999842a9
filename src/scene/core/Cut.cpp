#include "scene/core/Cut.h"

#include "engine/core/Worker.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"

using board::TextureUtil;
using data::TCustomizeProduct;
using engine::Texture;
using records::ApplyBoard, records::BoardOrigin, records::BoardType, records::CutInfo, records::CutPara,
    records::GapEffectType, records::SchemeType;
using util::FileUtil;

namespace scene {

namespace {

// What is cut: the picture as it lies on the device or on the surface, and how much stone it shows.
struct Source {
    QString file;
    bool isEnciphered = false;
    TexturePtr picture;
    QSize size;
};

Source SourceOf(const ReviseMesh& surface) {
    const ApplyBoard& board = surface.Board();
    if (board.origin != BoardOrigin::DEFAULT && QFileInfo(board.texUrl).isFile())
        return {board.texUrl, IsDesImage(board.origin), nullptr, {board.width, board.height}};
    const auto material = surface.GetNode()->GetMaterial();
    const TexturePtr shown = material ? material->GetTexture() : nullptr;
    // A worker gets a picture of its own; the pixels are shared.
    return {{}, false, shown ? std::make_shared<Texture>(shown->Image()) : nullptr, TextureUtil::Shown(board)};
}

struct Pieces {
    TexturePtr picture;  // as many whole pieces as the board gives; none when it gives none
    CutInfo info;
};

Pieces CutUp(const Source& source, const CutPara& para) {
    const TexturePtr whole = source.picture ? source.picture : FileUtil::ReadTexutre(source.file, source.isEnciphered);
    if (!whole) return {};
    const int columns = int(source.size.width() / para.pieceSize.width());
    int rows = int(source.size.height() / para.pieceSize.height());
    // Every other row is shifted; above the last one comes the first again.
    if (para.gapEffectType == GapEffectType::CrissCross && rows > 1) rows -= rows % 2;
    const double across = double(whole->Width()) / source.size.width(),
                 up = double(whole->Height()) / source.size.height();
    const int width = int(para.pieceSize.width() * across), height = int(para.pieceSize.height() * up);
    if (columns * width <= 0 || rows * height <= 0) return {};

    Pieces pieces;
    pieces.picture = std::make_shared<Texture>(whole->Block(0, 0, columns * width, rows * height));
    pieces.info = {.gapType = para.gapType,
                   .gapEffectType = para.gapEffectType,
                   .gapWidth = para.gapWidth > 0 ? std::max(1, int(para.gapWidth * across)) : 0,
                   .isTilling = para.isTilling,
                   .boardWidth = int(columns * para.pieceSize.width()),
                   .boardHeight = int(rows * para.pieceSize.height()),
                   .pieceTexWidth = width,
                   .pieceTexHeight = height,
                   .texWidth = columns * width,
                   .texHeight = rows * height};
    return pieces;
}

TCustomizeProduct ProductOf(const ApplyBoard& board, const CutInfo& info) {
    TCustomizeProduct product = CreateCustomizeProduct();
    product.width = info.boardWidth;
    product.height = info.boardHeight;
    product.source = int(board.boardSource);
    product.sourceId = board.sourceId;
    product.name = board.name;
    product.info = engine::WriteJson(info);
    product.type = int(BoardType::Cut);
    return product;
}

void Lay(ReviseMesh& surface, const TCustomizeProduct& product, GapEffectType effect) {
    const bool isMixed = effect == GapEffectType::Cross || effect == GapEffectType::CrissCross;
    const ApplyBoard board = BoardOf(scene::ProductOf(product), isMixed ? SchemeType::Disorder : SchemeType::Tiling);
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : surface.Together())  // turned as before; furniture has a turn of its own
        mesh->ChangeBoard(board, SceneMgr::Instance().IsFurniture() ? 0 : mesh->CurrMeshInfo().rotateDegree);
}

// It belongs to the manager: a product that is half saved when the room is left becomes whole all the same.
engine::Task Cut(SceneMgr*, QPointer<ReviseMesh> surface, CutPara para) {
    const ApplyBoard board = surface->Board();
    const Source source = SourceOf(*surface);
    if (para.pieceSize.isEmpty() || source.size.isEmpty()) co_return;
    const auto cutting = engine::OnWorker([source, para] { return CutUp(source, para); });
    const Pieces pieces = co_await cutting;
    if (!pieces.picture) co_return;

    const TCustomizeProduct product = ProductOf(board, pieces.info);
    const auto saving = SaveCustomizeProduct(product, {pieces.picture});
    const bool isSaved = co_await saving;
    if (!isSaved) {
        ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新切割"), QStringLiteral("切割产品保存失败"));
        co_return;
    }
    const bool isSame = surface && surface->Board().texUrl == board.texUrl;  // nothing else has been laid there since
    if (!isSame) co_return;
    Lay(*surface, product, para.gapEffectType);
    SceneMgr::Select(surface, false);
}

class OperateCutSizeSet : public OperateState {
 public:
    explicit OperateCutSizeSet(const std::any& para) {
        if (const auto* given = std::any_cast<CutPara>(&para)) _para = *given;
    }
    void OnClick(const engine::PointerEvent&, ReviseMesh& target) override {
        SetCutGap(target, _para);
        SceneMgr::Instance()._operateSystem.SetState(OperateType::None);
    }

 private:
    CutPara _para;
};

}  // namespace

void SetCutGap(ReviseMesh& surface, const CutPara& para) {
    Cut(&SceneMgr::Instance(), &surface, para);
}

void RegisterCutTool() {
    OperateSystem::AddState(OperateType::CutSizeSet,
                            [](const std::any& para) { return std::make_unique<OperateCutSizeSet>(para); });
}

}  // namespace scene
