#include "catalogue/stones/StoneProductDetailView.h"

#include <QFile>

#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/ItemSupplier.h"
#include "engine/ui/Button.h"
#include "engine/ui/Templates.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/SceneSignals.h"
#include "models/StoneSignals.h"
#include "models/WayBack.h"
#include "net/Arrivals.h"
#include "net/StonePackages.h"
#include "scene/library/ItemScene.h"
#include "ui/LayoutControl.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/Util.h"

using namespace engine;
using data::TDict, data::TProduct;
using models::ELoginMessage, models::EPowerType;
using net::DownloadType;
using ui::ViewManager;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace catalogue {

namespace {

constexpr int kScenes = 5, kStones = 10;
constexpr int kFoldsFrom = 8;  // number of suppliers from which the list can be folded
constexpr int kTopBar = 104;

QString InPage(const char* path) {
    return QStringLiteral("ScrollView/Viewport/Content/") + QLatin1String(path);
}

bool IsOfPlatform(const TProduct& product) {
    return product.enter_id == u"0";
}

}  // namespace

std::vector<PictureData> PicturesOf(const QString& productId) {
    const Inject<models::IStonePageModel> model;
    std::vector<PictureData> pictures;
    for (const auto& row : model->GetStoneDesignList(productId)) pictures.push_back({row.design_photo, true});
    for (const auto& row : model->GetStoneBaseInfoList(productId)) pictures.push_back({row.img});
    for (const auto& row : model->GetStoneCaseList(productId)) pictures.push_back({row.case_url});
    for (const auto& row : model->GetStoneQualityList(productId)) pictures.push_back({row.quality_photo});
    return pictures;
}

void StoneProductDetailView::OnCreate() {
    _scroll = Child<ScrollArea>(this, u"ScrollView");
    connect(_scroll, &ScrollArea::positionChanged, this, [this] {
        ShowBookmark();
        Fill();
    });
    connect(_scroll, &ScrollArea::dragStarted, this, [this] { _toEnd = false; });
    connect(_scroll, &ScrollArea::lengthChanged, this, [this] {
        if (_toEnd) _scroll->SetPosition(_scroll->ContentLength());
    });
    ShowBookmark();
    // A tap on an entry always leads to the start of its section, even if that section is the current one.
    const auto entries = Child<ui::MenuBar>(this, u"TopMenu/GotoMenu")->findChildren<UIToggle*>();
    for (UIToggle* entry : entries)
        connect(entry, &UIToggle::clicked, this, [this, entry] {
            _toEnd = false;
            _scroll->SetPosition(Bookmark(entry->objectName().toInt()));
        });
    WireButtons();

    net::Follow(this, DownloadType::Product, [this](const QStringList& ids, net::Arrival now) {
        if (!ids.contains(_product.id)) return;
        _product._is_down = now == net::Arrival::Here;
        ShowDownload();
    });
}

void StoneProductDetailView::WireButtons() {
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] {
        if (IsOfPlatform(_product))
            Track("全部品种详情页", "用返回按钮退出全部品种详情页");
        else
            Track("企业品种详情页", "用返回按钮退出企业品种详情");
        ViewManager::Instance().CloseShowLast(this);
    });
    Child<UIButton>(this, u"GotoTopBtn")->SetOnClick([this] {
        _toEnd = false;
        Track("全部品种详情页", "全部品种详情页回顶");
    });
    const auto share = [this] {
        if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Scene) || !ui::TipsBox::CheckNet()) return;
        _product._usePage = int(EStonePage::StoneAllDetail);
        Events::Broadcast(models::ShareProductDetail, TProduct(_product));
    };
    for (const QString& path : {QStringLiteral("TopMenu/ShareBtn"), InPage("ProductDetail/ShareBtn")})
        Child<UIButton>(this, path)->SetOnClick(share);
    Child<UIButton>(this, InPage("ProductDetail/BuyBtn"))->SetOnClick([this] { GotoSuppliers(); });
    Child<UIButton>(this, InPage("ProductDetail/DownBtn"))->SetOnClick([this] { Download(); });
}

void StoneProductDetailView::Track(const char* event, const char* label) {
    AnalyticsMgr::TrackEventWithProductParas(event, label, _product);
}

void StoneProductDetailView::InitProduct(const TProduct& product) {
    _product = product;
    const auto set = [this](const char* part, const QString& text) {
        SetText(this, InPage("ProductDetail/") + QLatin1String(part), text);
    };
    set("Name/Text", product.name.trimmed());
    set("Name/Saler", product.sup_type == 1 ? QStringLiteral("供应商") : QStringLiteral("矿主"));
    set("TypeText", _model->GetStoneType(product.category_id));
    set("AddressText", product.origin);
    set("DescText", product.introduce);
    set("Size",
        QStringLiteral("当前产品尺寸：%1×%2×%3MM").arg(product.width).arg(product.height).arg(product.thickness));
    set("ColorText", _model->GetStoneColor(product.color_id));
    set("TimeText", product.launch_date);
    ShowDownload();
}

