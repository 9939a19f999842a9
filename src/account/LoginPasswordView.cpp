/*
 * Adds the password variant to the common sign-in page. Leaving a field shows at once what Wrong
 * finds, and the submit step of the base class uses the same check before it calls SignIn.
 */
#include "account/LoginPasswordView.h"

#include "account/Operations.h"
#include "engine/ui/Child.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using namespace engine;

namespace account {

void LoginPasswordView::OnCreate() {
    LoginPageView::OnCreate();
    Child<UIButton>(this, u"ClearBtn")->SetOnClick([] {
        util::UserDataModel::Guide.Delete();
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("下次进入场景时将重新播放新手引导"));
    });
}

LoginPasswordMediator::LoginPasswordMediator()
    : LoginPageMediator({QStringLiteral("密码登录页面"), QStringLiteral("密码登录提交"), QStringLiteral("密码登录验证"),
                         QStringLiteral("密码登录成功")}) {}

void LoginPasswordMediator::OnRegister() {
    // The base class fills the page and connects the main button, so this call must stay.
    LoginPageMediator::OnRegister();
    View()->phoneSignal.AddListener(this, [this] {
        // The tip may already ask for the agreement here; ticking the box clears it in
        // LoginPageView.
        View()->ShowTip(Wrong());
        Track("输入手机号码（密码方式）");
    });
    View()->secretSignal.AddListener(this, [this] {
        View()->ShowTip(Wrong());
        Track("输入密码");
    });
}

// The first test that fails gives the text, so a missing number is reported before a missing
// agreement or network.
QString LoginPasswordMediator::Wrong() const {
    if (View()->Phone().isEmpty()) return QStringLiteral("手机号为空");
    if (!View()->Agreed()) return QStringLiteral("请同意《用户协议》或《隐私政策》");
    if (!util::Util::NetAvailable()) return QStringLiteral("请检查网络后重试");
    return {};
}

void LoginPasswordMediator::SignIn() {
    Inject<PassswordLoginSignal2Cmd>()->Dispatch(
        LoginByPwdRequestData{View()->Phone(), PasswordDigest(View()->Secret())});
}

void LoginPasswordMediator::Switch() {
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
}

}  // namespace account
