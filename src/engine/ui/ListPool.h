#pragma once
#include <QPointer>
#include <QQmlComponent>
#include <QQuickItem>
#include <functional>
#include <unordered_map>
#include <vector>

namespace engine {

// A cell written inside of a page's template: `CellTemplate { name: "MenuSpace"; Item { height: 300 } }`.
class CellTemplate : public QObject {
    Q_OBJECT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(QQmlComponent* component MEMBER component)
    Q_CLASSINFO("DefaultProperty", "component")
 public:
    using QObject::QObject;
    QString name;
    QQmlComponent* component = nullptr;
};

// The unused cells of a list, by the name of their template.
class ListPool {
 public:
    // Cells lie in `content`; `list` is asked for its CellTemplates. `made` is called with each new cell.
    ListPool(const QObject& list, QQuickItem* content, std::function<void(QQuickItem* cell)> made)
        : _list(list), _content(content), _made(std::move(made)) {}

    // The size that the template gives; not valid when there is no such template.
    QSizeF SizeOf(const QString& name) { return KindOf(name).size; }
    // An unused cell, or null.
    QQuickItem* Take(const QString& name);
    QQuickItem* Make(const QString& name) { return Make(name, KindOf(name)); }
    void Return(const QString& name, QQuickItem* cell);
    // Hides the cells that found no new place since they were returned.
    void HideUnused();
    // Whether the cell is still in the list: a page may have destroyed it, or taken it away.
    bool Has(const QQuickItem* cell) const;

 private:
    struct Kind {
        QQmlComponent* component = nullptr;  // none: the name is the path of a template
        QSizeF size;
        std::vector<QPointer<QQuickItem>> unused;
    };
    Kind& KindOf(const QString& name);
    QQuickItem* Make(const QString& name, const Kind& kind);

    const QObject& _list;
    QQuickItem* _content;
    std::function<void(QQuickItem* cell)> _made;
    std::unordered_map<QString, Kind> _kinds;
    std::vector<std::pair<QString, QPointer<QQuickItem>>> _returned;  // returned cells that are not hidden yet
};

}  // namespace engine
