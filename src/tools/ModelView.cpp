#include "tools/ModelView.h"

#include "engine/scene/World.h"

using namespace engine;

namespace tools {

namespace {

constexpr float kDepth = 2000;  // visible distance in front of the model's place and behind it

// A place far below all rooms, where their cameras and rays do not reach. Several views may be open: their places are
// so far apart that none shows another one's model.
QVector3D NextPlace() {
    static int last = 0;
    last = (last + 1) % 8;
    return {0, -50000, 3 * kDepth * float(last)};
}

}  // namespace

ModelView::ModelView(QQuickItem* parent)
    : CameraView(parent), _place(new Node(QStringLiteral("Model"), World::Instance().Persistent())) {
    _place->SetPosition(NextPlace());
    _eye = MakeEye(1);
    SetCamera(_eye, {}, QColor(Qt::transparent));
}

ModelView::~ModelView() {
    delete _place;
}

Camera* ModelView::MakeEye(double height) const {
    auto eye = new Camera(new Node(QStringLiteral("Eye"), _place));
    eye->GetNode()->SetLocalPosition({0, 0, -kDepth});
    eye->Change([&](Camera::Settings& settings) {
        settings.orthographic = true;
        settings.orthographicSize = float(height / 2);
        settings.farPlane = 2 * kDepth;
        settings.onScreen = settings.pointer = false;
    });
    return eye;
}

void ModelView::Show(Node* model) {
    model->SetParentNode(_place, false);
    model->Walk([](Node* node) {
        std::vector<MaterialPtr> own;  // materials of its own, as a room may show the same model
        for (const MaterialPtr& material : node->Materials()) {
            own.push_back(material ? material->Copy() : std::make_shared<Material>());
            own.back()->SetShader(QStringLiteral("Unlit/Texture"));
        }
        node->SetMaterials(std::move(own));
    });
}

Async<QImage> ModelView::Take(QSize pixels, double height) const {
    const QPointer<Camera> eye = MakeEye(height);
    const Async<QImage> picture = Capture(eye, pixels, {.background = QColor(Qt::transparent)});
    picture.Then([eye](const QImage&) {
        if (eye) Destroy(eye->GetNode());
    });
    return picture;
}

void ModelView::geometryChange(const QRectF& now, const QRectF& before) {
    CameraView::geometryChange(now, before);
    if (now.height() > 0)
        _eye->Change([&](Camera::Settings& settings) { settings.orthographicSize = float(now.height() / 2); });
}

}  // namespace tools
