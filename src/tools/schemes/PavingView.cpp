#include "tools/schemes/PavingView.h"

#include "engine/scene/Node.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "scene/core/Products.h"
#include "tools/PreviewTextArea.h"
#include "tools/SaveProduct.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"

using engine::Child, engine::Inject, engine::Node, engine::Texture, engine::TexturePtr, engine::UIButton;
using records::ProductProcessType, records::SceneProduct;
using ui::ViewManager;

namespace tools {

namespace {

constexpr int kShown = 702, kSide = 4;  // kShown: units on the page; kSide: number of rows, and of boards in each
constexpr float kJoint = 0.004f;        // share of a board's size
// The block of the first board in each row; every other row begins with half a board.
constexpr int kFirst[kSide] = {0, 2, 2, 0};

Node* Part(const QString& name, const std::vector<QRectF>& boards, QColor colour, float depth, Node* model) {
    std::vector<QVector3D> places;
    engine::Mesh::Indices triangles;
    for (const QRectF& board : boards) {
        for (const quint32 corner : {0u, 1u, 2u, 0u, 2u, 3u}) triangles.push_back(quint32(places.size()) + corner);
        for (const QPointF& corner : {board.topLeft(), board.bottomLeft(), board.bottomRight(), board.topRight()})
            places.emplace_back(float(corner.x() * 2 / kSide - 1), float(corner.y() * 2 / kSide - 1), depth);
    }
    auto mesh = std::make_shared<engine::Mesh>();
    mesh->SetUv(std::vector<QVector2D>(places.size()));
    mesh->SetVertices(std::move(places));
    mesh->SetTriangles(std::move(triangles));
    auto part = new Node(name, model);
    part->SetMesh(mesh);
    part->SetMaterial(std::make_shared<engine::Material>());
    part->GetMaterial()->SetTexture(QStringLiteral("_MainTex"), Texture::Make(1, 1, colour));
    return part;
}

QColor Marker(int block) {
    return util::AppConst::BLOCK_COLORS[kSide - 1 - block];
}

}  // namespace

void PavingView::OnCreate() {
    _shortCut = Inject<models::IProcessModel>()->InShortcutTool;
    _listOpen = ViewManager::Instance().Contains(ui::PaveListViewUI());
    // Slightly more than the visible part, so that the pixels at the edge of the picture are complete.
    const QRectF whole = QRectF(0, 0, kSide, kSide).adjusted(-kJoint, -kJoint, kJoint, kJoint);
    std::array<std::vector<QRectF>, kSide> boards, shifted;
    for (int row = 0; row < kSide; ++row) {
        const bool isShifted = row % 2;
        for (int i = 0; i < kSide + isShifted; ++i) {
            const QRectF board(i - (isShifted ? 0.5 : 0), kSide - 1 - row, 1, 1);
            (isShifted ? shifted : boards)[(kFirst[row] + i) % kSide].push_back(
                board.adjusted(kJoint, kJoint, -kJoint, -kJoint) & whole);
        }
    }
    _model = new Node(QStringLiteral("Gong"));
    PaveModel::Blocks blocks;
    for (int block = 0; block < kSide; ++block) {
        Node* part = Part(QString::number(block + 1), boards[block], Marker(block), 0, _model);
        blocks.push_back({part, Part(QStringLiteral("Shifted"), shifted[block], Marker(block), 0, part)});
    }
    Part(QStringLiteral("Joints"), {whole}, QColor(0x8C, 0x87, 0x80), 1, _model);
    _paveModel = new PaveModel(Child<ModelView>(this, u"Bg/Content/ComposeImg"), _model, blocks);
    _offsets.resize(kSide);
    connect(_paveModel, &PaveModel::moved, this, [this](int block, PaveModel::Offset offset) {
        if (_slots[size_t(block)]->IsFilled()) _offsets[size_t(block)] = offset;
    });
    // On the last part, too, the end of the stone meets its beginning in a joint.
    for (const auto& parts : blocks) _paveModel->Shift(parts.back(), 0.5f / kSide);

    for (int block = 0; block < kSide; ++block) {
        auto slot = engine::Templates::Create<ItemProcessProdcutSelect>(
            QStringLiteral("UI/Scene3D/Item/Item_ProcessProductSelect"),
            Child(this, u"Bg/Content/ProductScrollView/Viewport/Content/Products"));
        slot->Init(
            SceneProduct(), [this](const SceneProduct& product, int index) { Fill(index, product); },
            [this](int index) { _paveModel->TextureSelect(index); }, block, Marker(block));
        _slots.push_back(slot);
    }
    SetSize(_size);
    for (int block = 0; block < kSide; ++block) _slots[size_t(block)]->SetMark(_paveModel->Mark(block));

    Child<UIButton>(this, u"Bg/Bottom/Button_Cancel")->SetOnClick([this] {
        if (_listOpen) return ViewManager::Instance().Close(this);  // the list below keeps its stones
        Inject<models::ToolWork>()->AskToLeave([view = QPointer(this)] { ViewManager::Instance().Close(view); });
    });
    Child<UIButton>(this, u"Bg/Bottom/Btn_Save")->SetOnClick([this] { _handOverAction(false); });
    Child<UIButton>(this, u"Bg/Bottom/Button_Apply")->SetOnClick([this] { _handOverAction(true); });
    const Inject<models::ToolWork> work;
    const QString name = QStringLiteral("paving");
    if (const auto before = work->DraftOf(name)) GoOn(*before);
    work->Begin([this] { return Made(); }, name);
}

models::ToolWork::Draft PavingView::Made() const {
    std::vector<SceneProduct> stones;
    for (const ItemProcessProdcutSelect* slot : _slots) stones.push_back(slot->Data());
    return {engine::WriteJson(stones) + u'\n' + engine::WriteJson(_offsets), _last};
}

void PavingView::GoOn(const models::ToolWork::Draft& before) {
    const QStringList made = before.made.split(u'\n');
    const auto stones = engine::ParseJson<std::vector<SceneProduct>>(made[0]);
    for (int i = 1; stones && i <= kSide; ++i) {
        const size_t block = size_t(before.chosen + i) % kSide;  // the last stone sets the size of the boards
        _slots[block]->SetData((*stones)[block]);
    }
    if (const auto offsets = engine::ParseJson<PaveModel::Offsets>(made.value(1))) _offsets = *offsets;
}

QSizeF PavingView::Patch() const {
    return QSizeF(_size).scaled(kShown, kShown, Qt::KeepAspectRatio);
}

void PavingView::Fill(int block, const SceneProduct& product) {
    _last = block;
    _offsets[size_t(block)] = {};
    ReadStone(this, product, [=, this](const SceneProduct& stone, const TexturePtr& picture) {
        const double before = Scale();
        SetSize({stone._width, stone._height});
        _paveModel->Scale(Scale() / before);
        _paveModel->TextureChange(block, picture, QSizeF(_size) * Scale(), _offsets[size_t(block)]);
        _paveModel->Blink();
    });
}

void PavingView::SetSize(QSize size) {
    _size = size;
    _model->SetLocalScale({float(Patch().width() / 2), float(Patch().height() / 2), 1});
    Q_EMIT changed();
}

// One pixel for each millimetre, but no more than surfaces show.
engine::Async<TexturePtr> PavingView::Picture() {
    const int most = util::AppConst::MAX_TEX_PIXEL();
    const bool isLarge = std::max(_size.width(), _size.height()) > most;
    return _paveModel->Take(isLarge ? _size.scaled(most, most, Qt::KeepAspectRatio) : _size, Patch().height());
}

void PavingView::Save2PhotoBtnOnClick() {
    Picture().Then(this, [](const TexturePtr& picture) {
        if (picture) SavePicture(picture);
    });
}

void PavingView::SetBusy(bool busy) {
    for (const QStringView name : {u"Btn_Save", u"Button_Apply"})
        Child<UIButton>(this, QStringLiteral("Bg/Bottom/%1").arg(name))->SetBusy(busy);
}

void PavingMediator::OnRegister() {
    _session.emplace(ProductProcessType::Pave);
    View()->_handOverAction = [this](bool apply) { HandOver(apply); };
}

engine::Task PavingMediator::HandOver(bool apply) {
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = QStringLiteral("工字");
    product.type = int(records::BoardType::Paving);
    product.width = View()->Size().width();
    product.height = View()->Size().height();
    View()->SetBusy(true);
    const TexturePtr picture = co_await View()->Picture();
    View()->SetBusy(false);
    if (!picture) co_return;
    if (!apply) {
        OpenSaveDialog(ProductProcessType::Pave, product, picture);
        co_return;
    }
    View()->SetBusy(true);
    const bool isApplied = co_await ApplyProduct(this, product, picture, scene::OperateType::TILE);
    View()->SetBusy(false);
    if (isApplied) ViewManager::Instance().CloseHighPriority(ui::PavingViewUI());
}

}  // namespace tools
