#include "scene/core/ReviseMesh.h"

#include "data/SqlMgr.h"
#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "geometry/UVMapper.h"
#include "models/UserModel.h"
#include "scene/board/MeshUtils.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "util/Util.h"

using board::MeshUtils, board::TextureUtil;
using data::SqlMgr;
using engine::PointerEvent;
using records::ApplyBoard, records::BoardOrigin, records::MeshInfo, records::SchemeType;

namespace scene {

namespace {

const QString kColour = QStringLiteral("_Color"), kPicture = QStringLiteral("_MainTex");
constexpr float kFurthest = 20;  // metres that a picture is ever moved
const QColor kBlink(0xFF, 0xF1, 0xBE);  // paler than the light under a stone that is dragged

// The vector between a and b that goes as far along each as told.
QVector3D Between(QVector3D a, QVector3D b, float alongA, float alongB) {
    const float aa = a.lengthSquared(), bb = b.lengthSquared(), ab = QVector3D::dotProduct(a, b);
    const float area = aa * bb - ab * ab;
    if (area <= 1e-12f * aa * bb) return {};
    return (a * (alongA * bb - alongB * ab) + b * (alongB * aa - alongA * ab)) / area;
}

using Corners = std::array<quint32, 3>;

float Area(const engine::Mesh& mesh, Corners corners) {
    const auto& points = mesh.Vertices();
    const auto [i, j, k] = corners;
    return QVector3D::crossProduct(points[j] - points[i], points[k] - points[i]).length();
}

// How u and v change with the place on that triangle.
std::pair<QVector3D, QVector3D> Slope(const engine::Mesh& mesh, const std::vector<QVector2D>& uv, Corners corners) {
    const auto& points = mesh.Vertices();
    const auto [i, j, k] = corners;
    const QVector3D a = points[j] - points[i], b = points[k] - points[i];
    const QVector2D alongA = uv[j] - uv[i], alongB = uv[k] - uv[i];
    return {Between(a, b, alongA.x(), alongB.x()), Between(a, b, alongA.y(), alongB.y())};
}

template <class F>
void EachTriangle(const engine::Mesh& mesh, F&& visit) {
    for (const auto& indices : mesh.SubMeshes()) {
        for (size_t t = 0; t + 2 < indices.size(); t += 3) visit(Corners{indices[t], indices[t + 1], indices[t + 2]});
    }
}

// "Floor-display" has the shadows of the furniture, "Floor-Hide" shows while it is taken away: to the user it is one floor.
bool IsTwin(const QString& one, const QString& other) {
    const auto plain = [](QString name) { return name.replace(QStringLiteral("-display"), QStringLiteral("-Hide")); };
    return one != other && plain(one) == plain(other);
}

}  // namespace

ReviseMesh::ReviseMesh(Node* node, ReviseType type, bool customShader)
    : PointerTarget(node),
      _reviseType(type),
      _customShader(customShader),
      _fullName(node->FullName()) {
    _inGroup = type == ReviseType::Max3dGenMesh && CheckName(ModelNamingRules::Group);
    node->hitByRays = true;
    if (node->GetMaterial()) _ownPicture = node->GetMaterial()->GetTexture();
}

void ReviseMesh::SaveMaterialTexture() {
    const QString name = _ownPicture ? _ownPicture->Name() : QString();
    const QString scene = SceneMgr::Instance().Scene().id;
    _applyBoard = ApplyBoard{};
    _applyBoard._schemeType = SchemeType::Tiling;
    _applyBoard.hash = name;
    _applyBoard.texUrl = util::PathIn(util::Util::ScenePath(), scene, name + QStringLiteral(".jpg"));
    const auto pictures = SqlMgr::Instance().QueryList<data::TSceneBasePicture>(
        QStringLiteral("select * from TSceneBasePicture where scene_id = ? and pic = ? limit 1"), {scene, name});
    if (!pictures.empty()) {
        const data::TSceneBasePicture& picture = pictures.front();
        _ownSize = {picture.width, picture.height};
        if (const auto product = SqlMgr::Instance().Find<data::TProduct>(QString::number(picture.prod_id))) {
            _applyBoard.id = product->id;
            _applyBoard.name = product->name;
        }
    }
    _applyBoard.width = _ownSize.width();
    _applyBoard.height = _ownSize.height();
    SaveCurrentMeshInfo();
    _own = _under = _lastMeshInfo;
}

std::vector<ReviseMesh*> ReviseMesh::Together() {
    const Node* parent = GetNode()->ParentNode();
    const bool isGrouped = _inGroup && !SceneMgr::Instance()._isSceneSplited;
    std::vector<ReviseMesh*> group{this};
    for (const Node* node : parent ? parent->Children() : std::vector<Node*>()) {
        auto mesh = engine::GetComponent<ReviseMesh>(node);
        if (mesh && mesh != this && ((isGrouped && mesh->_inGroup) || IsTwin(_fullName, mesh->_fullName))) group.push_back(mesh);
    }
    return group;
}

MeshInfo ReviseMesh::CurrMeshInfo() const {
    return {_applyBoard, _moveDelta, _degree, _fullName, _hide, IsRough()};
}

void ReviseMesh::PutBoardCommand() {
    UndoRedoMgr::Instance().PutCommand(std::make_shared<BoardCmd>(_lastMeshInfo, this));
}

void ReviseMesh::SetBoard(ApplyBoard board, float degree) {
    _applyBoard = std::move(board);
    // On furniture the grain runs along the longer side.
    const bool isUpright = SceneMgr::Instance().IsFurniture() && !IsPiece() && _applyBoard.width < _applyBoard.height;
    _degree = isUpright ? degree + (GetLayout().isFlat ? 90 : 45) : degree;
    Reset();
    SetColor(Qt::white);
}

void ReviseMesh::ChangeBoard(ApplyBoard board, float degree) {
    SaveCurrentMeshInfo();
    _under = _lastMeshInfo;
    SetBoard(std::move(board), degree);
    PutBoardCommand();
    if (engine::Inject<models::IUserModel>()->SceneGuide() == 27) engine::Events::Broadcast("ApplyPieceProductEnd");
}

void ReviseMesh::ChangeSchemeType(SchemeType scheme, int pavingStyle) {
    SaveCurrentMeshInfo();
    _applyBoard._schemeType = scheme;
    _applyBoard.paving_style = pavingStyle;
    _applyBoard.crossLineColor = records::GraniteSettingData::Instance().crossLineColor;
    Reset();
    PutBoardCommand();
}

// The board as its scheme wants it, in the middle of the surface.
void ReviseMesh::Reset() {
    if (_applyBoard._schemeType == SchemeType::StretchAll_All) TextureUtil::PavingMethod(_applyBoard, _ownSize);
    _moveDelta = {};
    ShowBoard();
}

void ReviseMesh::Revert(const MeshInfo& info) {
    _applyBoard = info.board;
    _degree = info.rotateDegree;
    _moveDelta = info.boardDisplacement;
    // Older designs leave it to the wall how its middle is laid.
    const bool isWhole = _applyBoard._schemeType == SchemeType::StretchAll_All && !_applyBoard.isRotateImg;
    if (isWhole && _applyBoard.paving_style == 0) {
        _applyBoard.paving_style = SceneMgr::Instance().PavingStyle(*this);
        TextureUtil::PavingMethod(_applyBoard, _ownSize);
    }
    SetColor(Qt::white);
    if (info.isRough.value_or(IsRough()) != IsRough()) SetSurfaceTexture(*info.isRough);
    SetHidden(info._hide);
    if (!_hide) ShowBoard();
}

void ReviseMesh::TakeOff() {
    const auto isSame = [](const ApplyBoard& a, const ApplyBoard& b) {
        return a.origin == b.origin && a.id == b.id && a.texUrl == b.texUrl;
    };
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : Together()) {
        mesh->SaveCurrentMeshInfo();
        mesh->Revert(isSame(mesh->_under.board, mesh->_applyBoard) ? mesh->_own : mesh->_under);
        mesh->PutBoardCommand();
    }
}

