#pragma once
#include "engine/core/Task.h"
#include "house/plan/Goods.h"

namespace house {

// The 3D object of an item. It finds its place in the rooms according to the kind of item: on a wall, under the
// ceiling, or on top of whatever stands there.
//
//     (new GoodsPDHandler3D(object, goods))->UpdateHandler3D({1, 0, 2});
class GoodsPDHandler3D : public engine::Component {
    Q_OBJECT
 public:
    GoodsPDHandler3D(engine::Node* object, Goods* goods) : Component(object), _goods(goods) {}

    // Moves the object as near as possible to this point of the floor. If it now hangs on a wall, returns its new angle
    // in degrees; its symbol on the plan hangs there, too.
    std::optional<float> UpdateHandler3D(QVector3D point);
    void UpdateHandler3dRotation();  // turns it like its symbol
    // Puts a desktop item down again after `delay`: the thing that it stands on may have gone, or may have come only
    // now.
    engine::Task UpdateDeskTop3DGoodsPosition(float delay);

 private:
    engine::Node* GetNode() const { return static_cast<engine::Node*>(Carrier()); }
    std::optional<engine::Hit> Find(QVector3D from, QVector3D way, float reach, const QStringList& layers) const;
    std::optional<engine::Hit> FindWall(QVector3D point) const;
    QVector3D FindPositionDown(QVector3D point) const;
    QPointer<Goods> _goods;
};

}  // namespace house
