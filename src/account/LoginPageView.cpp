/*
 * Runs what the two sign-in pages share. The view turns its controls into signals; the mediator
 * checks the input with Wrong and sends it with SignIn, both supplied by the derived class. A
 * failed result only ends the busy state, while a successful one waits for
 * LoginInitFinishSignal2UI, which leads to Finish. TempAccount in the user model carries the typed
 * number from one sign-in page to the other.
 */
#include "account/LoginPageView.h"

#include "account/EmbeddedWebView.h"
#include "account/Operations.h"
#include "engine/core/Tween.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using namespace models;

namespace account {

void LoginPageView::OnCreate() {
    _phone = Child<UIInput>(this, u"Frame/Phone/InputField");
    _secret = Child<UIInput>(this, u"Frame/Verify/InputField");
    _agreement = Child<UIToggle>(this, u"Frame/Image/Button_Read1");
    _agreement->SetOnCheck([this](bool agreed) {
        if (agreed) ShowTip({});  // the message may have asked for the agreement
    });
    // When the field shows the number of the last user, a tap selects all of it, so that another user can simply type
    // his own. By itself a tap would select nothing.
    _phone->BindSelectEvent([this] {
        // The exchange clears the flag, so only the first tap after Fill selects the number; later
        // taps can place the cursor.
        if (!std::exchange(_isFormer, false)) return;
        // The delay of zero puts the selection after the handling of the tap itself.
        Delay(_phone, 0, [field = _phone->property("field").value<QQuickItem*>()] {
            QMetaObject::invokeMethod(field, "selectAll");
        });
    });
    _phone->SetOnEndEidt([this](const QString&) { phoneSignal.Dispatch(); });
    _secret->SetOnEndEidt([this](const QString&) { secretSignal.Dispatch(); });
    Child<UIButton>(this, u"Frame/Submit")->SetOnClick([this] { loginSignal.Dispatch(); });
    Child<UIButton>(this, u"CloseBtn")->SetOnClick([this] { loginCloseSignal.Dispatch(); });
    Child<UIButton>(this, u"PassBtn")->SetOnClick([this] { switchSignal.Dispatch(); });
    WireAgreements(Child<UIButton>(this, u"Frame/Image/Button_UserAgreement"),
                   Child<UIButton>(this, u"Frame/Image/Button_PrivacyPolicy"));
}

void LoginPageView::Fill(const QString& phone, bool isFormer, records::ELoginMessage message) {
    _phone->SetInputText(phone, true);
    _isFormer = isFormer;
    Child(this, u"Message1")->setVisible(message == records::ELoginMessage::Scene);
    Child(this, u"Message2")->setVisible(message == records::ELoginMessage::Stone);
}

void LoginPageView::ShowTip(const QString& tip) {
    SetText(this, u"Frame/TipText", tip);
}

void LoginPageView::ShowLoading(bool loading) {
    Child<UIButton>(this, u"Frame/Submit")->SetBusy(loading);
    Child(this, u"DisableMask")->setVisible(loading);
}

void LoginPageMediator::OnRegister() {
    const QString former = _user->LocalUserInfo().Account;
    // A number typed earlier wins over the stored one. With 111 typed and 222 stored, the field
    // shows 111 and does not count as the former user's, so a tap will not select it.
    const QString phone = _user->TempAccount.isEmpty() ? former : _user->TempAccount;
    View()->Fill(phone, phone == former, _user->LoginMessage);
    util::AnalyticsMgr::TrackEvent(_labels.page);

    View()->loginSignal.AddListener(this, [this] { Submit(); });
    View()->switchSignal.AddListener(this, [this] {
        // Must come before Switch, because the other page reads TempAccount when it registers.
        _user->TempAccount = View()->Phone();
        Switch();
    });
    View()->loginCloseSignal.AddListener(this, [this] {
        // Without this the next sign-in page would offer the abandoned number instead of the
        // stored account.
        _user->TempAccount.clear();
        EndSession(*_user);  // a sign-in may have begun already
        ui::ViewManager::Instance().Close(View());
        // LoginStarMediator answers this by going on as a guest.
        Inject<LoginExitSignal4UI>()->Dispatch();
    });
    Inject<LoginResultSignal2UI>()->AddListener(this, [this](bool success) {
        // After a success the page stays busy, so that nothing is submitted twice before the chain
        // has finished.
        if (!success) return View()->ShowLoading(false);
        Track(_labels.success);
        util::AnalyticsMgr::TrackEventWithLabel("软件启动", "登录次数（总计）");
    });
    Inject<LoginInitFinishSignal2UI>()->AddListener(this, [this] { Finish(); });
}

void LoginPageMediator::Track(const QString& label) const {
    util::AnalyticsMgr::TrackEventWithLabel(_labels.page, label);
}

void LoginPageMediator::Submit() {
    Track(_labels.submit);
    const QString wrong = Wrong();
    // Comes before the return because an empty text also removes the tip of an earlier attempt.
    View()->ShowTip(wrong);
    if (!wrong.isEmpty()) return;
    Track(_labels.send);
    _user->TempAccount = View()->Phone();
    View()->ShowLoading(true);
    SignIn();
}

// Closing the page is enough when work is open and authorsWork is null. If nothing is open, or
// authorsWork still points to something, the home page is opened instead.
void LoginPageMediator::Finish() {
    // The user goes on with open work, unless it belongs to another author.
    if (OpenWork() && !authorsWork)
        ui::ViewManager::Instance().Close(View());
    else
        Inject<EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
}

}  // namespace account
