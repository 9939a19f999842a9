#pragma once
#include <QVector2D>
#include <QVector3D>
#include <QVector4D>
#include <memory>
#include <vector>

#include "engine/scene/Change.h"

namespace engine {

class Mesh;
struct MeshTree;
using MeshPtr = std::shared_ptr<Mesh>;

struct Bounds {
    QVector3D min, max;
    QVector3D Centre() const { return (min + max) / 2; }
    QVector3D Size() const { return max - min; }
    bool operator==(const Bounds&) const = default;
};

// Triangles in main memory. Left-handed axes, y up, metres; a triangle (a, b, c) faces (b - a) x (c - a); v of a
// picture runs up. When a revision changes, the renderer uploads only the part that it counts for.
class Mesh {
 public:
    using Indices = std::vector<quint32>;

    const std::vector<QVector3D>& Vertices() const { return _vertices; }
    const std::vector<QVector3D>& Normals() const { return _normals; }
    const std::vector<QVector4D>& Tangents() const { return _tangents; }
    const std::vector<QVector2D>& Uv() const { return _uv; }
    // Baked light, linear, one value for each vertex; the picture is multiplied with it. Without any, the mesh is lit
    // evenly.
    const std::vector<QVector4D>& Colours() const { return _colours; }
    // One list of triangles for each sub-mesh.
    const std::vector<Indices>& SubMeshes() const { return _subMeshes; }
    const Indices& Triangles(int subMesh = 0) const;

    void SetVertices(std::vector<QVector3D> vertices) {
        _vertices = std::move(vertices);
        Changed();
    }
    void SetNormals(std::vector<QVector3D> normals) {
        _normals = std::move(normals);
        Changed();
    }
    void SetTangents(std::vector<QVector4D> tangents) {
        _tangents = std::move(tangents);
        Changed();
    }
    void SetColours(std::vector<QVector4D> colours) {
        _colours = std::move(colours);
        Changed();
    }
    void SetTriangles(Indices triangles, int subMesh = 0);
    void SetUv(std::vector<QVector2D> uv) {
        _uv = std::move(uv);
        ++_uvRevision;
        SceneChanged();
    }

    // Makes normals that are smooth over shared vertices, weighted by area.
    void RecalculateNormals();
    Bounds GetBounds() const;
    MeshPtr Copy() const { return std::make_shared<Mesh>(*this); }
    // False when an index is out of range or the counts disagree: such a mesh is not drawn and has no hits.
    bool IsValid() const;

    // The tree that finds hits of rays: made on first use, kept until the shape changes. For the main thread.
    const MeshTree& Tree() const;

    quint64 ShapeRevision() const { return _shapeRevision; }  // all but the UVs
    quint64 UvRevision() const { return _uvRevision; }

 private:
    void Changed() {
        ++_shapeRevision;
        SceneChanged();
    }
    std::vector<QVector3D> _vertices, _normals;
    std::vector<QVector4D> _tangents, _colours;
    std::vector<QVector2D> _uv;
    std::vector<Indices> _subMeshes;
    quint64 _shapeRevision = 1, _uvRevision = 1;
    mutable std::shared_ptr<const MeshTree> _tree;
    mutable quint64 _treeRevision = 0;
};

}  // namespace engine
