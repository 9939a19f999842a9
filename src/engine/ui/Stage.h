#pragma once
#include <QQuickWindow>

namespace engine {

// The window and its canvas: 2048 units wide whatever the screen, as high as its shape allows. All pages lie on it. For
// a key that works on every page, make a QShortcut with the stage as its parent.
class Stage : public QQuickWindow {
    Q_OBJECT
 public:
    static constexpr double kWidth = 2048;

    Stage();
    static Stage* Current();
    ~Stage() override;

    QQuickItem* Canvas() const { return _canvas; }
    // Above all pages, in the same units: message boxes, toasts and overlays that no page may cover.
    QQuickItem* Overlay() const { return _overlay; }
    // The 3D scene lies below the canvas.
    QQuickItem* SceneLayer() const { return _sceneLayer; }
    // How many pixels of the window a canvas unit has.
    double Scale() const { return _canvas->scale(); }

    // A phone's shape: the canvas is low, bars and tools are smaller.
    bool IsWide() const { return width() > 1.6 * height(); }

    QImage Capture() { return grabWindow(); }

 protected:
    bool event(QEvent* event) override;
    void resizeEvent(QResizeEvent* event) override;

 private:
    void Fit();
    QQuickItem* _sceneLayer;
    QQuickItem* _canvas;
    QQuickItem* _overlay;
};

}  // namespace engine
