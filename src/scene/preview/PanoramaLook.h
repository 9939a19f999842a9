#pragma once
#include "engine/core/Events.h"
#include "engine/scene/Camera.h"
#include "scene/preview/RoomLook.h"

namespace scene {

// Sent by pages that cover a part of the room: the left and the right edge of the area in which a finger turns the
// view. -1 stands for the first value, 0 keeps the present one.
inline constexpr engine::Event<int, int> MoveRotateRect{"move rotate rect"};
// For the recording of a film: its speed in degrees a second, and its field of view.
inline constexpr engine::Event<float> VideoAutoSpeed{"Video Auto Speed"};
inline constexpr engine::Event<float> VideoAutoCameraFov{"Video Auto Camera Fov"};

// Looks around from one point: a finger turns the view, two fingers or the wheel bring it nearer, and after a while
// without a touch it turns by itself. Its node turns from side to side, the node of the camera below it up and down.
//
//     auto look = PanoramaLook::Make(scene->Find("POINT"));
//     look->SetScene(row.type_id, row.rotation);
class PanoramaLook : public RoomLook {
    Q_OBJECT
 public:
    // A new node "FPS" with the camera on its child "FpsCamera".
    static PanoramaLook* Make(engine::Node* parent = nullptr);

    engine::Camera* Cam() const { return _cam; }
    // A single view, of type 2, turns between the first two angles of the rotation: "-75,75,0".
    void SetScene(int type, const QString& rotation);
    // The direction of the view: degrees downwards, and to the right.
    QVector2D Direction() const { return {_pitch, _yaw}; }
    void SetDirection(QVector2D direction);

 private:
    explicit PanoramaLook(engine::Node* rig);
    void OnEnable() override;
    void OnDisable() override;
    void Start() override;
    void Update() override;
    void TurnByItself(float seconds);
    void Look(const engine::Touch& finger);
    void Pinch(const engine::Touch& one, const engine::Touch& other);
    void Zoom(float degrees);
    void Apply();

    static constexpr int kMinX = 120, kMaxX = 2048;
    engine::Camera* _cam;
    int _minX = kMinX, _maxX = kMaxX;
    float _fov = 90, _fpsAutoSpeed = 20;
    bool _isLimited = false;
    float _lower = 0, _upper = 0;
    float _yaw = 0, _pitch = 0;
    float _way = 1;  // the direction in which a single view turns by itself: 1 or -1
    float _staticTime = 0;
};

}  // namespace scene
