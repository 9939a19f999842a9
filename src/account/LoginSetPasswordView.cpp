/*
 * Lets the user type a new password twice and sends it when both entries pass. The view does the
 * checking, so the mediator gets only a password that was accepted, and sends its digest. The page
 * then stays busy until the sign-in chain either fails or finishes and opens the home page.
 */
#include "account/LoginSetPasswordView.h"

#include "account/Operations.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "ui/ViewManager.h"
#include "util/VerifyUtil.h"

using namespace engine;
using util::InputUtil;

namespace account {

void LoginSetPasswordView::OnCreate() {
    _password = Child<UIInput>(this, u"Content/Password");
    _again = Child<UIInput>(this, u"Content/Again");
    // Leaving either field checks both, so after a good first entry the tip asks for the second
    // until that has the right format too.
    for (UIInput* field : {_password, _again}) field->SetOnEndEidt([this](const QString&) { Check(); });
    Child<UIButton>(this, u"Content/CloseBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Content/Submit")->SetOnClick([this] {
        if (Check()) loginSignal.Dispatch(_password->InputText());
    });
}

bool LoginSetPasswordView::Check() {
    const QString password = _password->InputText(), again = _again->InputText();
    // The order decides the tip: two equal entries in a bad format get the message about the
    // format, and the comparison comes last.
    const QString wrong = !InputUtil::CheckPasswrd(password) ? QStringLiteral("请确认输入的密码格式")
                          : !InputUtil::CheckPasswrd(again)  ? QStringLiteral("请确认输入的确认密码格式")
                          : password != again                ? QStringLiteral("两次输入密码不一致")
                                                             : QString();
    SetText(this, u"Content/TipText", wrong);
    return wrong.isEmpty();
}

void LoginSetPasswordView::ShowLoading(bool loading) {
    Child<UIButton>(this, u"Content/Submit")->SetBusy(loading);
    Child(this, u"DisableMask")->setVisible(loading);
}

void LoginSetPasswordMediator::OnRegister() {
    View()->loginSignal.AddListener(this, [this](const QString& password) {
        View()->ShowLoading(true);
        const QString digest = PasswordDigest(password);
        // The view has compared the two entries already, so one digest serves for both fields of
        // the request.
        Inject<SetPassswordSignal2Cmd>()->Dispatch({digest, digest});
    });
    Inject<models::LoginResultSignal2UI>()->AddListener(this, [this](bool success) {
        if (!success) View()->ShowLoading(false);
    });
    Inject<models::LoginInitFinishSignal2UI>()->AddListener(
        this, [] { Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE); });
}

}  // namespace account
