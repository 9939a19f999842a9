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

// The vector between a and b that goes as far along each as told.
QVector3D Between(QVector3D a, QVector3D b, float alongA, float alongB) {
    const float aa = a.lengthSquared(), bb = b.lengthSquared(), ab = QVector3D::dotProduct(a, b);
    const float area = aa * bb - ab * ab;
    if (area <= 1e-12f * aa * bb) return {};
    return (a * (alongA * bb - alongB * ab) + b * (alongB * aa - alongA * ab)) / area;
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
      _isPlane(MeshUtils::IsPlaneMesh(node->GetMesh())),
      _fullName(node->FullName()) {
    _inGroup = type == ReviseType::Max3dGenMesh && CheckName(ModelNamingRules::Group);
    node->hitByRays = true;
    if (node->GetMesh()) _defaultUV = node->GetMesh()->Uv();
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

void ReviseMesh::ChangeBoard(ApplyBoard board, float degree) {
    SaveCurrentMeshInfo();
    _applyBoard = std::move(board);
    // On furniture the grain runs along the longer side.
    const bool isUpright = SceneMgr::Instance().IsFurniture() && _applyBoard.width < _applyBoard.height;
    _degree = isUpright ? degree + (_isPlane ? 90 : 45) : degree;
    Reset();
    PutBoardCommand();
    SetColor(Qt::white);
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
    _moveDelta = !_isPlane || _inGroup || IsUntouched() ? QVector3D() : Centred();
    ShowBoard();
}

void ReviseMesh::Revert(const MeshInfo& info) {
    SetHidden(info._hide);
    if (_hide) return;
    _applyBoard = info.board;
    _degree = info.rotateDegree;
    _moveDelta = info.boardDisplacement;
    SetColor(Qt::white);
    if (info.isRough != IsRough()) SetSurfaceTexture(info.isRough);
    ShowBoard();
}

void ReviseMesh::RevertLast() {
    const UndoRedoMgr::Step step;
    for (ReviseMesh* mesh : Together()) {
        const MeshInfo last = mesh->_lastMeshInfo;
        mesh->SaveCurrentMeshInfo();
        mesh->Revert(last);
        mesh->PutBoardCommand();
    }
}

void ReviseMesh::ShowBoard() {
    const bool isOwn = _applyBoard.origin == BoardOrigin::DEFAULT;
    const int request = ++_request;
    SceneMgr::Instance()
        .textures.GetBoardTextrue(_applyBoard, _applyBoard._schemeType, isOwn ? _ownPicture : nullptr)
        .Then(this, [this, request, isOwn](const TexturePtr& picture) {
            const auto material = GetNode()->GetMaterial();
            if (request != _request || !material) return;
            _shown = request;
            if (!picture && !isOwn) return;  // what lies there stays
            if (_customShader)
                material->SetShader(_applyBoard.hollow == 1 ? QStringLiteral("Custom/RotateUVs")
                                                            : QStringLiteral("Custom/RotateUVsScene"));
            material->SetTexture(kPicture, picture);
            Place();
        });
}

// The picture that the room has there by itself, laid as the room has it.
bool ReviseMesh::IsUntouched() const {
    return _applyBoard.origin == BoardOrigin::DEFAULT && _applyBoard._schemeType == SchemeType::Tiling;
}

// The move that stands for the middle, whatever the surface.
QVector3D ReviseMesh::Centred() const {
    const QSize size = TextureUtil::Shown(_applyBoard);
    return QVector3D(float(size.width() / 2), float(size.height() / 2), 0);
}

const ReviseMesh::Layout& ReviseMesh::GetLayout() {
    const QSize size = TextureUtil::Shown(_applyBoard);
    if (!_layout.uv.empty() && _layout.size == size && _layout.isUntouched == IsUntouched()) return _layout;
    const engine::Mesh& mesh = *GetNode()->GetMesh();
    _layout = {};
    _layout.size = size;
    _layout.isUntouched = IsUntouched();
    _layout.uv = _layout.isUntouched ? _defaultUV
                                     : geometry::UVMapper::MapUV(mesh, GetNode()->LocalToWorld(), {}, size.width(), size.height());
    if (_layout.uv.size() != mesh.Vertices().size()) return _layout;

    // On a plane all triangles tell the same; the largest does it best.
    float largest = 0;
    const auto& points = mesh.Vertices();
    for (const auto& triangles : mesh.SubMeshes()) {
        for (size_t t = 0; t + 2 < triangles.size(); t += 3) {
            const auto [i, j, k] = std::tuple(triangles[t], triangles[t + 1], triangles[t + 2]);
            const QVector3D a = points[j] - points[i], b = points[k] - points[i];
            const float area = QVector3D::crossProduct(a, b).lengthSquared();
            if (area <= largest) continue;
            largest = area;
            const QVector2D alongA = _layout.uv[j] - _layout.uv[i], alongB = _layout.uv[k] - _layout.uv[i];
            _layout.u = Between(a, b, alongA.x(), alongB.x());
            _layout.v = Between(a, b, alongA.y(), alongB.y());
        }
    }
    QVector2D sum;
    for (QVector2D uv : _layout.uv) sum += uv;
    const QVector2D way = QVector2D(0.5f, 0.5f) - sum / float(_layout.uv.size());
    _layout.centre = Between(_layout.u, _layout.v, way.x(), way.y());
    return _layout;
}

void ReviseMesh::Place() {
    if (!GetNode()->GetMesh()) return;
    _isPlane ? PlaceFlat() : PlaceSolid();
}

QVector3D ReviseMesh::Moved() {
    const bool isCentred = !_inGroup && !IsUntouched() && (_moveDelta.isNull() || _moveDelta == Centred());
    return _isPlane && isCentred ? GetLayout().centre : _moveDelta;
}

void ReviseMesh::PlaceFlat() {
    const Layout& layout = GetLayout();
    if (layout.uv.size() != _defaultUV.size()) return;
    const QVector3D move = Moved();
    const QVector2D shift(QVector3D::dotProduct(layout.u, move), QVector3D::dotProduct(layout.v, move));
    std::vector<QVector2D> uv = layout.uv;
    for (QVector2D& p : uv) p += shift;
    if (_degree != 0) uv = MeshUtils::MeshUVRotate(std::move(uv), float(layout.size.width()), float(layout.size.height()), _degree);
    GetNode()->GetMesh()->SetUv(std::move(uv));
}

// Solid things keep their own UVs; the picture is scaled to its true size, and turned by quarters.
void ReviseMesh::PlaceSolid() {
    const int quarters = int(std::lround(_degree / 45)) & 3;
    std::vector<QVector2D> uv = _defaultUV;
    for (int i = 0; i < quarters; ++i) {
        for (QVector2D& p : uv) p = {1 - p.y(), p.x()};
    }
    GetNode()->GetMesh()->SetUv(std::move(uv));
    const auto material = GetNode()->GetMaterial();
    if (!material) return;
    const QSizeF own = quarters % 2 ? _ownSize.transposed() : _ownSize, shown = TextureUtil::Shown(_applyBoard);
    const bool isFitted = shown.isEmpty() || SceneMgr::Instance().Scene().function_id == u",31,";
    material->SetScale(kPicture, isFitted ? QVector2D(1, 1)
                                          : QVector2D(float(own.width() / shown.width()), float(own.height() / shown.height())));
    material->SetOffset(kPicture, _moveDelta.toVector2D());
}

void ReviseMesh::DragMoveUV(QVector3D delta) {
    _moveDelta = Moved() - delta;
    if (_shown == _request) Place();
}

void ReviseMesh::Follow(const ReviseMesh& other) {
    if (&other == this) return;
    _moveDelta = other._moveDelta;
    if (_shown == _request) Place();
}

void ReviseMesh::OnDragMovingTextrue(const PointerEvent& event) {
    if (!_isPlane) return DragMoveUV(QVector3D(event.delta * 0.02f));
    // Furniture may lie between the finger and the surface now.
    if (!event.camera) return;
    const auto point = engine::HitPlane(event.camera->ScreenRay(event.position), _lastDrag.point, _lastDrag.normal);
    if (!point) return;
    DragMoveUV(GetNode()->ToLocal(*point) - GetNode()->ToLocal(_lastDrag.point));
    _lastDrag.point = *point;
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
        SetColor(Qt::yellow);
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
