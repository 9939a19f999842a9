#pragma once
#include "engine/ui/Picture.h"
#include "house/plan/Goods.h"
#include "ui/PullItem.h"

namespace house {

// An item of the list beside the plan: `Item_Goods { itemName: "door_single"; text: "单开门" }`. A finger pulls it onto
// a wall.
class Item_Goods : public ui::PullItem {
    Q_OBJECT
    Q_PROPERTY(QString itemName MEMBER _itemName)
    Q_PROPERTY(bool dragging MEMBER _dragging NOTIFY draggingChanged)
 public:
    using PullItem::PullItem;

 Q_SIGNALS:
    void draggingChanged();

 private:
    void OnCreate() override;
    void OnPull(QMouseEvent& finger) override;

    QString _itemName;
    bool _dragging = false;
    std::optional<HomeGoods> _data;
};

// The symbol that goes with the finger, as large as on the plan. Its wall's middle line lies under the finger.
class DrawDraggingImage : public QQuickItem {
    Q_OBJECT
 public:
    explicit DrawDraggingImage(QQuickItem* parent = nullptr);
    static DrawDraggingImage* BeginDragTexture(const HomeGoods& goods, QMouseEvent& finger);

 Q_SIGNALS:
    void ended();

 private:
    void mouseMoveEvent(QMouseEvent* event) override { DraggingTexture(event->scenePosition()); }
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override { DraggingTextureEnd(); }
    void DraggingTexture(QPointF window);
    void DraggingTextureEnd();
    HomeGoods _data;
    bool _ended = false;
};

}  // namespace house
