#include "account/Account.h"
#include "account/mine/MineMessageView.h"
#include "account/mine/MineMyOrderView.h"
#include "account/mine/Profile.h"
#include "engine/platform/Album.h"
#include "engine/platform/Reports.h"
#include "engine/platform/WebPage.h"
#include "models/MineSignals.h"
#include "models/PageState.h"
#include "models/ViewerSignals.h"
#include "records/MineMenuType.h"
#include "records/VideoData.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"

using namespace engine;
using namespace models;
using records::MineMenuType;

// The own centre of a user who has signed in.
class MineTest : public AccountTest {
 protected:
    MineTest() {
        SignIn();
        auto user = model->LocalUserInfo();
        user.Nickname = "林设计";
        user.EnterName = "青檐空间设计";
        user.EnterAddress = "滨江大道 66 号";
        model->SetLocalUserInfo(user);
    }
    void Open() {
        ui::ViewManager::Instance().Open(ui::MinePageUI());
        Pass(0.1);
    }
    static void Choose(MineMenuType menu) {
        Tap(Child(View(ui::MinePageUI()), QStringLiteral("LeftPanel/Grid/Viewport/Content/Toggle%1").arg(int(menu))));
        Pass(0.1);
    }
    static QString Row(const char* name) { return QStringLiteral("Frame/ScrollView/Viewport/Content/") + name; }
    static QString Photo() { return STONE_WORLD "/files/photos/bare-room.jpg"; }
    const standin::Call& Last(const char* path) { return _calls = server.Calls(path), _calls.back(); }
    std::vector<standin::Call> _calls;
};

TEST_F(MineTest, AGuestSeesCustomerServiceAndIsAskedToSignInForTheRest) {
    SignIn(Guest);
    Open();
    ASSERT_TRUE(View(ui::MineOnlineUI()));
    Choose(MineMenuType::Setting);
    ASSERT_TRUE(Box());
    EXPECT_FALSE(View(ui::MineSettingUI()));
    EXPECT_TRUE(View(ui::MineOnlineUI()));
    Answer("Cancel");
    Press(View(ui::MinePageUI()), u"LeftPanel/NickName");
    EXPECT_TRUE(View(ui::LoginVerifyUI()));
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(MineTest, CustomerServiceAnswersWithACodeAChatAndTheHelp) {
    Open();
    ui::BaseView* page = View(ui::MineOnlineUI());
    ASSERT_TRUE(page);
    EXPECT_TRUE(Until([&] { return Child<Picture>(page, u"Frame/QRcode")->GetStatus() == Picture::Ready; }));
    Look("mine");
    Press(page, u"Frame/OnlineBtn");
    ASSERT_TRUE(Until([&] { return !server.Calls("onlineservice").empty(); }));
    Look("mine-chat");
    Press(page, u"Editor/Back");
    EXPECT_FALSE(Child(page, u"Editor")->isVisible());
    Press(page, u"Frame/TutorialsBtn");
    Pass(0.1);
    EXPECT_FALSE(View(ui::MineOnlineUI()));
    EXPECT_TRUE(View(ui::MineIntroduceUI()));
    EXPECT_TRUE(Until([&] { return server.Calls("softintro").size() == 1; }));
    auto help = Child(View(ui::MineIntroduceUI()), u"Frame/WebView");
    ASSERT_TRUE(Until([&] { return help->findChild<QQuickItem*>("Text"); }));
    EXPECT_FALSE(help->findChild<QQuickItem*>("Text")->property("text").toString().contains("<h1>"))
        << "the frame says the title";
    ui::ViewManager::Instance().Open(ui::MineDazIdeIntroduceUI());
    EXPECT_TRUE(Until([&] { return server.Calls("softintro").size() == 2; }));
    QString film;
    engine::Events::Add(models::OpenVideoView, &context, [&](records::VideoData played) { film = played.url; });
    Child<engine::WebPage>(View(ui::MineDazIdeIntroduceUI()), u"Frame/WebView")->openLink("../film/lay.mp4");
    EXPECT_TRUE(film.endsWith("/film/lay.mp4")) << "beside the text, not in a browser";
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(MineTest, WebPagesAreReportedFromOpeningToClosing) {
    Open();
    QObject carrier;
    new util::TrackingSession(&carrier);
    Pass(0.1);
    for (const ui::BaseUI& page : {ui::BaseUI(ui::EmbeddedWebUI()), ui::BaseUI(ui::MineIntroduceUI())}) {
        ui::ViewManager::Instance().Open(page);
        ui::ViewManager::Instance().Close(View(page));
        Pass(0.1);
    }
    QStringList reports;
    for (const QByteArray& line : util::FileUtil::ReadByte(engine::Analytics::File()).split('\n')) {
        const auto report = engine::ParseJson<QJsonObject>(QString::fromUtf8(line));
        if (report && (*report)[u"page"].toString() == u"功能介绍页面") reports << (*report)[u"kind"].toString();
    }
    EXPECT_EQ(reports, QStringList({"pageBegin", "pageEnd", "pageBegin", "pageEnd"}));
}

TEST_F(MineTest, WhoeverHasLeftTheChatIsNotToldThatItFailed) {
    server.Add({.path = "onlineservice", .delay = -1, .status = 500});
    Open();
    ui::BaseView* page = View(ui::MineOnlineUI());
    Press(page, u"Frame/OnlineBtn");
    Press(page, u"Editor/Back");
    ASSERT_TRUE(Until([&] { return !server.Calls("onlineservice").empty(); }));
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return !TakeLog().isEmpty(); })) << "it did fail";
    Pass(0.1);
    EXPECT_FALSE(Box());
}

