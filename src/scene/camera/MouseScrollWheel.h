#pragma once
#include "engine/core/Events.h"
#include "engine/core/Task.h"
#include "engine/scene/Camera.h"
#include "scene/preview/RoomLook.h"

namespace scene {

// The page of the room is to call SetAutoCamer.
inline constexpr engine::Event<bool> ControlAutoRotate{"Control Auto Rotate"};

// Looks at a room from outside, as at a model on a table. One finger turns it. What lies under two fingers stays under
// them: they move it and bring it nearer. So does the mouse, with its left button, its right button and its wheel.
//
// It sits on the main camera of the room; the room's node "target" is the pivot, and "AutoCamera" the view that it
// takes while it turns by itself.
//
//     new MouseScrollWheel(engine::Camera::Main());
//     if (auto look = MouseScrollWheel::Instance()) look->SetAutoCamer(true);
class MouseScrollWheel : public RoomLook {
    Q_OBJECT
 public:
    // Angles in degrees; a positive pitch looks down.
    struct View {
        QVector3D pivot;
        float yaw, pitch, distance;
    };

    explicit MouseScrollWheel(engine::Camera* camera);
    static MouseScrollWheel* Instance();  // that of the open room; null when one looks at it in another way

    void SetAutoCamer(bool on);  // the view turns by itself
    const View& From() const { return _view; }
    void LookFrom(const View& view);
    void ChangeDistance(float metres);
    void SetDistances(float farthest, float nearest);
    void SetMoveEnable(bool turns) { _turns = turns; }  // else fingers only zoom
    void SetCanInteraction(bool can);                   // else it glides back to how the room opened, and stays there
    void ResetParamManu();                              // somebody else has moved the camera: it goes on from there

    // Glides there in half a second. Without a distance that stays; a negative one shows all of the node.
    void MoveTargetTo(QVector3D place) { MoveTargetTo(place, _view.distance); }
    void MoveTargetTo(QVector3D place, float distance);
    void MoveTargetTo(engine::Node* node, float distance);
    // Comes as near as that, and cannot be zoomed meanwhile.
    void LockDistance(float distance, float spring = 3);
    void UnLockDistance() { _motion.Stop(); }

    // Takes the furniture away, or brings it back. A floor that the room has twice, with the shadows of the furniture
    // and without, changes places with the other one.
    void SetFurnitureSwitching(bool hidden);

 private:
    void LateUpdate() override;
    void FollowFingers(float seconds);
    void TurnByItself(float seconds);
    void Turn(QVector2D finger);
    void Hold(QVector2D before, QVector2D now, float scale) override;
    void Place();

    static View ViewFrom(const engine::Node* eye, const engine::Node* target);
    View Between(const View& from, const View& to, float part) const;
    engine::Task Glide(View to);
    engine::Task Approach(std::function<View()> to, float spring);

    engine::Camera* _camera;
    View _view{};
    engine::Bounds _reach;                 // of the pivot
    View _first{};                         // when the room opened
    float _farthest = 0, _nearest = 2.5f;  // metres
    bool _turns = true, _canInteract = true;
    engine::Task _motion;           // the one that moves the view now
    std::optional<View> _autoView;  // some rooms have none
    bool _isAuto = false, _isBare = false;
    float _totaTime = 3;  // seconds without a touch that are left before it turns by itself
};

}  // namespace scene
