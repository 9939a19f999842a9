/*
 * Builds the headers that tell a server which device and session a request comes from. The
 * device's values go to whatever address is asked for, while the session cookie and the user's key
 * are added only after MayCarrySession has compared the address with the configured servers. Two
 * of those servers must pass IsPrivate as well.
 */
#include "util/IdentityHeaders.h"

#include <QHostAddress>

#include "engine/platform/Device.h"
#include "util/AppConst.h"
#include "util/HttpConst.h"

namespace util {

QHash<QByteArray, QByteArray> IdentityHeaders(const QUrl& url, const QString& key) {
    QHash<QByteArray, QByteArray> headers{{"vorn-soft-code", AppConst::SoftCode().toUtf8()},
                                          {"vorn-dev-uniqid", HttpConst::devCode().toUtf8()},
                                          {"vorn-platform-id", HttpConst::platformId().toUtf8()},
                                          {"vorn-device-info", HttpConst::Device_info().toUtf8()},
                                          {"vorn-timestamp", QByteArray::number(HttpConst::Timestamp())},
                                          {"vorn-channel", AppConst::ChannelName().toUtf8()}};
    if (!MayCarrySession(url)) return headers;
    headers["Cookie"] = "PHPSESSID=" + HttpConst::PHPSESSID.toUtf8();
    if (!key.isEmpty()) headers["vorn-auth-key"] = key.toUtf8();
    return headers;
}

bool IsPrivate(const QUrl& url) {
    if (url.scheme() == u"https") return true;
    // QHostAddress does not resolve names, so "localhost" has to be compared as text.
    return url.scheme() == u"http" && (QHostAddress(url.host()).isLoopback() || url.host() == u"localhost");
}

bool MayCarrySession(const QUrl& url) {
    // A port left out counts as the usual one: https without a port matches https with 443.
    const int usual = url.scheme() == u"https" ? 443 : 80;
    const auto isOn = [&](const QUrl& server) {
        return url.scheme() == server.scheme() && url.host() == server.host() && url.port(usual) == server.port(usual);
    };
    if (isOn(AppConst::WebUrl())) return true;
    return IsPrivate(url) &&
           (isOn(AppConst::WebResource()) || isOn(engine::Setting(QStringLiteral("slabCatalogue")).toString()));
}

}  // namespace util
