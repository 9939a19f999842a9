#include "engine/scene/CameraView.h"

#include <QPointer>
#include <QQuickItemGrabResult>
#include <QThread>

#include "engine/scene/Mirror.h"
#include "engine/ui/Stage.h"

namespace engine {

std::vector<QQuickItem*>& SceneWatchers() {
    static std::vector<QQuickItem*> items;
    return items;
}

void SceneChanged() {
    const QCoreApplication* application = QCoreApplication::instance();
    if (!application || QThread::currentThread() != application->thread()) return;
    for (QQuickItem* item : SceneWatchers()) item->polish();
}

CameraView::CameraView(QQuickItem* parent) : QQuickItem(parent) {
    SceneWatchers().push_back(this);
    connect(this, &QQuickItem::visibleChanged, this, &QQuickItem::polish);
}
void CameraView::Leave::operator()(Mirror* mirror) const {
    mirror->Leave();
}

CameraView::~CameraView() {
    std::erase(SceneWatchers(), this);
}

void CameraView::SetCamera(Camera* camera, std::optional<Layers> layers, std::optional<QColor> background) {
    _camera = camera;
    _otherLayers = std::move(layers);
    _background = background;
    polish();
}

static int g_samples = 4;

void CameraView::SetSamples(int samples) {
    g_samples = samples;
    SceneChanged();
}

CameraView::Uploads CameraView::TakeUploads() {
    return std::exchange(UploadCount(), {});
}

void CameraView::updatePolish() {
    if (!_camera || !_camera->GetNode()) return _mirror.reset();
    if (!isVisible()) return;
    if (!_mirror) _mirror.reset(new Mirror(this));
    const Camera::Settings& settings = _camera->Get();
    _mirror->Update(
        {_camera, _otherLayers.value_or(settings.layers), _background ? Camera::Clear::Colour : settings.clear,
         _background.value_or(settings.colour), _isSmooth ? g_samples : 0},
        size());
}

void CameraView::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    polish();
}

// Takes a picture when the one before has been taken and all that drew it has gone: each needs several hundred
// megabytes while it is drawn, and small tablets have no room for two.
static Task Take(Stage* stage, Task before, QPointer<Camera> camera, QSize size, CaptureOptions options,
                 Async<QImage> result) {
    co_await before;
    if (!camera) co_return result.Finish({});
    // Beside the screen, so that nobody sees it. It is drawn once, with the next frame.
    const QPointer view = new CameraView(stage->SceneLayer());
    const QSizeF units = QSizeF(size) / stage->effectiveDevicePixelRatio();
    view->setSize(units);
    view->setX(-2 * units.width() - 1);
    // With several samples a picture of 4096 x 4096 takes a gigabyte, for which the system ends the program on small
    // tablets. Pictures that large are shown smaller, which smooths their edges.
    view->SetSmooth(size.width() * size.height() <= 2048 * 2048);
    view->SetCamera(camera, options.layers, options.background);
    {
        const QImage picture = co_await Grab(view, size);
        const bool seen = view && view->GetCamera();
        if (view) {
            // Hidden first: the receiver of the picture may destroy the camera while another thread is still drawing
            // it.
            view->setVisible(false);
            view->deleteLater();
        }
        result.Finish(seen ? picture : QImage());
    }
    co_await Frames(stage, 5);  // the view goes in two of them, and the renderer gives its memory back in the others
    co_await NextFrame{};       // a view that is made while the window begins to draw comes too late for that frame
}

Async<QImage> Capture(Camera* camera, QSize size, const CaptureOptions& options) {
    Async<QImage> result;
    Stage* stage = Stage::Current();
    if (!camera || !stage || size.isEmpty()) {
        result.Finish({});
        return result;
    }
    static Task last;
    last = Take(stage, last, camera, size, options, result);
    return result;
}

Async<QImage> Grab(QQuickItem* item, QSize size) {
    Async<QImage> result;
    const auto grab = item->grabToImage(size);
    if (!grab) {
        result.Finish({});
        return result;
    }
    // The item may be deleted before the thread that draws has told the result, so `grab` is kept until then.
    QObject::connect(
        grab.get(), &QQuickItemGrabResult::ready, qApp, [result, grab] { result.Finish(grab->image()); },
        Qt::SingleShotConnection);
    return result;
}

}  // namespace engine