TEST_F(MineTest, OrdersAreListedByTheirState) {
    Open();
    Choose(MineMenuType::MyOrder);
    const auto shown = [&](const ui::BaseUI& list) {
        QStringList texts;
        if (!View(list)) return texts.join(' ');
        for (auto* order : View(list)->findChildren<account::ItemMyOrder*>())
            if (order->isVisible()) texts << GetText(order, u"RawImage/Text1") + GetText(order, u"RawImage/Text7");
        return texts.join(' ');
    };
    const QString done = "订单号：DZ20251103001订单状态：已完成", begun = "订单号：DZ20251119004订单状态：制作中";
    EXPECT_TRUE(Until([&] { return shown(ui::MyOrdeWholerUI()) == done + ' ' + begun; }));
    Look("mine-orders");
    const auto tab = [&](const char* id) {
        Tap(Child(View(ui::MineMyOrderUI()), QStringLiteral("Frame/Btn/Viewport/Content/Grid/%1").arg(id)));
    };
    tab("1");
    EXPECT_TRUE(Until([&] { return shown(ui::MyOrderCompleUI()) == done; }));
    tab("2");
    EXPECT_TRUE(Until([&] { return shown(ui::MyOrdeWholerUI()) == begun; }));
    server.Add({.path = "orderlist", .delay = 300, .status = 500});  // comes after the user has left the tab
    const size_t asked = server.Calls("orderlist").size();
    tab("0");
    EXPECT_TRUE(Until([&] { return server.Calls("orderlist").size() > asked; }));
    tab("2");
    EXPECT_TRUE(Until([&] { return shown(ui::MyOrdeWholerUI()) == begun; }));
    Until([] { return false; }, 0.5);
    EXPECT_EQ(shown(ui::MyOrdeWholerUI()), begun);

    server.Add({.path = "orderlist", .status = 500});
    Choose(MineMenuType::Setting);
    Choose(MineMenuType::MyOrder);
    EXPECT_TRUE(Until([] { return View(ui::MyOrdeWholerUI())->property("failed").toBool(); }));
    EXPECT_EQ(shown(ui::MyOrdeWholerUI()), "");
}

