#include "tools/PreviewTextArea.h"

#include "engine/core/Inject.h"
#include "scene/core/Products.h"
#include "scene/materials/ItemCommon.h"
#include "tools/ItemProcessProdcutSelect.h"

using records::SceneProduct;

namespace tools {

static engine::Task Read(QObject*, SceneProduct stone, TakeStone take, engine::Task before) {
    const auto reading = scene::GetScenePrductMaterialTexture(stone);
    co_await before;
    const engine::TexturePtr picture = co_await reading;
    if (!picture) co_return;
    const QSize size = SizeOf(stone, picture).toSize();
    std::tie(stone._width, stone._height) = std::pair(size.width(), size.height());
    take(stone, picture);
}

void ReadStone(QObject* owner, const SceneProduct& stone, TakeStone take) {
    static engine::Task last;
    last = Read(owner, stone, std::move(take), last);
}

PreviewTextArea::PreviewTextArea(QQuickItem* item, std::function<void(const SceneProduct& stone)> take)
    : ProductTarget(item, [this](const SceneProduct& product, QPointF) { return SetData(product); }),
      _changeProductAction(std::move(take)) {}

bool PreviewTextArea::SetData(const SceneProduct& product) {
    if (product._id.isEmpty() || !scene::CheckPicture(product)) return false;
    _changeProductAction(product);
    return true;
}

void PreviewTextArea::HearTaps() {
    engine::Inject<scene::SceneProductSelectedSignal2Cmd>()->AddListener(
        this, [this](const SceneProduct& product) { SetData(product); });
}

}  // namespace tools
