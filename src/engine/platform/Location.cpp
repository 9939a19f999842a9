/*
 * Answers where the device is from one of two sources: the setting, when its object is not empty,
 * or else Qt's positioning source. Start and Stop change the shared Receiver's status in both
 * cases, but switch the Qt source only without the setting. The source's signals then fill in
 * place and status, which the getters read.
 */
#include "engine/platform/Location.h"

#include <QGeoPositionInfoSource>
#include <QJsonObject>

#include "engine/core/Singleton.h"
#include "engine/platform/Device.h"

namespace engine {

namespace {

QJsonObject StandIn() {
    return Setting(QStringLiteral("location")).toObject();
}

class Receiver : public QObject {
    Q_OBJECT
 public:
    Receiver() : source(QGeoPositionInfoSource::createDefaultSource(this)) {
        // Qt gives null where no positioning plugin is available.
        if (!source) return;
        connect(source, &QGeoPositionInfoSource::positionUpdated, this, [this](const QGeoPositionInfo& info) {
            place = info.coordinate();
            status = Location::Running;
        });
        connect(source, &QGeoPositionInfoSource::errorOccurred, this, [this] { status = Location::Failed; });
    }
    QGeoPositionInfoSource* source;
    QGeoCoordinate place;
    Location::Status status = Location::Stopped;
};

}  // namespace

bool Location::IsEnabled() {
    // A setting that leaves out "enabled" counts as allowed.
    if (!StandIn().isEmpty()) return StandIn().value(QStringLiteral("enabled")).toBool(true);
    const auto source = Single<Receiver>().source;
    return source && source->supportedPositioningMethods() != QGeoPositionInfoSource::NoPositioningMethods;
}

void Location::Start() {
    auto& receiver = Single<Receiver>();
    receiver.status = Initialising;
    if (StandIn().isEmpty() && receiver.source) receiver.source->startUpdates();
}

void Location::Stop() {
    auto& receiver = Single<Receiver>();
    receiver.status = Stopped;
    if (StandIn().isEmpty() && receiver.source) receiver.source->stopUpdates();
}

Location::Status Location::GetStatus() {
    const Status status = Single<Receiver>().status;
    // Stopped wins over the setting: before Start and after Stop not even "failed" is reported.
    if (status == Stopped || StandIn().isEmpty()) return status;
    const QString set = StandIn().value(QStringLiteral("status")).toString();
    return set == u"initialising" ? Initialising : set == u"failed" ? Failed : Running;
}

// Stop leaves place as it is, so the last fix can still be read; before the first fix the
// coordinate is NaN.
double Location::Latitude() {
    return StandIn().isEmpty() ? Single<Receiver>().place.latitude()
                               : StandIn().value(QStringLiteral("latitude")).toDouble();
}

double Location::Longitude() {
    return StandIn().isEmpty() ? Single<Receiver>().place.longitude()
                               : StandIn().value(QStringLiteral("longitude")).toDouble();
}

}  // namespace engine

#include "Location.moc"
