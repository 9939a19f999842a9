#include "scene/preview/RoomLook.h"

#include "engine/core/FrameLoop.h"

using namespace engine;

namespace scene {

float RoomLook::Seconds() {
    return filmStep.value_or(float(FrameLoop::Instance().DeltaTime()));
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

QVector2D RoomLook::Pulled() {
    const QVector2D mouse = Pointers::Position(), way = mouse - std::exchange(_mouse, mouse);
    if (Pointers::WentDown(Qt::RightButton)) {
        _isPulling = !Pointers::IsOverInterface(mouse);
        return {};
    }
    return _isPulling && Pointers::Pressed(Qt::RightButton) ? way : QVector2D();
}

}  // namespace scene
