#pragma once
#include "engine/core/Component.h"
#include "engine/scene/Pointer.h"

namespace scene {

// What all ways to look at a room have in common: which fingers count, and when none does. Views that cover the room,
// and tools that need the fingers for themselves, lock it on the event bus:
//
//     "main camera rotate"       int: 1 frees the view whatever held it, other values are added to its lock
class RoomLook : public engine::Component {
    Q_OBJECT
 protected:
    using Component::Component;
    void OnEnable() override;
    void OnDisable() override;

    bool IsFree() const { return _weights > 0; }
    // Those that went down on the room itself, not on the interface before it.
    static std::vector<engine::Touch> Fingers();
    static float Wheel();  // notches over the room in this frame, up is positive

 private:
    int _weights = 1;
};

}  // namespace scene
