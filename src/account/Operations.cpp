/*
 * Holds the steps that several ways of signing in and out share. EndSession notes in authorsWork
 * what was open, and the sign-in page later compares that with OpenWork to decide where the user
 * goes on.
 */
#include "account/Operations.h"

#include "engine/platform/Push.h"
#include "engine/scene/World.h"
#include "models/AccountSignals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Gps.h"
#include "util/Session.h"
#include "util/Util.h"

namespace account {

QString PasswordDigest(const QString& password) {
    // The length is appended before hashing: "abc" is hashed as "abc3".
    return util::Util::md5(password + QString::number(password.size()));
}

void AddDeviceFields(engine::HttpRequest& form) {
    const auto& gps = util::GPS::Instance();
    net::AddField(form, QStringLiteral("registrationid"), std::optional(engine::Push::Instance().RegistrationId()));
    net::AddField(form, QStringLiteral("latitude"), util::GPS::Text(gps.Latitude()));
    net::AddField(form, QStringLiteral("longitude"), util::GPS::Text(gps.Longitude()));
}

QObject* OpenWork() {
    // The room is still loading, so nobody has worked there yet.
    if (ui::ViewManager::Instance().Contains(ui::SceneLoadingViewUI())) return nullptr;
    const auto& scenes = engine::World::Instance().Scenes();
    // A loaded scene comes before an open tool; without either the result is null.
    if (!scenes.empty()) return scenes.front();
    return ui::UIManager::Instance().ContainsKey(ui::ShortCutToolViewUI().ViewType);
}

engine::Async<bool> EndSession(models::IUserModel& user) {
    records::UserInfo info = user.LocalUserInfo();
    engine::Async<bool> forgotten;
    // Without a key there is no session to end, so a second call finishes at once and sends no
    // signals.
    if (info.AuthKey.isEmpty()) {
        forgotten.Finish(true);
        return forgotten;
    }
    if (!util::Viewer().isEmpty()) authorsWork = OpenWork();
    net::endNotice.clear();
    // Only the key is emptied in the copy, so the other details are saved back unchanged.
    info.AuthKey.clear();
    user.SetLocalUserInfo(info);
    const auto tell = [] { engine::Inject<models::AccountRowsSignal2UI>()->Dispatch(); };
    tell();
    forgotten = user.Clear();
    // Informs them again, as the favourites are removed now.
    forgotten.Then(engine::Context::First(), [tell](bool) { tell(); });
    return forgotten;
}

}  // namespace account