TEST_F(MineTest, TheProfileChangesWhenTheServerHasAcceptedIt) {
    Open();
    Choose(MineMenuType::UserInfo);
    ui::BaseView* page = View(ui::MineUserInfoUI());
    ASSERT_TRUE(page);
    ASSERT_TRUE(Until([&] { return !model->ShareContacts.empty(); }));

    // A mistake is shown beside the field.
    Press(page, Row("Information/Item1"));
    Pass(0.3);
    Write(page, u"Editor/Content/InputField", "  ");
    Press(page, u"Editor/Content/Submit");
    EXPECT_EQ(Child<UIInput>(page, u"Editor/Content/InputField")->Error(), "请输入正确昵称");
    Look("mine-editor");
    Write(page, u"Editor/Content/InputField", "林砚秋");
    server.Add({.path = "setuserinfo", .refusal = "昵称已被使用"});
    Press(page, u"Editor/Content/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "昵称已被使用");
    Answer();
    EXPECT_EQ(GetText(page, Row("Information/Item1")), "林设计");

    // A refused text does not spoil the next one.
    Press(page, Row("Information/Item5"));
    Pass(0.3);
    Write(page, u"Editor/Content/InputField", "水头镇 8 号");
    Press(page, u"Editor/Content/Submit");
    ASSERT_TRUE(Until([&] { return model->LocalUserInfo().EnterAddress == "水头镇 8 号"; }));
    EXPECT_EQ(model->LocalUserInfo().Nickname, "林设计");
    EXPECT_EQ(GetText(page, Row("Information/Item5")), "水头镇 8 号");

    // Adds a contact, and deletes one.
    const size_t before = model->ShareContacts.size();
    Press(page, Row("Information/Contacts/Item9"));
    Pass(0.3);
    Write(page, u"EditorContact/Content/NameInput", "周予安");
    Press(page, u"EditorContact/Content/Submit");
    EXPECT_TRUE(Child(page, u"EditorContact")->isVisible());
    Write(page, u"EditorContact/Content/PhoneInput", "12");
    Press(page, u"EditorContact/Content/Submit");
    EXPECT_TRUE(Child(page, u"EditorContact")->isVisible()) << "customers would call it";
    Write(page, u"EditorContact/Content/PhoneInput", "13900139000");
    Press(page, u"EditorContact/Content/Submit");
    ASSERT_TRUE(Until([&] { return model->ShareContacts.size() == before + 1; }));
    EXPECT_EQ(model->ShareContacts.back().contact, "周予安");

    Album::AnswerNextPick({Photo()});
    Press(page, Row("Information/Item3"));
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "已成功修改企业LOGO！");
    const QImage logo = QImage::fromData(Last("setcomlogo").FindFile("com_logo")->bytes);
    EXPECT_EQ(std::max(logo.width(), logo.height()), 256);
    Answer();
    Net(false);
    Press(page, Row("Information/Item3"));
    ASSERT_TRUE(Box()) << "before he chooses a picture";
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);
    Look("mine-profile");

    Press(page, Row("Information/Contacts/Item6"));
    Pass(0.3);
    Child<UIInput>(page, u"EditorContact/Content/NameInput")->SetInputText({});
    Child<UIInput>(page, u"EditorContact/Content/PhoneInput")->SetInputText({});
    Press(page, u"EditorContact/Content/Submit");
    EXPECT_TRUE(Until([&] { return model->ShareContacts.size() == before; }));
    EXPECT_TRUE(TakeLog().isEmpty());
}

