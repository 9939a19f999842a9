#pragma once
#include "engine/scene/Texture.h"
#include "scene/core/ProductTarget.h"

namespace tools {

// Lets an item take a stone together with its picture. One whose picture is gone changes nothing, and the stone that
// was dropped last counts:
//
//     new PreviewTextArea(slab, [this](const records::SceneProduct& stone, const engine::TexturePtr& picture) { … });
class PreviewTextArea : public scene::ProductTarget {
    Q_OBJECT
 public:
    using ChangeProduct = std::function<void(const records::SceneProduct& product, const engine::TexturePtr& picture)>;
    PreviewTextArea(QQuickItem* item, ChangeProduct change);
    bool SetData(const records::SceneProduct& product);

 private:
    ChangeProduct _changeProductAction;
    int _request = 0;
};

}  // namespace tools
