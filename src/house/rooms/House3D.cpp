#include "house/rooms/House3D.h"

#include <set>

#include "geometry/KTools.h"
#include "geometry/Tessellator.h"
#include "house/plan/Flat.h"
#include "scene/core/SceneMgr.h"

using engine::Node;
using geometry::Segment, geometry::Tessellator;
using records::HpInfo, records::MeshInfo, records::SceneInfoCnvrtObj;
using scene::ReviseType, scene::SceneMgr;

namespace house {

House3D::House3D(DrawHouseMgr& editor, Node* plan, Node* rooms)
    : _steps(editor.UndoRedo()), _house(editor.House()), _plan(plan), _rooms(rooms), _body(rooms) {
    connect(&_house, &HouseMgr::changed, this, &House3D::Refresh);
}

void House3D::ShowStone() {
    for (const auto& [key, surface] : _surfaces) {
        surface.mesh->ShowStone();
        if (surface.plan) surface.plan->ShowStone();
    }
}

void House3D::Forget() {
    for (auto& [key, surface] : _surfaces) surface.isSeen = false;
    DropUnseen();
    _gone.clear();
}

// A floor's corners begin with the leftmost one, wherever the room's begin.
House3D::Key House3D::KeyOf(const std::vector<QVector2D>& corners) {
    Key key;
    for (const QVector2D corner : corners) key.emplace_back(corner.x(), corner.y());
    if (key.size() > 2) std::rotate(key.begin(), std::min_element(key.begin(), key.end()), key.end());
    return key;
}

Room::Line House3D::Line(const Key& key) {
    Room::Line line;
    for (const auto& [x, y] : key) line.push_back({x, y});
    return line;
}

double House3D::Size(const Key& key) {
    const Room::Line line = Line(key);
    return line.size() > 2 ? geometry::SignedArea(line) : double(line[0].distanceToPoint(line[1]));
}

// A floor in a floor, or a wall on a wall.
bool House3D::IsWithin(const Key& part, const Key& whole) {
    const bool isFloor = part.size() > 2;
    if (isFloor != whole.size() > 2) return false;
    const Room::Line small = Line(part), large = Line(whole);
    const Segment all{large[0], large[1]}, edge{small[0], small[1]};
    if (!isFloor)
        return all.Distance(edge.P0) < kBefore && all.Distance(edge.P1) < kBefore &&
               QVector2D::dotProduct(all.Direction(), edge.Direction()) > kSameWay;
    const QVector2D within = (edge.P0 + edge.P1) / 2 + geometry::GetInvardsNormal(edge) * 0.001f;
    return geometry::SignedArea(large) > geometry::SignedArea(small) * 0.999 &&
           Polygon(large).containsPoint(within.toPointF(), Qt::OddEvenFill);
}

// That looks at one side of a floor, which will do within one plan. Floors that were there at different times may also
// overlap.
bool House3D::IsWhollyWithin(Key part, const Key& whole) {
    for (size_t side = 0; side < part.size(); ++side) {
        if (!IsWithin(part, whole)) return false;
        if (part.size() > 2) std::rotate(part.begin(), part.begin() + 1, part.end());
    }
    return true;
}

// How far the middle of that one is away, if it lies near and, as a wall, runs the same way.
std::optional<double> House3D::WayTo(const Key& one, const Key& other) {
    if ((one.size() > 2) != (other.size() > 2)) return {};
    const Room::Line a = Line(one), b = Line(other);
    const double way = QVector2D(Polygon(a).boundingRect().center() - Polygon(b).boundingRect().center()).length();
    const bool isSameWay =
        a.size() > 2 || QVector2D::dotProduct((a[1] - a[0]).normalized(), (b[1] - b[0]).normalized()) > 0.9f;
    return way < 1 && isSameWay ? std::optional(way) : std::nullopt;
}

QString House3D::StoneOf(const Surface& surface) {
    return surface.mesh->HasStone() ? engine::WriteJson(surface.mesh->CurrMeshInfo()) : QString();
}

// Where the user has laid something else since, or taken it away, what was there before does not come back: neither on
// its parts nor, once none of them has it any more, on what it is a part of.
void House3D::ForgetReplaced() {
    for (auto& [key, surface] : _surfaces) {
        const QString now = StoneOf(surface);
        if (now == std::exchange(surface.laid, now)) continue;
        std::erase_if(GoneHere().stones, [&, &key = key](const auto& gone) {
            const auto hasIt = [&](const auto& other) {
                const HouseSurface& mesh = *other.second.mesh;
                return mesh.HasStone() && mesh.Board().texUrl == gone.second.board.texUrl &&
                       IsWithin(other.first, gone.first);
            };
            return IsWithin(gone.first, key) ||
                   (IsWithin(key, gone.first) && std::none_of(_surfaces.begin(), _surfaces.end(), hasIt));
        });
    }
}

void House3D::Refresh() {
    ForgetReplaced();
    for (auto& [key, surface] : _surfaces) surface.isSeen = false;
    std::vector<WallShape> shapes = ShapeWalls(_house);
    const std::vector<Segment> faces = Faces(shapes);
    for (size_t i = 0; i < faces.size(); ++i) {
        const Segment &face = faces[i], run = StraightRun(faces, face);
        const QVector2D from = shapes[i / 2].from, to = shapes[i / 2].to;
        See(i % 2 ? KeyOf({to, from}) : KeyOf({from, to}), {face.P0, face.P1}, false, {},
            {face.P1.distanceToPoint(run.P1), run.Length()});
    }
    for (const Room& room : _house.RoomList()) {
        const Room::Line outline = room.Outline();
        if (room.Closed) See(KeyOf(outline), geometry::Margin(outline, -HouseMgr::WallWidth / 2), true, room.Islands);
    }
    for (auto& [key, surface] : _surfaces) {
        if (!surface.laid) TakeStone(key, surface);
    }
    MovePatterns();
    DropUnseen();
    std::vector<engine::MeshPtr> floors;
    for (const auto& [key, surface] : _surfaces) {
        if (surface.IsFloor() && surface.mesh->GetNode()->GetMesh())
            floors.push_back(surface.mesh->GetNode()->GetMesh());
    }
    _body.Build(std::move(shapes), floors);
}

void House3D::See(const Key& key, Room::Line outline, bool isFloor, const std::vector<Room::Line>& islands,
                  ReviseWallMesh::Run run) {
    const auto [at, isNew] = _surfaces.try_emplace(key);
    Surface& surface = at->second;
    surface.isSeen = true;
    if (!isNew && surface.outline == outline && surface.islands == islands && surface.run == run) return;
    surface.outline = std::move(outline);
    surface.islands = islands;
    surface.run = run;
    if (!isNew) return Shape(key, surface);
    auto node = new Node(QString(), _rooms);
    node->SetMaterial(geometry::KTools::WallMaterial());
    if (isFloor) {
        auto flat = FlatNode(QString(), _plan, Level::Floor);
        flat->GetMaterial()->SetFloat(QStringLiteral("_Blend"), 1);
        flat->GetMaterial()->SetColour(QStringLiteral("_BaseColour"),
                                       QColor(255, 255, 255, 214));  // lighter than the stone
        auto below = new ReviseFloorMesh(node, ReviseType::DataGenFloor3D),
             above = new ReviseFloorMesh(flat, ReviseType::DataGenFloor2D);
        ReviseFloorMesh::Pair(below, above);
        surface.mesh = below;
        surface.plan = above;
        SceneMgr::Instance().Add(above);
    } else {
        surface.mesh = new ReviseWallMesh(node);
    }
    SceneMgr::Instance().Add(surface.mesh);
    Shape(key, surface);
}

void House3D::Shape(const Key& key, Surface& surface) {
    engine::MeshPtr mesh;
    if (surface.IsFloor()) {
        // Seen from above the ground runs clockwise, and so does the plan, seen from before it. That one reaches the
        // middle of the walls.
        Tessellator::Polygon ground, flat;
        for (auto p = surface.outline.rbegin(); p != surface.outline.rend(); ++p)
            ground.outside.push_back({p->x(), kBefore, p->y()});
        for (auto p = key.rbegin(); p != key.rend(); ++p) flat.outside.push_back({p->first, p->second, 0});
        for (const Room::Line& island : surface.islands) {
            auto &below = ground.holes.emplace_back(), &above = flat.holes.emplace_back();
            for (const QVector2D p : geometry::Margin(island, HouseMgr::WallWidth / 2))
                below.push_back({p.x(), kBefore, p.y()});
            for (const QVector2D p : island) above.emplace_back(p);
        }
        mesh = Tessellator::CreateMesh(ground);
        const engine::MeshPtr onPlan = Tessellator::CreateMesh(flat);
        // Patterns are as bright there as in the room.
        if (onPlan) onPlan->SetColours(std::vector<QVector4D>(onPlan->Vertices().size(), kFloorLight));
        surface.plan->GetNode()->SetMesh(onPlan);
        surface.plan->Refresh();
    } else {
        const QVector2D out = geometry::GetInvardsNormal({surface.outline[0], surface.outline[1]}) * kBefore;
        mesh = Upright(surface.outline[0] + out, surface.outline[1] + out);
        static_cast<ReviseWallMesh*>(surface.mesh)->SetRun(surface.run);
    }
    if (mesh) Shine(*mesh);
    surface.mesh->GetNode()->SetMesh(mesh);
    surface.mesh->Refresh();
}

void House3D::Surface::Lay(const MeshInfo& info) const {
    mesh->Revert(info);
    if (!plan) return;
    plan->Revert(info);
    plan->Follow(*mesh);
}

// What it had before it went. Else what lies on the smallest one that it is a part of, or lay on the part that stood
// there before, at best one that was about as large; where a wall has gone, on the largest of its parts. A new room may
// also stand in one that stays. A floor may be all of the old one, with one more corner. Else it may have been drawn in
// place of one that was taken back.
void House3D::TakeStone(const Key& key, Surface& surface) {
    enum { PartBefore, PartOfOtherSize, WholeThatGoes, PartThatGoes, RoomThatStays, LikeIt };
    std::map<std::pair<int, double>, MeshInfo> from;  // the best one first
    const auto& gone = GoneHere().stones;
    if (const auto before = gone.find(key); before != gone.end()) {
        from[{}] = before->second;
    } else {
        for (const auto& [other, one] : _surfaces) {
            if (&one == &surface || (one.isSeen && !surface.IsFloor())) continue;
            if (IsWithin(key, other))
                from[{one.isSeen ? RoomThatStays : WholeThatGoes, Size(other)}] = one.mesh->CurrMeshInfo();
            else if (!one.isSeen && IsWithin(other, key))
                from[{PartThatGoes, -Size(other)}] = one.mesh->CurrMeshInfo();
        }
        const auto isPartOrWhole = [](const Key& one, const Key& other) {
            return IsWhollyWithin(one, other) || IsWhollyWithin(other, one);
        };
        const auto isThere = [&](const Key& place) {  // or its parts are, or what it is a part of
            return std::any_of(_surfaces.begin(), _surfaces.end(), [&](const auto& one) {
                return one.second.isSeen && &one.second != &surface && isPartOrWhole(one.first, place);
            });
        };
        const auto isDividedAnew = [&](const Key& part) {
            return std::any_of(_surfaces.begin(), _surfaces.end(), [&](const auto& one) {
                return !one.second.isSeen && IsWithin(key, one.first) &&
                       (IsWithin(part, one.first) || IsWithin(key, part));
            });
        };
        for (const auto& [other, stone] : gone) {
            const auto way = WayTo(key, other);
            if (!way || isThere(other)) continue;
            const auto [small, large] = std::minmax({Size(key), Size(other)});
            const bool isLike = small > large / 2;
            if (isLike)
                from[{isDividedAnew(other) ? PartBefore : LikeIt, *way}] = stone;
            else if (isDividedAnew(other) && isPartOrWhole(key, other))
                from[{PartOfOtherSize, *way}] = stone;
        }
    }
    if (!from.empty() && from.begin()->second.board.origin != records::BoardOrigin::DEFAULT)
        surface.Lay(from.begin()->second);
    surface.laid = StoneOf(surface);
}

// Whether a pattern lies there, also under the walls round it. Walls change only while one looks at the plan: patterns
// on floors lie there.
bool House3D::Bears(const Key& key, QVector3D place) const {
    constexpr float half = HouseMgr::WallWidth / 2;
    const QVector3D onPlan = _plan->ToLocal(place);
    const bool isOnPlan = std::abs(onPlan.z()) < 1;
    if (isOnPlan != key.size() > 2) return false;
    const Room::Line line = Line(key);
    if (isOnPlan) return Polygon(geometry::Margin(line, half)).containsPoint(onPlan.toPointF(), Qt::OddEvenFill);
    const Segment wall{line[0], line[1]};
    const QVector2D foot = geometry::XZ2XY(place);
    return wall.Distance(foot) < half + 0.05f &&
           QVector2D::dotProduct(foot - wall.P0, geometry::GetInvardsNormal(wall)) > 0;
}

// With the last wall goes what lies beside the house, too.
void House3D::MovePatterns() {
    auto& gone = GoneHere().patterns;
    const auto isBorne = [this](QVector3D place, bool isSeen) {
        return std::any_of(_surfaces.begin(), _surfaces.end(), [&](const auto& surface) {
            return surface.second.isSeen == isSeen && Bears(surface.first, place);
        });
    };
    const bool isHouse =
        std::any_of(_surfaces.begin(), _surfaces.end(), [](const auto& surface) { return surface.second.isSeen; });
    for (const auto& pattern : std::vector(SceneMgr::Instance()._hpList)) {
        if (!pattern) continue;
        const QVector3D place = static_cast<const Node&>(*pattern->Carrier()).Position();
        const bool isBeside = !isBorne(place, false);
        if (isHouse && (isBeside || isBorne(place, true))) continue;
        gone.push_back({pattern->HPInfo(), isBeside});
        pattern->SetPresent(false);
        engine::Destroy(pattern->Carrier());
    }
    std::erase_if(gone, [&](const Gone::Pattern& pattern) {
        if (!isHouse || !(pattern.isBeside || isBorne(pattern.info.position, true))) return false;
        if (scene::HpBase* made = scene::HpBase::GenerateHpByInfo(pattern.info)) made->SetPresent(true);
        return true;
    });
}

void House3D::DropUnseen() {
    std::erase_if(_surfaces, [this](const auto& entry) {
        const auto& [key, surface] = entry;
        if (surface.isSeen) return false;
        const scene::ReviseMesh* selected = SceneMgr::Instance().Selected();
        if (selected && (selected == surface.mesh || selected == surface.plan)) SceneMgr::Select(nullptr);
        GoneHere().stones[key] = surface.mesh->CurrMeshInfo();
        engine::Destroy(surface.mesh->GetNode());
        if (surface.plan) engine::Destroy(surface.plan->GetNode());
        return true;
    });
}

// Walls that two rooms share belong to the first one that is built; the last room of the list is built first. Walls
// may stand alone, too.
std::vector<std::pair<QString, House3D::Key>> House3D::Names(const HouseMgr& house) {
    std::vector<std::pair<QString, Key>> names;
    const auto add = [&](const QString& path, size_t k, const CornerPtr& from, const CornerPtr& to) {
        names.emplace_back(path + QStringLiteral("in%1").arg(k), KeyOf({from->Point, to->Point}));
        names.emplace_back(path + QStringLiteral("out%1").arg(k), KeyOf({to->Point, from->Point}));
    };
    std::set<const Wall*> built;
    const auto& rooms = house.RoomList();
    for (size_t n = 0; n < rooms.size(); ++n) {
        const Room& room = rooms[rooms.size() - 1 - n];
        const QString path = QStringLiteral("3D/room_%1/").arg(n);
        if (room.Closed) names.emplace_back(path + QStringLiteral("Floor3dGo"), KeyOf(room.Outline()));
        for (size_t k = 0; k < room.WallList.size(); ++k) {
            if (!built.insert(room.WallList[k].get()).second) continue;
            const CornerPtr &from = room.CornerList[k], &to = room.CornerList[(k + 1) % room.CornerList.size()];
            add(path + QStringLiteral("WallParent/"), k, from, to);
        }
    }
    for (size_t k = 0; k < house.WallList().size(); ++k) {
        const WallPtr& wall = house.WallList()[k];
        if (!built.count(wall.get())) add(QStringLiteral("3D/SingleWallsParent/"), k, wall->Corner1, wall->Corner2);
    }
    return names;
}

SceneInfoCnvrtObj House3D::GetSceneInfo() const {
    HouseMgr opened;
    opened.OnHouseLoad(_house.GetDrawHouseModel());
    SceneInfoCnvrtObj info;
    for (const auto& [name, key] : Names(opened)) {
        const auto surface = _surfaces.find(key);
        if (surface == _surfaces.end() || !surface->second.mesh->HasStone()) continue;
        info.list.push_back(surface->second.mesh->CurrMeshInfo());
        info.list.back().fullName = name;
    }
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        if (!pattern) continue;
        const auto node = static_cast<const Node*>(pattern->Carrier());
        info.hpList.push_back(pattern->HPInfo());
        info.hpList.back().position = node->LocalPosition();
        info.hpList.back().angle = node->LocalRotation().toEulerAngles();
    }
    return info;
}

void House3D::RevertHouse(const SceneInfoCnvrtObj& info) {
    for (const auto& [name, key] : Names(_house)) {
        const auto saved =
            std::find_if(info.list.begin(), info.list.end(), [&](const MeshInfo& m) { return m.fullName == name; });
        const auto surface = _surfaces.find(key);
        if (saved != info.list.end() && surface != _surfaces.end()) surface->second.Lay(*saved);
    }
    for (const HpInfo& pattern : info.hpList) {
        if (auto made = scene::HpBase::GenerateHpByInfo(pattern)) SceneMgr::Instance()._hpList.push_back(made);
    }
}

}  // namespace house
