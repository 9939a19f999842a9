#pragma once
#include "house/model/HouseMgr.h"
#include "scene/preview/RoomLook.h"

namespace house {

// The camera that looks straight at the plan. Two fingers move the plan and zoom it; the points under them stay there.
// The mouse does the same with its right button and its wheel.
class CameraDHMgr : public scene::RoomLook {
    Q_OBJECT
 public:
    explicit CameraDHMgr(engine::Node* plan);

    engine::Camera* GetCamera() const { return _camera; }
    QVector2D PointAt(QVector2D screen) const;  // the point of the plan at this place of the screen
    QVector2D ToScreen(QVector2D point) const;
    float Unit() const;  // metres that a unit of the screen covers
    // Whether fingers move the plan now; the editor has other uses for them.
    std::function<bool()> CanMoveDrawCanvas = [] { return true; };

    void SetZoomDelta(float delta);  // positive values show more of the plan
    // Moves the house to the middle of the space that the tools leave free, and shows all of it if possible.
    void CenterToBuildingCenter(const HouseMgr::Box& house);
    // Moves the plan only as far as needed to show the box, and zooms out only if it does not fit. `foot`: how much of
    // the screen is covered at the bottom, where that is more than a bar.
    void BringIntoSight(const HouseMgr::Box& box, float foot = 0);
    void BringIntoSight(QVector2D point);
    // Like BringIntoSight, but only for a while: StepBack returns to the former view, unless the user has moved the
    // plan since.
    void StepAside(const HouseMgr::Box& box, float foot = 0);
    void StepBack();
    bool IsAside() const { return _aside && _aside->second == Now(); }
    bool Sees(const HouseMgr::Box& box) const;  // whether any part of the box is in sight
    // Whether the user looks at the whole box, and not at a part of it. Panels that cover it do not matter.
    bool LooksAt(const HouseMgr::Box& box) const;
    // Creates a camera for a picture that shows all of the box, wherever the user looks. Unit gives the metres in one
    // unit of that picture.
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
    void SetSize(float size);  // half the height of the visible part, in metres
    void LateUpdate() override;
    double Covered() const;
    QRectF Free(float foot) const;
    void Hold(QVector2D before, QVector2D now, float scale) override;
    engine::Camera* _camera;
    std::optional<std::pair<View, View>> _aside;  // the view before the first StepAside, and the one after the last
};

}  // namespace house
