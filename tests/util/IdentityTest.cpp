/*
 * Checks what the app derives from the device and the settings, and what it keeps on disk between
 * runs. Tests of the first kind put facts in place with As, read the results through static
 * functions, and lose the facts again at the end of the scope. Tests of the second kind write
 * preferences or the local user and read them back, some after Restart. Overrides and preferences
 * are global state, so what a test leaves behind can reach the next one.
 */
#include <QDirIterator>

#include "engine/platform/Device.h"
#include "testing/Testing.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"
#include "util/Session.h"
#include "util/SignTools.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using engine::Device;
using util::AppConst;
using util::HttpConst;
using util::Util;

namespace {

// Sets what a device would report, and takes it back at the end.
class As {
 public:
    // emplace_back returns the stored name, so one pass both records and sets it. The reference is
    // used at once, before the vector can grow again.
    As(std::initializer_list<std::pair<const char*, QVariant>> facts) {
        for (const auto& [name, value] : facts) Device::Override(_names.emplace_back(QLatin1String(name)), value);
    }
    // Clears each name instead of restoring an earlier value: where two As objects set the same
    // fact, the end of the later one also ends the override of the first.
    ~As() {
        for (const QString& name : _names) Device::Override(name, {});
    }

 private:
    std::vector<QString> _names;
};

// Switches to another folder and back: from now on only what is on disk counts.
void Restart() {
    // Must be read before the override, which changes what PersistentPath returns.
    const QString path = Device::PersistentPath();
    Device::Override(QStringLiteral("persistentPath"), QStringLiteral("/elsewhere"));
    AppConst::AgreePrivacy();
    AppConst::PasswordRecord();
    Device::Override(QStringLiteral("persistentPath"), path);
}

}  // namespace

TEST(Identity, TheServerKnowsThePlatform) {
    // On Android the diagonal decides: 2100 by 2800 gives 3500 pixels, or 7 inches, while 2094 by
    // 2800 gives about 3496, or 6.99, and another code. On iOS the screens are equal and the model
    // decides, even with spaces before it. Elsewhere an iPhone model changes nothing.
    struct {
        const char* platform;
        QSize screen;
        const char* model;
        const char* soft;
        const char* id;
    } const cases[] = {{"android", {2100, 2800}, "", "ODc2", "1"},  // 3500 pixels at 500 a inch: exactly 7 inches
                       {"android", {2094, 2800}, "", "ODc3", "1"},
                       {"ios", {1, 1}, "  iPhone15,2", "ODc1", "38"},
                       {"ios", {1, 1}, "iPad13,1", "ODc0", "38"},
                       {"other", {1, 1}, "iPhone", "ODc4", "39"}};
    for (const auto& c : cases) {
        As device{{"platform", c.platform}, {"screenSize", c.screen}, {"dpi", 500.0}, {"model", c.model}};
        EXPECT_EQ(AppConst::SoftCode(), QString(c.soft)) << c.platform << c.model;
        EXPECT_EQ(HttpConst::platformId(), QString(c.id)) << c.platform;
    }
}

TEST(Identity, SizesFollowTheDevice) {
    // The memory steps include their upper end: 2048 still gives 1024 pixels, 2049 gives 1536. A
    // screen is wide above 1.6, so 1600 by 1000 is not, but 1601 by 1000 is. The last two rows
    // enclose the limit for the 0.8 scale: their ratios are about 1.778667 and 1.778663.
    struct {
        int memory;
        QSize screen;
        int pixels;
        double ratio;
        bool wide;
    } const cases[] = {{1024, {1600, 1000}, 512, 1.0, false},
                       {2048, {1601, 1000}, 1024, 1.0, true},
                       {2049, {2436, 1125}, 1536, 0.8, true},
                       {4096, {10000000, 5622189}, 1536, 0.8, true},
                       {4096, {10000000, 5622200}, 1536, 1.0, true}};
    for (const auto& c : cases) {
        As device{{"memory", c.memory}, {"screenSize", c.screen}};
        EXPECT_EQ(AppConst::MAX_TEX_PIXEL(), c.pixels);
        EXPECT_EQ(AppConst::ViewScaleRatio(), c.ratio) << c.screen.width();
        EXPECT_EQ(AppConst::IsWideScreen(), c.wide) << c.screen.width();
    }
}

