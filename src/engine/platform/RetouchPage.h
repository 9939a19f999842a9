#pragma once
#include <QString>

namespace engine {

// The device's own page that improves a photo with one tap. The desktop has none: there the photo goes into the album.
struct RetouchPage {
    // `code` is 200 for a photo that was improved, -1 when that failed.
    static void OpenOneKeyRetouchImgV0(const QString& picture, int code);
};

}  // namespace engine
