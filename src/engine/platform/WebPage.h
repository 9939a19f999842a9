#pragma once
#include <QHash>
#include <QQuickItem>
#include <QUrl>

namespace engine {

// A web page inside of the application. The desktop has none: there IsSupported is false, and every page fails.
class WebPage : public QQuickItem {
    Q_OBJECT
 public:
    using QQuickItem::QQuickItem;
    static bool IsSupported();
    void Load(const QUrl& address, const QHash<QByteArray, QByteArray>& headers = {});

 Q_SIGNALS:
    void finished();
    void failed();
};

}  // namespace engine
