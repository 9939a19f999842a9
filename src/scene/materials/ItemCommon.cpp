#include "scene/materials/ItemCommon.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QStyleHints>
#include <QtMath>

#include "engine/core/Events.h"
#include "engine/ui/Child.h"
#include "scene/core/Products.h"
#include "scene/materials/DraggingRaycast.h"

namespace scene {

namespace {
constexpr double kSteepest = 60;  // degrees; a finger that goes steeper scrolls
}

void ItemCommon::OnCreate() {
    _normalImg = engine::Child<ui::UIRawImage>(this, u"RawImage");
}

void ItemCommon::SetData(const records::SceneProduct& product) {
    _data = product;
    ShowProduct(*_normalImg, product);
    Q_EMIT filled();
}

void ItemCommon::OnTopStoneClick() {
    records::SceneProduct product = _data;
    TopStoneTime(product);
    engine::Events::Broadcast("Stone top", product);
}

// It sees each movement before the list does.
bool ItemCommon::childMouseEventFilter(QQuickItem* child, QEvent* event) {
    if (event->type() == QEvent::MouseButtonPress) {
        child->setKeepMouseGrab(false);
        _press = static_cast<QMouseEvent*>(event)->scenePosition();
    } else if (event->type() == QEvent::MouseMove && _press) {
        auto& finger = *static_cast<QMouseEvent*>(event);
        const QPointF way = finger.scenePosition() - *_press;
        if (std::hypot(way.x(), way.y()) <= QGuiApplication::styleHints()->startDragDistance()) return false;
        _press.reset();
        if (qRadiansToDegrees(std::atan2(std::abs(way.y()), std::abs(way.x()))) >= kSteepest) return false;
        child->setKeepMouseGrab(true);  // from the list
        DraggingRaycast::Begin(_data, finger);
    }
    return false;
}

}  // namespace scene
