#pragma once
#include <tiny_gltf.h>

#include "engine/scene/Bundle.h"
#include "engine/scene/World.h"

namespace engine {

struct Bundle::Item {
    QString name, tag, layer;
    QVariantMap extras;
    QVector3D position, scale{1, 1, 1};
    QQuaternion rotation;
    MeshPtr mesh;
    std::vector<MaterialPtr> materials;
    bool hitByRays = false;
    std::optional<Camera::Settings> camera;
    std::vector<int> children;
};

struct Bundle::SceneItem {
    QString name;
    QVariantMap extras;
    RoomLight light;
    std::vector<int> roots;
};

// Turns a parsed file into a bundle. The file comes from outside: every number is checked before it is used, and throws
// if it makes no sense.
class BundleReader {
 public:
    static BundlePtr Read(const QByteArray& bytes, const QString& name);

 private:
    explicit BundleReader(const tinygltf::Model& file) : _file(file) {}
    void ReadPictures(std::vector<QByteArray> files, Bundle& bundle);
    void ReadMaterials();
    Bundle::Item ReadItem(const tinygltf::Node& node);
    Bundle::SceneItem ReadScene(const tinygltf::Scene& scene, const Bundle& bundle);
    MeshPtr ReadMesh(const tinygltf::Mesh& mesh);
    // The numbers of an accessor, `parts` for each element; missing parts are 1.
    std::vector<float> Floats(int accessor, int parts);
    std::vector<quint32> Indices(int accessor, size_t vertices);
    void CheckTree(const Bundle& bundle) const;

    const tinygltf::Model& _file;
    std::vector<TexturePtr> _textures;
    std::vector<MaterialPtr> _materials;
    size_t _elements = 0;  // read so far; there is a limit
};

}  // namespace engine
