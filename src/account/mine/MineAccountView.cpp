#include "account/mine/MineAccountView.h"

#include <QRegularExpression>

#include "account/CodeButton.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "ui/TipsBox.h"
#include "util/EventTracker.h"
#include "util/Util.h"
#include "util/VerifyUtil.h"

using namespace engine;
using ui::TipsBox;

namespace account {

namespace {

const QString kPassword = QStringLiteral("密码修改");
constexpr util::EventTracker Track{"个人中心"};

void Tell(const QString& message) {
    TipsBox::CreatTipbox(message, kPassword);
}

QString Editor(QStringView name) {
    return QStringLiteral("PassWordEditor/Content/%1").arg(name);
}
const char16_t* const kPasswords[] = {u"Pass1", u"Pass2"};

}  // namespace

void MineAccountView::OnCreate() {
    WireRow(u"Password", "进入设置密码", [this] { OpenEditor(); });
    WireRow(u"Exit", "尝试退出", [] {
        const auto leave = [] {
            Track("确定退出登录");
            Inject<models::LogoutSignal2Cmd>()->Dispatch();
        };
        TipsBox::CreatTipbox(QStringLiteral("确定退出?"), QStringLiteral("退出"), leave, [] { Track("取消退出登录"); });
    });
    Child<UIButton>(this, Editor(u"Code/Requst"))->SetOnClick([this] { codeSignal.Dispatch(); });
    Child<UIButton>(this, Editor(u"Submit"))->SetOnClick([this] { Submit(); });
}

void MineAccountView::WireRow(QStringView row, const char* label, std::function<void()> action) {
    Child<UIButton>(this, Row(row))->SetOnClick([label, action = std::move(action)] {
        if (label) Track(label);
        action();
    });
}

void MineAccountView::ShowAccount(const QString& account, const QString& phone) {
    Child(this, Row(u"Account"))->setProperty("value", account);
    SetText(this, Editor(u"Phone"), phone);
}

void MineAccountView::OpenEditor() {
    for (const char16_t* field : kPasswords) {
        auto input = Child<UIInput>(this, Editor(field));
        input->SetInputText({});
        input->SetMasked(true);
    }
    Child(this, u"PassWordEditor")->setVisible(true);
}

static bool IsPassword(const QString& text) {
    static const QRegularExpression rule(QRegularExpression::anchoredPattern(QStringLiteral("[a-zA-Z0-9_]{6,18}")));
    return rule.match(text).hasMatch();
}

void MineAccountView::Submit() {
    const QString password = GetText(this, Editor(u"Pass1")), again = GetText(this, Editor(u"Pass2")),
                  code = GetText(this, Editor(u"Code"));
    if (password.isEmpty()) return Tell(QStringLiteral("请先输入密码"));
    if (!IsPassword(password))
        return Tell(QStringLiteral("密码区分大小写，长度需要在6位~18位之间，只能包含字母、数字和下划线"));
    if (again.isEmpty()) return Tell(QStringLiteral("请确认密码"));
    if (password != again) return Tell(QStringLiteral("两次输入的密码不一致，请确认后重新输入。"));
    if (code.isEmpty()) return Tell(QStringLiteral("请获取并输入短信验证码"));
    Track("设置密码");
    Child<UIButton>(this, Editor(u"Submit"))->SetBusy(true);
    Inject<ChangePasswordSignal2Cmd>()->Dispatch({PasswordDigest(password), PasswordDigest(again), code});
}

QString MineAccountView::Phone() {
    return GetText(this, Editor(u"Phone"));
}

void MineAccountView::WaitForCode(bool waiting) {
    Child<UIButton>(this, Editor(u"Code/Requst"))->SetInteractable(!waiting);
}

void MineAccountView::CodeSent() {
    _counting.Stop();
    _counting = CountDown(Child<UIButton>(this, Editor(u"Code/Requst")));
}

void MineAccountView::PasswordChanged(const net::ResponseBase& reply) {
    Child<UIButton>(this, Editor(u"Submit"))->SetBusy(false);
    if (reply.status != 1) return ShowRefusal(kPassword, reply);
    for (const char16_t* field : {u"Pass1", u"Pass2", u"Code"}) SetText(this, Editor(field), {});
    Child(this, u"PassWordEditor")->setVisible(false);
    Tell(QStringLiteral("密码修改成功"));
}

void MineAccountMediator::OnRegister() {
    const records::UserInfo user = _user->LocalUserInfo();
    View()->ShowAccount(user.Account, PhoneOf(user));
    View()->codeSignal.AddListener(this, [this] { StartCode(); });
    Inject<VerifyCodeSignal2UI>()->AddListener(this, [this](const VerifyCodeResponse& reply) {
        if (IsSignedOut()) return;
        View()->WaitForCode(false);
        if (reply.data) return;  // the captcha was wrong; the captcha page tells the user
        if (reply.status != 1) return ShowRefusal(QStringLiteral("验证码"), reply);
        View()->CodeSent();
        TipsBox::CreatTipbox(reply.message, QStringLiteral("验证码"));
    });
    Inject<ChangePasswordSignal2UI>()->AddListener(
        this, [this](const net::ResponseBase& reply) { View()->PasswordChanged(reply); });
}

void MineAccountMediator::AskForCode(const CaptchaVerifyReq& captcha) {
    if (IsSignedOut()) return;
    const QString phone = View()->Phone();
    if (!util::Util::NetAvailable()) return Tell(QStringLiteral("请检查网络后重试"));
    if (phone.isEmpty()) return Tell(QStringLiteral("请先输入手机号"));
    if (!util::VerifyUtil::validatePhone(phone)) return Tell(QStringLiteral("请确认手机号"));
    View()->WaitForCode(true);
    Inject<VerifyCodeSignal2Cmd>()->Dispatch(
        {QStringLiteral("reset_password"), phone, captcha.code, captcha.captchaHash});
}

}  // namespace account
