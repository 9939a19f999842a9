#pragma once
#include <QMatrix4x4>
#include <QObject>
#include <QQuaternion>
#include <QVariantMap>
#include <QVector3D>

#include "engine/scene/Change.h"
#include "engine/scene/Material.h"
#include "engine/scene/Mesh.h"

namespace engine {

class Scene;

// An object of the 3D world: a place in the tree, a name (objectName), tag and layer, and what it shows. Left-handed
// axes, y up, metres; Euler angles in degrees, turned about z, then x, then y. Components may sit on it.
// The parent owns its children; Destroy removes a node.
class Node : public QObject {
    Q_OBJECT
    Q_PROPERTY(bool activeInHierarchy READ ActiveInHierarchy)
 public:
    explicit Node(const QString& name = {}, Node* parent = nullptr);

    QString Name() const { return objectName(); }
    // Names from the root joined by "/".
    QString FullName() const;
    QString tag;
    const QString& Layer() const { return _layer; }
    void SetLayer(const QString& name, bool withChildren = true);
    QVariantMap extras;  // settings that the content gives

    // Null at the top of a scene.
    Node* ParentNode() const;
    // The scene that it lies in, if any.
    Scene* GetScene() const;
    // With keepWorld the node stays where it is in the world.
    void SetParentNode(Node* parent, bool keepWorld = true);
    const std::vector<Node*>& Children() const { return _children; }

    bool Active() const { return _active; }  // its own flag, whatever those of the nodes above say
    void SetActive(bool active);
    bool ActiveInHierarchy() const;

    QVector3D LocalPosition() const { return _position; }
    QQuaternion LocalRotation() const { return _rotation; }
    void SetLocalPosition(QVector3D p) {
        _position = p;
        SceneChanged();
    }
    void SetLocalRotation(QQuaternion r) {
        _rotation = r;
        SceneChanged();
    }
    void SetLocalScale(QVector3D s) {
        _scale = s;
        SceneChanged();
    }
    void SetLocalEuler(QVector3D degrees) { SetLocalRotation(QQuaternion::fromEulerAngles(degrees)); }

    QMatrix4x4 LocalMatrix() const;  // to the node above
    QMatrix4x4 LocalToWorld() const;
    QVector3D Position() const { return LocalToWorld().map(QVector3D()); }
    void SetPosition(QVector3D world);
    QQuaternion Rotation() const;
    void SetRotation(QQuaternion world);
    QVector3D Forward() const { return Rotation().rotatedVector({0, 0, 1}); }
    QVector3D Up() const { return Rotation().rotatedVector({0, 1, 0}); }
    QVector3D Right() const { return Rotation().rotatedVector({1, 0, 0}); }
    QVector3D ToWorld(QVector3D local) const { return LocalToWorld().map(local); }
    QVector3D ToLocal(QVector3D world) const { return LocalToWorld().inverted().map(world); }

    // The mesh that the node shows, and that rays hit. Meshes and materials may be shared: to change one for this node
    // only, copy it first.
    const MeshPtr& GetMesh() const { return _mesh; }
    void SetMesh(MeshPtr mesh) {
        _mesh = std::move(mesh);
        SceneChanged();
    }
    const std::vector<MaterialPtr>& Materials() const {
        return _materials;
    }  // one for each sub-mesh, the last for the rest
    MaterialPtr GetMaterial() const { return _materials.empty() ? nullptr : _materials[0]; }
    void SetMaterial(MaterialPtr material) {
        _materials = {std::move(material)};
        SceneChanged();
    }
    void SetMaterials(std::vector<MaterialPtr> materials) {
        _materials = std::move(materials);
        SceneChanged();
    }
    bool Visible() const { return _visible; }  // whether it is drawn; rays hit a hidden node, too
    void SetVisible(bool visible) {
        _visible = visible;
        SceneChanged();
    }
    bool hitByRays = false;  // has a collider of the shape of its mesh

    // Finds a node by its slash path of direct children, or else by its name, depth first. Inactive nodes count only
    // with `inactiveToo`.
    Node* Find(const QString& pathOrName, bool inactiveToo = true) const;
    // Visits this node and all below, parents first.
    void Walk(const std::function<void(Node*)>& visit);
    // A copy of this node and all below it, under the same parent unless `parent` is given. Meshes and materials are
    // shared; components are not copied.
    Node* Clone(Node* parent = nullptr) const;

 protected:
    void childEvent(QChildEvent* event) override;

 private:
    Node* Above() const { return qobject_cast<Node*>(parent()); }  // the node above, or the scene

    std::vector<Node*> _children;
    QVector3D _position, _scale{1, 1, 1};
    QQuaternion _rotation;
    MeshPtr _mesh;
    std::vector<MaterialPtr> _materials;
    QString _layer = QStringLiteral("Default");
    bool _active = true, _visible = true;
};

}  // namespace engine
