#pragma once
#include "engine/core/Events.h"
#include "engine/ui/FingerItem.h"
#include "models/ViewLock.h"
#include "records/SceneProduct.h"
#include "scene/core/ProductTarget.h"
#include "scene/core/ReviseMesh.h"
#include "ui/UIRawImage.h"

namespace scene {

// Shows the small picture of a stone; if it has none, the picture that is laid.
void ShowProduct(ui::UIRawImage& picture, const records::SceneProduct& product);

// With false, the library makes room for a drag; with true, it comes back.
inline constexpr engine::Event<bool> ProductViewsPopUp{"ProductViewsPopUp"};

// A stone that is dragged out of the library. Its picture follows the finger, and the stone falls where the mark in the
// middle of the picture stands: on an item that takes it (ProductTarget) or on a surface of the room, which lights up.
// The drag takes the finger over from the cell, so that it goes on while the library slides away or shows other stones.
// The item has no size, so that it gets no other finger.
class DraggingRaycast : public engine::FingerItem {
    Q_OBJECT
    // The middle of the picture, counted from the finger. In a room the picture hangs beside the finger, which would
    // hide the place; over the page of a tool it lies under the finger.
    Q_PROPERTY(QPointF middle MEMBER _middle CONSTANT)
 public:
    static inline const QColor kLight{0xFF, 0xE9, 0x9A};
    ~DraggingRaycast() override { Light(nullptr); }

    // Call it while the event is being delivered with which the finger began to pull.
    static void Begin(const records::SceneProduct& product, QPointerEvent& finger);

 protected:
    void OnFingerMove(QPointF at) override { OnDragSceneProduct(mapToScene(at)); }
    void OnFingerUp(QPointF at) override;
    void OnFingerTaken() override { OnEndDragImmediate(); }  // the stone falls nowhere

 private:
    void OnDragSceneProduct(QPointF window);
    void OnEndDragSceneProduct();
    void OnEndDragImmediate();
    ReviseMesh* Surface() const;
    void Hold(ProductTarget* target);
    void Light(ReviseMesh* surface);

    records::SceneProduct _product;
    const QPointF _middle = ProductTarget::Any() ? QPointF() : QPointF(-99, -101);
    QPointF _place;    // the middle of the picture, in the window
    QVector2D _probe;  // the same place on the screen
    QPointer<ProductTarget> _target;
    QPointer<ReviseMesh> _raycastMesh;
    std::optional<models::ViewLock> _viewLock{std::in_place};
    bool _ended = false;
};

}  // namespace scene