void ReviseMesh::ShowBoard() {
    _laid.reset();
    const bool isOwn = _applyBoard.origin == BoardOrigin::DEFAULT;
    const int request = ++_request;
    SceneMgr::Instance()
        .textures.GetBoardTextrue(ShownBoard(), isOwn ? _ownPicture : nullptr)
        .Then(this, [this, request, isOwn](const TexturePtr& picture) {
            const auto material = GetNode()->GetMaterial();
            if (request != _request || !material) return;
            _shown = request;
            if (!picture && !isOwn && material->GetTexture(kPicture)) return;  // what lies there stays
            if (_customShader)
                material->SetShader(_applyBoard.hollow == 1 ? QStringLiteral("Custom/RotateUVs")
                                                            : QStringLiteral("Custom/RotateUVsScene"));
            material->SetTexture(kPicture, picture ? picture : _ownPicture);
            Place();
        });
}

// The picture that the room has there by itself, laid as the room has it.
bool ReviseMesh::IsUntouched(const ApplyBoard& board) const {
    return board.origin == BoardOrigin::DEFAULT && board._schemeType == SchemeType::Tiling;
}

ReviseMesh::Layout ReviseMesh::Lay(const engine::Mesh& mesh, const ApplyBoard& board) const {
    const QSize size = TextureUtil::Shown(board);
    if (!MeshUtils::IsPlaneMesh(GetNode()->GetMesh())) {
        const bool isFitted = size.isEmpty() || SceneMgr::Instance().Scene().function_id == u",31,";
        return {.uv = _ownUv, .picture = size, .isFlat = false, .unit = isFitted ? QSize() : _ownSize};
    }
    if (IsUntouched(board)) return {_ownUv, size};
    return {geometry::UVMapper::MapUV(mesh, GetNode()->LocalToWorld(), {}, size.width(), size.height()), size, !_inGroup};
}

