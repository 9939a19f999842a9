#pragma once
#include "engine/scene/Pointer.h"
#include "house/model/Plan.h"
#include "records/DesignDM.h"

namespace scene {
class HpBase;
}

namespace house {

// The place where an item belongs.
enum class PlaceTypeEN {
    Floor,
    Wall,
    Ceiling,
    Desktop,
    Blanket,
    FloorTexture,
    WallTexture,
    Door,
    Win,
    Pillar,
    WallOpen,
    BaseboardTexture,
    WallFloorLine
};

// A kind of item, as the text file "TextAssets/<name>" describes it. Sizes are millimetres.
struct HomeGoods {
    int id = 0;
    QString name;
    int width = 0, height = 0;
    PlaceTypeEN place{};
    QString place_height;                        // height of its foot above the floor
    QString camera_images;                       // its symbol, seen from above
    QString source_url_ios, source_url_android;  // addresses of its 3D object
};
BOOST_DESCRIBE_STRUCT(HomeGoods, (),
                      (id, name, width, height, place, place_height, camera_images, source_url_ios, source_url_android))

std::optional<HomeGoods> FindGoods(const QString& name);
// The path of the symbol among the files that ship with the application.
QString GoodsPicture(const HomeGoods& goods);
// The address of the 3D object for this device. If there is none, the user gets a message.
QString GetSourceUrl(const HomeGoods& goods);

// An item on the plan, such as a door, a window or a piece of furniture. The middle of its symbol lies on the middle
// line of a wall, with the room above it.
class Goods : public engine::PointerTarget {
    Q_OBJECT
 public:
    Goods(const HomeGoods& data, engine::Node* plan);

    const HomeGoods& Data() const { return _data; }
    bool IsInWall() const;                        // as doors and windows are; others stand before the wall
    QVector2D Place() const { return _place; }    // where it hangs, even while a finger carries it
    QVector2D Wanted() const { return _wanted; }  // the point of its wall to which the user brought it
    float Angle() const;                          // the symbol's angle on the plan, in degrees
    QVector2D Front() const;                      // direction from the wall into its room, one metre long
    void Carry(QVector2D way);                    // shows it at this distance from its place; {} puts it back
    void MoveAlong(const geometry::Segment& wall,
                   QVector2D point);  // moves it to the wall's nearest point, but not into its corners
    // Hangs it on the point of the wall that is nearest to `point`, facing the side on which `facing` lies.
    void Hang(const geometry::Segment& wall, QVector2D point, QVector2D facing);
    void Fit(float room);                             // narrows an item in the wall if there is only `room` for it
    void ChangeRotate();                              // turns a door to the next of the four ways in which it can open
    bool Covers(const scene::HpBase& pattern) const;  // leaves no room for a finger to touch the pattern
    records::GoodsDM GetGoodsDM() const;
    void Restore(const geometry::Segment& wall, const records::GoodsDM& saved);

 Q_SIGNALS:
    void tapped(QVector2D screen);
    // Called for a finger that went down at `press`.
    void dragged(QVector2D press, QVector2D screen);
    void dropped(QVector2D press, QVector2D screen);

 private:
    void LateUpdate() override;
    void OnPointerClick(const engine::PointerEvent& event) override { Q_EMIT tapped(event.pressPosition); }
    void OnBeginDrag(const engine::PointerEvent&) override { engine::Pointers::Drag(); }
    void OnDrag(const engine::PointerEvent& event) override { Q_EMIT dragged(event.pressPosition, event.position); }
    void OnEndDrag(const engine::PointerEvent& event) override { Q_EMIT dropped(event.pressPosition, event.position); }
    void OnCancelDrag(const engine::PointerEvent&) override { Carry({}); }
    void Show(const engine::TexturePtr& symbol);
    void PlaceTouch();
    void Turn();
    bool IsTurned() const { return _changeCount == 1 || _changeCount == 2; }
    bool IsMirrored() const { return _changeCount == 1 || _changeCount == 4; }

    HomeGoods _data;
    engine::Node* _touch = nullptr;  // the area that fingers touch, once there is a symbol
    QVector2D _place, _wanted;
    float _share = 1;      // the share of its width for which the wall has room
    float _angle = 0;      // angle of its wall, more than -90 and up to 90 degrees
    int _changeCount = 0;  // 1: turned round and mirrored, 2: turned round, 4: mirrored
};

}  // namespace house
