#pragma once
#include <QString>

namespace engine {

// The device's own page that improves a photo with one tap. The desktop has none: there the photo goes into the album.
struct RetouchPage {
    // The improved photo with the code 200, or none with -1.
    static void OpenOneKeyRetouchImgV0(const QString& picture, int code);
};

}  // namespace engine
