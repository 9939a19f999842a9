#include <QThread>
#include <QtTest/QTest>

#include "account/Account.h"
#include "account/LoginPageView.h"
#include "engine/core/FrameLoop.h"
#include "engine/core/Worker.h"
#include "engine/scene/World.h"
#include "engine/ui/Keyboard.h"
#include "models/DeviceModel.h"
#include "util/AppConst.h"
#include "util/Session.h"

using namespace engine;
using namespace models;
using records::MainMenuType;
using util::AppConst;

TEST_F(AccountTest, ACodeBySmsSignsIn) {
    // Two rows that differ in their owner alone: "0" belongs to no account yet and is expected to
    // pass to whoever signs in, while the row of 13911111111 has to stay as it is. The houses
    // below repeat this with an empty owner in place of "0".
    data::TCustomizeProduct mine, other;
    mine.id = "own", mine._owner = "0";
    other.id = "other", other._owner = "13911111111";
    Sql().InsertOrReplace(mine);
    Sql().InsertOrReplace(other);
    for (const char* owner : {"", "13911111111"}) {
        data::THouseDesign house;
        house.id = owner, house._owner = owner;
        Sql().InsertOrReplace(house);
    }
    data::TProduct stone;
    stone.id = "5201", stone.enter_id = "0", stone.download_zip = "product/5201.zip";
    Sql().InsertOrReplace(stone);
    model->ServerCloudStorage = {1, 2, {}};
    SignIn();
    // The session can end only after SignIn has stored its key on the device. The device then
    // holds a key that the server refuses, which is the state the splash has to deal with.
    server.EndSession();

    // The stored session has ended: the splash asks to sign in.
    ui::ViewManager::Instance().Open(ui::LoginStarUI());
    Pass(1.5);
    Look("splash");
    Dispatch<CommonDataLoadSignal4UI>();
    ASSERT_TRUE(Until([&] { return View(ui::LoginVerifyUI()) && Box(); }));
    Look("session-ended");
    Answer();
    ui::BaseView* page = View(ui::LoginVerifyUI());
    ASSERT_TRUE(page);
    Pass(0.5);
    // The end of the session costs the user the key but not the number, which is filled in for the
    // next attempt.
    EXPECT_EQ(GetText(page, u"Frame/Phone/InputField"), standin::kAccount);

    // The page tells one missing entry after another.
    Write(page, u"Frame/Phone/InputField", "");
    Press(page, u"Frame/Verify/GetBtn");
    EXPECT_EQ(Tip(page), "请确认输入的手机号的格式");
    // The number is still empty, yet the tip differs from the one before: asking for a code
    // complains about the format, submitting about the missing number.
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "手机号为空");
    Write(page, u"Frame/Phone/InputField", "13900000001");
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "请确认验证码");

    // The fault serves a single request. The first picture fails with status 500, and the reload
    // below gets a good one although no fault was cleared in between.
    server.Add({.path = "verify-code/captcha", .status = 500});
    Press(page, u"Frame/Verify/GetBtn");
    ui::BaseView* captcha = View(ui::HumanVerificationUI());
    ASSERT_TRUE(captcha);
    auto picture = Child<Picture>(captcha, u"Frame/Content/CaptchaImage");
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == Picture::Failed; }));
    Look("captcha-lost");
    Press(captcha, u"Frame/Content/RestBtn");
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    Look("captcha");

    // An error of the last picture code is not shown with the next one.
    server.Add({.path = "getverifycode", .delay = -1});
    Write(captcha, u"Frame/Content/InputEnterCaptcha", "1111");
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return !server.Calls("getverifycode").empty(); }));
    Press(captcha, u"Frame/Content/CancelBtn");
    Press(page, u"Frame/Verify/GetBtn");
    // Looked up again, because the pointer from before belongs to the dialog that was cancelled.
    captcha = View(ui::HumanVerificationUI());
    ASSERT_TRUE(captcha);
    server.ClearFaults();
    // The held answer has just been released. Until watches for a whole second here and has to run
    // out of time: a text within that second would be the old dialog's error shown in the new one.
    EXPECT_FALSE(Until([&] { return !GetText(captcha, u"Frame/Content/Text").isEmpty(); }, 1));

    Write(captcha, u"Frame/Content/InputEnterCaptcha", "1111");
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return !GetText(captcha, u"Frame/Content/Text").isEmpty(); }));
    // A wrong picture code leaves the same dialog open for another try. The right one, below,
    // closes it and brings up a message box instead.
    EXPECT_EQ(View(ui::HumanVerificationUI()), captcha);
    Look("captcha-wrong");
    Write(captcha, u"Frame/Content/InputEnterCaptcha", standin::kCaptcha);
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_FALSE(View(ui::HumanVerificationUI()));
    Answer();

    // The user can ask for another code only after a minute.
    auto get = Child<UIButton>(page, u"Frame/Verify/GetBtn");
    EXPECT_FALSE(get->Interactable());
    EXPECT_TRUE(GetText(page, u"Frame/Verify/GetBtn/Text").contains("60"));
    // A wrong code on purpose. The missing consent is told first, and only after the box is ticked
    // does the server get to judge the code.
    Write(page, u"Frame/Verify/InputField", "999999");
    Press(page, u"Frame/Submit");
    EXPECT_EQ(Tip(page), "请同意《用户协议》或《隐私政策》");
    Look("sms");
    // The countdown starts at 60, so 61.5 seconds leave a margin after its end. By then the button
    // has to be usable and carry its first caption again.
    Pass(61.5);
    EXPECT_TRUE(get->Interactable());
    EXPECT_EQ(GetText(page, u"Frame/Verify/GetBtn/Text"), "获取验证码");
    EXPECT_TRUE(server.Calls("LoginBySms").size() == 1) << "nothing is sent before all is there";

    Press(page, u"Frame/Image/Button_Read1");
    Press(page, u"Frame/Submit");
    // To be checked right after the press: Until lets the answer come in, and the refusal makes
    // the button free again, as the check after Answer shows.
    EXPECT_TRUE(Child<UIButton>(page, u"Frame/Submit")->Busy());
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "验证码错误或已过期\n请重新获取");
    Look("sms-refused");
    Answer();
    EXPECT_FALSE(Child<UIButton>(page, u"Frame/Submit")->Busy());
    EXPECT_TRUE(entered.empty());

    Write(page, u"Frame/Verify/InputField", standin::kSmsCode);
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return !entered.empty(); }));
    // Gives a second entry the time to show up. The whole list is compared, so entering the menu
    // twice would fail just as a wrong tab would.
    Pass(0.1);
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_EQ(server.Calls("getmemberv3").size(), 1u);
    EXPECT_TRUE(Until([&] { return !server.Calls("5201.zip").empty(); })) << "the default stones come by themselves";
    EXPECT_EQ(model->LocalUserInfo().Account, "13900000001");
    EXPECT_FALSE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_TRUE(util::IsSignedIn());
    // Signing in has moved the row from owner "0" to the new number, while the row of the other
    // account keeps its owner.
    EXPECT_EQ(Sql().GetCustomizeProductById("own")->_owner, "13900000001");
    EXPECT_EQ(Sql().GetCustomizeProductById("other")->_owner, "13911111111");
    const auto houses = Sql().GetAllDesigns("13900000001");
    // An assertion and not an expectation, because the next line reads the first element. One
    // house is right: the one with the empty owner was taken over, the one of 13911111111 was not.
    ASSERT_EQ(houses.size(), 1u) << "not the other account's";
    EXPECT_EQ(houses[0]._owner, "13900000001");
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList()) << "children that the templates lack";
}

