#include "engine/scene/Node.h"

#include <QChildEvent>

#include "engine/core/Component.h"
#include "engine/scene/World.h"

namespace engine {

Node::Node(const QString& name, Node* parent) {
    setObjectName(name);
    setParent(parent);
}

void Node::childEvent(QChildEvent* event) {
    // A child that is being built or taken down is no complete Node any more; its address is enough to drop it.
    if (event->removed()) {
        std::erase_if(_children, [gone = event->child()](const QObject* child) { return child == gone; });
    } else if (event->added()) {
        if (auto node = qobject_cast<Node*>(event->child())) _children.push_back(node);
    }
    SceneChanged();
}

Node* Node::ParentNode() const {
    Node* above = Above();
    return qobject_cast<Scene*>(above) ? nullptr : above;
}

Scene* Node::GetScene() const {
    const Node* top = this;
    while (const Node* above = top->Above()) top = above;
    return qobject_cast<Scene*>(const_cast<Node*>(top));
}

QString Node::FullName() const {
    const Node* parent = ParentNode();
    return parent ? parent->FullName() + u'/' + Name() : Name();
}

void Node::SetLayer(const QString& name, bool withChildren) {
    _layer = name;
    SceneChanged();
    if (withChildren) {
        for (Node* child : _children) child->SetLayer(name);
    }
}

void Node::SetParentNode(Node* parent, bool keepWorld) {
    if (parent == Above()) return;
    for (const Node* n = parent; n; n = n->Above()) {
        if (n == this) return;  // would make a ring
    }
    const QMatrix4x4 world = LocalToWorld();
    const QQuaternion rotation = Rotation();
    setParent(parent);
    if (keepWorld) {
        const QMatrix4x4 local = parent ? parent->LocalToWorld().inverted() * world : world;
        _position = local.map(QVector3D());
        for (int k = 0; k < 3; ++k) _scale[k] = std::copysign(local.column(k).toVector3D().length(), _scale[k]);
        SetRotation(rotation);
    }
    RefreshComponents(this);  // the node may stand below an inactive one now
}

void Node::SetActive(bool active) {
    if (active == _active) return;
    _active = active;
    SceneChanged();
    RefreshComponents(this);
}

bool Node::ActiveInHierarchy() const {
    const Node* parent = Above();
    return _active && (!parent || parent->ActiveInHierarchy());
}

QMatrix4x4 Node::LocalMatrix() const {
    QMatrix4x4 m;
    m.translate(_position);
    m.rotate(_rotation);
    m.scale(_scale);
    return m;
}

QMatrix4x4 Node::LocalToWorld() const {
    const Node* parent = ParentNode();
    return parent ? parent->LocalToWorld() * LocalMatrix() : LocalMatrix();
}

void Node::SetPosition(QVector3D world) {
    SetLocalPosition(ParentNode() ? ParentNode()->ToLocal(world) : world);
}

QQuaternion Node::Rotation() const {
    return ParentNode() ? ParentNode()->Rotation() * _rotation : _rotation;
}

void Node::SetRotation(QQuaternion world) {
    SetLocalRotation(ParentNode() ? ParentNode()->Rotation().inverted() * world : world);
}

Node* Node::Find(const QString& pathOrName, bool inactiveToo) const {
    const auto allowed = [inactiveToo](const Node* n) { return inactiveToo || n->ActiveInHierarchy(); };
    const Node* at = this;
    for (const QString& name : pathOrName.split(u'/', Qt::SkipEmptyParts)) {
        const auto it = std::find_if(at->_children.begin(), at->_children.end(),
                                     [&](const Node* n) { return n->Name() == name && allowed(n); });
        at = it == at->_children.end() ? nullptr : *it;
        if (!at) break;
    }
    if (at) return const_cast<Node*>(at);
    for (Node* child : _children) {
        if (child->Name() == pathOrName && allowed(child)) return child;
        if (Node* found = child->Find(pathOrName, inactiveToo)) return found;
    }
    return nullptr;
}

void Node::Walk(const std::function<void(Node*)>& visit) {
    visit(this);
    const auto children = _children;
    for (Node* child : children) child->Walk(visit);
}

Node* Node::Clone(Node* parent) const {
    auto copy = new Node(Name(), parent ? parent : Above());
    copy->tag = tag;
    copy->_layer = _layer;
    copy->extras = extras;
    copy->_position = _position;
    copy->_rotation = _rotation;
    copy->_scale = _scale;
    copy->_mesh = _mesh;
    copy->_materials = _materials;
    copy->_active = _active;
    copy->_visible = _visible;
    copy->hitByRays = hitByRays;
    for (const Node* child : _children) child->Clone(copy);
    return copy;
}

}  // namespace engine
