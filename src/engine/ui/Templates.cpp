/*
 * Keeps one QML engine and builds items with it. A path becomes a resource URL, the component
 * there is begun, gets its parent and properties, and is completed only then. Names registered
 * through Templates pass through one set, so that a second registration does nothing.
 */
#include "engine/ui/Templates.h"

#include <QFile>
#include <QQmlComponent>
#include <QQmlContext>
#include <set>

#include "engine/core/Log.h"

namespace engine {

namespace {
QUrl UrlOf(const QString& path) {
    return QUrl(QStringLiteral("qrc:/") + path + QStringLiteral(".qml"));
}
}  // namespace

QQmlEngine& Templates::Engine() {
    static QPointer<QQmlEngine> engine;
    if (!engine) {
        engine = new QQmlEngine;
        // The engine waits for its threads, which are told to end only while there is an application: so it is
        // deleted before the application is gone.
        qAddPostRoutine([] { delete engine; });
        engine->setOutputWarningsToStandardError(true);
    }
    return *engine;
}

bool Templates::Exists(const QString& path) {
    // QFile wants ":/…" where QML wants "qrc:/…".
    return QFile::exists(u':' + UrlOf(path).path());
}

QQuickItem* Templates::Create(const QString& path, QQuickItem* parent, const QVariantMap& properties) {
    if (!Exists(path)) {
        LogOnce(QStringLiteral("no template \"%1\"").arg(path));
        return nullptr;
    }
    QQmlComponent component(&Engine(), UrlOf(path));
    return Create(component, parent, properties);
}

QQuickItem* Templates::Create(QQmlComponent& component, QQuickItem* parent, const QVariantMap& properties) {
    QQmlContext* context = component.creationContext();
    // A component declared in a template brings its context, so its bindings see the names around
    // it; one made from a path has none and gets the root context.
    QObject* made = component.beginCreate(context ? context : Engine().rootContext());
    auto item = qobject_cast<QQuickItem*>(made);
    if (!item) {
        const QString path = component.url().path().mid(1).remove(QStringLiteral(".qml"));
        LogOnce(QStringLiteral("template \"%1\": %2")
                    .arg(path, made ? QStringLiteral("its root is no item") : component.errorString()));
        delete made;
        return nullptr;
    }
    // With a parent, the item is never collected as garbage by Qt Quick.
    item->setParent(parent ? static_cast<QObject*>(parent) : &Engine());
    item->setParentItem(parent);
    // Set before completeCreate, so that they are there when componentComplete runs; UISlider, for
    // one, fits its value to its range then.
    for (auto it = properties.begin(); it != properties.end(); ++it) item->setProperty(it.key().toUtf8(), it.value());
    component.completeCreate();
    return item;
}

void Templates::RegisterFile(const char* name, const QString& resource) {
    if (IsNew(name)) qmlRegisterType(QUrl(QStringLiteral("qrc:/") + resource), "Stone", 1, 0, name);
}

bool Templates::IsNew(const char* name) {
    static std::set<std::string> known;
    // `second` tells whether the name was missing until now.
    return known.insert(name).second;
}

void Templates::Trim() {
    Engine().trimComponentCache();
}

}  // namespace engine
