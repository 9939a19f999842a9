#pragma once
#include <QRectF>

#include "engine/scene/Line.h"
#include "engine/scene/Node.h"

namespace scene {
class HpBase;
}

namespace house {

// Builds one mesh of rectangles that lie in the plane of the plan and face the viewer.
class Flat {
 public:
    // Adds a rectangle. `right` and `up` lead from its middle to the middles of its right and its upper side.
    // `picture`: the part of the picture that it shows, counted from the lower left.
    void Add(QVector2D middle, QVector2D right, QVector2D up, const QRectF& picture = {0, 0, 1, 1});
    void AddBand(QVector2D from, QVector2D to, float width);
    engine::MeshPtr Take() const;  // null when nothing was added

 private:
    std::vector<QVector3D> _places;
    std::vector<QVector2D> _uv;
    engine::Mesh::Indices _triangles;
};

// Layers of the things drawn on the plan. Later ones are nearer to the eye.
enum class Level { Grid, Floor, Wall, Item, Area, Corner, Drawing, Cursor };
float Depth(Level level);

// A node that the plan's camera shows without light, in its own colours.
engine::Node* FlatNode(const QString& name, engine::Node* parent, Level level, QColor colour = Qt::white);
engine::Line* FlatLine(const QString& name, engine::Node* parent, Level level, float width, QColor colour);
void Catch(engine::Node* node);  // lets fingers touch the node, while stone falls through it onto the floor
void SetPicture(engine::Node* node, const engine::TexturePtr& picture);  // the picture may be transparent
QRectF BoxOf(const scene::HpBase& pattern, const engine::Node& plane);   // the pattern's box in that plane

}  // namespace house
