#pragma once
#include "engine/scene/Pointer.h"
#include "records/MeshInfo.h"
#include "scene/core/BoardTextures.h"

namespace scene {

using engine::Node;

// The thing that a surface belongs to. The wall and floor kinds are those of floor plans.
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

// A surface of the open room that takes stone. It knows the stone on it, how that is moved and turned, and how the
// surface was before. It hands taps and drags to the tool in use. Board sizes are millimetres, meshes metres, angles
// degrees.
class ReviseMesh : public engine::PointerTarget {
    Q_OBJECT
 public:
    // With `customShader`, the surface gets a shader that can show hollow boards; plain models keep their own.
    explicit ReviseMesh(Node* node, ReviseType type = ReviseType::Max3dGenMesh, bool customShader = true);

    Node* GetNode() const { return static_cast<Node*>(Carrier()); }
    ReviseType Type() const { return _reviseType; }
    bool IsPiece() const { return _reviseType == ReviseType::Hp || _reviseType == ReviseType::WaveGuideMesh; }
    const QString& FullName() const { return _fullName; }  // saved designs find the surface by this
    bool CheckName(QStringView word) const { return _fullName.contains(word); }
    bool InGroup() const { return _inGroup; }
    // The surfaces that change together, this one first: its group, or both copies of a floor that exists twice, or
    // only this one.
    virtual std::vector<ReviseMesh*> Together();

    const records::ApplyBoard& Board() const { return _applyBoard; }
    records::MeshInfo CurrMeshInfo() const;

    virtual void SetBoard(records::ApplyBoard board, float degree = 0);  // for a new surface: not a step of undo
    // Each of these is one step of undo, or part of the step that is open.
    void ChangeBoard(records::ApplyBoard board, float degree = 0);
    void ChangeSchemeType(records::SchemeType scheme, int pavingStyle = 0);
    template <class F>
    void Change(F&& change) {  // any other edit, as one step of undo
        SaveCurrentMeshInfo();
        change();
        PutBoardCommand();
    }

    void SaveCurrentMeshInfo() { _lastMeshInfo = CurrMeshInfo(); }
    void PutBoardCommand();                      // makes the changes since SaveCurrentMeshInfo one step of undo
    void Revert(const records::MeshInfo& info);  // puts back an earlier state: the same stone, moved and turned as then
    // Takes the last stone off the surface and its group. The stone below shows again; if that is the same, the picture
    // that came with the room.
    void TakeOff();

    void DragMoveUV(QVector3D delta);  // moves the picture with the finger; `delta` is in the surface's own space
    QVector3D Displacement() const { return _moveDelta; }
    void MoveTo(QVector3D displacement);
    // Moves the picture as far as it was moved on another surface of its group.
    virtual void Follow(const ReviseMesh& other) { MoveTo(other._moveDelta); }
    void RotateMeshUV(float degrees);
    // The rotation, counted like _degree, in which a picture stands upright. On columns, for example, u may run
    // upwards.
    float Upright();
    // Lays the picture again at once. Without this call, a new shape of the mesh is noticed the next time it is laid.
    void Refresh();
    void Hide();

    void SetColor(QColor colour);
    void SetSurfaceTexture(bool isRough);  // the relief of bush-hammered granite
    bool IsRough() const;
    void SetMattefaceTexture(bool isPolished);
    void FlickOnce(double seconds);
    void Flicker(bool on, bool continuous);

    // The place where the surface was tapped last, or where a product fell on it.
    struct Emerge {
        QVector3D point, normal;
    };
    Emerge _emerge;

    // Move the picture so that it stays under the finger.
    void BeginMoving(const engine::PointerEvent& event);
    void OnDragMovingTextrue(const engine::PointerEvent& event);
    void OnPointerClick(const engine::PointerEvent& event) override;
    void OnBeginDrag(const engine::PointerEvent& event) override;
    void OnDrag(const engine::PointerEvent& event) override;
    void OnEndDrag(const engine::PointerEvent& event) override;
    void OnCancelDrag(const engine::PointerEvent& event) override;

 protected:
    // The position of a picture on the surface before it is moved and turned.
    struct Layout {
        std::vector<QVector2D> uv;  // one for each vertex; one unit is one picture
        QSizeF picture;             // its size; only the proportions count
        bool isCentred = false;     // the middle of a picture lies in the middle of the surface until it is moved
        // A surface that is not flat keeps its UVs: the material scales and moves the picture, which only turns by
        // quarters.
        bool isFlat = true;
        QSizeF unit{};  // if not flat: the size that one unit of the UVs covers, measured like `picture`
        // In UVs: the middle of what the picture is centred on, if that is more than this surface.
        std::optional<QVector2D> middle{};
    };
    // The layout of this board on the mesh; pieces of patterns and of borders have their own. Called again whenever the
    // board or the mesh changes.
    virtual Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const;
    // The board for which the picture is composed: some pieces show theirs in another scheme.
    virtual records::ApplyBoard ShownBoard() const { return _applyBoard; }
    const std::vector<QVector2D>& OwnUv() const { return _ownUv; }  // the UVs that the mesh came with

 private:
    friend class SceneMgr;
    void SaveMaterialTexture();  // the picture that came with the room becomes its first board

    void Reset();
    void SetHidden(bool hidden);
    void ShowBoard();
    void Place();
    void PlaceFlat();
    void PlaceSolid();
    bool IsUntouched(const records::ApplyBoard& board) const;
    QVector3D Moved();
    engine::Task Blink(double seconds);

    // The present layout, with the values that moving the picture needs.
    struct Laid : Layout {
        QVector3D u{}, v{};  // the gradients of u and v on the surface
        QVector3D centre{};  // the move that brings the middle of a picture to the middle of the surface
    };
    const Laid& GetLayout();
    std::optional<Laid> _laid;
    engine::MeshPtr _mesh;  // the mesh for which _laid was made
    quint64 _shape = 0, _uvRevision = 0;

    // The finger that moves the picture: where it was last, and how the UVs change there if the surface is not flat.
    struct {
        QVector3D point, normal, u, v;
    } _moving;

    ReviseType _reviseType;
    bool _customShader, _inGroup, _hide = false;
    QString _fullName;
    std::vector<QVector2D> _ownUv;
    TexturePtr _ownPicture;
    QSize _ownSize{1000, 1000};
    records::ApplyBoard _applyBoard;
    QVector3D _moveDelta;
    float _degree = 0;  // on a surface that is not flat, the picture only makes quarter turns, one for each 45
    records::MeshInfo _lastMeshInfo;                  // the state before the edit that is going on
    records::MeshInfo _own;                           // the state in which the room came
    std::shared_ptr<const records::MeshInfo> _below;  // the surface as it was before its stone was laid, as in MeshInfo
    int _request = 0, _shown = 0;                     // the picture that was asked for last counts
    engine::Task _blink;
};

}  // namespace scene
