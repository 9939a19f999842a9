#include "engine/scene/Line.h"

#include "engine/scene/Stroke.h"

namespace engine {

Line::Line(const QString& name, Node* parent) : Node(name, parent) {
    SetMaterial(std::make_shared<Material>(QStringLiteral("Line")));
}

void Line::SetPoints(std::vector<QVector3D> points, Kind kind) {
    _points = std::move(points);
    _kind = kind;
    Build();
}

void Line::SetWidth(float units) {
    _width = units;
    Build();
}

void Line::SetColour(QColor colour) {
    GetMaterial()->SetColour(QStringLiteral("_Color"), colour);
}

void Line::Build() {
    Stroke stroke;
    if (_kind == Kind::Pairs) {
        for (size_t i = 0; i + 1 < _points.size(); i += 2) stroke.Add({_points[i], _points[i + 1]}, _width);
    } else if (_points.size() > 3 && _points.front() == _points.back()) {
        stroke.Add({_points.begin(), _points.end() - 1}, _width, true);
    } else {
        stroke.Add(_points, _width);
    }
    SetMesh(_points.size() < 2 ? nullptr : stroke.Take());
}

}  // namespace engine
