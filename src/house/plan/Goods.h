#pragma once
#include "engine/scene/Pointer.h"
#include "house/model/Plan.h"
#include "records/DesignDM.h"

namespace scene {
class HpBase;
}

namespace house {

// Where an item belongs.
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

// A kind of item, as its text "TextAssets/<name>" describes it. Sizes are millimetres.
struct HomeGoods {
    int id = 0;
    QString name;
    int width = 0, height = 0;
    PlaceTypeEN place{};
    QString place_height;                        // of its foot above the floor
    QString camera_images;                       // its symbol, seen from above
    QString source_url_ios, source_url_android;  // of its 3D object
};
BOOST_DESCRIBE_STRUCT(HomeGoods, (),
                      (id, name, width, height, place, place_height, camera_images, source_url_ios, source_url_android))

std::optional<HomeGoods> FindGoods(const QString& name);
// Where the symbol lies: among the files that ship with the application.
QString GoodsPicture(const HomeGoods& goods);
// Of the 3D object for this device. The user is told when there is none.
QString GetSourceUrl(const HomeGoods& goods);

// A door, a window, a piece of furniture on the plan. The middle of its symbol lies on a wall's middle line, with the
// room above it.
class Goods : public engine::PointerTarget {
    Q_OBJECT
 public:
    Goods(const HomeGoods& data, engine::Node* plan);

    const HomeGoods& Data() const { return _data; }
    bool IsInWall() const;                        // as a door is, not before it
    QVector2D Place() const { return _place; }    // where it hangs, also while a finger carries it
    QVector2D Wanted() const { return _wanted; }  // the point of its wall to which it was brought
    float Angle() const;                          // in which it is seen, in degrees
    QVector2D Front() const;                      // a metre from the wall into its room
    void Carry(QVector2D way);                    // away from its place, or back to it
    void MoveAlong(const geometry::Segment& wall,
                   QVector2D point);  // to the wall's nearest point, but not into its corners
    // To the point of the wall nearest to that one, facing the side on which the other lies.
    void Hang(const geometry::Segment& wall, QVector2D point, QVector2D facing);
    void Fit(float room);                             // what is in the wall is narrower where that is too short for it
    void ChangeRotate();                              // the next of the four ways in which a door can open
    bool Covers(const scene::HpBase& pattern) const;  // all of it, but for less than a finger
    records::GoodsDM GetGoodsDM() const;
    void Restore(const geometry::Segment& wall, const records::GoodsDM& saved);

 Q_SIGNALS:
    void tapped(QVector2D screen);
    // By a finger that went down at `press`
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
    engine::Node* _touch = nullptr;  // what fingers touch, once there is a symbol
    QVector2D _place, _wanted;
    float _share = 1;      // of its width for which its wall has room
    float _angle = 0;      // of its wall, more than -90 and up to 90 degrees
    int _changeCount = 0;  // 1 turned round and mirrored, 2 turned round, 4 mirrored
};

}  // namespace house
