/*
 * Answers for the build from the engine's settings, and for the device from its model, screen and
 * memory. The configured server name selects a NetType, which in turn selects the entry that the
 * addresses are read from. Unknown server and channel names fall back to a fixed choice instead of
 * failing. The version of the installed data is a stored preference, and reading it can first wipe
 * what is stored.
 */
#include "util/AppConst.h"

#include "engine/platform/Device.h"
#include "util/HttpConst.h"

namespace util {

namespace {

constexpr std::pair<const char*, AppChannel> kChannels[] = {{"PC", AppChannel::PC},
                                                            {"AppStore", AppChannel::AppStore},
                                                            {"HuaWei", AppChannel::HuaWei},
                                                            {"XiaoMi", AppChannel::XiaoMi},
                                                            {"Tencent", AppChannel::Tencent},
                                                            {"VIVO", AppChannel::VIVO},
                                                            {"OPPO", AppChannel::OPPO},
                                                            {"UC", AppChannel::UC},
                                                            {"Q360", AppChannel::Q360},
                                                            {"Marlux", AppChannel::Marlux},
                                                            {"Lenovo", AppChannel::Lenovo},
                                                            {"Honor", AppChannel::Honor},
                                                            {"DevelopTest", AppChannel::DevelopTest}};

// In the order of NetType: positions here are cast to the enum and back, so both must change
// together.
constexpr const char* kNets[] = {"lan", "test", "wan", "wang"};

QString Server(const char* kind) {
    // The setting holds one object per net, and in it one address per kind. Whatever is missing
    // yields an empty string.
    const QJsonObject servers = engine::Setting(QStringLiteral("servers")).toObject();
    const QJsonObject chosen = servers.value(QLatin1String(kNets[int(AppConst::UserNet())])).toObject();
    return chosen.value(QLatin1String(kind)).toString();
}

const engine::Preference<QString> kAppVersion{"app_version"};

}  // namespace

QString AppConst::Version() {
    return engine::Device::ApplicationVersion();
}
QString AppConst::ChannelName() {
    return engine::Setting(QStringLiteral("channel")).toString();
}

AppChannel AppConst::Channel() {
    const QString name = ChannelName();
    for (const auto& [text, channel] : kChannels) {
        if (name == QLatin1String(text)) return channel;
    }
    // The comparison minds upper and lower case, so "huawei" ends here too.
    return AppChannel::DevelopTest;
}

NetType AppConst::UserNet() {
    const QString name = engine::Setting(QStringLiteral("server")).toString();
    const auto found = std::find(std::begin(kNets), std::end(kNets), name);
    // "test" stands at position 1 and becomes NetType::test; a missing or unknown name becomes
    // wan.
    return found == std::end(kNets) ? NetType::wan : NetType(found - std::begin(kNets));
}

QString AppConst::WebUrl() {
    return Server("api");
}
QString AppConst::WebResource() {
    return Server("resource");
}
QByteArray AppConst::ResPassward() {
    return engine::Setting(QStringLiteral("imagePassword")).toString().toUtf8();
}
int AppConst::FurnitureZone() {
    return engine::Setting(QStringLiteral("furnitureZone")).toInt();
}

QString AppConst::SoftCode() {
    switch (engine::Device::Platform()) {
        case engine::Platform::IOS:
            return engine::Device::Model().trimmed().startsWith(u"iph", Qt::CaseInsensitive) ? QStringLiteral("ODc1")
                                                                                             : QStringLiteral("ODc0");
        case engine::Platform::Android: {
            const QSize screen = engine::Device::ScreenSize();
            // The diagonal in pixels over the dots per inch: 1920 x 1200 at 320 gives about 7.1
            // and the first code, 2400 x 1080 at 400 gives about 6.6 and the second.
            const double inches = std::hypot(screen.width(), screen.height()) / engine::Device::Dpi();
            return inches >= 7 ? QStringLiteral("ODc2") : QStringLiteral("ODc3");
        }
        default:
            return QStringLiteral("ODc4");
    }
}

int AppConst::MAX_TEX_PIXEL() {
    const int memory = engine::Device::MemoryMegabytes();
    // The limits belong to the lower step: 2048 MB still gives 1024, and 2049 gives 1536.
    return memory <= 1024 ? 512 : memory <= 2048 ? 1024 : 1536;
}

double AppConst::ViewScaleRatio() {
    // QSizeF keeps the division below from being one of integers. 1920 x 1080 gives 0.5625 and so
    // 1.0; 2400 x 1080 gives 0.45 and so 0.8.
    const QSizeF screen = engine::Device::ScreenSize();
    return float(screen.height() / screen.width()) > 0.5622189f ? 1.0 : 0.8;
}

bool AppConst::IsWideScreen() {
    const QSize screen = engine::Device::ScreenSize();
    // Whole numbers avoid rounding. Exactly 16:10 is not wide: 1920 x 1200 compares 19200 with
    // 19200.
    return screen.width() * 10 > screen.height() * 16;
}

QString AppConst::AppVersion() {
    // The flag is not cleared here, so while it is set each reading empties the preferences again.
    if (ResetVersion) {
        PasswordRecord = {};
        HttpConst::SetLocalUserInfo({});
        engine::Preferences::DeleteAll();
    }
    const QString version = kAppVersion();
    return version.isEmpty() ? QStringLiteral("0.0.0") : version;
}

void AppConst::SetAppVersion(const QString& version) {
    kAppVersion = version;
}

}  // namespace util
