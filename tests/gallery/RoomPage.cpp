/*
 * Loads a room, steers its camera and changes the stone on a tapped surface. Load replaces the
 * world and puts a Tappable on each node tagged SceneMesh; a click there reaches Select, which
 * sets the surface that lay works on. A Looker calls Look on each update, and Look derives the
 * camera from _yaw, _pitch and _distance. Load therefore sets these from the new camera, so that
 * the view does not jump.
 */
#include "RoomPage.h"

#include <QFile>
#include <QJsonDocument>
#include <QtMath>

#include "engine/core/Object.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/Line.h"
#include "engine/ui/Stage.h"

using namespace engine;

namespace {

const QString kArt = QStringLiteral("sample/art/");

class Tappable : public PointerTarget {
 public:
    Tappable(Node* node, RoomPage* page) : PointerTarget(node), _page(page) {}

 private:
    // The cast holds because the constructor accepts only a Node as carrier.
    void OnPointerClick(const PointerEvent&) override { _page->Select(static_cast<Node*>(Carrier())); }
    RoomPage* _page;
};

class Looker : public Component {
 public:
    explicit Looker(RoomPage* page) : Component(page, UpdateHook), _page(page) {}

 private:
    void Update() override { _page->Look(); }
    RoomPage* _page;
};

}  // namespace

RoomPage::RoomPage(QQuickItem* parent) : QQuickItem(parent) {
    QFile file(kArt + QStringLiteral("catalogue/catalogue.json"));
    if (file.open(QIODevice::ReadOnly)) _stones = QJsonDocument::fromJson(file.readAll()).array();
    // Needs a Stage to exist already, as its scene layer is used at once.
    new SceneScreen(Stage::Current()->SceneLayer());
    new Looker(this);
}

QStringList RoomPage::Rooms() const {
    return {"living", "lobby", "bath", "bed", "kitchen", "dining", "tea", "stairs", "furniture"};
}

void RoomPage::open(const QString& room) {
    Load(room);
}

// Takes the name by value, because a reference might not outlive the first co_await. If the bundle
// fails to load, the old room and selection stay as they were.
Task RoomPage::Load(QString room) {
    const BundlePtr bundle = co_await Bundle::LoadFile(kArt + QStringLiteral("rooms/%1.glb").arg(room));
    if (!bundle) co_return;
    // Drops the outline and selection before the nodes they belong to are unmounted.
    Select(nullptr);
    World& world = World::Instance();
    world.UnmountAll();
    world.Mount(bundle);
    const auto load = world.Load(room, LoadMode::Single);
    Scene* scene = co_await load->done;
    if (!scene) co_return;
    if (Node* screens = scene->Find("Tvs")) screens->SetActive(false);
    if (Node* lines = scene->Find("LineTypes")) {
        // Starts at 1, so the first child keeps its state.
        for (size_t i = 1; i < lines->Children().size(); ++i) lines->Children()[i]->SetActive(false);
    }
    for (Node* node : world.FindAllWithTag("SceneMesh")) new Tappable(node, this);
    const Node* eye = Camera::Main()->GetNode();
    // The inverse of the rotation in Look: forward (0, 0, 1) gives yaw 0 and (1, 0, 0) gives 90.
    // Looking up is a negative pitch, so a forward y of 0.5 gives -30.
    _yaw = qRadiansToDegrees(std::atan2(eye->Forward().x(), eye->Forward().z()));
    _pitch = -qRadiansToDegrees(std::asin(eye->Forward().y()));
    // A room with a target is viewed by orbiting it; in others the camera turns in place.
    _pivot = scene->Find("target");
    _distance = _pivot ? (_pivot->Position() - eye->Position()).length() : 0;
}

void RoomPage::Select(Node* surface) {
    if (_outline) Destroy(_outline);
    _outline = surface ? OutlineOf(surface) : nullptr;
    _surface = surface;
    Q_EMIT surfaceChanged();
}

void RoomPage::Look() {
    Camera* camera = Camera::Main();
    if (!camera) return;
    const auto touches = Pointers::Touches();
    float closer = Pointers::Wheel().y();
    if (touches.size() == 2) {
        // Undoing both deltas gives the previous gap. If it grew from 250 to 300, closer rises by
        // 0.5, which narrows the field of view by 1.5 degrees or shortens the orbit by 5 percent.
        const QVector2D apart = touches[1].position - touches[0].position,
                        before = apart - touches[1].delta + touches[0].delta;
        closer += (apart.length() - before.length()) / 100;
    } else if (touches.size() == 1 && !touches[0].overInterface) {
        // The signs are opposite: a drag of 200 to the right adds 40 degrees of yaw in orbit but
        // takes off 12 in place.
        const float way = _pivot ? 0.2f : -0.06f;
        _yaw += touches[0].delta.x() * way;
        _pitch = std::clamp(_pitch - touches[0].delta.y() * way, -85.0f, 85.0f);
    }
    Node* eye = camera->GetNode();
    if (closer != 0 && !_pivot)
        camera->Change([&](auto& s) { s.fieldOfView = std::clamp(s.fieldOfView - 3 * closer, 20.0f, 100.0f); });
    if (_pivot) _distance = std::clamp(_distance * (1 - 0.1f * closer), 2.0f, 20.0f);
    const QQuaternion turn = QQuaternion::fromEulerAngles(_pitch, _yaw, 0);
    if (turn != eye->LocalRotation()) eye->SetLocalRotation(turn);
    if (!_pivot) return;
    // Steps back from the target along the view direction, which keeps the target in the centre.
    const QVector3D place = _pivot->Position() - turn.rotatedVector({0, 0, _distance});
    if (place != eye->Position()) eye->SetPosition(place);
}

void RoomPage::lay(int index) {
    if (!_surface) return;
    const QJsonObject stone = _stones[index].toObject();
    const TexturePtr picture = Texture::FromFile(kArt + QStringLiteral("catalogue/") + stone["file"].toString());
    if (!picture) return;
    const QVariantList size = _surface->extras["pictureSize"].toList();
    const QVector2D now(size.value(0, 1000).toFloat(), size.value(1, 1000).toFloat());
    const QVector2D next(float(stone["width"].toDouble(1000)), float(stone["height"].toDouble(1000)));
    std::vector<QVector2D> uv = _surface->GetMesh()->Uv();
    // Keeps the stone at its real scale: a uv of 3.2 with a picture 1000 wide becomes 2 with one
    // 1600 wide. The new size is stored below, as the next call starts from it.
    for (QVector2D& p : uv) p = p * now / next;
    _surface->GetMesh()->SetUv(std::move(uv));
    _surface->GetMaterial()->SetTexture("_MainTex", picture);
    _surface->extras["pictureSize"] = QVariantList{next.x(), next.y()};
}
