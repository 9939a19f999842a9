#pragma once
#include <QImage>
#include <QQuickItem>

#include "engine/core/Task.h"
#include "engine/scene/Camera.h"

namespace engine {

// What a camera sees, live, as an item of the interface. It may show other layers than the camera does on the screen.
class CameraView : public QQuickItem {
    Q_OBJECT
 public:
    explicit CameraView(QQuickItem* parent = nullptr);
    ~CameraView() override;

    Camera* GetCamera() const { return _camera; }
    void SetCamera(Camera* camera);
    // Counts of what the last frame sent to the graphics card.
    struct Uploads {
        int meshes = 0, pictures = 0;
    };
    static Uploads TakeUploads();

 protected:
    void updatePolish() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    struct Mirror;
    std::unique_ptr<Mirror> _mirror;
    QPointer<Camera> _camera;
};

// All cameras on the screen. Make one in Stage::SceneLayer; pointer events come in through it.
class SceneScreen : public QQuickItem {
    Q_OBJECT
 public:
    explicit SceneScreen(QQuickItem* parent);
};

struct CaptureOptions {
    std::optional<Layers> layers;  // instead of the camera's own
    std::optional<QColor> background;  // instead of what the camera clears to; may be transparent
};

// One picture of what the camera sees, of any size; the camera need not be enabled. The screen does not show it, and
// several may be under way. Null when the camera dies before.
Async<QImage> Capture(Camera* camera, QSize size, const CaptureOptions& options = {});

}  // namespace engine
