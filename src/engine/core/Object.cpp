#include "engine/core/Object.h"

#include <QCoreApplication>
#include <QQuickItem>

#include "engine/core/Component.h"
#include "engine/core/Task.h"

namespace engine {

void Retire(QObject* object) {
    object->blockSignals(true);
    for (QObject* child : object->findChildren<QObject*>()) child->blockSignals(true);
}

static Task DeleteIn(QObject*, int frames, QPointer<QObject> object) {
    while (frames-- > 0) co_await NextFrame{};
    if (object) object->deleteLater();
}

void Destroy(QObject* object, int frames) {
    if (!object) return;
    if (auto item = qobject_cast<QQuickItem*>(object)) {
        item->setVisible(false);
        item->setParentItem(nullptr);
    }
    object->setParent(nullptr);
    Retire(object);
    RefreshComponents(object);  // for nodes of a scene: the components of an item were told when it was hidden
    DeleteIn(qApp, frames, object);
}

}  // namespace engine
