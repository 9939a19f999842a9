#include "tools/PreviewTextArea.h"

#include "scene/core/Products.h"
#include "tools/ItemProcessProdcutSelect.h"

namespace tools {

PreviewTextArea::PreviewTextArea(QQuickItem* item, ChangeProduct change)
    : ProductTarget(item, [this](const records::SceneProduct& product, QPointF) { return SetData(product); }),
      _changeProductAction(std::move(change)) {}

bool PreviewTextArea::SetData(const records::SceneProduct& product) {
    if (product._id.isEmpty() || !scene::CheckPicture(product)) return false;
    static engine::Task last;
    last = Read(product, last);
    return true;
}

engine::Task PreviewTextArea::Read(records::SceneProduct product, engine::Task before) {
    const auto reading = scene::GetScenePrductMaterialTexture(product);
    co_await before;
    const engine::TexturePtr picture = co_await reading;
    if (!picture) co_return;
    const QSize size = SizeOf(product, picture).toSize();
    std::tie(product._width, product._height) = std::pair(size.width(), size.height());
    _changeProductAction(product, picture);
}

}  // namespace tools
