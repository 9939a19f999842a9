// A user's first way through the application, from consent to a downloaded room, in the real window and against the
// real server. Every step saves a picture to out/pictures/walk-*.png.
#include "app/Walk.h"
#include "catalogue/brands/ItemDazIde.h"

TEST_F(Walk, FromTheFirstTapToADownloadedRoom) {
    Begin();
    Look("01-consent");
    Tap(Child(launch, u"privacyTrans/Privacy/Bg/Button_Read1"));
    Tap(Child(launch, u"privacyTrans/Privacy/Bg/Button_Agree"));
    Pass(0.3);
    Look("02-catalogue-arrives");
    ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    ASSERT_TRUE(Arrives(ui::RecommendViewUI()));
    Look("03-home-feed");
    EXPECT_TRUE(Until([&] { return !server.Calls("product/").empty(); })) << "the default stones come by themselves";

    // Looking at details needs an account.
    const auto openSlab = [] {
        const auto slab = [] { return FirstOfType<catalogue::ItemDazIde>(View(ui::RecommendViewUI())); };
        ASSERT_TRUE(Until(slab));
        Tap(slab());
    };
    openSlab();
    ASSERT_TRUE(Until([] { return Box(); }));
    Look("04-asked-to-sign-in");
    Answer("Confirm");
    ASSERT_TRUE(Arrives(ui::LoginVerifyUI()));
    Write(ui::LoginVerifyUI(), u"Frame/Phone/InputField", standin::kAccount);
    Press(ui::LoginVerifyUI(), u"Frame/Verify/GetBtn");
    ASSERT_TRUE(Arrives(ui::HumanVerificationUI()));
    Look("05-captcha");
    Write(ui::HumanVerificationUI(), u"Frame/Content/InputEnterCaptcha", standin::kCaptcha);
    Press(ui::HumanVerificationUI(), u"Frame/Content/ConfirmBtn");
    ASSERT_TRUE(Until([] { return Box(); }));
    Answer("Confirm");
    Write(ui::LoginVerifyUI(), u"Frame/Verify/InputField", standin::kSmsCode);
    Press(ui::LoginVerifyUI(), u"Frame/Image/Button_Read1");
    Look("06-code-by-sms");
    Press(ui::LoginVerifyUI(), u"Frame/Submit");
    ASSERT_TRUE(Until([] { return !View(ui::LoginVerifyUI()); }));
    EXPECT_FALSE(util::HttpConst::LocalUserInfo().AuthKey.isEmpty());
    Look("07-signed-in");

    Press(ui::MainMenuUI(), u"Bottom/Home");
    ASSERT_TRUE(Arrives(ui::RecommendViewUI()));
    openSlab();
    ASSERT_TRUE(Arrives(ui::StoneLandscapeDetailUI()));
    Look("08-slab");
    Press(ui::StoneLandscapeDetailUI(), u"TopMenu/BackBtn");
    ASSERT_TRUE(Arrives(ui::RecommendViewUI()));

    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Arrives(ui::SceneDownloadedNewUI()));
    Look("09-scenes");
    Tap(Child(View(ui::SceneDownloadedNewUI()), u"ProductScrollView/FilterPanel/Style/Viewport/Content/Grid/1"));
    Look("10-filtered");

    // The user can look at a room before downloading it.
    const QString room = "1001";
    ASSERT_TRUE(Cell(room));
    Tap(Child(Cell(room), u"RawImage"));
    ASSERT_TRUE(Arrives(ui::ScenePreviewViewUI()));
    Pass(1);
    Look("11-preview");
    Drag(View(ui::ScenePreviewViewUI()), {1000, 700}, {500, 0});
    Look("12-looked-around");
    Press(ui::ScenePreviewViewUI(), u"Button_return");
    Pass(0.5);

    // The download takes some time: the user pauses and resumes it in the list of transfers.
    server.Add({.path = ".zip", .times = 0, .bytesPerSecond = 2 << 20});
    Tap(Child(Cell(room), u"Info/DownloadBtn"));
    const auto task = [&] { return net::SceneDownloader::Instance().GetTaskById(net::DownloadType::Scene, room); };
    ASSERT_TRUE(Until([&] { return task() && task()->DownloadLength > 0; }));
    Pass(0.3);
    Look("13-downloading");
    Press(ui::ScenePageNewUI(), u"TopTool/Btn_Transfer");
    ASSERT_TRUE(Arrives(ui::DownloadCenterUI()));
    const auto row = [](const char* button) {
        return Child(View(ui::DownloadCenterUI()),
                     QStringLiteral("LoopListView/Viewport/Content/0/") + QLatin1String(button));
    };
    Tap(row("PauseBtn"));
    ASSERT_TRUE(Until([&] { return row("PlayBtn")->isVisible(); }));
    Look("14-paused");
    server.ClearFaults();
    Tap(row("PlayBtn"));
    ASSERT_TRUE(Until([&] { return !task(); }));
    Press(ui::DownloadCenterUI(), u"ReturnBtn");
    const auto downloaded = [&] { return Cell(room) && Child(Cell(room), u"Info/DeleteBtn")->isVisible(); };
    ASSERT_TRUE(Until(downloaded));
    Look("15-downloaded");

    // The next start finds everything as it was.
    Quit();
    Begin();
    ASSERT_TRUE(Arrives(ui::MainMenuUI()));
    EXPECT_FALSE(util::HttpConst::LocalUserInfo().AuthKey.isEmpty());
    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Until(downloaded));
    Look("16-started-again");

    Quit();
    Device::Override("reachability", "none");
    Begin();
    ASSERT_TRUE(Until([] { return Box(); }));
    Look("17-without-network");

    const QStringList log = TakeLog();
    EXPECT_EQ(log.filter(" has no "), QStringList()) << "children that the templates lack";
    EXPECT_EQ(log.filter("no template"), QStringList());
}
