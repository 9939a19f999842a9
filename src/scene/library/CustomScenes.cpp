#include "scene/library/CustomScenes.h"

#include "data/Where.h"
#include "models/Signals.h"
#include "net/Downloaders.h"
#include "util/Session.h"

using data::SqlMgr, data::TScene;
using engine::Inject, engine::Task;

namespace scene {

Task SceneCustomPhoneCmd::Run() {
    const auto reply = co_await SceneCustomPhoneService::Request();
    if (reply.status == 1 && !reply.data.isEmpty()) Inject<models::SceneCustomPhoneSignal2UI>()->Dispatch(reply.data);
}

// What the device knows of a scene that stays, such as its download, stays too.
Task SceneCustomSyncCmd::Run() {
    const QString account = _user->LocalUserInfo().Account;
    const util::Session session;
    const auto reply = co_await SceneCustomSyncService::Request();
    if (reply.status != 1 || !reply.data) co_return;
    const QStringList stored = co_await _model->GetSceneCusteList();
    if (!session.Lasts()) co_return;
    QSet<QString> listed;
    for (const TScene& scene : *reply.data) listed << scene.id;
    for (const QString& id : stored) {
        auto gone = listed.contains(id) ? std::nullopt : SqlMgr::Instance().GetHouseSceneById(id);
        if (!gone) continue;
        gone->Delete();
        SqlMgr::Instance().DeleteRecord(*gone);
    }
    const Task storing = SqlMgr::Instance().UpdateTableDataCoroutine(*reply.data);
    co_await storing;
    if (storing.State()->IsBroken() || !session.Lasts()) co_return;
    SqlMgr::Instance().Execute(QStringLiteral("update TScene set _owner = ? where belong_id = 2"), {account});

    data::Where unseen;
    unseen.Add("belong_id = 2 and _is_see = 0");
    const QStringList ids = co_await unseen.Ids<TScene>();
    _home->InitNewList(records::ENewPage::SceneCustom, ids.join(u','));
    Inject<models::SceneSeeSignal2UI>()->Dispatch(records::ENewPage::SceneCustom);
    Inject<models::AccountRowsSignal2UI>()->Dispatch();
    co_await net::FetchNewPackages(this);
}

}  // namespace scene
