#include "tools/borders/WaveGuideProcessView.h"

#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/scene/Mesh.h"
#include "patterns/BorderModel.h"
#include "records/HpInfo.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveProduct.h"
#include "tools/schemes/PinHuaApply.h"

using data::TCustomizeProduct;
using engine::Async, engine::Node, engine::TexturePtr;
using records::BoardType, records::PaveWaveApplyPara, records::SceneProduct;

namespace tools {

namespace {

const QString kCentre = QStringLiteral("C");

struct Laid {
    int block;
    QSizeF size;  // millimetres
    QImage picture;
};

// Draws all stones into the picture of a corner or a strip, in their real size. `width`: how many millimetres the
// picture shows.
TexturePtr Compose(const TexturePtr& regions, const TexturePtr& before, const std::vector<Laid>& stones, int width) {
    if (!regions || width <= 0) return before;
    const board::Stencil stencil(regions->Image());
    const double pixels = double(stencil.Size().width()) / width;
    QImage picture = before ? before->Image() : QImage();
    for (const Laid& stone : stones)
        picture = stencil.ComposeTexture(picture, stone.picture, stone.block, stone.size * pixels);
    return picture.isNull() ? nullptr : std::make_shared<engine::Texture>(picture);
}

}  // namespace

// The parts of a block, in each corner and on each side, have its number as their name. The last block is the centre.
PaveModel::Blocks WaveGuideProcessView::BlocksOf(Node* model) const {
    PaveModel::Blocks blocks(size_t(std::max(0, Data().count)));
    model->Walk([&](Node* part) {
        if (!part->GetMesh()) return;
        const int block = part->Name() == kCentre ? Data().count : part->Name().toInt();
        if (block > 0 && block <= Data().count) blocks[size_t(block - 1)].push_back(part);
    });
    return blocks;
}

void WaveGuideProcessView::Stand(Node* model, QSize size) const {
    model->SetLocalRotation(QQuaternion::fromAxisAndAngle(0, 1, 0, 180));
    QVector2D inside(float(size.width()), float(size.height()));
    if (const auto border = patterns::BorderModel::Of(model)) {
        const float least = 2 * border->Corner() + 1;  // the same least size as in a room
        inside = {std::max(inside.x(), least), std::max(inside.y(), least)};
        border->SetSize(inside);
        inside -= 2 * QVector2D(border->Corner(), border->Corner());
    }
    Node* centre = model->Find(kCentre);
    const QVector3D own = centre && centre->GetMesh() ? centre->GetMesh()->GetBounds().Size() * 1000 : QVector3D();
    if (own.x() > 0 && own.y() > 0) centre->SetLocalScale({inside.x() / own.x(), inside.y() / own.y(), 1});
}

Async<PaveWaveApplyPara> WaveGuideProcessView::Complete(PaveWaveApplyPara result) {
    Async<PaveWaveApplyPara> complete;
    if (Data().type == 0)
        ComposeParts(result, complete);
    else
        complete.Finish(result);
    return complete;
}

// If a stone is no longer on the device, the picture keeps it as it was. But if the user has chosen that stone here, it
// is missing, and there is no result.
engine::Task WaveGuideProcessView::ComposeParts(PaveWaveApplyPara result, Async<PaveWaveApplyPara> complete) {
    const ItemPaveCase* cell = SelectedCase();
    const auto reading = ReadWaveGuideTextures(cell->Data(), cell->Edited() ? cell->Edited()->id : QString());
    records::PaveWaveTextures parts = co_await reading;
    const ProcessCase before(cell->Data());
    std::vector<Laid> stones;
    bool isMissed = false;
    for (int block = 0; block < Data().count; ++block) {
        const SceneProduct product = result.wgTextures->_productDic.value(ProcessCase::Key(block));
        const TexturePtr stone = co_await scene::GetScenePrductMaterialTexture(product);
        if (stone)
            stones.push_back({block, SizeOf(product, stone), stone->Image()});
        else
            isMissed |= product._id != before.GetSceneProduct(block)._id;
    }
    const auto scheme = data::SqlMgr::Instance().GetTWaveGuideById(result.id);
    // A scheme without a width is as wide as in a room; its strip is as high as its corner.
    const int corner = scheme && scheme->z_width > 0 ? scheme->z_width : records::HpData().cornerWidth;
    int strip = scheme ? scheme->b_width : 0;
    if (const TexturePtr& side = parts._bTemplateTexure; strip <= 0 && side)
        strip = corner * side->Width() / side->Height();
    parts = co_await engine::OnWorker([=]() mutable {
        parts._zTextrue = Compose(parts._zTemplateTexture, parts._zTextrue, stones, corner);
        parts._bTexture = Compose(parts._bTemplateTexure, parts._bTexture, stones, strip);
        return parts;
    });
    parts._productDic = result.wgTextures->_productDic;
    *result.wgTextures = parts;
    if (isMissed || !parts._zTextrue || !parts._bTexture) result.tex.reset();
    complete.Finish(result);
}

Async<bool> WaveGuideProcessMediator::Apply(const PaveWaveApplyPara& result) {
    TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = View()->Data().name;
    product.width = result.width.toInt();
    product.height = result.height.toInt();
    Pictures pictures;
    if (!DescribeBorder(product, result, pictures)) {
        Async<bool> failed;
        failed.Finish(false);
        return failed;
    }
    View()->Track({}, "在场景内应用波打线方案");
    const auto keeping = KeepForRoom(this, product, result.tex, pictures);
    keeping.Then(this, [=, edits = result.edit](const bool& isKept) {
        if (!isKept) return;
        if (edits) return ReplaceInRoom(product);
        const bool isModel = BoardType(product.type) == BoardType::WAVE_GUIDE_MODEL;
        scene::SceneMgr::Instance().SetApplySceneProduct(
            isModel ? scene::OperateType::WaveGuideModel : scene::OperateType::WaveGuide, scene::ProductOf(product));
    });
    return keeping;
}

}  // namespace tools