TEST(Identity, PicturesFitTheScreen) {
    const As tablet{{"screenSize", QSize(2048, 1536)}};
    // The square grows to the screen height less 30: 1536 - 30 = 1506.
    EXPECT_EQ(Util::ImgCalculateZoom({1000, 1000}), QSizeF(1506, 1506));
    EXPECT_EQ(Util::PlanCalculateScale(), 1536);
    const As phone{{"screenSize", QSize(1024, 480)}};
    // Sizes are doubled on this smaller screen: 2 * (1024 - 30) = 1988 and, below, 2 * 480 = 960.
    // The height is 496, not the 497 of an exact quarter.
    EXPECT_EQ(Util::ImgCalculateZoom({2000, 500}), QSizeF(1988, 496));
    EXPECT_EQ(Util::PlanCalculateScale(), 960);
}

TEST(Identity, TheChosenServerAnswers) {
    const QVariantMap servers{{"test", QVariantMap{{"api", "http://t/app.php/"}, {"resource", "http://t/"}}},
                              {"wan", QVariantMap{{"api", "http://w/"}, {"resource", "http://f/"}}}};
    As test{{"servers", servers}, {"server", "test"}};
    EXPECT_EQ(AppConst::WebUrl(), QStringLiteral("http://t/app.php/"));
    EXPECT_EQ(AppConst::WebResource(), QStringLiteral("http://t/"));
    // A server name without an entry falls back to "wan".
    As unknown{{"servers", servers}, {"server", "moon"}};
    EXPECT_EQ(AppConst::WebUrl(), QStringLiteral("http://w/"));
}

TEST(Identity, TheSessionTravelsToTheServersOfTheSettingsAndOnlyWhereNobodyCanReadIt) {
    const QVariantMap wan{{"api", "http://api.example:8080/"}, {"resource", "http://127.0.0.1:8750/"}};
    As test{{"servers", QVariantMap{{"wan", wan}}}, {"slabCatalogue", "https://slabs.example/"}};
    // Scheme, host and port must all match one of the three configured addresses; the path does
    // not count. Port 443 passes because it is the default of https, whereas https on
    // api.example:8080 fails because that server is configured with http.
    const std::pair<const char*, bool> addresses[] = {
        {"https://slabs.example/yb", true},      {"https://slabs.example:443/yb", true},
        {"http://slabs.example/yb", false},      {"https://slabs.example:8443/", false},
        {"http://127.0.0.1:8750/a.zip", true},   {"http://127.0.0.1:8751/a.zip", false},
        {"http://api.example:8080/user", true},  {"https://api.example:8080/user", false},
        {"http://api.example:8081/user", false}, {"https://pictures.example/a.jpg", false}};
    for (const auto& [url, may] : addresses) EXPECT_EQ(util::MayCarrySession(QUrl(url)), may) << url;
}

TEST(Identity, RequestsAreSigned) {
    // Names are sorted by character code, capitals first, and an empty value keeps its place in
    // the text.
    EXPECT_EQ(util::SignTools::GetParamSrc({{"b", "2"}, {"a", ""}, {"B", "1"}}), QStringLiteral("B=1&a=&b=2"));
    // These are the middle 16 of the 32 hexadecimal digits of the MD5, in capitals.
    EXPECT_EQ(util::SignTools::MD5Encrypt16(QStringLiteral("abc")), QStringLiteral("3CD24FB0D6963F7D"));

    As device{{"uniqueId", "0123456789abcdef"},
              {"screenSize", QSize(4000, 4000)},
              {"dpi", 100.0},
              {"model", "板\"1"},
              {"system", "OS"}};
    EXPECT_EQ(HttpConst::Sign(1700000000), QStringLiteral("A3408AD491DE5773"));
    // The text is Base64 encoded twice, hence two decodings. Comparing bytes also fixes the order
    // of the keys, which a QJsonObject would sort, and the escaping of the quote in the model.
    const QByteArray info = QByteArray::fromBase64(QByteArray::fromBase64(HttpConst::Device_info().toLatin1()));
    EXPECT_EQ(info,
              "{\"device_model\":\"板\\\"1\",\"device_type\":\"Handheld\",\"operating_system\":\"OS\","
              "\"device_identification\":\"0123456789abcdef\"}");
}

TEST(Identity, TheDeviceCodeStays) {
    {
        As ios{{"platform", "ios"}};
        EXPECT_EQ(HttpConst::devCode(), QString());
    }
    As desktop{{"platform", "other"}};
    const QString code = HttpConst::devCode();
    // The length of a UUID written with hyphens and without braces.
    EXPECT_EQ(code.size(), 36);
    EXPECT_EQ(HttpConst::devCode(), code);
}

