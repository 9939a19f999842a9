/*
 * Turns touches, wheel and mouse into calls of the virtual Hold, which a derived look fills in.
 * Wheel, Fingers and Pulled drop input meant for the interface; HoldByHand gets fingers and pull
 * from its caller but reads the wheel itself. The mouse position is kept from call to call, so a
 * skipped call of Pulled would make the next way too long.
 */
#include "scene/preview/RoomLook.h"

#include "engine/core/FrameLoop.h"

using namespace engine;

namespace scene {

float RoomLook::Seconds() {
    return filmStep.value_or(float(FrameLoop::Instance().DeltaTime()));
}

std::vector<Touch> RoomLook::Fingers() {
    std::vector<Touch> fingers = Pointers::Touches();
    std::erase_if(fingers, [](const Touch& touch) { return touch.overInterface || touch.drags; });
    return fingers;
}

float RoomLook::Wheel() {
    const float notches = Pointers::Wheel().y();
    return notches == 0 || Pointers::IsOverInterface(Pointers::Position()) ? 0 : notches;
}

QVector2D RoomLook::Pulled() {
    const QVector2D mouse = Pointers::Position(), way = mouse - std::exchange(_mouse, mouse);
    if (Pointers::WentDown(Qt::RightButton)) {
        // Decided once, at the press: a pull that began on the room goes on when the mouse later
        // crosses the interface.
        _isPulling = !Pointers::IsOverInterface(mouse);
        return {};
    }
    return _isPulling && Pointers::Pressed(Qt::RightButton) ? way : QVector2D();
}

void RoomLook::HoldByHand(const std::vector<Touch>& fingers, QVector2D pulled) {
    if (fingers.size() > 1) {
        const Touch &one = fingers[0], &other = fingers[1];
        const QVector2D was = one.position - one.delta, otherWas = other.position - other.delta;
        // Fingers closer than 40 count as 40 apart, so the ratio cannot explode: spreading from
        // 100 to 200 gives 0.5, from 10 to 20 gives 1.
        const auto apart = [](QVector2D a, QVector2D b) { return std::max((a - b).length(), 40.0f); };
        Hold((was + otherWas) / 2, (one.position + other.position) / 2,
             apart(was, otherWas) / apart(one.position, other.position));
    }
    const QVector2D mouse = Pointers::Position();
    // Two notches up give 0.81, one down about 1.11.
    if (const float notches = Wheel()) Hold(mouse, mouse, std::pow(0.9f, notches));
    Hold(mouse - pulled, mouse, 1);
}

}  // namespace scene
