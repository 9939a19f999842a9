#pragma once
#include <QObject>

namespace engine {

// Notifications from the maker's server. The desktop gets none; emit the signals to try them out.
class Push : public QObject {
    Q_OBJECT
 public:
    static Push& Instance();
    // The id by which the server addresses this device.
    QString RegistrationId() const;

 Q_SIGNALS:
    void received(const QString& notification);  // shown by the system
    void opened(const QString& notification);    // tapped by the user
};

}  // namespace engine
