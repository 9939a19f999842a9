#pragma once
#include <QStringList>
#include <QVector2D>
#include <QVector3D>
#include <functional>
#include <optional>
#include <vector>

namespace engine {

class Node;

struct Ray {
    QVector3D origin, direction;  // direction of length 1
    QVector3D At(float distance) const { return origin + direction * distance; }
};

struct Hit {
    Node* node = nullptr;
    float distance = 0;
    QVector3D point, normal;  // in the world; the normal is the triangle's own
    QVector2D uv;
    int triangle = 0;  // counted over all sub-meshes
};

// Which nodes a ray can hit. An empty field allows all.
struct RayFilter {
    QString tag = {};
    QStringList layers = {};
    std::function<bool(const Node*)> accept = {};
};

// Active nodes with `hitByRays` are hit on the front of their triangles, on both sides where a material shows both.
// Nearest first; each node once, with its nearest triangle.
std::vector<Hit> RaycastAll(const Ray& ray, const RayFilter& filter = {});
std::optional<Hit> Raycast(const Ray& ray, const RayFilter& filter = {});

// Where the ray meets the plane through `point`; nothing if it runs along or away from it.
std::optional<QVector3D> HitPlane(const Ray& ray, QVector3D point, QVector3D normal);

// Gives the mesh of a node that lies flat on a surface, such as a pattern or a border, the light that is baked there.
void TakeLight(Node* node, const Node* surface);

}  // namespace engine
