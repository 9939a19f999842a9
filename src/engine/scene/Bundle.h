#pragma once
#include <QByteArray>
#include <QHash>
#include <QStringList>
#include <memory>

#include "engine/core/Task.h"
#include "engine/scene/Camera.h"

namespace engine {

class Bundle;
using BundlePtr = std::shared_ptr<const Bundle>;

// Content in one binary glTF file: scenes by name, each with its tree of nodes. A node's "extras" give its tag, layer
// and further settings; a camera's "enabled" tells whether it is on. Pictures are shared by all that is made from the
// bundle; meshes and materials are each node's own.
class Bundle {
 public:
    // Parses and decodes a bundle on worker threads. Null, with one log line that names `name`, when the bytes are no
    // sound bundle.
    static Async<BundlePtr> Load(QByteArray bytes, QString name = {});
    static Async<BundlePtr> LoadFile(QString path);
    // The same at once, on the calling thread, which may be any.
    static BundlePtr Parse(const QByteArray& bytes, const QString& name = {});

    const QString& Name() const { return _name; }
    QStringList Scenes() const;
    // The scene's "extras", such as "type" and "title".
    QVariantMap SceneExtras(const QString& scene = {}) const;
    // Makes new nodes of that scene, or of the first one without a name, under `parent`. False when there is no such
    // scene.
    bool Build(Node* parent, const QString& scene = {}) const;
    // Makes the whole first scene below one new node: for a model, such as a border.
    Node* Instantiate(Node* parent) const;

    TexturePtr FindTexture(const QString& name) const;

 private:
    friend class BundleReader;
    struct Item;
    struct SceneItem;
    // Only the reader makes one.
    Bundle() = default;
    void BuildItem(const Item& item, Node* parent) const;
    const SceneItem* FindScene(const QString& name) const;

    QString _name;
    std::vector<Item> _items;
    std::vector<SceneItem> _scenes;
    QHash<QString, TexturePtr> _pictures;
};

}  // namespace engine
