#include "scene/core/ReviseMesh.h"

#include "data/SqlMgr.h"
#include "net/Arrivals.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/SceneMgr.h"
#include "scene/core/UndoRedoMgr.h"
#include "util/Util.h"

using board::TextureUtil;
using data::SqlMgr;
using engine::PointerEvent;
using records::ApplyBoard, records::BoardOrigin, records::MeshInfo, records::SchemeType;

namespace scene {

namespace {

const QString kColour = QStringLiteral("_Color"), kPicture = QStringLiteral("_MainTex");
const QColor kBlink(0xFF, 0xF1, 0xBE);  // paler than the light under a stone that is dragged

// "Floor-display" has the shadows of the furniture, "Floor-Hide" shows while the furniture is taken away: to the user,
// both are one floor.
bool IsTwin(const QString& one, const QString& other) {
    const auto plain = [](QString name) { return name.replace(QStringLiteral("-display"), QStringLiteral("-Hide")); };
    return one != other && plain(one) == plain(other);
}

// Whether the picture lies in the middle. Older designs store this as half the size of what is repeated, in
// millimetres.
bool IsMiddle(QVector3D moved, const ApplyBoard& board) {
    const int boards = board._schemeType == SchemeType::FourPiece ? 2 : 1;
    return moved == QVector3D(float(boards * board.width / 2), float(boards * board.height / 2), 0);
}

}  // namespace

ReviseMesh::ReviseMesh(Node* node, ReviseType type, bool customShader)
    : PointerTarget(node), _reviseType(type), _customShader(customShader), _fullName(node->FullName()) {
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
    _below = nullptr;
    SaveCurrentMeshInfo();
    _own = _lastMeshInfo;
}

std::vector<ReviseMesh*> ReviseMesh::Together() {
    const Node* parent = GetNode()->ParentNode();
    const bool isGrouped = _inGroup && !SceneMgr::Instance()._isSceneSplited;
    std::vector<ReviseMesh*> group{this};
    for (const Node* node : parent ? parent->Children() : std::vector<Node*>()) {
        auto mesh = engine::GetComponent<ReviseMesh>(node);
        if (mesh && mesh != this && ((isGrouped && mesh->_inGroup) || IsTwin(_fullName, mesh->_fullName)))
            group.push_back(mesh);
    }
    return group;
}

MeshInfo ReviseMesh::CurrMeshInfo() const {
    return {_applyBoard, _moveDelta, _degree, _fullName, _hide, IsRough(), _below};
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
    Change([&] {
        _below = std::make_shared<MeshInfo>(_lastMeshInfo);
        SetBoard(std::move(board), degree);
    });
}

void ReviseMesh::ChangeSchemeType(SchemeType scheme, int pavingStyle) {
    Change([&] {
        _applyBoard._schemeType = scheme;
        _applyBoard.paving_style = pavingStyle;
        _applyBoard.crossLineColor = records::GraniteSettingData::Instance().crossLineColor;
        Reset();
    });
}

// Lays the board as its scheme says, in the middle of the surface.
void ReviseMesh::Reset() {
    if (_applyBoard._schemeType == SchemeType::StretchAll_All) TextureUtil::PavingMethod(_applyBoard, _ownSize);
    _moveDelta = {};
    ShowBoard();
}

void ReviseMesh::Revert(const MeshInfo& info) {
    _applyBoard = info.board;
    _below = info.below;
    _degree = info.rotateDegree;
    _moveDelta = IsMiddle(info.boardDisplacement, _applyBoard) ? QVector3D() : info.boardDisplacement;
    // Older designs do not store the paving style: it follows from the wall.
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
        const auto below = mesh->_below;
        const bool isOther = below && !isSame(below->board, mesh->_applyBoard);
        mesh->Change([&] { mesh->Revert(isOther ? *below : mesh->_own); });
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
            if (!picture && !isOwn) {  // the user has been told to download it again
                for (const auto kind : {net::DownloadType::Product, net::DownloadType::CustomStone})
                    net::FollowArrived(this, kind, [this, request](const QString& id) {
                        if (request == _request && id == _applyBoard.id) ShowBoard();
                    });
            }
            if (!picture && !isOwn && material->GetTexture(kPicture)) return;  // the stone that shows now stays
            if (_customShader)
                material->SetShader(_applyBoard.hollow == 1 ? QStringLiteral("Custom/RotateUVs")
                                                            : QStringLiteral("Custom/RotateUVsScene"));
            material->SetTexture(kPicture, picture ? picture : _ownPicture);
            Place();
        });
}

void ReviseMesh::SetHidden(bool hidden) {
    if (std::exchange(_hide, hidden) == hidden) return;
    GetNode()->SetActive(!hidden);
    // Patterns that hang there are in front of another wall now.
    for (const auto& pattern : SceneMgr::Instance()._hpList) {
        if (pattern) pattern->TakeLight();
    }
    if (hidden && SceneMgr::Instance().Selected() == this) SceneMgr::Select(nullptr);
}

void ReviseMesh::Hide() {
    const UndoRedoMgr::Step step;
    const auto hide = [](ReviseMesh* mesh) { mesh->Change([&] { mesh->SetHidden(true); }); };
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
void ReviseMesh::OnDrag(const PointerEvent& event) {
    SceneMgr::Instance()._operateSystem.OnDrag(event, *this);
}
void ReviseMesh::OnEndDrag(const PointerEvent& event) {
    SceneMgr::Instance()._operateSystem.OnEndDrag(event, *this);
}
void ReviseMesh::OnCancelDrag(const PointerEvent& event) {
    SceneMgr::Instance()._operateSystem.OnCancelDrag(event, *this);
}

}  // namespace scene
