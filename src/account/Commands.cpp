#include "account/Commands.h"

#include "data/SqlMgr.h"
#include "models/AppSignals.h"
#include "models/PageState.h"
#include "ui/TipsBox.h"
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

bool TakeVersion(const VersionUpdateResponse& reply) {
    if (reply.status != 1 || !reply.data) return false;
    const Inject<models::IUserModel> user;
    const QString version = reply.data->version;
    const bool isNew =
        !version.isEmpty() && version != util::AppConst::Version() && version != user->ServerVersionInfo().NewVersion;
    user->ServerVersionInfo = {version, reply.data->update_info, isNew};
    Events::Broadcast(models::NewServerVersion);
    return true;
}

Task VersionUpdateCmd::Run() {
    if (!util::Util::NetAvailable()) co_return;
    const VersionUpdateResponse reply = co_await net::Ask<VersionUpdateRequest>();
    TakeVersion(reply);
}

Task GetMemberInfoCmd::Run() {
    util::Missing::Instance().Clear();
    const util::Session session;
    const GetMemberResponse reply = co_await net::Ask<GetMemberInfoRequest>();
    if (!session.Lasts()) co_return Fail();
    // No answer, but the account is the same as last time: go on with the data on the device.
    if (Unanswered(reply) && !util::Viewer().isEmpty()) co_return GoOn();
    const auto giveUp = [this] {
        EndSession(*_user);
        _result->Dispatch(false);
        Fail();
    };
    if (reply.status != 1 || !reply.data) {
        giveUp();
        co_return ShowRefusal(QStringLiteral("登录失败"), reply);
    }
    records::UserInfo user = _user->LocalUserInfo();
    Take(user, *reply.data);
    if (const QString last = util::Author(); user.Account != last) {
        const auto isSaved = std::make_shared<std::optional<bool>>();
        if (!last.isEmpty() && authorsWork) _saveWork->Dispatch(isSaved);
        while (isSaved.use_count() > 1) co_await NextFrame{};
        if (*isSaved == false) co_return giveUp();
        if (*isSaved) ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("未保存的设计已存入上一个帐号"));
        co_await _user->Clear();
        if (!session.Lasts()) co_return Fail();
        if (!last.isEmpty()) _user->ForgetAuthor();
    } else {
        authorsWork = nullptr;
    }
    models::PageState::ScenesDisorder = models::PageState::WallScenesDisorde = true;
    _user->SetLocalUserInfo(user);
    for (const char* table : {"TCustomizeProduct", "TSceneSavedCase", "THouseDesign", "TSceneShareCase"}) {
        SqlMgr::Instance().Execute(
            QStringLiteral("update %1 set _owner = ? where _owner is null or _owner in ('', '0')")
                .arg(QLatin1String(table)),
            {user.Account});
    }
    GoOn();
}

void GetMemberInfoCmd::GoOn() {
    _signedIn->Dispatch();
    _finish->Dispatch();
}

}  // namespace account
