#include "house/plan/GoodsMgr.h"

#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "geometry/KTools.h"
#include "house/model/WallShape.h"
#include "ui/TipsBox.h"

using records::GoodsDM;

namespace house {

GoodsMgr::GoodsMgr(const HouseMgr& house, const CameraDHMgr& camera, engine::Node* plan)
    : _house(house), _camera(camera), _goods2DParent(new engine::Node(QStringLiteral("Goods2DParent"), plan)) {
    connect(&house, &HouseMgr::changed, this, [this] { Settle(GoodsList()); });
}

WallPtr GoodsMgr::GetAdsorptionWall(QVector2D point, float reach) const {
    const WallPtr nearest = _house.NearestWall(point);
    return nearest && nearest->Distance(point) < reach ? nearest : nullptr;
}

bool GoodsMgr::CanTakeGoods(const WallPtr& wall) {
    if (wall && wall->IsBearing) engine::LogError(QStringLiteral("承重墙不能开孔！"));
    return wall && !wall->IsBearing;
}

std::vector<Goods*> GoodsMgr::GoodsList() const {
    return engine::ComponentsBelow<Goods>(_goods2DParent, true);
}

Goods* GoodsMgr::CreateGoods(const HomeGoods& data) {
    auto goods = new Goods(data, _goods2DParent);
    connect(goods, &Goods::tapped, this, [=, this](QVector2D screen) { Q_EMIT tapped(goods, screen); });
    connect(goods, &Goods::dragged, this, [=, this](QVector2D press, QVector2D screen) {
        goods->Carry(_camera.PointAt(screen) - _camera.PointAt(press));
    });
    connect(goods, &Goods::dropped, this, [=, this](QVector2D press, QVector2D screen) {
        OnDragEnd(goods, _camera.PointAt(press), _camera.PointAt(screen));
    });
    return goods;
}

bool GoodsMgr::OnWinDoorHoleDragEnd(const HomeGoods& goods, QVector2D screen) {
    const QVector2D point = _camera.PointAt(screen);
    const WallPtr wall = GetAdsorptionWall(point);
    if (!CanTakeGoods(wall)) {
        ui::Tips::Create(ui::TipsType::MESSAGE_WARING,
                         wall ? QStringLiteral("承重墙不能开孔！") : QStringLiteral("请放到墙边"));
        return false;
    }
    Hang(CreateGoods(goods), wall, point, IntoRoom(wall, point));
    return true;
}

void GoodsMgr::Hang(Goods* goods, const WallPtr& wall, QVector2D point, QVector2D facing) {
    goods->Hang(wall->Line(), point, facing);
    Settle({goods});
}

void GoodsMgr::ChangeRotate(Goods* goods) {
    goods->ChangeRotate();
    Settle({goods});
}

void GoodsMgr::Settle(const std::vector<Goods*>& all) const {
    const std::vector<geometry::Segment> faces = Faces(ShapeWalls(_house));
    for (Goods* goods : all) Settle(*goods, faces);
}

// Places an item as near as possible to the point where the user wants it, so that it does not stand in another wall.
// This needs a straight wall that is long enough. For doors, windows and openings, the walls on both sides count.
void GoodsMgr::Settle(Goods& goods, const std::vector<geometry::Segment>& faces) const {
    const QVector2D wanted = goods.Wanted(), front = goods.Front(), along(front.y(), -front.x());
    const auto distance = [&](const WallPtr& wall, QVector2D point) {
        const bool isAlong = std::abs(QVector2D::dotProduct(wall->Line().Direction(), front)) < 0.02f;
        return isAlong ? wall->Distance(point) : 1e9f;  // walls that only end there do not count
    };
    const auto& walls = _house.WallList();
    const auto at = [&](QVector2D point) {
        return std::min_element(walls.begin(), walls.end(), [&](const WallPtr& a, const WallPtr& b) {
            return distance(a, point) < distance(b, point);
        });
    };
    const auto own = at(wanted);
    if (own == walls.end() || distance(*own, wanted) > 0.01f) return;  // its wall has gone, and it will go, too

    float left = -1e9f, right = 1e9f;
    for (const size_t side : {0, 1}) {
        const geometry::Segment& face = faces[size_t(own - walls.begin()) * 2 + side];
        const bool isBehind = QVector2D::dotProduct(geometry::GetInvardsNormal(face), front) < 0;
        if (isBehind && !goods.IsInWall()) continue;
        const geometry::Segment run = StraightRun(faces, face);
        const auto [start, end] =
            std::minmax({QVector2D::dotProduct(run.P0 - wanted, along), QVector2D::dotProduct(run.P1 - wanted, along)});
        left = std::max(left, start);
        right = std::min(right, end);
    }
    const float half = std::min(float(goods.Data().width) / 2000, (right - left) / 2);
    const QVector2D place = wanted + along * std::min(std::max(0.0f, left + half), right - half);
    goods.MoveAlong((*at(place))->Line(), place);
    goods.Fit(right - left);
}

// A finger on the wall itself may mean either side: if only one of them has a room, returns a point on that side.
QVector2D GoodsMgr::IntoRoom(const WallPtr& wall, QVector2D point) const {
    const QVector2D foot = wall->GetClosePoint(point), out = geometry::GetOutwardsNormal(wall->Line());
    if (foot.distanceToPoint(point) > HouseMgr::WallWidth / 2) return point;
    const auto isRoom = [&](QVector2D place) {
        return std::any_of(_house.RoomList().begin(), _house.RoomList().end(), [&](const Room& room) {
            return room.Closed && Polygon(room.Outline()).containsPoint(place.toPointF(), Qt::OddEvenFill);
        });
    };
    const bool isOutside = isRoom(foot + out * 0.1f), isInside = isRoom(foot - out * 0.1f);
    return isOutside == isInside ? point : foot + (isOutside ? out : -out);
}

// The item goes wherever the finger takes it. Along its own wall it keeps its side, unless the finger crosses over; at
// another wall it stands on the side of the finger. If that wall cannot take it, it goes back. Away from all walls it
// goes back as well, or, if that is far away, the user is asked whether to delete it.
void GoodsMgr::OnDragEnd(Goods* goods, QVector2D taken, QVector2D point) {
    constexpr float near = 3, behind = -0.25f;  // metres
    const QVector2D from = goods->Place(), place = from + point - taken, front = goods->Front();
    WallPtr wall = GetAdsorptionWall(place);
    if (!wall) wall = GetAdsorptionWall(point);
    if (CanTakeGoods(wall)) {
        const auto ahead = [&](QVector2D way) { return QVector2D::dotProduct(way, front); };
        const geometry::Segment line = wall->Line();
        const bool isSame = std::abs(ahead(line.Direction())) < 0.02f && std::abs(ahead(line.P0 - from)) < 0.02f;
        if (!isSame) return Hang(goods, wall, point, IntoRoom(wall, point));
        const bool isOver = std::max(ahead(point - from), ahead(point - taken)) < behind;
        return Hang(goods, wall, place, isOver ? point : place + front);
    }
    const auto back = [goods = QPointer(goods)] {
        if (goods) goods->Carry({});
    };
    if (wall || point.distanceToPoint(from) <= near) return back();
    const auto remove = [goods = QPointer(goods)] {
        if (goods) engine::Destroy(goods->Carrier());
    };
    ui::TipsBox::CreatTipbox(QStringLiteral("确认删除？"), {}, remove, back);
}

void GoodsMgr::CreateAllGoods(const std::vector<GoodsDM>& list) {
    for (const GoodsDM& saved : list) {
        const auto data = FindGoods(saved.id);
        const WallPtr wall = GetAdsorptionWall({float(saved.position.x), float(saved.position.y)});
        if (!data || !CanTakeGoods(wall)) continue;
        CreateGoods(*data)->Restore(wall->Line(), saved);
    }
    Settle(GoodsList());
}

std::vector<GoodsDM> GoodsMgr::GetGoodsDMList() const {
    std::vector<GoodsDM> list;
    for (const Goods* goods : GoodsList()) list.push_back(goods->GetGoodsDM());
    return list;
}

HouseMgr::Box GoodsMgr::With(HouseMgr::Box box, float edge) const {
    for (const Goods* goods : GoodsList()) {
        const auto node = static_cast<const engine::Node*>(goods->Carrier());
        if (!node->GetMesh()) continue;
        for (const QVector3D& corner : node->GetMesh()->Vertices()) {
            const QVector2D place = _goods2DParent->ToLocal(node->ToWorld(corner)).toVector2D();
            for (const int k : {0, 1}) {
                box.min[k] = std::min(box.min[k], place[k] - edge);
                box.max[k] = std::max(box.max[k], place[k] + edge);
            }
        }
    }
    return box;
}

void GoodsMgr::Clear() {
    _loose.clear();
    geometry::KTools::DestroyAllChildren(_goods2DParent);
}

std::vector<GoodsDM> GoodsMgr::DropLooseGoods() {
    std::vector<GoodsDM> loose;
    for (Goods* goods : GoodsList()) {
        if (GetAdsorptionWall(goods->Place(), 0.01f)) continue;
        GoodsDM& saved = loose.emplace_back(goods->GetGoodsDM());
        // Where the user put it: another wall may have moved it.
        saved.position = {goods->Wanted().x(), goods->Wanted().y()};
        engine::Destroy(goods->Carrier());
    }
    return loose;
}

void GoodsMgr::HangAgain(const std::vector<GoodsDM>& loose) {
    _loose.insert(_loose.end(), loose.begin(), loose.end());
    const auto back = std::partition(_loose.begin(), _loose.end(), [this](const GoodsDM& item) {
        return !GetAdsorptionWall({float(item.position.x), float(item.position.y)}, 0.01f);
    });
    CreateAllGoods({back, _loose.end()});
    _loose.erase(back, _loose.end());
}

}  // namespace house
