#include "engine/platform/Share.h"

#include <QDateTime>
#include <QDesktopServices>
#include <QDir>
#include <QUrl>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"

namespace engine {

bool Share(ShareTo app, const SharedItem& item) {
    const QString name = app == ShareTo::Chat       ? QStringLiteral("微信好友")
                         : app == ShareTo::Timeline ? QStringLiteral("朋友圈")
                                                    : QStringLiteral("QQ");
    const QString folder =
        QStringLiteral("%1/分享/%2 %3")
            .arg(Device::AlbumPath(), QDateTime::currentDateTime().toString(QStringLiteral("yyyy-MM-dd HH.mm.ss.zzz")),
                 name);
    QStringList lines{item.title, item.text, item.link};
    lines.removeAll({});

    bool done = QDir().mkpath(folder);
    if (done && !lines.isEmpty()) {
        done = WriteWhole(folder + QStringLiteral("/分享.txt"), lines.join(u'\n').toUtf8() + '\n');
    }
    if (!item.picture.isEmpty()) done = done && !CopyInto(folder, item.picture).isEmpty();
    if (done) return true;
    QDir(folder).removeRecursively();
    LogError(QStringLiteral("not shared: %1").arg(folder));
    return false;
}

bool OpenInBrowser(const QString& address) {
    const QUrl url(address, QUrl::StrictMode);
    if (url.isValid() && !url.host().isEmpty() && (url.scheme() == u"http" || url.scheme() == u"https")) {
        return QDesktopServices::openUrl(url);
    }
    LogError(QStringLiteral("no web address: %1").arg(address));
    return false;
}

}  // namespace engine
