#include "engine/scene/CameraView.h"
#include "engine/scene/PointerRouter.h"

namespace engine {

SceneScreen::SceneScreen(QQuickItem* parent) : QQuickItem(parent), _router(std::make_unique<PointerRouter>()) {
    SceneWatchers().push_back(this);
    Pointers::Watch();
    setAcceptedMouseButtons(Qt::LeftButton);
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
    switch (event->type()) {
        case QEvent::MouseButtonPress:
        case QEvent::TouchBegin:
            _router->Cancel();  // whoever else lay there has left unheard
            [[fallthrough]];
        case QEvent::MouseMove:
        case QEvent::MouseButtonRelease:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            for (const QEventPoint& point : static_cast<QPointerEvent*>(event)->points()) {
                const QVector2D at = Screen::FromItem(point.position(), this);
                if (point.state() == QEventPoint::Pressed)
                    _router->Press(point.id(), at);
                else if (point.state() == QEventPoint::Released)
                    _router->Release(point.id(), at);
                else if (point.state() == QEventPoint::Updated)
                    _router->Move(point.id(), at);
            }
            break;
        case QEvent::MouseButtonDblClick:  // it follows the press of a second click, and belongs to it
            break;
        case QEvent::UngrabMouse:
        case QEvent::TouchCancel:
            _router->Cancel();
            break;
        default:
            return QQuickItem::event(event);
    }
    event->accept();
    return true;
}

}  // namespace engine
