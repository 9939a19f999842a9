#pragma once
#include "engine/scene/Pointer.h"
#include "records/MeshInfo.h"
#include "scene/core/BoardTextures.h"

namespace scene {

using engine::Node;

// What a surface belongs to. The wall and floor kinds are those of floor plans.
enum class ReviseType { Max3dGenMesh, DataGenWall, DataGenFloor2D, DataGenFloor3D, Hp, WaveGuideMesh, Selected };

// Words in the path of a surface that give it a role.
namespace ModelNamingRules {
inline constexpr QStringView Group = u"Group";          // laid together with its neighbours
inline constexpr QStringView LineTypes = u"LineTypes";  // one of several borders
inline constexpr QStringView Walls = u"Walls";
inline constexpr QStringView Floors = u"Floors";
inline constexpr QStringView Deletable = u"Deletable";
inline constexpr QStringView DeleteSet = u"DeleteSet";  // taken away together with its neighbours
inline constexpr QStringView HighSpace = u"HighSpace";
inline constexpr QStringView Core = u"Core";  // a main wall; "CoreHD" and its like name the layout, too
}  // namespace ModelNamingRules

// A surface of the open room that takes stone: what lies on it, how that is moved and turned, and how it was before.
// It hands taps and drags to the tool in use. Board sizes are millimetres, meshes metres, angles degrees.
class ReviseMesh : public engine::PointerTarget {
    Q_OBJECT
 public:
    // With its own shader a surface shows hollow boards as such; plain models keep theirs.
    explicit ReviseMesh(Node* node, ReviseType type = ReviseType::Max3dGenMesh, bool customShader = true);

    Node* GetNode() const { return static_cast<Node*>(Carrier()); }
    ReviseType Type() const { return _reviseType; }
    const QString& FullName() const { return _fullName; }  // by which a saved design finds it
    bool CheckName(QStringView word) const { return _fullName.contains(word); }
    bool InGroup() const { return _inGroup; }
    // Those that change with it: its group, or itself alone.
    std::vector<ReviseMesh*> Together();

    const records::ApplyBoard& Board() const { return _applyBoard; }
    records::MeshInfo CurrMeshInfo() const;

    // Each is one step of undo, or part of the step that is open.
    void ChangeBoard(records::ApplyBoard board, float degree = 0);
    void ChangeSchemeType(records::SchemeType scheme, int pavingStyle = 0);

    void SaveCurrentMeshInfo() { _lastMeshInfo = CurrMeshInfo(); }
    void PutBoardCommand();                      // what has changed since then becomes one step of undo
    void Revert(const records::MeshInfo& info);  // what lay there then, as it lay
    void RevertLast();                           // what lay there before the last change, on all that changed together

    void DragMoveUV(QVector3D delta);     // the picture goes with the finger, in the surface's own space
    void Follow(const ReviseMesh& other);  // moved as far as that one of its group
    void RotateMeshUV(float degrees);
    void Hide();

    void SetColor(QColor colour);
    void SetSurfaceTexture(bool isRough);  // the relief of bush-hammered granite
    bool IsRough() const;
    void SetMattefaceTexture(bool isPolished);
    void FlickOnce(double seconds);
    void Flicker(bool on, bool continuous);

    bool _isSelected = false;
    // Where it was tapped last, or where a product fell on it.
    struct Emerge {
        QVector3D point, normal;
    };
    Emerge _emerge;
    Emerge _lastDrag;  // where the finger that moves the picture was last

    void OnDragMovingTextrue(const engine::PointerEvent& event);
    void OnPointerClick(const engine::PointerEvent& event) override;
    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;

 private:
    friend class SceneMgr;
    void SaveMaterialTexture();  // what the room has there by itself is its first board

    void Reset();
    void SetHidden(bool hidden);
    void ShowBoard();
    void Place();
    void PlaceFlat();
    void PlaceSolid();
    bool IsUntouched() const;
    QVector3D Centred() const;
    QVector3D Moved();
    engine::Task Blink(double seconds);

    // How a picture lies on a flat surface before it is moved and turned.
    struct Layout {
        std::vector<QVector2D> uv;
        QVector3D u, v;    // how both change with the place on the surface
        QVector3D centre;  // the move that brings the middle of a board to the middle of the surface
        QSize size;
        bool isUntouched = false;
    };
    const Layout& GetLayout();
    Layout _layout;

    ReviseType _reviseType;
    bool _customShader, _isPlane, _inGroup, _hide = false;
    QString _fullName;
    std::vector<QVector2D> _defaultUV;
    TexturePtr _ownPicture;
    QSize _ownSize{1000, 1000};
    records::ApplyBoard _applyBoard;
    QVector3D _moveDelta;
    float _degree = 0;
    records::MeshInfo _lastMeshInfo;
    int _request = 0, _shown = 0;  // the picture that was asked for last counts
    engine::Task _blink;
};

}  // namespace scene
