#pragma once
#include <deque>

#include "engine/core/Task.h"
#include "engine/scene/Texture.h"
#include "records/ApplyBoard.h"

namespace scene {

using engine::TexturePtr;

// The pictures of boards as they are laid. Surfaces with the same board share one picture, which is released with the
// last of them. A few are kept a little longer, in case the user changes their mind.
class BoardTextures {
 public:
    // The picture of a board: at once when it is in memory, else composed on a worker. `own` is the picture that a
    // surface came with: a scene's own boards are laid with it, all others with the file that they name. Null, and the
    // user is told, when there is no such file or it is no picture.
    engine::Async<TexturePtr> GetBoardTextrue(const records::ApplyBoard& board, const TexturePtr& own = {});
    // The file of the board's picture on this device; empty when there is none. Designs name it by a path that may have
    // moved since, and the catalogue may have replaced it.
    static QString FileOf(const records::ApplyBoard& board);
    void ClearCacheTexture();
    bool IsQuiet() const { return _cache->coming.isEmpty(); }

 private:
    TexturePtr GetCacheTex(const QString& key);
    void AddCacheTex(const QString& key, const TexturePtr& picture);

    struct Cache {
        QHash<QString, std::weak_ptr<engine::Texture>> shown;
        std::deque<TexturePtr> recent;
        QHash<QString, engine::Async<TexturePtr>> coming;
    };
    // A new one for each room: a picture that comes too late is not kept.
    std::shared_ptr<Cache> _cache = std::make_shared<Cache>();
};

}  // namespace scene
