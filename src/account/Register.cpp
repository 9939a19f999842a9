/*
 * Makes the account pages, the user model and the account commands known to the context. Pages are
 * bound as pairs of view and mediator under a template name, and the commands are added by the
 * Bind functions of the other files.
 */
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
#include "engine/ui/Templates.h"

namespace account {

void Bind(engine::Context& context) {
    using engine::Templates;
    BindPage<LoginStarView, LoginStarMediator>(context, "LoginStarBase");
    BindPage<LoginVerifyView, LoginVerifyMediator>(context, "LoginVerifyBase");
    BindPage<LoginPasswordView, LoginPasswordMediator>(context, "LoginPasswordBase");
    BindPage<LoginSetPasswordView, LoginSetPasswordMediator>(context, "LoginSetPasswordBase");
    BindPage<LoginGuideView, LoginGuideMediator>(context, "LoginGuideBase");
    Templates::Register<LoginNetErrorView>("LoginNetErrorBase");
    BindPage<HumanVerificationView, HumanVerifificationMediator>(context, "HumanVerificationBase");
    BindPage<EmbeddedWebView, EmbeddedWebMediator>(context, "EmbeddedWebBase");
    // These two need no C++ class, so the name alone leads to the file: "EyeButton" gives
    // UI/Login/EyeButton.qml.
    for (const char* name : {"CodeButton", "EyeButton"})
        Templates::RegisterFile(name, QStringLiteral("UI/Login/%1.qml").arg(QLatin1String(name)));
    // The commands inject IUserModel, so they share this one object and its state.
    context.BindSingleton<models::IUserModel, UserModel>();
    BindSignIn(context);
    BindSignOut(context);
    BindMine(context);
}

}  // namespace account
