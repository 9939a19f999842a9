#include <random>

#include "house/model/HouseMgr.h"
#include "testing/Testing.h"

using namespace house;
using Points = std::vector<QVector2D>;

namespace {

struct Plan : HouseMgr {
    // Draws the walls one by one, like the editor.
    Plan& Draw(const Points& points) {
        for (size_t i = 1; i < points.size(); ++i) {
            const CornerPtr from = GetCorner(points[i - 1]);
            GetWall(from, GetCorner(points[i]));
            CalculateAndRenderRoom({points[i - 1], points[i]});
        }
        return *this;
    }
    // Areas of closed rooms, then corners of open ones: "12 6 open 2".
    QString Rooms() const {
        QStringList text;
        for (const Room& r : RoomList())
            text << (r.Closed ? QString::number(r.RoomArea()) : QStringLiteral("open %1").arg(r.CornerList.size()));
        return text.join(u' ');
    }
};

const Points Square{{0, 0}, {4, 0}, {4, 3}, {0, 3}, {0, 0}};

}  // namespace

TEST(House, FindsRoomsAfterEveryStroke) {
    struct {
        const char* name;
        std::vector<Points> strokes;
        const char* rooms;
    } cases[] = {
        {"lone wall", {{{0, 0}, {1, 0}}}, ""},
        {"room", {Square}, "12"},
        {"drawn clockwise", {{Square.rbegin(), Square.rend()}}, "12"},
        {"two rooms share a wall", {Square, {{4, 0}, {6, 0}, {6, 3}, {4, 3}}}, "12 6"},
        {"wall sticks out", {Square, {{4, 3}, {5, 5}}}, "12 open 2"},
        {"chain beside a room", {Square, {{7, 0}, {8, 0}, {8, 1}, {9, 1}}}, "12 open 4"},
        {"walls meet in a T", {Square, {{6, 0}, {8, 0}, {10, 0}}, {{8, 0}, {8, 2}}}, "12 open 3 open 2"},
        {"wall across", {Square, {{2, 0}, {2, 3}}}, "6 6"},
        {"slanted wall across", {Square, {{1, 0}, {3, 3}}}, "6 6"},
        {"room in a room", {Square, {{1, 1}, {2, 1}, {2, 2}, {1, 2}, {1, 1}}}, "11 1"},
        {"tied by one wall",
         {Square, {{0, 0}, {1, 1}, {2, 1}, {2, 2}, {1, 2}, {1, 1}}, {{3, 0}, {3, 3}}},
         "8 3 1 open 2"},
        {"tied by a corner", {Square, {{0, 0}, {2, 1}, {1, 2}, {0, 0}}}, "1.5 10.5"},
        {"two rooms in a room", {Square, {{1, 1}, {3, 1}, {3, 2}, {1, 2}, {1, 1}}, {{2, 1}, {2, 2}}}, "10 1 1"},
        {"room in a room in a room",
         {Square,
          {{0.5f, 0.5f}, {3.5f, 0.5f}, {3.5f, 2.5f}, {0.5f, 2.5f}, {0.5f, 0.5f}},
          {{1, 1}, {2, 1}, {2, 2}, {1, 2}, {1, 1}}},
         "6 5 1"},
        {"drawn over a shorter wall",
         {{{0, 0}, {2, 0}, {2, 2}, {0, 2}, {0, 0}}, {{0, 0}, {4, 0}, {4, 2}, {2, 2}}},
         "4 4"},
        {"drawn over a longer wall", {Square, {{1, 0}, {3, 0}, {3, -2}, {1, -2}, {1, 0}}}, "4 12"},
        {"drawn twice", {Square, Square}, "12"},
        {"drawn right across", {Square, {{-1, 1}, {5, 1}}}, "4 8 open 2 open 2"},
        {"room over a room", {Square, {{3, 2}, {6, 2}, {6, 5}, {3, 5}, {3, 2}}}, "1 11 8"},
    };
    for (const auto& c : cases) {
        Plan plan;
        for (const Points& stroke : c.strokes) plan.Draw(stroke);
        EXPECT_EQ(plan.Rooms(), c.rooms) << c.name;
        for (const Room& room : plan.RoomList()) {
            EXPECT_TRUE(!room.Closed || geometry::SignedArea(room.Outline()) > 0) << c.name;
        }
    }
}

TEST(House, CornersSplitOnlyTheWallTheyLieOn) {
    Plan plan;
    plan.Draw({{0, 0}, {4, 4}}).Draw({{3, 1}, {5, 1}});  // starts beside the slanted wall, inside its box
    EXPECT_EQ(plan.WallList().size(), 2u);
    plan.Draw({{2, 2}, {2, 5}});
    EXPECT_EQ(plan.WallList().size(), 4u);
    plan.GetCorner({1, 1});
    plan.CalculateAndRenderRoom({{1, 1}});
    EXPECT_EQ(plan.WallList().size(), 5u);
}

TEST(House, AWallThatOnlyEndsAtARoomMovesNoText) {
    Plan plan;
    plan.Draw(Square).Draw({{1, 0}, {1, -2}});
    EXPECT_EQ(plan.RoomList().at(0).Middle(), QVector2D(2, 1.5f));
}

