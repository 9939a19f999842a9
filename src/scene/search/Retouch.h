#pragma once
#include "engine/core/Events.h"
#include "engine/core/Inject.h"

namespace scene {

inline constexpr engine::Event<QString, int> ReceotionIOsCaBack{"Receotion IOs CaBack"};  // file of the photo

// Improves photos for the device's own retouching page, which asks for it by that event.
class Retouch : public QObject {
    Q_OBJECT
 public:
    explicit Retouch(engine::Context& context);

 private:
    engine::Task Automatic(QString photo);
};

}  // namespace scene
