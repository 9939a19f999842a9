#include "account/mine/MineSettingView.h"

#include "account/CodeButton.h"
#include "engine/core/Events.h"
#include "engine/platform/Device.h"
#include "engine/platform/Share.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/PageState.h"
#include "models/Signals.h"
#include "models/Store.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/EventTracker.h"
#include "util/Util.h"
#include "util/VerifyUtil.h"

using namespace engine;
using ui::TipsBox;
using util::AnalyticsMgr, util::AppConst;

namespace account {

namespace {

const QString kPage = QStringLiteral("设置页面"), kPassword = QStringLiteral("密码修改");
constexpr util::EventTracker Track{"个人中心"};

void Tell(const QString& message) { TipsBox::CreatTipbox(message, kPassword); }

QString Row(QStringView name) { return QStringLiteral("Frame/ScrollView/Viewport/Content/%1").arg(name); }
QString Editor(QStringView name) { return QStringLiteral("PassWordEditor/Content/%1").arg(name); }
const char16_t* const kPasswords[] = {u"Pass1", u"Pass2"};

}  // namespace

void MineSettingView::OnCreate() {
    WireRows();
    Child<UIButton>(this, Editor(u"Code/Requst"))->SetOnClick([this] { codeSignal.Dispatch(); });
    Child<UIButton>(this, Editor(u"Submit"))->SetOnClick([this] { Submit(); });
    Child<UIButton>(this, Editor(u"Pass2/FormatBtn"))->SetOnClick([this] {
        const bool masked = !Child<UIInput>(this, Editor(u"Pass2"))->Masked();
        for (const char16_t* field : kPasswords) Child<UIInput>(this, Editor(field))->SetMasked(masked);
    });
    Child<UIButton>(this, u"Update/Content/UpdateBtn")->SetOnClick([this] {
        Track("内部更新跳转苹果商店");
        udpateAppSignal.Dispatch();
    });
    for (const char16_t* link : {u"About/Content/PrivacyBtn", u"About/Content/UserBtn"}) {
        Child<UIButton>(this, link)->SetOnClick([] {
            models::PageState::embedded = models::Embedded::PrivacyAgreement;
            ui::ViewManager::Instance().Open(ui::EmbeddedWebUI());
        });
    }
    Child<UIButton>(this, u"About/Content/IcpBtn")->SetOnClick([] {
        OpenInBrowser(Setting(QStringLiteral("filingPage")).toString());
    });
}

void MineSettingView::WireRows() {
    const auto wire = [this](QStringView row, const char* label, std::function<void()> action) {
        Child<UIButton>(this, Row(row))->SetOnClick([label, action = std::move(action)] {
            if (label) Track(label);
            action();
        });
    };
    const auto open = [this](QStringView dialog) { return [item = Child(this, dialog)] { item->setVisible(true); }; };
    wire(u"Password", "进入设置密码", [this] { OpenEditor(); });
    wire(u"About", "关于", open(u"About"));
    wire(u"Update", nullptr, open(u"Update"));
    wire(u"Clear", "清理缓存",
         [] { TipsBox::CreatTipbox(QStringLiteral("暂未开放"), QStringLiteral("提示")); });
    wire(u"Exit", "尝试退出", [this] {
        const auto leave = [this] {
            Track("确定退出登录");
            logoutSignal.Dispatch();
        };
        TipsBox::CreatTipbox(QStringLiteral("确定退出?"), QStringLiteral("退出"), leave, [] { Track("取消退出登录"); });
    });
    wire(u"Cancellation", "尝试注销", [this] {
        const auto leave = [this] {
            Track("确定注销");
            cancellationSignal.Dispatch();
        };
        TipsBox::CreatTipbox(QStringLiteral("注销后，账号下的信息将被全部清除"), QStringLiteral("确认注销账号吗？"), leave,
                             [] { Track("取消注销"); });
    });
}

void MineSettingView::WireSwitch(QStringView row, const Preference<int>& setting, const QString& label) {
    auto toggle = Child<UIToggle>(this, Row(row) + QStringLiteral("/Toggle"));
    toggle->SetCheck(setting() == 1, true);
    toggle->SetOnCheck([&setting, label](bool on) {
        setting = int(on);
        AnalyticsMgr::TrackEventWithLabel(QStringLiteral("个人中心"), label);
    });
}

void MineSettingView::InitView(const models::IUserModel& user) {
    const QString account = user.LocalUserInfo().Account;
    Child(this, Row(u"Account"))->setProperty("value", account);
    SetText(this, Editor(u"Phone"), account);
    WireSwitch(u"Supplier", user.ShowSupplier, QStringLiteral("供应商开关"));
    WireSwitch(u"Cloud", user.AutoCloud, QStringLiteral("上传产品自动备份开关"));
    ShowVersion(user.ServerVersionInfo());
}

void MineSettingView::ShowVersion(const records::VersionInfo& version) {
    const QString current = QStringLiteral("当前版本 V") + AppConst::Version();
    SetText(this, u"About/Content/Version", current);
    SetText(this, u"Update/Content/CurVersion", current);
    const bool known = !version.NewVersion.isEmpty(), newer = known && version.NewVersion != AppConst::Version();
    SetText(this, u"Update/Content/NewVersion", known ? QStringLiteral("最新版本 V") + version.NewVersion : QString());
    SetText(this, u"Update/Content/UpdateLog", newer ? version.UpdateLog : QString());
    Child(this, u"Update/Content/IsNewText")->setVisible(known && !newer);
    Child(this, u"Update/Content/UpdateBtn")->setVisible(newer);
    Child(this, Row(u"Update"))->setProperty("isNew", newer);
    Child(this, Row(u"Update"))->setProperty("value", newer ? u'V' + version.NewVersion : QString());
}

void MineSettingView::OpenEditor() {
    for (const char16_t* field : kPasswords) {
        auto input = Child<UIInput>(this, Editor(field));
        input->SetInputText({});
        input->SetMasked(true);
    }
    Child(this, u"PassWordEditor")->setVisible(true);
}

void MineSettingView::Submit() {
    const QString password = GetText(this, Editor(u"Pass1")), again = GetText(this, Editor(u"Pass2")),
                  code = GetText(this, Editor(u"Code"));
    if (password.isEmpty()) return Tell(QStringLiteral("请先输入密码"));
    if (again.isEmpty()) return Tell(QStringLiteral("请确认密码"));
    if (password != again) return Tell(QStringLiteral("两次输入的密码不一致，请确认后重新输入。"));
    if (code.isEmpty()) return Tell(QStringLiteral("请获取并输入短信验证码"));
    Track("设置密码");
    Child<UIButton>(this, Editor(u"Submit"))->SetBusy(true);
    changePasswordSignal.Dispatch({PasswordDigest(password), PasswordDigest(again), code});
}

QString MineSettingView::Phone() { return GetText(this, Editor(u"Phone")); }

void MineSettingView::CodeSent() {
    _counting.Stop();
    _counting = CountDown(Child<UIButton>(this, Editor(u"Code/Requst")));
}

void MineSettingView::PasswordChanged(const net::ResponseBase& reply) {
    Child<UIButton>(this, Editor(u"Submit"))->SetBusy(false);
    if (reply.status != 1) return ShowRefusal(kPassword, reply);
    for (const char16_t* field : {u"Pass1", u"Pass2", u"Code"}) SetText(this, Editor(field), {});
    Child(this, u"PassWordEditor")->setVisible(false);
    Tell(QStringLiteral("密码修改成功"));
}

void MineSettingMediator::OnRegister() {
    View()->InitView(*_user);
    AnalyticsMgr::TrackPageBegin(kPage);
    View()->codeSignal.AddListener(this, [] { ui::ViewManager::Instance().Open(ui::HumanVerificationUI()); });
    View()->changePasswordSignal.AddListener(this, [](const ChangePasswordRequestData& change) {
        Inject<ChangePasswordSignal2Cmd>()->Dispatch(change);
    });
    View()->logoutSignal.AddListener(this, [] { Inject<models::LogoutSignal2Cmd>()->Dispatch(); });
    View()->cancellationSignal.AddListener(this, [] { Inject<models::CancellationSignal2Cmd>()->Dispatch(); });
    View()->udpateAppSignal.AddListener(this, models::OpenStore);

    Events::Add(kVerified, this, [this](CaptchaVerifyReq captcha) { AskForCode(captcha); });
    Inject<VerifyCodeSignal2UI>()->AddListener(this, [this](const VerifyCodeResponse& reply) {
        if (reply.data) return;  // the captcha was wrong; its page says so
        if (reply.status != 1) return ShowRefusal(QStringLiteral("验证码"), reply);
        View()->CodeSent();
        TipsBox::CreatTipbox(reply.message, QStringLiteral("验证码"));
    });
    Inject<ChangePasswordSignal2UI>()->AddListener(
        this, [this](const net::ResponseBase& reply) { View()->PasswordChanged(reply); });
}

void MineSettingMediator::OnRemove() { AnalyticsMgr::TrackPageEnd(kPage); }

void MineSettingMediator::AskForCode(const CaptchaVerifyReq& captcha) {
    const QString phone = View()->Phone();
    if (!util::Util::NetAvailable()) return Tell(QStringLiteral("请检查网络后重试"));
    if (phone.isEmpty()) return Tell(QStringLiteral("请先输入手机号"));
    if (!util::VerifyUtil::validatePhone(phone)) return Tell(QStringLiteral("请确认手机号"));
    Inject<VerifyCodeSignal2Cmd>()->Dispatch({QStringLiteral("reset_password"), phone, captcha.code, captcha.captchaHash});
}

}  // namespace account