// While the user corrects a contact, the device learns of changes that the user made before on a slow line, or on
// another device.
TEST_F(MineTest, TheContactThatWasOpenedIsCorrected) {
    const auto isSettled = [] { return !OptionalChild(TestStage().Overlay(), u"WaitingMask"); };
    const auto change = [&](const records::Contact& contact) {
        Dispatch<ShareContactSetSignal2Cmd>(contact);
        EXPECT_TRUE(Until(isSettled));
    };
    Open();
    Choose(MineMenuType::UserInfo);
    ui::BaseView* page = View(ui::MineUserInfoUI());
    ASSERT_TRUE(page);
    ASSERT_TRUE(Until([&] { return model->ShareContacts.size() == 1; }));
    for (const char* name : {"乙", "丙"}) change({"0", name, "13900139000"});
    const auto open = [&] {
        Press(page, Row("Information/Contacts/Item7"));
        Pass(0.3);
    };
    const auto submit = [&](const QString& name) {
        Child<UIInput>(page, u"EditorContact/Content/NameInput")->SetInputText(name);
        Child<UIInput>(page, u"EditorContact/Content/PhoneInput")->SetInputText(name.isEmpty() ? "" : "13900139000");
        Press(page, u"EditorContact/Content/Submit");
        EXPECT_TRUE(Until(isSettled));
        QStringList names;
        for (const records::Contact& contact : model->ShareContacts) names << contact.contact;
        return names;
    };
    open();
    change({model->ShareContacts[0].id, {}, {}});
    EXPECT_EQ(submit("乙二"), QStringList({"乙二", "丙"}));

    // The contact itself was deleted: only a text that the user enters anew is kept.
    const std::pair<const char*, QStringList> cases[] = {{"", {"乙二"}}, {"丙", {"乙二"}}, {"丁", {"乙二", "丁"}}};
    for (const auto& [name, names] : cases) {
        if (model->ShareContacts.size() == 1) change({"0", "丙", "13900139000"});
        open();
        change({model->ShareContacts[1].id, {}, {}});
        const size_t asked = server.Calls("setscenesharecontact").size();
        EXPECT_EQ(submit(name), names);
        EXPECT_EQ(server.Calls("setscenesharecontact").size() - asked, names.size() - 1);
    }
}

TEST_F(MineTest, AContactWhoseAnswerGetsLostIsThereOnce) {
    server.Add({.path = "setscenesharecontact", .cut = 5});
    for (int i = 0; i < 2; ++i) {
        bool isThere = false;
        Inject<ShareContactSetSignal2UI>()->AddListener(&context, [&isThere](const QString&) { isThere = true; });
        Dispatch<ShareContactSetSignal2Cmd>(records::Contact{"0", "周予安", "13900139000"});
        EXPECT_TRUE(Until([&] { return isThere || Box(); }));
        EXPECT_FALSE(Box()) << Message().toStdString();
        if (isThere) break;
        Answer();
    }
    EXPECT_EQ(std::count_if(model->ShareContacts.begin(), model->ShareContacts.end(),
                            [](const records::Contact& contact) { return contact.contact == "周予安"; }),
              1);
}

TEST_F(MineTest, AContactThatCannotBeKeptIsToldAtOnce) {
    for (const char* path : {"setscenesharecontact", "getscenesharecontacts"})
        server.Add({.path = path, .times = 0, .status = 503});
    Dispatch<ShareContactSetSignal2Cmd>(records::Contact{"0", "周予安", "13900139000"});
    ASSERT_TRUE(Until([] { return Box(); }, 5));
    EXPECT_EQ(Message(), net::kNoConnection);
    Answer();
}

TEST_F(MineTest, TwoChangesInARowAreBothKept) {
    server.Add({.path = "setuserinfo", .delay = 300});
    Dispatch<account::UpdatUserInfoSignal2Cmd>(account::ProfileChange{&records::UserInfo::EnterName, "青檐石材"});
    Dispatch<account::UpdatUserInfoSignal2Cmd>(account::ProfileChange{&records::UserInfo::EnterAddress, "水头镇 8 号"});
    ASSERT_TRUE(Until([&] { return model->LocalUserInfo().EnterAddress == "水头镇 8 号"; }));
    EXPECT_EQ(model->LocalUserInfo().EnterName, "青檐石材");
    EXPECT_EQ(Last("setuserinfo")["company"], "青檐石材");
    EXPECT_EQ(Last("setuserinfo")["com_addr"], "水头镇 8 号");
}

// On a slow line, a user who does not see that the change is under way would make it twice.
TEST_F(MineTest, WhatTheServerIsToKeepCoversThePageUntilItHasIt) {
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"setuserinfo",
         [] {
             Dispatch<account::UpdatUserInfoSignal2Cmd>(account::ProfileChange{&records::UserInfo::Nickname, "甲"});
         }},
        {"setheader", [] { Dispatch<account::ChangeHeadSignal2Cmd>(account::ChangeHeadRequestData{"picture"}); }},
        {"setscenesharecontact", [] {
             Dispatch<ShareContactSetSignal2Cmd>(records::Contact{"0", "周予安", "13900139000"});
         }}};
    for (const auto& [path, change] : changes) {
        SCOPED_TRACE(path);
        server.Add({.path = path, .delay = -1});
        change();
        Pass(0.1);
        QQuickItem* mask = OptionalChild(TestStage().Overlay(), u"WaitingMask");
        ASSERT_TRUE(mask);
        Tap(Child(mask, u"Card/Button_Close"));
        server.ClearFaults();
        EXPECT_FALSE(Until([] { return Box(); }, 0.5)) << "what he has left is no news to him";
    }
}

