#pragma once
#include "house/rooms/HouseBody.h"
#include "house/rooms/RoomSurfaces.h"
#include "records/SceneInfoCnvrtObj.h"

namespace house {

// The house that stands on the plan. After each change of the walls only those rooms and walls are built anew that have
// changed; the others keep their stone. So do the parts of a wall or a room that was divided, and what comes back by
// undo has the stone and the patterns that it had.
class House3D : public QObject {
    Q_OBJECT
 public:
    // Floors lie on the plan, too.
    House3D(const HouseMgr& house, engine::Node* plan, engine::Node* rooms);

    void ShowStone();  // in each frame
    void Forget();     // another plan: no stone comes back

    // The stone in all rooms. Its surfaces have the names that they get when the plan is opened.
    records::SceneInfoCnvrtObj GetSceneInfo() const;
    void RevertHouse(const records::SceneInfoCnvrtObj& info);

 private:
    // The place of a surface: the corners round a floor, or the ends of a wall, looking along it from the room.
    using Key = std::vector<std::pair<float, float>>;
    struct Surface {
        HouseSurface* mesh = nullptr;
        HouseSurface* plan = nullptr;  // of a floor: the one on the plan
        Room::Line outline;            // of a floor; of a wall the foot, with the room on the left
        std::vector<Room::Line> islands;
        ReviseWallMesh::Run run;  // of a wall
        QString laid;             // the stone that it had after the last change of the walls
        bool isSeen = true;
        bool IsFloor() const { return plan; }
        void Lay(const records::MeshInfo& info) const;  // lays the stone again that it had before
    };
    void Refresh();
    static QString StoneOf(const Surface& surface);
    void ForgetReplaced();
    void See(const Key& key, Room::Line outline, bool isFloor, const std::vector<Room::Line>& islands,
             ReviseWallMesh::Run run = {});
    static void Shape(const Key& key, Surface& surface);
    void TakeStone(const Key& key, Surface& surface);
    void DropUnseen();
    bool Bears(const Surface& surface, const engine::Node& pattern) const;
    void TakePatterns(const Key& key, const Surface& surface);
    static Key KeyOf(const std::vector<QVector2D>& corners);
    static bool IsWithin(const Key& part, const Key& whole);
    static std::vector<std::pair<QString, Key>> Names(const HouseMgr& house);

    const HouseMgr& _house;
    engine::Node *_plan, *_rooms;
    HouseBody _body;
    std::map<Key, Surface> _surfaces;
    // Stone, or none, and patterns on what is not there now
    std::map<Key, records::MeshInfo> _gone;
    std::map<Key, std::vector<records::HpInfo>> _gonePatterns;
};

}  // namespace house
