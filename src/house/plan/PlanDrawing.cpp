/*
 * Turns the house model into flat meshes, lines and labels on the plan. A change of the house
 * rebuilds walls, corners and room areas and then the rulers; a change of zoom repeats only the
 * ruler part, which also redraws the collected area labels at the new scale. The wall under the
 * finger is drawn apart from this, by DrawingWall, from the two points it is given. Positions are
 * in metres, and `unit` converts label sizes from the screen to metres.
 */
#include "house/plan/PlanDrawing.h"

#include <QPainter>
#include <QtMath>

namespace house {

namespace {

const QColor kGraphite(0x22, 0x20, 0x1E), kTeal(0x00, 0xB4, 0xB4), kTick(0xCC, 0xCC, 0xCC);
constexpr float kCorner = 0.19f;  // metres

// The picture of a corner: a white dot with a dark ring.
engine::TexturePtr Handle() {
    QImage image(80, 80, QImage::Format_RGBA8888);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(kGraphite, 12));
    painter.setBrush(Qt::white);
    // The ring is 12 wide and centred on the circle's edge, so it reaches 6 further out and stays
    // 2 pixels inside the picture.
    painter.drawEllipse(QRectF(8, 8, 64, 64));
    painter.end();
    return std::make_shared<engine::Texture>(image, QStringLiteral("corner"));
}

// The angle for a text along the line, so that it can be read from the lower or the right edge.
float Upright(QVector2D along) {
    const float degrees = qRadiansToDegrees(std::atan2(along.y(), along.x()));
    // 180 becomes 0 and -90 becomes 90. The limits lie half a degree past the vertical, so that a
    // line that is only nearly vertical does not flip its text: 90.4 stays, and -89.6 becomes 90.4
    // as well.
    return degrees > 90.5f ? degrees - 180 : degrees <= -89.5f ? degrees + 180 : degrees;
}

}  // namespace

// The house is kept by reference and must outlive the drawing.
PlanDrawing::PlanDrawing(const HouseMgr& house, engine::Node* plan)
    : _house(house),
      _walls(FlatNode(QStringLiteral("Wall2DParent"), plan, Level::Wall, kGraphite)),
      _corners(FlatNode(QStringLiteral("CornerParent"), plan, Level::Corner)),
      _spans(FlatLine(QStringLiteral("尺"), plan, Level::Floor, 1.5f, Qt::black)),
      _ticks(FlatLine(QStringLiteral("刻度"), plan, Level::Wall, 3, kTick)),
      _areas(QStringLiteral("RoomParent"), plan, Level::Area, Labels::Ground::Card),
      _lengths(QStringLiteral("RuleParent"), plan, Level::Wall, Labels::Ground::Plan) {
    SetPicture(_corners, Handle());
}

void PlanDrawing::Create2DObjects(float unit) {
    Flat walls, corners;
    for (const WallPtr& wall : _house.WallList())
        walls.AddBand(wall->Corner1->Point, wall->Corner2->Point, WALL_LENGTH);
    for (const CornerPtr& corner : _house.CornerList()) corners.Add(corner->Point, {kCorner / 2, 0}, {0, kCorner / 2});
    _walls->SetMesh(walls.Take());
    _corners->SetMesh(corners.Take());

    _areas.Clear();
    for (const Room& room : _house.RoomList()) {
        // Only closed rooms get an area.
        if (room.Closed) _areas.Add(AreaText(room.RoomArea()), room.Middle());
    }
    // Also draws the areas collected above, which have no mesh until then.
    DrawStaffGauge(unit);
}

float PlanDrawing::DrawStaffGauge(float unit) {
    _spanPoints.clear();
    _tickPoints.clear();
    // The area texts are kept here, since the zoom changes their scale but not their content.
    _lengths.Clear();
    float reach = 0;
    for (int side = 0; side < 4; ++side) reach = std::max(reach, DrawStaffGaugeBy(side, unit));
    _spans->SetPoints(_spanPoints, engine::Line::Kind::Pairs);
    _ticks->SetPoints(_tickPoints, engine::Line::Kind::Pairs);
    _areas.Draw(unit);
    _lengths.Draw(unit);
    return reach;
}

