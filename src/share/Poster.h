#pragma once
#include <QImage>
#include <QString>

namespace data {
struct TScene;
}

// Makes the pictures that customers keep: a room or the result of a tool, with the company that made it, and the code
// that leads to the share.
namespace share {

enum class PosterLook {
    Paper,   // 1152 x 1536: the room at the top, texts on paper below
    Night,   // the room fades into the dark
    Scroll,  // the title runs from top to bottom beside the room, with a landscape behind the lower part
    Album,   // 2048 x 2350, for the photo album; half as large when the picture of the room is small
    Tool,    // 1152 x 1536: the result of a tool, without a code
};

struct Poster {
    PosterLook look = PosterLook::Paper;
    QString title, name, address, contact;
    QString caption;  // text below the code; for Tool the names of the stones
    QImage picture, code;
};

// Draws the poster; may be called on any thread. Long titles become smaller or get two lines, and the rest moves down.
QImage Compose(const Poster& poster);

// The look that suits the style of the room.
PosterLook LookOf(const data::TScene& scene);

}  // namespace share
