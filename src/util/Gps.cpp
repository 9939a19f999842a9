#include "util/Gps.h"

#include "engine/platform/Location.h"

using engine::Location;

namespace util {

void GPS::StartGPS() {
    // Only one attempt at a time: the first to end stops the device's service, and a second one would take that for a
    // failure.
    if (!_attempt.Running()) _attempt = Attempt();
}

engine::Task GPS::Attempt() {
    if (!Location::IsEnabled()) {
        SeedMessage(QStringLiteral("请打开定位"), 0, 0);
        co_return;
    }
    Location::Start();
    int left = 20;
    for (; left > 0 && Location::GetStatus() == Location::Initialising; --left) co_await engine::Seconds{0.5};
    if (left == 0)
        SeedMessage(QStringLiteral("请求超时"), 0, 0);
    else if (Location::GetStatus() != Location::Running)
        SeedMessage(QStringLiteral("定位失败"), 0, 0);
    else
        SeedMessage({}, float(Location::Latitude()), float(Location::Longitude()));
}

void GPS::SeedMessage(const QString& info, float latitude, float longitude) {
    _info = info;
    _latitude = latitude;
    _longitude = longitude;
    Location::Stop();
    engine::Events::Broadcast(GpsLocationResponse);
}

}  // namespace util