float PlanDrawing::DrawStaffGaugeBy(int side, float unit) {
    const std::vector<QVector2D> marks = _house.GetStaffGauge(side);
    if (marks.empty()) return 0;
    // The direction comes from the first two marks, so a side that has marks needs at least two.
    const QVector2D inward = geometry::GetOutwardsNormal({marks[0], marks[1]});  // the house lies on the right
    // For each row of numbers, how far it is filled. The first row is on the ruler. A number that does not fit into its
    // span goes into the next free row further out.
    std::vector<float> rows(marks.size() + 1, -1e9f);
    const float height = Labels::kHeight * unit;
    // When the plan is zoomed out, the digits would reach into a bay window.
    constexpr float bay = 0.68f;
    // Grows with the height of the digits and moves all rows of this side outwards alike. Zoomed
    // in far enough, it is zero.
    const float lift = std::max(0.0f, bay + height / 3 - HouseMgr::Rulers);
    float reach = 0;
    for (size_t i = 0; i < marks.size(); ++i) {
        // Each tick runs from the ruler 0.2 metres towards the house.
        for (const QVector2D end : {marks[i], marks[i] + inward * 0.2f}) _tickPoints.emplace_back(end);
        if (i == 0) continue;
        for (const QVector2D end : {marks[i - 1], marks[i]}) _spanPoints.emplace_back(end);
        const float length = marks[i].distanceToPoint(marks[i - 1]);
        const QString text = LengthText(length);
        const QVector2D middle = (marks[i - 1] + marks[i]) / 2;
        // Places along the ruler are measured from the first mark, so the marks must come in
        // order.
        const float half = float(Labels::Width(text)) * unit / 2, at = middle.distanceToPoint(marks[0]);
        // A number wider than its span starts at row 1, any other at row 0. Say the marks are at
        // 0, 3, 3.2 and 3.4 and each number is 0.8 wide. The first fills row 0 up to 1.9. The
        // second takes row 1 up to 3.5. The third would begin at 2.9, so it moves on to row 2. The
        // rows cannot run out, as there are two more of them than numbers.
        size_t row = 2 * half > length;
        while (rows[row] > at - half) ++row;
        rows[row] = at + half;
        const float turn = side < 2 ? 0 : side == 2 ? 90 : -90;
        _lengths.Add(text, middle - inward * (float(row) * height + lift), turn);
        // The text is centred on its row, so half a height is added to reach its outer edge.
        reach = std::max(reach, (float(row) + 0.5f) * height + lift);
    }
    return reach;
}

// The ruler and the length hang below the band, so that they belong to it as one drawing.
DrawingWall::DrawingWall(engine::Node* plan)
    : _band(FlatNode(QStringLiteral("DrawingWall"), plan, Level::Drawing, kTeal)),
      _ruler(FlatLine(QStringLiteral("Control Line"), _band, Level::Grid, 1.5f, Qt::black)),
      _length(QStringLiteral("Txt"), _band, Level::Wall, Labels::Ground::Plan) {
    _ruler->SetLocalPosition({});
    Hide();
}

void DrawingWall::SetDrawingWall(QVector2D from, QVector2D to, float unit) {
    Flat band;
    band.AddBand(from, to, PlanDrawing::WALL_LENGTH);
    _band->SetMesh(band.Take());
    const QVector2D left = geometry::GetInvardsNormal({from, to});
    // The ruler runs 0.6 metres beside the wall, with a cross tick 0.2 metres long at each end.
    const QVector2D start = from + left * 0.6f, end = to + left * 0.6f, tick = left * 0.1f;
    std::vector<QVector3D> lines;
    for (const QVector2D p : {start, end, start - tick, start + tick, end - tick, end + tick}) lines.emplace_back(p);
    _ruler->SetPoints(std::move(lines), engine::Line::Kind::Pairs);
    _length.Clear();
    _length.Add(LengthText(from.distanceToPoint(to)), (start + end) / 2, Upright(to - from));
    _length.Draw(unit);
    _band->SetActive(true);
}

void DrawingWall::ClearRule() {
    // Without points and texts, both are drawn empty. Clearing the texts alone would leave the old
    // mesh, and the unit does not matter when there is no text.
    _ruler->SetPoints({});
    _length.Clear();
    _length.Draw(1);
}

void DrawingWall::Hide() {
    _band->SetActive(false);
}

}  // namespace house
