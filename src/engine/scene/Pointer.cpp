#include "engine/scene/Pointer.h"

namespace engine::Pointers {

const std::vector<Touch>& Touches() {
    static std::vector<Touch> none;
    return none;
}
QVector2D Position() { return {}; }
bool Pressed(Qt::MouseButton) { return false; }
bool WentDown(Qt::MouseButton) { return false; }
bool WentUp(Qt::MouseButton) { return false; }
QVector2D Wheel() { return {}; }
bool IsOverInterface(QVector2D) { return false; }

}  // namespace engine::Pointers
