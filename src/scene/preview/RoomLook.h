#pragma once
#include "engine/core/Component.h"
#include "engine/scene/Pointer.h"
#include "models/ViewLock.h"

namespace scene {

// The base of all ways to look at a room. It knows which fingers count, and that none counts while a models::ViewLock
// is held.
class RoomLook : public engine::Component {
    Q_OBJECT
 public:
    // While a film is recorded: the seconds from its last picture to the next. The view then moves by this time.
    static inline std::optional<float> filmStep;

 protected:
    using Component::Component;

    static float Seconds();  // since the last frame
    static bool IsFree() { return !models::ViewLock::IsHeld(); }
    // The fingers that went down on the room itself, not on the interface in front of it.
    static std::vector<engine::Touch> Fingers();
    static float Wheel();  // notches over the room in this frame, up is positive
    // The way of the mouse in this frame while its right button is held, if that went down on the room. Call it in
    // every frame.
    QVector2D Pulled();
    // Two fingers, the wheel and the right button move the view as if they held the points below them.
    void HoldByHand(const std::vector<engine::Touch>& fingers, QVector2D pulled);
    // Changes the view so that the point seen at the first place on the screen is seen at the second, and the view is
    // `scale` times as wide.
    virtual void Hold(QVector2D, QVector2D, float) {}

 private:
    QVector2D _mouse;
    bool _isPulling = false;
};

}  // namespace scene
