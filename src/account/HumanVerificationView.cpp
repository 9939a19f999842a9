/*
 * Shows a picture captcha and passes the user's answer on as the kVerified event, together with
 * the hash that came with the picture. The mediator gets the picture in two steps, first its hash
 * and address, then its bytes. It also follows the code request that results from the answer: the
 * request makes the button busy, and the reply either rejects the answer or closes the page.
 */
#include "account/HumanVerificationView.h"

#include "engine/core/Events.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Widgets.h"
#include "ui/ViewManager.h"

using namespace engine;

namespace account {

void HumanVerificationView::OnCreate() {
    Child<UIButton>(this, u"Frame/Content/ConfirmBtn")->SetOnClick([this] { Confirm(); });
    Child<UIButton>(this, u"Frame/Content/CancelBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"Frame/Content/RestBtn")->SetOnClick([this] { restSignal.Dispatch(); });
}

void HumanVerificationView::Confirm() {
    const QString code = Child<UIInput>(this, u"Frame/Content/InputEnterCaptcha")->InputText();
    if (code.isEmpty()) return ShowTip(QStringLiteral("输入错误，请重新输入"));
    ShowTip({});
    Events::Broadcast(kVerified, CaptchaVerifyReq{_captchaHash, code});
}

void HumanVerificationView::ShowWaiting() {
    auto image = Child<Picture>(this, u"Frame/Content/CaptchaImage");
    image->Clear();
    image->SetWaiting(true);
    ShowTip({});
}

void HumanVerificationView::ShowCaptcha(const QByteArray& picture, const QString& hash) {
    _captchaHash = hash;
    Child<Picture>(this, u"Frame/Content/CaptchaImage")->SetBytes(picture);
}

void HumanVerificationView::ShowTip(const QString& tip) {
    SetText(this, u"Frame/Content/Text", tip);
}

void HumanVerificationView::ShowLoading(bool loading) {
    Child<UIButton>(this, u"Frame/Content/ConfirmBtn")->SetBusy(loading);
}

void HumanVerificationView::Reject(const QString& message) {
    ShowTip(message);
    Child<UIInput>(this, u"Frame/Content/InputEnterCaptcha")->SetInputText({});
}

void HumanVerifificationMediator::OnRegister() {
    const auto load = [this] {
        // Ends a load that is still running, so that an older picture cannot replace the newer one
        // and its hash.
        _loading.Stop();
        _loading = Load();
    };
    View()->restSignal.AddListener(this, load);
    Inject<VerifyCodeSignal2Cmd>()->AddListener(this, [this](const VerifyCodeRequestData&) {
        // Marks that a request went out while this page was open; the reply below uses the mark
        // up.
        _asked = true;
        View()->ShowLoading(true);
    });
    Inject<VerifyCodeSignal2UI>()->AddListener(this, [this](const VerifyCodeResponse& reply) {
        if (!std::exchange(_asked, false)) return;  // the answer is for another page, which was closed
        View()->ShowLoading(false);
        // Other failures close the page as well; LoginVerifyMediator::CodeSent shows their
        // message.
        if (reply.data)
            View()->Reject(reply.message);
        else
            ui::ViewManager::Instance().Close(View());
    });
    load();
}

Task HumanVerifificationMediator::Load() {
    View()->ShowWaiting();
    const GetImgCaptchaResponse reply = co_await net::Ask<GetImgCaptchaRequest>();
    // A refused or empty reply becomes an empty ImgCaptcha, so its hash is empty too and no old
    // hash stays behind.
    const ImgCaptcha captcha = reply.status == 1 ? reply.data.value_or(ImgCaptcha()) : ImgCaptcha();
    const HttpReply picture = co_await HttpClient::Instance().Get(QUrl(captcha.captchaUrl));
    View()->ShowCaptcha(picture.Ok() ? picture.body : QByteArray(), captcha.captchaHash);
    // ShowWaiting has cleared the tip, so a text stays only after a failure.
    if (!picture.Ok())
        View()->ShowTip(reply.message.isEmpty() ? QStringLiteral("图片没有载入，请换一张") : reply.message);
}

}  // namespace account
