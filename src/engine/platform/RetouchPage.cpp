#include "engine/platform/RetouchPage.h"

#include "engine/core/Log.h"
#include "engine/platform/Album.h"

namespace engine {

void RetouchPage::OpenOneKeyRetouchImgV0(const QString& picture, int code) {
    if (code == 200)
        Album::Save(picture);
    else
        LogError(QStringLiteral("a photo could not be improved"));
}

}  // namespace engine
