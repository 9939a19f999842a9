#include "app/Plugins.h"

#include "engine/core/Record.h"
#include "engine/platform/Device.h"
#include "engine/platform/Push.h"
#include "engine/platform/Reports.h"
#include "models/AccountSignals.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"

namespace app {

namespace {

struct PushMessageJson {
    QString act, msg;
};
BOOST_DESCRIBE_STRUCT(PushMessageJson, (), (act, msg))

// Another device has signed in with this account: the session here must end, and the message tells why.
void Obey(const PushMessageJson& order) {
    if (order.act == u"logout") engine::Events::Broadcast(models::UserLogoutByOther, order.msg);
}

// Reads the part of a notification that is meant for the application: an object, or a text that contains one.
PushMessageJson Extras(const QString& notification) {
    const QJsonObject whole = QJsonDocument::fromJson(notification.toUtf8()).object();
    const QJsonValue extras = whole.value(QStringLiteral("extras"));
    PushMessageJson order;
    if (extras.isString())
        order = engine::ParseJson<PushMessageJson>(extras.toString()).value_or(order);
    else
        engine::FromJson(extras.isUndefined() ? QJsonValue(whole) : extras, order);
    return order;
}

}  // namespace

void Plugins::Start() {
    engine::AddComponent<util::TrackingSession>(this);
    if (engine::Device::Reachability() == engine::Reachability::None) return;
    engine::CrashReports::Start(engine::Setting(QStringLiteral("crashReportsId")).toString());
    auto& push = engine::Push::Instance();
    connect(&push, &engine::Push::received, this, &Plugins::OnReceiveNotification, Qt::UniqueConnection);
    connect(&push, &engine::Push::opened, this, &Plugins::OnOpenNotification, Qt::UniqueConnection);
}

void Plugins::OnReceiveNotification(const QString& notification) {
    util::AppConst::PushMessageRedirection = 1;
    Obey(Extras(notification));
}

void Plugins::OnOpenNotification(const QString& notification) {
    Obey(Extras(notification));
}

}  // namespace app
