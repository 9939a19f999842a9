#include "tools/matching/MultiPieceView.h"

#include <QDebug>

#include "engine/core/Worker.h"
#include "engine/scene/Pointer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Toggle.h"
#include "models/Moments.h"
#include "models/ToolWork.h"
#include "scene/core/SceneMgr.h"
#include "tools/HelpFilm.h"
#include "tools/PhotoSlab.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"
#include "util/UserDataModel.h"

using engine::Child, engine::TexturePtr, engine::UIButton, engine::UIInput;
using records::PieceType, records::SceneProduct, records::TextrueProcessType;
using ui::TipsBox;

namespace tools {

namespace {

constexpr double kMostZoom = 2.5;
constexpr int kShown = 1632;  // pixels of a slab on the page: enough to be sharp when zoomed in

struct Layout {
    const char* toggle;
    PieceType type;
    QString name;
};
const Layout kLayouts[]{{"Two_Hor", PieceType::TWO_HOR, "左右双拼"},
                        {"Two_Ver", PieceType::TWO_VER, "上下双拼"},
                        {"Three_Hor", PieceType::THREE_HOR, "三张横拼"},
                        {"Three_Ver", PieceType::THREE_VER, "三张叠拼"},
                        {"Four", PieceType::FOUR, "四拼"}};

// Recognises two fingers on the canvas that move apart or together. A palm beside the canvas does not count.
class PinchZoom : public engine::Component {
 public:
    explicit PinchZoom(MultiPieceView* view) : Component(view, UpdateHook), _view(view) {}

