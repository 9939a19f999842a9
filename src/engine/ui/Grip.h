#pragma once
#include "engine/ui/FingerItem.h"

namespace engine {

// Lets a finger move or resize the item that it stands in:
//
//     Grip { anchors.fill: parent; onPulled: (way, before) => parent.x = before.x + way.x }
//
// `way` is how far the finger went, and `before` where the item lay when the finger came, both in the coordinates of
// the item's parent. When the finger is taken away, `way` is 0, so that the item lies as before.
class Grip : public FingerItem {
    Q_OBJECT
    Q_PROPERTY(bool held READ IsHeld NOTIFY heldChanged)
 public:
    using FingerItem::FingerItem;
    bool IsHeld() const { return _press.has_value(); }

 Q_SIGNALS:
    void heldChanged();
    void pulled(QPointF way, QRectF before);

 protected:
    void OnFingerDown(QPointF at) override;
    void OnFingerMove(QPointF at) override;
    void OnFingerUp(QPointF) override { Leave(); }
    void OnFingerTaken() override;

 private:
    QPointF Place(QPointF at) const { return mapToItem(parentItem()->parentItem(), at); }
    void Leave();
    std::optional<QPointF> _press;
    QRectF _before;
};

}  // namespace engine
