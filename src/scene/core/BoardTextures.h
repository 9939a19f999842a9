#pragma once
#include <deque>

#include "engine/core/Task.h"
#include "engine/scene/Texture.h"
#include "records/ApplyBoard.h"

namespace scene {

using engine::TexturePtr;

// The pictures of boards as they are laid. Surfaces with the same board share one, which goes with the last of them; a
// few are kept a little longer, for whoever changes their mind.
class BoardTextures {
 public:
    // There at once when somebody has it, else composed on a worker. `own` is the picture that a surface came with: a
    // scene's own boards are laid with it, all others with the file that they name. Null, and the user is told, when
    // there is no such file or it is no picture.
    engine::Async<TexturePtr> GetBoardTextrue(const records::ApplyBoard& board, const TexturePtr& own = {});
    // The board's picture on this device. Designs name it by a path that may have moved since, and the catalogue may
    // have replaced it. Empty when there is none.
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
    std::shared_ptr<Cache> _cache = std::make_shared<Cache>();  // a picture that comes too late finds a new one here
};

}  // namespace scene