TEST(House, WallsRunAlongTheRoomThatAskedLast) {
    Plan plan;
    const CornerPtr a = plan.GetCorner({0, 0}), b = plan.GetCorner({4, 0});
    EXPECT_EQ(plan.GetCorner({4, 0}), b);
    EXPECT_EQ(plan.CornerList().size(), 2u);
    const WallPtr wall = plan.GetWall(a, b);
    EXPECT_EQ(plan.GetWall(b, a), wall);
    EXPECT_EQ(wall->Corner1, b);
    EXPECT_FALSE(plan.GetWall(a, a));
    EXPECT_FALSE(plan.GetCorner({0, float(qQNaN())}));
}

TEST(House, PartsOfALoadBearingWallBearLoad) {
    Plan plan, copy;
    plan.Draw({{0, 0}, {4, 0}});
    plan.WallList()[0]->IsBearing = true;
    plan.Draw({{2, 0}, {2, 3}});
    copy.OnHouseLoad(plan.GetDrawHouseModel());
    ASSERT_EQ(copy.WallList().size(), 3u);
    for (const WallPtr& wall : copy.WallList())
        EXPECT_EQ(wall->IsBearing, wall->Corner1->Point.y() == 0 && wall->Corner2->Point.y() == 0);
}

TEST(House, RulerMarksFollowTheSides) {
    Plan plan;
    EXPECT_TRUE(plan.GetStaffGauge(0).empty());
    plan.Draw(Square).Draw({{1, 0}, {1, 3}});
    EXPECT_EQ(plan.GetStaffGauge(0), (Points{{0, 3.82f}, {1, 3.82f}, {4, 3.82f}}));
    EXPECT_EQ(plan.GetStaffGauge(1), (Points{{4, -0.82f}, {1, -0.82f}, {0, -0.82f}}));
    EXPECT_EQ(plan.GetStaffGauge(2), (Points{{-0.82f, 0}, {-0.82f, 3}}));
    EXPECT_EQ(plan.GetStaffGauge(3), (Points{{4.82f, 3}, {4.82f, 0}}));
    EXPECT_TRUE(plan.GetStaffGauge(4).empty());
    plan.Draw({{4, 3}, {4.02f, 6}}).Draw({{4.02f, 6}, {0, 6}});
    EXPECT_EQ(plan.GetStaffGauge(0), (Points{{0, 6.82f}, {4.02f, 6.82f}})) << "a wall that leans a little";
    for (int k = 0; k < 60; ++k) {
        const float y = 0.01f * k;
        EXPECT_EQ(Plan().Draw({{0, y}, {4, y}}).GetStaffGauge(0).size(), 2u) << "a lone wall at " << y;
    }
    plan.Clear();
    plan.Draw({{0, 0}, {9.43f, 0}, {9.43f, 5.16f}, {8.23f, 5.16f}, {8.23f, 7.26f}, {0, 7.26f}, {0, 0}})
        .Draw({{4.85f, 0}, {4.85f, 5.12f}});
    EXPECT_EQ(plan.GetStaffGauge(3), (Points{{10.25f, 7.26f}, {10.25f, 5.16f}, {10.25f, 0}}))
        << "a wall inside ends near a corner";
    EXPECT_EQ(plan.GetStaffGauge(0), (Points{{0, 8.08f}, {8.23f, 8.08f}, {9.43f, 8.08f}}))
        << "it does not reach the upper wall";
    EXPECT_EQ(plan.GetStaffGauge(1), (Points{{9.43f, -0.82f}, {4.85f, -0.82f}, {0, -0.82f}}));
    plan.Clear();
    plan.Draw({{0, 0}, {3.1f, 0}, {3.1f, 0.45f}, {3.6f, 0.45f}, {3.6f, 0}, {4.2f, 0}, {4.2f, 3.6f}, {0, 3.6f}, {0, 0}});
    EXPECT_EQ(plan.GetStaffGauge(3), (Points{{5.02f, 3.6f}, {5.02f, 0.45f}, {5.02f, 0}}))
        << "how deep a niche is can be read";
    plan.Clear();
    plan.Draw({{0, 0}, {4, 0}, {4, 5}, {1, 5}, {0, 3}, {0, 0}});
    EXPECT_EQ(plan.GetStaffGauge(0), (Points{{0, 5.82f}, {1, 5.82f}, {4, 5.82f}})) << "a steep bevel";
}

