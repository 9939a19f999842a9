#pragma once
#include "house/model/HouseMgr.h"
#include "scene/preview/RoomLook.h"

namespace house {

// Looks straight at the plan. What lies under two fingers stays under them: they move the plan and zoom it. So does the
// mouse, with its right button and its wheel.
class CameraDHMgr : public scene::RoomLook {
    Q_OBJECT
 public:
    explicit CameraDHMgr(engine::Node* plan);

    engine::Camera* GetCamera() const { return _camera; }
    QVector2D PointAt(QVector2D screen) const;  // of the plan
    QVector2D ToScreen(QVector2D point) const;
    float Unit() const;  // metres that a unit of the screen covers
    // Whether fingers move the plan now; the editor has other uses for them.
    std::function<bool()> CanMoveDrawCanvas = [] { return true; };

    void SetZoomDelta(float delta);  // a positive one shows more of the plan
    // The house comes to the middle of what the tools leave free, all of it if it can.
    void CenterToBuildingCenter(const HouseMgr::Box& house);
    // The plan moves no further than it must, and is seen from further away only if need be. `foot`: how much of the
    // screen is covered below, where that is more than a bar.
    void BringIntoSight(const HouseMgr::Box& box, float foot = 0);
    void BringIntoSight(QVector2D point);
    // The same for a while. Unless somebody has moved the plan since, it comes back.
    void StepAside(const HouseMgr::Box& box, float foot = 0);
    void StepBack();
    bool IsAside() const { return _aside && _aside->second == Now(); }
    bool Sees(const HouseMgr::Box& box) const;     // a part of it
    bool LooksAt(const HouseMgr::Box& box) const;  // at all of it, not at a part, whatever covers that
    // A camera for a picture that shows all of the box, wherever the user looks, and its unit.
    engine::Node* Overlook(const HouseMgr::Box& box) const;
    static float Unit(const HouseMgr::Box& box);

 Q_SIGNALS:
    void zoomed();

 private:
    struct View {
        QVector3D place;
        float size;
        bool operator==(const View&) const = default;
    };
    View Now() const { return {_camera->GetNode()->LocalPosition(), _camera->Get().orthographicSize}; }
    void SetSize(float size);  // half of what it sees from top to bottom
    void LateUpdate() override;
    double Covered() const;
    QRectF Free(float foot) const;
    void Hold(QVector2D before, QVector2D now, float scale) override;
    engine::Camera* _camera;
    std::optional<std::pair<View, View>> _aside;  // the view before the first StepAside, and after the last
};

}  // namespace house
