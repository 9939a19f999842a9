#include "engine/core/Object.h"

#include <QQuickItem>

#include "engine/core/Component.h"

namespace engine {

void Retire(QObject* object) {
    object->blockSignals(true);
    for (QObject* child : object->findChildren<QObject*>()) child->blockSignals(true);
}

void Destroy(QObject* object) {
    if (!object) return;
    if (auto item = qobject_cast<QQuickItem*>(object)) {
        item->setVisible(false);
        item->setParentItem(nullptr);
    }
    object->setParent(nullptr);
    Retire(object);
    RefreshComponents(object);  // those of an item know since it was hidden
    object->deleteLater();
}

}  // namespace engine