TEST_F(MineTest, TheMenuFitsOrShowsThatThereIsMoreOfIt) {
    Open();
    const QQuickItem* last = Child(View(ui::MinePageUI()), u"LeftPanel/Grid/Viewport/Content/Toggle4");
    for (const QSize screen :
         {QSize(1280, 960), QSize(1280, 800), QSize(1280, 720), QSize(844, 390), QSize(2000, 900)}) {
        Resize(screen);
        Pass(0.1);
        const QQuickItem* list = Child(View(ui::MinePageUI()), u"LeftPanel/Grid");
        const double rows = list->height() / last->height();
        if (rows < 9) EXPECT_NEAR(rows - int(rows), 0.5, 0.1) << screen.width();
    }
}

TEST_F(MineTest, TheHeadPictureAndTheNameChangeFromTheCard) {
    Open();
    ui::BaseView* page = View(ui::MinePageUI());
    Sql();
    Put(util::Util::DataPath() + "text.jpg", "no picture");
    Album::AnswerNextPick({util::Util::DataPath() + "text.jpg"});
    Press(page, u"LeftPanel/Head");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "图片无法读取，请换一张");
    Answer();
    EXPECT_TRUE(server.Calls("setheader").empty());

    {
        const SlowWork slow;
        Album::AnswerNextPick({Photo()});
        Press(page, u"LeftPanel/Head");
        Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));  // the user has changed his mind
    }
    Pass(0.5);
    EXPECT_TRUE(server.Calls("setheader").empty());

    Album::AnswerNextPick({Photo()});
    Press(page, u"LeftPanel/Head");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "头像修改成功！");
    EXPECT_FALSE(model->LocalUserInfo().HeadImg.isEmpty());
    Answer();

    Press(page, u"LeftPanel/NickName");
    Pass(0.3);
    Child<UIInput>(Box(), u"Content/InputField_Message")->SetInputText("林砚秋");
    Answer("InputConfirm");
    ASSERT_TRUE(Until([&] { return GetText(page, u"LeftPanel/NickName") == "林砚秋"; }));
    EXPECT_EQ(Last("setuserinfo")["nick_name"], "林砚秋");

    // A user who signs out while the server has not answered stays on this page; the portrait must not.
    auto face = Child<Picture>(page, u"LeftPanel/Head/Image");
    ASSERT_TRUE(Until([&] { return face->GetStatus() == Picture::Ready; }));
    account::EndSession(*model);
    EXPECT_EQ(face->GetStatus(), Picture::Empty);
    EXPECT_TRUE(TakeLog().isEmpty());
}

// A user who closes the cover, and adds the contact again because it does not show yet, has it only once.
TEST_F(MineTest, AContactOnItsWayIsNotAddedAgain) {
    for (const bool isLost : {false, true}) {  // lost, or only late
        SCOPED_TRACE(isLost);
        const records::Contact contact{"0", "周予安", isLost ? "13900139001" : "13900139002"};
        server.Add({.path = "setscenesharecontact", .delay = -1});
        const double begun = FrameLoop::Instance().Time();
        for (const bool isFirst : {true, false}) {
            Dispatch<ShareContactSetSignal2Cmd>(contact);
            Pass(0.1);
            if (isFirst) Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
        }
        if (!isLost) server.ClearFaults();
        const auto isSettled = [] { return !OptionalChild(TestStage().Overlay(), u"WaitingMask"); };
        ASSERT_TRUE(Until(isSettled));
        EXPECT_LT(FrameLoop::Instance().Time() - begun, 9);
        Dispatch<ShareContactSetSignal2Cmd>(contact);  // the contact has arrived while the user was writing
        ASSERT_TRUE(Until(isSettled));
        QStringList ids;
        for (const records::Contact& known : model->ShareContacts)
            if (known.contact_info == contact.contact_info) ids << known.id;
        EXPECT_EQ(ids, QStringList(Last("setscenesharecontact")["id"]));
    }
}

