#pragma once
#include "engine/scene/Texture.h"
#include "scene/core/ProductTarget.h"

namespace tools {

using TakeStone = std::function<void(const records::SceneProduct& stone, const engine::TexturePtr& picture)>;

// Hands over a stone with its picture once that is read, unless `owner` has gone by then, or the picture. Stones come
// in the order in which they were asked for, whoever asks. One that has no size is as large as its picture.
void ReadStone(QObject* owner, const records::SceneProduct& stone, TakeStone take);

// Lets an item take a stone together with its picture:
//
//     new PreviewTextArea(slab, [this](const records::SceneProduct& stone, const engine::TexturePtr& picture) { … });
class PreviewTextArea : public scene::ProductTarget {
    Q_OBJECT
 public:
    PreviewTextArea(QQuickItem* item, TakeStone take);
    bool SetData(const records::SceneProduct& product);
    void HearTaps();  // it takes what is tapped in the library, too

 private:
    TakeStone _changeProductAction;
};

}  // namespace tools
