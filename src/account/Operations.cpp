#include "account/Operations.h"

#include "engine/platform/Push.h"
#include "util/Gps.h"
#include "util/Util.h"

namespace account {

QString PasswordDigest(const QString& password) {
    return util::Util::md5(password + QString::number(password.size()));
}

void AddDeviceFields(engine::HttpRequest& form) {
    const auto& gps = util::GPS::Instance();
    net::AddField(form, QStringLiteral("registrationid"), std::optional(engine::Push::Instance().RegistrationId()));
    net::AddField(form, QStringLiteral("latitude"), util::GPS::Text(gps.Latitude()));
    net::AddField(form, QStringLiteral("longitude"), util::GPS::Text(gps.Longitude()));
}

void EndSession(models::IUserModel& user) {
    records::UserInfo info = user.LocalUserInfo();
    info.AuthKey.clear();
    info.IsTravel = true;
    user.SetLocalUserInfo(info);
}

}  // namespace account
