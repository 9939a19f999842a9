/*
 * Works out the geometry of a pattern from its settings. ShapesOf cuts the rectangle of the
 * pattern into named flat pieces by kind, and MeshOf turns one such piece into a grid of
 * triangles. GripOf gives the rim and the size limits for dragging, by the same kinds. Pieces are
 * laid out in millimetres round the middle; only the vertices of a mesh are in metres. No state is
 * kept between calls.
 */
#include "patterns/Shapes.h"

#include "util/AppConst.h"

using records::HpData, records::HpType;

namespace patterns {

namespace {

constexpr double kCell = 250;  // size of the squares in a mesh: the light of a floor changes within this distance
constexpr double kLeast = 1;   // smallest side of a piece
const QColor kPlain = QColor::fromRgbF(0, 0.71f, 0.71f);

// Takes `by` off all four sides, so the width shrinks by twice that. Too large a value gives a
// negative size, which ShapesOf catches later.
QRectF Inside(const QRectF& rect, double by) {
    return rect.adjusted(by, by, -by, -by);
}

// A centre in bands, each a ring round the next.
std::vector<Shape> Medallion(const QRectF& all, std::initializer_list<std::pair<const char*, int>> bands) {
    const auto& colours = util::AppConst::BLOCK_COLORS;
    std::vector<Shape> shapes;
    QRectF left = all;
    // The inner edge of each band becomes the outer edge of the next. With a side of 2000 and
    // three bands of 200, the rings start at 2000, 1600 and 1200, and 800 is left for the centre.
    for (const auto& [name, width] : bands) {
        const QRectF inside = Inside(left, width);
        shapes.push_back({QString::fromLatin1(name), colours[qsizetype(shapes.size())], left, inside});
        left = inside;
    }
    // The centre is known only after the last band but has to come first. It takes the colour
    // after those of the bands: with two bands, which use 0 and 1, it gets number 2.
    shapes.insert(shapes.begin(), {QStringLiteral("Center"), colours[qsizetype(shapes.size())], left});
    return shapes;
}

// A centre, four corners and the strips between them. Each strip is turned like the corner before it.
std::vector<Shape> Border(const QRectF& all, double c) {
    const QRectF in = Inside(all, c);
    const QString corner = QStringLiteral("WaveGuide"), strip = QStringLiteral("Strip");
    const auto piece = [&](const QString& name, double x, double y, double width, double height, QVector2D out) {
        const bool isCorner = name == corner;
        return Shape{name, isCorner ? Qt::green : Qt::red, {x, y, width, height}, {}, out, isCorner ? 1 : 2};
    };
    // In a QRectF bottom() is the larger y, which is the upper edge here, and right() lies to the
    // viewer's left. The pieces therefore run clockwise for the viewer, beginning at the upper
    // left corner. With a side of 2000 and c = 200, each strip is 1600 long.
    return {{QStringLiteral("Center"), Qt::white, in},
            piece(corner, in.right(), in.bottom(), c, c, {0, 1}),
            piece(strip, in.left(), in.bottom(), in.width(), c, {0, 1}),
            piece(corner, all.left(), in.bottom(), c, c, {-1, 0}),
            piece(strip, all.left(), in.top(), c, in.height(), {-1, 0}),
            piece(corner, all.left(), all.top(), c, c, {0, -1}),
            piece(strip, in.left(), all.top(), in.width(), c, {0, -1}),
            piece(corner, in.right(), all.top(), c, c, {1, 0}),
            piece(strip, in.right(), in.top(), c, in.height(), {1, 0})};
}

std::vector<Shape> Shapes(const HpData& data) {
    const QRectF all(-data.width / 2, -data.height / 2, data.width, data.height);
    const std::pair outer("Strip", data.outSquareWidth), middle("Middle", data.outSquareWidth2),
        inner("Inner", data.outSquareWidth3);
    const auto whole = [&](QColor colour) { return std::vector<Shape>{{QStringLiteral("Center"), colour, all}}; };
    switch (data.type) {
        case HpType::Two:
            return Border(all, data.cornerWidth);
        case HpType::Three:
            return Medallion(all, {outer});
        case HpType::Four:
            return Medallion(all, {outer, middle});
        case HpType::Five:
            return Medallion(all, {outer, middle, inner});
        case HpType::One:
            return whole(Qt::white);
        case HpType::HuaPian:
            return whole(util::AppConst::BLOCK_COLORS[0]);
        case HpType::Single:
        case HpType::Six:
        case HpType::PinHua:
            break;
    }
    // Kinds that are not divided end here as one plain piece, and so does a number that HpType
    // doesn't know.
    return whole(kPlain);
}

// The numbers from `from` to `to` in equal steps, in metres.
std::vector<float> Steps(double from, double to) {
    // At least one step, so that a short side still gives two ends, and at most 60. A length of
    // 300 gives 2 steps of 150; beyond 15000 the steps grow longer than kCell.
    const int count = std::clamp(int(std::ceil((to - from) / kCell)), 1, 60);
    std::vector<float> steps;
    for (int i = 0; i <= count; ++i) steps.push_back(float((from + (to - from) * i / count) / 1000));
    return steps;
}

}  // namespace

std::vector<Shape> ShapesOf(const HpData& data) {
    std::vector<Shape> shapes = Shapes(data);
    const auto isSound = [](const Shape& s) { return s.outer.width() >= kLeast && s.outer.height() >= kLeast; };
    // One piece that is too small discards the whole pattern. Three bands of 200 in a width of
    // 1000 leave -200 for the centre, so the result is empty.
    return std::all_of(shapes.begin(), shapes.end(), isSound) ? shapes : std::vector<Shape>();
}

Grip GripOf(const HpData& data) {
    const auto band = float(data.outSquareWidth), corner = float(data.cornerWidth);
    switch (data.type) {
        case HpType::One:
            return {.width = 300, .leastBySide = 100, .leastByCorner = 100, .hasCorners = false};
        case HpType::Two:
            // A side can be pulled in until the centre is as wide as a corner: with corners of
            // 200, down to 600.
            return {.width = corner, .leastBySide = 3 * corner, .leastByCorner = 2 * corner};
        case HpType::Three:
        case HpType::Four:
        case HpType::Five:
            return {.width = band, .leastBySide = 1000, .leastByCorner = 1000, .hasCorners = false};
        case HpType::Single:
        case HpType::Six:
        case HpType::PinHua:
        case HpType::HuaPian:
            break;
    }
    return {.width = 150, .leastBySide = 300, .leastByCorner = 300};
}

engine::MeshPtr MeshOf(const Shape& shape) {
    std::vector<QVector3D> places;
    engine::Mesh::Indices triangles;
    // Adds a grid of vertices for one rectangle. Every vertex beyond the first row and column
    // closes the square behind it with two triangles. Indices are counted back from `here`, so
    // several rectangles can share one list. A square of 2000 gives 81 vertices and 128 triangles.
    const auto fill = [&](const QRectF& rect) {
        const auto columns = Steps(rect.left(), rect.right()), rows = Steps(rect.top(), rect.bottom());
        const auto width = quint32(columns.size());
        for (size_t y = 0; y < rows.size(); ++y) {
            for (size_t x = 0; x < columns.size(); ++x) {
                const auto here = quint32(places.size());
                places.emplace_back(columns[x], rows[y], 0);
                if (x == 0 || y == 0) continue;
                // Both triangles of a square turn the same way round; a changed order would make
                // one of them face backwards.
                for (const quint32 back : {width + 1, width, 1u, 1u, width, 0u}) triangles.push_back(here - back);
            }
        }
    };
    const QRectF &all = shape.outer, &hole = shape.hole;
    if (hole.isEmpty()) {
        fill(all);
    } else {
        // A ring is made of two bars over the full width, below and above the hole, and two
        // shorter ones beside it, so nothing overlaps at the corners.
        fill({all.topLeft(), QPointF(all.right(), hole.top())});
        fill({QPointF(all.left(), hole.bottom()), all.bottomRight()});
        fill({QPointF(all.left(), hole.top()), hole.bottomLeft()});
        fill({hole.topRight(), QPointF(all.right(), hole.bottom())});
    }
    auto mesh = std::make_shared<engine::Mesh>();
    // Has to come before the vertices are moved away, because it reads their number.
    mesh->SetNormals(std::vector<QVector3D>(places.size(), {0, 0, 1}));
    mesh->SetVertices(std::move(places));
    mesh->SetTriangles(std::move(triangles));
    return mesh;
}

}  // namespace patterns
