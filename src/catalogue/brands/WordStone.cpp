#include "catalogue/brands/WordStone.h"

#include "catalogue/brands/ItemDazIde.h"
#include "catalogue/brands/Slabs.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Toggle.h"
#include "models/HomePageModel.h"
#include "models/PageState.h"
#include "models/StonePageModel.h"
#include "models/StoneSignals.h"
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

const QString kSlab = QStringLiteral("1591"),
              kStone = QStringLiteral("5221");  // the example, and the stone of which it is made
const QString kFilm = QStringLiteral("resource/third/common-file/world-stone.mp4");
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
        ->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
            static_cast<ui::BannerItem*>(cell)->Init(banners[page], {});
        });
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

void ItemWordStonePicture::OnCreate() {
    _player = Child<ui::FilmPlayer>(this, u"Frame");
    connect(_player, &ui::FilmPlayer::moved, this, [this] {
        const auto text = [](qint64 time) { return QTime::fromMSecsSinceStartOfDay(int(time)).toString(); };
        const Video* film = _player->Film();
        SetText(this, u"Frame/ControlPanel/CurTime",
                QStringLiteral("%1 / %2").arg(text(film->Time()), text(film->Duration())));
    });
    Child<UIToggle>(this, u"Frame/ControlPanel/OpenRewindBtn")->SetOnCheck([this](bool muted) {
        _player->Film()->SetMuted(muted);
    });
}

void ItemWordStonePicture::Init(const QString& film) {
    if (film == _film) return;
    _film = film;
    setProperty("film", !film.isEmpty());
    if (film.isEmpty()) return _player->Close();
    Child<UIToggle>(this, u"Frame/ControlPanel/OpenRewindBtn")->SetCheck(false);
    _player->Open(film);
}

void WordStoneDetailView::OnCreate() {
    StoneLandscapeDetailView::OnCreate();
    Child<UIButton>(this, u"ScrollView/Viewport/Content/ProductDetail/ShareBtn")->SetOnClick([] {
        const data::TProduct stone = Stone();
        if (ui::TipsBox::CheckNet() && !stone.id.isEmpty()) Events::Broadcast(models::ShareProductDetail, stone);
    });
    Child<UIButton>(this, u"GotoTopBtn")->SetOnClick([] {
        AnalyticsMgr::TrackEventWithProductParas("山水画详情页", "山水画详情回顶", Stone());
    });
}

void WordStoneDetailView::ShowText(const records::DazIdeInfomation& slab) {
    StoneLandscapeDetailView::ShowText(slab);
    SetDetail("Number", QStringLiteral("所属类别：") + slab.sn);
    SetDetail("Size", QStringLiteral("当前产品尺寸：%1x%2x%3MM").arg(slab.width, slab.height, slab.thickness));
    SetDetail("Technology", QStringLiteral("石材产地：") + slab.layout_design);
    SetDetail("Color", QStringLiteral("所属色系：") + slab.color_name);
}

void WordStoneDetailView::ShowPage(int page, QQuickItem* cell) {
    static_cast<ItemWordStonePicture*>(cell)->Init(page == 0 ? util::AppConst::WebResource() + kFilm : QString());
}

// The pictures appear below the text and, smaller, in the part about the mine.
void WordStoneDetailView::ShowPictures(const std::vector<QString>& urls) {
    StoneLandscapeDetailView::ShowPictures(urls);
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/CompanyProfile/PictureIntroduction")
        ->SetItems<ui::UIRawImage>(int(urls.size()),
                                   [&](int i, ui::UIRawImage* cell) { cell->LoadAndSave(urls[i], Folder()); });
}

void WordStoneDetailView::InitStoneList(const QStringList& ids) {
    using records::EStonePage;
    const EStonePage page =
        Stone().enter_id == u"0" ? EStonePage::StoneDetailRecommend : EStonePage::EnterStoneDetailRecommend;
    Child(this, u"ScrollView/Viewport/Content/StonePanel")->setVisible(!ids.isEmpty());
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/StonePanel/Grid")
        ->SetItems<ItemStoneProduct>(std::min(kSimilar, int(ids.size())), [&](int i, ItemStoneProduct* cell) {
            cell->SetData(Inject<models::IStonePageModel>()->GetStoneProduct(ids[i]), page);
        });
}

void WordStoneDetailMediator::OnRegister() {
    Inject<DazIdeDetailPagesSignal2UI>()->AddListener(
        this, [this](const records::DazIdeDetailData& detail) { View()->InitDazIdeBanner(detail); });
    Events::Broadcast(models::ZozUdiOpenDetailPages, kSlab);
    Inject<models::IStonePageModel>()->GetLandscapeSimilarList(Stone()).Then(
        this, [this](const QStringList& ids) { View()->InitStoneList(ids); });
    AnalyticsMgr::TrackPage(this, QStringLiteral("自营山水画详情页面"));
}

void BindWordStones(Context& context) {
    Templates::Register<WordStoneView>("WordStoneBase");
    BindPage<WordAndDomesticStoneView, WordAndDomesticStoneMediator>(context, "WordAndDomesticStoneBase");
    BindPage<WordStoneDetailView, WordStoneDetailMediator>(context, "WordStoneDetailBase");
    Templates::Register<ItemWordStonePicture>("ItemWordStonePictureBase");
    Templates::RegisterFile("ItemWordStonePicture",
                            QStringLiteral("UI/HomePage/StonePage/Item/ItemWordStonePicture.qml"));
}

}  // namespace catalogue