const ReviseMesh::Laid& ReviseMesh::GetLayout() {
    const engine::MeshPtr& mesh = GetNode()->GetMesh();
    if (_mesh != mesh || _shape != mesh->ShapeRevision()) {
        // UVs that were not laid here are the mesh's own.
        if (_mesh != mesh || _uvRevision != mesh->UvRevision()) _ownUv = mesh->Uv();
        _mesh = mesh;
        _shape = mesh->ShapeRevision();
        _uvRevision = mesh->UvRevision();
        _laid.reset();
    }
    if (_laid) return *_laid;
    _laid.emplace(Laid{Lay(*mesh, ShownBoard())});
    if (!_laid->isFlat || _laid->uv.empty() || _laid->uv.size() != mesh->Vertices().size()) return *_laid;

    // On a plane all triangles tell the same; the largest does it best.
    float largest = 0;
    EachTriangle(*mesh, [&](Corners corners) {
        const float area = Area(*mesh, corners);
        if (area <= largest) return;
        largest = area;
        std::tie(_laid->u, _laid->v) = Slope(*mesh, _laid->uv, corners);
    });
    // Not the mean: round a niche or a door there are many corners.
    QVector2D least = _laid->uv[0], most = least;
    for (QVector2D uv : _laid->uv) {
        least = {std::min(least.x(), uv.x()), std::min(least.y(), uv.y())};
        most = {std::max(most.x(), uv.x()), std::max(most.y(), uv.y())};
    }
    const QVector2D way = QVector2D(0.5f, 0.5f) - _laid->middle.value_or((least + most) / 2);
    _laid->centre = Between(_laid->u, _laid->v, way.x(), way.y());
    return *_laid;
}

void ReviseMesh::Place() {
    if (!GetNode()->GetMesh()) return;
    GetLayout().isFlat ? PlaceFlat() : PlaceSolid();
    _uvRevision = _mesh->UvRevision();
}

void ReviseMesh::Refresh() {
    _laid.reset();
    if (_shown == _request) Place();
}

QVector3D ReviseMesh::Moved() {
    // Older designs name the middle by half the size of the board, in millimetres.
    const bool isCentred = _moveDelta.isNull() || _moveDelta.length() > kFurthest;
    return !isCentred ? _moveDelta : GetLayout().isCentred ? GetLayout().centre : QVector3D();
}

void ReviseMesh::PlaceFlat() {
    const Laid& layout = GetLayout();
    if (layout.uv.size() != _mesh->Vertices().size()) return;
    const QVector3D move = Moved();
    const QVector2D shift(QVector3D::dotProduct(layout.u, move), QVector3D::dotProduct(layout.v, move));
    std::vector<QVector2D> uv = layout.uv;
    for (QVector2D& p : uv) p += shift;
    if (_degree != 0)
        uv = MeshUtils::MeshUVRotate(std::move(uv), float(layout.picture.width()), float(layout.picture.height()), _degree);
    _mesh->SetUv(std::move(uv));
}

void ReviseMesh::PlaceSolid() {
    const Laid& layout = GetLayout();
    const int quarters = int(std::lround(_degree / 45)) & 3;
    std::vector<QVector2D> uv = layout.uv;
    for (int i = 0; i < quarters; ++i) {
        for (QVector2D& p : uv) p = {1 - p.y(), p.x()};
    }
    _mesh->SetUv(std::move(uv));
    const auto material = GetNode()->GetMaterial();
    if (!material) return;
    const QSizeF unit = quarters % 2 ? layout.unit.transposed() : layout.unit, picture = layout.picture;
    material->SetScale(kPicture, unit.isEmpty() ? QVector2D(1, 1)
                                                : QVector2D(float(unit.width() / picture.width()), float(unit.height() / picture.height())));
    material->SetOffset(kPicture, Moved().toVector2D());
}

void ReviseMesh::DragMoveUV(QVector3D delta) {
    _moveDelta = Moved() - delta;
    if (_shown == _request) Place();
}

