/*
 * Adds the SMS variant to the common sign-in page. The code button opens the captcha page, whose
 * answer comes back as kVerified and is sent on with the phone number as a request for a code. The
 * reply goes to both pages: the captcha page handles a wrong captcha, and this one shows other
 * refusals or starts the countdown. The code that the user then types is sent by SignIn.
 */
#include "account/LoginVerifyView.h"

#include "account/CodeButton.h"
#include "engine/core/Events.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Util.h"

using namespace engine;

namespace account {

namespace {
const QString kWrongPhone = QStringLiteral("请确认输入的手机号的格式");
}

void LoginVerifyView::OnCreate() {
    LoginPageView::OnCreate();
    CodeButton()->SetOnClick([this] { codeSignal.Dispatch(); });
}

LoginVerifyMediator::LoginVerifyMediator()
    : LoginPageMediator({QStringLiteral("验证码登录页面"), QStringLiteral("动态密码登录提交"),
                         QStringLiteral("动态密码登录验证"), QStringLiteral("动态密码登录成功")}) {}

void LoginVerifyMediator::OnRegister() {
    LoginPageMediator::OnRegister();
    View()->phoneSignal.AddListener(this, [this] {
        const bool empty = View()->Phone().isEmpty();
        View()->ShowTip(empty ? kWrongPhone : QString());
        if (!empty) Track("输入手机号码（验证码方式）");
    });
    View()->secretSignal.AddListener(this, [this] { Track("输入验证码"); });
    // Adds to the listener of the base class, which does the closing.
    View()->loginCloseSignal.AddListener(this, [this] { Track("取消登录"); });
    Page()->codeSignal.AddListener(this, [this] {
        // Checked before the captcha opens, as its answer would be of no use without a number.
        if (View()->Phone().isEmpty()) return View()->ShowTip(kWrongPhone);
        ui::ViewManager::Instance().Open(ui::HumanVerificationUI());
    });
    Events::Add(kVerified, this, [this](CaptchaVerifyReq captcha) { AskForCode(captcha); });
    Inject<VerifyCodeSignal2UI>()->AddListener(this, [this](const VerifyCodeResponse& reply) { CodeSent(reply); });
}

// The code is tested before the agreement and the network, so with several things missing the user
// gets one tip at a time.
QString LoginVerifyMediator::Wrong() const {
    if (View()->Phone().isEmpty()) return QStringLiteral("手机号为空");
    if (View()->Secret().isEmpty()) return QStringLiteral("请确认验证码");
    if (!View()->Agreed()) return QStringLiteral("请同意《用户协议》或《隐私政策》");
    if (!util::Util::NetAvailable()) return QStringLiteral("请检查网络后重试");
    return {};
}

void LoginVerifyMediator::SignIn() {
    Inject<SmsLoginSignal2Cmd>()->Dispatch(LoginBySmsRequestData{View()->Phone(), View()->Secret()});
}

void LoginVerifyMediator::Switch() {
    Track("切换到密码登录方式");
    ui::ViewManager::Instance().Open(ui::LoginPasswordUI());
}

void LoginVerifyMediator::AskForCode(const CaptchaVerifyReq& captcha) {
    Track("获取验证码");
    // The captcha page listens to this signal too and shows its busy state. The hash tells which
    // picture the answer belongs to.
    Inject<VerifyCodeSignal2Cmd>()->Dispatch(
        {QStringLiteral("sms_login"), View()->Phone(), captcha.code, captcha.captchaHash});
}

void LoginVerifyMediator::CodeSent(const VerifyCodeResponse& reply) {
    if (reply.data) return;  // the captcha was wrong; the captcha page tells the user
    if (reply.status != 1) return View()->ShowTip(reply.message);
    View()->ShowTip({});
    _counting.Stop();  // ends the count for an earlier code
    // The task is kept in a member so that the next code can stop this count.
    _counting = CountDown(Page()->CodeButton());
    ui::TipsBox::CreatTipbox(reply.message, QStringLiteral("验证码"));
}

}  // namespace account
