#include "account/Commands.h"

#include "data/SqlMgr.h"
#include "models/PageState.h"
#include "net/StonePackages.h"
#include "util/AppConst.h"
#include "util/Missing.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using data::SqlMgr;

namespace account {

namespace {

void Take(records::UserInfo& user, const MemberInfo& member) {
    if (!member.account.isEmpty()) user.Account = member.account;
    user.Nickname = member.nick_name;
    user.HeadImg = member.header;
    user.Mobile = member.mobile;
    user.Email = member.email;
    user.UserId = member.id;
    user.Contact = member.contact;
    user.ContactInfo = member.contact_info;
    user.EnterName = member.company;
    user.EnterAddress = member.com_addr;
    user.EnterLogo = member.com_logo;
}

}  // namespace

void VersionUpdateCmd::Execute() {
    if (util::Util::NetAvailable()) Hold(Run());
}

Task VersionUpdateCmd::Run() {
    const VersionUpdateResponse reply = co_await VersionUpdateService::Request();
    if (reply.status != 1 || !reply.data) co_return;
    const QString version = reply.data->version;
    const bool isNew =
        !version.isEmpty() && version != util::AppConst::Version() && version != _user->ServerVersionInfo().NewVersion;
    _user->ServerVersionInfo = {version, reply.data->update_info, isNew};
    Events::Broadcast(models::NewServerVersion);
}

Task GetMemberInfoCmd::Run() {
    util::Missing::Instance().Clear();
    const util::Session session;
    const GetMemberResponse reply = co_await GetMemberInfoService::Request();
    if (!session.Lasts()) co_return Fail();
    records::UserInfo user = _user->LocalUserInfo();
    // The same account as the last time goes on with what the device knows of it.
    if (Unanswered(reply) && !util::Owner().isEmpty()) co_return GoOn();
    if (reply.status != 1 || !reply.data || reply.data->account != util::Owner()) {
        co_await _user->Clear();
        if (!session.Lasts()) co_return Fail();
    }
    if (reply.status != 1 || !reply.data) {
        EndSession(*_user);
        _result->Dispatch(false);
        ShowRefusal(QStringLiteral("登录失败"), reply);
        co_return Fail();
    }
    models::PageState::ScenesDisorder = models::PageState::WallScenesDisorde = true;
    Take(user, *reply.data);
    _user->SetLocalUserInfo(user);
    auto& database = SqlMgr::Instance();
    database.Execute(
        QStringLiteral("update TCustomizeProduct set _owner = ? where _owner is null or _owner in ('', '0')"),
        {user.Account});
    database.Execute(QStringLiteral("update TSceneSavedCase set _owner = ? where _owner is null or _owner = ''"),
                     {user.Account});
    database.Execute(QStringLiteral("update THouseDesign set _owner = ? where _owner is null or _owner = ''"),
                     {user.Account});
    database.Execute(QStringLiteral("update TSceneShareCase set _owner = ? where _owner is null or _owner = ''"),
                     {user.Account});
    GoOn();
}

void GetMemberInfoCmd::GoOn() {
    _lists->Dispatch();
    _signedIn->Dispatch();
    _finish->Dispatch();
}

void LoginFinishCmd::Execute() {
    if (_user->LocalUserInfo().AuthKey.isEmpty()) return;  // the session has ended on the way
    const auto cloud = _user->ServerCloudStorage();
    const bool isFull = cloud.total_size > 0 && cloud.used_size >= cloud.total_size;  // else nobody has asked yet
    if (_user->AutoCloud() == 1 && !isFull) _backup->Dispatch(7);
    Hold(net::QueueCatalogue(this, true));
}

}  // namespace account
