#pragma once
#include "engine/scene/Node.h"

namespace engine {

// A line whose width does not shrink with distance: plans, rulers, cue lines. It is a node like any other: it has a
// name, a parent, a layer, can be hidden and destroyed. Points are in its own space.
class Line : public Node {
    Q_OBJECT
 public:
    enum class Kind { Continuous, Pairs };  // Pairs: each two points are a line of their own
    explicit Line(const QString& name, Node* parent = nullptr);

    const std::vector<QVector3D>& Points() const { return _points; }
    void SetPoints(std::vector<QVector3D> points, Kind kind = Kind::Continuous);
    void SetWidth(float units);  // of the screen, which is 2048 wide
    void SetColour(QColor colour);

 private:
    void Build();
    std::vector<QVector3D> _points;
    Kind _kind = Kind::Continuous;
    float _width = 1;
};

// Marks a surface as selected: its edges in teal with a thin white line inside. It lies on the surface, so furniture
// hides it. The new node is a child of the surface; Destroy takes the mark away.
Node* OutlineOf(Node* surface);

}  // namespace engine
