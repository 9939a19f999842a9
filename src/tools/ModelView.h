#pragma once
#include "engine/scene/CameraView.h"

namespace tools {

// Shows a model on a tool's page, for example a pattern made of stones. It belongs to no room and has no lights: so
// stones have their own colours, also in the pictures that are taken.
//
//     ModelView { objectName: "ComposeImg"; width: 702; height: 702 }
//
// A unit in the model's space is a unit of the canvas; (0, 0) is the middle, and the camera looks along z.
class ModelView : public engine::CameraView {
    Q_OBJECT
 public:
    explicit ModelView(QQuickItem* parent = nullptr);
    ~ModelView() override;

    // Takes the model out of its scene and shows it here, with the position, rotation and scale that it has.
    void Show(engine::Node* model);
    // Takes a picture of the middle with a transparent background. `height`: how many units it shows from top to
    // bottom.
    engine::Async<QImage> Take(QSize pixels, double height) const;

 protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    engine::Camera* MakeEye(double height) const;
    QPointer<engine::Node> _place;
    engine::Camera* _eye;
};

}  // namespace tools
