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

CutPieces CutUp(const TexturePtr& board, QSizeF size, const CutPara& para) {
    if (!board || size.isEmpty() || para.pieceSize.isEmpty()) return {};
    const QSizeF asked = para.realSize.isEmpty() ? size : para.realSize;
    const int columns = int(asked.width() / para.pieceSize.width());
    int rows = int(asked.height() / para.pieceSize.height());
    // Every other row is shifted, and above the last row the first one comes again: so their number must be even.
    if (para.gapEffectType == GapEffectType::CrissCross && rows > 1) rows -= rows % 2;
    const double across = board->Width() / size.width(), up = board->Height() / size.height();
    const int width = int(para.pieceSize.width() * across), height = int(para.pieceSize.height() * up);
    if (columns * width <= 0 || rows * height <= 0) return {};

    const int x = std::clamp(int(para.startX * across), 0, std::max(0, board->Width() - columns * width)),
              y = std::clamp(int(para.startY * up), 0, std::max(0, board->Height() - rows * height));
    CutPieces pieces;
    pieces.picture = std::make_shared<Texture>(board->Block(x, y, columns * width, rows * height));
    pieces.info = {.gapType = para.gapType,
                   .gapEffectType = para.gapEffectType,
                   .gapWidth = int(std::ceil(para.gapWidth * across)),
                   .isTilling = para.isTilling,
                   .boardWidth = int(columns * para.pieceSize.width()),
                   .boardHeight = int(rows * para.pieceSize.height()),
                   .pieceTexWidth = width,
                   .pieceTexHeight = height,
                   .texWidth = columns * width,
                   .texHeight = rows * height};
    return pieces;
}

TCustomizeProduct CutProduct(const ApplyBoard& board, const CutInfo& info) {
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

namespace {

// The picture to be cut, as a file or as the surface shows it, and the size of the stone in it.
struct Source {
    QString file;
    bool isEnciphered = false;
    TexturePtr picture;
    QSize size;
};

Source SourceOf(const ReviseMesh& surface) {
    const ApplyBoard& board = surface.Board();
    const QString file = board.origin == BoardOrigin::DEFAULT ? QString() : BoardTextures::FileOf(board);
    if (!file.isEmpty()) return {file, IsDesImage(board.origin), nullptr, {board.width, board.height}};
    const auto material = surface.GetNode()->GetMaterial();
    const TexturePtr shown = material ? material->GetTexture() : nullptr;
    // A worker gets a picture of its own; the pixels are shared.
    return {{}, false, shown ? std::make_shared<Texture>(shown->Image()) : nullptr, TextureUtil::Shown(board)};
}

void Lay(ReviseMesh& surface, const TCustomizeProduct& product, GapEffectType effect) {
    const bool isMixed = effect == GapEffectType::Cross || effect == GapEffectType::CrissCross;
    const ApplyBoard board = BoardOf(scene::ProductOf(product), isMixed ? SchemeType::Disorder : SchemeType::Tiling);
    const UndoRedoMgr::Step step;
    // The board keeps its rotation; on furniture, the rotation follows from the board's shape.
    for (ReviseMesh* mesh : surface.Together())
        mesh->ChangeBoard(board, SceneMgr::Instance().IsFurniture() ? 0 : mesh->CurrMeshInfo().rotateDegree);
}

// The task belongs to the manager, so that a product is saved completely even if the user leaves the room meanwhile.
engine::Task Cut(SceneMgr*, QPointer<ReviseMesh> surface, CutPara para) {
    const ApplyBoard board = surface->Board();
    const Source source = SourceOf(*surface);
    if (para.pieceSize.isEmpty() || source.size.isEmpty()) co_return;
    const TexturePtr whole = co_await engine::OnWorker([source, enough = TextureUtil::Enough(board)] {
        return source.picture ? source.picture : FileUtil::ReadTexutre(source.file, source.isEnciphered, enough);
    });
    if (!whole) {
        ui::TipsBox::CreatTipbox(QStringLiteral("图片不存在!"));
        co_return;
    }
    const CutPieces pieces = co_await engine::OnWorker([=] { return CutUp(whole, source.size, para); });
    if (!pieces.picture) co_return;

    const TCustomizeProduct product = CutProduct(board, pieces.info);
    if (!co_await SaveCustomizeProduct(product, {pieces.picture})) {
        ui::TipsBox::CreatTipbox(QStringLiteral("请检查设备的存储空间后重新切割"), QStringLiteral("切割产品保存失败"));
        co_return;
    }
    const bool isSame = surface && surface->Board().texUrl == board.texUrl;  // nothing else has been laid there since
    const HpBase* pattern = isSame ? engine::ComponentAbove<HpBase>(surface->GetNode()) : nullptr;
    if (!isSame || (pattern && !pattern->IsPresent())) co_return;
    Lay(*surface, product, para.gapEffectType);
    SceneMgr::Select(surface);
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
