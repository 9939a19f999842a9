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

// With the key of the last time. Refused, the user signs in anew; without an answer he stays signed in, with what the
// device has, if it knows whose the key is.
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
        // The splash page leads to the sign-in page. It does not wait for long, though: he may be anywhere by now.
        if (ui::ViewManager::Instance().Contains(ui::LoginStarUI())) {
            EndSession(*_user);
            _result->Dispatch(false);
        } else if (!reply.SessionEnded()) {  // that is told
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

// With what the user has typed. The account's other details come with the chain that follows.
template <class TRequest, Name title>
class SignInCmd : public Command {
    void Execute() override {
        _exit->AddListener(this, [this] { Fail(); });  // who closes the page waits no longer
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
        // Nothing of the last account stands beside the new key, and nobody owns it until the member info tells.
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

// The first password of an account; then the device knows what the server knows of it.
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

// Sends what the signal carries and hands the reply to the pages.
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