TEST_F(MineTest, NobodyWaitsForWhatSomebodyElseHasSaved) {
    const records::Contact contact{"0", "周予安", "13900139000"};
    server.Add({.path = "setscenesharecontact", .delay = -1});
    Dispatch<ShareContactSetSignal2Cmd>(contact);
    ASSERT_TRUE(Until([&] { return !server.Calls("setscenesharecontact").empty(); }));
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    account::EndSession(*model);
    const auto request = net::Ask<account::LoginBySmsRequest>("13900000001", standin::kSmsCode);
    ASSERT_TRUE(Until([&] { return request.Done(); }));
    model->SetLocalUserInfo({.Account = "13900000001", .AuthKey = request.Value().data->auth_key});
    const double begun = FrameLoop::Instance().Time();
    Dispatch<ShareContactSetSignal2Cmd>(contact);
    EXPECT_TRUE(Until([&] { return !model->ShareContacts.empty(); }));
    EXPECT_LT(FrameLoop::Instance().Time() - begun, 9);
}

TEST_F(MineTest, SettingsAreKeptAndThePasswordChangesByCode) {
    model->ServerVersionInfo = {"3.9.0", "新增六款山水画石\n" + QString("对花排版可以左右翻转\n").repeated(9), true};
    Open();
    Choose(MineMenuType::Setting);
    ui::BaseView* page = View(ui::MineSettingUI());
    ASSERT_TRUE(page);
    EXPECT_TRUE(Child(page, Row("Cloud/Toggle"))->property("checked").toBool());
    Press(page, Row("Cloud/Toggle"));
    EXPECT_EQ(model->AutoCloud(), 0);
    Look("mine-settings");

    // The page asks for the newest version again, even if one is known.
    const records::VersionInfo newer = model->ServerVersionInfo();
    model->ServerVersionInfo = {util::AppConst::Version(), {}, false};
    server.Add({.path = "getversionupdate", .status = 503});
    Press(page, Row("Update"));
    EXPECT_TRUE(Until([&] { return GetText(page, u"Update/Content/IsNewText") == "没有连上服务器，请稍后再试"; }));
    EXPECT_FALSE(Child(page, u"Update/Content/UpdateBtn")->isVisible()) << "he has the newest one that is known";
    Look("mine-update-unheard");
    Press(page, u"Update/Content/Button_Cancel");
    const QJsonObject said{{"version", newer.NewVersion}, {"update_info", newer.UpdateLog}};
    server.Add({.path = "getversionupdate", .body = WriteJson(QJsonObject{{"status", 1}, {"data", said}})});
    Press(page, Row("Update"));
    EXPECT_TRUE(Until([&] { return GetText(page, u"Update/Content/NewVersion") == "最新版本 V3.9.0"; }));
    Look("mine-update");
    Press(page, u"Update/Content/UpdateBtn");
    TakeLog();  // without a browser, opening the page writes a warning
    EXPECT_FALSE(model->ServerVersionInfo().IsNew);
    EXPECT_FALSE(Child(View(ui::MinePageUI()), u"LeftPanel/Grid/Viewport/Content/Toggle4")->property("isNew").toBool());
    Press(page, u"Update/Content/Button_Cancel");

    Press(page, Row("Password"));
    Pass(0.3);
    Write(page, u"PassWordEditor/Content/Pass1", "abc");
    Press(page, u"PassWordEditor/Content/Submit");
    EXPECT_TRUE(Message().startsWith("密码区分大小写"));
    Answer();
    Write(page, u"PassWordEditor/Content/Pass1", "granit25");
    Write(page, u"PassWordEditor/Content/Pass2", "granit24");
    Press(page, u"PassWordEditor/Content/Submit");
    EXPECT_EQ(Message(), "两次输入的密码不一致，请确认后重新输入。");
    Answer();
    Write(page, u"PassWordEditor/Content/Pass2", "granit25");
    Press(page, u"PassWordEditor/Content/Code/Requst");
    ui::BaseView* captcha = View(ui::HumanVerificationUI());
    ASSERT_TRUE(captcha);
    ASSERT_TRUE(
        Until([&] { return Child<Picture>(captcha, u"Frame/Content/CaptchaImage")->GetStatus() == Picture::Ready; }));
    Pass(0.3);
    Write(captcha, u"Frame/Content/InputEnterCaptcha", standin::kCaptcha);
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return Box(); }));
    Answer();
    Write(page, u"PassWordEditor/Content/Code", standin::kSmsCode);
    Look("mine-password");
    Press(page, u"PassWordEditor/Content/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "密码修改成功");
    EXPECT_EQ(Last("resetpassword")["password"], account::PasswordDigest("granit25"));
    Answer();
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(MineTest, OneCodeIsSentToWhoeverSignsInOverTheSettings) {
    Open();
    Choose(MineMenuType::Setting);
    ASSERT_TRUE(View(ui::MineSettingUI()));
    Dispatch<LogoutOtherSignal2Cmd>();  // the session was ended by another device
    ui::BaseView* page = View(ui::LoginVerifyUI());
    ASSERT_TRUE(page);
    Press(page, u"Frame/Verify/GetBtn");
    ui::BaseView* captcha = View(ui::HumanVerificationUI());
    ASSERT_TRUE(captcha);
    ASSERT_TRUE(
        Until([&] { return Child<Picture>(captcha, u"Frame/Content/CaptchaImage")->GetStatus() == Picture::Ready; }));
    Write(captcha, u"Frame/Content/InputEnterCaptcha", standin::kCaptcha);
    Press(captcha, u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([&] { return Box(); }));
    Pass(0.1);
    EXPECT_EQ(server.Calls("getverifycode").size(), 1u);
    EXPECT_EQ(Last("getverifycode")["verify_type"], "sms_login");
    Answer();
    Pass(0.3);
    EXPECT_FALSE(Box()) << "it is told once";
}

TEST_F(MineTest, NoticesAreNewUntilTheyWereRead) {
    Open();
    Dispatch<NotifyInfoSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return model->NotifyHasNew() == 1; }));
    const int stored = Count("TNotify");
    EXPECT_GT(stored, 0);
    QQuickItem* entry = Child(View(ui::MinePageUI()), u"LeftPanel/Grid/Viewport/Content/Toggle5");
    EXPECT_TRUE(entry->property("isNew").toBool());

    server.Add({.path = "common/message", .status = 500});
    Choose(MineMenuType::Message);
    ASSERT_TRUE(Until([&] { return Box(); }));
    Answer();
    TakeLog();
    Choose(MineMenuType::Introduce);
    EXPECT_TRUE(entry->property("isNew").toBool()) << "nobody has seen them";

    Choose(MineMenuType::Message);
    ASSERT_TRUE(Until([&] { return server.Calls("common/message").size() == 2; }));
    EXPECT_FALSE(Last("common/message").headers["vorn-auth-key"].isEmpty());
    Look("mine-messages");
    Choose(MineMenuType::Introduce);
    EXPECT_FALSE(entry->property("isNew").toBool());

    // The same notices again, as after signing in anew, do not count as new.
    model->NotifyTimestamp = 0;
    Dispatch<NotifyInfoSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return model->NotifyTimestamp() > 0; }));
    EXPECT_EQ(model->NotifyHasNew(), 0);
    EXPECT_EQ(Count("TNotify"), stored);
}

