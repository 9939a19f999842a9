#include "util/IdentityHeaders.h"

#include <QHostAddress>

#include "util/AppConst.h"
#include "util/HttpConst.h"

namespace util {

QHash<QByteArray, QByteArray> IdentityHeaders(const QUrl& url) {
    QHash<QByteArray, QByteArray> headers{{"vorn-soft-code", AppConst::SoftCode().toUtf8()},
                                          {"vorn-dev-uniqid", HttpConst::devCode().toUtf8()},
                                          {"vorn-platform-id", HttpConst::platformId().toUtf8()},
                                          {"vorn-device-info", HttpConst::Device_info().toUtf8()},
                                          {"vorn-timestamp", QByteArray::number(HttpConst::Timestamp())},
                                          {"vorn-channel", AppConst::ChannelName().toUtf8()}};
    if (MayCarrySession(url)) headers["Cookie"] = "PHPSESSID=" + HttpConst::PHPSESSID.toUtf8();
    return headers;
}

bool IsPrivate(const QUrl& url) {
    if (url.scheme() == u"https") return true;
    return url.scheme() == u"http" && (QHostAddress(url.host()).isLoopback() || url.host() == u"localhost");
}

bool MayCarrySession(const QUrl& url) {
    const QUrl api(AppConst::WebUrl());
    if (IsPrivate(url)) return true;
    return url.host() == api.host() && url.port() == api.port() && url.scheme() == api.scheme();
}

}  // namespace util
