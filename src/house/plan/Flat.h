#pragma once
#include <QRectF>

#include "engine/scene/Line.h"
#include "engine/scene/Node.h"

namespace scene {
class HpBase;
}

namespace house {

// Rectangles in the plane of the plan that face whoever looks at it, as one mesh.
class Flat {
 public:
    // From its middle to the middle of its right and of its upper side. `picture`: the part of the picture that it
    // shows, counted from the lower left.
    void Add(QVector2D middle, QVector2D right, QVector2D up, const QRectF& picture = {0, 0, 1, 1});
    void AddBand(QVector2D from, QVector2D to, float width);
    engine::MeshPtr Take() const;  // null without any

 private:
    std::vector<QVector3D> _places;
    std::vector<QVector2D> _uv;
    engine::Mesh::Indices _triangles;
};

// What is drawn on the plan lies in layers: the higher, the nearer to the eye.
enum class Level { Grid, Floor, Wall, Item, Area, Corner, Drawing, Cursor };
float Depth(Level level);

// A node that the plan's camera shows as it is, without light.
engine::Node* FlatNode(const QString& name, engine::Node* parent, Level level, QColor colour = Qt::white);
engine::Line* FlatLine(const QString& name, engine::Node* parent, Level level, float width, QColor colour);
void Catch(engine::Node* node);  // fingers touch it, but stone falls through it onto the floor
void SetPicture(engine::Node* node, const engine::TexturePtr& picture);  // it may be see-through
QRectF BoxOf(const scene::HpBase& pattern, const engine::Node& plane);   // round it, as it lies in that plane

}  // namespace house
