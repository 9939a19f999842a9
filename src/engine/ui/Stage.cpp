/*
 * Holds three layers in one window and fits them to its size: the scene layer takes the window's
 * own units, while the canvas and the overlay are scaled so that `kWidth` units fill the width.
 * The constructor and each resize go through Fit, which also tells the QML theme about shape and
 * line width. Touches with several fingers are split up before Qt Quick sees them.
 */
#include "engine/ui/Stage.h"

#include "engine/ui/Finger.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {
Stage* g_current = nullptr;

// Android closes the window when nobody takes its back key, and with it the room that is open.
class TakesBackKey : public QObject {
 public:
    using QObject::QObject;

 private:
    bool eventFilter(QObject*, QEvent* event) override {
        if (event->type() != QEvent::KeyPress || static_cast<QKeyEvent*>(event)->key() != Qt::Key_Back) return false;
        // Returning true ends the press here, before the window handles it.
        event->accept();
        return true;
    }
};

}  // namespace

Stage* Stage::Current() {
    return g_current;
}

Stage::Stage()
    : _sceneLayer(new QQuickItem(contentItem())),
      _canvas(new QQuickItem(contentItem())),
      _overlay(new QQuickItem(contentItem())) {
    g_current = this;
    setColor(QColor(0xF4, 0xF2, 0xEF));
    setTitle(QStringLiteral("石间"));
    _sceneLayer->setObjectName(QStringLiteral("SceneLayer"));
    _canvas->setObjectName(QStringLiteral("Canvas"));
    _overlay->setObjectName(QStringLiteral("Overlay"));
    _canvas->setTransformOrigin(QQuickItem::TopLeft);
    _overlay->setTransformOrigin(QQuickItem::TopLeft);
    Templates::Engine().setIncubationController(incubationController());
    installEventFilter(new TakesBackKey(this));
    new Finger(this);
    resize(1280, 960);
    Fit();
}

Stage::~Stage() {
    // Another stage may have taken the place since.
    if (g_current == this) g_current = nullptr;
    // The engine can outlive the window, to which this controller belongs.
    if (Templates::Engine().incubationController() == incubationController())
        Templates::Engine().setIncubationController(nullptr);
}

bool Stage::event(QEvent* event) {
    const auto touch = dynamic_cast<QTouchEvent*>(event);
    if (!touch || touch->pointCount() < 2) return QQuickWindow::event(event);
    for (const QEventPoint& point : touch->points()) {
        // A finger at rest has nothing to tell. The others get an event each, so two that go down
        // together are two single touches.
        if (point.state() == QEventPoint::Stationary) continue;
        QTouchEvent alone(point.state() == QEventPoint::Pressed    ? QEvent::TouchBegin
                          : point.state() == QEventPoint::Released ? QEvent::TouchEnd
                                                                   : QEvent::TouchUpdate,
                          touch->pointingDevice(), touch->modifiers(), {point});
        alone.setTimestamp(touch->timestamp());
        QQuickWindow::event(&alone);
    }
    return true;
}

void Stage::resizeEvent(QResizeEvent* event) {
    QQuickWindow::resizeEvent(event);
    Fit();
}

void Stage::Fit() {
    if (width() <= 0 || height() <= 0) return;
    const double scale = width() / kWidth;
    for (QQuickItem* layer : {_canvas, _overlay}) {
        layer->setScale(scale);
        layer->setSize(QSizeF(kWidth, height() / scale));
    }
    _sceneLayer->setSize(size());
    const int theme = qmlTypeId("Stone", 1, 0, "Theme");
    if (theme < 0) return;
    if (auto object = Templates::Engine().singletonInstance<QObject*>(theme)) {
        const double pixels = scale * effectiveDevicePixelRatio();
        object->setProperty("wide", IsWide());
        object->setProperty("low", height() < 0.7 * width());
        // Whole pixels, at least one, turned back into canvas units: with a width of 1280 and a
        // pixel ratio of 1, `pixels` is 0.625, 2 units are 1.25 pixels, rounded to 1, which makes
        // 1.6 units.
        object->setProperty("hairline", std::max(1.0, std::round(2 * pixels)) / pixels);
    }
}

}  // namespace engine
