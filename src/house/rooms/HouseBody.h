#pragma once
#include "engine/core/Task.h"
#include "engine/scene/Node.h"
#include "house/model/WallShape.h"

namespace house {

constexpr float kBefore = 0.003f;                         // how far stone lies in front of the plaster, metres
inline const QString kWall3D = QStringLiteral("Wall3D");  // the layer of walls and ceilings

// The mesh of a wall's face from floor to ceiling. It is visible from the left of the way from `from` to `to`.
engine::MeshPtr Upright(QVector2D from, QVector2D to);
constexpr QVector4D kFloorLight(1.5f, 1.5f, 1.5f, 1);
// Stores in the mesh the light that falls on it: from one sun, and from the sky.
void Shine(engine::Mesh& mesh);

// The house without its stone: plaster, the dark tops of the walls, the ground, and soft shadows on all floors.
class HouseBody : public QObject {
    Q_OBJECT
 public:
    explicit HouseBody(engine::Node* rooms);
    void Build(std::vector<WallShape> walls, const std::vector<engine::MeshPtr>& floors);

 private:
    engine::Task CastShadows(std::vector<WallShape> walls);
    engine::Node *_plaster, *_ground, *_shadow;
    engine::Task _casting;
};

}  // namespace house
