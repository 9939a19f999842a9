#include "engine/scene/CameraView.h"
#include "engine/scene/PointerRouter.h"

namespace engine {

SceneScreen::SceneScreen(QQuickItem* parent) : QQuickItem(parent), _router(std::make_unique<PointerRouter>()) {
    SceneWatchers().push_back(this);
    Pointers::Watch();
    setAcceptedMouseButtons(Qt::AllButtons);
    setAcceptHoverEvents(true);
    setAcceptTouchEvents(true);
    const auto fit = [this, parent] { setSize(parent->size()); };
    connect(parent, &QQuickItem::widthChanged, this, fit);
    connect(parent, &QQuickItem::heightChanged, this, fit);
    fit();
    polish();
}

SceneScreen::~SceneScreen() {
    std::erase(SceneWatchers(), this);
}

void SceneScreen::updatePolish() {
    std::vector<Camera*> cameras;
    for (Camera* camera : Camera::All()) {
        if (camera->Shows() && camera->Get().onScreen) cameras.push_back(camera);
    }
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->Get().depth < b->Get().depth; });
    // The view of a camera that is off waits for it, as it takes long to build.
    std::erase_if(_views, [](const auto& view) { return !view->GetCamera(); });
    for (const auto& view : _views)
        view->setVisible(std::find(cameras.begin(), cameras.end(), view->GetCamera()) != cameras.end());
    for (size_t i = 0; i < cameras.size(); ++i) {
        auto it = std::find_if(_views.begin(), _views.end(),
                               [&](const auto& view) { return view->GetCamera() == cameras[i]; });
        if (it == _views.end()) {
            it = _views.insert(_views.end(), std::make_unique<CameraView>(this));
            (*it)->SetCamera(cameras[i]);
        }
        const QRectF& part = cameras[i]->Get().viewport;
        (*it)->setZ(double(i));
        (*it)->setPosition({part.x() * width(), (1 - part.bottom()) * height()});
        (*it)->setSize({part.width() * width(), part.height() * height()});
    }
}

void SceneScreen::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    polish();
}

bool SceneScreen::event(QEvent* event) {
    const auto at = [this](QPointF point) { return Screen::FromItem(point, this); };
    const auto id = [](const QMouseEvent* mouse) {
        return mouse->button() == Qt::RightButton    ? PointerEvent::kRight
               : mouse->button() == Qt::MiddleButton ? PointerEvent::kMiddle
                                                     : PointerEvent::kLeft;
    };
    switch (event->type()) {
        case QEvent::MouseButtonPress:
        case QEvent::MouseButtonDblClick: {
            const auto* mouse = static_cast<QMouseEvent*>(event);
            _router->Press(id(mouse), at(mouse->position()));
            break;
        }
        case QEvent::MouseButtonRelease: {
            const auto* mouse = static_cast<QMouseEvent*>(event);
            _router->Release(id(mouse), at(mouse->position()));
            break;
        }
        case QEvent::MouseMove: {
            const auto* mouse = static_cast<QMouseEvent*>(event);
            for (const auto& [button, pointer] : {std::pair(Qt::LeftButton, PointerEvent::kLeft),
                                                  {Qt::RightButton, PointerEvent::kRight},
                                                  {Qt::MiddleButton, PointerEvent::kMiddle}}) {
                if (mouse->buttons() & button) _router->Move(pointer, at(mouse->position()));
            }
            break;
        }
        case QEvent::HoverEnter:
        case QEvent::HoverMove:
            _router->Hover(at(static_cast<QHoverEvent*>(event)->position()));
            break;
        case QEvent::HoverLeave:
            _router->Leave();
            break;
        case QEvent::UngrabMouse:
            for (const int pointer : {PointerEvent::kLeft, PointerEvent::kRight, PointerEvent::kMiddle})
                _router->Cancel(pointer);
            break;
        case QEvent::Wheel: {
            const auto* wheel = static_cast<QWheelEvent*>(event);
            _router->Scroll(at(wheel->position()), QVector2D(wheel->angleDelta()) / 120);
            break;
        }
        case QEvent::TouchBegin:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            for (const QEventPoint& point : static_cast<QTouchEvent*>(event)->points()) {
                if (point.state() == QEventPoint::Pressed)
                    _router->Press(point.id(), at(point.position()));
                else if (point.state() == QEventPoint::Released)
                    _router->Release(point.id(), at(point.position()));
                else if (point.state() == QEventPoint::Updated)
                    _router->Move(point.id(), at(point.position()));
            }
            break;
        case QEvent::TouchCancel:
            _router->CancelFingers();
            break;
        default:
            return QQuickItem::event(event);
    }
    event->accept();
    return true;
}

}  // namespace engine