 private:
    void Update() override {
        const QQuickItem* canvas = Child(_view, u"Bg/Canvas");
        auto touches = engine::Pointers::Touches();
        std::erase_if(touches, [canvas](const engine::Touch& touch) {
            return !canvas->contains(engine::Screen::ToItem(touch.position, canvas));
        });
        const bool isPinch =
            touches.size() == 2 && std::none_of(touches.begin(), touches.end(), [](const engine::Touch& touch) {
                return touch.phase == engine::Touch::Phase::Ended;
            });
        if (isPinch) {
            const double apart = std::max(1.0f, touches[0].position.distanceToPoint(touches[1].position));
            if (_from == 0) {
                _from = apart;
                _view->BeginZoom();
            }
            _view->Zoom(apart / _from);
        } else if (_from > 0) {
            _from = 0;
            _view->EndZoom();
        }
    }
    MultiPieceView* _view;
    double _from = 0;  // distance of the fingers at the beginning; 0 without a pinch
};

}  // namespace

void MultiPieceView::OnCreate() {
    new PinchZoom(this);
    WireLayouts();
    WireActions();
    WireSize(true);
    WireSize(false);
    auto area = new PreviewTextArea(Child(this, u"Bg/Canvas"),
                                    [this](const SceneProduct& product) { Read(_selected, product); });
    area->HearTaps();
    ChangePieceType(PieceType::TWO_HOR);
    engine::Inject<models::ToolWork>()->Begin([this] { return models::ToolWork::Draft{Made()}; });
}

QString MultiPieceView::Made() const {
    if (!HasProduct()) return {};
    QString made;
    QDebug words(&made);
    words << int(_match.Type()) << Crop();
    for (int i = 0; i < _match.Count(); ++i) {
        const SplicedPiece& piece = _match.At(i);
        words << (piece.picture ? piece.picture->Image().cacheKey() : 0) << piece.turn.quarters << piece.turn.mirrored
              << piece.zoom << _match.Holder(i);
    }
    return made;
}

void MultiPieceView::InitView(bool shortCut) {
    _shortCut = shortCut;
    for (const QStringView button : {u"Bg/Btn_Help", u"Video/Btn_Help"}) {
        WireHelpFilm(Child<UIButton>(this, button), "DHvideo", "对花教学视频",
                     shortCut ? records::VideoSource::ShortcutPiece : records::VideoSource::ScenePiece,
                     [this] { Track("观看小工具对花-帮助视频", "观看场景对花-帮助视频"); });
    }
    GuideNewcomer();
    Q_EMIT changed();
}

// Shows the film on the first visit. On the first few visits, the hint on the empty canvas blinks.
void MultiPieceView::GuideNewcomer() {
    if (models::IsLed()) return;
    if (util::UserDataModel::Guide().multiPieceVideo > 0) return Hint();
    util::UserDataModel::Shown(&util::BeginnerGuide::multiPieceVideo);
    auto film = Child(this, u"Video");
    film->setVisible(true);
    Child<UIButton>(film, u"Frame/Close")->SetOnClick([this, film] {
        film->setVisible(false);
        Hint();
    });
}

void MultiPieceView::Hint() {
    constexpr int kHints = 3;
    if (util::UserDataModel::Guide().multiPieceHint >= kHints) return;
    util::UserDataModel::Shown(&util::BeginnerGuide::multiPieceHint);
    _hinting = true;
    Q_EMIT changed();
}

void MultiPieceView::WireLayouts() {
    for (const Layout& layout : kLayouts) {
        auto toggle = Child<engine::UIToggle>(this, QStringLiteral("Bg/PieceTypeGroup/%1").arg(layout.toggle));
        toggle->SetOnCheck(
            [this, &layout](bool on) {
                if (!on) return;
                if (layout.type == PieceType::FOUR) Tell(models::Moment::FourMatched);
                Track("选中小工具对花-" + layout.name, "选中场景对花-" + layout.name);
                ChangePieceType(layout.type);
            },
            layout.type == PieceType::TWO_HOR);
    }
}

QString MultiPieceView::LayoutName() const {
    const auto layout = std::find_if(std::begin(kLayouts), std::end(kLayouts),
                                     [this](const Layout& l) { return l.type == _match.Type(); });
    return layout == std::end(kLayouts) ? "花片" : layout->name;
}

void MultiPieceView::WireActions() {
    const auto wire = [this](const char* name, std::function<void()> click) {
        Child<UIButton>(this, QStringLiteral("Bg/%1").arg(name))->SetOnClick(std::move(click));
    };
    const std::tuple<const char*, TextrueProcessType, QString> turns[] = {
        {"Btn_LR", TextrueProcessType::LR, "左右镜像"},
        {"Btn_UD", TextrueProcessType::UD, "上下镜像"},
        {"Btn_Rotate", TextrueProcessType::CW90, "旋转产品"}};
    for (const auto& [name, type, label] : turns) {
        wire(name, [this, type = type, label = label] {
            Track("点击小工具对花-" + label, "点击场景对花-" + label);
            ProcessAction(type);
        });
    }
    wire("Btn_Album", [this] {
        Track("点击小工具对花-相机按钮", "点击场景对花-相机按钮");
        PickPhotoSlab(this, [this](const SceneProduct& slab, const TexturePtr& picture) {
            Track("在小工具导入外部图片到对花预览区", "在场景导入外部图片到对花预览区");
            ImportProduct(slab, picture);
        });
    });
    wire("Buttons/Btn_Close", [this] {
        engine::Inject<models::ToolWork>()->AskToLeave([view = QPointer(this)] {
            engine::Events::Broadcast(scene::ProcessOver, records::ProductProcessType::Piece);
            ui::ViewManager::Instance().Close(view);
        });
    });
    const std::pair<const char*, Use> uses[] = {
        {"Btn_Save", Use::Save}, {"Button_Apply", Use::Tile}, {"Button_ApplySingle", Use::Single}};
    for (const auto& [name, use] : uses) {
        wire(("Buttons/" + QByteArray(name)).constData(), [this, use = use] {
            // A single slab without a stone may be laid in the room first, and get its stone there.
            const bool isBare = use == Use::Single && _match.Type() == PieceType::ONE;
            if (!isBare && !CheckProduct()) return;
            _saveAction(use);
        });
    }
    wire("Buttons/Button_Share", [this] {
        if (CheckProduct()) _shareAction();
    });
}

void MultiPieceView::WireSize(bool isWidth) {
    auto field = Child<UIInput>(this, isWidth ? u"Bg/Canvas/Width" : u"Bg/Canvas/Height");
    (isWidth ? _widthIfd : _heightIfd) = field;
    field->SetOnEndEidt([this, isWidth](const QString& text) {
        const QSize least = _match.LeastSize();
        const int size = text.toInt(), smallest = isWidth ? least.width() : least.height();
        QSize crop = _match.CropSize();
        if (size < smallest) {
            TipsBox::CreatTipbox(
                QStringLiteral("输入的信息不能为空或为0，最小%1为%2mm").arg(isWidth ? "宽度" : "高度").arg(smallest));
        } else if (size != (isWidth ? crop.width() : crop.height())) {
            Track("修改小工具对花尺寸", "修改对花尺寸");
            isWidth ? crop.setWidth(size) : crop.setHeight(size);
            _match.SetCropSize(crop);
        }
        Refresh();
    });
}

bool MultiPieceView::CheckProduct() const {
    if (!HasProduct()) TipsBox::CreatTipbox("请先拖拽一个产品初始化", "提示");
    return HasProduct();
}

void MultiPieceView::ChangePieceType(PieceType type) {
    Splicing match(type);
    if (HasProduct()) match.Fill(_match.Main(), _match.MainPicture());
    _match = match;
    _selected = -1;
    for (UIInput* field : {_widthIfd, _heightIfd}) field->SetInteractable(type != PieceType::ONE);
    for (PieceItem* piece : _pieces) engine::Destroy(piece);
    _pieces.clear();
    for (int i = 0; i < _match.Count(); ++i) {
        auto piece =
            engine::Templates::Create<PieceItem>("UI/Scene3D/Item/Item_Piece", Child(this, u"Bg/Canvas/Pieces"));
        connect(piece, &PieceItem::tapped, this, [this, i] { ClickPiece(i); });
        connect(piece, &PieceItem::moving, this, [this](bool on) { Refresh(on); });
        connect(piece, &PieceItem::moved, this, [this, i](QPointF by) {
            _match.At(i).move += by;
            Refresh(true);
        });
        new PreviewTextArea(piece, [this, i](const SceneProduct& product) { Read(IsSelecting() ? i : -1, product); });
        _pieces.push_back(piece);
    }
    ShowPictures();
    Refresh();
}

void MultiPieceView::ImportProduct(const SceneProduct& product, const TexturePtr& picture) {
    Import(_selected, product, picture);
}

// Reads the stone for this piece, or for all of them (-1), whichever the user selects meanwhile. Another layout is
// filled with the main stone, as if the piece had had its own already.
void MultiPieceView::Read(int piece, const SceneProduct& product) {
    ReadStone(this, product, [this, piece, type = _match.Type()](const SceneProduct& slab, const TexturePtr& picture) {
        if (piece < 0 || type == _match.Type()) Import(piece, slab, picture);
    });
}

void MultiPieceView::Import(int piece, const SceneProduct& product, const TexturePtr& picture) {
    // A finger that is moving the old slab must not move the new one.
    for (PieceItem* old : _pieces) {
        if (piece < 0 || old == _pieces[size_t(piece)]) old->OnFingerTaken();
    }
    if (piece >= 0)
        _match.Replace(piece, product, picture);
    else
        _match.Fill(product, picture);
    Tell(models::Moment::StoneMatched);
    ShowPictures();
    Refresh();
}

void MultiPieceView::ClickPiece(int piece) {
    if (!HasProduct()) return;
    _selected = _selected == piece ? -1 : piece;
    const QString state = IsSelecting() ? "选中" : "取消";
    Track("在小工具点击对花预览区单个产品-" + state, "在场景点击对花预览区单个产品-" + state);
    Refresh();
}

void MultiPieceView::ProcessAction(TextrueProcessType type) {
    if (!CheckProduct()) return;
    IsSelecting() ? _match.Process(_selected, type) : _match.Process(type);
    Refresh();
}

// Makes only one small picture for each stone.
void MultiPieceView::ShowPictures() {
    for (int i = 0; i < _match.Count(); ++i) {
        const TexturePtr& picture = _match.At(i).picture;
        if (!picture) continue;
        engine::OnWorker([image = picture->Image()] {
            return image.width() <= kShown && image.height() <= kShown
                       ? image
                       : image.scaled(kShown, kShown, Qt::KeepAspectRatio, Qt::SmoothTransformation);
        }).Then(_pieces[size_t(i)], [this, i, picture](const QImage& small) {
            if (_match.At(i).picture == picture)
                Child<engine::Picture>(_pieces[size_t(i)], u"Picture")->SetImage(small);
        });
    }
}

void MultiPieceView::Refresh(bool whole) {
    if (!whole) _match.Settle();
    for (int i = 0; i < _match.Count(); ++i)
        _pieces[size_t(i)]->Place(_match, i, i == _selected, whole && i == _selected);
    const QSize size = _match.CropSize();
    _widthIfd->SetInputText(QString::number(size.width()), true);
    _heightIfd->SetInputText(QString::number(size.height()), true);
    Q_EMIT changed();
}

QList<double> MultiPieceView::Seams() const {
    if (!_match.HasSeams()) return {};
    const double side = IsStacked() ? Canvas().height() : Canvas().width();
    return {side / 3 + _match.Seam(0), side * 2 / 3 - _match.Seam(1)};
}

void MultiPieceView::SetInset(Qt::Edge side, double inset) {
    _match.SetInset(side, inset, true);
    Refresh();
}

void MultiPieceView::SetSeam(int index, double at) {
    const double side = IsStacked() ? Canvas().height() : Canvas().width();
    _match.SetSeam(index, index == 0 ? at - side / 3 : side * 2 / 3 - at);
    Refresh();
}

void MultiPieceView::BeginZoom() {
    for (PieceItem* piece : _pieces) piece->OnFingerTaken();
    if (IsSelecting()) _zoomFrom = _match.At(_selected).zoom;
}

void MultiPieceView::Zoom(double factor) {
    if (!IsSelecting()) return;
    _match.At(_selected).zoom = std::clamp(_zoomFrom * factor, 1.0, kMostZoom);
    Refresh(true);
}

void MultiPieceView::EndZoom() {
    if (!IsSelecting()) return;
    Track("在小工具缩放对花预览区单个产品", "在场景缩放对花预览区单个产品");
    Refresh();
}

void MultiPieceView::SetBusy(bool busy) {
    for (const char* name : {"Btn_Save", "Button_Apply", "Button_ApplySingle"})
        Child<UIButton>(this, QStringLiteral("Bg/Buttons/%1").arg(name))->SetBusy(busy);
}

void MultiPieceView::Track(const QString& shortCut, const QString& scene) const {
    util::AnalyticsMgr::TrackEventWithLabel(_shortCut ? "小工具对花" : "场景内对花", _shortCut ? shortCut : scene);
}

}  // namespace tools
