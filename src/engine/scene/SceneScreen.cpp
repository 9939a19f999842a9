/*
 * Gives each camera that is on a view of its own, laid over one item that fills its parent, and
 * turns mouse and touch into a single pointer. Polishing matches the views with the cameras, and a
 * change of size asks for it again. Pointer events go through Follow, which remembers the finger
 * that was pressed and hands its screen places to the router until it lifts.
 */
#include "engine/scene/CameraView.h"
#include "engine/scene/PointerRouter.h"
#include "engine/ui/Finger.h"

namespace engine {

SceneScreen::SceneScreen(QQuickItem* parent) : QQuickItem(parent), _router(std::make_unique<PointerRouter>()) {
    SceneWatchers().push_back(this);
    Pointers::Watch();
    setAcceptedMouseButtons(Qt::LeftButton);
    setAcceptTouchEvents(true);
    // The parent's size is read at once, so the parent must not be null. With this item as the
    // context, the connections end when it does.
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
    // The place in this order becomes z below, so a camera of greater depth covers one of less.
    // Equal depths keep the order of Camera::All.
    std::stable_sort(cameras.begin(), cameras.end(),
                     [](const Camera* a, const Camera* b) { return a->Get().depth < b->Get().depth; });
    // The view of a camera that is off is kept for it, as it takes long to build.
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
        // Viewports are shares of the item counted from its bottom, while items count from the
        // top: y 0 and height 0.25 put the view's top edge at 0.75 of the height.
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
        case QEvent::MouseMove:
        case QEvent::MouseButtonRelease:
        case QEvent::TouchUpdate:
        case QEvent::TouchEnd:
            Follow(static_cast<QPointerEvent*>(event)->points().front());
            break;
        case QEvent::MouseButtonDblClick:  // comes after the press of a second click, which has done its work
            break;
        case QEvent::TouchCancel:
            _router->Cancel();
            break;
        default:
            return QQuickItem::event(event);
    }
    event->accept();
    return true;
}

// A press takes over from the finger before it; after that, other ids are ignored. A finger at
// rest matches no branch.
void SceneScreen::Follow(const QEventPoint& finger) {
    const QVector2D at = Screen::FromItem(finger.position(), this);
    if (finger.state() == QEventPoint::Pressed) {
        _finger = finger;
        _router->Press(at);
    } else if (!_finger || finger.id() != _finger->id()) {
        return;
    } else if (finger.state() == QEventPoint::Updated) {
        _router->Move(at);
    } else if (finger.state() == QEventPoint::Released) {
        // Forgotten before Release, so that a LookForFinger during it cancels nothing.
        _finger.reset();
        _router->Release(at);
    }
}

void SceneScreen::LookForFinger() {
    if (_finger && !Finger::IsHeld(*_finger, this)) _router->Cancel();
}

}  // namespace engine
