/*
 * Builds a glTF model piece by piece: JSON arrays describe it, and one block of bytes holds its
 * numbers. AddMesh turns faces into triangles and stores each list of numbers through Accessor,
 * which appends to the block and returns the number by which the mesh refers to it. A group has to
 * be added before its meshes, since they name it by the number that AddGroup returns. Glb packs
 * what has been gathered so far.
 */
#include "sample/Model.h"

#include <QJsonObject>

namespace sample {
namespace {
// Codes of the glTF standard: 32-bit floats and unsigned 16-bit integers, then the use of a view
// for vertices or for indices.
constexpr int kFloat = 5126, kShort = 5123, kVertices = 34962, kIndices = 34963;

template <class T>
QByteArray Bytes(const std::vector<T>& values) {
    // Copies the values as they lie in memory, so the vector may go afterwards. glTF expects the
    // low byte first.
    return QByteArray(reinterpret_cast<const char*>(values.data()), qsizetype(values.size() * sizeof(T)));
}
}  // namespace

int Model::AddGroup(const QString& name, double turn) {
    // A quaternion takes half the angle, hence 360 and not 180: a turn of 90 degrees gives 0.785
    // and the rotation 0, 0, 0.707, 0.707.
    const double half = turn * M_PI / 360;
    _nodes.append(QJsonObject{
        {"name", name}, {"rotation", QJsonArray{0, 0, std::sin(half), std::cos(half)}}, {"children", QJsonArray()}});
    _roots.append(_nodes.size() - 1);
    return int(_nodes.size()) - 1;
}

int Model::Accessor(const QByteArray& bytes, int type, const QString& kind, int count, int target,
                    QJsonObject accessor) {
    while (_data.size() % 4) _data += '\0';
    // The offset is read after the padding and before the bytes are added: with 6 bytes present
    // the view starts at 8. `accessor` may already hold the bounds and is completed below.
    _views.append(
        QJsonObject{{"buffer", 0}, {"byteOffset", _data.size()}, {"byteLength", bytes.size()}, {"target", target}});
    _data += bytes;
    accessor["bufferView"] = _views.size() - 1;
    accessor["componentType"] = type;
    accessor["type"] = kind;
    accessor["count"] = count;
    _accessors.append(accessor);
    return int(_accessors.size()) - 1;
}

void Model::AddMesh(const QString& name, const std::vector<Face>& faces, int group) {
    std::vector<float> positions, normals, pictures;
    std::vector<quint16> indices;
    QVector3D low(1e9f, 1e9f, 1e9f), high = -low;
    for (const Face& face : faces) {
        // Number of the face's first vertex. Faces share no vertices, since each has its own
        // normal; all corners of a mesh must be countable in 16 bits.
        const auto first = quint16(positions.size() / 3);
        // The first three corners set the normal of the whole face, so they must not lie on one
        // line.
        const QVector3D normal = QVector3D::normal(face[0].at, face[1].at, face[2].at);
        for (const Corner& corner : face) {
            for (int axis = 0; axis < 3; ++axis) {
                positions.push_back(corner.at[axis]);
                normals.push_back(normal[axis]);
                low[axis] = std::min(low[axis], corner.at[axis]);
                high[axis] = std::max(high[axis], corner.at[axis]);
            }
            pictures.push_back(float(corner.picture.x()));
            pictures.push_back(float(corner.picture.y()));
        }
        // Cuts the face into a fan of triangles round its first corner, which is why it must be
        // convex. Four corners from number 4 on give 4 5 6 and 4 6 7.
        for (quint16 corner = 2; corner < face.size(); ++corner) {
            for (const int other : {0, corner - 1, int(corner)}) indices.push_back(quint16(first + other));
        }
    }
    const int count = int(positions.size() / 3);
    // glTF demands the bounds for positions; the other attributes go without.
    const QJsonObject attributes{{"POSITION", Accessor(Bytes(positions), kFloat, "VEC3", count, kVertices,
                                                       {{"min", QJsonArray{low.x(), low.y(), low.z()}},
                                                        {"max", QJsonArray{high.x(), high.y(), high.z()}}})},
                                 {"NORMAL", Accessor(Bytes(normals), kFloat, "VEC3", count, kVertices)},
                                 {"TEXCOORD_0", Accessor(Bytes(pictures), kFloat, "VEC2", count, kVertices)}};
    const int order = Accessor(Bytes(indices), kShort, "SCALAR", int(indices.size()), kIndices);
    _meshes.append(QJsonObject{
        {"name", name},
        {"primitives", QJsonArray{QJsonObject{{"attributes", attributes}, {"indices", order}, {"material", 0}}}}});
    _nodes.append(QJsonObject{{"name", name}, {"mesh", _meshes.size() - 1}});
    const qsizetype node = _nodes.size() - 1;
    if (group < 0) {
        _roots.append(node);
    } else {
        // Reading from a QJsonArray gives copies, so the children go back into the parent and the
        // parent into the list.
        QJsonObject parent = _nodes[group].toObject();
        QJsonArray children = parent["children"].toArray();
        children.append(node);
        parent["children"] = children;
        _nodes[group] = parent;
    }
}

QByteArray Model::Glb(const QString& scene) const {
    // The views count their offsets from the start of this one buffer. Material 0, which each mesh
    // names, is defined here.
    return Gltf({{"asset", QJsonObject{{"version", "2.0"}}},
                 {"scene", 0},
                 {"scenes", QJsonArray{QJsonObject{{"name", scene}, {"nodes", _roots}}}},
                 {"nodes", _nodes},
                 {"meshes", _meshes},
                 {"materials", QJsonArray{QJsonObject{{"name", "stone"}, {"doubleSided", true}}}},
                 {"accessors", _accessors},
                 {"bufferViews", _views},
                 {"buffers", QJsonArray{QJsonObject{{"byteLength", _data.size()}}}}},
                _data);
}

}  // namespace sample
