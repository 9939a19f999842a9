#include "catalogue/brands/WordStone.h"

#include "catalogue/brands/ItemDazIde.h"
#include "catalogue/brands/Slabs.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Toggle.h"
#include "models/HomePageModel.h"
#include "models/PageState.h"
#include "models/StonePageModel.h"
#include "ui/BannerItem.h"
#include "ui/CellList.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"

using namespace engine;
using models::PageState;
using util::AnalyticsMgr;

namespace catalogue {

namespace {

const QString kSlab = QStringLiteral("1591"), kStone = QStringLiteral("5221");  // the example, and the stone it is made of
const QString kFilm = QStringLiteral("resource/third/common-file/world-stone.mp4");
const QString kPage = QStringLiteral("自营山水画详情页面");
constexpr int kSimilar = 10;

data::TProduct Stone() {
    data::TProduct stone = Inject<models::IStonePageModel>()->GetStoneProduct(kStone);
    stone._usePage = int(records::EStonePage::LanscapeDetail);
    return stone;
}

}  // namespace

void WordStoneView::OnCreate() {
    const std::vector<records::BanerData> banners = Inject<models::IHomePageModel>()->BannerList();
    Child<ui::PageView>(this, u"ScrollView/FilterPanel/Banners")
        ->SetPages(int(banners.size()),
                   [banners](int page, QQuickItem* cell) { static_cast<ui::BannerItem*>(cell)->Init(banners[page], {}); });
    const auto slabs = PageState::dazIdeProducts;
    auto list = Child<ui::CellList>(this, u"ScrollView");
    list->SetFill<ItemDazIde>([slabs](int i, ItemDazIde* cell) { cell->SetData(slabs[i]); });
    list->Show(int(slabs.size()));
}

void WordAndDomesticStoneMediator::OnRegister() {
    auto world = Child<UIToggle>(View(), u"Top/WordBtn");
    world->SetOnCheck([](bool on) {
        if (on) ui::ViewManager::Instance().Open(ui::WordStoneUI());
    });
    Child<UIToggle>(View(), u"Top/DomesticBtn")->SetOnCheck([](bool on) {
        if (on) ui::ViewManager::Instance().Open(ui::StoneAllUI());
    });
    world->SetCheck(true);
}

void WordStoneDetailView::OnCreate() {
    StoneLandscapeDetailView::OnCreate();
    const auto wire = [this](const char* name, std::function<void()> action) {
        Child<UIButton>(this, QStringLiteral("ScrollView/Viewport/Content/ProductDetail/%1").arg(QLatin1String(name)))
            ->SetOnClick(std::move(action));
    };
    wire("ShareBtn", [] {
        const data::TProduct stone = Stone();
        if (ui::TipsBox::CheckNet() && !stone.id.isEmpty()) Events::Broadcast("share product detail", stone);
    });
    wire("FilmBtn", [] {
        records::VideoData film;
        film.url = util::AppConst::WebResource() + kFilm;
        film.title = QStringLiteral("矿山视频");
        Events::Broadcast("Open video view", film);
    });
}

void WordStoneDetailView::ShowText(const records::DazIdeInfomation& slab) {
    StoneLandscapeDetailView::ShowText(slab);
    SetDetail("Number", QStringLiteral("所属类别：") + slab.sn);
    SetDetail("Size", QStringLiteral("当前产品尺寸：%1x%2x%3MM").arg(slab.width, slab.height, slab.thickness));
    SetDetail("Technology", QStringLiteral("石材产地：") + slab.layout_design);
    SetDetail("Color", QStringLiteral("所属色系：") + slab.color_name);
}

// They stand below the text and, small, among what the mine says of itself.
void WordStoneDetailView::ShowPictures(const std::vector<QString>& urls) {
    StoneLandscapeDetailView::ShowPictures(urls);
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/CompanyProfile/PictureIntroduction")
        ->SetItems<ui::UIRawImage>(int(urls.size()),
                                   [&](int i, ui::UIRawImage* cell) { cell->LoadAndSave(urls[i], Folder()); });
}

void WordStoneDetailView::InitStoneList(const QStringList& ids) {
    Child(this, u"ScrollView/Viewport/Content/StonePanel")->setVisible(!ids.isEmpty());
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/StonePanel/Grid")
        ->SetItems<ItemStoneProduct>(std::min(kSimilar, int(ids.size())), [&](int i, ItemStoneProduct* cell) {
            cell->SetData(Inject<models::IStonePageModel>()->GetStoneProduct(ids[i]),
                          records::EStonePage::StoneDetailRecommend);
        });
}

void WordStoneDetailMediator::OnRegister() {
    Inject<DazIdeDetailPagesSignal2UI>()->AddListener(
        this, [this](const records::DazIdeDetailData& detail) { View()->InitDazIdeBanner(detail); });
    Events::Broadcast("Zoz Udi Open Detail Pages", kSlab);
    Inject<models::IStonePageModel>()->GetLandscapeSimilarList(Stone()).Then(
        this, [this](const QStringList& ids) { View()->InitStoneList(ids); });
    AnalyticsMgr::TrackPageBegin(kPage);
}

void WordStoneDetailMediator::OnRemove() {
    AnalyticsMgr::TrackPageEnd(kPage);
}

void RegisterWordStones() {
    Templates::Register<WordStoneView>("WordStoneBase");
    Templates::Register<WordAndDomesticStoneView>("WordAndDomesticStoneBase");
    Templates::Register<WordStoneDetailView>("WordStoneDetailBase");
}

void BindWordStones(Context& context) {
    context.BindView<WordAndDomesticStoneView, WordAndDomesticStoneMediator>();
    context.BindView<WordStoneDetailView, WordStoneDetailMediator>();
}

}  // namespace catalogue
