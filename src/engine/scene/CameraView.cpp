#include "engine/scene/CameraView.h"

namespace engine {

struct CameraView::Mirror {};

void SceneChanged() {}

CameraView::CameraView(QQuickItem* parent) : QQuickItem(parent) {}
CameraView::~CameraView() = default;
void CameraView::SetCamera(Camera* camera) { _camera = camera; }
CameraView::Uploads CameraView::TakeUploads() { return {}; }
void CameraView::updatePolish() {}
void CameraView::geometryChange(const QRectF& now, const QRectF& before) { QQuickItem::geometryChange(now, before); }

SceneScreen::SceneScreen(QQuickItem* parent) : QQuickItem(parent) {}

Async<QImage> Capture(Camera*, QSize, const CaptureOptions&) { return {}; }

}  // namespace engine
