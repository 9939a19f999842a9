#pragma once
#include "engine/core/Events.h"
#include "engine/core/Task.h"
#include "engine/scene/Camera.h"
#include "scene/preview/RoomLook.h"

namespace scene {

// Asks the page of the room to call SetAutoCamer with this value.
inline constexpr engine::Event<bool> ControlAutoRotate{"Control Auto Rotate"};

// Looks at a room from outside, as at a model on a table. One finger turns it; two fingers move it and bring it nearer,
// and the points under them stay under them. The mouse does the same with its left button, its right button and its
// wheel.
//
// It sits on the main camera of the room; the room's node "target" says how far ahead the pivot lies, and "AutoCamera"
// is the view that it takes while it turns by itself.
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
    // The one in the open room; null when the user looks at the room in another way.
    static MouseScrollWheel* Instance();

    void SetAutoCamer(bool on);  // whether the view turns by itself
    const View& From() const { return _view; }
    void LookFrom(const View& view);
    void ChangeDistance(float metres);
    void SetDistances(float farthest, float nearest);
    void SetMoveEnable(bool turns) { _turns = turns; }  // else fingers only move the view and zoom
    // With false, the view glides back to where it was when the room opened, and stays there.
    void SetCanInteraction(bool can);
    void ResetParamManu();  // call it after other code has moved the camera: the view goes on from there

    // Glides in half a second until the pivot is at this place. Without `distance`, the distance stays; if it is
    // negative, the view shows all of the node.
    void MoveTargetTo(QVector3D place) { MoveTargetTo(place, _view.distance); }
    void MoveTargetTo(QVector3D place, float distance);
    void MoveTargetTo(engine::Node* node, float distance);
    // Glides to this distance from the pivot; the user cannot zoom meanwhile.
    void LockDistance(float distance, float spring = 3);
    void UnLockDistance() { _motion.Stop(); }

    // Hides the furniture, or shows it again. Some rooms have their floor twice, with the shadows of the furniture and
    // without: then the two floors change places.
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
    engine::Bounds _reach;                 // the space that the pivot may not leave
    View _first{};                         // the view when the room opened
    float _farthest = 0, _nearest = 2.5f;  // metres
    bool _turns = true, _canInteract = true;
    engine::Task _motion;           // the movement that is going on now
    std::optional<View> _autoView;  // some rooms have none
    bool _isAuto = false, _isBare = false;
    float _totaTime = 3;  // seconds without a touch that are left before it turns by itself
};

}  // namespace scene
