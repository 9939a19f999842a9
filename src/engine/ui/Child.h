#pragma once
#include <QQuickItem>

#include "engine/core/Log.h"

namespace engine {

// The item at a slash path of object names below root; an empty path is root itself. Looks through visual children,
// hidden ones too; items without a name do not count as a level.
QQuickItem* FindItem(QQuickItem* root, QStringView path);

// The same for an item of type T: the item at the path or, failing that, the first one below it. A missing child is
// logged once with its full path and gives null.
template <class T = QQuickItem>
T* Child(QQuickItem* root, QStringView path);

template <class T>
T* FirstOfType(QQuickItem* item) {
    if (!item) return nullptr;
    if (auto found = qobject_cast<T*>(item)) return found;
    for (QQuickItem* child : item->childItems()) {
        if (T* found = FirstOfType<T>(child)) return found;
    }
    return nullptr;
}

void LogMissingChild(const QQuickItem* root, QStringView path, const char* type);

template <class T>
T* Child(QQuickItem* root, QStringView path) {
    T* found = FirstOfType<T>(FindItem(root, path));
    if (!found) LogMissingChild(root, path, T::staticMetaObject.className());
    return found;
}

// Like Child, for children that a template may leave out.
template <class T = QQuickItem>
T* OptionalChild(QQuickItem* root, QStringView path) {
    return FirstOfType<T>(FindItem(root, path));
}

// The text of a label or control at a path. Tags for bold, size and colour are shown as such.
void SetText(QQuickItem* root, QStringView path, const QString& text);
QString GetText(QQuickItem* root, QStringView path);

}  // namespace engine
