#include "catalogue/brands/DownloadEnterpriseUnlockView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Input.h"
#include "engine/ui/Templates.h"
#include "models/EnterpriseUnlock.h"
#include "models/StonePageModel.h"
#include "models/StoneSignals.h"
#include "net/Http.h"
#include "ui/OpenCmd.h"
#include "ui/UIRawImage.h"
#include "ui/Views.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using models::EnterpriseUnlockRequestData;
using util::Util;

namespace catalogue {

struct EnterpriseUnlockRequest : net::PostRequest<"third_private/verifyentpwd", EnterpriseUnlockRequestData> {};

namespace {

class EnterpriseUnlockCmd : public Command {
    void Execute() override { Hold(Run(Arg<EnterpriseUnlockRequestData>())); }
    Task Run(EnterpriseUnlockRequestData wanted) {
        if (!util::IsSignedIn()) {
            _answer->Dispatch(false, QStringLiteral("请先登录"));
            co_return;
        }
        static int turn = 0;
        const int mine = ++turn;
        const net::ResponseBase reply = co_await net::Ask<EnterpriseUnlockRequest>(wanted);
        // A newer request has been sent, and its page would take this refusal for its own.
        if (reply.status != 1 && mine != turn) co_return;
        if (reply.status == 1) _stones->SetEnterpriseUnlock(wanted.ent_id, 2);
        _answer->Dispatch(reply.status == 1, reply.status == 1 ? wanted.ent_id : reply.message);
    }
    Inject<models::IStonePageModel> _stones;
    Inject<models::EnterpriseUnlockSignal2UI> _answer;
};

}  // namespace

void DownloadEnterpriseUnlockView::OnCreate() {
    Child<UIButton>(this, u"Frame/Submit")->SetOnClick([this] { Submit(); });
    Child<UIButton>(this, u"Frame/Cancel")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIInput>(this, u"Frame/InputField")->SetFocused(true);
    Inject<models::EnterpriseUnlockSignal2UI>()->AddListener(
        this, [this](bool success, const QString& text) { ShowAnswer(success, text); });
    const auto brand = Given<data::TEnterprise>();
    _enterId = brand.id;
    SetText(this, u"Frame/Text", QStringLiteral("%1的产品目录已加密，\n密码请向门店索取。").arg(brand.name));
    Child<ui::UIRawImage>(this, u"Image")
        ->LoadAndSave(brand.case_pic, util::PathIn(Util::EnterprisePath(), brand.id, Util::Cache));
}

void DownloadEnterpriseUnlockView::Submit() {
    auto field = Child<UIInput>(this, u"Frame/InputField");
    const QString password = field->InputText();
    if (password.trimmed().isEmpty()) return field->SetError(QStringLiteral("请输入密码"));
    if (std::exchange(_asked, true)) return;
    Child<UIButton>(this, u"Frame/Submit")->SetBusy(true);
    Inject<models::EnterpriseUnlockSignal2Cmd>()->Dispatch(EnterpriseUnlockRequestData{_enterId, Util::md5(password)});
}

// Handles an answer, which may be for an earlier dialog about another brand.
void DownloadEnterpriseUnlockView::ShowAnswer(bool success, const QString& text) {
    if (success && text == _enterId) {
        auto brand = Given<data::TEnterprise>();
        brand.is_encrypted = 2;
        const auto wanted = Given<Event<data::TEnterprise>>();
        ui::ViewManager::Instance().Close(this);
        return Events::Broadcast(wanted, brand);
    }
    if (success || !std::exchange(_asked, false)) return;
    Child<UIButton>(this, u"Frame/Submit")->SetBusy(false);
    Child<UIInput>(this, u"Frame/InputField")->SetError(text);
}

void BindUnlock(Context& context) {
    context.BindCommands<models::EnterpriseUnlockShowSignal2Cmd, ui::OpenCmd<ui::DownloadEnterpriseUnlockUI>>();
    context.BindCommands<models::EnterpriseUnlockSignal2Cmd, EnterpriseUnlockCmd>();
    Templates::Register<DownloadEnterpriseUnlockView>("DownloadEnterpriseUnlockBase");
}

}  // namespace catalogue
