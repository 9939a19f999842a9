#include "engine/platform/Device.h"

#include <QCryptographicHash>
#include <QFile>
#include <QGuiApplication>
#include <QHash>
#include <QJsonDocument>
#include <QNetworkInformation>
#include <QScreen>
#include <QStandardPaths>
#include <QSysInfo>
#include <QVariant>

#include "engine/core/Log.h"
#include "engine/ui/Stage.h"

namespace engine {

namespace {

QHash<QString, QVariant>& Overrides() {
    static QHash<QString, QVariant> values;
    return values;
}

template <class T>
T Or(const char* name, T value) {
    const QVariant set = Overrides().value(QLatin1String(name));
    return set.isValid() ? set.value<T>() : value;
}

// These two are kept, because the system reads a file for each.
const QString& Product() {
    static const QString name = QSysInfo::prettyProductName();
    return name;
}

const QString& MachineDigest() {
    static const QString digest = [] {
        const QByteArray id = QSysInfo::machineUniqueId();
        return id.isEmpty() ? QString()
                            : QString::fromLatin1(QCryptographicHash::hash(id, QCryptographicHash::Md5).toHex());
    }();
    return digest;
}

}  // namespace

void Device::Override(const QString& name, const QVariant& value) {
    if (value.isValid())
        Overrides()[name] = value;
    else
        Overrides().remove(name);
}

Platform Device::Platform() {
    static const QHash<QString, engine::Platform> names{{"android", Platform::Android},
                                                        {"ios", Platform::IOS},
                                                        {"windows", Platform::WindowsPlayer},
                                                        {"editor", Platform::Editor},
                                                        {"other", Platform::Other}};
    return names.value(Or("platform", Setting("platform").toString()), Platform::Android);
}

QString Device::Model() {
    return Or("model", Product());
}
QString Device::Kind() {
    return Or("kind", QStringLiteral("Handheld"));
}
QString Device::SystemText() {
    return Or("system", QString(Product() + u' ' + QSysInfo::kernelVersion()));
}

QString Device::UniqueId() {
    return Or("uniqueId", MachineDigest());
}
QString Device::Serial() {
    return Or("serial", QStringLiteral("unknown"));
}

int Device::MemoryMegabytes() {
    static const int memory = [] {
        QFile info(QStringLiteral("/proc/meminfo"));
        const QByteArray first = info.open(QIODevice::ReadOnly) ? info.readLine() : QByteArray();
        const int kilobytes = first.simplified().split(' ').value(1).toInt();
        return kilobytes > 0 ? kilobytes / 1024 : 4096;
    }();
    return Or("memory", memory);
}

QSize Device::ScreenSize() {
    const Stage* window = Stage::Current();
    return Or("screenSize", window ? window->size() * window->devicePixelRatio() : QSize(2048, 1536));
}

double Device::Dpi() {
    const QScreen* screen = qGuiApp ? qGuiApp->primaryScreen() : nullptr;
    return Or("dpi", screen ? screen->physicalDotsPerInch() : 264.0);
}

Reachability Device::Reachability() {
    const QString set = Or("reachability", Setting("reachability").toString());
    if (set == u"none") return Reachability::None;
    if (set == u"carrier") return Reachability::Carrier;
    if (set == u"local") return Reachability::Local;
    static const bool loaded = QNetworkInformation::loadDefaultBackend();
    const auto info = loaded ? QNetworkInformation::instance() : nullptr;
    if (!info) return Reachability::Local;
    if (info->reachability() == QNetworkInformation::Reachability::Disconnected) return Reachability::None;
    return info->transportMedium() == QNetworkInformation::TransportMedium::Cellular ? Reachability::Carrier
                                                                                     : Reachability::Local;
}

QString Device::PersistentPath() {
    return Or("persistentPath", QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
}
QString Device::CachePath() {
    return Or("cachePath", QStandardPaths::writableLocation(QStandardPaths::CacheLocation));
}
QString Device::AlbumPath() {
    return Or("albumPath",
              QStandardPaths::writableLocation(QStandardPaths::PicturesLocation) + QStringLiteral("/石间"));
}
QString Device::ApplicationVersion() {
    return Or("version", Setting("version").toString());
}

QJsonValue Setting(const QString& name) {
    static const QJsonObject settings = [] {
        QJsonObject all;
        for (const QString& path : {QStringLiteral(":/settings.json"), qEnvironmentVariable("STONE_SETTINGS")}) {
            if (path.isEmpty()) continue;
            QFile file(path);
            QJsonParseError error;
            const QJsonObject object = file.open(QIODevice::ReadOnly)
                                           ? QJsonDocument::fromJson(file.readAll(), &error).object()
                                           : QJsonObject();
            if (object.isEmpty()) LogError(QStringLiteral("no settings in %1").arg(path));
            for (auto it = object.begin(); it != object.end(); ++it) all[it.key()] = it.value();
        }
        return all;
    }();
    const QVariant set = Overrides().value(name);
    return set.isValid() ? QJsonValue::fromVariant(set) : settings.value(name);
}

}  // namespace engine
