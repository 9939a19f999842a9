#pragma once
#include "house/model/HouseMgr.h"
#include "house/plan/CameraDHMgr.h"
#include "house/plan/Goods.h"

namespace house {

// The items on the plan. The user moves them by finger. Each hangs on the wall nearest to where it was dropped, and is
// removed with that wall.
class GoodsMgr : public QObject {
    Q_OBJECT
 public:
    GoodsMgr(const HouseMgr& house, const CameraDHMgr& camera, engine::Node* plan);

    // The user has dropped an item of the list on the plan. False when there is no wall for it.
    bool OnWinDoorHoleDragEnd(const HomeGoods& goods, QVector2D screen);
    void CreateAllGoods(const std::vector<records::GoodsDM>& list);
    std::vector<records::GoodsDM> GetGoodsDMList() const;
    HouseMgr::Box With(HouseMgr::Box box, float edge) const;  // enlarged to show all items, with `edge` round them
    void ChangeRotate(Goods* goods);                          // also makes it fit on its other side
    void Clear();
    // Removes the items that have no wall any more, and returns them.
    std::vector<records::GoodsDM> DropLooseGoods();
    // Keeps these items, which have lost their walls. Each comes back when a wall is drawn there again.
    void HangAgain(const std::vector<records::GoodsDM>& loose);

 Q_SIGNALS:
    void tapped(house::Goods* goods, QVector2D screen);

 private:
    WallPtr GetAdsorptionWall(QVector2D point, float reach = 0.4f) const;
    static bool CanTakeGoods(const WallPtr& wall);
    std::vector<Goods*> GoodsList() const;
    Goods* CreateGoods(const HomeGoods& goods);
    void Hang(Goods* goods, const WallPtr& wall, QVector2D point, QVector2D facing);
    void Settle(const std::vector<Goods*>& all) const;
    void Settle(Goods& goods, const std::vector<geometry::Segment>& faces) const;
    void OnDragEnd(Goods* goods, QVector2D taken, QVector2D point);
    QVector2D IntoRoom(const WallPtr& wall, QVector2D point) const;

    const HouseMgr& _house;
    const CameraDHMgr& _camera;
    engine::Node* _goods2DParent;
    std::vector<records::GoodsDM> _loose;
};

}  // namespace house