TEST_F(AccountTest, APasswordSignsIn) {
    // Only the number is stored, without a key: the device knows who was here last, but nobody is
    // signed in.
    model->SetLocalUserInfo({.Account = standin::kAccount});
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
    // The format button turns the masking off, so the password just typed can be read.
    EXPECT_FALSE(Child<UIInput>(page, u"Frame/Verify/InputField")->Masked());
    Press(page, u"Frame/Image/Button_Read1");
    Press(page, u"Frame/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "帐号或密码错误");
    Answer();
    Look("password");

    // When a room is open, signing in only closes the page.
    World::Instance().AddBuilder("Room", [](Scene*) {});
    World::Instance().Load("Room");
    // The scene is not there at once after Load. Submitting before it can be found would test
    // signing in without a room, which leads to the main menu.
    ASSERT_TRUE(Until([] { return World::Instance().FindScene("Room"); }));
    Write(page, u"Frame/Verify/InputField", standin::kPassword);
    Press(page, u"Frame/Phone/InputField");
    Pass(0.1);
    // The text control keeps its inner input item in the property "field", and the selection can
    // be read only there. Pressing the field has to select the whole stored number, so that the
    // first key replaces it.
    const auto number = Child(page, u"Frame/Phone/InputField")->property("field").value<QQuickItem*>();
    EXPECT_EQ(number->property("selectedText").toString(), standin::kAccount) << "somebody else types his in its place";
    for (int i = 0; i < 2; ++i) QTest::keyClick(&TestStage(), Qt::Key_Return);  // goes to the password, then signs in
    ASSERT_TRUE(Until([&] { return !View(ui::LoginPasswordUI()); }));
    // The world outlives this test. A room left open would change where later tests arrive after
    // signing in.
    World::Instance().Unload("Room");
    EXPECT_TRUE(entered.empty());
    EXPECT_EQ(model->LocalUserInfo().Nickname.isEmpty(), false);
    // The server gets the MD5 of the password and its length.
    EXPECT_EQ(server.Calls("loginByPassword").back()["password"], "ce272267b4f43cfd69c74debe793fefc");
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList());
}

