#pragma once
#include <QQmlEngine>
#include <QQuickItem>
#include <QVariantMap>

#include "engine/core/Inject.h"

namespace engine {

// Makes items from templates: QML files compiled in as resources and named by their path without ending, such as
// "UI/Login/LoginStarView". The C++ classes and shared widgets that they use are all in the QML module "Stone".
//
// The means of Qt Quick are used as they are. To move an item into another one, call setParentItem, which says where it
// is drawn, and setParent, which says with whom it is deleted. To drop one item onto another, set `Drag.active` on the
// first and put a `DropArea` into the second.
class Templates {
 public:
    static QQmlEngine& Engine();

    // A new item under `parent`, which then owns it. Null when there is no such template or it has errors: the path
    // and the errors are logged once.
    static QQuickItem* Create(const QString& path, QQuickItem* parent, const QVariantMap& properties = {});
    template <class T>
    static T* Create(const QString& path, QQuickItem* parent, const QVariantMap& properties = {}) {
        return qobject_cast<T*>(Create(path, parent, properties));
    }
    // The same from a component that a template declares inside of itself.
    static QQuickItem* Create(QQmlComponent& component, QQuickItem* parent, const QVariantMap& properties = {});
    static bool Exists(const QString& path);

    // Makes a C++ class known to templates under its own name, or a widget written in QML (":/…" file). Once is enough:
    // a name that is known already is passed over.
    template <class T>
    static void Register(const char* name) {
        if (IsNew(name)) qmlRegisterType<T>("Stone", 1, 0, name);
    }
    static void RegisterFile(const char* name, const QString& resource);
    static bool IsNew(const char* name);  // true once for each name

    // Drops compiled templates that no living item uses.
    static void Trim();
};

// Binds the class V of a page to `name`, by which templates know it, and to the mediator M, which each such page gets.
template <class V, class M>
void BindPage(Context& context, const char* name) {
    Templates::Register<V>(name);
    context.BindView<V, M>();
}

}  // namespace engine