TEST(Identity, TheUsersKeyIsNowhereInTheClear) {
    records::UserInfo user;
    user.Account = QStringLiteral("13800000000");
    user.AuthKey = QStringLiteral("very-secret-key");
    HttpConst::SetLocalUserInfo(user);
    AppConst::PasswordRecord = QStringLiteral("very-secret-word");
    Restart();
    EXPECT_EQ(HttpConst::LocalUserInfo().AuthKey, user.AuthKey);
    EXPECT_EQ(HttpConst::LocalUserInfo().Account, user.Account);
    EXPECT_EQ(AppConst::PasswordRecord(), QStringLiteral("very-secret-word"));

    // Key and password share the beginning "very-secret", so one search covers both. Hidden files
    // and subfolders are included, since the values may lie in any file below the folder.
    QDirIterator files(Device::PersistentPath(), QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
    while (files.hasNext())
        EXPECT_FALSE(util::FileUtil::ReadByte(files.next()).contains("very-secret")) << files.filePath().toStdString();

    // Clearing the key must not lose the account name.
    user.AuthKey.clear();
    HttpConst::SetLocalUserInfo(user);
    EXPECT_EQ(HttpConst::LocalUserInfo().AuthKey, QString());
    EXPECT_EQ(HttpConst::LocalUserInfo().Account, user.Account);
}

TEST(Preferences, DamagedRecordsReadAsNewOnes) {
    // Covers empty and truncated text, JSON that is not an object, and a field of the wrong type.
    // Each has to give defaults instead of failing.
    for (const char* text : {"", "{\"paveGuide\":", "[1]", "null", "text", "{\"VrHint\":{}}"}) {
        engine::Preferences::SetString(QStringLiteral("USER_GUIDE"), text);
        engine::Preferences::SetString(QStringLiteral("local_user_info"), text);
        EXPECT_EQ(util::UserDataModel::Guide().VrHint, 0) << text;
        EXPECT_EQ(HttpConst::LocalUserInfo().Account, QString()) << text;
    }
    // Works on the last damaged record of the loop, counts this one guide and leaves the others at
    // 0.
    util::UserDataModel::Shown(&util::BeginnerGuide::paveGuide);
    EXPECT_EQ(util::UserDataModel::Guide().paveGuide, 1);
    EXPECT_EQ(util::UserDataModel::Guide().VrHint, 0);
}

TEST(Preferences, MissingEntriesHaveTheirDefaults) {
    EXPECT_EQ(AppConst::AgreePrivacy(), 0);
    EXPECT_EQ(AppConst::ZorvikDataUpdata(), 1);
    // A page tells "never seen" from "seen when there was none".
    EXPECT_TRUE(AppConst::MessageRedDot().isNull());
    // Empty but not null; the check after Restart shows that the difference survives on disk.
    AppConst::MessageRedDot = QStringLiteral("");
    Restart();
    EXPECT_FALSE(AppConst::MessageRedDot().isNull());

    EXPECT_EQ(AppConst::AppVersion(), QStringLiteral("0.0.0"));
    AppConst::SetAppVersion(QStringLiteral("3.8.0"));
    AppConst::PasswordRecord = QStringLiteral("word");
    records::UserInfo user;
    user.AuthKey = QStringLiteral("key");
    HttpConst::SetLocalUserInfo(user);
    EXPECT_EQ(AppConst::AppVersion(), QStringLiteral("3.8.0"));

    AppConst::ResetVersion = true;
    EXPECT_EQ(AppConst::AppVersion(), QStringLiteral("0.0.0"));
    // Switched off before the checks below, so the empty values come from erased records and not
    // from the flag.
    AppConst::ResetVersion = false;
    EXPECT_EQ(AppConst::PasswordRecord(), QString());
    EXPECT_EQ(HttpConst::LocalUserInfo().AuthKey, QString());
}

TEST(Identity, WhoIsSignedInSeesWhatHeMakes) {
    HttpConst::SetLocalUserInfo(
        {.Account = QStringLiteral("13800000007"), .AuthKey = QStringLiteral("key"), .UserId = QStringLiteral("7")});
    HttpConst::LastAccount.Delete();  // earlier versions did not keep it, and there is no connection to ask the server
    // With LastAccount gone, the name comes from the Account of the local user, not from the
    // UserId "7".
    EXPECT_EQ(util::Viewer(), "13800000007");
    EXPECT_EQ(util::Author(), "13800000007");
    HttpConst::SetLocalUserInfo({});
}
