#pragma once
#include "engine/core/Task.h"
#include "house/plan/Goods.h"

namespace house {

// The 3D object of an item. It finds its place in the rooms as the item's kind asks: on a wall, under the ceiling, on
// what stands there.
//
//     (new GoodsPDHandler3D(object, goods))->UpdateHandler3D({1, 0, 2});
class GoodsPDHandler3D : public engine::Component {
    Q_OBJECT
 public:
    GoodsPDHandler3D(engine::Node* object, Goods* goods) : Component(object), _goods(goods) {}

    // As near to this point of the floor as it can be. Returns where it faces now, in degrees, if it has turned: then
    // it hangs on a wall, and so does its symbol on the plan.
    std::optional<float> UpdateHandler3D(QVector3D point);
    void UpdateHandler3dRotation();  // it faces as the symbol does
    // What it stands on may have gone, or still be on its way.
    engine::Task UpdateDeskTop3DGoodsPosition(float delay);

 private:
    engine::Node* GetNode() const { return static_cast<engine::Node*>(Carrier()); }
    std::optional<engine::Hit> Find(QVector3D from, QVector3D way, float reach, const QStringList& layers) const;
    std::optional<engine::Hit> FindWall(QVector3D point) const;
    QVector3D FindPositionDown(QVector3D point) const;
    QPointer<Goods> _goods;
};

}  // namespace house
