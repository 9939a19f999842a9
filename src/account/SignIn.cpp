#include "account/Commands.h"
#include "account/Register.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/Session.h"

using namespace engine;
using namespace models;

namespace account {

namespace {

// Signs in with the stored key. If the server refuses it, the user must sign in again. Without an answer he stays
// signed in, with the data on the device, if the device knows whose key it is.
class AutoLoginCmd : public TaskCommand {
    Task Run() override {
        const util::Session session;
        const net::ResponseBase reply = co_await net::Ask<AutoLoginRequest>();
        if (!session.Lasts()) co_return;
        if (Unanswered(reply) && !util::Viewer().isEmpty()) co_return _finish->Dispatch();
        const bool success = reply.status == 1;
        if (success) {
            util::AnalyticsMgr::TrackEventWithLabel("软件启动", "启动自动账号进入");
            _result->Dispatch(true);
            co_return _chain->Dispatch();
        }
        // While the splash page is open, it opens the sign-in page. But it does not wait for long, so the user may be
        // anywhere when the answer comes.
        if (ui::ViewManager::Instance().Contains(ui::LoginStarUI())) {
            EndSession(*_user);
            _result->Dispatch(false);
        } else if (!reply.SessionEnded()) {  // after an ended session, the user has been told already
            Inject<LogoutOtherSignal2Cmd>()->Dispatch();
        }
    }
    Inject<IUserModel> _user;
    Inject<LoginResultSignal2UI> _result;
    Inject<LoginInitSignal2Cmd> _chain;
    Inject<LoginInitFinishSignal2UI> _finish;
};

class QuickExperienceCommand : public Command {
    void Execute() override {
        records::UserInfo user = _user->LocalUserInfo();
        user.AuthKey.clear();
        user.UserId = kNobody;
        _user->SetLocalUserInfo(user);
        _result->Dispatch(true);
    }
    Inject<IUserModel> _user;
    Inject<LoginResultSignal2UI> _result;
};

// Signs in with the data that the user has typed. The chain that follows fetches the other details of the account.
template <class TRequest, Name title>
class SignInCmd : public Command {
    void Execute() override {
        _exit->AddListener(this, [this] { Fail(); });  // the user has closed the page
        Hold(Run());
    }
    Task Run() {
        const auto typed = Arg<typename TRequest::RequestData>();
        const LoginResponse reply = co_await net::Ask<TRequest>(typed);
        if (reply.status != 1 || !reply.data || reply.data->auth_key.isEmpty()) {
            _result->Dispatch(false);
            ShowRefusal(QString::fromUtf8(title.text), reply);
            co_return Fail();
        }
        // Removes all details of the last account. Nothing belongs to the new one before GetMemberInfoCmd has asked who
        // it is.
        _user->SetLocalUserInfo({.Account = typed.account, .AuthKey = reply.data->auth_key, .UserId = kNobody});
        _result->Dispatch(true);
        _chain->Dispatch();
    }
    Inject<IUserModel> _user;
    Inject<LoginResultSignal2UI> _result;
    Inject<LoginInitSignal2Cmd> _chain;
    Inject<LoginExitSignal4UI> _exit;
};
using LoginBySmsCmd = SignInCmd<LoginBySmsRequest, "动态密码登录">;
using LoginByPasswordCmd = SignInCmd<LoginByPasswordRequest, "登录失败">;

// Sets the first password of an account; then the sign-in chain fetches the account's details.
class SetPasswordCmd : public TaskCommand {
    Task Run() override {
        const util::Session session;
        const net::ResponseBase reply = co_await net::Ask<SetPasswordRequest>(Arg<SetPasswordRequestData>());
        if (!session.Lasts()) co_return Fail();
        _result->Dispatch(reply.status == 1);
        if (reply.status == 1) co_return _chain->Dispatch();
        ShowRefusal(QStringLiteral("密码设置失败"), reply);
        Fail();
    }
    Inject<LoginResultSignal2UI> _result;
    Inject<LoginInitSignal2Cmd> _chain;
};

// Sends the signal's parameters to the server, and gives the reply to the pages.
template <class TRequest, class TSignal>
class AskCmd : public TaskCommand {
    Task Run() override {
        const auto reply = co_await net::Ask<TRequest>(Arg<typename TRequest::RequestData>());
        _answer->Dispatch(reply);
    }
    Inject<TSignal> _answer;
};
using VerifyCodeCmd = AskCmd<VerifyCodeRequest, VerifyCodeSignal2UI>;
using ChangePasswordCmd = AskCmd<ChangePasswordRequest, ChangePasswordSignal2UI>;

}  // namespace

void BindSignIn(Context& context) {
    context.BindCommands<AutoLoginSignal4Cmd, AutoLoginCmd>();
    context.BindCommands<QuickExperienceSignal4Cmd, QuickExperienceCommand>();
    context.BindCommands<SmsLoginSignal2Cmd, LoginBySmsCmd>();
    context.BindCommands<PassswordLoginSignal2Cmd, LoginByPasswordCmd>();
    context.BindCommands<SetPassswordSignal2Cmd, SetPasswordCmd>();
    context.BindCommands<VerifyCodeSignal2Cmd, VerifyCodeCmd>();
    context.BindCommands<ChangePasswordSignal2Cmd, ChangePasswordCmd>();
    context.BindCommands<LoginInitSignal2Cmd, GetMemberInfoCmd>();
}

}  // namespace account
