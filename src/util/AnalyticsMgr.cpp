/*
 * Sends page visits and user events to engine::Analytics, and adds the user, channel and time to
 * events that carry parameters. Names are first looked up in a list in the resources; an unknown
 * one costs a log line but is sent all the same. A TrackingSession brackets the reporting: its
 * start opens the service before the first event goes out, and its destructor stops it.
 */
#include "util/AnalyticsMgr.h"

#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Reports.h"
#include "util/AppConst.h"
#include "util/HttpConst.h"
#include "util/Util.h"

namespace util {

namespace {

// A misspelt name would be counted apart from all others, and nobody would notice.
void CheckName(const char* kind, const QString& name, const QString& label = {}) {
    // Read once, at the first check. If the file cannot be opened the list stays empty, and names
    // are then logged as unknown.
    static const QJsonObject names = [] {
        QFile file(QStringLiteral(":/TDConstants.json"));
        return file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll()).object() : QJsonObject();
    }();
    const QJsonValue known = names.value(QLatin1String(kind));
    // A kind is either an array of names or an object that leads from each name to its labels.
    // Only the second form can check a label.
    const bool found = known.isArray()
                           ? known.toArray().contains(name)
                           : known.toObject().contains(name) &&
                                 (label.isEmpty() || known.toObject().value(name).toArray().contains(label));
    if (!found) engine::LogOnce(QStringLiteral("no such name in TDConstants.json: %1 %2").arg(name, label));
}

// An entry of the caller wins, and an empty value adds no blank entry.
void AddIfMissing(QVariantMap& parameters, const QString& key, const QString& value) {
    if (!value.isEmpty() && !parameters.contains(key)) parameters[key] = value;
}

}  // namespace

void AnalyticsMgr::TrackPageBegin(const QString& page) {
    CheckName("pages", page);
    engine::Analytics::PageBegin(page);
}

void AnalyticsMgr::TrackPageEnd(const QString& page) {
    CheckName("pages", page);
    engine::Analytics::PageEnd(page);
}

void AnalyticsMgr::TrackPage(const engine::Mediator* opened, const QString& page) {
    TrackPageBegin(page);
    // The name is captured by value, since the signal comes after this call has returned.
    QObject::connect(opened, &engine::Mediator::Removed, [page] { TrackPageEnd(page); });
}

void AnalyticsMgr::TrackEvent(const QString& event) {
    CheckName("events", event);
    engine::Analytics::Event(event);
}

void AnalyticsMgr::TrackEventWithParameters(const QString& event, const QString& label, QVariantMap parameters) {
    CheckName("events", event, label);
    const records::UserInfo user = HttpConst::LocalUserInfo();
    // A UserId without an AuthKey marks a guest; with neither, no status is added.
    if (user.AuthKey.isEmpty()) {
        if (!user.UserId.isEmpty()) parameters[QStringLiteral("用户状态")] = QStringLiteral("游客");
    } else {
        parameters[QStringLiteral("用户状态")] = QStringLiteral("注册用户");
        AddIfMissing(parameters, QStringLiteral("用户账号"), user.Account);
        AddIfMissing(parameters, QStringLiteral("企业名称"), user.EnterName);
    }
    AddIfMissing(parameters, QStringLiteral("渠道"), AppConst::ChannelName());
    AddIfMissing(parameters, QStringLiteral("时间"), Util::GetYMDHMSTime());
    engine::Analytics::Event(event, label, parameters);
}

void TrackingSession::Start() {
    // In the editor the default key is used even with the analysis switched on.
    const bool analysis = AppConst::TalkingData_Analysis && engine::Device::Platform() != engine::Platform::Editor;
    const QJsonObject keys = engine::Setting(QStringLiteral("analyticsKeys")).toObject();
    engine::Analytics::Start(keys.value(analysis ? QStringLiteral("analysis") : QStringLiteral("default")).toString(),
                             AppConst::ChannelName());
    AnalyticsMgr::TrackEvent(QStringLiteral("软件启动"));
}

TrackingSession::~TrackingSession() {
    engine::Analytics::Stop();
}

}  // namespace util
