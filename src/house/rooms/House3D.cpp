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
    for (const auto& [place, surface] : _surfaces) {
        surface.mesh->ShowStone();
        if (surface.plan) surface.plan->ShowStone();
    }
}

void House3D::Forget() {
    for (auto& [place, surface] : _surfaces) surface.isSeen = false;
    DropUnseen();
    _gone.clear();
}

QString House3D::StoneOf(const Surface& surface) {
    return surface.mesh->HasStone() ? engine::WriteJson(surface.mesh->CurrMeshInfo()) : QString();
}

// When the user lays stone on a surface, or takes it away, the walls and floors that stood at its place and are gone
// come back with the new stone. The stone of those that stood there only in part is forgotten. A room that stands
// within another one keeps its own stone.
void House3D::CoverGone() {
    auto& gone = GoneHere().stones;
    for (auto at = _surfaces.begin(); at != _surfaces.end(); ++at) {
        const QString now = StoneOf(at->second);
        if (now == std::exchange(at->second.laid, now)) continue;
        for (auto next = gone.begin(); next != gone.end();) {
            const auto old = next++;
            const double common = Common(at->first, old->first);
            const bool isWhole = common > Size(old->first) * 0.9;
            if (isWhole && MostOf(old->first) == at) old->second.info = at->second.mesh->CurrMeshInfo();
            if (!isWhole && common > 0) gone.erase(old);
        }
    }
}

void House3D::Refresh() {
    CoverGone();
    for (auto& [place, surface] : _surfaces) surface.isSeen = false;
    std::vector<WallShape> shapes = ShapeWalls(_house);
    const std::vector<Segment> faces = Faces(shapes);
    for (size_t i = 0; i < faces.size(); ++i) {
        const Segment &face = faces[i], run = StraightRun(faces, face);
        const QVector2D from = shapes[i / 2].from, to = shapes[i / 2].to;
        See(i % 2 ? PlaceOf({to, from}) : PlaceOf({from, to}), {face.P0, face.P1}, false, {},
            {face.P1.distanceToPoint(run.P1), run.Length()});
    }
    for (const Room& room : _house.RoomList()) {
        const Room::Line outline = room.Outline();
        if (room.Closed) See(PlaceOf(outline), geometry::Margin(outline, -HouseMgr::WallWidth / 2), true, room.Islands);
    }
    for (auto& [place, surface] : _surfaces) {
        if (!surface.laid) TakeStone(place, surface);
    }
    MovePatterns();
    DropUnseen();
    std::vector<engine::MeshPtr> floors;
    for (const auto& [place, surface] : _surfaces) {
        if (surface.IsFloor() && surface.mesh->GetNode()->GetMesh())
            floors.push_back(surface.mesh->GetNode()->GetMesh());
    }
    _body.Build(std::move(shapes), floors);
}

void House3D::See(const Place& place, Room::Line outline, bool isFloor, const std::vector<Room::Line>& islands,
                  ReviseWallMesh::Run run) {
    const auto [at, isNew] = _surfaces.try_emplace(place);
    Surface& surface = at->second;
    surface.isSeen = true;
    if (!isNew && surface.outline == outline && surface.islands == islands && surface.run == run) return;
    surface.outline = std::move(outline);
    surface.islands = islands;
    surface.run = run;
    if (!isNew) return Shape(place, surface);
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
    Shape(place, surface);
}

