#pragma once
#include "scene_core/Room.h"

// Stone on the surfaces of a room, and how it looks.
class StoneTest : public RoomTest {
 protected:
    static std::vector<QVector2D> Uv(const scene::ReviseMesh* surface) { return surface->GetNode()->GetMesh()->Uv(); }
    static engine::TexturePtr Picture(const scene::ReviseMesh* surface) {
        return surface->GetNode()->GetMaterial()->GetTexture();
    }
    static void Lay(const QString& stone, scene::ReviseMesh* surface) {
        ASSERT_TRUE(Manager().RaycastChangeProduct(Stone(stone), Place(surface)));
        Settle();
    }
    // A piece of furniture in room 1001.
    static scene::ReviseMesh* Console() {
        scene::ReviseMesh* console = nullptr;
        for (scene::ReviseMesh* surface : Manager().Surfaces()) {
            if (surface->FullName().contains("Console", Qt::CaseInsensitive)) console = surface;
        }
        return console;
    }
    // How the surface looks: its UVs are the same, but for rounding, and so is its picture.
    struct Look {
        std::vector<QVector2D> uv;
        QImage picture;
        explicit Look(const scene::ReviseMesh* surface) : uv(Uv(surface)), picture(Picture(surface)->Image()) {}
        friend void PrintTo(const Look& look, std::ostream* out) {
            *out << look.uv[0].x() << ", " << look.uv[0].y() << ", picture of " << look.picture.width();
        }
        bool operator==(const Look& other) const {
            return picture == other.picture && std::equal(uv.begin(), uv.end(), other.uv.begin(), other.uv.end(),
                                                          [](auto a, auto b) { return (a - b).length() < 1e-3f; });
        }
    };
};