void StoneProductDetailView::InitMaterials(const std::vector<data::TProductMaterial>& materials) {
    // The package of a downloaded stone contains its pictures.
    const QString package = PathIn(Util::ProductPath(), _product.id), seen = PathIn(package, Util::Cache);
    Child<ui::PageView>(this, InPage("ImageView"))->SetPages(int(materials.size()), [=](int page, QQuickItem* cell) {
        const QString &url = materials[page].material_url, name = Util::GetFileNamePrefix(url);
        auto picture = static_cast<ui::UIRawImage*>(cell);
        if (!QFile::exists(PathIn(seen, name)) && QFile::exists(PathIn(package, name)))
            picture->Load(PathIn(package, name), {.isDesImg = true});
        else
            picture->LoadAndSave(url, seen);
    });
}

void StoneProductDetailView::InitEnterprise(const data::TEnterprise& brand) {
    QQuickItem* card = Child(this, InPage("EnterprisePanel"));
    card->setVisible(true);
    SetText(card, u"Name", brand.name);
    SetText(card, u"Area", brand.area);
    SetText(card, u"Describle", brand.introduce);
    Child<ui::UIRawImage>(card, u"Logo")
        ->LoadAndSave(brand.assist_logo, PathIn(Util::EnterprisePath(), brand.id, Util::Cache));
    Child<UIButton>(card, u"InfoBtn")->SetOnClick([brand] {
        AnalyticsMgr::TrackEventWithParameters("企业品种详情页", "在企业品种详情页查看企业信息",
                                               {{"企业名称", brand.name}});
        ViewManager::Instance().Open(ui::EnterpriseAddressUI(brand));
    });
}

void StoneProductDetailView::InitPictures(const std::vector<PictureData>& pictures) {
    QQuickItem* column = Child(this, InPage("ProductPanel"));
    column->setVisible(!pictures.empty());
    const QString folder = PathIn(Util::ProductPath(), _product.id, Util::Cache);
    for (const PictureData& data : pictures) {
        QQuickItem* item = Templates::Create(*_picture, column, {{QStringLiteral("showWater"), data.showWater}});
        if (auto picture = qobject_cast<ui::UIRawImage*>(item))
            picture->LoadAndSave(data.url, folder, {.scale = Util::ByWidth, .width = column->width()});
    }
}

// The cells of a section are made when the user comes near it. Until then the section reserves their space.
void StoneProductDetailView::FillLater(const char* name, int count, std::function<void()> fill) {
    QQuickItem* section = Child(this, InPage(name));
    section->setVisible(count > 0);
    if (count == 0) return;
    Child<ui::LayoutControl>(section, u"Grid")->Reserve(count);
    _unfilled.push_back({section, std::move(fill)});
    // The position changes when the page has placed the section.
    connect(section, &QQuickItem::yChanged, this, &StoneProductDetailView::Fill);
}

void StoneProductDetailView::Fill() {
    if (!_filling.Running() && !_unfilled.empty()) _filling = FillNear();
}

// Fills one section in each frame.
Task StoneProductDetailView::FillNear() {
    for (;;) {
        co_await NextFrame{};
        const double end = _scroll->Position() + 2 * _scroll->ViewLength();
        const auto near = std::find_if(_unfilled.begin(), _unfilled.end(), [end](const Unfilled& section) {
            return section.item->y() > 0 && section.item->y() < end;
        });
        if (near == _unfilled.end()) co_return;
        const auto fill = std::move(near->fill);
        _unfilled.erase(near);
        fill();
    }
}

// Shows the first rows of a list. The button 换一批 (others) shows the next ones.
template <class Item, class Rows, class F>
void StoneProductDetailView::ShowBatch(const char* name, const Rows& all, int size, F fill) {
    const auto rows = std::make_shared<Rows>(all);
    const int count = std::min(size, int(rows->size()));
    QQuickItem* section = Child(this, InPage(name));
    const auto show = [=] {
        Child<ui::LayoutControl>(section, u"Grid")->template SetItems<Item>(count, [&](int i, Item* item) {
            fill(item, (*rows)[i]);
        });
    };
    FillLater(name, count, show);
    auto more = Child<UIButton>(section, u"Title/MoreBtn");
    more->SetInteractable(int(rows->size()) > size);
    more->SetOnClick([=] {
        std::rotate(rows->begin(), rows->begin() + size, rows->end());
        show();
    });
}

void StoneProductDetailView::InitScenes(const std::vector<models::ScenePtr>& scenes) {
    ShowBatch<scene::ItemScene>(
        "ScenePanel", scenes, kScenes,
        [](scene::ItemScene* cell, const models::ScenePtr& scene) { cell->SetData(scene, models::StoneScenes()); });
}

void StoneProductDetailView::InitStones(const QStringList& ids) {
    const EStonePage page =
        IsOfPlatform(_product) ? EStonePage::StoneDetailRecommend : EStonePage::EnterStoneDetailRecommend;
    ShowBatch<ItemStoneProduct>("StonePanel", ids, kStones, [this, page](ItemStoneProduct* cell, const QString& id) {
        TProduct stone = _model->GetStoneProduct(id);
        // Shown because brands may have stones with the same name.
        stone._enter_name = _model->GetEnterpriseName(stone.enter_id);
        cell->SetData(stone, page);
    });
}

