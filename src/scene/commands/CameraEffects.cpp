#include "scene/commands/CameraEffects.h"

#include <QDir>

#include "engine/core/Worker.h"
#include "engine/scene/World.h"
#include "models/SceneSignals.h"
#include "scene/camera/MouseScrollWheel.h"
#include "scene/core/SceneMgr.h"
#include "scene/preview/PanoramaLook.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace scene {

namespace {

const QString kCube = QStringLiteral("cubeeffect"), kSingle = QStringLiteral("singleeffect"),
              kFurniture = QStringLiteral("furnitureeffect"), kLens = QStringLiteral("lens_"),
              kCamera = QStringLiteral("Camera"), kMainCamera = QStringLiteral("MainCamera"),
              kPoint = QStringLiteral("POINT");

int GetLensCount(const QString& sceneId) {
    return int(QDir(util::PathIn(Util::ScenePath(), sceneId)).entryList({u'*' + kLens + u'*'}, QDir::Files).size());
}

// A new node that holds all of the bundle; null when there is nothing in it.
Node* Instantiate(const BundlePtr& bundle, Node* parent) {
    Node* made = bundle && parent ? bundle->Instantiate(parent) : nullptr;
    if (made && made->Children().empty()) Destroy(std::exchange(made, nullptr));
    return made;
}

void RefreshTvs(bool show) {
    const Node* all = World::Instance().Find(QStringLiteral("Tvs"));
    if (!all) return;
    for (Node* tv : all->Children()) tv->SetActive(show);
}

// Offers to leave the room. The user may also stay, because the room is still there as it was.
void TellDamaged() {
    ui::TipsBox::CreatTipbox(
        QStringLiteral("场景资源出错，点击确定退出！"), QStringLiteral("提示"),
        [] { Events::Broadcast(models::OpenSceneFail, true); }, [] {});
}

}  // namespace

Async<BundlePtr> CameraEffects::Read(const data::TScene& scene) {
    _scene = scene;
    const bool isSingle = scene.type_id == data::TScene::SingleView && !scene.LooksAround();
    _lenses = isSingle ? GetLensCount(scene.id) : 0;
    SceneMgr::Instance().lens = 0;
    _effect = kCube;
    if (scene.type_id == data::TScene::Model)
        _effect.clear();
    else if (_lenses > 0)
        _effect = kLens + u'0';
    else if (SceneMgr::CanExchangeFurniture(scene))
        _effect = kFurniture;
    else if (isSingle)
        _effect = kSingle;
    return Load(_effect);
}

Async<BundlePtr> CameraEffects::Load(const QString& effect) const {
    const QString file = util::PathIn(Util::ScenePath(), _scene.id, effect);
    return OnWorker([file] {
        return file.isEmpty() ? nullptr : Bundle::Parse(util::FileUtil::Decrypt(util::FileUtil::ReadByte(file)), file);
    });
}

bool CameraEffects::Begin(const BundlePtr& effect) {
    if (_scene.type_id != data::TScene::Model) return Show(_effect, effect) && Camera::Main();
    RefreshTvs(false);
    Camera* eye = Camera::Main();
    if (eye) new MouseScrollWheel(eye);
    return eye;
}

void CameraEffects::Clear() {
    _switching.Stop();
    _border.Stop();
    _lenses = SceneMgr::Instance().lens = 0;
    _effect.clear();
    _effectNode = _rig = _borderNode = nullptr;  // these nodes are deleted with the room
}

Task CameraEffects::ResetMainCameraEffect() {
    if (!_switching.Running()) _switching = Switch(Next());
    return _switching;
}

Task CameraEffects::SwitchLens(int lens) {
    if (lens >= 0 && lens < _lenses && !_switching.Running()) _switching = Switch(kLens + QString::number(lens));
    return _switching;
}

Task CameraEffects::Switch(QString effect) {
    SceneMgr::Select(nullptr);
    if (effect.isEmpty()) co_return;
    const BundlePtr bundle = co_await Load(effect);
    if (!Show(effect, bundle)) TellDamaged();
}

std::vector<engine::MaterialPtr> CameraEffects::PicturesOf(QStringView node, QStringView shader) const {
    std::vector<engine::MaterialPtr> pictures;
    if (_effectNode)
        _effectNode->Walk([&](const Node* part) {
            for (const engine::MaterialPtr& material : part->Materials()) {
                if (part->Name() == node && material && material->Shader().contains(shader))
                    pictures.push_back(material);
            }
        });
    return pictures;
}

