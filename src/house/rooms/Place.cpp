#include "house/rooms/Place.h"

#include <QRegion>
#include <QTransform>

#include "house/model/WallShape.h"
#include "house/rooms/HouseBody.h"

using geometry::Segment;

namespace house {

Place PlaceOf(const std::vector<QVector2D>& corners) {
    Place place;
    for (const QVector2D corner : corners) place.emplace_back(corner.x(), corner.y());
    if (place.size() > 2) std::rotate(place.begin(), std::min_element(place.begin(), place.end()), place.end());
    return place;
}

Room::Line Corners(const Place& place) {
    Room::Line corners;
    for (const auto& [x, y] : place) corners.push_back({x, y});
    return corners;
}

double Size(const Place& place) {
    const Room::Line corners = Corners(place);
    return corners.size() > 2 ? geometry::SignedArea(corners) : double(corners[0].distanceToPoint(corners[1]));
}

static double CommonGround(const QPolygonF& one, const QPolygonF& other) {
    if (!one.boundingRect().intersects(other.boundingRect())) return 0;
    const auto ground = [](const QPolygonF& floor) {  // in centimetres
        return QRegion(QTransform::fromScale(100, 100).map(floor).toPolygon());
    };
    double size = 0;
    for (const QRect& part : ground(one) & ground(other)) size += part.width() / 1e4 * part.height();
    return size;
}

static double CommonWall(const Segment& one, const Segment& other) {
    const Segment common{one.ClosestPoint(other.P0), one.ClosestPoint(other.P1)};
    const bool isOnIt = QVector2D::dotProduct(one.Direction(), other.Direction()) > kSameWay &&
                        other.Distance((common.P0 + common.P1) / 2) < kBefore;
    return isOnIt ? common.Length() : 0;
}

double Common(const Place& one, const Place& other) {
    const bool isFloor = one.size() > 2;
    if (isFloor != other.size() > 2) return 0;
    const Room::Line a = Corners(one), b = Corners(other);
    const double common = isFloor ? CommonGround(Polygon(a), Polygon(b)) : CommonWall({a[0], a[1]}, {b[0], b[1]});
    return common > std::min(Size(one), Size(other)) * 0.1 ? common : 0;
}

float Apart(const Place& one, const Place& other) {
    const Room::Line corners = Corners(one), sides = Corners(other);
    const auto direction = [](const Room::Line& wall) { return (wall[1] - wall[0]).normalized(); };
    const bool isFloor = one.size() > 2;
    if (isFloor != other.size() > 2) return kBeside;
    if (!isFloor && QVector2D::dotProduct(direction(corners), direction(sides)) < 0.9f) return kBeside;
    float apart = 0;
    for (const QVector2D corner : corners) {
        float nearest = kBeside;
        for (size_t i = 0; i < sides.size(); ++i)
            nearest = std::min(nearest, Segment{sides[i], sides[(i + 1) % sides.size()]}.Distance(corner));
        apart = std::max(apart, nearest);
    }
    return apart;
}

float Way(const Place& one, const Place& other) {
    return std::max(Apart(one, other), Apart(other, one));
}

Place OnWall(const Place& part, const Place& wall) {
    const Room::Line line = Corners(wall);
    const QVector2D along = (line[1] - line[0]).normalized();
    Room::Line ends = Corners(part);
    for (QVector2D& end : ends) end = line[0] + along * QVector2D::dotProduct(end - line[0], along);
    return PlaceOf(ends);
}

}  // namespace house
