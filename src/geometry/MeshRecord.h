#pragma once
#include "engine/core/Record.h"
#include "engine/scene/Mesh.h"

namespace geometry {

// A mesh in flat lists, to be written as JSON: three numbers for each vertex, two for each UV, four for each colour.
struct SerializableMeshInfo {
    std::vector<float> vertices, normals, uv, uv2, colors;  // `uv2` stays empty: meshes have no second picture any more
    std::vector<quint32> triangles;

    SerializableMeshInfo() = default;
    explicit SerializableMeshInfo(const engine::Mesh& mesh);
    engine::MeshPtr GetMesh() const;
};
BOOST_DESCRIBE_STRUCT(SerializableMeshInfo, (), (vertices, normals, triangles, uv, uv2, colors))

}  // namespace geometry
