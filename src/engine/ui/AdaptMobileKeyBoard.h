#pragma once
#include "engine/core/Component.h"
#include "engine/core/Task.h"

namespace engine {

// Lifts the panel that it stands in while the on-screen keyboard is open, so far that the whole panel stays free, or at
// least the field that the user writes in: `Item { id: panel; AdaptMobileKeyBoard {} … }`
class AdaptMobileKeyBoard : public Component {
    Q_OBJECT
 public:
    using Component::Component;

 protected:
    void Start() override;
    virtual double Lift() const;  // in canvas units

 private:
    Task Follow();
    QObject* _shift = nullptr;
    Task _moving;
    double _lifted = 0;
};

}  // namespace engine
