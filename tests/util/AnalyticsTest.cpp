/*
 * Checks which reports are written and what is added to them, by reading back the last line of the
 * report file. Reports are only written while a TrackingSession exists. Time and channel are added
 * to events, and details of the user follow the stored user info.
 */
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/platform/Reports.h"
#include "testing/Testing.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"
#include "util/HttpConst.h"

using util::AnalyticsMgr;

namespace {

// Reports are one JSON object per line. Trimming removes the final line break, so that the last
// one found precedes the last report; in a file with a single line the search gives -1 and
// everything is read.
QVariantMap LastReport() {
    const QByteArray file = util::FileUtil::ReadByte(engine::Analytics::File()).trimmed();
    return QJsonDocument::fromJson(file.mid(file.lastIndexOf('\n') + 1)).object().toVariantMap();
}

}  // namespace

TEST(Reports, TellWhoAndWhenButOnlyInASession) {
    const QString event = QStringLiteral("首页"), label = QStringLiteral("在首页下载精选场景");
    AnalyticsMgr::TrackEventWithLabel(event, label);
    EXPECT_TRUE(LastReport().isEmpty());

    QObject carrier;
    auto session = new util::TrackingSession(&carrier);
    testing_ui::Pass(0.1);
    EXPECT_EQ(LastReport()[QStringLiteral("id")].toString(), QStringLiteral("软件启动"));

    AnalyticsMgr::TrackEventWithLabel(event, label);
    EXPECT_EQ(LastReport()[QStringLiteral("parameters")].toMap().keys(), QStringList({"时间", "渠道"}));

    records::UserInfo user;
    user.Account = QStringLiteral("138"), user.AuthKey = user.UserId = QStringLiteral("7");
    user.EnterName = QStringLiteral("石业");
    util::HttpConst::SetLocalUserInfo(user);
    // Time and company given by the caller are kept, but the user status is replaced by the real
    // one.
    AnalyticsMgr::TrackEventWithParameters(event, label, {{"时间", "noon"}, {"用户状态", "x"}, {"企业名称", "other"}});
    EXPECT_EQ(LastReport()[QStringLiteral("label")].toString(), label);
    EXPECT_EQ(LastReport()[QStringLiteral("parameters")].toMap(), QVariantMap({{"时间", "noon"},
                                                                               {"用户状态", "注册用户"},
                                                                               {"用户账号", "138"},
                                                                               {"企业名称", "other"},
                                                                               {"渠道", "XiaoMi"}}));

    // Without the key the user counts as not signed in: a status is still sent, but neither
    // account nor company.
    user.AuthKey.clear();
    util::HttpConst::SetLocalUserInfo(user);
    AnalyticsMgr::TrackEventWithLabel(event, label);
    EXPECT_EQ(LastReport()[QStringLiteral("parameters")].toMap().keys(), QStringList({"时间", "渠道", "用户状态"}));

    testing_ui::TakeLog();
    AnalyticsMgr::TrackEventWithLabel(event, QStringLiteral("在首页下栽精选场景"));
    EXPECT_EQ(testing_ui::TakeLog().size(), 1);  // misspelt

    delete session;
    AnalyticsMgr::TrackPageBegin(event);
    // The last report is still in the file, so its kind is compared rather than its absence.
    EXPECT_NE(LastReport()[QStringLiteral("kind")].toString(), QStringLiteral("pageBegin"));
}