TEST_F(AccountTest, ANumberIsTypedInPlaceOfTheLastOneButNotOfOnesOwn) {
    model->SetLocalUserInfo({.Account = standin::kAccount});
    // Presses the number field, waits a moment for the selection to settle and types without
    // clearing anything. The returned text therefore tells whether the digits replaced the old
    // number or were added to it.
    const auto type = [](const ui::BaseUI& page, const char* digits) {
        Press(View(page), u"Frame/Phone/InputField");
        Pass(0.1);
        Type(digits);
        return GetText(View(page), u"Frame/Phone/InputField");
    };
    const ui::BaseUI sms = ui::LoginVerifyUI(), password = ui::LoginPasswordUI();
    // Both orders of the two pages are played. On the second page "139" replaces the stored
    // number. Back on the first page the field holds that "139", which the user typed himself, so
    // "0" is appended and gives "1390" instead of a lone "0".
    for (const auto& [first, second] : {std::pair(sms, password), {password, sms}}) {
        ui::ViewManager::Instance().Open(first);
        Press(View(first), u"PassBtn");
        EXPECT_EQ(type(second, "139"), "139");
        Press(View(second), u"PassBtn");
        EXPECT_EQ(type(first, "0"), "1390");
        Press(View(first), u"CloseBtn");
    }
}

