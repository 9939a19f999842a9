#include "tools/schemes/SchemeView.h"

#include <QFileInfo>

#include "data/AssetBundleManager.h"
#include "engine/core/Worker.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Input.h"
#include "engine/ui/Templates.h"
#include "models/Moments.h"
#include "models/ProcessModel.h"
#include "scene/board/TextureUtil.h"
#include "scene/commands/CadSenderCmd.h"
#include "scene/core/Products.h"
#include "tools/SaveProduct.h"
#include "tools/library/Schemes.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/FileUtil.h"

using engine::Async, engine::Child, engine::Task, engine::Texture, engine::TexturePtr, engine::UIButton,
    engine::UIInput;
using records::PaveWaveApplyPara, records::SceneProduct;
using ui::TipsBox;

namespace tools {

namespace {

constexpr int kLeast = 500;                         // millimetres
constexpr int kMostPixels = 1500, kLongest = 4096;  // pixels of a model's picture: largest width, longest side
const QStringList kPresets{"500", "600", "800", "1000", "1200"};

void TellMissing() {
    TipsBox::CreatTipbox(QStringLiteral("当前资源不存在"));
}

void TellNoStone() {
    TipsBox::CreatTipbox(QStringLiteral("方案中的部分石材不在设备上，请下载后再使用，或换上其他石材"));
}

}  // namespace

void SchemeView::OnCreate() {
    WireSize(u"Width", _width, _height);
    WireSize(u"Height", _height, _width);
    const auto wire = [this](QStringView name, std::function<void()> click) {
        Child<UIButton>(this, QStringLiteral("Bg/%1").arg(name))->SetOnClick(std::move(click));
    };
    wire(u"Bottom/Button_Cancel", [this] {
        if (_listOpen) return Leave();  // the list below keeps its stones
        engine::Inject<models::ToolWork>()->AskToLeave([view = QPointer(this)] {
            if (view) view->Leave();
        });
    });
    wire(u"Bottom/Btn_Save", [this] { HandOver(_saveAction); });
    wire(u"Bottom/Button_Apply", [this] { HandOver(_applyAction); });
    wire(u"Bottom/Button_Share", [this] {
        HandOver([this](const PaveWaveApplyPara& result) {
            util::AnalyticsMgr::TrackEventWithLabel("小工具水刀统计", "打开小工具-水刀-分享页面");
            SharePicture(result.tex, _selectCaseItem->Case().ProductsNameToString(),
                         records::ShareSource::ShortcutPave);
        });
    });
    wire(u"Bottom/Button_SaveCase", [this] { HandOver(_addCaseAction); });
    wire(u"Bottom/Btn_Save2Photo",
         [this] { HandOver([](const PaveWaveApplyPara& result) { SavePicture(result.tex); }); });
    wire(u"Content/Btn_Reset", [this] { Reset(); });
    wire(u"Content/Btn_CadDownload", [this] { SendCad(); });
    engine::Inject<scene::CadSenderDoneSignal>()->AddListener(this, [this](int sent) {
        SetSending(false);
        if (sent != 0) Track("在小工具下载水刀CAD", "在场景内下载水刀CAD");
    });
}

void SchemeView::Init(const SchemeStart& start, bool shortCut) {
    _data = start.scheme;
    _shortCut = shortCut;
    _listOpen = ui::ViewManager::Instance().Contains(ui::PaveListViewUI());
    _hollow = start.hollow;
    _revert = start.edited.has_value();
    _width = start.size.width();
    _height = start.size.height();
    const engine::Inject<models::ToolWork> work;
    const auto before = work->DraftOf(_data.Folder());
    const QStringList made = before ? before->made.split(u'\n') : QStringList();
    if (before) std::tie(_width, _height) = std::pair(made[0].toInt(), made[1].toInt());
    ShowSize();
    Q_EMIT changed();

    Child<engine::Picture>(this, u"Bg/Content/ComposeImg/Picture")->SetWaiting(!IsModel());
    _filling = Read(start);
    QQuickItem* column = Child(this, u"Bg/Content/CaseScrollView/Viewport/Content/Cases");
    for (const data::TPaveCase& row : start.cases) {
        const bool isEdited = _revert && _cases.empty();
        auto cell = engine::Templates::Create<ItemPaveCase>(QStringLiteral("UI/Scene3D/Item/Item_PaveCase"), column);
        cell->SetCase(
            row, {double(_data.width), double(_data.height)}, [this](ItemPaveCase& chosen) { Select(chosen); },
            isEdited ? start.edited : std::nullopt);
        const int width = isEdited ? start.edited->width : _data.width;
        _work[cell] = {.own = width, .width = width, .offsets = PaveModel::Offsets(size_t(std::max(0, _data.count)))};
        _cases.push_back(cell);
        const int line = 2 * int(_cases.size());
        if (before) GoOn(*cell, made.value(line), made.value(line + 1));
    }
    _initCase = true;
    _cases.at(before ? std::min(size_t(before->chosen), _cases.size() - 1) : 0)->SetIsOn(true);
    work->Begin([this] { return Made(); }, _data.Folder());
}

// The user's work: the size of the pattern, and for each case its stones and how far they are moved.
models::ToolWork::Draft SchemeView::Made() const {
    QStringList made{QString::number(_width), QString::number(_height)};
    for (const ItemPaveCase* cell : _cases) {
        auto stones = cell->Case()._productDict;
        // The picture may not show the last stones yet; so these are taken from the slots.
        const int count = cell == _selectCaseItem && _filling.Running() ? int(_productItemList.size()) : 0;
        for (int block = 0; block < count; ++block) {
            const auto stone = stones.find(ProcessCase::Key(block));
            if (stone != stones.end()) *stone = _productItemList[size_t(block)]->Data();
        }
        made << engine::WriteJson(stones) << engine::WriteJson(_work.at(cell).offsets);
    }
    const auto chosen = std::find(_cases.begin(), _cases.end(), _selectCaseItem);
    return {made.join(u'\n'), int(chosen - _cases.begin())};
}

void SchemeView::GoOn(ItemPaveCase& cell, const QString& stones, const QString& offsets) {
    if (const auto moved = engine::ParseJson<PaveModel::Offsets>(offsets)) _work[&cell].offsets = *moved;
    const auto before = engine::ParseJson<QMap<QString, SceneProduct>>(stones);
    if (!before || stones == engine::WriteJson(cell.Case()._productDict)) return;
    for (int block = 0; block < _data.count; ++block)
        cell.RefreshProduct(block, before->value(ProcessCase::Key(block)), {});
    _work[&cell].width = 0;  // so that its picture is made again
}

// Reads the template of a picture, or shows the model in the preview. Fetches the scheme first if it is missing.
Task SchemeView::Read(SchemeStart start) {
    // The scheme may be missing because the product was made on another device, or because the scheme was deleted
    // since.
    if (!QFileInfo::exists(IsModel() ? start.Model() : start.Template())) {
        SetBusy(true);
        const bool isHere = co_await FetchScheme(this, _data);
        SetBusy(false);
        if (!isHere) {
            TipsBox::CreatTipbox(
                QStringLiteral("方案“%1”不在本设备上，也未能下载。请检查网络，或在水刀的%2列表中下载后再试")
                    .arg(_data.name, KindOf(_data)));
            co_return Leave();
        }
    }
    if (IsModel()) {
        _bundle = co_await data::AssetBundleManager::Instance().LoadFile(start.Model());
        if (!_bundle) co_return TellMissing();
        auto view = new ModelView(Child(this, u"Bg/Content/ComposeImg"));
        view->setSize({kShown, kShown});
        _model = _bundle->Instantiate(nullptr);
        _paveModel = new PaveModel(view, _model, BlocksOf(_model));
        connect(_paveModel, &PaveModel::moved, this, [this](int block, PaveModel::Offset offset) {
            const auto slot = size_t(block);
            if (slot < _productItemList.size() && _productItemList[slot]->IsFilled())
                _work[_selectCaseItem].offsets[slot] = offset;
        });
        FitModel();
        for (int i = 0; i < _data.count; ++i) _marks.push_back(_paveModel->Mark(i));
    } else {
        struct Regions {
            StencilPtr stencil;
            std::vector<QImage> marks;
        };
        const Regions regions = co_await engine::OnWorker([file = start.Template(), count = _data.count] {
            Regions regions;
            const TexturePtr picture = file.isEmpty() ? nullptr : util::FileUtil::ReadTexutre(file);
            if (!picture) return regions;
            regions.stencil = std::make_shared<board::Stencil>(picture->Image());
            for (int i = 0; i < count; ++i) regions.marks.push_back(regions.stencil->Mark(i));
            return regions;
        });
        if (!regions.stencil) co_return TellMissing();
        _stencil = regions.stencil;
        _marks = regions.marks;
    }
    ShowMarks();
}

// The models of waterjet schemes lie flat, so they are set upright.
void SchemeView::Stand(engine::Node* model, QSize) const {
    model->SetLocalRotation(QQuaternion::fromAxisAndAngle(1, 0, 0, -90));
}

// Puts the model in the middle of its place, in the size that the page shows.
void SchemeView::FitModel() {
    const QSize size = Whole();
    Stand(_model, size);
    const float scale = 1000.0f * kShown / float(std::max({1, size.width(), size.height()}));
    _model->SetLocalScale({scale, scale, scale});
    _paveModel->View()->setPosition(QPointF(Shape().width() - kShown, Shape().height() - kShown) / 2);
    Q_EMIT changed();
}

void SchemeView::ShowMarks() {
    for (size_t i = 0; i < std::min(_marks.size(), _productItemList.size()); ++i)
        _productItemList[i]->SetMark(_marks[i]);
}

// Schemes that are pictures keep their shape.
QSize SchemeView::Whole() const {
    return IsModel() && !KeepsShape() ? QSize(_width, _height) : QSize(_data.width, _data.height);
}

QSizeF SchemeView::Shape() const {
    const QSizeF whole(Whole());
    return (whole.isEmpty() ? QSizeF(1, 1) : whole).scaled(kShown, kShown, Qt::KeepAspectRatio);
}

void SchemeView::WireSize(QStringView name, int& length, int& other) {
    const QString path = QStringLiteral("Bg/Content/SizeGroup/%1/").arg(name);
    Child<UIInput>(this, path + "Ifd")->SetOnEndEidt([this, &length, &other](const QString& text) {
        const int typed = text.toInt();
        if (typed != length && typed < kLeast) {
            TipsBox::CreatTipbox(QStringLiteral("输入的信息不能为空或为0，最小尺寸为500mm"));
        } else if (typed != length) {
            SetSize(length, other, typed);
            engine::Inject<models::IProcessModel>()->SetSize(_width, _height);
            Track("在小工具修改水刀方案尺寸（总）", "在场景内修改水刀方案尺寸（总）");
        }
        ShowSize();
    });
    auto presets = Child<engine::Dropdown>(this, path + "Dropdown_" + name.toString());
    presets->SetNames(kPresets);
    connect(presets, &engine::Dropdown::chosen, this, [this, &length, &other](int index) {
        SetSize(length, other, kPresets[index].toInt());
        ShowSize();
    });
}

void SchemeView::SetSize(int& length, int& other, int to) {
    const int own = &length == &_width ? _data.width : _data.height,
              beside = &length == &_width ? _data.height : _data.width;
    const double before = Scale();
    length = to;
    if (KeepsShape() && own > 0) other = std::max(1, int(qint64(beside) * to / own));
    if (!_paveModel) return FitStones();
    FitModel();
    _paveModel->Scale(Scale() / before);
}

void SchemeView::ShowSize() {
    Child<UIInput>(this, u"Bg/Content/SizeGroup/Width/Ifd")->SetInputText(QString::number(_width), true);
    Child<UIInput>(this, u"Bg/Content/SizeGroup/Height/Ifd")->SetInputText(QString::number(_height), true);
}

void SchemeView::Select(ItemPaveCase& cell) {
    if (!std::exchange(_initCase, false)) Track("在小工具选中默认水刀方案（总）", "在场景内选中默认水刀方案（总）");
    _selectCaseItem = &cell;
    _missing.clear();
    MakeSlots();
    ShowPicture();
    FitStones();
}

void SchemeView::MakeSlots() {
    for (ItemProcessProdcutSelect* slot : _productItemList) engine::Destroy(slot);
    _productItemList.clear();
    QQuickItem* row = Child(this, u"Bg/Content/ProductScrollView/Viewport/Content/Products");
    for (int i = 0; i < _data.count; ++i) {
        auto slot = engine::Templates::Create<ItemProcessProdcutSelect>(
            QStringLiteral("UI/Scene3D/Item/Item_ProcessProductSelect"), row);
        const auto fill = [this](const SceneProduct& product, int block) {
            Track("在小工具更换产品搭配次数（总）", "在场景内更换产品搭配次数（总）");
            _work[_selectCaseItem].offsets[size_t(block)] = {};
            Fill({{block, product}}, true);
            Tell(models::Moment::SchemeFilled);
        };
        const auto select = [this](int block) {
            if (_paveModel) _paveModel->TextureSelect(block);
        };
        slot->Init(_selectCaseItem->Case().GetSceneProduct(i), fill, select, i, Qt::white);
        _productItemList.push_back(slot);
    }
    if (_paveModel) _paveModel->TextureSelect(0);
    ShowMarks();
}

// Does nothing for models, as these are drawn directly.
void SchemeView::ShowPicture() {
    if (IsModel()) return;
    _selectCaseItem->ComposeTex().Then(this, [this, cell = _selectCaseItem](const TexturePtr& picture) {
        if (cell != _selectCaseItem) return;
        auto preview = Child<engine::Picture>(this, u"Bg/Content/ComposeImg/Picture");
        if (picture) return preview->SetTexture(picture);
        preview->SetFailed();
        _work[cell].width = 0;
        FitStones();  // makes the picture again
    });
}

void SchemeView::Reset() {
    if (!_selectCaseItem) return;
    Track("使用小工具-水刀编辑-重置", "使用场景内-水刀编辑-重置", false);
    Work& work = _work[_selectCaseItem];
    ++work.resets;
    work.width = work.own;
    work.offsets.assign(work.offsets.size(), {});
    _initCase = true;
    _selectCaseItem->Reset();
}

void SchemeView::FitStones() {
    if (!_selectCaseItem) return;
    Work& work = _work[_selectCaseItem];
    if (!IsModel() && std::exchange(work.width, _width) == _width) return;
    Products products;
    for (int i = 0; i < _data.count; ++i) {
        const SceneProduct product = _selectCaseItem->Case().GetSceneProduct(i);
        if (IsModel() || !product._id.isEmpty()) products[i] = product;
    }
    Fill(products, false);
}

// The stones are laid one after another, each into the picture with the former ones.
void SchemeView::Fill(const Products& products, bool isNew) {
    _filling = FillNext(_filling, _selectCaseItem, products, isNew);
}

Task SchemeView::FillNext(Task last, QPointer<ItemPaveCase> cell, Products products, bool isNew) {
    const int resets = _work[cell].resets;
    co_await last;
    if (!Counts(cell, resets)) co_return;
    if (_paveModel) {
        co_await FillModel(cell, resets, products, isNew);
    } else if (_stencil) {
        co_await FillPicture(cell, resets, products, isNew);
    } else if (isNew) {
        TellMissing();
        MakeSlots();  // removes the stone that was dropped
    }
}

bool SchemeView::Counts(const ItemPaveCase* cell, int resets) const {
    const auto work = _work.find(cell);
    return cell && work != _work.end() && work->second.resets == resets && (!IsModel() || cell == _selectCaseItem);
}

Task SchemeView::FillPicture(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew) {
    TexturePtr picture = co_await cell->ComposeTex();
    std::optional<int> filled;
    for (const int block : products.keys()) {
        const SceneProduct product = products[block];
        const TexturePtr stone = co_await scene::GetScenePrductMaterialTexture(product);
        if (!Counts(cell, resets)) co_return;
        if (!stone) continue;
        const auto laying =
            Lay(_stencil, picture, block, product, stone, double(_stencil->Size().width()) / std::max(1, _width));
        picture = co_await laying;
        if (!Counts(cell, resets)) co_return;
        filled = block;
    }
    if (filled) {
        cell->RefreshProduct(*filled, products[*filled], picture);
        if (cell == _selectCaseItem) ShowPicture();
    } else if (isNew && cell == _selectCaseItem) {
        MakeSlots();  // the stone that was dropped has no picture
    }
}

Task SchemeView::FillModel(QPointer<ItemPaveCase> cell, int resets, Products products, bool isNew) {
    for (const int block : products.keys()) {
        const SceneProduct product = products[block];
        TexturePtr stone = co_await scene::GetScenePrductMaterialTexture(product);
        if (!Counts(cell, resets)) co_return;
        if (!stone && isNew) co_return MakeSlots();  // the stone that was dropped has no picture
        if (!stone) {
            // Removes the stone of the case that was shown before.
            _paveModel->TextureChange(block, nullptr, {kShown, kShown}, {});
            if (!product._id.isEmpty()) _missing << block;
            continue;
        }
        QSizeF size = SizeOf(product, stone);
        if (IsBookMatched(block)) {
            size *= 2;
            stone = co_await engine::OnWorker([own = Texture(stone->Image())] {
                return board::TextureUtil::GetFourPieceTexture(std::make_shared<Texture>(own));
            });
            if (!Counts(cell, resets)) co_return;
        }
        _missing.remove(block);
        PaveModel::Offset& offset = _work[cell].offsets[size_t(block)];
        if (isNew) offset = {};
        _paveModel->TextureChange(block, stone, size * Scale(), offset);
    }
    if (!isNew) {
        if (!_missing.isEmpty()) TellNoStone();
        if (std::exchange(_work[cell].width, _width) > 0) co_return;  // the picture of the case shows them already
    }
    const TexturePtr picture = co_await Picture();
    if (!Counts(cell, resets)) co_return;
    if (isNew) _paveModel->Blink();
    cell->RefreshProduct(products.firstKey(), products.first(), picture);
}

Async<TexturePtr> SchemeView::Lay(const StencilPtr& stencil, const TexturePtr& picture, int block,
                                  const SceneProduct& product, const TexturePtr& stone, double pixels) {
    return engine::OnWorker([=, now = picture ? picture->Image() : QImage(), tile = stone->Image(),
                             repeat = SizeOf(product, stone) * pixels] {
        return std::make_shared<Texture>(stencil->ComposeTexture(now, tile, block, repeat));
    });
}

// The picture that is shown, for the editor's result.
Async<TexturePtr> SchemeView::Picture() const {
    if (!_paveModel) return IsModel() ? engine::Async<TexturePtr>() : _selectCaseItem->ComposeTex();
    const int width = std::clamp(_width, LeastPixels(), kMostPixels);
    const QSizeF size(width, double(width) * _height / std::max(1, _width));
    const QSizeF most = size.boundedTo({kLongest, kLongest});  // another shape would leave clear bars at its sides
    return _paveModel->Take(size.scaled(most, Qt::KeepAspectRatio).toSize(), Shape().height());
}

Task SchemeView::HandOver(Use use) {
    for (const auto& [name, message] : {std::pair("Width", "产品宽度有误"), std::pair("Height", "产品高度有误")}) {
        const QString path = QStringLiteral("Bg/Content/SizeGroup/%1/Ifd").arg(QLatin1String(name));
        if (Child<UIInput>(this, path)->InputText().trimmed().isEmpty()) {
            TipsBox::CreatTipbox(QString::fromUtf8(message));
            co_return;
        }
    }
    if (!_selectCaseItem) co_return;
    SetBusy(true);
    co_await _filling;
    if (!_missing.isEmpty()) {  // the stones may have been downloaded meanwhile
        Products missing;
        for (const int block : _missing) missing[block] = _selectCaseItem->Case().GetSceneProduct(block);
        Fill(missing, false);
        co_await _filling;
    }
    if (!HasScheme() || !_missing.isEmpty()) {
        SetBusy(false);
        co_return HasScheme() ? TellNoStone() : TellMissing();
    }
    PaveWaveApplyPara para;
    para.id = _data.id;
    para.width = QString::number(_width);
    para.height = QString::number(_height);
    para.caseId = _selectCaseItem->Data().id;
    para.wgTextures = std::make_shared<records::PaveWaveTextures>();
    para.wgTextures->_productDic = _selectCaseItem->Case()._productDict;
    para.edit = _revert;
    para.tex = co_await Picture();
    para = co_await Complete(para);
    SetBusy(false);
    para.tex ? use(para) : TellMissing();
}

Async<PaveWaveApplyPara> SchemeView::Complete(PaveWaveApplyPara result) {
    Async<PaveWaveApplyPara> complete;
    complete.Finish(result);
    return complete;
}

// While the result is being made, the user can change nothing.
void SchemeView::SetBusy(bool busy) {
    Child(this, u"Bg/Content")->setEnabled(!busy);
    for (const QStringView name : {u"Btn_Save", u"Button_Apply"})
        Child<UIButton>(this, QStringLiteral("Bg/Bottom/%1").arg(name))->SetBusy(busy);
}

void SchemeView::Leave() {
    Track("取消小工具-水刀编辑弹窗(总)", "取消场景内-水刀编辑弹窗");
    Track("取消魔方编辑", "取消场景内-水刀编辑弹窗（总）");
    engine::Inject<models::IProcessModel>()->CurrSelectColorIndex = 0;
    ui::ViewManager::Instance().Close(this);
}

void SchemeView::SendCad() {
    if (!TipsBox::CheckNet()) return;
    Track("在小工具尝试下载水刀CAD", "在场景内尝试下载水刀CAD");
    if (_data.cad.isEmpty()) {
        TipsBox::CreatTipbox(QStringLiteral("此方案暂无CAD图纸，正在逐步更新哦!"), QStringLiteral("提示"));
        return;
    }
    scene::AskForCad(
        {.id = _data.id, .type = IsBorder(_data) ? scene::CadSendType::waveguideLine : scene::CadSendType::waterknife},
        [view = QPointer(this)] {
            if (view) view->SetSending(true);
        });
}

void SchemeView::SetSending(bool sending) {
    auto button = Child<UIButton>(this, u"Bg/Content/Btn_CadDownload");
    button->SetInteractable(!sending);
    button->SetText(sending ? QStringLiteral("发送中") : QStringLiteral("CAD"));
}

void SchemeView::Track(const char* shortCut, const char* scene, bool withScheme) const {
    const QString event = _shortCut ? QStringLiteral("小工具水刀统计") : QStringLiteral("场景内水刀功能");
    const QString label = QString::fromUtf8(_shortCut ? shortCut : scene);
    withScheme ? util::AnalyticsMgr::TrackEventWithProcessParas(event, label, _data)
               : util::AnalyticsMgr::TrackEventWithLabel(event, label);
}

}  // namespace tools
