#pragma once
#include <QImage>
#include <QString>

namespace data {
struct TScene;
}

// The pictures that customers keep: a room or the result of a tool, who made it, and the code that leads back.
namespace share {

enum class PosterLook {
    Paper,   // 1152 x 1536: the room above, texts on paper
    Night,   // the room fades into the dark
    Scroll,  // the title runs down beside the room, a landscape lies behind the foot
    Album,   // 2048 x 2350, for the photo album; 1024 x 1172 when the room's picture is small
    Tool,    // 1152 x 1536: the result of a tool, without a code
};

struct Poster {
    PosterLook look = PosterLook::Paper;
    QString title, name, address, contact;
    QString caption;  // under the code; for Tool the stones that were used
    QImage picture, code;
};

// Safe on any thread. Long titles become smaller, then two lines; the rest moves down.
QImage Compose(const Poster& poster);

// The look for a room of that style.
PosterLook LookOf(const data::TScene& scene);

}  // namespace share
