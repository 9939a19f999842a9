#pragma once
#include <QColor>
#include <QRectF>

#include "engine/scene/Mesh.h"
#include "records/HpInfo.h"

namespace patterns {

// One flat piece of a pattern, in millimetres round its middle. The x axis runs to the viewer's left, y up.
struct Shape {
    QString name;   // designs store the piece under this name; pieces with the same name are alike
    QColor colour;  // until stone lies there
    QRectF outer, hole = {};
    QVector2D out = {};  // for borders: the direction of the outer edge, where the upper edge of their pictures lies
    int group = 0;       // pieces of one group take stone together; 0: alone
};

// The pieces of a pattern, the centre first. None when its bands leave no room for a centre.
std::vector<Shape> ShapesOf(const records::HpData& data);

// The rim by which a pattern can be sized without a frame, in millimetres.
struct Grip {
    float width, leastBySide, leastByCorner;  // width of the rim; smallest size after dragging a side, or a corner
    bool hasCorners = true;
    bool keepsShape = true;  // whether a corner scales the pattern
};
Grip GripOf(const records::HpData& data);

// A piece as a mesh, cut into squares that are small enough for the baked light of a floor.
engine::MeshPtr MeshOf(const Shape& shape);

}  // namespace patterns
