#include "house/rooms/FpsWalk.h"

using engine::Node, engine::Touch;

namespace house {

namespace {
constexpr float kEyes = 1.6f;    // height above the floor, metres
constexpr float kStep = 0.005f;  // metres for each unit of the screen
}  // namespace

FpsWalk::FpsWalk(Node* rooms) : FpsWalk(scene::PanoramaLook::Make(rooms)) {}

FpsWalk::FpsWalk(scene::PanoramaLook* look) : RoomLook(look->Carrier(), LateUpdateHook), _look(look) {
    GetCamera()->GetNode()->tag = QStringLiteral("MainCamera");
    GetNode()->SetActive(false);
}

void FpsWalk::InitFps(const engine::Bounds& house) {
    _house = house;
    GetNode()->SetLocalPosition({house.Centre().x(), kEyes, house.Centre().z()});
}

void FpsWalk::LateUpdate() {
    QVector2D way = Pulled();
    const std::vector<Touch> fingers = Fingers();
    if (fingers.size() == 2 && QVector2D::dotProduct(fingers[0].delta, fingers[1].delta) > 0)
        way = (fingers[0].delta + fingers[1].delta) / 2;
    if (way.isNull() || !IsFree()) return;
    QVector3D place =
        GetNode()->LocalPosition() - (GetNode()->Right() * way.x() + GetNode()->Forward() * way.y()) * kStep;
    for (const int k : {0, 2}) place[k] = std::clamp(place[k], _house.min[k], _house.max[k]);
    GetNode()->SetLocalPosition(place);
}

}  // namespace house
