#include "scene/library/CustomScenes.h"

#include "data/Owners.h"
#include "data/Where.h"
#include "models/AccountSignals.h"
#include "net/Downloaders.h"
#include "scene/library/Commands.h"
#include "util/Session.h"

using data::SqlMgr, data::TScene;
using engine::Inject, engine::Task;

namespace scene {

Task SceneCustomPhoneCmd::Run() {
    const auto reply = co_await net::Ask<CustomPhoneRequest>();
    if (reply.status == 1 && !reply.data.isEmpty()) Inject<models::SceneCustomPhoneSignal2UI>()->Dispatch(reply.data);
}

// Replaces the account's custom scenes by those that the server lists. A scene that stays keeps what only the device
// knows, such as its download. Scenes of other accounts stay, too.
Task SceneCustomSyncCmd::Run() {
    const QString account = util::Viewer();
    const util::Session session;
    auto reply = co_await net::Ask<SceneCustomSyncRequest>();
    if (reply.status != 1 || !reply.data) co_return;
    const QStringList stored = co_await _model->GetSceneCusteList();
    if (!session.Lasts()) co_return;
    QStringList listed;
    for (TScene& scene : *reply.data) {
        scene._owner = account;
        listed << scene.id;
    }
    QStringList gone = stored;
    gone.removeIf([&listed](const QString& id) { return listed.contains(id); });
    co_await data::LeaveOwners(this, gone, account);
    if (!session.Lasts()) co_return;
    const Task storing = SqlMgr::Instance().UpdateTableDataCoroutine(std::move(*reply.data));
    co_await storing;
    if (storing.State()->IsBroken() || !session.Lasts()) co_return;
    co_await data::JoinOwners(this, listed, account);

    data::Where unseen;
    unseen.Add("belong_id = 2 and _is_see = 0");
    unseen.Add(data::kAmongOwners, {account});
    const QStringList ids = co_await unseen.Ids<TScene>();
    _home->InitNewList(records::ENewPage::SceneCustom, ids.join(u','));
    Inject<models::SceneSeeSignal2UI>()->Dispatch(records::ENewPage::SceneCustom);
    Inject<models::AccountRowsSignal2UI>()->Dispatch();
    const bool hasNew =
        std::any_of(listed.begin(), listed.end(), [&](const QString& id) { return !stored.contains(id); });
    if (hasNew) co_await SyncSceneHearts(this);  // their favourites may have come before them
    co_await net::FetchNewPackages(this);
}

}  // namespace scene
