#pragma once
#include "engine/core/Task.h"
#include "engine/scene/Texture.h"
#include "scene/core/ProductTarget.h"

namespace tools {

// Lets an item take a stone together with its picture. One whose picture is gone changes nothing. Stones come in the
// order in which they were dropped, also on different items:
//
//     new PreviewTextArea(slab, [this](const records::SceneProduct& stone, const engine::TexturePtr& picture) { … });
class PreviewTextArea : public scene::ProductTarget {
    Q_OBJECT
 public:
    using ChangeProduct = std::function<void(const records::SceneProduct& product, const engine::TexturePtr& picture)>;
    PreviewTextArea(QQuickItem* item, ChangeProduct change);
    bool SetData(const records::SceneProduct& product);

 private:
    engine::Task Read(records::SceneProduct product, engine::Task before);
    ChangeProduct _changeProductAction;
};

}  // namespace tools