TEST_F(MineTest, NoticesOnTheDeviceAreListedAndDeleted) {
    const auto add = [](const char* id, const char* name, const QString& message) {
        data::TNotify notice;
        notice.id = id, notice.name = name, notice.message = message, notice.date = "2026-12-20 09:00:00";
        Sql().InsertOrReplace(notice);
    };
    add("1", "新品上架", "六款山水画石已经上架。");
    add("2", "系统维护", QString("周日凌晨两点到四点维护服务器，期间不能备份和分享。").repeated(6));
    // Does the event router's part.
    Events::Add(DeleteNotifyMessage, &context, [](data::TNotify notice) {
        Sql().DeleteRecord(notice);
        Dispatch<MineDeleteNotifySignal2UI>();
    });
    model->NotifyHasNew = 1;
    ui::ViewManager::Instance().Open(ui::MineMessageUI());
    ui::BaseView* page = View(ui::MineMessageUI());
    const auto shown = [page] {
        QList<account::ItemMessage*> cells;
        for (auto* cell : page->findChildren<account::ItemMessage*>())
            if (cell->isVisible()) cells << cell;
        return cells;
    };
    ASSERT_TRUE(Until([&] { return shown().size() == 2 && shown()[0]->height() != shown()[1]->height(); }));
    Look("mine-notices");
    Tap(Child(shown()[0], u"Delete"));
    ASSERT_TRUE(Until([&] { return shown().size() == 1; }));
    EXPECT_EQ(Count("TNotify"), 1);
    Tap(Child(shown()[0], u"Delete"));
    ASSERT_TRUE(Until([&] { return shown().isEmpty(); }));
    EXPECT_EQ(model->NotifyHasNew(), 1);
    ui::ViewManager::Instance().Close(page);
    EXPECT_EQ(model->NotifyHasNew(), 0);
}

