#include "tools/PreviewTextArea.h"

#include "scene/core/Products.h"
#include "tools/ItemProcessProdcutSelect.h"

namespace tools {

PreviewTextArea::PreviewTextArea(QQuickItem* item, ChangeProduct change)
    : ProductTarget(item, [this](const records::SceneProduct& product, QPointF) { return SetData(product); }),
      _changeProductAction(std::move(change)) {}

bool PreviewTextArea::SetData(const records::SceneProduct& product) {
    if (product._id.isEmpty() || !scene::CheckPicture(product)) return false;
    const int request = ++_request;
    scene::GetScenePrductMaterialTexture(product).Then(this, [=, this](const engine::TexturePtr& picture) {
        if (!picture || request != _request) return;
        records::SceneProduct sized = product;
        const QSize size = SizeOf(product, picture).toSize();
        std::tie(sized._width, sized._height) = std::pair(size.width(), size.height());
        _changeProductAction(sized, picture);
    });
    return true;
}

}  // namespace tools
