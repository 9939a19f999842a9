/*
 * While it exists, it receives the addresses of a few schemes from QDesktopServices and notes them
 * as text in the order they come, for tests to check.
 */
#pragma once
#include <QDesktopServices>
#include <QUrl>

// Opens addresses in place of the system's browser.
class Browser : public QObject {
    Q_OBJECT
 public:
    Browser() {
        for (const char* scheme : kSchemes) QDesktopServices::setUrlHandler(scheme, this, "Open");
    }
    ~Browser() override {
        for (const char* scheme : kSchemes) QDesktopServices::unsetUrlHandler(scheme);
    }
    Q_INVOKABLE void Open(const QUrl& url) { opened << url.toString(); }
    QStringList opened;

 private:
    static constexpr const char* kSchemes[] = {"http", "https", "file", "javascript"};
};
