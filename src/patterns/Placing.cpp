#include "patterns/Placing.h"

#include "data/SqlMgr.h"
#include "models/Moments.h"
#include "patterns/Pattern.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/Standing.h"
#include "scene/core/UndoRedoMgr.h"
#include "ui/TipsBox.h"

using records::BoardType, records::HpData, records::HpInfo, records::HpType, records::ModelProducts,
    records::SceneProduct, records::SchemeType;
using scene::BoardOf, scene::LayingState, scene::OperateSystem, scene::OperateType, scene::ReviseMesh, scene::SceneMgr,
    scene::UndoRedoMgr;

namespace patterns {

namespace {

const QString kCentre = QStringLiteral("Center");

HpInfo Sized(int width, int height) {
    HpInfo info;
    info.hpData = std::make_shared<HpData>();
    if (width > 0) info.hpData->width = float(width);
    if (height > 0) info.hpData->height = float(height);
    return info;
}

HpInfo Slab(const SceneProduct& product) {
    HpInfo slab = Sized(product._width, product._height);
    HpData& data = *slab.hpData;
    data.boardType = product._boardType;
    data.type = product._boardType == BoardType::MOSAIC ? HpType::PinHua : HpType::Single;
    const bool isTiled = product._boardType == BoardType::MultiPiece_SINGLE_TILLING;
    data.schemeType = isTiled ? SchemeType::Tiling : SchemeType::StretchAll;
    slab.dict[kCentre].board = BoardOf(product, data.schemeType);
    return slab;
}

bool Place(HpInfo info, const ReviseMesh::Emerge& place) {
    if (!info.hpData) return false;
    // Makes a copy of the record, so that the same pattern can be placed again.
    const int count = info.hpData->count;
    info.hpData = std::make_shared<HpData>(info.hpData->Clone());
    info.hpData->count = count;
    scene::StandOn(place, info);
    auto pattern = static_cast<Pattern*>(scene::HpBase::GenerateHpByInfo(info));
    if (!pattern) return false;
    pattern->Put();
    QObject::connect(pattern, &Pattern::lost, [placing = std::weak_ptr(UndoRedoMgr::Instance().Last())] {
        // The step in which the pattern was placed. Once it is undone, it owns the pattern.
        const auto step = placing.lock();
        if (!step || step != UndoRedoMgr::Instance().Last()) return;
        step->UnDo();
        UndoRedoMgr::Instance().RemoveCommand(step);
        ui::TipsBox::CreatTipbox(QStringLiteral("当前资源不存在"));
    });
    return true;
}

// On a wall, a slab replaces the slab that it is dropped on.
bool Replace(ReviseMesh& touched, SceneProduct product) {
    auto hanging = engine::ComponentAbove<Pattern>(touched.GetNode());
    const auto slab = PatternOf(product);
    if (!hanging || !hanging->HangsAlone() || !slab || slab->hpData->type != HpType::Single) return false;
    product._isSlab = true;
    hanging->ApplyProduct(touched, product);
    return true;
}

bool IsRefused(const auto& work) {
    if (!SceneMgr::Instance().Refuses(work)) return false;
    ui::TipsBox::CreatTipbox(
        QStringLiteral("家具场景不能使用山水画！"), {}, [] {}, [] {});
    return true;
}

bool Drop(ReviseMesh& surface, const SceneProduct& product) {
    if (IsRefused(product)) return false;
    const auto pattern = PatternOf(product);
    return pattern && (Replace(surface, product) || Place(*pattern, surface._emerge));
}

HpInfo Asked(OperateType tool, const std::any& para) {
    if (const auto info = std::any_cast<HpInfo>(&para)) return *info;
    if (const auto product = std::any_cast<SceneProduct>(&para)) return PatternOf(*product).value_or(HpInfo());
    if (const auto products = std::any_cast<ModelProducts>(&para)) {
        return PatternOf(*products, tool == OperateType::WaveGuide        ? BoardType::WAVE_GUIDE_CS
                                    : tool == OperateType::WaveGuideModel ? BoardType::WAVE_GUIDE_MODEL
                                                                          : BoardType::MOSAIC);
    }
    return Sized(0, 0);
}

class OperatePlace : public LayingState {
 public:
    OperatePlace(OperateType tool, const std::any& para) : _tool(tool), _pattern(Asked(tool, para)) {
        if (const auto product = std::any_cast<SceneProduct>(&para)) _product = *product;
    }

