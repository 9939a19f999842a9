#pragma once
#include <QHash>
#include <QQuickItem>
#include <QUrl>
#include <memory>

namespace engine {

class HttpCall;

// A web page inside of the application. The desktop shows its texts and pictures; styles and scripts do nothing there,
// and links open in the browser.
class WebPage : public QQuickItem {
    Q_OBJECT
 public:
    // A later call replaces an earlier one.
    void Load(const QUrl& address, const QHash<QByteArray, QByteArray>& headers = {});
    Q_INVOKABLE void openLink(const QString& link);  // opens it in the browser; for a film it emits filmTapped instead

 Q_SIGNALS:
    void finished();
    void failed();
    void filmTapped(const QString& address);

 private:
    bool Show(const QByteArray& page);
    QUrl _address;
    std::shared_ptr<HttpCall> _call;
    QPointer<QQuickItem> _text;
};

}  // namespace engine
