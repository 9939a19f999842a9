#pragma once
#include <QObject>

#include "engine/core/Singleton.h"

namespace app {

// The services that start once the user has agreed: notifications, crash reports, reports of use.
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
