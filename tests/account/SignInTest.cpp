#include "account/Account.h"
#include "account/Operations.h"
#include "util/AppConst.h"

using namespace engine;
using namespace models;
using records::MainMenuType;
using util::AppConst;

QString AccountTest::Key() {
    const auto request = Inject<account::LoginBySmsService>()->Request(standin::kAccount, standin::kSmsCode);
    Until([&] { return request.Done(); });
    return request.Value().data->auth_key;
}

TEST_F(AccountTest, ACodeBySmsSignsIn) {
    data::TCustomizeProduct mine, other;
    mine.id = "own", mine._owner = "0";
    other.id = "other", other._owner = "13911111111";
    Sql().InsertOrReplace(mine);
    Sql().InsertOrReplace(other);
    SignedIn();
    server.EndSession();

    // The stored session has ended: the splash asks to sign in.
    ui::ViewManager::Instance().Open(ui::LoginStarUI());
    Pass(1.5);
    Shot("account-splash");
    Dispatch<CommonDataLoadSignal4UI>();
    ASSERT_TRUE(Until([&] { return View(ui::LoginVerifyUI()) && Box(); }));
    Shot("account-session-ended");
    Answer();
    ui::BaseView* page = View(ui::LoginVerifyUI());
    ASSERT_TRUE(page);
    Pass(0.5);
    EXPECT_EQ(GetText(page, u"Frame/Phone/InputField"), standin::kAccount);

    // What is missing is told one thing after another.
    Write(page, u"Frame/Phone/InputField", "");
    Press(page, u"Frame/Verify/GetBtn");
    EXPECT_EQ(Tip(page), "请确认输入的手机号的格式");
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "手机号为空");
    Write(page, u"Frame/Phone/InputField", "13900000001");
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "请确认验证码");

    Press(page, u"Frame/Verify/GetBtn");
    ui::BaseView* captcha = View(ui::HumanVerificationUI());
    ASSERT_TRUE(captcha);
    auto picture = Child<Picture>(captcha, u"Frame/Content/CaptchaImage");
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    Pass(0.5);
    Shot("account-captcha");
    Write(captcha, u"Frame/Content/InputEnterCaptcha", "1111");
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return !GetText(captcha, u"Frame/Content/Text").isEmpty(); }));
    EXPECT_EQ(View(ui::HumanVerificationUI()), captcha);
    Shot("account-captcha-wrong");
    Write(captcha, u"Frame/Content/InputEnterCaptcha", standin::kCaptcha);
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_FALSE(View(ui::HumanVerificationUI()));
    Answer();

    // Another code only after a minute.
    auto get = Child<UIButton>(page, u"Frame/Verify/GetBtn");
    EXPECT_FALSE(get->Interactable());
    EXPECT_TRUE(GetText(page, u"Frame/Verify/GetBtn/Text").contains("60"));
    Write(page, u"Frame/Verify/InputField", "999999");
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "请同意《用户协议》或《隐私政策》");
    Shot("account-sms");
    Pass(60.5);
    EXPECT_TRUE(get->Interactable());
    EXPECT_EQ(GetText(page, u"Frame/Verify/GetBtn/Text"), "获取验证码");
    EXPECT_TRUE(server.Calls("LoginBySms").size() == 1) << "nothing is sent before all is there";

    Press(page, u"Frame/Image/Button_Read1");
    Press(page, u"Frame/Submit");
    Shot("account-sms-loading");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "验证码错误或已过期\n请重新获取");
    Shot("account-sms-refused");
    Answer();
    EXPECT_FALSE(Child<UIButton>(page, u"Frame/Submit")->Busy());
    EXPECT_TRUE(entered.empty());

    Write(page, u"Frame/Verify/InputField", standin::kSmsCode);
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return !entered.empty(); }));
    Pass(0.1);
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_EQ(server.Calls("getmemberv3").size(), 1u);
    EXPECT_EQ(model->LocalUserInfo().Account, "13900000001");
    EXPECT_FALSE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_FALSE(model->LocalUserInfo().IsTravel);
    EXPECT_EQ(Sql().GetCustomizeProductById("own")->_owner, "13900000001");
    EXPECT_EQ(Sql().GetCustomizeProductById("other")->_owner, "13911111111");
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList()) << "children that the templates lack";
}

