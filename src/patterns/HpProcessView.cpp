#include "patterns/HpProcessView.h"

#include <QPainter>
#include <QPainterPath>

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "scene/shortcuts/Bands.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/ModelView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using engine::Child, engine::UIButton;
using records::HpData, records::HpInfo, records::HpType, records::SceneProduct, records::SchemeType;
using scene::BandsOf, scene::ShowBands, scene::WireBands;
using tools::ItemProcessProdcutSelect;

namespace patterns {

namespace {

constexpr float kFilled = 0.97f;  // the part of the preview that the pattern fills

QString Word(int bands) {
    return bands ? QString(QStringLiteral("单双三").at(bands - 1)) : QString();
}

// The kind that a built-in scheme makes, by its type.
HpType TypeOf(const models::ProcessProduct& scheme) {
    switch (scheme.type) {
        case 3:
            return HpType::Four;
        case 4:
            return HpType::Five;
        case 5:
            return HpType::HuaPian;
        default:
            return HpType::Three;
    }
}

// The pieces of a pattern, from the centre outwards.
std::vector<Shape> Blocks(const HpData& data) {
    std::vector<Shape> blocks = ShapesOf(data);
    std::reverse(blocks.begin() + 1, blocks.end());
    return blocks;
}

// A small picture that shows where in the pattern a block lies.
QImage Mark(const Shape& block, const HpData& data) {
    QImage mark(104, 104, QImage::Format_RGBA8888);
    mark.fill(Qt::transparent);
    QPainter painter(&mark);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.translate(QRectF(mark.rect()).center());
    const double scale = mark.width() / std::max(data.width, data.height);
    painter.scale(scale, scale);
    painter.fillRect(QRectF(-data.width / 2, -data.height / 2, data.width, data.height), QColor(0xDD, 0xD9, 0xD3));
    QPainterPath path;
    path.addRect(block.outer);
    path.addRect(block.hole);
    painter.fillPath(path, QColor(0x22, 0x20, 0x1E));
    return mark;
}

}  // namespace

void HpProcessView::OnCreate() {
    Child<UIButton>(this, u"Bg/Bottom/Button_Cancel")->SetOnClick([this] {
        Count("取消应用%1边拨打线");
        if (_listOpen) return ui::ViewManager::Instance().Close(this);  // the scheme keeps its stones
        engine::Inject<models::ToolWork>()->AskToLeave(
            [view = QPointer(this)] { ui::ViewManager::Instance().Close(view); });
    });
    Child<UIButton>(this, u"Bg/Bottom/Button_Apply")->SetOnClick([this] { ApplyProduct(); });
    WireBands(
        this, u"Bg/OutSetting", [this] { return _hp.data(); },
        [this] {
            ShowBands(this, u"Bg/OutSetting", _hp->Data());
            Count("在预览区调整%1边波打线边宽");
        });
}

void HpProcessView::Init(HpInfo info, Pattern* placed, bool standAlone) {
    _placed = placed;
    _standAlone = standAlone;
    _listOpen = !placed && !standAlone;
    info.hpData = std::make_shared<HpData>(*info.hpData);
    HpData& data = *info.hpData;
    data.boardType = records::BoardType::WAVE_GUIDE_CS;
    _bands = BandsOf(data.type);
    _title = _bands ? Word(_bands) + QStringLiteral("边波打") : QStringLiteral("花片");

    auto preview = Child<tools::ModelView>(this, u"Bg/ComposeImg");
    auto model = new scene::Node(data.guid);
    _hp = new HpFlat(model, info);
    data.count = int(Blocks(data).size());
    // Turns the front of the pattern to the viewer.
    model->SetLocalRotation(QQuaternion::fromAxisAndAngle(0, 1, 0, 180));
    const float scale = float(preview->height()) * kFilled / std::max(data.width, data.height) * 1000;
    model->SetLocalScale({scale, scale, scale});
    preview->Show(model);

    SetProducts();
    ShowBands(this, u"Bg/OutSetting", _hp->Data());
    if (placed) Child<UIButton>(this, u"Bg/Bottom/Button_Apply")->SetText(QStringLiteral("修改"));
    Q_EMIT changed();
    Count("打开%1边拨打线");
}

// The work as text. It leaves out the preview's place and names, which say nothing.
models::ToolWork::Draft HpProcessView::Made() const {
    HpInfo info = _hp->HPInfo();
    info.position = info.angle = {};
    info.hpData->guid.clear();
    for (records::MeshInfo& piece : info.dict) piece.fullName.clear();
    return {engine::WriteJson(info)};
}

void HpProcessView::SetProducts() {
    QQuickItem* row = Child(this, u"Bg/Products");
    const std::vector<Shape> blocks = Blocks(_hp->Data());
    const HpInfo info = _hp->HPInfo();
    for (int i = 0; i < int(blocks.size()); ++i) {
        auto slot = engine::Templates::Create<ItemProcessProdcutSelect>(
            QStringLiteral("UI/Scene3D/Item/Item_ProcessProductSelect"), row);
        const auto fill = [this, name = blocks[i].name](const SceneProduct& product, int) {
            SetComposeTexture(product, name);
        };
        slot->Init(SceneProduct(), fill, {}, i, blocks[i].colour);
        if (const auto& board = info.dict[blocks[i].name].board; !board.id.isEmpty()) slot->Init(board);
        slot->SetMark(Mark(blocks[i], _hp->Data()));
    }
}

void HpProcessView::SetComposeTexture(const SceneProduct& product, const QString& block) {
    for (scene::ReviseMesh* piece : _hp->Pieces()) {
        if (piece->GetNode()->Name() == block) piece->SetBoard(scene::BoardOf(product, SchemeType::Tiling));
    }
    Count("在%1边波打线预览区搭配石材");
}

void HpProcessView::ApplyProduct() {
    Count("应用%1边拨打线");
    const HpInfo info = _hp->HPInfo();
    engine::Inject<models::ToolWork>()->SetKept();
    if (_placed) {
        _placed->SetEdit(info);
        scene::SceneMgr::Select(scene::SceneMgr::Instance().Selected());  // so that the size panel shows the new bands
    } else {
        scene::SceneMgr::Instance()._operateSystem.SetState(scene::OperateType::Hp, info);
    }
    ui::ViewManager::Instance().CloseHighPriority(ui::HpProcessViewUI());
}

void HpProcessView::Count(const char* event) const {
    if (!_bands) return;
    util::AnalyticsMgr::TrackEventWithLabel("场景内水刀功能", QString::fromUtf8(event).arg(Word(_bands)));
}

// An editor that is opened from the list of schemes, or without a room, makes a new pattern; else it changes the
// selected one.
void HpProcessMediator::OnRegister() {
    const bool isNew = _model->InShortcutTool || _model->ProcessType != records::ProductProcessType::Null;
    auto placed = isNew ? nullptr : dynamic_cast<Pattern*>(scene::SceneMgr::Instance().SelectedHp());
    const engine::Inject<models::ToolWork> work;
    const QString name = _model->SeletctProcessProduct.Folder();
    const auto before = work->DraftOf(name);
    HpInfo info{std::make_shared<HpData>()};
    info.hpData->type = TypeOf(_model->SeletctProcessProduct);
    if (placed) {
        info = placed->HPInfo();
    } else if (before) {
        info = engine::ParseJson<HpInfo>(before->made).value_or(info);
        info.hpData->guid = HpData().guid;
    }
    const QString word = Word(std::max(1, BandsOf(info.hpData->type)));
    _session.emplace(records::ProductProcessType::WaveGuide, word + QStringLiteral("边波打线编辑页面"));
    View()->Init(std::move(info), placed, _model->InShortcutTool);
    work->Begin([view = View()] { return view->Made(); }, name);
}

}  // namespace patterns