 private:
    // Places the pattern, which is then selected; this ends the tool.
    void OnClick(const engine::PointerEvent& event, ReviseMesh& target) override {
        const bool isNew = _tool != OperateType::SINGLE;
        if (!_pattern.hpData || IsRefused(_pattern.hpData->boardType)) return;
        if (_product && Replace(target, *_product)) return;
        if (!Place(_pattern, {event.worldPosition, event.worldNormal})) return;
        if (isNew) engine::Events::Broadcast(scene::HpCreateSelect);
        Tell(models::Moment::StoneLaid);
    }
    OperateType _tool;
    HpInfo _pattern;
    std::optional<SceneProduct> _product;  // the product that the pattern is made of
};

}  // namespace

HpInfo PatternOf(const ModelProducts& products, BoardType kind) {
    HpInfo info = Sized(products.width, products.height);
    HpData& data = *info.hpData;
    data.boardType = kind;
    data.processId = products.dataId;
    data.caseId = products.caseId;
    data.customizeId = products.product._id;
    if (kind != BoardType::WAVE_GUIDE_CS && kind != BoardType::WAVE_GUIDE_MODEL) {
        data.type = HpType::PinHua;
        data.schemeType = SchemeType::StretchAll;
        info.dict[kCentre].board = BoardOf(products.product, data.schemeType);
        return info;
    }
    const auto scheme = data::SqlMgr::Instance().GetTWaveGuideById(products.dataId);
    const int centre = scheme ? scheme->total_lump : int(products.productDict.size());
    data.schemeType = SchemeType::FourPiece;
    if (kind == BoardType::WAVE_GUIDE_CS) {
        data.type = HpType::Two;
        if (scheme && scheme->z_width > 0) data.cornerWidth = data.outSquareWidth = scheme->z_width;
        info.dict[QStringLiteral("WaveGuide")].board = BoardOf(products.product);
    } else {
        data.type = HpType::Six;
        for (int slot = 1; slot < centre; ++slot) {
            const auto stone = products.productDict.find(QStringLiteral("product_%1").arg(slot));
            if (stone != products.productDict.end())
                info.dict[QString::number(slot)].board = BoardOf(*stone, SchemeType::Tiling);
        }
    }
    const auto stone = products.productDict.find(QStringLiteral("product_%1").arg(centre));
    if (stone != products.productDict.end()) info.dict[kCentre].board = BoardOf(*stone, data.schemeType);
    return info;
}

std::optional<HpInfo> PatternOf(const SceneProduct& product) {
    const BoardType kind = product._boardType;
    const bool isBorder = kind == BoardType::WAVE_GUIDE_CS || kind == BoardType::WAVE_GUIDE_MODEL;
    if (!isBorder && kind != BoardType::MOSAIC) return Slab(product);
    auto products = engine::ParseJson<ModelProducts>(product._info);
    if (!products) return isBorder ? std::nullopt : std::optional(Slab(product));
    products->product = product;  // this product's folder has the pictures
    return PatternOf(*products, kind);
}

void RegisterPlacing() {
    for (const BoardType kind :
         {BoardType::WAVE_GUIDE_CS, BoardType::WAVE_GUIDE_MODEL, BoardType::MOSAIC, BoardType::SSH})
        SceneMgr::AddDrop(kind, Drop);
    for (const OperateType tool :
         {OperateType::SINGLE, OperateType::Hp, OperateType::WaveGuide, OperateType::WaveGuideModel})
        OperateSystem::AddState(tool,
                                [tool](const std::any& para) { return std::make_unique<OperatePlace>(tool, para); });
}

}  // namespace patterns
