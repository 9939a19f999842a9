#pragma once
#include <QObject>
#include <optional>

#include "house/model/Plan.h"
#include "records/DesignDM.h"

namespace house {

// The floor plan of the house designer: corners, the walls between them and the rooms that they make. `changed` does
// not say what has changed: most of the plan is as before, and receivers compare it with what they show.
class HouseMgr : public QObject {
    Q_OBJECT
 public:
    static constexpr float WallHeight = 3, WallWidth = 0.15f;  // metres
    static constexpr float Rulers = 0.82f;                     // distance of the rulers from the house

    const std::vector<CornerPtr>& CornerList() const { return _corners; }
    const std::vector<WallPtr>& WallList() const { return _walls; }
    const std::vector<Room>& RoomList() const { return _rooms; }  // closed ones first

    // The corner at exactly this point. If there is none, a new one at the point rounded to a tenth of a millimetre;
    // null when the point is not a number.
    CornerPtr GetCorner(QVector2D point);
    CornerPtr GetCornerById(int id) const;
    // The wall between two corners, turned to run from the first to the second. If there is none, a new one; null when
    // both corners are the same.
    WallPtr GetWall(const CornerPtr& from, const CornerPtr& to);
    WallPtr NearestWall(QVector2D point) const;  // null without walls
    // Finds the walls of a room again.
    void Refresh(Room& room);

    // Call this after the editor has drawn a stroke, with the stroke's corners in drawing order. Splits walls on which
    // corners lie, and finds the rooms again.
    void CalculateAndRenderRoom(const std::vector<QVector2D>& stroke);

    // Marks for the ruler on one side: 0 above, 1 below, 2 left, 3 right. Empty when there are fewer than two.
    std::vector<QVector2D> GetStaffGauge(int side) const;
    struct Box {
        QVector2D min, max;
    };
    Box GetHouseAAB2(float extent) const;  // the box round all corners, larger by `extent` on every side

    void Clear();

    // The plan as it is stored, for designs and undo. Nothing without corners or walls.
    std::optional<records::HouseDM> GetDrawHouseModel() const;
    void OnHouseLoad(const std::optional<records::HouseDM>& data);

 Q_SIGNALS:
    void changed();

 private:
    void Read(const records::HouseDM& data);
    CornerPtr FindCorner(QVector2D point) const;
    std::vector<CornerPtr> Cross(const Wall& drawn);
    void Split(const std::vector<WallPtr>& walls, const std::vector<CornerPtr>& corners);
    void UpdateAllRooms();
    std::vector<Room> GetOpenRoom();

    std::vector<CornerPtr> _corners;
    std::vector<WallPtr> _walls;
    std::vector<Room> _rooms;
};

}  // namespace house