TEST_F(AccountTest, APasswordSignsIn) {
    model->TempAccount = standin::kAccount;
    model->LoginMessage = records::ELoginMessage::Scene;
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    Press(View(ui::LoginVerifyUI()), u"PassBtn");
    EXPECT_FALSE(View(ui::LoginVerifyUI()));
    ui::BaseView* page = View(ui::LoginPasswordUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(GetText(page, u"Frame/Phone/InputField"), standin::kAccount);
    EXPECT_TRUE(Child(page, u"Message1")->isVisible());

    Write(page, u"Frame/Verify/InputField", "wrong");
    Press(page, u"Frame/Verify/FormatBtn");
    EXPECT_FALSE(Child<UIInput>(page, u"Frame/Verify/InputField")->Masked());
    Press(page, u"Frame/Image/Button_Read1");
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "帐号或密码错误");
    Answer();
    Pass(0.5);
    Shot("account-password");

    // Over an open room only the page goes.
    AppConst::InScene = true;
    Write(page, u"Frame/Verify/InputField", standin::kPassword);
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return !View(ui::LoginPasswordUI()); }));
    AppConst::InScene = false;
    EXPECT_TRUE(entered.empty());
    EXPECT_EQ(model->LocalUserInfo().Nickname.isEmpty(), false);
    EXPECT_EQ(server.Calls("loginByPassword").back()["password"], "0a63f1b0a3c2b4a3f8df1b6e7d0f6a55");
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList());
}

// How each start goes on: the tab of the main menu, or the sign-in page.
TEST_F(AccountTest, TheSplashEntersTheMainMenu) {
    struct Start {
        const char* name;
        bool signedIn, push;
        int starts;
        MainMenuType tab;
        int startsAfter;
    };
    const Start starts[] = {
        {"first", false, false, 0, MainMenuType::RovuvaDodud, 1},
        {"eighth", false, false, 7, MainMenuType::SCENE, 7},
        {"from a notification", false, true, 3, MainMenuType::MINE, 3},
        {"signed in", true, false, 7, MainMenuType::SCENE, 7},
    };
    for (const Start& start : starts) {
        SCOPED_TRACE(start.name);
        entered.clear();
        model->SetLocalUserInfo({});
        if (start.signedIn) SignedIn();
        AppConst::PushMessageRedirection = start.push;
        AppConst::HomePageAdevrtPop = start.starts;
        ui::ViewManager::Instance().Open(ui::LoginStarUI());
        Dispatch<CommonDataLoadSignal4UI>();
        ASSERT_TRUE(Until([&] { return !entered.empty(); }));
        EXPECT_EQ(entered, QList{start.tab});
        EXPECT_EQ(model->LocalUserInfo().IsTravel, !start.signedIn);
        EXPECT_EQ(AppConst::HomePageAdevrtPop(), start.startsAfter);
        EXPECT_EQ(AppConst::PushMessageRedirection(), 0);
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
    EXPECT_EQ(model->LocalUserInfo().Account, standin::kAccount);
    EXPECT_EQ(server.Calls("getmemberv3").size(), 1u);
}

TEST_F(AccountTest, WithoutTheServerTheUserGoesOnAsAGuest) {
    SignedIn();
    server.Add({.path = "autologin", .status = 500});
    ui::ViewManager::Instance().Open(ui::LoginStarUI());
    Dispatch<CommonDataLoadSignal4UI>();
    ASSERT_TRUE(Until([&] { return View(ui::LoginVerifyUI()); }));
    Pass(0.3);
    Press(View(ui::LoginVerifyUI()), u"CloseBtn");
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_TRUE(model->LocalUserInfo().IsTravel);
    EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_EQ(model->LocalUserInfo().Account, standin::kAccount);
}

// Signed in, but the account's data do not come: nobody is signed in, and the page can be used again.
TEST_F(AccountTest, AChainThatBreaksSignsNobodyIn) {
    server.Add({.path = "getmemberv3", .refusal = "帐号已停用"});
    model->TempAccount = standin::kAccount;
    ui::ViewManager::Instance().Open(ui::LoginPasswordUI());
    ui::BaseView* page = View(ui::LoginPasswordUI());
    Write(page, u"Frame/Verify/InputField", standin::kPassword);
    Press(page, u"Frame/Image/Button_Read1");
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "帐号已停用");
    EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_FALSE(Child<UIButton>(page, u"Frame/Submit")->Busy());
    EXPECT_TRUE(entered.empty());
}
