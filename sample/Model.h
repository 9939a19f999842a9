#pragma once
#include <QJsonArray>
#include <QPointF>
#include <QVector3D>
#include <vector>

#include "sample/Files.h"

// Small models for patterns and borders, written as binary glTF.
namespace sample {

struct Corner {
    QVector3D at;
    QPointF picture;
};                                 // v of the picture runs down, as in the file format
using Face = std::vector<Corner>;  // convex; its corners run round to the left, seen from the front

class Model {
 public:
    // Adds an empty node, turned about the z axis by `turn` degrees, and returns its number.
    int AddGroup(const QString& name, double turn);
    void AddMesh(const QString& name, const std::vector<Face>& faces, int group = -1);
    QByteArray Glb(const QString& scene) const;

 private:
    int Accessor(const QByteArray& bytes, int type, const QString& kind, int count, int target,
                 QJsonObject bounds = {});
    QByteArray _data;
    QJsonArray _nodes, _meshes, _accessors, _views, _roots;
};

}  // namespace sample