TEST_F(MineTest, TheAccountsPageChangesThePasswordWithoutACaptcha) {
    auto user = model->LocalUserInfo();
    user.Mobile = standin::kAccount;
    model->SetLocalUserInfo(user);
    ui::ViewManager::Instance().Open(ui::MineAccountUI());
    Pass(0.1);
    ui::BaseView* page = View(ui::MineAccountUI());
    Look("mine-account");
    Press(page, Row("Password"));
    Pass(0.3);
    server.Add({.path = "getverifycode", .refusal = "发送过于频繁"});
    Press(page, u"PassWordEditor/Content/Code/Requst");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "发送过于频繁");
    Answer();
    ASSERT_TRUE(Child<UIButton>(page, u"PassWordEditor/Content/Code/Requst")->Interactable()) << "for another try";
    Press(page, u"PassWordEditor/Content/Code/Requst");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_FALSE(View(ui::HumanVerificationUI()));
    Answer();
    Write(page, u"PassWordEditor/Content/Code", standin::kSmsCode);
    for (const char* wrong : {"ab_12", "abcdefghijklmnopqrs", "granit 25"}) {
        Child<UIInput>(page, u"PassWordEditor/Content/Pass1")->SetInputText(wrong);
        Press(page, u"PassWordEditor/Content/Submit");
        EXPECT_EQ(Message(), "密码区分大小写，长度需要在6位~18位之间，只能包含字母、数字和下划线") << wrong;
        Answer();
    }
    for (const char16_t* field : {u"PassWordEditor/Content/Pass1", u"PassWordEditor/Content/Pass2"})
        Child<UIInput>(page, field)->SetInputText("granit_25");
    Press(page, u"PassWordEditor/Content/Submit");
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "密码修改成功");
    EXPECT_EQ(Last("resetpassword")["password"], account::PasswordDigest("granit_25"));
    Answer();
    EXPECT_TRUE(TakeLog().isEmpty());
}

TEST_F(MineTest, WhatUsersDoIsCountedOnce) {
    PageState::actName = "场景页面";
    PageState::actValue = "12";
    PageState::item_id = "7";
    Dispatch<BuriedPointSignal2Cmd>(false, QString("scene_main"), 100);
    Dispatch<BuriedPointSignal2Cmd>(true, QString("cut_Bt"), 101);
    ASSERT_TRUE(Until([&] { return server.Calls("upload-v1").size() == 2; }));
    std::map<QString, QJsonObject> sent;
    for (const auto& call : server.Calls("upload-v1")) {
        const QJsonObject point = QJsonDocument::fromJson(call["data"].toUtf8()).array()[0].toObject();
        sent[point["act_tag"].toString()] = point;
    }
    EXPECT_EQ(sent["scene_main"]["act_value"], "12");
    EXPECT_TRUE(sent["scene_main"]["item_id"].isNull());
    EXPECT_EQ(sent["cut_Bt"]["item_id"], "");
    EXPECT_EQ(sent["cut_Bt"]["act_value"], "");
}