void House3D::Shape(const Place& place, Surface& surface) {
    engine::MeshPtr mesh;
    if (surface.IsFloor()) {
        // The corners run clockwise, in the room as seen from above and on the plan as seen from in front of it. On the
        // plan the floor reaches to the middle of the walls.
        Tessellator::Polygon ground, flat;
        for (auto p = surface.outline.rbegin(); p != surface.outline.rend(); ++p)
            ground.outside.push_back({p->x(), kBefore, p->y()});
        for (auto p = place.rbegin(); p != place.rend(); ++p) flat.outside.push_back({p->first, p->second, 0});
        for (const Room::Line& island : surface.islands) {
            auto &below = ground.holes.emplace_back(), &above = flat.holes.emplace_back();
            for (const QVector2D p : geometry::Margin(island, HouseMgr::WallWidth / 2))
                below.push_back({p.x(), kBefore, p.y()});
            for (const QVector2D p : island) above.emplace_back(p);
        }
        mesh = Tessellator::CreateMesh(ground);
        const engine::MeshPtr onPlan = Tessellator::CreateMesh(flat);
        // With these colours patterns are as bright on the plan as in the room.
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

void House3D::TakeStone(const Place& place, Surface& surface) {
    auto& gone = GoneHere().stones;
    const auto most = MostOf(place);
    const auto before = Before(place, most);
    MeshInfo stone;
    if (before != gone.end())
        stone = before->second.info;
    else if (most != _surfaces.end())
        stone = most->second.mesh->CurrMeshInfo();
    if (stone.board.origin != records::BoardOrigin::DEFAULT) surface.Lay(stone);
    surface.laid = StoneOf(surface);
    if (before != gone.end() && Common(place, before->first) == 0) MoveGone(before->first, place);
}

// The stone that lay there before: at the same place, or else at the nearest one. Only a wall that is no part of
// another one may stand beside the old place.
House3D::Stones::const_iterator House3D::Before(const Place& place, Surfaces::const_iterator most) {
    const auto& gone = GoneHere().stones;
    auto found = gone.find(place);
    if (found != gone.end()) return found;
    const bool isNewWall = most == _surfaces.end() && place.size() == 2;
    float nearest = most == _surfaces.end() ? kBeside : Way(place, most->first);
    for (auto old = gone.begin(); old != gone.end(); ++old) {
        const float way = Way(place, old->first);
        if (way >= nearest || (!isNewWall && Common(place, old->first) == 0)) continue;
        // Whether a surface that stands now is nearer to the old place; it may be a part of what was there.
        const auto isNearer = [&](const auto& other) {
            const Place& there = other.first;
            if (!other.second.isSeen || there == place) return false;
            if (Common(there, old->first) > 0)
                return Apart(there, old->first) < way || (isNewWall && Apart(old->first, there) < way);
            // Any other wall keeps a new one from the old stone only if it has that stone now, or stands between them.
            return Way(there, old->first) < way && (!isNewWall || there == old->second.heir || Way(there, place) < way);
        };
        if (std::any_of(_surfaces.begin(), _surfaces.end(), isNearer)) continue;
        nearest = way;
        found = old;
    }
    return found;
}

// A wall that was taken back is drawn again at another place: the stone of its parts goes with it. Its own stays until
// the new wall goes, too: a second wall may make a corridor of the two.
void House3D::MoveGone(const Place& from, const Place& to) {
    auto& gone = GoneHere().stones;
    Stones moved;
    for (auto next = gone.begin(); next != gone.end();) {
        const auto old = next++;
        if (Common(old->first, from) == 0) continue;
        if (old->first == from) {
            old->second.heir = to;
            continue;
        }
        auto part = gone.extract(old);
        part.key() = OnWall(part.key(), to);
        part.mapped().heir.clear();
        moved.insert(std::move(part));
    }
    gone.merge(moved);
}

// The surface that is most like the new one at `place`. Those that are going now come first; one that stays counts only
// if the new one lies within it, like a room in a room.
House3D::Surfaces::const_iterator House3D::MostOf(const Place& place) const {
    auto found = _surfaces.end();
    std::pair<bool, double> most;
    for (auto other = _surfaces.begin(); other != _surfaces.end(); ++other) {
        const Surface& one = other->second;
        const double common = one.laid ? Common(place, other->first) : 0;
        if (common == 0 || (one.isSeen && common < Size(place) * 0.9)) continue;
        const double part = common / (Size(place) + Size(other->first) - common);
        const std::pair rank(!one.isSeen, part * (one.mesh->HasStone() ? 1.1 : 1));  // in doubt, one with stone
        if (rank <= most) continue;
        most = rank;
        found = other;
    }
    return found;
}

// Whether the pattern at `place` lies on the surface, or under the walls round it. Patterns on floors have their places
// on the plan here: walls change only while the user looks at the plan.
bool House3D::Bears(const Place& surface, QVector3D place) const {
    constexpr float half = HouseMgr::WallWidth / 2;
    const QVector3D onPlan = _plan->ToLocal(place);
    const bool isOnPlan = std::abs(onPlan.z()) < 1;
    if (isOnPlan != surface.size() > 2) return false;
    const Room::Line line = Corners(surface);
    if (isOnPlan) return Polygon(geometry::Margin(line, half)).containsPoint(onPlan.toPointF(), Qt::OddEvenFill);
    const Segment wall{line[0], line[1]};
    const QVector2D foot = geometry::XZ2XY(place);
    return wall.Distance(foot) < half + 0.05f &&
           QVector2D::dotProduct(foot - wall.P0, geometry::GetInvardsNormal(wall)) > 0;
}

// Takes patterns away with the surface that they lie on, and brings them back when it is there again. Patterns beside
// the house go with its last wall.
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
        const auto& [place, surface] = entry;
        if (surface.isSeen) return false;
        const scene::ReviseMesh* selected = SceneMgr::Instance().Selected();
        if (selected && (selected == surface.mesh || selected == surface.plan)) SceneMgr::Select(nullptr);
        auto& gone = GoneHere().stones;
        std::erase_if(gone, [&](const auto& old) { return old.second.heir == place; });
        gone[place] = {surface.mesh->CurrMeshInfo(), {}};
        engine::Destroy(surface.mesh->GetNode());
        if (surface.plan) engine::Destroy(surface.plan->GetNode());
        return true;
    });
}

// The names that surfaces have in saved designs. A wall between two rooms belongs to the one that is built first, and
// the last room of the list is built first. Walls may stand alone, too.
std::vector<std::pair<QString, Place>> House3D::Names(const HouseMgr& house) {
    std::vector<std::pair<QString, Place>> names;
    const auto add = [&](const QString& path, size_t k, const CornerPtr& from, const CornerPtr& to) {
        names.emplace_back(path + QStringLiteral("in%1").arg(k), PlaceOf({from->Point, to->Point}));
        names.emplace_back(path + QStringLiteral("out%1").arg(k), PlaceOf({to->Point, from->Point}));
    };
    std::set<const Wall*> built;
    const auto& rooms = house.RoomList();
    for (size_t n = 0; n < rooms.size(); ++n) {
        const Room& room = rooms[rooms.size() - 1 - n];
        const QString path = QStringLiteral("3D/room_%1/").arg(n);
        if (room.Closed) names.emplace_back(path + QStringLiteral("Floor3dGo"), PlaceOf(room.Outline()));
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
    for (const auto& [name, place] : Names(opened)) {
        const auto surface = _surfaces.find(place);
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
    for (const auto& [name, place] : Names(_house)) {
        const auto saved =
            std::find_if(info.list.begin(), info.list.end(), [&](const MeshInfo& m) { return m.fullName == name; });
        const auto surface = _surfaces.find(place);
        if (saved != info.list.end() && surface != _surfaces.end()) surface->second.Lay(*saved);
    }
    for (const HpInfo& pattern : info.hpList) {
        if (auto made = scene::HpBase::GenerateHpByInfo(pattern)) SceneMgr::Instance()._hpList.push_back(made);
    }
}

}  // namespace house
