/*
 * Carries a stone from the library to the place where it is laid. Begin creates the item, and each
 * move looks for a ProductTarget or else a surface of the room, and lights what it finds. Lifting
 * the finger lays the stone and reports it, while a finger that is taken away skips this. Both
 * ways end in OnEndDragImmediate, which puts out the light, releases the view lock, brings the
 * library back and destroys the item.
 */
#include "scene/materials/DraggingRaycast.h"

#include "data/SqlMgr.h"
#include "engine/scene/Screen.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "models/Moments.h"
#include "scene/core/Products.h"
#include "scene/core/Scene3dModel.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"

using engine::Events;
using records::BoardOrigin, records::SceneProduct;
using util::AnalyticsMgr;

namespace scene {

namespace {

void Report(const SceneProduct& product) {
    const QString library = QStringLiteral("材质库板块");
    if (product._origin != BoardOrigin::ENTERPRISE) {
        const bool isOwn = product._origin == BoardOrigin::CUSTOMIZE;
        return AnalyticsMgr::TrackEventWithProductParas(library, isOwn ? "使用我的产品" : "使用全部产品",
                                                        BoardOf(product));
    }
    // The brand is the one selected in the library now, not one read from the stone. If it isn't
    // found, its name is reported empty.
    const auto brand =
        data::SqlMgr::Instance().QueueEnterpriseById(engine::Inject<IScene3dModel>()->SelectedEnterpriseId);
    AnalyticsMgr::TrackEventWithParameters(
        library, "使用品牌产品", {{"品牌名称", brand ? brand->name : QString()}, {"产品名称", product._name}});
}

}  // namespace

void ShowProduct(ui::UIRawImage& picture, const SceneProduct& product) {
    const bool isBare = product._thumb.isEmpty();
    // Paintings and the user's own stones are shown whole.
    picture.setProperty("fit", product._img_type == 1 ? engine::Picture::Fill : engine::Picture::Contain);
    picture.LoadAndSave(isBare ? product._texUrl : product._thumb, SceneProductPath(product),
                        {.isDesImg = isBare && product._origin != BoardOrigin::CUSTOMIZE});
}

void DraggingRaycast::Begin(const SceneProduct& product, QPointerEvent& finger) {
    // Refused before the item exists, so there is no view lock and no hidden library to undo.
    if (util::AppConst::InScene && SceneMgr::Instance().Refuses(product)) {
        ui::TipsBox::CreatTipbox(
            QStringLiteral("家具场景不能使用山水画或水刀"), QStringLiteral("提示"), [] {}, [] {});
        return;
    }
    auto drag = engine::Templates::Create<DraggingRaycast>(QStringLiteral("UI/Scene3D/DraggingImage"),
                                                           engine::Stage::Current()->Overlay());
    if (!drag) return;
    drag->_product = product;
    ShowProduct(*engine::Child<ui::UIRawImage>(drag, u"Image"), product);
    drag->TakeOver(finger);
    Events::Broadcast(ProductViewsPopUp, false);
    Tell(models::Moment::StoneTaken);
    // Places the picture and finds what lies under it at once, without waiting for the next move.
    drag->OnDragSceneProduct(finger.point(0).scenePosition());
}

void DraggingRaycast::OnDragSceneProduct(QPointF window) {
    setPosition(parentItem()->mapFromScene(window));
    // In a room _middle is (-99, -101): with the finger at (500, 400) in the parent, the stone's
    // place is (401, 299) there.
    _place = parentItem()->mapToScene(position() + _middle);
    _probe = engine::Screen::FromItem(position() + _middle, parentItem());
    Hold(ProductTarget::At(_place));
    // A target goes before the room: while one is held, the surface gets null and goes dark, so
    // the two are never marked together.
    Light(_target ? nullptr : Surface());
}

// The surface of the room that takes the stone; none beyond the screen or under the interface.
ReviseMesh* DraggingRaycast::Surface() const {
    const bool isVisible = QRectF({}, engine::Screen::Size()).contains(_probe.toPointF());
    if (!isVisible || engine::Pointers::IsOverInterface(_probe)) return nullptr;
    const auto hit = SceneMgr::Touched(_probe);
    return hit ? engine::GetComponent<ReviseMesh>(hit->node) : nullptr;
}

void DraggingRaycast::Hold(ProductTarget* target) {
    if (target == _target) return;
    // _target is a QPointer, so a target destroyed during the drag is null by now and gets no
    // call.
    if (_target) _target->Light(false);
    _target = target;
    if (target) target->Light(true);
}

void DraggingRaycast::Light(ReviseMesh* surface) {
    if (surface == _raycastMesh) return;
    const auto colour = [](ReviseMesh* lit, QColor colour) {
        for (ReviseMesh* mesh : lit->Together()) mesh->SetColor(colour);
    };
    // The old surface goes white before the new one is lit. If their groups share a mesh, the
    // other order would leave it white.
    if (_raycastMesh) colour(_raycastMesh, Qt::white);
    _raycastMesh = surface;
    if (surface) colour(surface, kLight);
}

void DraggingRaycast::OnFingerUp(QPointF at) {
    OnDragSceneProduct(mapToScene(at));
    OnEndDragSceneProduct();
}

void DraggingRaycast::OnEndDragSceneProduct() {
    // Both results are kept here, because Hold and Light clear the members below.
    const QPointer<ProductTarget> target = _target;
    const bool isLaid = _raycastMesh;
    // The light goes out before the stone is laid, so that resetting the colour can't touch what
    // the laying changes.
    Hold(nullptr);
    Light(nullptr);
    // If there is a target, it alone decides: when it refuses the stone, the room isn't tried.
    // Only a stone that was taken is reported.
    if (target ? target->Take(_product, _place) : isLaid && SceneMgr::Instance().RaycastChangeProduct(_product, _probe))
        Report(_product);
    OnEndDragImmediate();
}

void DraggingRaycast::OnEndDragImmediate() {
    // Only the first call gets through, so the library isn't told to return twice.
    if (std::exchange(_ended, true)) return;
    Hold(nullptr);
    Light(nullptr);
    _viewLock.reset();
    Events::Broadcast(ProductViewsPopUp, true);
    Tell(models::Moment::StoneReleased);
    engine::Destroy(this);
}

}  // namespace scene