QString CameraEffects::Next() const {
    if (_lenses > 0) return kLens + QString::number((SceneMgr::Instance().lens + 1) % _lenses);
    if (_effect != kFurniture) return _effect.isEmpty() ? QString() : kFurniture;
    return _scene.LooksAround() ? kCube : kSingle;
}

bool CameraEffects::Show(const QString& effect, const BundlePtr& bundle) {
    const bool isFirst = !_effectNode, isPanorama = _scene.LooksAround(), hasFurniture = effect == kFurniture;
    Node* point = World::Instance().Find(kPoint);
    Node* set = Instantiate(bundle, isPanorama ? point : World::Instance().ActiveScene());
    if (!set) return false;
    set->setObjectName(effect);
    if (_effectNode) Destroy(_effectNode);
    _effectNode = set;
    _effect = effect;
    if (isPanorama) {
        set->SetLocalScale({0.1f, 0.1f, 0.1f});
        LookAround(point, isFirst ? QVector2D(float(_scene.rotation_x), float(_scene.rotation_y)) : QVector2D());
    } else if (_lenses > 0) {
        SceneMgr::Instance().lens = effect.mid(kLens.size()).toInt();
        LookThrough(kCamera + QString::number(SceneMgr::Instance().lens));
    } else {
        LookThrough(isFirst || hasFurniture ? kCamera + u'1' : kCamera);
    }
    RefreshTvs(hasFurniture);
    if (Camera* eye = Camera::Main()) {
        const bool seesTvs = effect == kCube || (effect == kSingle && isFirst);
        eye->Change([&](auto& settings) {
            settings.layers = seesTvs ? Layers::All() : Layers::AllBut({QStringLiteral("TV")});
        });
    }
    Q_EMIT shown();
    return true;
}

// Looks round from the middle of the room, with a new camera in place of the last one.
void CameraEffects::LookAround(Node* point, QVector2D start) {
    if (_rig) Destroy(_rig);
    for (Node* camera : World::Instance().FindAllWithTag(kMainCamera)) Destroy(camera);
    PanoramaLook* look = PanoramaLook::Make(point);
    _rig = static_cast<Node*>(look->Carrier());
    _rig->SetLocalEuler({0, start.x(), 0});
    Node* eye = look->Cam()->GetNode();
    eye->tag = kMainCamera;
    eye->SetLocalEuler({start.y(), 0, 0});
    if (_scene.fov > 0) look->Cam()->Change([&](auto& settings) { settings.fieldOfView = float(_scene.fov); });
    if (_scene.type_id == data::TScene::SingleView) look->SetScene(_scene.type_id, _scene.rotation);
}

// Looks through the camera of this name, which came with the effect or stands in the room. The others are switched off.
void CameraEffects::LookThrough(const QString& name) {
    Node* eye = _effectNode->Find(name);
    if (!eye) eye = World::Instance().ActiveScene()->Find(name);
    auto camera = GetComponent<Camera>(eye);
    if (!camera) return;
    for (Node* other : World::Instance().FindAllWithTag(kMainCamera)) other->SetActive(false);
    eye->tag = kMainCamera;
    eye->SetActive(true);
    camera->SetEnabled(true);
}

bool CameraEffects::ActiveLineTypes() {
    SwitchLineTypes(0);
    return !SceneMgr::Instance().Borders().empty();
}

void CameraEffects::SwitchLineTypes(int index) {
    const std::vector<ReviseMesh*> borders = SceneMgr::Instance().Borders();
    const int count = int(borders.size());
    if (index < 0 || index >= count) return;
    for (int i = 0; i < count; ++i) borders[i]->GetNode()->SetActive(i == index);
    const ReviseMesh* selected = SceneMgr::Instance().Selected();
    if (std::find(borders.begin(), borders.end(), selected) != borders.end()) SceneMgr::Select(borders[index]);
    const QString effect = QString::number((index + 1) % count);
    _border.Stop();
    if (QFileInfo(util::PathIn(Util::ScenePath(), _scene.id, effect)).isFile()) _border = ShowBorderEffect(effect);
}

Task CameraEffects::ShowBorderEffect(QString effect) {
    const BundlePtr bundle = co_await Load(effect);
    Node* point = World::Instance().Find(kPoint);
    if (!point) co_return;
    auto holder = new Node(QStringLiteral("LineType"), point);
    Node* made = Instantiate(bundle, holder);
    if (!made) {
        Destroy(holder);
        co_return TellDamaged();
    }
    made->setObjectName(effect);
    holder->SetLocalScale({0.2f, 0.2f, 0.2f});
    if (_borderNode) Destroy(_borderNode);
    _borderNode = holder;
}

}  // namespace scene
