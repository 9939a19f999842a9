#pragma once
#include "engine/ui/FingerItem.h"
#include "engine/ui/Picture.h"
#include "house/plan/Goods.h"
#include "ui/PullItem.h"

namespace house {

// An item of the list beside the plan: `Item_Goods { itemName: "door_single"; text: "单开门" }`. The user pulls it onto
// a wall.
class Item_Goods : public ui::PullItem {
    Q_OBJECT
    Q_PROPERTY(QString itemName MEMBER _itemName)
    Q_PROPERTY(bool dragging MEMBER _dragging NOTIFY draggingChanged)
 public:
 Q_SIGNALS:
    void draggingChanged();

 private:
    void OnCreate() override;
    void OnPull(QPointerEvent& finger) override;

    QString _itemName;
    bool _dragging = false;
    std::optional<HomeGoods> _data;
};

// The symbol that follows the finger, as large as on the plan. The middle line of its wall lies under the finger. The
// item has no size, so that it gets only the finger that it has taken over.
class DrawDraggingImage : public engine::FingerItem {
    Q_OBJECT
 public:
    static DrawDraggingImage* BeginDragTexture(const HomeGoods& goods, QPointerEvent& finger);

 Q_SIGNALS:
    void ended();

 private:
    void OnFingerMove(QPointF at) override { DraggingTexture(mapToScene(at)); }
    void OnFingerUp(QPointF at) override;
    void OnFingerTaken() override { DraggingTextureEnd(); }
    void DraggingTexture(QPointF window);
    void DraggingTextureEnd();
    HomeGoods _data;
    bool _ended = false;
};

}  // namespace house
