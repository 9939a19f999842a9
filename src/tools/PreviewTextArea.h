#pragma once
#include "engine/scene/Texture.h"
#include "scene/core/ProductTarget.h"

namespace tools {

using TakeStone = std::function<void(const records::SceneProduct& stone, const engine::TexturePtr& picture)>;

// Reads the picture of a stone and calls `take` with both, unless `owner` has gone or the picture cannot be read. All
// callers get their stones in the order of the calls. A stone without a size gets that of its picture.
void ReadStone(QObject* owner, const records::SceneProduct& stone, TakeStone take);

// Lets the user drop a stone on an item. Reading its picture takes a while, in which the user goes on: what the stone
// is meant for must be taken from the page at once.
//
//     new PreviewTextArea(item, [this](const records::SceneProduct& stone) {
//         ReadStone(this, stone, [this, piece = _selected](const auto& stone, const auto& picture) { … });
//     });
class PreviewTextArea : public scene::ProductTarget {
    Q_OBJECT
 public:
    PreviewTextArea(QQuickItem* item, std::function<void(const records::SceneProduct& stone)> take);
    bool SetData(const records::SceneProduct& product);
    void HearTaps();  // also takes stones that the user taps in the library

 private:
    std::function<void(const records::SceneProduct& stone)> _changeProductAction;
};

}  // namespace tools
