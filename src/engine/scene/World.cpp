/*
 * Keeps the loaded scenes in the order of loading and brings in new ones by name. Load starts the
 * coroutine Run, which builds a scene apart from the others, waits while it is held, and only then
 * adds it to the list and finishes the load. The persistent scene stands outside that list, so
 * neither Unload nor a Single load reaches it.
 */
#include "engine/scene/World.h"

#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

namespace {

// The top itself is not tested. An inactive node hides everything below it.
void CollectTagged(const Node* top, const QString& tag, std::vector<Node*>& found) {
    for (Node* child : top->Children()) {
        if (!child->Active()) continue;
        if (child->tag == tag) found.push_back(child);
        CollectTagged(child, tag, found);
    }
}

}  // namespace

Scene::Scene(const QString& name) : Node(name) {}

void Scene::SetLight(RoomLight light) {
    _light = std::move(light);
    SceneChanged();
}

World& World::Instance() {
    return Single<World>();
}

World::World() : _persistent(new Scene(QStringLiteral("Persistent"))) {
    _persistent->setParent(this);
}

// Mounting a bundle again leaves it at its old place, so it does not become the newest. To move it
// to the end, unmount it first.
void World::Mount(BundlePtr bundle) {
    if (bundle && std::find(_bundles.begin(), _bundles.end(), bundle) == _bundles.end())
        _bundles.push_back(std::move(bundle));
}

void World::Unmount(const BundlePtr& bundle) {
    std::erase(_bundles, bundle);
}
void World::UnmountAll() {
    _bundles.clear();
}
void World::AddBuilder(const QString& scene, std::function<void(Scene*)> build) {
    _builders[scene] = std::move(build);
}

std::shared_ptr<SceneLoad> World::Load(const QString& scene, LoadMode mode, bool held) {
    auto load = std::make_shared<SceneLoad>();
    load->held = held;
    Run(load, scene, mode);
    return load;
}

bool World::Build(Scene* scene) const {
    // The newest bundle wins: a room may be downloaded again.
    for (auto bundle = _bundles.rbegin(); bundle != _bundles.rend(); ++bundle) {
        // The newest bundle that lists the scene decides alone: if its Build fails, neither an
        // older bundle nor a builder is tried.
        if ((*bundle)->Scenes().contains(scene->Name())) return (*bundle)->Build(scene, scene->Name());
    }
    const auto builder = _builders.constFind(scene->Name());
    return builder != _builders.constEnd() && Guard(scene, "scene", [&] { (*builder)(scene); });
}

// The coroutine outlives the call of Load, so it takes its arguments by value.
Task World::Run(std::shared_ptr<SceneLoad> load, QString name, LoadMode mode) {
    co_await NextFrame{};
    // Owned here until it is let in, so a scene that fails or is dropped goes with the coroutine.
    auto scene = std::make_unique<Scene>(name);
    if (!Build(scene.get())) {
        LogError(QStringLiteral("no scene \"%1\"").arg(name));
        load->done.Finish(nullptr);
        co_return;
    }
    load->progress = 0.9f;
    while (load->held) {
        if (load.use_count() == 1) co_return;  // nobody else holds the load, so nobody could let the scene in
        co_await NextFrame{};
    }
    // The old scenes leave only now that the new one is built, so a failed load changes nothing.
    if (mode == LoadMode::Single) {
        while (!_scenes.empty()) Unload(_scenes.back()->Name());
    }
    Scene* inserted = scene.release();
    inserted->setParent(this);
    // Listed before the load finishes, so whoever waits for it can already find the scene by name.
    _scenes.push_back(inserted);
    load->progress = 1;
    SceneChanged();
    load->done.Finish(inserted);
}

// Of several scenes with the same name, only the one loaded first goes.
bool World::Unload(const QString& name) {
    Scene* scene = FindScene(name);
    if (!scene) return false;
    std::erase(_scenes, scene);
    Destroy(scene);
    SceneChanged();
    return true;
}

Scene* World::FindScene(const QString& name) const {
    const auto it = std::find_if(_scenes.begin(), _scenes.end(), [&](const Scene* s) { return s->Name() == name; });
    return it == _scenes.end() ? nullptr : *it;
}

// A chosen scene counts only while it is in service. After that the oldest loaded scene takes its
// place, or the persistent one if none is loaded.
Scene* World::ActiveScene() const {
    if (_active && InService(_active)) return _active;
    return _scenes.empty() ? _persistent : _scenes.front();
}

// An unknown name leaves the choice as it was. The persistent scene cannot be chosen, as FindScene
// does not look at it.
bool World::SetActiveScene(const QString& name) {
    Scene* scene = FindScene(name);
    if (scene) _active = scene;
    return scene;
}

void World::Keep(Node* node) {
    if (node) node->SetParentNode(_persistent);
}

// The persistent scene comes last, so a loaded scene's node wins over one of the same name there.
Node* World::Find(const QString& nameOrPath) const {
    if (nameOrPath.isEmpty()) return nullptr;
    for (const Scene* scene : _scenes) {
        if (Node* found = scene->Find(nameOrPath, false)) return found;
    }
    return _persistent->Find(nameOrPath, false);
}

std::vector<Node*> World::FindAllWithTag(const QString& tag) const {
    std::vector<Node*> found;
    for (const Scene* scene : _scenes) CollectTagged(scene, tag, found);
    CollectTagged(_persistent, tag, found);
    return found;
}

}  // namespace engine
