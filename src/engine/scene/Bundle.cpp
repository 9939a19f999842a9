#include "engine/scene/Bundle.h"

#include <QFile>

#include "engine/core/Log.h"
#include "engine/core/Worker.h"
#include "engine/scene/BundleReader.h"

namespace engine {

BundlePtr Bundle::Parse(const QByteArray& bytes, const QString& name) {
    return BundleReader::Read(bytes, name);
}

Async<BundlePtr> Bundle::Load(QByteArray bytes, QString name) {
    return OnWorker([bytes = std::move(bytes), name = std::move(name)] { return Parse(bytes, name); });
}

Async<BundlePtr> Bundle::LoadFile(QString path) {
    return OnWorker([path = std::move(path)]() -> BundlePtr {
        QFile file(path);
        if (file.open(QIODevice::ReadOnly)) return Parse(file.readAll(), path);
        LogError(QStringLiteral("bundle \"%1\": %2").arg(path, file.errorString()));
        return nullptr;
    });
}

QStringList Bundle::Scenes() const {
    QStringList names;
    for (const SceneItem& scene : _scenes) names << scene.name;
    return names;
}

const Bundle::SceneItem* Bundle::FindScene(const QString& name) const {
    const auto it = std::find_if(_scenes.begin(), _scenes.end(),
                                 [&](const SceneItem& s) { return name.isEmpty() || s.name == name; });
    return it == _scenes.end() ? nullptr : &*it;
}

QVariantMap Bundle::SceneExtras(const QString& scene) const {
    const SceneItem* found = FindScene(scene);
    return found ? found->extras : QVariantMap();
}

bool Bundle::Build(Node* parent, const QString& scene) const {
    const SceneItem* found = FindScene(scene);
    if (!found || !parent) return false;
    if (auto top = qobject_cast<Scene*>(parent)) {
        top->extras = found->extras;
        top->SetLight(found->light);
    }
    for (int root : found->roots) BuildItem(_items[root], parent);
    return true;
}

Node* Bundle::Instantiate(Node* parent) const {
    auto node = new Node(_scenes.empty() ? _name : _scenes.front().name, parent);
    Build(node);
    return node;
}

void Bundle::BuildItem(const Item& item, Node* parent) const {
    auto node = new Node(item.name, parent);
    node->tag = item.tag;
    node->SetLayer(item.layer);
    node->extras = item.extras;
    node->SetLocalPosition(item.position);
    node->SetLocalRotation(item.rotation);
    node->SetLocalScale(item.scale);
    node->hitByRays = item.hitByRays;
    if (item.mesh) {
        node->SetMesh(item.mesh->Copy());
        std::vector<MaterialPtr> materials;
        for (const MaterialPtr& material : item.materials) materials.push_back(material->Copy());
        node->SetMaterials(std::move(materials));
    }
    if (item.camera) {
        auto camera = new Camera(node);
        camera->Set(*item.camera);
        camera->SetEnabled(item.extras.value(QStringLiteral("enabled"), false).toBool());
    }
    for (int child : item.children) BuildItem(_items[child], node);
}

TexturePtr Bundle::FindTexture(const QString& name) const {
    return _pictures.value(name);
}

}  // namespace engine
