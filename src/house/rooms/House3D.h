#pragma once
#include "house/plan/DrawHouseMgr.h"
#include "house/rooms/HouseBody.h"
#include "house/rooms/Place.h"
#include "house/rooms/RoomSurfaces.h"
#include "records/SceneInfoCnvrtObj.h"

namespace house {

// The house that stands on the plan. After each change of the walls only the rooms and walls that have changed are
// built anew; the others keep their stone. Patterns go with the room that they lie in, and come back with whatever
// stands there.
//
// A new surface gets the stone that lay at its place before; if none did, it gets that of the surface that covers most
// of it now. Nobody can move a wall: the user takes it back and draws it again up to 1.5 m beside. The new wall then
// has the stone of the old one, and so have its parts when it is divided.
class House3D : public QObject {
    Q_OBJECT
 public:
    // The house is built below `rooms`; its floors are shown on the `plan`, too.
    House3D(DrawHouseMgr& editor, engine::Node* plan, engine::Node* rooms);

    void ShowStone();  // call it in each frame
    void Forget();     // for another plan: removes all surfaces, and no stone comes back

    // The stone in all rooms, under the names that its surfaces get when the plan is opened.
    records::SceneInfoCnvrtObj GetSceneInfo() const;
    void RevertHouse(const records::SceneInfoCnvrtObj& info);

 private:
    struct Surface {
        HouseSurface* mesh = nullptr;
        HouseSurface* plan = nullptr;  // only for floors: the same floor on the plan
        Room::Line outline;            // of a floor, or the foot of a wall, with the room on the left
        std::vector<Room::Line> islands;
        ReviseWallMesh::Run run;      // only for walls
        std::optional<QString> laid;  // its stone after the last change of the walls; none for a new surface
        bool isSeen = true;
        bool IsFloor() const { return plan; }
        void Lay(const records::MeshInfo& info) const;  // puts this stone on it, also on the plan
    };
    using Surfaces = std::map<Place, Surface>;
    struct Stone {
        records::MeshInfo info;  // board.origin is DEFAULT where there is no stone
        Place heir;              // the wall that was drawn beside instead and has this stone now; empty without one
    };
    using Stones = std::map<Place, Stone>;
    void Refresh();
    static QString StoneOf(const Surface& surface);
    void CoverGone();
    void See(const Place& place, Room::Line outline, bool isFloor, const std::vector<Room::Line>& islands,
             ReviseWallMesh::Run run = {});
    static void Shape(const Place& place, Surface& surface);
    void TakeStone(const Place& place, Surface& surface);
    Stones::const_iterator Before(const Place& place, Surfaces::const_iterator most);
    void MoveGone(const Place& from, const Place& to);
    Surfaces::const_iterator MostOf(const Place& place) const;
    void DropUnseen();
    bool Bears(const Place& surface, QVector3D place) const;
    void MovePatterns();
    static std::vector<std::pair<QString, Place>> Names(const HouseMgr& house);

    const DHUnRedoMgr& _steps;
    const HouseMgr& _house;
    engine::Node *_plan, *_rooms;
    HouseBody _body;
    Surfaces _surfaces;
    // The stones and patterns that have gone with their walls, and may come back. Each clean sheet has its own: nothing
    // comes back from another one.
    struct Gone {
        Stones stones;
        struct Pattern {
            records::HpInfo info;
            bool isBeside;  // lay beside the house, not in it
        };
        std::vector<Pattern> patterns;
    };
    Gone& GoneHere() { return _gone[_steps.Sheet()]; }
    std::map<int, Gone> _gone;
};

}  // namespace house