void StoneProductDetailView::InitSuppliers(const SupplierRows& suppliers) {
    QQuickItem* section = Child(this, InPage("SupplierPanel"));
    Child(this, InPage("ProductDetail/BuyBtn"))->setVisible(!suppliers.empty());
    section->setProperty("folds", int(suppliers.size()) >= kFoldsFrom);
    FillLater("SupplierPanel", int(suppliers.size()), [=] {
        Child<ui::LayoutControl>(section, u"Grid")
            ->SetItems<ItemSupplier>(int(suppliers.size()),
                                     [&](int i, ItemSupplier* row) { row->SetData(suppliers[i]); });
    });
}

void StoneProductDetailView::Download() {
    if (!_user->CheckPower(EPowerType::Register, ELoginMessage::Normal) || !ui::TipsBox::CheckNet()) return;
    Child<UIButton>(this, InPage("ProductDetail/DownBtn"))->SetBusy(true);
    net::FetchStones(&net::ProductDownloader::Instance(), {_product.id}, net::Catalogue::General);
}

void StoneProductDetailView::ShowDownload() {
    const bool running = !_product._is_down && net::IsAwaited(DownloadType::Product, _product.id);
    auto button = Child<UIButton>(this, InPage("ProductDetail/DownBtn"));
    button->SetBusy(running);
    button->SetInteractable(!_product._is_down && !running);
    button->SetText(_product._is_down ? QStringLiteral("已下载") : QStringLiteral("下载石材"));
}

void StoneProductDetailView::GotoSuppliers() {
    _toEnd = true;
    Child<UIToggle>(this, InPage("SupplierPanel/Title/ExpandBtn"))->SetIsOn(true);
    _scroll->SetPosition(_scroll->ContentLength());
    models::CountTap("供应商按钮", "supplierShare_Bt", _product.id);
}

// The position of a section. It is measured from the end of the sections above, as the section itself may be empty and
// hidden.
double StoneProductDetailView::Bookmark(int index) {
    const auto end = [this](const char* name) {
        const QQuickItem* section = Child(this, InPage(name));
        return section->isVisible() ? section->y() + section->height() : 0;
    };
    if (index == 0) return 0;
    const double pictures = std::max(end("ProductDetail"), end("EnterprisePanel"));
    return (index == 1 ? pictures : std::max(pictures, end("ProductPanel"))) - kTopBar;
}

// Selects the entry of the top menu for the section that is visible.
void StoneProductDetailView::ShowBookmark() {
    static const std::vector<TDict> kMenu{{QStringLiteral("0"), QStringLiteral("石材")},
                                          {QStringLiteral("1"), QStringLiteral("详情")},
                                          {QStringLiteral("2"), QStringLiteral("适用")}};
    auto menu = Child<ui::MenuBar>(this, u"TopMenu/GotoMenu");
    const double at = _scroll->Position() + 1;
    const int now = at >= Bookmark(2) ? 2 : at >= Bookmark(1) ? 1 : 0;
    if (menu->Selected() == now) return;
    menu->InitMenu<TDict>(kMenu, {}, {}, kMenu[now].id);
}

void StoneProductDetailMediator::OnRegister() {
    const auto given = View()->Given<TProduct>();
    _product = _model->GetStoneProduct(given.id);  // the row may have changed since the page was opened
    if (_product.id.isEmpty()) _product = given;
    _product._usePage = given._usePage;
    models::PageState::product1 = _product;
    AnalyticsMgr::TrackPage(this, IsOfPlatform(_product) ? QStringLiteral("品种详情页页面（不含山水画）")
                                                         : QStringLiteral("企业品种详情页"));
    models::CountTap("打开品种", "stone_open", _product.id);

    View()->InitProduct(_product);
    View()->InitMaterials(_model->GetStoneMaterialList(_product.id));
    if (!IsOfPlatform(_product)) {
        if (const auto brand = _model->GetEnterprise(_product.enter_id)) View()->InitEnterprise(*brand);
    }
    View()->InitPictures(PicturesOf(_product.id));
    if (IsOfPlatform(_product) && _user->ShowSupplier() == 1) View()->InitSuppliers(SuppliersOf(_product.id));
    Load();
}

Task StoneProductDetailMediator::Load() {
    const auto scenes = _model->GetRecommendSceneList(_product);
    const auto similar = _model->GetStoneSimilarList(_product);
    std::vector<models::ScenePtr> rooms;
    for (const data::TScene& scene : co_await scenes) rooms.push_back(std::make_shared<data::TScene>(scene));
    View()->InitScenes(rooms);
    QStringList stones = co_await similar;
    stones.removeAll(_product.id);
    View()->InitStones(stones);
}

void StoneProductDetailCmd::Execute() {
    const auto product = Arg<TProduct>();
    ViewManager::Instance().Open(ui::StoneProductDetailUI(product));
    Report(models::Deed::Open, product);
}

}  // namespace catalogue
