#include "engine/scene/Line.h"

namespace engine {

Line::Line(const QString& name, Node* parent) : Node(name, parent) {}

void Line::SetPoints(std::vector<QVector3D> points, Kind kind) {
    _points = std::move(points);
    _kind = kind;
    Build();
}

void Line::SetWidth(float units) {
    _width = units;
    Build();
}

void Line::SetColour(QColor) {}
void Line::Build() {}

Node* OutlineOf(Node* surface) { return new Node(QStringLiteral("Outline"), surface); }

}  // namespace engine
