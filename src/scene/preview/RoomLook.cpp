#include "scene/preview/RoomLook.h"

#include "engine/core/Events.h"

using namespace engine;

namespace scene {

namespace {
const QString kLock = QStringLiteral("main camera rotate");
}

void RoomLook::OnEnable() {
    Events::Add(kLock, this, [this](int w) { _weights = w == 1 ? 1 : _weights + w; });
}

void RoomLook::OnDisable() {
    Events::Remove(kLock, this);
}

std::vector<Touch> RoomLook::Fingers() {
    std::vector<Touch> fingers = Pointers::Touches();
    std::erase_if(fingers, [](const Touch& touch) { return touch.overInterface; });
    return fingers;
}

float RoomLook::Wheel() {
    const float notches = Pointers::Wheel().y();
    return notches == 0 || Pointers::IsOverInterface(Pointers::Position()) ? 0 : notches;
}

}  // namespace scene
