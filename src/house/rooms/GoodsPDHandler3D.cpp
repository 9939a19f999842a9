#include "house/rooms/GoodsPDHandler3D.h"

#include <QtMath>

#include "house/rooms/HouseBody.h"

using engine::Hit, engine::Node;

namespace house {

std::optional<Hit> GoodsPDHandler3D::Find(QVector3D from, QVector3D way, float reach, const QStringList& layers) const {
    const auto isOther = [object = GetNode()](const Node* node) {
        while (node && node != object) node = node->ParentNode();
        return !node;
    };
    const auto hit = engine::Raycast({from, way}, {.layers = layers, .accept = isOther});
    return hit && hit->distance <= reach ? hit : std::nullopt;
}

// The nearest wall in front of the object, behind it or beside it. The search begins a little further back, as the
// object may have got into that wall.
std::optional<Hit> GoodsPDHandler3D::FindWall(QVector3D point) const {
    constexpr float back = 0.2f, reach = 20;  // metres
    std::optional<Hit> nearest;
    const auto distance = [&](const Hit& hit) { return hit.point.distanceToPoint(point); };
    for (const QVector3D way : {GetNode()->Forward(), -GetNode()->Forward(), GetNode()->Right(), -GetNode()->Right()}) {
        const auto hit = Find(point - way * back, way, reach, {kWall3D});
        if (hit && (!nearest || distance(*hit) < distance(*nearest))) nearest = hit;
    }
    return nearest;
}

// The highest point of whatever lies below; the point itself if there is nothing.
QVector3D GoodsPDHandler3D::FindPositionDown(QVector3D point) const {
    const auto below = Find(point + QVector3D(0, 2, 0), {0, -1, 0}, 5, {});
    return below ? below->point : point;
}

std::optional<float> GoodsPDHandler3D::UpdateHandler3D(QVector3D point) {
    if (!_goods) return std::nullopt;
    const QVector3D high = point + QVector3D(0, _goods->Data().place_height.toFloat() / 1000, 0);
    switch (_goods->Data().place) {
        case PlaceTypeEN::Wall:
            GetNode()->SetPosition(high);
            if (const auto wall = FindWall(high)) {
                const QVector2D normal = geometry::XZ2XY(wall->normal), along(normal.y(), -normal.x());
                const QVector2D middle = geometry::XZ2XY(wall->point) - normal * (HouseMgr::WallWidth / 2);
                _goods->Hang({middle - along, middle + along}, middle, middle + normal);
                GetNode()->SetPosition(wall->point);
                UpdateHandler3dRotation();
                return qRadiansToDegrees(std::atan2(normal.x(), normal.y()));
            }
            break;
        case PlaceTypeEN::Ceiling: {
            const auto ceiling = Find(point, {0, 1, 0}, 5, {kWall3D});
            GetNode()->SetPosition({point.x(), ceiling ? ceiling->point.y() : HouseMgr::WallHeight, point.z()});
            break;
        }
        case PlaceTypeEN::Desktop:
            GetNode()->SetPosition(FindPositionDown(point));
            break;
        case PlaceTypeEN::Win:
            GetNode()->SetPosition(high);
            break;
        default:
            GetNode()->SetPosition(point);
    }
    return std::nullopt;
}

void GoodsPDHandler3D::UpdateHandler3dRotation() {
    if (_goods) GetNode()->SetLocalEuler({0, -_goods->Angle(), 0});
}

engine::Task GoodsPDHandler3D::UpdateDeskTop3DGoodsPosition(float delay) {
    co_await engine::Seconds{delay};
    const QVector3D place = GetNode()->Position();
    if (_goods && _goods->Data().place == PlaceTypeEN::Desktop)
        GetNode()->SetPosition(FindPositionDown({place.x(), 0, place.z()}));
}

}  // namespace house
