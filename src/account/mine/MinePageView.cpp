#include "account/mine/MinePageView.h"

#include "account/mine/Profile.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/MineSignals.h"
#include "models/PageState.h"
#include "models/SceneSignals.h"
#include "ui/PickPicture.h"
#include "ui/TipsBox.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using models::Embedded;
using ui::ViewManager;

namespace account {

namespace {

// The panel that each entry opens.
const std::map<MineMenuType, ui::BaseUI> kPanels{{MineMenuType::UserInfo, ui::MineUserInfoUI()},
                                                 {MineMenuType::Online, ui::MineOnlineUI()},
                                                 {MineMenuType::Setting, ui::MineSettingUI()},
                                                 {MineMenuType::Message, ui::MineIntroduceUI(Embedded::Message)},
                                                 {MineMenuType::Introduce, ui::MineIntroduceUI(Embedded::HelpVideo)},
                                                 {MineMenuType::Cloud, ui::MineCloudUI()},
                                                 {MineMenuType::ShareCase, ui::MineShareCaseUI()},
                                                 {MineMenuType::ShareRecord, ui::MineShareLogUI()},
                                                 {MineMenuType::MyOrder, ui::MineMyOrderUI()}};

}  // namespace

UIToggle* MinePageView::Toggle(MineMenuType menu) {
    return Child<UIToggle>(this, QStringLiteral("LeftPanel/Grid/Viewport/Content/Toggle%1").arg(int(menu)));
}

void MinePageView::OnCreate() {
    Child<UIButton>(this, u"LeftPanel/Head")->SetOnClick([this] { headClickSignal.Dispatch(); });
    Child<UIButton>(this, u"LeftPanel/NickName")->SetOnClick([this] { nickNameClickSignal.Dispatch(); });
    for (const auto& [menu, panel] : kPanels) {
        Toggle(menu)->SetOnCheck([this, menu = menu](bool on) {
            if (on) menuSelectSignal.Dispatch(menu);
        });
    }
}

void MinePageView::UpdateUserInfo(const records::UserInfo& user) {
    const bool isGuest = !util::IsSignedIn();
    setProperty("guest", isGuest);
    Child<ui::UIRawImage>(this, u"LeftPanel/Head/Image")
        ->LoadAndSave(isGuest ? QString() : user.HeadImg, util::Util::UserPath());
    Child<UIButton>(this, u"LeftPanel/NickName")->SetText(user.Nickname.isEmpty() ? user.Account : user.Nickname);
}

void MinePageView::RefreshNotifyNewMask(bool hasNew) {
    Toggle(MineMenuType::Message)->setProperty("isNew", hasNew);
}
void MinePageView::RefreshSettingNewMask(bool isNew) {
    Toggle(MineMenuType::Setting)->setProperty("isNew", isNew);
}
void MinePageView::SelectMenu(MineMenuType menu) {
    Toggle(menu)->SetIsOn(true);
}

void MinePageMediator::OnRegister() {
    View()->headClickSignal.AddListener(this, [this] { ChangeHead(); });
    View()->nickNameClickSignal.AddListener(this, [this] { ChangeName(); });
    View()->menuSelectSignal.AddListener(this, [this](MineMenuType menu) { OpenPanel(menu); });

    const auto showUser = [this] { View()->UpdateUserInfo(_user->LocalUserInfo()); };
    const auto showNews = [this] {
        View()->RefreshNotifyNewMask(_user->NotifyHasNew() == 1);
        View()->RefreshSettingNewMask(_user->ServerVersionInfo().IsNew);
    };
    const auto select = [this](MineMenuType menu) { return [this, menu] { View()->SelectMenu(menu); }; };
    Inject<ChangeHeadSignal2UI>()->AddListener(this, [showUser](const QString&) { showUser(); });
    Inject<models::UpdatUserInfoSignal2UI>()->AddListener(this, showUser);
    Inject<models::MineNotifyCloseSignal2UI>()->AddListener(this, showNews);
    Inject<models::SceneSeeSignal2UI>()->AddListener(this, [showNews](records::ENewPage) { showNews(); });
    Inject<models::MineCloudCloseSignal2UI>()->AddListener(this, select(MineMenuType::Online));
    Inject<models::TutorialsSignal2UI>()->AddListener(this, select(MineMenuType::Introduce));
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this, showUser] {
        if (View()->property("guest").toBool() || util::IsSignedIn()) return;
        showUser();
        View()->SelectMenu(MineMenuType::Online);
    });
    showUser();
    showNews();
    View()->SelectMenu(MineMenuType::Online);
}

void MinePageMediator::OpenPanel(MineMenuType menu) {
    const bool forAll = menu == MineMenuType::Online || menu == MineMenuType::Introduce;
    if (!forAll && !_user->CheckPower(models::EPowerType::Register)) return View()->SelectMenu(MineMenuType::Online);
    if (menu == MineMenuType::UserInfo) util::AnalyticsMgr::TrackEventWithLabel("个人中心", "打开我的资料页面");
    ViewManager::Instance().Open(kPanels.at(menu));
}

bool MinePageMediator::MayChange() {
    return _user->CheckPower(models::EPowerType::Register) && ui::TipsBox::CheckNet();
}

Task MinePageMediator::ChangeHead() {
    if (!MayChange()) co_return;
    const QByteArray picture = co_await ui::PickPicture(QStringLiteral("上传头像"));
    if (!picture.isEmpty()) Inject<ChangeHeadSignal2Cmd>()->Dispatch(ChangeHeadRequestData{picture});
}

void MinePageMediator::ChangeName() {
    if (!util::IsSignedIn()) {  // the button says 登录 (sign in) then
        _user->LoginMessage = records::ELoginMessage::Normal;
        return void(ViewManager::Instance().Open(ui::LoginVerifyUI()));
    }
    if (!MayChange()) return;
    ui::TipsBox::CreateInputTipsBox(
        QStringLiteral("编辑帐号"), _user->LocalUserInfo().Nickname,
        [](const QString& text) {
            if (text.trimmed().isEmpty() || text == Inject<models::IUserModel>()->LocalUserInfo().Nickname) return;
            Inject<UpdatUserInfoSignal2Cmd>()->Dispatch({&records::UserInfo::Nickname, text});
        },
        [] {});
}

}  // namespace account
