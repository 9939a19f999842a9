#pragma once
#include <QImage>
#include <QQuickItem>

#include "engine/core/Task.h"
#include "engine/scene/Camera.h"

namespace engine {

// An item of the interface that shows live what a camera sees. The camera need not be enabled.
class CameraView : public QQuickItem {
    Q_OBJECT
 public:
    explicit CameraView(QQuickItem* parent = nullptr);
    ~CameraView() override;

    Camera* GetCamera() const { return _camera; }
    // The item may show other layers, or another background, than the camera does on the screen.
    void SetCamera(Camera* camera, std::optional<Layers> layers = {}, std::optional<QColor> background = {});

    // How many samples each pixel has, for smooth edges; 0 means a single one. Counts for all views, and for pictures
    // that are not too large.
    static void SetSamples(int samples);
    void SetSmooth(bool isSmooth) { _isSmooth = isSmooth; }  // false: a single sample

    // How many meshes and pictures were sent to the graphics card since the last call.
    struct Uploads {
        int meshes = 0, pictures = 0;
    };
    static Uploads TakeUploads();

 protected:
    void updatePolish() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    QPointer<Camera> _camera;
    std::optional<Layers> _otherLayers;
    std::optional<QColor> _background;
    bool _isSmooth = true;
    struct Leave {
        void operator()(class Mirror* mirror) const;
    };
    std::unique_ptr<class Mirror, Leave> _mirror;
};

// Shows all cameras that are on the screen. Make one in Stage::SceneLayer; pointer events come in through it.
class SceneScreen : public QQuickItem {
    Q_OBJECT
 public:
    explicit SceneScreen(QQuickItem* parent);
    ~SceneScreen() override;

 protected:
    bool event(QEvent* event) override;
    void updatePolish() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    void touchUngrabEvent() override { LookForFinger(); }
    void mouseUngrabEvent() override { LookForFinger(); }
    void LookForFinger();
    void Follow(const QEventPoint& finger);
    std::unique_ptr<class PointerRouter> _router;
    std::optional<QEventPoint> _finger;  // the finger that came last
    std::vector<std::unique_ptr<CameraView>> _views;
};

struct CaptureOptions {
    std::optional<Layers> layers = {};      // instead of the camera's own
    std::optional<QColor> background = {};  // instead of what the camera clears to; may be transparent
};

// Makes one picture of what the camera sees, of any size; the camera need not be enabled. The screen does not show it.
// Several that are asked for at once are made one after the other, each as the camera is then. Null when the camera
// dies before.
Async<QImage> Capture(Camera* camera, QSize size, const CaptureOptions& options = {});

// Makes one picture of an item of the interface and of everything in it, as the next frame shows it.
Async<QImage> Grab(QQuickItem* item, QSize size);

}  // namespace engine
