#pragma once
#include <QByteArray>
#include <QStringList>
#include <memory>

#include "engine/core/Task.h"
#include "engine/scene/Node.h"

namespace engine {

class Bundle;
using BundlePtr = std::shared_ptr<const Bundle>;

// Content in one binary glTF file: scenes by name, each with its tree of nodes. A node's "extras" give its tag, layer
// and further settings. Meshes, materials and pictures are shared by all that is made from the bundle, and live as long
// as something uses them.
class Bundle {
 public:
    // Parsed and decoded on worker threads. Null, with one log line that names `name`, when the bytes are no sound bundle.
    static Async<BundlePtr> Load(QByteArray bytes, QString name = {});
    static Async<BundlePtr> LoadFile(QString path);
    // The same at once, on any thread.
    static BundlePtr Parse(const QByteArray& bytes, const QString& name = {});

    const QString& Name() const { return _name; }
    QStringList Scenes() const;
    // What the scene's "extras" say, such as "type" and "title".
    QVariantMap SceneExtras(const QString& scene = {}) const;
    // New nodes of that scene, of the first one without a name, under `parent`. False when there is no such scene.
    bool Build(Node* parent, const QString& scene = {}) const;
    // The whole first scene below one new node: for a model, such as a border.
    Node* Instantiate(Node* parent) const;

    TexturePtr FindTexture(const QString& name) const;
    // The bytes of a picture as they stand in the file.
    QByteArray PictureFile(const QString& name) const;

 private:
    friend struct BundleReader;
    struct Item;       // a node of the file
    struct SceneItem;  // a scene of the file
    QString _name;
    QByteArray _bytes;
    std::vector<Item> _items;
    std::vector<SceneItem> _scenes;
    QHash<QString, TexturePtr> _textures;
    QHash<QString, std::pair<qsizetype, qsizetype>> _pictures;
};

}  // namespace engine
