#pragma once
#include "engine/core/Inject.h"

namespace scene {

// The device's own page that improves photos asks for the improved one here, over the event "Receotion IOs CaBack".
class Retouch : public QObject {
    Q_OBJECT
 public:
    explicit Retouch(engine::Context& context);

 private:
    engine::Task Automatic(QString photo);
};

}  // namespace scene
