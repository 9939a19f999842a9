/*
 * Drives the shared GPS object through simulated locations and counts its GpsLocationResponse
 * events. The device setting comes first, then StartGPS begins an attempt. Pass lets the time run
 * in which the answer arrives.
 */
#include "engine/platform/Device.h"
#include "testing/Testing.h"
#include "util/Gps.h"

using namespace testing_ui;

TEST(Gps, EveryAttemptEndsWithOneAnswer) {
    struct {
        QJsonObject setting;
        QString info;
        double latitude;
        // The row that stays "initialising" ends only by timeout, so it needs 11 seconds.
        double seconds;
    } const cases[] = {
        {{{"latitude", 24.5}, {"longitude", 118.1}}, "", 24.5, 0.1},
        {{{"enabled", false}}, "请打开定位", 0, 0.1},
        {{{"status", "failed"}}, "定位失败", 0, 0.1},
        {{{"status", "initialising"}}, "请求超时", 0, 11},
    };
    for (const auto& c : cases) {
        QObject listener;
        int answers = 0;
        engine::Events::Add(util::GpsLocationResponse, &listener, [&] { ++answers; });
        engine::Device::Override("location", c.setting.toVariantMap());
        util::GPS::Instance().StartGPS();
        Pass(c.seconds);
        EXPECT_EQ(answers, 1) << qPrintable(c.info);
        EXPECT_EQ(util::GPS::Instance().Info(), c.info);
        // The successful row runs first, so the 0 in later rows shows that its 24.5 is not kept.
        EXPECT_FLOAT_EQ(util::GPS::Instance().Latitude(), c.latitude);
    }
    engine::Device::Override("location", {});
}

TEST(Gps, TwoWhoAskAtOnceGetThePosition) {
    QObject listener;
    QStringList answers;
    engine::Events::Add(util::GpsLocationResponse, &listener, [&] { answers << util::GPS::Instance().Info(); });
    engine::Device::Override("location", QVariantMap{{"latitude", 24.5}, {"status", "initialising"}});
    util::GPS::Instance().StartGPS();
    Pass(1);
    // Joins the attempt that is still pending after one second, so both calls together bring one
    // answer.
    util::GPS::Instance().StartGPS();
    engine::Device::Override("location", QVariantMap{{"latitude", 24.5}});
    Pass(2);
    EXPECT_EQ(answers, QStringList{""});
    EXPECT_FLOAT_EQ(util::GPS::Instance().Latitude(), 24.5);
    engine::Device::Override("location", {});
}