// The page lies over the pages of a user who has signed in by SMS.
TEST_F(AccountTest, AnAccountGetsItsFirstPassword) {
    SignIn();
    ui::ViewManager::Instance().Open(ui::LoginSetPasswordUI());
    ui::BaseView* page = View(ui::LoginSetPasswordUI());
    ASSERT_TRUE(page);
    // Each row passes the checks before its own and fails the next: first the format of the
    // password, then that of its repetition, then whether they are equal. In the last row both are
    // well formed and only 26 and 62 differ.
    const std::tuple<const char*, const char*, const char*> wrong[] = {{"abc", "abc", "请确认输入的密码格式"},
                                                                       {"stone_26", "石", "请确认输入的确认密码格式"},
                                                                       {"stone_26", "stone_62", "两次输入密码不一致"}};
    for (const auto& [password, again, tip] : wrong) {
        Write(page, u"Content/Password", password);
        Write(page, u"Content/Again", again);
        Press(page, u"Content/Submit");
        EXPECT_EQ(GetText(page, u"Content/TipText"), tip);
    }
    EXPECT_TRUE(server.Calls("setpassword").empty());
    Look("set-password");

    // The refusal serves one request. The same entries, submitted once more after the box is
    // answered, are accepted, which also shows that the page can be used again after a refusal.
    server.Add({.path = "setpassword", .refusal = "密码过于简单"});
    Write(page, u"Content/Again", "stone_26");
    Press(page, u"Content/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "密码过于简单");
    Answer();

    Press(page, u"Content/Submit");
    ASSERT_TRUE(Until([&] { return !entered.empty(); }));
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    // Asks the server directly, past the pages, whether it now knows the new password. Value may
    // be read only once Done is true.
    const auto signedIn =
        net::Ask<account::LoginByPasswordRequest>(standin::kAccount, account::PasswordDigest("stone_26"));
    EXPECT_TRUE(Until([&] { return signedIn.Done(); }));
    EXPECT_EQ(signedIn.Value().status, 1);
}

TEST_F(AccountTest, TheFilmForNewcomersIsClosedForGood) {
    const models::IDeviceModel device;
    // The object is const, yet its count can be set: the value is kept outside of it. So the
    // page's own change from 0 to 1 can be read back through this object below.
    device.GuidCount = 0;
    ui::ViewManager::Instance().Open(ui::LoginGuideUI());
    ui::BaseView* page = View(ui::LoginGuideUI());
    ASSERT_TRUE(page);
    Look("guide");
    Press(page, u"Frame/NextBtn");
    EXPECT_FALSE(View(ui::LoginGuideUI()));
    EXPECT_EQ(device.GuidCount(), 1);
}

// Each start leads to a tab of the main menu, or to the sign-in page.
TEST_F(AccountTest, TheSplashEntersTheMainMenu) {
    // What is set before a start and expected after it. Here starts and startsAfter are the values
    // of HomePageAdevrtPop before and after the splash, and push goes into PushMessageRedirection.
    struct Start {
        const char* name;
        bool signedIn, push;
        int starts;
        MainMenuType tab;
        int startsAfter;
    };
    // Only the count of 0 leads to its own tab and goes up, from 0 to 1. With 7 the scene tab
    // opens and 7 stays. A notification decides the tab whatever the count is, here 3, and leaves
    // the count alone. The signed-in row comes last because the checks after the loop look at its
    // account.
    const Start starts[] = {
        {"first", false, false, 0, MainMenuType::RovuvaDodud, 1},
        {"eighth", false, false, 7, MainMenuType::SCENE, 7},
        {"from a notification", false, true, 3, MainMenuType::MINE, 3},
        {"signed in", true, false, 7, MainMenuType::SCENE, 7},
    };
    for (const Start& start : starts) {
        SCOPED_TRACE(start.name);
        entered.clear();
        // Forgets the user of the round before, so that only the row that asks for it starts with
        // an account.
        model->SetLocalUserInfo({});
        if (start.signedIn) {
            SignIn();
        }
        AppConst::PushMessageRedirection = start.push;
        AppConst::HomePageAdevrtPop = start.starts;
        ui::ViewManager::Instance().Open(ui::LoginStarUI());
        Dispatch<CommonDataLoadSignal4UI>();
        ASSERT_TRUE(Until([&] { return !entered.empty(); }));
        EXPECT_EQ(entered, QList{start.tab});
        EXPECT_EQ(util::IsSignedIn(), start.signedIn);
        EXPECT_EQ(AppConst::HomePageAdevrtPop(), start.startsAfter);
        // The redirection is used up by the start that follows it; otherwise the next start would
        // lead to the same tab again.
        EXPECT_EQ(AppConst::PushMessageRedirection(), 0);
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
    EXPECT_EQ(model->LocalUserInfo().Account, standin::kAccount);
    // One call over four starts: the member info is asked for only in the signed-in row, not for
    // guests.
    EXPECT_EQ(server.Calls("getmemberv3").size(), 1u);
}

TEST_F(AccountTest, WhoeverIsRefusedGoesOnAsAGuest) {
    SignIn();
    // This is an answer that says no, unlike the failures in WithoutAnAnswerTheUserStaysSignedIn.
    // It does end the session: the key is removed, while the number stays for the next sign-in.
    server.Add({.path = "autologin", .refusal = "帐号已停用"});
    ui::ViewManager::Instance().Open(ui::LoginStarUI());
    Dispatch<CommonDataLoadSignal4UI>();
    ASSERT_TRUE(Until([&] { return View(ui::LoginVerifyUI()); }));
    Pass(0.3);
    Press(View(ui::LoginVerifyUI()), u"CloseBtn");
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_FALSE(util::IsSignedIn());
    EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_EQ(model->LocalUserInfo().Account, standin::kAccount);
}

// The other data of the account may take their time; until then, the device keeps what it knows of them.
TEST_F(AccountTest, ThePagesWaitForTheMemberInfoAlone) {
    // Retain keeps the command running after Execute has returned, and nothing releases it. The
    // sequence bound to the signal thus never comes to an end, like a load that takes forever.
    struct Silent : Command {
        void Execute() override { Retain(); }
    };
    context.BindSequence<account::SignedInSignal4Cmd, Silent>();
    TakeLog();
    data::TProduct stone;
    stone.id = "5201";
    // The two rounds differ in the account stored before the start. If it is the one that signs
    // in, the collected stone stays collected; if it is 13911111111, the mark belongs to somebody
    // else and has to be gone.
    for (const QString& last : {QString(standin::kAccount), QStringLiteral("13911111111")}) {
        SCOPED_TRACE(last.toStdString());
        stone._is_collect = 1;
        Sql().InsertOrReplace(stone);
        SignIn();
        auto user = model->LocalUserInfo();
        // Only the name is exchanged; the key from SignIn stays valid. The member info then names
        // another account than the device does, which is how a change of user shows.
        user.Account = last;
        model->SetLocalUserInfo(user);
        entered.clear();
        ui::ViewManager::Instance().Open(ui::LoginPasswordUI());
        Dispatch<LoginInitSignal2Cmd>();
        EXPECT_TRUE(Until([&] { return !entered.empty(); }));
        EXPECT_EQ(Sql().GetProductById("5201")->_is_collect, last == standin::kAccount);
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
}

TEST_F(AccountTest, TheCatalogueWaitsForANetworkWhileTheSessionLasts) {
    data::TProduct stone;
    stone.id = "5201", stone.enter_id = "0", stone.download_zip = "stone.zip";
    Sql().InsertOrReplace(stone);
    // The order matters, because the server's calls add up over both rounds. After the round with
    // a download, the check for no calls could not hold, so the user who leaves comes first.
    for (const bool leaves : {true, false}) {
        SignIn();
        Dispatch<account::SignedInSignal4Cmd>();
        Net(false);
        Pass(5);
        if (leaves) model->SetLocalUserInfo({});
        EXPECT_TRUE(server.Calls("stone.zip").empty());
        Net(true);
        // The limit depends on what is expected. When nothing may come, the whole time is spent
        // waiting, so 3 seconds have to do; when the download must come, Until returns as soon as
        // it does and 60 is only the upper bound.
        EXPECT_EQ(Until([&] { return !server.Calls("stone.zip").empty(); }, leaves ? 3 : 60), !leaves);
    }
}

// As in a hotel's network, or with a server that is down: the user works on with the data on the device.
TEST_F(AccountTest, WithoutAnAnswerTheUserStaysSignedIn) {
    // Either request of the chain can fail or stay silent, and the user must get in all the same.
    // The late answer has to be the last row, since the checks after the loop wait for it.
    const standin::Fault faults[] = {{.path = "autologin", .status = 500},
                                     {.path = "autologin", .delay = -1},
                                     {.path = "getmemberv3", .status = 500},
                                     {.path = "getmemberv3", .delay = -1},
                                     {.path = "autologin", .delay = 2000}};
    size_t members = 0;
    for (const standin::Fault& fault : faults) {
        SCOPED_TRACE(fault.path.toStdString() + std::to_string(fault.delay));
        SignIn();
        auto user = model->LocalUserInfo();
        // A marker that the server's member info will overwrite. While it reads "7", the device
        // still works with what it had stored.
        user.UserId = "7";
        model->SetLocalUserInfo(user);
        data::TProduct stone;
        stone.id = "5201", stone._is_collect = 1;
        Sql().InsertOrReplace(stone);
        entered.clear();
        // Counted before the start, because earlier rounds have left calls to the same path. Only
        // a higher number proves that this splash has asked.
        const size_t asked = server.Calls(fault.path).size();
        members = server.Calls("getmemberv3").size();
        server.Add(fault);
        ui::ViewManager::Instance().Open(ui::LoginStarUI());
        Dispatch<CommonDataLoadSignal4UI>();
        ASSERT_TRUE(Until([&] { return server.Calls(fault.path).size() > asked; }));
        // Within these 4.1 seconds the splash must have stopped waiting and entered the menu, and
        // exactly once, even if an answer arrives in the meantime.
        Pass(4.1);
        EXPECT_EQ(entered.size(), 1);
        EXPECT_TRUE(util::IsSignedIn());
        EXPECT_FALSE(model->LocalUserInfo().AuthKey.isEmpty());
        EXPECT_EQ(Sql().QueryList<data::TProduct>("select id from TProduct where _is_collect = 1").size(), 1u);
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
    // The last answer comes late, and what follows it still runs.
    EXPECT_TRUE(Until([&] { return server.Calls("getmemberv3").size() > members; }));
    // The marker is gone, so the late member info was not only received but also stored.
    EXPECT_TRUE(Until([&] { return model->LocalUserInfo().UserId != "7"; }));
    EXPECT_FALSE(Box());
}

// Another user had signed in, but the application ended before it knew whose the key is.
TEST_F(AccountTest, AKeyWithoutAnOwnerOpensNothing) {
    records::UserInfo last{.Account = "13911111111", .UserId = "7", .EnterName = "石间"};
    model->SetLocalUserInfo(last);
    // The password is accepted, but the member info never arrives. The device is left with a new
    // key beside the details of the user before.
    server.Add({.path = "getmemberv3", .delay = -1});
    SubmitPassword();
    ASSERT_TRUE(Until([&] { return !server.Calls("getmemberv3").empty(); }));
    const records::UserInfo stored = model->LocalUserInfo();
    // The name must be empty already: next to the new key, "石间" would pass for the name of its
    // owner.
    EXPECT_EQ(stored.EnterName, "");
    ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());

    for (const standin::Fault& fault :
         {standin::Fault{.path = "autologin", .delay = -1}, {.path = "autologin", .status = 500}}) {
        // Restores the state in question, as the round before may have changed it. Without it the
        // second fault would not be tried on a key without an owner.
        model->SetLocalUserInfo(stored);
        server.Add(fault);
        ui::ViewManager::Instance().Open(ui::LoginStarUI());
        Dispatch<CommonDataLoadSignal4UI>();
        Pass(4.1);
        // The same silence lets a known user in after at most 4.1 seconds. Here nobody knows whose
        // data to show, so the sign-in page opens and no tab is entered.
        EXPECT_TRUE(Until([&] { return View(ui::LoginVerifyUI()); }));
        EXPECT_TRUE(entered.empty());
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
}

// The user has signed in, but the account's data do not come. Then nobody is signed in, and the page can be used again.
TEST_F(AccountTest, AChainThatBreaksSignsNobodyIn) {
    // The password itself is right and the refusal comes one request later. The key received by
    // then has to be dropped again, or the device would count as signed in without an account's
    // data.
    server.Add({.path = "getmemberv3", .refusal = "帐号已停用"});
    ui::BaseView* page = SubmitPassword();
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "帐号已停用");
    EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    EXPECT_FALSE(util::IsSignedIn()) << "what needs an account asks to sign in";
    EXPECT_FALSE(Child<UIButton>(page, u"Frame/Submit")->Busy());
    EXPECT_TRUE(entered.empty());
}

// A late answer does not sign in a user who has closed the page.
TEST_F(AccountTest, ASilentServerKeepsNobodyOnThePage) {
    // The page is closed at either of the two requests of the chain: before there is a key, and
    // after it while the member info is still awaited.
    for (const char* path : {"loginByPassword", "getmemberv3"}) {
        SCOPED_TRACE(path);
        server.Add({.path = path, .delay = -1});
        ui::BaseView* page = SubmitPassword();
        // Makes sure that the request is on its way. If the page were closed earlier, no late
        // answer would exist to be ignored.
        ASSERT_TRUE(Until([&] { return !server.Calls(path).empty(); }));
        Press(page, u"CloseBtn");
        EXPECT_FALSE(View(ui::LoginPasswordUI()));
        // Lets the held answer arrive now that the page is closed. For one second neither a box
        // nor a signed-in user may result from it.
        server.ClearFaults();
        EXPECT_FALSE(Until([&] { return Box() || util::IsSignedIn(); }, 1));
        EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    }
}

TEST_F(AccountTest, ThePageCanBeClosedWhileTheLastAccountIsForgotten) {
    server.Add({.path = "getmemberv3", .delay = 300});
    // A value other than 0, so that the moment when the last account's data are reset can be seen
    // from outside.
    model->NotifyTimestamp = 5;
    ui::BaseView* page = SubmitPassword();
    ASSERT_TRUE(Until([&] { return !server.Calls("getmemberv3").empty(); }));
    // The workers are busy; nothing here may wait for them.
    const auto busy = std::make_shared<std::atomic_bool>(true);
    for (int i = 0; i < 64; ++i) {
        engine::OnWorker(
            [busy] {
                while (*busy) QThread::msleep(1);
                return true;
            },
            9);
    }
    EXPECT_TRUE(QTest::qWaitFor([&] {
        FrameLoop::Instance().Step();
        return model->NotifyTimestamp() == 0;
    }));
    // Sent straight to the page in the very step that saw the reset. The workers are still held at
    // this point, so the closing falls in the middle of the forgetting.
    static_cast<account::LoginPageView*>(page)->loginCloseSignal.Dispatch();
    *busy = false;
    // The workers are free again and whatever was queued can finish. None of it may sign in the
    // user who has closed the page.
    Pass(0.1);
    EXPECT_FALSE(util::IsSignedIn());
}

TEST_F(AccountTest, SigningInGoesOnWhenTheLastAccountIsForgotten) {
    SignIn();
    {
        // Lives to the end of the block, so the sign-out and the new sign-in both begin while it
        // exists, and the checks below run after it is gone.
        const SlowWork slow;
        Dispatch<LogoutSignal2Cmd>();
        ASSERT_TRUE(Until([] { return !util::IsSignedIn(); }));
        // Closes the waiting mask that lies over the pages, so that the form below it can be
        // filled in while the sign-out is still at work.
        Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
        server.Add({.path = "loginByPassword", .delay = -1});
        SubmitPassword();
        ASSERT_TRUE(Until([&] { return !server.Calls("loginByPassword").empty(); }));
    }
    // Leaves time for the old account to be forgotten before the held login answer is released.
    // The new sign-in must survive that and still complete.
    Pass(0.5);
    server.ClearFaults();
    EXPECT_TRUE(Until([] { return util::IsSignedIn(); }));
}

// On the low screen of a phone, too, every control is visible.
TEST_F(AccountTest, EachAgreementHasAPageOfItsOwn) {
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    const struct {
        const char16_t* link;
        const char *title, *page;
    } agreements[] = {{u"Frame/Image/Button_UserAgreement", "用户协议", "agreement.html"},
                      {u"Frame/Image/Button_PrivacyPolicy", "隐私政策", "privacy.html"}};
    for (const auto& agreement : agreements) {
        Press(View(ui::LoginVerifyUI()), agreement.link);
        ui::BaseView* page = View(ui::EmbeddedWebUI());
        ASSERT_TRUE(page);
        EXPECT_EQ(GetText(page, u"Frame/Top/Text"), agreement.title);
        // The request comes some time after the page opens, hence the wait. A count of one for
        // each address shows that the link opened its own page and not that of the other
        // agreement.
        EXPECT_TRUE(Until([&] { return server.Calls(agreement.page).size() == 1; })) << agreement.page;
        // Both links share one web page, which has to be closed before the next link on the
        // sign-in page can be pressed.
        Press(page, u"Frame/Top/Back");
    }
}

TEST_F(AccountTest, ThePagesFitAPhone) {
    // The stage is shared with the other tests, so its size is kept here and set again at the end.
    const QSize tablet = TestStage().size();
    Resize({1200, 540});
    // Takes a picture, then maps the rectangle of each control to the scene and requires it to lie
    // wholly inside the stage. A missing control ends only this lambda, not the test, because
    // ASSERT returns from the function it stands in.
    const auto shown = [](const ui::BaseUI& page, const char* name, std::initializer_list<const char16_t*> controls) {
        Look(name);
        for (const char16_t* path : controls) {
            const QQuickItem* control = Child(View(page), path);
            ASSERT_TRUE(control);
            const QRectF place = control->mapRectToScene(control->boundingRect());
            EXPECT_TRUE(QRectF({}, TestStage().size()).contains(place)) << QString::fromUtf16(path).toStdString();
        }
    };
    auto& views = ui::ViewManager::Instance();
    views.Open(ui::LoginStarUI());
    shown(ui::LoginStarUI(), "phone-splash", {u"Slider"});
    views.Open(ui::LoginVerifyUI());
    shown(ui::LoginVerifyUI(), "phone-sms", {u"CloseBtn", u"PassBtn", u"Frame/Submit"});
    Press(View(ui::LoginVerifyUI()), u"Frame/Verify/InputField");
    PretendKeyboard(500);
    Pass(1);
    shown(ui::LoginVerifyUI(), "phone-keyboard",
          {u"Frame/Phone/InputField", u"Frame/Verify/InputField", u"Frame/Submit"});
    const QQuickItem* code = Child(View(ui::LoginVerifyUI()), u"Frame/Verify/InputField");
    const QQuickItem* canvas = TestStage().Canvas();
    // Measured in the canvas's own units, not in those of the window. On a canvas 1080 high, a
    // keyboard of 500 would leave 580, and the lower edge of the code field has to be above that.
    EXPECT_LT(code->mapRectToItem(canvas, code->boundingRect()).bottom(), canvas->height() - 500);
    // Takes the pretended keyboard away, and the pause lets the layout settle, before the next
    // pages are measured on the full screen.
    PretendKeyboard(-1);
    Pass(1);
    views.Open(ui::HumanVerificationUI());
    shown(ui::HumanVerificationUI(), "phone-captcha", {u"Frame/Content/ConfirmBtn", u"Frame/Content/CaptchaImage"});
    views.Open(ui::LoginPasswordUI());
    shown(ui::LoginPasswordUI(), "phone-password", {u"CloseBtn", u"PassBtn", u"ClearBtn"});
    views.Open(ui::LoginNetErrorUI());
    shown(ui::LoginNetErrorUI(), "phone-offline", {u"Content/ReConnect", u"Waring"});
    views.Open(ui::EmbeddedWebUI());
    // The page is loaded once the loading sign is hidden. Only then does the absence of a box tell
    // that loading raised no error.
    EXPECT_TRUE(Until([] { return !Child(View(ui::EmbeddedWebUI()), u"Frame/Loading")->isVisible(); }));
    EXPECT_FALSE(Box());
    Look("phone-web");
    Press(View(ui::EmbeddedWebUI()), u"Frame/Top/Back");
    EXPECT_FALSE(View(ui::EmbeddedWebUI()));
    EXPECT_EQ(TakeLog().filter(" has no "), QStringList());
    Resize(tablet);
}
