#include "engine/scene/Line.h"

namespace engine {

namespace {

struct Edge {
    QVector3D from, to, right, left;  // the ends, and the normals of the faces beside it
    bool open = true;                 // no face on the left
};

// All edges that belong to the outline from some point of view: on a flat surface only the edges around it.
std::vector<Edge> EdgesOf(const Mesh& mesh) {
    // Points that were written twice, for two normals or two pictures, are one point; where a round surface closes, the
    // two differ by a rounding error.
    std::map<std::array<long, 3>, int> known;
    const auto weld = [&](QVector3D p) {
        p *= 1e5f;
        return known.try_emplace({std::lround(p.x()), std::lround(p.y()), std::lround(p.z())}, int(known.size()))
            .first->second;
    };
    std::map<std::pair<int, int>, Edge> edges;
    for (const Mesh::Indices& t : mesh.SubMeshes()) {
        for (size_t i = 0; i + 2 < t.size(); i += 3) {
            const QVector3D place[] = {mesh.Vertices()[t[i]], mesh.Vertices()[t[i + 1]], mesh.Vertices()[t[i + 2]]};
            const int corner[] = {weld(place[0]), weld(place[1]), weld(place[2])};
            const QVector3D normal = QVector3D::crossProduct(place[1] - place[0], place[2] - place[0]).normalized();
            if (normal.isNull()) continue;
            for (int k = 0; k < 3; ++k) {
                const int from = corner[k], to = corner[(k + 1) % 3];
                if (const auto twin = edges.find({to, from}); twin != edges.end() && twin->second.open) {
                    twin->second.left = normal;
                    twin->second.open = false;
                } else {
                    edges[{from, to}] = {place[k], place[(k + 1) % 3], normal, {}};
                }
            }
        }
    }
    std::vector<Edge> found;
    for (const auto& [ends, edge] : edges) {
        if (edge.open || QVector3D::dotProduct(edge.left, edge.right) < 0.99999f) found.push_back(edge);
    }
    return found;
}

}  // namespace

Node* OutlineOf(Node* surface) {
    auto outline = new Node(QStringLiteral("Outline"), surface);
    outline->SetLayer(surface->Layer());
    if (!surface->GetMesh() || !surface->GetMesh()->IsValid()) return outline;

    // The numbers mean what shaders/outline.vert says.
    std::vector<QVector3D> ends, others;
    std::vector<QVector4D> rights, lefts;
    std::vector<QVector2D> uv;
    Mesh::Indices triangles;
    for (const Edge& edge : EdgesOf(*surface->GetMesh())) {
        const auto first = quint32(ends.size());
        for (const float start : {1.0f, -1.0f}) {
            for (const float side : {0.0f, 1.0f}) {
                ends.push_back(start > 0 ? edge.from : edge.to);
                others.push_back(start > 0 ? edge.to : edge.from);
                rights.push_back(edge.right.toVector4D());
                lefts.push_back({edge.left, edge.open ? 0.0f : 1.0f});
                uv.push_back({side, start});
            }
        }
        for (const quint32 corner : {0, 1, 2, 2, 1, 3}) triangles.push_back(first + corner);
    }
    auto mesh = std::make_shared<Mesh>();
    mesh->SetVertices(std::move(ends));
    mesh->SetNormals(std::move(others));
    mesh->SetTangents(std::move(rights));
    mesh->SetColours(std::move(lefts));
    mesh->SetUv(std::move(uv));
    mesh->SetTriangles(std::move(triangles));

    const auto line = [&](QColor colour, float lift) {
        auto material = std::make_shared<Material>(QStringLiteral("Outline"));
        material->SetColour(QStringLiteral("_Color"), colour);
        material->SetFloat(QStringLiteral("_Lift"), lift);
        auto node = new Node({}, outline);
        node->SetLayer(surface->Layer());
        node->SetMesh(mesh);
        node->SetMaterial(std::move(material));
    };
    line(QColor(0x00, 0xB4, 0xB4), 0.0025f);  // above the white where two edges meet
    line(Qt::white, 0.002f);
    return outline;
}

}  // namespace engine
