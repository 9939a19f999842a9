#include "engine/core/Component.h"

#include <QVariant>

#include "engine/core/FrameLoop.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"

namespace engine {

bool IsActiveObject(const QObject* object) {
    if (!object) return false;
    if (auto item = qobject_cast<const QQuickItem*>(object)) return item->isVisible();
    const QVariant active = object->property("activeInHierarchy");
    return !active.isValid() || active.toBool();
}

Component::Component(QObject* carrier, int hooks) : QObject(carrier), _hooks(hooks) {
    // The first frame enables the component: in this constructor its virtual hooks are not there yet.
    FrameLoop::Instance().Add(this);
}

Component::~Component() {
    FrameLoop::Instance().Remove(this);
}

void Component::Watch() {
    if (parent() == _watched) return;
    disconnect(_watch);
    _watched = parent();
    if (auto item = qobject_cast<QQuickItem*>(parent())) {
        _watch = connect(item, &QQuickItem::visibleChanged, this, [this] { Refresh(); });
    }
}

void Component::SetEnabled(bool enabled) {
    _enabled = enabled;
    Refresh();
}

void Component::Refresh() {
    Watch();
    const bool active = _enabled && InService(this) && IsActiveObject(parent());
    if (active == _active) return;
    _active = active;
    Guard(this, active ? "OnEnable" : "OnDisable", [&] { active ? OnEnable() : OnDisable(); });
    FrameLoop::Instance().Wake();
}

void RefreshComponents(QObject* object) {
    auto found = object->findChildren<Component*>();
    if (auto itself = qobject_cast<Component*>(object)) found << itself;
    const std::vector<QPointer<Component>> components(found.begin(), found.end());  // their hooks may remove others
    for (const auto& component : components) {
        // A component that no frame has seen yet may still be under construction.
        if (component && component->_watched) component->Refresh();
    }
}

}  // namespace engine
