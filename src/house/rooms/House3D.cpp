#include "house/rooms/House3D.h"

#include <QRegion>
#include <QTransform>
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

constexpr float kBeside = 1.5f;  // metres: so far one corrects a wall
constexpr double kSome = 0.1;    // metres, or square ones: less is what rounding leaves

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

// How far the farthest corner of one lies from the other's sides, in metres.
float House3D::Apart(const Key& one, const Key& other) {
    const Room::Line corners = Line(one), sides = Line(other);
    const bool isFloor = one.size() > 2;
    if (isFloor != other.size() > 2) return kBeside;
    if (!isFloor && QVector2D::dotProduct(corners[1] - corners[0], sides[1] - sides[0]) < 0) return kBeside;
    float apart = 0;
    for (const QVector2D corner : corners) {
        float nearest = kBeside;
        for (size_t i = 0; i < sides.size(); ++i)
            nearest = std::min(nearest, Segment{sides[i], sides[(i + 1) % sides.size()]}.Distance(corner));
        apart = std::max(apart, nearest);
    }
    return apart;
}

// Square metres of two floors, or metres of two sides of walls.
double House3D::Common(const Key& one, const Key& other) {
    const Room::Line a = Line(one), b = Line(other);
    if ((a.size() > 2) != (b.size() > 2)) return 0;
    if (a.size() > 2) {
        const auto ground = [](const Room::Line& outline) {  // in centimetres
            return QRegion(QTransform::fromScale(100, 100).map(Polygon(outline)).toPolygon());
        };
        double size = 0;
        for (const QRect& part : ground(a) & ground(b)) size += part.width() / 1e4 * part.height();
        return size;
    }
    const Segment wall{a[0], a[1]}, that{b[0], b[1]};
    const Segment common{wall.ClosestPoint(that.P0), wall.ClosestPoint(that.P1)};
    const bool isOnIt = QVector2D::dotProduct(wall.Direction(), that.Direction()) > kSameWay &&
                        that.Distance((common.P0 + common.P1) / 2) < kBefore;
    return isOnIt ? common.Length() : 0;
}

QString House3D::StoneOf(const Surface& surface) {
    return surface.mesh->HasStone() ? engine::WriteJson(surface.mesh->CurrMeshInfo()) : QString();
}

// What the user lays, or takes away, covers all that lay there before.
void House3D::ForgetReplaced() {
    for (auto& [key, surface] : _surfaces) {
        const QString now = StoneOf(surface);
        if (now == std::exchange(surface.laid, now)) continue;
        std::erase_if(GoneHere().stones, [&, &key = key](const auto& gone) { return Common(key, gone.first) > kSome; });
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

// A new surface gets what lay there before, or a little beside; else what lies on most of it.
void House3D::TakeStone(const Key& key, Surface& surface) {
    std::optional<MeshInfo> stone = StoneBefore(key);
    if (!stone) stone = StoneOnMost(key);
    if (stone && stone->board.origin != records::BoardOrigin::DEFAULT) surface.Lay(*stone);
    surface.laid = StoneOf(surface);
}

// Nobody can move a wall: one takes it back and draws it a little beside. What lay at a place is for the surface that
// is the nearest to it now.
std::optional<MeshInfo> House3D::StoneBefore(const Key& key) {
    const auto& gone = GoneHere().stones;
    if (const auto here = gone.find(key); here != gone.end()) return here->second;
    std::optional<MeshInfo> stone;
    float nearest = kBeside;
    for (const auto& [place, before] : gone) {
        const float way = std::max(Apart(key, place), Apart(place, key));
        const auto isNearer = [&, &place = place](const auto& other) {
            return other.second.isSeen && other.first != key && Apart(other.first, place) < way &&
                   Common(other.first, place) > kSome;
        };
        if (way >= nearest || std::any_of(_surfaces.begin(), _surfaces.end(), isNearer)) continue;
        if (key.size() > 2 && Common(key, place) < kSome) continue;  // a floor on other ground is another room's
        nearest = way;
        stone = before;
    }
    return stone;
}

// Of those that were there until now. One that stays counts only if the new one stands in it, as a room in a room.
std::optional<MeshInfo> House3D::StoneOnMost(const Key& key) const {
    std::optional<MeshInfo> stone;
    double most = kSome;
    for (const auto& [other, one] : _surfaces) {
        const double common = Common(key, other);
        if (!one.laid || (one.isSeen && common < Common(key, key) * 0.9)) continue;
        const double weight = common * (one.mesh->HasStone() ? 1.1 : 1);  // in doubt, stone
        if (weight <= most) continue;
        most = weight;
        stone = one.mesh->CurrMeshInfo();
    }
    return stone;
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