void ReviseMesh::MoveTo(QVector3D displacement) {
    if (displacement == _moveDelta) return;
    _moveDelta = displacement;
    if (_shown == _request) Place();
}

void ReviseMesh::BeginMoving(const PointerEvent& event) {
    _moving = {event.worldPosition, event.worldNormal, {}, {}};
    if (GetLayout().isFlat || _mesh->Uv().empty()) return;
    const auto touched = engine::Raycast({event.worldPosition + event.worldNormal * 0.01f, -event.worldNormal},
                                         {.accept = [this](const Node* node) { return node == GetNode(); }});
    int triangle = 0;
    EachTriangle(*_mesh, [&](Corners corners) {
        if (touched && triangle++ == touched->triangle) std::tie(_moving.u, _moving.v) = Slope(*_mesh, _mesh->Uv(), corners);
    });
}

void ReviseMesh::OnDragMovingTextrue(const PointerEvent& event) {
    // Furniture may lie between the finger and the surface now.
    if (!event.camera) return;
    const auto point = engine::HitPlane(event.camera->ScreenRay(event.position), _moving.point, _moving.normal);
    if (!point) return;
    const QVector3D way = GetNode()->ToLocal(*point) - GetNode()->ToLocal(_moving.point);
    _moving.point = *point;
    const auto material = GetNode()->GetMaterial();
    if (GetLayout().isFlat || !material) return DragMoveUV(way);
    const QVector2D shift(QVector3D::dotProduct(_moving.u, way), QVector3D::dotProduct(_moving.v, way));
    DragMoveUV(QVector3D(shift * material->Scale(kPicture)));
}

void ReviseMesh::RotateMeshUV(float degrees) {
    _degree = std::fmod(_degree + degrees, 360.0f);
    if (_shown == _request) Place();
}

void ReviseMesh::SetHidden(bool hidden) {
    if (std::exchange(_hide, hidden) != hidden) GetNode()->SetActive(!hidden);
}

void ReviseMesh::Hide() {
    const UndoRedoMgr::Step step;
    const auto hide = [](ReviseMesh* mesh) {
        mesh->SaveCurrentMeshInfo();
        mesh->SetHidden(true);
        mesh->PutBoardCommand();
    };
    const Node* set = CheckName(ModelNamingRules::DeleteSet) ? GetNode()->ParentNode() : nullptr;
    if (!set) return hide(this);
    for (const Node* node : set->Children()) {
        if (auto mesh = engine::GetComponent<ReviseMesh>(node)) hide(mesh);
    }
}

void ReviseMesh::SetColor(QColor colour) {
    if (const auto material = GetNode()->GetMaterial()) material->SetColour(kColour, colour);
}

bool ReviseMesh::IsRough() const {
    const auto material = GetNode()->GetMaterial();
    return material && material->GetFloat(QStringLiteral("_Height")) > 0;
}

void ReviseMesh::SetSurfaceTexture(bool isRough) {
    const auto material = GetNode()->GetMaterial();
    if (!material) return;
    static const TexturePtr relief = engine::Texture::FromFile(QStringLiteral(":/Paving/lichithsurface.png"));
    material->SetTexture(QStringLiteral("_HeightTex"), relief);
    material->SetFloat(QStringLiteral("_Height"), isRough ? 1 : 0);
}

void ReviseMesh::SetMattefaceTexture(bool isPolished) {
    if (const auto material = GetNode()->GetMaterial())
        material->SetFloat(QStringLiteral("_Smoothness"), isPolished ? 1 : 0.4f);
}

void ReviseMesh::Flicker(bool on, bool continuous) {
    _blink.Stop();
    SetColor(Qt::white);
    if (on) _blink = Blink(continuous ? 2 : 0.3);
}

void ReviseMesh::FlickOnce(double seconds) {
    _blink.Stop();
    _blink = Blink(seconds);
}

engine::Task ReviseMesh::Blink(double seconds) {
    for (double past = 0; past < seconds; past += 0.4) {
        SetColor(kBlink);
        co_await engine::Seconds{0.2};
        SetColor(Qt::white);
        co_await engine::Seconds{0.2};
    }
}

void ReviseMesh::OnPointerClick(const PointerEvent& event) {
    SceneMgr::Instance()._operateSystem.OnClick(event, *this);
}
void ReviseMesh::OnBeginDrag(const PointerEvent& event) {
    SceneMgr::Instance()._operateSystem.OnBeginDrag(event, *this);
}
void ReviseMesh::OnDrag(const PointerEvent& event) { SceneMgr::Instance()._operateSystem.OnDrag(event, *this); }
void ReviseMesh::OnEndDrag(const PointerEvent& event) { SceneMgr::Instance()._operateSystem.OnEndDrag(event, *this); }

}  // namespace scene
