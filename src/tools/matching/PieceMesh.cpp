#include "tools/matching/PieceMesh.h"

#include "engine/core/Object.h"
#include "engine/scene/World.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Products.h"
#include "ui/TipsBox.h"

using engine::Node, engine::Task, engine::TexturePtr;
using records::PieceType, records::SceneProduct, records::TextrueProcessType;

namespace tools {

namespace {

const QString kPicture = QStringLiteral("_MainTex"), kTint = QStringLiteral("_Color");

float Sign(float value) {
    return value > 0 ? 1 : value < 0 ? -1 : 0;
}

}  // namespace

void PieceMesh::Init(const SceneProduct& product, QVector2D centre, bool transpose, bool three,
                     TextrueProcessType type) {
    _data = product;
    _centerPosition = centre;
    _transpose = transpose;
    _threePiece = three;
    GetNode()->SetLayer(QStringLiteral("Piece"));
    GetNode()->SetMaterial(std::make_shared<engine::Material>(QStringLiteral("Unlit/Texture")));
    GetNode()->hitByRays = true;
    SetCut(Slab().width(), Slab().height());
    scene::GetScenePrductMaterialTexture(product).Then(this, [=, this](const TexturePtr& picture) {
        _mainTex = picture;
        if (transpose) Process(TextrueProcessType::CCW90);
        Process(type);
    });
}

QSize PieceMesh::Slab() const {
    const QSize size(_data._width, _data._height);
    return _transpose ? size.transposed() : size;
}

void PieceMesh::SetCut(int width, int height) {
    _cut = QSize(width, height).boundedTo(Slab());
    RefreshCut();
}

// Sets the size of the cut, and moves the pieces so that they stay joined.
void PieceMesh::RefreshCut() {
    const QVector2D slab(float(Slab().width()), float(Slab().height())), cut(float(_cut.width()), float(_cut.height()));
    _start = {std::clamp(_start.x(), 0.f, slab.x() - cut.x()), std::clamp(_start.y(), 0.f, slab.y() - cut.y())};
    _centerPosition = cut * QVector2D(Sign(_centerPosition.x()), Sign(_centerPosition.y())) * (_threePiece ? 1 : 0.5f);
    std::vector<QVector3D> places;
    std::vector<QVector2D> uv;
    for (const QVector2D& corner : {QVector2D(0, 0), {0, 1}, {1, 1}, {1, 0}}) {
        places.emplace_back(_centerPosition + cut * (corner - QVector2D(0.5f, 0.5f)));
        uv.push_back((_start + cut * corner) / slab);
    }
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetVertices(std::move(places));
    mesh->SetUv(std::move(uv));
    mesh->SetTriangles({0, 1, 2, 0, 2, 3});
    GetNode()->SetMesh(mesh);
}

void PieceMesh::Process(TextrueProcessType type) {
    if (!_mainTex) return;
    _mainTex = board::TextureUtil::ProcessTextrue(_mainTex, type);
    GetNode()->GetMaterial()->SetTexture(kPicture, _mainTex);
}

void PieceMesh::Transpose(TextrueProcessType type) {
    const QSize turned = Slab().transposed();
    if (_cut.width() > turned.width() || _cut.height() > turned.height()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("尺寸不符，不能旋转"));
        return;
    }
    _transpose = !_transpose;
    Process(type);
    RefreshCut();
}

void PieceMesh::SetSelected(bool selected) {
    _effect.Stop();
    _selected = selected;
    GetNode()->GetMaterial()->SetColour(kTint, Qt::white);
}

void PieceMesh::OnPointerClick(const engine::PointerEvent&) {
    for (PieceMesh* piece : engine::ComponentsBelow<PieceMesh>(GetNode()->ParentNode(), true))
        piece->SetSelected(piece == this);
    _effect = SelectedEffect();
}

Task PieceMesh::SelectedEffect() {
    for (int i = 0; i < 8; ++i) {
        GetNode()->GetMaterial()->SetColour(kTint, Qt::yellow);
        co_await engine::Seconds{0.1};
        GetNode()->GetMaterial()->SetColour(kTint, Qt::white);
        co_await engine::Seconds{0.1};
    }
}

QVector2D PieceMesh::Local(const engine::PointerEvent& event) const {
    return GetNode()->LocalToWorld().inverted().map(event.worldPosition).toVector2D();
}

void PieceMesh::OnBeginDrag(const engine::PointerEvent& event) {
    _lastDragPostion = Local(event);
    _startBefore = _start;
}

void PieceMesh::OnCancelDrag(const engine::PointerEvent&) {
    _start = _startBefore;
    RefreshCut();
}

void PieceMesh::OnDrag(const engine::PointerEvent& event) {
    if (!event.node || event.node->Layer() != GetNode()->Layer()) return;
    const QVector2D at = Local(event);
    _start -= at - std::exchange(_lastDragPostion, at);
    RefreshCut();
}

void PieceTypeExchangeCmd::Execute() {
    const auto type = Arg<PieceType>();
    const auto slab = Arg<SceneProduct>();
    if (!_model->PiectTransParent)
        _model->PiectTransParent = new Node(QStringLiteral("Pieces"), engine::World::Instance().ActiveScene());
    for (const PieceMesh* piece : engine::ComponentsBelow<PieceMesh>(_model->PiectTransParent, true))
        engine::Destroy(piece->GetNode());
    _model->SelectedPieceType = type;

    const bool isTurned = type == PieceType::TWO_HOR_T || type == PieceType::TWO_VER_T || type == PieceType::ANGLE_T;
    const float w = float(isTurned ? slab._height : slab._width), h = float(isTurned ? slab._width : slab._height);
    const auto put = [&](float x, float y, TextrueProcessType picture) {
        auto piece = new PieceMesh(new Node(QStringLiteral("Piece"), _model->PiectTransParent));
        piece->Init(slab, {x, y}, isTurned, type == PieceType::THREE_VER, picture);
    };
    switch (type) {
        case PieceType::TWO_HOR:
        case PieceType::TWO_HOR_T:
            put(-w / 2, 0, TextrueProcessType::Default);
            put(w / 2, 0, TextrueProcessType::LR);
            break;
        case PieceType::TWO_VER:
        case PieceType::TWO_VER_T:
            put(0, h / 2, TextrueProcessType::Default);
            put(0, -h / 2, TextrueProcessType::UD);
            break;
        case PieceType::THREE_VER:
            for (const float y : {0.f, h, -h}) put(0, y, TextrueProcessType::Default);
            break;
        case PieceType::FOUR:
        case PieceType::ANGLE_T:
            put(-w / 2, h / 2, TextrueProcessType::Default);
            put(w / 2, h / 2, TextrueProcessType::LR);
            put(-w / 2, -h / 2, TextrueProcessType::UD);
            put(w / 2, -h / 2, TextrueProcessType::CW180);
            break;
        case PieceType::None:
        case PieceType::THREE_HOR:
        case PieceType::ONE:
            break;
    }
}

void PieceProcessCmd::Execute() {
    const auto type = Arg<TextrueProcessType>();
    for (PieceMesh* piece : engine::ComponentsBelow<PieceMesh>(_model->PiectTransParent, true)) {
        if (!piece->IsSelected() || !piece->MainTexture()) continue;
        return type == TextrueProcessType::CW90 ? piece->Transpose(type) : piece->Process(type);
    }
}

}  // namespace tools
