#pragma once
#include <QHash>
#include <QObject>
#include <functional>

#include "engine/core/Component.h"
#include "engine/core/Singleton.h"
#include "engine/scene/Bundle.h"
#include "engine/scene/Node.h"

namespace engine {

// The light of a room is baked into the colours of its meshes; polished surfaces mirror one picture of the room.
struct RoomLight {
    float scale = 1;  // of the baked colours
    TexturePtr environment;
    float environmentScale = 0;
    QVector3D environmentCentre;
    Bounds room{{-5, -5, -5}, {5, 5, 5}};  // the room whose walls the picture shows
    bool operator==(const RoomLight&) const = default;
};

// The top of one loaded scene. Its nodes have no ParentNode, and their FullName starts with their own name.
class Scene : public Node {
    Q_OBJECT
 public:
    explicit Scene(const QString& name);
    const RoomLight& Light() const { return _light; }
    void SetLight(RoomLight light);

 private:
    RoomLight _light;
};

enum class LoadMode { Single, Additive };  // Single replaces all scenes but the persistent one

// A scene that is being loaded: `Scene* scene = co_await World::Instance().Load("DIY")->done;`
struct SceneLoad {
    float progress = 0;  // stays at 0.9 while it is held, 1 when the scene is there
    bool held = false;   // set it to false to let a held scene in; a scene whose SceneLoad nobody keeps is dropped
    Async<Scene*> done;  // null when there is no such scene
};

// All loaded scenes. A scene that is still held is not among them.
class World : public QObject {
    Q_OBJECT
 public:
    static World& Instance();

    // Scenes come from content or from code.
    void Mount(BundlePtr bundle);  // its scenes can be loaded by name from now on
    void Unmount(const BundlePtr& bundle);
    void UnmountAll();
    void AddBuilder(const QString& scene, std::function<void(Scene*)> build);

    // The scene is there in a later frame, never within this call.
    std::shared_ptr<SceneLoad> Load(const QString& scene, LoadMode mode = LoadMode::Additive, bool held = false);
    // Its nodes leave at once; false when it was not loaded.
    bool Unload(const QString& scene);
    std::vector<Scene*> Scenes() const { return _scenes; }
    Scene* FindScene(const QString& name) const;
    // The scene to which new nodes belong, and whose light and environment picture are used: the first loaded one
    // unless set.
    Scene* ActiveScene() const;
    bool SetActiveScene(const QString& name);
    // A scene that is always there: its nodes outlive every change of scenes.
    Scene* Persistent() const { return _persistent; }
    void Keep(Node* node);

    // The functions below look through the active nodes of all scenes, in the order of loading, then of the tree,
    // parents first. Nodes that were destroyed in this frame are gone already. A path is that of FullName, or begins at
    // any node.
    Node* Find(const QString& nameOrPath) const;
    std::vector<Node*> FindAllWithTag(const QString& tag) const;
    // The first component of that type on an active node.
    template <class T>
    T* FindComponent() const;

 private:
    template <class T>
    friend T& Single();
    World();
    Task Run(std::shared_ptr<SceneLoad> load, QString name, LoadMode mode);
    bool Build(Scene* scene) const;
    std::vector<BundlePtr> _bundles;
    QHash<QString, std::function<void(Scene*)>> _builders;
    std::vector<Scene*> _scenes;
    Scene* _persistent;
    QPointer<Scene> _active;
};

// Components on a node and all below it, in the order of the tree.
template <class T>
std::vector<T*> ComponentsBelow(const Node* node, bool inactiveToo = false) {
    std::vector<T*> found;
    if (!node || (!inactiveToo && !node->ActiveInHierarchy())) return found;
    for (T* own : node->findChildren<T*>(QString(), Qt::FindDirectChildrenOnly)) found.push_back(own);
    for (const Node* child : node->Children()) {
        if (!inactiveToo && !child->Active()) continue;
        const auto below = ComponentsBelow<T>(child, inactiveToo);
        found.insert(found.end(), below.begin(), below.end());
    }
    return found;
}

// The component of type T on the node itself, or on the nearest node above that has one.
template <class T>
T* ComponentAbove(const Node* node) {
    for (; node; node = node->ParentNode()) {
        if (T* found = GetComponent<T>(node)) return found;
    }
    return nullptr;
}

template <class T>
T* World::FindComponent() const {
    for (const Scene* scene : _scenes) {
        if (const auto found = ComponentsBelow<T>(scene); !found.empty()) return found[0];
    }
    const auto found = ComponentsBelow<T>(_persistent);
    return found.empty() ? nullptr : found[0];
}

}  // namespace engine
