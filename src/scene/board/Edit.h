#pragma once
#include "engine/scene/Texture.h"

namespace board {

// Changes a picture's pixels where they are, without a copy.
template <class F>
void Edit(engine::Texture& picture, F&& change) {
    QImage image = picture.Image();
    picture.SetImage({});
    change(image);
    picture.SetImage(std::move(image));
}

inline engine::TexturePtr Made(QImage image, const engine::TexturePtr& from) {
    return std::make_shared<engine::Texture>(std::move(image), from->Name());
}

}  // namespace board
