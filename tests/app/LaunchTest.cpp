#include "app/Launch.h"

#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "engine/core/Object.h"
#include "engine/platform/Push.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "net/Downloaders.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"

using namespace engine;
using namespace testing_ui;

namespace {

class Start : public testing::Test {
 protected:
    void SetUp() override {
        TestStage();
        server.Use();
    }
    void TearDown() override {
        // The order counts: the launch is destroyed and gets a moment to wind down before the
        // database is deleted.
        HangUp();
        Destroy(launch);
        Pass(0.1);
        delete &data::SqlMgr::Instance();  // the next test has files of its own
    }
    void Open() {
        // The callback writes into the fixture, which is sound because TearDown destroys the
        // launch while the fixture still exists.
        launch = app::Launch::Start([this] { entered = true; });
    }

    standin::Server server;
    // Becomes null by itself when the launch is destroyed.
    QPointer<app::Launch> launch;
    bool entered = false;
};

}  // namespace

TEST_F(Start, AsksForConsentFirstAndThenBringsTheCatalogue) {
    Open();
    Pass(1);
    Shot("launch-consent");
    auto agree = Child<UIButton>(launch, u"privacyTrans/Privacy/Bg/Button_Agree");
    // The first tap must have no effect, neither on the stored consent nor on the network.
    Tap(agree);
    EXPECT_EQ(util::AppConst::AgreePrivacy(), 0) << "not before it was read";
    EXPECT_TRUE(server.Calls().empty()) << "nothing leaves the device before consent";

    // Refusing does not end the launch. It leads to a second page, where both texts can be opened
    // and consent can still be given.
    Tap(Child(launch, u"privacyTrans/Privacy/Bg/disagreeBtn"));
    Pass(0.3);
    Shot("launch-refused");
    Tap(Child(launch, u"bg2ground/Content/privacyBtn"));
    EXPECT_TRUE(Child(launch, u"tip")->isVisible()) << "who hesitates may read them again";
    EXPECT_TRUE(Until([this] { return server.Calls("privacy.html").size() == 1; }));
    EXPECT_EQ(GetText(launch, u"tip/Title"), "隐私政策");
    Tap(Child(launch, u"tip/urlBtn"));
    Tap(Child(launch, u"bg2ground/Content/useBtn"));
    EXPECT_TRUE(Until([this] { return server.Calls("agreement.html").size() == 1; }));
    EXPECT_EQ(GetText(launch, u"tip/Title"), "用户协议");
    Tap(Child(launch, u"tip/urlBtn"));
    Tap(Child(launch, u"bg2ground/Content/agreenBtn"));
    EXPECT_EQ(util::AppConst::AgreePrivacy(), 1);
    EXPECT_FALSE(Child(launch, u"privacyTrans")->isVisible());
    Pass(0.1);
    Shot("launch-progress");
    ASSERT_TRUE(Until([this] { return entered; }));
    EXPECT_GT(data::SqlMgr::Instance().QueryList<data::TProduct>("select * from TProduct").size(), 50u);
}

TEST_F(Start, TheServerMaySendTheUserToABrowser) {
    util::AppConst::AgreePrivacy = 1;
    Open();
    const auto box = [] { return FirstOfType<ui::TipsBox>(TestStage().Overlay()); };
    server.Add({.path = "tq-url", .body = R"({"status":1,"data":{"url":""}})"});
    // The added answer serves this first request, which shows no box. The second request gets the
    // server's own answer and brings one.
    const Task here = launch->RequestTamrel();
    ASSERT_TRUE(Until([&] { return !here.Running(); }));
    EXPECT_FALSE(box());
    const Task there = launch->RequestTamrel();
    ASSERT_TRUE(Until([&] { return !there.Running(); }));
    ASSERT_TRUE(box());
    EXPECT_EQ(GetText(box(), u"Content/Text_Message"), "请在浏览器中继续");
    // The box was found through the overlay of the stage, and TearDown destroys just the launch,
    // so the test removes it itself.
    Destroy(box());
}

TEST_F(Start, GoesOnAlthoughTheServerFails) {
    util::AppConst::AgreePrivacy = 1;
    // Added before Open, so that the first request of the launch already meets the failure.
    server.Add({.path = "", .times = 0, .status = 500});
    Open();
    ASSERT_TRUE(Until([this] { return entered; }));
    Pass(0.05);
    EXPECT_EQ(GetText(launch, u"loadedText"), "下载失败! ");
    EXPECT_GT(data::SqlMgr::Instance().QueryList<data::TProduct>("select * from TProduct").size(), 50u)
        << "the built-in catalogue";
}

TEST_F(Start, ASignInOnAnotherDeviceArrivesAsANotification) {
    util::AppConst::AgreePrivacy = 1;
    Open();
    QStringList told;
    Events::Add(models::UserLogoutByOther, launch, [&](QString text) { told << text; });
    auto& push = Push::Instance();
    // The extras come as a string that holds JSON here, and as a plain object in the next message;
    // both forms must be understood. The other act and the text that is no JSON must add nothing,
    // so two texts are told for four messages.
    Q_EMIT push.received(R"({"title":"x","extras":"{\"act\":\"logout\",\"msg\":\"帐号在别处登录\"}"})");
    Q_EMIT push.opened(R"({"extras":{"act":"logout","msg":"再见"}})");
    Q_EMIT push.opened(R"({"extras":{"act":"news"}})");
    Q_EMIT push.received("not json");
    EXPECT_EQ(told, QStringList({"帐号在别处登录", "再见"}));
    EXPECT_EQ(util::AppConst::PushMessageRedirection(), 1);
}
