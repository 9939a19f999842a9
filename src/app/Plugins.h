#pragma once
#include <QObject>

#include "engine/core/Singleton.h"

namespace app {

// Starts the services that need the user's consent: notifications, crash reports, and reports of use.
class Plugins : public QObject {
    Q_OBJECT
 public:
    static Plugins& Instance() { return engine::Single<Plugins>(); }
    void Start();

 private:
    void OnReceiveNotification(const QString& notification);
    void OnOpenNotification(const QString& notification);
};

}  // namespace app