// Whatever stands near it, the ruler before a wall has a mark at each of its ends.
TEST(House, RulersReadHowLongAWallIs) {
    std::mt19937 random(15);
    const float places[] = {0, 0.03f, 0.3f, 2, 2.04f, 2.4f, 5, 5.02f};
    int read = 0;
    for (int i = 0; i < 3000; ++i) {
        Plan plan;
        const auto any = [&] { return places[random() % std::size(places)]; };
        for (int stroke = 0; stroke < 9; ++stroke) {
            const QVector2D from(any(), any());
            QVector2D to = from;
            to[int(random() % 2)] = any();
            if (from != to) plan.Draw({from, to});
        }
        const HouseMgr::Box box = plan.GetHouseAAB2(0);
        for (int side = 0; side < 4; ++side) {
            const int along = side < 2 ? 0 : 1, across = 1 - along;
            const float out = side == 0 || side == 3 ? 1 : -1;
            const Points marks = plan.GetStaffGauge(side);
            for (const WallPtr& wall : plan.WallList()) {
                const QVector2D a = wall->Corner1->Point, b = wall->Corner2->Point;
                const auto [start, end] = std::minmax({a[along], b[along]});
                const auto isBefore = [&, start = start, end = end](const WallPtr& other) {
                    const QVector2D c = other->Corner1->Point, d = other->Corner2->Point;
                    return std::max(c[across] * out, d[across] * out) > a[across] * out &&
                           std::max(c[along], d[along]) > start && std::min(c[along], d[along]) < end;
                };
                const bool isOnSide = (a[across] - (box.min[across] + box.max[across]) / 2) * out > 0.01f;
                if (start == end || !isOnSide || std::any_of(plan.WallList().begin(), plan.WallList().end(), isBefore))
                    continue;
                ++read;
                for (const float place : {start, end}) {
                    ASSERT_TRUE(
                        std::any_of(marks.begin(), marks.end(), [&](QVector2D mark) { return mark[along] == place; }))
                        << "plan " << i << ", side " << side << ", wall from " << start << " to " << end;
                }
            }
        }
    }
    EXPECT_GT(read, 10000);
}

TEST(House, ComesBackFromItsRecord) {
    Plan plan;
    plan.Draw(Square).Draw({{4, 0}, {6, 0}, {6, 3}, {4, 3}}).Draw({{1, 0}, {1.23456789f, -2}});
    const auto record = plan.GetDrawHouseModel();
    ASSERT_TRUE(record);
    EXPECT_EQ(record->Corners.back().X, "1.2346");
    Plan copy;
    copy.OnHouseLoad(record);
    EXPECT_EQ(copy.Rooms(), "6 12 open 2");
    EXPECT_EQ(copy.WallList().size(), plan.WallList().size());
    EXPECT_EQ(copy.GetCorner({9, 9})->Id, int(plan.CornerList().size()) + 1);
    copy.OnHouseLoad({});
    EXPECT_FALSE(copy.GetDrawHouseModel());

    // A room inside another, with a wall between them.
    Plan tied;
    tied.Draw(Square).Draw({{1, 1}, {2, 1}, {2, 2}, {1, 2}, {1, 1}}).Draw({{2, 0}, {2, 1}});
    const QString rooms = tied.Rooms();
    EXPECT_EQ(tied.WallList().size(), 10u);
    copy.OnHouseLoad(tied.GetDrawHouseModel());
    EXPECT_EQ(copy.Rooms(), rooms);
    EXPECT_EQ(copy.WallList().size(), 10u);

    // Of a damaged record, the sound parts are used.
    records::HouseDM damaged{
        {{1, "0", "0"}, {1, "9", "9"}, {2, "4", "0"}, {3, "x", "0"}, {4, "nan", "0"}, {5, "0", "0"}, {6, "0", "3"}},
        {{0, 1, 2, {}, false}, {0, 1, 3, {}, false}, {0, 1, 5, {}, false}},
        {{{1, 2, 3}, {}, "", true}, {{5, 2, 6}, {}, "", true}, {{}, {}, "", false}},
        {}};
    copy.OnHouseLoad(damaged);
    EXPECT_EQ(copy.CornerList().size(), 3u);
    EXPECT_EQ(copy.Rooms(), "6");
    EXPECT_EQ(copy.WallList().size(), 3u);
    records::HouseDM overlapping;
    for (const auto& [from, to] : {std::pair(0, 12), {1, 10}, {2, 11}}) {
        records::RoomDM& room = overlapping.Rooms.emplace_back(records::RoomDM{{}, {}, {}, true});
        for (const auto& [x, y] : {std::pair(from, from), {to, from}, {to, to}, {from, to}}) {
            room.Corners.push_back(int(overlapping.Corners.size()) + 1);
            overlapping.Corners.push_back({room.Corners.back(), QString::number(x), QString::number(y)});
        }
    }
    copy.OnHouseLoad(overlapping);
    EXPECT_EQ(copy.Rooms(), "0 81 81");
}

// Any plan has rooms or none, however its walls cross and cover each other.
TEST(House, BearsAnyPlan) {
    std::mt19937 random(7);
    for (int i = 0; i < 4000; ++i) {
        Plan plan;
        const int grid = 2 + int(random() % 6);
        const auto any = [&] {
            return QVector2D(float(random() % grid), float(random() % grid)) * (i % 3 ? 1.0f : 0.37f);
        };
        for (int stroke = 0; stroke < 14; ++stroke) {
            plan.Draw({any(), any()});
        }
        for (const Room& room : plan.RoomList()) {
            ASSERT_GE(room.CornerList.size(), room.Closed ? 3u : 2u);
            ASSERT_EQ(room.WallList.size() + !room.Closed, room.CornerList.size());
        }
        plan.OnHouseLoad(plan.GetDrawHouseModel());
    }
}
