#pragma once
#include <boost/geometry.hpp>
#include <boost/geometry/index/rtree.hpp>

#include "engine/scene/Mesh.h"
#include "engine/scene/Ray.h"

namespace engine {

// Finds the triangles of one mesh that a ray may cross.
struct MeshTree {
    using Point = boost::geometry::model::point<float, 3, boost::geometry::cs::cartesian>;
    using Box = boost::geometry::model::box<Point>;
    using Entry = std::pair<Box, quint32>;

    explicit MeshTree(const Mesh& mesh);
    struct Found {
        float distance;
        QVector3D normal, weights;  // the weights are those of the three corners
        std::array<quint32, 3> corners;
        int triangle;
    };
    // `mesh` is the one that the tree was made from, or a copy of the same shape.
    std::optional<Found> Nearest(const Mesh& mesh, const Ray& ray, const std::function<bool(size_t)>& bothSides) const;

    // A value of the corners, such as the UV, at the point where the ray hit.
    template <class T>
    static T At(const Found& hit, const std::vector<T>& values) {
        if (values.empty()) return {};
        const QVector3D& w = hit.weights;
        return values[hit.corners[0]] * w.x() + values[hit.corners[1]] * w.y() + values[hit.corners[2]] * w.z();
    }

    std::vector<quint32> subMeshStart;  // number of the first triangle of each sub-mesh
    boost::geometry::index::rtree<Entry, boost::geometry::index::linear<16>> entries;
};

}  // namespace engine
