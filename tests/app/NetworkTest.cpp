#include <QElapsedTimer>

#include "Walk.h"
#include "util/AppConst.h"

namespace {

// A server that accepts every connection and stays silent, like the sign-in page of a hotel's network, or no server.
class Network : public Walk, public testing::WithParamInterface<const char*> {
 protected:
    void Fail() {
        if (GetParam() == std::string("silent")) {
            server.Add({.path = "", .times = 0, .delay = -1});
        } else {
            const standin::Server gone;
            gone.Use();
        }
    }
    // Seconds of game time until the main menu is there. Frames come no faster than on a device, because the work
    // beside them takes real time.
    double Start() {
        Begin();
        int frames = 0;
        QElapsedTimer frame;
        while (!(View(ui::MainMenuUI()) && !OptionalChild(TestStage().Overlay(), u"LaunchCanvas")) &&
               frames < 60 * 30) {
            frame.start();
            FrameLoop::Instance().Step();
            ++frames;
            do QCoreApplication::processEvents(QEventLoop::AllEvents, 1);
            while (frame.elapsed() < 16);
        }
        return frames / 60.0;
    }
    static size_t Rows(const char* table) {
        return data::SqlMgr::Instance()
            .QueryList<data::SqliMode>(QStringLiteral("select id from %1").arg(table))
            .size();
    }
};

}  // namespace

TEST_P(Network, EveryStartEndsOnTheMainPageWithWhatTheDeviceHas) {
    util::AppConst::AgreePrivacy = 1;
    Fail();
    EXPECT_LT(Start(), 10) << "the first start";
    EXPECT_GT(Rows("TScene"), 5u);
    EXPECT_GT(Rows("TProduct"), 50u);
    Quit();

    records::UserInfo user;
    user.Account = standin::kAccount;
    user.UserId = "7";
    user.AuthKey = "key";
    util::HttpConst::SetLocalUserInfo(user);
    EXPECT_LT(Start(), 10) << "signed in";
    EXPECT_GT(Rows("TScene"), 5u);
    EXPECT_EQ(util::HttpConst::LocalUserInfo().AuthKey, "key");
    EXPECT_FALSE(Box());
}

// Two answers arrive: the late one, and the one to a later request.
TEST_P(Network, WhatAStartHasMissedComesBesideThePages) {
    util::AppConst::AgreePrivacy = 1;
    server.Change("third_scene", {{"id", "1001"}, {"name", "新客厅"}});
    Fail();
    Start();
    server.ClearFaults();
    server.Use();
    Pass(16);
    EXPECT_TRUE(Until([] { return data::SqlMgr::Instance().GetHouseSceneById("1001")->name == "新客厅"; }));
}

INSTANTIATE_TEST_SUITE_P(Kinds, Network, testing::Values("dead", "silent"));
