#include "account/mine/MineSettingView.h"

#include "account/Commands.h"
#include "account/EmbeddedWebView.h"
#include "engine/core/Events.h"
#include "engine/platform/Device.h"
#include "engine/platform/Share.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/Store.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/EventTracker.h"

using namespace engine;
using ui::TipsBox;
using util::AnalyticsMgr, util::AppConst;

namespace account {

namespace {

constexpr util::EventTracker Track{"个人中心"};

}  // namespace

void MineSettingView::OnCreate() {
    MineAccountView::OnCreate();
    const auto open = [this](QStringView dialog) { return [item = Child(this, dialog)] { item->setVisible(true); }; };
    WireRow(u"About", "关于", open(u"About"));
    WireRow(u"Update", nullptr, [this] {
        Child(this, u"Update")->setVisible(true);
        updateSignal.Dispatch();
    });
    WireRow(u"Clear", "清理缓存", [] { TipsBox::CreatTipbox(QStringLiteral("暂未开放"), QStringLiteral("提示")); });
    WireRow(u"Cancellation", "尝试注销", [] {
        const auto leave = [] {
            Track("确定注销");
            Inject<models::CancellationSignal2Cmd>()->Dispatch();
        };
        TipsBox::CreatTipbox(QStringLiteral("注销后，账号下的信息将被全部清除"), QStringLiteral("确认注销账号吗？"),
                             leave, [] { Track("取消注销"); });
    });
    Child<UIButton>(this, u"Update/Content/UpdateBtn")->SetOnClick([] {
        Track("内部更新跳转苹果商店");
        models::OpenStore();
    });
    WireAgreements(Child<UIButton>(this, u"About/Content/UserBtn"), Child<UIButton>(this, u"About/Content/PrivacyBtn"));
    Child<UIButton>(this, u"About/Content/IcpBtn")->SetOnClick([] {
        OpenInBrowser(Setting(QStringLiteral("filingPage")).toString());
    });
}

void MineSettingView::WireSwitch(QStringView row, const Preference<int>& setting, const QString& label) {
    auto toggle = Child<UIToggle>(this, Row(row) + QStringLiteral("/Toggle"));
    toggle->SetCheck(setting() == 1, true);
    toggle->SetOnCheck([&setting, label](bool on) {
        setting = int(on);
        AnalyticsMgr::TrackEventWithLabel("个人中心", label);
    });
}

void MineSettingView::InitView(const models::IUserModel& user) {
    WireSwitch(u"Supplier", user.ShowSupplier, QStringLiteral("供应商开关"));
    WireSwitch(u"Cloud", user.AutoCloud, QStringLiteral("上传产品自动备份开关"));
    ShowVersion(user.ServerVersionInfo());
}

void MineSettingView::ShowVersion(const records::VersionInfo& version, const QString& unheard) {
    const QString current = QStringLiteral("当前版本 V") + AppConst::Version();
    SetText(this, u"About/Content/Version", current);
    SetText(this, u"Update/Content/CurVersion", current);
    const bool named = !version.NewVersion.isEmpty(), newer = named && version.NewVersion != AppConst::Version();
    const bool known = newer || (named && unheard.isEmpty());
    SetText(this, u"Update/Content/NewVersion", known ? QStringLiteral("最新版本 V") + version.NewVersion : QString());
    SetText(this, u"Update/Content/UpdateLog", newer ? version.UpdateLog : QString());
    SetText(this, u"Update/Content/IsNewText", unheard.isEmpty() ? QStringLiteral("已是最新版本") : unheard);
    Child(this, u"Update/Content/IsNewText")->setVisible(!newer && (known || !unheard.isEmpty()));
    Child(this, u"Update/Content/UpdateBtn")->setVisible(newer);
    Child(this, Row(u"Update"))->setProperty("isNew", newer);
    Child(this, Row(u"Update"))->setProperty("value", newer ? u'V' + version.NewVersion : QString());
}

void MineSettingMediator::OnRegister() {
    MineAccountMediator::OnRegister();
    View()->InitView(*_user);
    AnalyticsMgr::TrackPage(this, QStringLiteral("设置页面"));
    Events::Add(kVerified, this, [this](CaptchaVerifyReq captcha) { AskForCode(captcha); });
    View()->updateSignal.AddListener(this, [this] { CheckVersion(); });
}

// Asks for the newest version, as the stored answer may be old.
Task MineSettingMediator::CheckVersion() {
    View()->ShowVersion(_user->ServerVersionInfo(), QStringLiteral("正在检查新版本…"));
    const VersionUpdateResponse reply = co_await net::Ask<net::Told<VersionUpdateRequest>>();
    const bool isHeard = TakeVersion(reply);
    View()->ShowVersion(_user->ServerVersionInfo(), isHeard ? QString() : QStringLiteral("没有连上服务器，请稍后再试"));
}

void MineSettingMediator::StartCode() {
    ui::ViewManager::Instance().Open(ui::HumanVerificationUI());
}

}  // namespace account
