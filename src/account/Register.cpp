#include "account/Register.h"

#include "account/EmbeddedWebView.h"
#include "account/HumanVerificationView.h"
#include "account/LoginGuideView.h"
#include "account/LoginNetErrorView.h"
#include "account/LoginPasswordView.h"
#include "account/LoginSetPasswordView.h"
#include "account/LoginStarView.h"
#include "account/LoginVerifyView.h"
#include "account/UserModel.h"
#include "account/mine/Register.h"
#include "engine/ui/Templates.h"

namespace account {

void Bind(engine::Context& context) {
    using engine::Templates;
    Templates::Register<LoginStarView>("LoginStarBase");
    Templates::Register<LoginVerifyView>("LoginVerifyBase");
    Templates::Register<LoginPasswordView>("LoginPasswordBase");
    Templates::Register<LoginSetPasswordView>("LoginSetPasswordBase");
    Templates::Register<LoginGuideView>("LoginGuideBase");
    Templates::Register<LoginNetErrorView>("LoginNetErrorBase");
    Templates::Register<HumanVerificationView>("HumanVerificationBase");
    Templates::Register<EmbeddedWebView>("EmbeddedWebBase");
    Templates::RegisterFile("CodeButton", QStringLiteral("UI/Login/CodeButton.qml"));
    context.BindSingleton<models::IUserModel, UserModel>();
    context.BindView<LoginStarView, LoginStarMediator>();
    context.BindView<LoginVerifyView, LoginVerifyMediator>();
    context.BindView<LoginPasswordView, LoginPasswordMediator>();
    context.BindView<LoginSetPasswordView, LoginSetPasswordMediator>();
    context.BindView<LoginGuideView, LoginGuideMediator>();
    context.BindView<EmbeddedWebView, EmbeddedWebMediator>();
    context.BindView<HumanVerificationView, HumanVerifificationMediator>();
    BindSignIn(context);
    BindSignOut(context);
    BindMine(context);
}

}  // namespace account
