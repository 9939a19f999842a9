/*
 * Finds what a ray meets among the nodes of all scenes and the persistent ones, and gives meshes
 * that lie on a surface its baked colours. RaycastAll walks each tree with Cast, which takes the
 * ray into the space of each candidate node and asks the mesh's tree for the nearest triangle;
 * Raycast takes the first of the sorted hits. TakeLight uses the same search on a single mesh,
 * without the walk or the filter.
 */
#include "engine/scene/Ray.h"

#include "engine/scene/MeshTree.h"
#include "engine/scene/World.h"

namespace engine {

namespace {

bool BothSides(const Node* node, size_t subMesh) {
    const auto& materials = node->Materials();
    if (materials.empty()) return false;
    // With two materials, sub-mesh 2 takes index 1, the last one.
    const MaterialPtr& material = materials[std::min(subMesh, materials.size() - 1)];
    return material && material->GetFloat(QStringLiteral("_Cull"), 2) == 0;
}

void Cast(const Ray& ray, const RayFilter& filter, Node* node, const QMatrix4x4& toWorld, std::vector<Hit>& hits) {
    if (node->hitByRays && node->GetMesh() && (filter.tag.isEmpty() || node->tag == filter.tag) &&
        (filter.layers.isEmpty() || filter.layers.contains(node->Layer())) && (!filter.accept || filter.accept(node))) {
        bool invertible = false;
        // Fails for a node scaled to zero, which is then not hit. At scale 2 a surface 10 m away
        // lies 5 units off in local space, but the direction shrinks to 0.5 as well, so the
        // distance stays 10.
        const QMatrix4x4 toLocal = toWorld.inverted(&invertible);
        // The direction is not made one long again, so that distances along the ray stay those of the world.
        const Ray local{toLocal.map(ray.origin), toLocal.mapVector(ray.direction)};
        const Mesh& mesh = *node->GetMesh();
        const auto found =
            invertible ? mesh.Tree().Nearest(mesh, local, [&](size_t subMesh) { return BothSides(node, subMesh); })
                       : std::nullopt;
        if (found) {
            // The transposed inverse keeps the normal at right angles to a surface that is scaled
            // unevenly. On a back side it is then turned to face the ray.
            QVector3D normal = toLocal.transposed().mapVector(found->normal).normalized();
            if (QVector3D::dotProduct(normal, ray.direction) > 0) normal = -normal;
            hits.push_back({node, found->distance, ray.At(found->distance), normal, MeshTree::At(*found, mesh.Uv()),
                            found->triangle});
        }
    }
    // A node that the filter refuses still passes the ray on, but an inactive child takes all
    // below it out.
    for (Node* child : node->Children()) {
        if (child->Active()) Cast(ray, filter, child, toWorld * child->LocalMatrix(), hits);
    }
}

}  // namespace

std::vector<Hit> RaycastAll(const Ray& ray, const RayFilter& filter) {
    std::vector<Hit> hits;
    const World& world = World::Instance();
    for (Scene* scene : world.Scenes()) Cast(ray, filter, scene, {}, hits);
    Cast(ray, filter, world.Persistent(), {}, hits);
    std::stable_sort(hits.begin(), hits.end(), [](const Hit& a, const Hit& b) { return a.distance < b.distance; });
    return hits;
}

std::optional<Hit> Raycast(const Ray& ray, const RayFilter& filter) {
    const auto hits = RaycastAll(ray, filter);
    return hits.empty() ? std::nullopt : std::optional(hits.front());
}

// Overwrites the colours of the node's mesh, so other nodes that share this mesh change, too.
void TakeLight(Node* node, const Node* surface) {
    if (!node->GetMesh() || !surface->GetMesh() || surface->GetMesh()->Colours().empty()) return;
    const Mesh& below = *surface->GetMesh();
    const QMatrix4x4 way = surface->LocalToWorld().inverted() * node->LocalToWorld();
    const auto& places = node->GetMesh()->Vertices();
    const auto& normals = node->GetMesh()->Normals();
    std::vector<QVector4D> colours;
    // A point beyond the edge of the surface gets the light of the nearest corner.
    const auto beside = [&below](QVector3D place) {
        const auto& corners = below.Vertices();
        const auto nearest = std::min_element(corners.begin(), corners.end(), [&](QVector3D a, QVector3D b) {
            return (a - place).lengthSquared() < (b - place).lengthSquared();
        });
        return below.Colours()[size_t(nearest - corners.begin())];
    };
    for (size_t i = 0; i < places.size(); ++i) {
        const QVector3D up = normals.empty() ? QVector3D(0, 1, 0) : way.mapVector(normals[i]).normalized();
        // Starts 0.1 above the point and looks back, so the point may lie up to 0.1 under the
        // surface or almost 0.4 over it; farther off counts as a miss. These are lengths in the
        // surface's own space.
        const auto found =
            below.Tree().Nearest(below, {way.map(places[i]) + up * 0.1f, -up}, [](size_t) { return true; });
        colours.push_back(found && found->distance < 0.5f ? MeshTree::At(*found, below.Colours())
                                                          : beside(way.map(places[i])));
    }
    node->GetMesh()->SetColours(std::move(colours));
}

std::optional<QVector3D> HitPlane(const Ray& ray, QVector3D point, QVector3D normal) {
    const float along = QVector3D::dotProduct(ray.direction, normal);
    if (qFuzzyIsNull(along)) return std::nullopt;
    // From a height of 10 straight down to a floor at 0, `along` is -1 and the distance -10 / -1 =
    // 10. A normal turned round changes both signs, so either side of the plane will do.
    const float distance = QVector3D::dotProduct(point - ray.origin, normal) / along;
    return distance < 0 ? std::nullopt : std::optional(ray.At(distance));
}

}  // namespace engine
