/*
 * Converts a mesh to flat number lists and back. The constructor flattens each vertex attribute,
 * and GetMesh regroups the numbers with the same component counts, so both sides must change
 * together.
 */
#include "geometry/MeshRecord.h"

namespace geometry {

namespace {

template <int N, class V>
std::vector<float> Flat(const std::vector<V>& vectors) {
    std::vector<float> numbers;
    numbers.reserve(N * vectors.size());
    for (const V& v : vectors) {
        for (int i = 0; i < N; ++i) numbers.push_back(v[i]);
    }
    return numbers;
}

template <int N, class V>
std::vector<V> Vectors(const std::vector<float>& numbers) {
    std::vector<V> vectors(numbers.size() / N);
    // The integer division above drops an incomplete last vector: 7 numbers with N = 3 give 2
    // vectors.
    for (size_t i = 0; i < vectors.size() * N; ++i) vectors[i / N][int(i % N)] = numbers[i];
    return vectors;
}

}  // namespace

SerializableMeshInfo::SerializableMeshInfo(const engine::Mesh& mesh)
    : vertices(Flat<3>(mesh.Vertices())),
      normals(Flat<3>(mesh.Normals())),
      uv(Flat<2>(mesh.Uv())),
      colors(Flat<4>(mesh.Colours())) {
    // The parts are joined in order and their borders are not kept, so GetMesh sets all triangles
    // as one list.
    for (const auto& part : mesh.SubMeshes()) triangles.insert(triangles.end(), part.begin(), part.end());
}

engine::MeshPtr SerializableMeshInfo::GetMesh() const {
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(Vectors<3, QVector3D>(vertices));
    mesh->SetNormals(Vectors<3, QVector3D>(normals));
    mesh->SetUv(Vectors<2, QVector2D>(uv));
    mesh->SetColours(Vectors<4, QVector4D>(colors));
    mesh->SetTriangles(triangles);
    return mesh;
}

}  // namespace geometry
