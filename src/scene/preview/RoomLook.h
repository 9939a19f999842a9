#pragma once
#include "engine/core/Component.h"
#include "engine/scene/Pointer.h"
#include "models/ViewLock.h"

namespace scene {

// What all ways to look at a room have in common: which fingers count, and that none does while somebody holds a
// models::ViewLock.
class RoomLook : public engine::Component {
    Q_OBJECT
 public:
    // While a film is recorded, the seconds from its last picture to the next: time goes by them.
    static inline std::optional<float> filmStep;

 protected:
    using Component::Component;

    static float Seconds();  // since the last frame
    static bool IsFree() { return !models::ViewLock::IsHeld(); }
    // Those that went down on the room itself, not on the interface before it.
    static std::vector<engine::Touch> Fingers();
    static float Wheel();  // notches over the room in this frame, up is positive
    // How far the mouse went in this frame with its right button, which went down on the room. Ask in every frame.
    QVector2D Pulled();
    // Two fingers, the wheel and the right button move the view as if they held what lies below them.
    void HoldByHand(const std::vector<engine::Touch>& fingers, QVector2D pulled);
    // What lay in one place of the screen lies in the other now, and the view is `scale` times as wide.
    virtual void Hold(QVector2D, QVector2D, float) {}

 private:
    QVector2D _mouse;
    bool _isPulling = false;
};

}  // namespace scene
