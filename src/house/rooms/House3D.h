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
// A new surface gets the stone that lay at its place before; if none did, it gets that of the surface it was divided
// from. Nobody can move a wall: the user takes it back and draws it again a little beside. Such a wall counts as the
// old one, and its parts get the stone that lay on the parts of the old one.
class House3D : public QObject {
    Q_OBJECT
 public:
    // Floors lie on the plan, too.
    House3D(DrawHouseMgr& editor, engine::Node* plan, engine::Node* rooms);

    void ShowStone();  // in each frame
    void Forget();     // another plan: no stone comes back

    // The stone in all rooms. Its surfaces have the names that they get when the plan is opened.
    records::SceneInfoCnvrtObj GetSceneInfo() const;
    void RevertHouse(const records::SceneInfoCnvrtObj& info);

 private:
    struct Surface {
        HouseSurface* mesh = nullptr;
        HouseSurface* plan = nullptr;  // of a floor: the one on the plan
        Room::Line outline;            // of a floor; of a wall the foot, with the room on the left
        std::vector<Room::Line> islands;
        ReviseWallMesh::Run run;      // of a wall
        Place former;                 // where its stone was laid: there, or where the wall was before it was corrected
        std::optional<QString> laid;  // the stone that it had after the last change of the walls; a new one has none
        bool isSeen = true;
        bool IsFloor() const { return plan; }
        void Lay(const records::MeshInfo& info) const;  // lays the stone again that it had before
    };
    using Surfaces = std::map<Place, Surface>;
    struct Stone {
        records::MeshInfo info;  // or none
        Place former;            // that of the surface that it lay on
    };
    void Refresh();
    static QString StoneOf(const Surface& surface);
    void CoverGone();
    void See(const Place& place, Room::Line outline, bool isFloor, const std::vector<Room::Line>& islands,
             ReviseWallMesh::Run run = {});
    static void Shape(const Place& place, Surface& surface);
    void TakeStone(const Place& place, Surface& surface);
    Stone StoneFor(const Place& place);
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
    // What is not there now. On a clean sheet nothing comes back from another one.
    struct Gone {
        std::map<Place, Stone> stones;
        struct Pattern {
            records::HpInfo info;
            bool isBeside;  // the house, not in it
        };
        std::vector<Pattern> patterns;
    };
    Gone& GoneHere() { return _gone[_steps.Sheet()]; }
    std::map<int, Gone> _gone;
};

}  // namespace house
