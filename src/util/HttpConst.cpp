/*
 * Supplies what requests tell the server about the user and the device, and computes their
 * signature. The stored user is split: the record goes into a plain preference without its
 * AuthKey, and the key into a protected one. SetLocalUserInfo divides the two and LocalUserInfo
 * joins them again, so both must change together. Sign draws on the device code, the platform code
 * and the token.
 */
#include "util/HttpConst.h"

#include "engine/platform/Device.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/SignTools.h"
#include "util/TimeUtil.h"

namespace util {

namespace {

const engine::Preference<records::UserInfo> kUser{"local_user_info"};
// The same name as above, but in the protected store, and holding only the key.
const engine::ProtectedPreference kAuthKey{"local_user_info"};
const engine::Preference<QString> kDevCode{"devcode"};

}  // namespace

QString HttpConst::devCode() {
    switch (engine::Device::Platform()) {
        case engine::Platform::IOS:
            return {};
        case engine::Platform::Android:
            if (const QString id = engine::Device::UniqueId(); !id.isEmpty()) return id;
            [[fallthrough]];
        default:
            // Made once and then kept, so later calls give the same code until the preferences are
            // emptied.
            if (kDevCode().isEmpty()) kDevCode = FileUtil::GenerateGuid();
            return kDevCode();
    }
}

QString HttpConst::dev_ident() {
    return engine::Device::Platform() == engine::Platform::IOS ? QString() : engine::Device::Serial();
}

QString HttpConst::platformId() {
    switch (engine::Device::Platform()) {
        case engine::Platform::IOS:
            return QStringLiteral("38");
        case engine::Platform::Android:
            return QStringLiteral("1");
        default:
            return QStringLiteral("39");
    }
}

QString HttpConst::Device_info() {
    using engine::Device;
    // The members travel in this order, which Qt's JSON objects would not keep.
    const std::pair<const char*, QString> members[] = {{"device_model", Device::Model()},
                                                       {"device_type", Device::Kind()},
                                                       {"operating_system", Device::SystemText()},
                                                       {"device_identification", Device::UniqueId()}};
    QByteArrayList json;
    for (const auto& [name, value] : members) {
        // QJsonDocument takes no bare string, so the value is wrapped in an array for quoting and
        // the brackets are cut off: ["A1"] has 6 characters, and the 4 from position 1 are "A1"
        // with its quotes.
        const QByteArray quoted = QJsonDocument(QJsonArray{value}).toJson(QJsonDocument::Compact);
        json << '"' + QByteArray(name) + "\":" + quoted.mid(1, quoted.size() - 2);
    }
    // Encoded twice, so a reader has to decode twice.
    return QString::fromLatin1(('{' + json.join(',') + '}').toBase64().toBase64());
}

int HttpConst::Timestamp() {
    return TimeUtil::DateTimeToUnixTimestamp(QDateTime::currentDateTime());
}

// The time is passed in, so that a caller can send the very number that was signed.
QString HttpConst::Sign(int timestamp) {
    const QString time = QString::number(timestamp), device = devCode(), soft = AppConst::SoftCode();
    const QString parameters = SignTools::GetParamSrc({{QStringLiteral("dev_code"), device},
                                                       {QStringLiteral("dev_ident"), dev_ident()},
                                                       {QStringLiteral("soft_code"), soft},
                                                       {QStringLiteral("timestamp"), time},
                                                       {QStringLiteral("token"), Token}});
    // The inner value joins device, soft code, time and token without separators. Their order is
    // part of the signature.
    return SignTools::MD5Encrypt16(parameters + SignTools::MD5Encrypt16(device + soft + time + Token));
}

QString HttpConst::AuthKey() {
    return kAuthKey();
}

records::UserInfo HttpConst::LocalUserInfo() {
    records::UserInfo user = kUser();
    user.AuthKey = AuthKey();
    return user;
}

void HttpConst::SetLocalUserInfo(const records::UserInfo& user) {
    records::UserInfo open = user;
    // Cleared before the record is stored, so the key does not reach the plain preference.
    open.AuthKey.clear();
    kUser = open;
    kAuthKey = user.AuthKey;
    // An empty viewer leaves the last account as it was.
    if (const QString viewer = Viewer(); !viewer.isEmpty()) LastAccount = viewer;
}

}  // namespace util
