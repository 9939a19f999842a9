#pragma once
#include "engine/scene/CameraView.h"

namespace tools {

// The place in a tool's page where a model stands, such as a pattern made of stones. It belongs to no room and nothing
// lights it: stone has its own colours there, and on the pictures that are taken.
//
//     ModelView { objectName: "ComposeImg"; width: 702; height: 702 }
//
// One unit of the model's place is one of the canvas, its middle is (0, 0), and one looks along z.
class ModelView : public engine::CameraView {
    Q_OBJECT
 public:
    explicit ModelView(QQuickItem* parent = nullptr);
    ~ModelView() override;

    // The model stands there from now on, turned and scaled as it is.
    void Show(engine::Node* model);
    // A picture of the middle, as many units high, without what lies behind.
    engine::Async<QImage> Take(QSize pixels, double height) const;

 protected:
    void geometryChange(const QRectF& now, const QRectF& before) override;

 private:
    engine::Camera* MakeEye(double height) const;
    QPointer<engine::Node> _place;
    engine::Camera* _eye;
};

}  // namespace tools
