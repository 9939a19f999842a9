/*
 * Hangs items on the walls of the plan and keeps them below one node, which serves as the list for
 * saving and clearing. New, dragged and saved items take the same path: a point on the plan, the
 * nearest wall within reach, a check that this wall may be opened, then the hanging. Screen points
 * go through the camera first, since walls are measured in plan coordinates.
 */
#include "diy/plan/GoodsMgr.h"

#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "geometry/KTools.h"
#include "ui/TipsBox.h"

using records::GoodsDM;

namespace house {

GoodsMgr::GoodsMgr(const HouseMgr& house, const CameraDHMgr& camera, engine::Node* plan)
    : _house(house), _camera(camera), _goods2DParent(new engine::Node(QStringLiteral("Goods2DParent"), plan)) {}

WallPtr GoodsMgr::GetAdsorptionWall(QVector2D point, float reach) const {
    const auto& walls = _house.WallList();
    const auto nearest = std::min_element(walls.begin(), walls.end(), [&](const WallPtr& a, const WallPtr& b) {
        return a->Distance(point) < b->Distance(point);
    });
    // With no walls the search gives the end of the list, which must be ruled out before it is
    // dereferenced.
    return nearest != walls.end() && (*nearest)->Distance(point) < reach ? *nearest : nullptr;
}

bool GoodsMgr::CanTakeGoods(const WallPtr& wall) {
    // A missing wall is refused silently, a bearing one with a log entry.
    if (wall && wall->IsBearing) engine::LogError(QStringLiteral("承重墙不能开孔！"));
    return wall && !wall->IsBearing;
}

std::vector<Goods*> GoodsMgr::GoodsList() const {
    return engine::ComponentsBelow<Goods>(_goods2DParent, true);
}

Goods* GoodsMgr::CreateGoods(const HomeGoods& data) {
    auto goods = new Goods(data, _goods2DParent);
    // The item is itself the sender, so the captured pointer is valid whenever one of these runs.
    connect(goods, &Goods::tapped, this, [=, this](QVector2D screen) { Q_EMIT tapped(goods, screen); });
    connect(goods, &Goods::dragged, this, [=, this](QVector2D screen) { goods->MoveTo(_camera.PointAt(screen)); });
    connect(goods, &Goods::dropped, this,
            [=, this](QVector2D screen, QVector2D from) { OnDragEnd(goods, _camera.PointAt(screen), from); });
    return goods;
}

bool GoodsMgr::OnWinDoorHoleDragEnd(const HomeGoods& goods, QVector2D screen) {
    const QVector2D point = _camera.PointAt(screen);
    const WallPtr wall = GetAdsorptionWall(point);
    if (!CanTakeGoods(wall)) return false;
    CreateGoods(goods)->Hang(wall->Line(), point);
    return true;
}

// From a wall that does not take it, it goes back; away from all walls, too, or away for good.
void GoodsMgr::OnDragEnd(Goods* goods, QVector2D point, QVector2D from) {
    constexpr float near = 3;  // metres
    const WallPtr wall = GetAdsorptionWall(point);
    if (CanTakeGoods(wall)) return goods->Hang(wall->Line(), point);
    const auto back = [goods = QPointer(goods), from] {
        if (goods) goods->MoveTo(from);
    };
    if (wall) return back();
    // No wall is in reach here: a drop 2 m from the start puts the item back and turns it, one 5 m
    // away asks about deletion.
    if (point.distanceToPoint(from) <= near) {
        back();
        return goods->ChangeRotate();
    }
    const auto remove = [goods = QPointer(goods)] {
        if (goods) engine::Destroy(goods->Carrier());
    };
    ui::TipsBox::CreatTipbox(QStringLiteral("确认删除？"), {}, remove, back);
}

void GoodsMgr::CreateAllGoods(const std::vector<GoodsDM>& list) {
    for (const GoodsDM& saved : list) {
        const auto data = FindGoods(saved.id);
        // The saved position picks the wall again; a record with an unknown id or without a
        // fitting wall is skipped.
        const WallPtr wall = GetAdsorptionWall({float(saved.position.x), float(saved.position.y)});
        if (data && CanTakeGoods(wall)) CreateGoods(*data)->Restore(wall->Line(), saved);
    }
}

std::vector<GoodsDM> GoodsMgr::GetGoodsDMList() const {
    std::vector<GoodsDM> list;
    for (const Goods* goods : GoodsList()) list.push_back(goods->GetGoodsDM());
    return list;
}

void GoodsMgr::Clear() {
    geometry::KTools::DestroyAllChildren(_goods2DParent);
}

std::vector<GoodsDM> GoodsMgr::DropLooseGoods() {
    std::vector<GoodsDM> loose;
    for (Goods* goods : GoodsList()) {
        // An item 0.005 from its nearest wall stays, one at 0.02 is loose. Bearing walls count as
        // well.
        if (GetAdsorptionWall(goods->Place(), 0.01f)) continue;
        // The record must be taken before the carrier goes, because the item goes with it.
        loose.push_back(goods->GetGoodsDM());
        engine::Destroy(goods->Carrier());
    }
    return loose;
}

}  // namespace house
