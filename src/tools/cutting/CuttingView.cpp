#include "tools/cutting/CuttingView.h"

#include <QDebug>

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Picture.h"
#include "models/ToolWork.h"
#include "scene/core/SceneMgr.h"
#include "tools/CropFrame.h"
#include "tools/HelpFilm.h"
#include "tools/PhotoSlab.h"
#include "tools/SaveProduct.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using engine::Child, engine::Texture, engine::TexturePtr, engine::UIButton, engine::UIInput, engine::UIToggle;
using records::GapEffectType, records::GapType, records::SceneProduct;
using ui::TipsBox;

namespace tools {

namespace {

constexpr QSizeF kMax{816, 544};  // largest size of the slab on the page
constexpr int kUsual = 800, kLeast = 100, kGap = 10;
const QStringList kPresets{"500", "600", "800", "1000", "1200"};

struct Look {
    const char* toggle;
    GapType type;
    QString name;
};
const Look kLooks[]{{"Toggle_Flat", GapType::Flat, "平缝"},
                    {"Toggle_Bevel", GapType::Bevel, "斜角"},
                    {"Toggle_Notch", GapType::Notch, "凹槽"}};

struct Way {
    const char* toggle;
    GapEffectType effect;
    bool isTilling;
    QString name, description;
    GapType look;
};
const Way kWays[]{
    {"Toggle_Hor", GapEffectType::Hor, true, "横向拉槽", "制作墙面横向凹槽效果", GapType::Notch},
    {"Toggle_Ver", GapEffectType::Ver, true, "竖向拉槽", "制作墙面竖向凹槽效果", GapType::Notch},
    {"Toggle_Cross", GapEffectType::Cross, true, "连续切割", "按尺寸最大化无序铺装效果", GapType::Flat},
    {"Toggle_CrissCross", GapEffectType::CrissCross, true, "工字切割", "制作工字形无序铺装效果", GapType::Notch},
    {"Toggle_Single", GapEffectType::Cross, false, "单片切割", "拖动选区选取一个区域切割", GapType::Flat}};

const Look& Find(GapType type) {
    return *std::find_if(std::begin(kLooks), std::end(kLooks), [=](const Look& look) { return look.type == type; });
}

const Way& Find(GapEffectType effect, bool isTilling) {
    return *std::find_if(std::begin(kWays), std::end(kWays),
                         [=](const Way& way) { return way.effect == effect && way.isTilling == isTilling; });
}

QString Both(const QString& name) {
    return QStringLiteral("切割-") + name;
}

}  // namespace

void CuttingView::OnCreate() {
    for (const QStringView size : {u"Width", u"Height"}) WireSize(size);
    _widthIfd = Child<UIInput>(this, u"Bg/Content/Size/Width/Ifd");
    _heightIfd = Child<UIInput>(this, u"Bg/Content/Size/Height/Ifd");
    SetSize({kUsual, kUsual});
    WireCuts();
    _gapSlider = Child<engine::UISlider>(this, u"Bg/Content/GapWidth/Slider");
    _gapSlider->SetOnValueChanged([this](double width) { _gapWidth = int(width); });
    ChooseCut(_gapEffectType, _isTilling);
    auto area = new PreviewTextArea(Child(this, u"Bg/Area"), [this](const SceneProduct& product) { Read(product); });
    area->HearTaps();

    const auto wire = [this](QStringView name, std::function<void()> click) {
        Child<UIButton>(this, QStringLiteral("Bg/%1").arg(name))->SetOnClick(std::move(click));
    };
    wire(u"Tools/Btn_Import", [this] {
        Track("点击小工具切割-相机按钮", "点击场景内切割-相机按钮");
        const auto take = [this](const SceneProduct& slab, const TexturePtr& picture) {
            Track("在小工具导入外部图片到切割 预览区", "在场景导入外部图片到切割预览区");
            ProductSelected(slab, picture);
        };
        PickPhotoSlab(this, take, true);
    });
    wire(u"Tools/Btn_RotateCut", [this] { OpenCrop(); });
    wire(u"BtnGroup/Button_Cancel", [this] {
        Track({}, "场景内切割-取消");
        engine::Inject<models::ToolWork>()->AskToLeave([view = QPointer(this)] {
            if (view) view->Leave();
        });
    });
    wire(u"BtnGroup/Btn_Save", [this] {
        if (!CheckSlab("请先选择材质", "提示")) return;
        Track("在小工具尝试保存切割", "在场景内尝试保存切割");
        SaveAction(false);
    });
    wire(u"BtnGroup/Btn_Apply", [this] {
        if (CheckSlab("请先拖动材质到预览区")) SaveAction(true);
    });
    wire(u"BtnGroup/Btn_Share", [this] {
        if (!CheckSlab("请先选择材质", "提示")) return;
        Track("打开小工具-切割-分享页面", {});
        SharePicture(_tex, _data._name, records::ShareSource::ShortcutCut);
    });
    engine::Inject<models::ToolWork>()->Begin([this] { return models::ToolWork::Draft{Made()}; });
}

void CuttingView::InitView(bool shortCut) {
    _shortCut = shortCut;
    Child(this, u"Bg/BtnGroup/Btn_Share")->setVisible(shortCut);
    WireHelpFilm(Child<UIButton>(this, u"Bg/Btn_Help"), "QGvideo", "切割教学视频",
                 shortCut ? records::VideoSource::ShortcutCut : records::VideoSource::SceneCut,
                 [this] { Track("观看小工具切割-帮助视频", "场景内切割-帮助视频"); });
    Q_EMIT changed();
}

void CuttingView::WireSize(QStringView name) {
    const QString path = QStringLiteral("Bg/Content/Size/%1/").arg(name);
    auto field = Child<UIInput>(this, path + "Ifd");
    field->SetOnEndEidt([this, field, isWidth = name == u"Width"](const QString& text) {
        if (text.toInt() < kLeast) {
            TipsBox::CreatTipbox("输入信息不能为空或0，最小值为100mm");
            field->SetInputText(QString::number(isWidth ? UsualSize().width() : UsualSize().height()), true);
        }
        if (CutSize() == _plan.piece) return;
        Track("在小工具修改切割尺寸", "在场景修改切割尺寸");
        RefreshGapImage();
    });
    auto presets = Child<engine::Dropdown>(this, path + "Dropdown_" + name.toString());
    presets->SetNames(kPresets);
    connect(presets, &engine::Dropdown::chosen, this, [this, field](int index) {
        field->SetInputText(kPresets[index], true);
        RefreshGapImage();
    });
}

void CuttingView::WireCuts() {
    for (const Look& look : kLooks) {
        Child<UIToggle>(this, QStringLiteral("Bg/Content/GapType/%1").arg(look.toggle))
            ->SetOnCheck([this, &look](bool on) {
                if (!on) return;
                Track("小工具" + Both(look.name), "场景内" + Both(look.name));
                ChooseGap(look.type);
            });
    }
    for (const Way& way : kWays) {
        Child<UIToggle>(this, QStringLiteral("Bg/CutType/%1").arg(way.toggle))->SetOnCheck([this, &way](bool on) {
            if (!on) return;
            Track("小工具" + Both(way.name), "场景内" + Both(way.name));
            ChooseCut(way.effect, way.isTilling);
            SetSize(UsualSize());
            RefreshGapImage();
        });
    }
}

// A new slab is cut in the usual way, but the user may have chosen another one for it while it was read.
void CuttingView::Read(const SceneProduct& product) {
    const auto way = [this] { return std::pair(_gapEffectType, _isTilling); };
    ReadStone(this, product, [this, way, before = way()](const SceneProduct& slab, const TexturePtr& picture) {
        const auto chosen = way();
        const QSize size = CutSize(), usual = UsualSize();
        ProductSelected(slab, picture);
        if (chosen == before || chosen == way()) return;
        ChooseCut(chosen.first, chosen.second);
        const QSize typed = size.boundedTo(Slab()), own = UsualSize();  // a side that nobody typed gets its own
        SetSize({size.width() == usual.width() ? own.width() : typed.width(),
                 size.height() == usual.height() ? own.height() : typed.height()});
        RefreshGapImage();
    });
}

void CuttingView::ChooseGap(GapType type) {
    _gapType = type;
    Child<UIToggle>(this, QStringLiteral("Bg/Content/GapType/%1").arg(Find(type).toggle))->SetCheck(true, true);
    _gapSlider->SetValue(kGap);
    Q_EMIT changed();
}

void CuttingView::ChooseCut(GapEffectType effect, bool isTilling) {
    _gapEffectType = effect;
    _isTilling = isTilling;
    const Way& way = Find(effect, isTilling);
    Child<UIToggle>(this, QStringLiteral("Bg/CutType/%1").arg(way.toggle))->SetCheck(true, true);
    if (isTilling) ChooseGap(way.look);
}

// Grooves go from edge to edge; pieces get the usual size, but are no larger than the slab.
QSize CuttingView::UsualSize() const {
    const QSize slab = IsFilled() ? Slab() : QSize(kUsual, kUsual);
    const QSize usual = slab.boundedTo({kUsual, kUsual});
    return {_gapEffectType == GapEffectType::Hor ? slab.width() : usual.width(),
            _gapEffectType == GapEffectType::Ver ? slab.height() : usual.height()};
}

void CuttingView::SetSize(QSize size) {
    _widthIfd->SetInputText(QString::number(size.width()), true);
    _heightIfd->SetInputText(QString::number(size.height()), true);
}

QSize CuttingView::CutSize() const {
    return {_widthIfd->InputText().toInt(), _heightIfd->InputText().toInt()};
}

void CuttingView::ProductSelected(const SceneProduct& product, const TexturePtr& texture) {
    Track("在小工具切割预览区拖放或导入石材", "在场景切割预览区拖放或导入石材");
    _oriData = product;
    _oriTex = texture;
    ChangeProductAndTexture(product, texture);
}

void CuttingView::ChangeProductAndTexture(const SceneProduct& product, const TexturePtr& texture) {
    const bool isTyped = CutSize() != UsualSize();
    _data = product;
    _tex = texture;
    _plan = {};
    Child<engine::Picture>(this, u"Bg/Area/CutImage/Picture")->SetTexture(texture);
    ChooseCut(GapEffectType::Cross, true);
    SetSize(isTyped ? CutSize().boundedTo(Slab()) : UsualSize());
    RefreshGapImage();
}

QSizeF CuttingView::Area() const {
    return IsFilled() ? QSizeF(Slab()).scaled(kMax, Qt::KeepAspectRatio) : kMax;
}

QSizeF CuttingView::OnPage(QSizeF size) const {
    return IsFilled() ? size * (Area().width() / _data._width) : QSizeF();
}

void CuttingView::RefreshGapImage() {
    const QSize piece = CutSize(), slab = Slab();
    if (!IsFilled() || piece.isEmpty()) return;  // the user is still typing a size
    if (piece.width() > slab.width() || piece.height() > slab.height()) {
        TipsBox::CreatTipbox(
            "尺寸输入过大", "警告",
            [view = QPointer(this)] {
                if (!view) return;
                view->SetSize(view->CutSize().boundedTo(view->Slab()));
                view->RefreshGapImage();
            },
            [] {});
    } else {
        QSize count(1, 1);
        if (_isTilling) {
            if (_gapEffectType != GapEffectType::Hor) count.setWidth(slab.width() / piece.width());
            if (_gapEffectType != GapEffectType::Ver) count.setHeight(slab.height() / piece.height());
            // Every other row is shifted, so rows are laid in pairs.
            if (_gapEffectType == GapEffectType::CrissCross && count.height() > 1)
                count.rheight() -= count.height() % 2;
        }
        _plan = {piece, count};
    }
    Q_EMIT changed();
    const QSizeF room = Area() - Frame();
    Child(this, u"Bg/Area/CutImage/GapImage")->setPosition({room.width() / 2, room.height() / 2});
}

// The lines between the pieces, as an SVG path.
QString CuttingView::Lines() const {
    const QSizeF piece = OnPage(_plan.piece), frame = Frame();
    const int columns = _plan.count.width(), rows = _plan.count.height();
    QString path;
    const auto line = [&](double x, double y, char to, double end) {
        path += QStringLiteral("M%1 %2%3%4").arg(x).arg(y).arg(QLatin1Char(to)).arg(end);
    };
    for (int row = 1; row < rows; ++row) line(0, row * piece.height(), 'H', frame.width());
    const bool isShifted = _isTilling && _gapEffectType == GapEffectType::CrissCross;
    for (int row = 0; row < (isShifted ? rows : 1); ++row) {
        // Rows count from below. With bevels and notches, the other rows are shifted.
        const bool isHalf = isShifted && (rows - 1 - row) % 2 == (_gapType == GapType::Flat ? 0 : 1);
        const double top = isShifted ? row * piece.height() : 0,
                     foot = isShifted ? top + piece.height() : frame.height();
        for (int column = isHalf ? 0 : 1; column < columns; ++column)
            line((column + (isHalf ? 0.5 : 0)) * piece.width(), top, 'V', foot);
    }
    return path;
}

QString CuttingView::Description() const {
    return Find(_gapEffectType, _isTilling).description;
}

QString CuttingView::KindOf(const records::CutPara& cut) {
    return Find(cut.gapEffectType, cut.isTilling).name.left(2);
}

bool CuttingView::CheckSlab(const QString& message, const QString& title) const {
    if (!IsFilled()) TipsBox::CreatTipbox(message, title);
    return IsFilled();
}

void CuttingView::TrackJoints() const {
    const char* const effects[] = {"横向拉槽", "竖向拉槽", "连续切", "工字切"};
    util::AnalyticsMgr::TrackEventWithParameters("小工具切割统计", "在小工具使用的切割缝隙",
                                                 {{"缝隙宽度", _gapWidth},
                                                  {"切割类型", Find(_gapType).name},
                                                  {"缝隙类型", QString(effects[int(_gapEffectType)])}});
}

// The values of the cut, as the lines show it.
records::CutPara CuttingView::Cut() {
    const auto frame = Child(this, u"Bg/Area/CutImage/GapImage");
    const double scale = _data._width / Area().width();
    return {.pieceSize = _plan.piece,
            .realSize = _plan.Size(),
            .startX = frame->x() * scale,
            .startY = (Area().height() - frame->y() - Frame().height()) * scale,
            .gapType = _gapType,
            .gapEffectType = _gapEffectType,
            .gapWidth = _gapWidth,
            .isTilling = _isTilling};
}

QString CuttingView::Made() {
    if (!IsFilled()) return {};
    const records::CutPara cut = Cut();
    QString made;
    QDebug(&made) << _tex->Image().cacheKey() << cut.pieceSize << cut.realSize << cut.startX << cut.startY
                  << int(cut.gapType) << int(cut.gapEffectType) << cut.gapWidth << cut.isTilling;
    return made;
}

void CuttingView::SaveAction(bool apply) {
    if (_plan.Size().isEmpty() || _plan.piece != CutSize()) return RefreshGapImage();
    if (_shortCut) TrackJoints();
    _processAction(Cut(), apply);
}

void CuttingView::SetBusy(bool busy) {
    for (const QStringView name : {u"Btn_Save", u"Btn_Apply"})
        Child<UIButton>(this, QStringLiteral("Bg/BtnGroup/%1").arg(name))->SetBusy(busy);
}

void CuttingView::Leave() {
    engine::Events::Broadcast(scene::ProcessOver, records::ProductProcessType::Cut);
    ui::ViewManager::Instance().Close(this);
}

void CuttingView::OpenCrop() {
    if (!CheckSlab("请先选择材质", "提示")) return;
    Track("点击小工具-切割-旋转切割", "点击场景内-切割-旋转切割");
    // The user always crops the original slab.
    Child<CropFrame>(this, u"Crop")->Open(_oriTex->Image()).Then(this, [this, from = _oriTex](const Cropped& part) {
        if (from != _oriTex || part.picture.isNull()) return;  // the user has chosen another slab meanwhile
        // Each pixel stands for as many millimetres as before.
        double across = double(_oriData._width) / from->Width(), up = double(_oriData._height) / from->Height();
        if (part.quarters % 2) std::swap(across, up);
        SceneProduct product = _oriData;
        product._width = std::max(1, int(across * part.picture.width()));
        product._height = std::max(1, int(up * part.picture.height()));
        ChangeProductAndTexture(product, std::make_shared<Texture>(part.picture));
    });
}

void CuttingView::Track(const QString& shortCut, const QString& scene) const {
    util::AnalyticsMgr::TrackEventWithLabel(_shortCut ? "小工具切割统计" : "场景内切割功能",
                                            _shortCut ? shortCut : scene);
}

}  // namespace tools
