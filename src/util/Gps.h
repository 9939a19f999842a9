#pragma once
#include <QObject>

#include "engine/core/Events.h"
#include "engine/core/Singleton.h"
#include "engine/core/Task.h"

namespace util {

inline constexpr engine::Event<> GpsLocationResponse{"GPS Location response"};  // sent at the end of every attempt

// Where the device is: one fix on request.
class GPS : public QObject {
    Q_OBJECT
 public:
    static GPS& Instance() { return engine::Single<GPS>(); }

    void StartGPS();  // joins an attempt that is under way
    // Degrees; both are 0 as long as there is no position.
    float Latitude() const { return _latitude; }
    float Longitude() const { return _longitude; }
    static QString Text(float degrees) {
        return QString::number(degrees, 'g', 8);
    }  // as servers get it, with all digits
    // Why the last attempt failed; empty after a good one.
    const QString& Info() const { return _info; }

 private:
    engine::Task Attempt();
    void SeedMessage(const QString& info, float latitude, float longitude);
    float _latitude = 0, _longitude = 0;
    QString _info;
    engine::Task _attempt;
};

}  // namespace util
