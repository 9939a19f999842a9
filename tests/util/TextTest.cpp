/*
 * Checks the small conversions behind pages and forms: times, input rules, id lists and sizes. The
 * functions keep no state between calls here, so the tests can run in any order. Many rows sit on
 * both sides of a limit, and moving a limit means changing its pair of rows.
 */
#include "testing/Testing.h"
#include "util/TimeUtil.h"
#include "util/Util.h"
#include "util/VerifyUtil.h"

using util::InputUtil;
using util::TimeUtil;
using util::Util;
using util::VerifyUtil;

TEST(Times, AreWrittenAsPagesShowThem) {
    EXPECT_EQ(TimeUtil::FormatTime(61500), QStringLiteral("1:01"));
    // Milliseconds are cut off, not rounded: 59999 stays at 0:59.
    EXPECT_EQ(TimeUtil::FormatTime(59999), QStringLiteral("0:59"));
    EXPECT_EQ(TimeUtil::GetTime2(QStringLiteral("1577807999")), QStringLiteral("2019-12-31"));
    EXPECT_EQ(TimeUtil::GetTime2(QStringLiteral("1577808000")), QStringLiteral("2020-01-01"));  // midnight in China
    // The same moment in milliseconds; both lengths are accepted.
    EXPECT_EQ(TimeUtil::GetTime2(QStringLiteral("1577808000000")), QStringLiteral("2020-01-01"));
    EXPECT_EQ(TimeUtil::GetTime2(QStringLiteral("soon")), QString());
}

TEST(Times, TheClockOnTheWallHasNoZone) {
    const QDateTime noon(QDate(2020, 1, 1), QTime(12, 0, 0, 500));
    // The reading of the clock counts as if it were UTC, whatever the zone of the machine. The
    // half second goes to the even 1577880000, not to 1577880001.
    EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(noon), 1577880000);  // halves go to the even second
    // The clock shows another hour in another zone, so the result moves along: on a machine at
    // UTC+8 by 5 - 8 = -3 hours, or -10800 seconds.
    EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp(noon.toTimeZone(QTimeZone(5 * 3600))),
              1577880000 + noon.toTimeZone(QTimeZone(5 * 3600)).offsetFromUtc() - noon.offsetFromUtc());
    EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp2(QStringLiteral("2020-01-01 12:00:00")), 1577880000);
    EXPECT_EQ(TimeUtil::DateTimeToUnixTimestamp2(QStringLiteral("2020-01-01")), 0);
    // The way back gives the real moment, which is noon in UTC.
    EXPECT_EQ(TimeUtil::UnixTimestampToDateTime(1577880000).toUTC().time(), QTime(12, 0));
}

TEST(Inputs, AreChecked) {
    const auto check = [](bool (*valid)(const QString&), std::initializer_list<const char*> good,
                          std::initializer_list<const char*> bad) {
        for (const char* text : good) EXPECT_TRUE(valid(QString::fromUtf8(text))) << text;
        for (const char* text : bad) EXPECT_FALSE(valid(QString::fromUtf8(text))) << text;
    };
    // Surrounding spaces are ignored and extra digits pass, but fewer than 11 do not.
    check(VerifyUtil::validatePhone, {"13800000000", " 13800000000\n", "133800000000"},
          {"12800000000", "1380000000", "", "a13800000000"});
    check(VerifyUtil::IsValidEmail, {"a.b-c@stone.com", "石材@stone.com.cn", "a@b.c.info", "a+b@stone.photos"},
          {"a@stone", "@stone.com", "a b@stone.com", "a@stone.com\n"});
    // Needs three characters after the "@" and, unlike IsValidEmail, refuses Chinese ones.
    check(InputUtil::CheckEmail, {"a@abc", "9_-.@s.c", "a+b@s.c"}, {".a@abc", "a@ab", "a@", "石@abc"});
    check(VerifyUtil::GetNum, {"7", "-12.5", "3."}, {"", ".5", "1,5", "1.2.3", "7\n"});
    // An empty text passes here, though GetNum refuses it.
    check(VerifyUtil::validateNum, {"", "0042"}, {"-1", "1.5", "四"});
    check(VerifyUtil::IsValidDate, {"2024-02-29", "2024-2-9", "1753-01-01"},
          {"2023-02-29", "1752-12-31", "2024-13-01", "24-01-01", "2024-01-01 "});
    check(VerifyUtil::validateFax, {"86-755-1234567", "Fax 86-10-12345678!"}, {"86-7-1234567", "755-1234567"});
    // Only full-width brackets count, and other text may surround the date.
    check(VerifyUtil::IsDateString, {"（2024）-（2）-（09）", "至（2024）-（12）-（31）止"},
          {"(2024)-(2)-(9)", "（24）-（2）-（9）"});
    // Lengths from 4 to 15 pass; the refused long one has 16.
    check(InputUtil::CheckPasswrd, {"abcd", "Aa_456789012345"}, {"abc", "Aa_4567890123456", "abc d", "密码密码"});
}

TEST(Texts, IdsAreJoinedAndTakenApart) {
    struct Row {
        QString id;
    };
    EXPECT_EQ(Util::ListToString(std::vector<Row>{{"1"}, {"2"}}), QStringLiteral("1,2"));
    EXPECT_EQ(Util::ListToString(QStringList()), QString());
    // Empty parts are dropped, so a double comma adds no empty id.
    EXPECT_EQ(Util::ToSqlIds(QStringLiteral("1,,2")), QStringList({"1", "2"}));
    EXPECT_TRUE(Util::ToSqlIds({}).isEmpty());
}

TEST(Sizes, FitTheirFrames) {
    const QSizeF source(100, 50), target(200, 200);
    // The width would need a factor of 2 and the height one of 4. Modes 1 and 3 give the result of
    // the first, modes 2 and 4 that of the second.
    EXPECT_EQ(Util::GetScalRect(source, target, 1), QSizeF(200, 100));
    EXPECT_EQ(Util::GetScalRect(source, target, 2), QSizeF(400, 200));
    EXPECT_EQ(Util::GetScalRect(source, target, 3), QSizeF(200, 100));
    EXPECT_EQ(Util::GetScalRect(source, target, 4), QSizeF(400, 200));
    // A source without width has no ratio and comes back unchanged.
    EXPECT_EQ(Util::GetScalRect({0, 50}, target, 1), QSizeF(0, 50));
    // 300 * 500 / 1000 = 150, plus 20. The empty size below counts as square: 300 + 20.
    EXPECT_EQ(Util::GetItemAdjustHeight({1000, 500}, 300, 20), 170);
    EXPECT_EQ(Util::GetItemAdjustHeight({0, 0}, 300, 20), 320);
}
