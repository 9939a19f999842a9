#pragma once
#include "engine/core/Task.h"
#include "engine/scene/Camera.h"
#include "scene/core/ReviseMesh.h"

namespace house {

// The scene "DiyImage": a photo with a hole in it, and behind the hole a plane that takes stone. The light of the photo
// falls on the stone.
class PhotoScene : public engine::Component {
    Q_OBJECT
 public:
    explicit PhotoScene(engine::Scene* scene);
    static PhotoScene* Instance();  // null while no photo is worked on

    // Fits the photo into the screen, and returns its size there in units of the screen.
    QSizeF ShowPhoto(const engine::TexturePtr& photo);
    // Shows the stone inside of these points, which may come in any order. They are places on the photo, from (0, 0) at
    // its upper left to (1, 1).
    engine::Async<bool> Cut(std::vector<QPointF> outline);

    void SetStoneSize(float times);                   // 1 is its real size
    void SetPerspective(float sideways, float tilt);  // degrees; a tilt of 90 lies flat

 private:
    QVector3D Place(QPointF photo, float distance) const;
    engine::MeshPtr Cover(const std::vector<QPointF>& outline, bool isHole) const;
    engine::Camera* _camera;
    engine::Node *_cover, *_frame, *_light, *_plane;
    QSizeF _size;  // size of the photo at a distance of one metre
};

}  // namespace house
