#include "catalogue/stones/StonePageView.h"

#include "catalogue/stones/ItemEnterprise.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/StoneOrderSelfView.h"
#include "data/Category.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "models/StoneSignals.h"
#include "ui/LayoutControl.h"
#include "ui/PageView.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using namespace engine;
using records::CustBanerData, records::ENewPage;
using ui::ViewManager;
using util::AnalyticsMgr, util::PathIn, util::Util;

namespace catalogue {

namespace {

constexpr int kPaintings = 6, kStones = 12, kBrands = 3;

QString InPage(const QString& path) {
    return QStringLiteral("ScrollView/Viewport/Content/") + path;
}

}  // namespace

void StonePageView::OnCreate() {
    // Pages on the layer of this one replace it; the main menu stays.
    const auto wire = [this](const char* button, const char* label, const auto& page) {
        Child<UIButton>(this, InPage(QLatin1String(button)))->SetOnClick([label, page] {
            AnalyticsMgr::TrackEventWithLabel("石材品种板块主页", label);
            if (page.Priority == ui::UIPriority::ONE)
                ViewManager::Instance().Open(page);
            else
                ViewManager::Instance().OpenHideLast(page);
        });
    };
    wire("Ad/NewMore", "进入新品种页面", ui::StoneNewUI());
    wire("Landscape/LandscapeMore", "在品种首页进入山水画商城", ui::StoneAllUI(data::kPaintings));
    wire("StoneAll/StoneAllTitle/More", "顶部按钮进入全部品种页面", ui::StoneAllUI());
    wire("StoneAll/StoneAllMore", "底部按钮进入全部品种页面", ui::StoneAllUI());
    wire("Enterprise/EnterpriseTitle/More", "顶部按钮进入品牌选材中心", ui::EnterpriseUI());
    wire("Enterprise/EnterpriseMore", "底部按钮进入品牌选材中心", ui::EnterpriseUI());
    auto own = Child<UIButton>(this, InPage(QStringLiteral("Landscape/OrderSelfBtn")));
    own->SetOnClick([own] {
        if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
            return;
        own->SetBusy(true);
        const Async<bool> answered;
        answered.Then(own, [own](bool) { own->SetBusy(false); });
        Inject<StoneOrderSelfSignal2Cmd>()->Dispatch(answered);
    });
}

void StonePageView::InitAddList(const std::vector<CustBanerData>& banners) {
    Child<ui::PageView>(this, InPage(QStringLiteral("Ad")))
        ->SetPages(int(banners.size()), [banners](int page, QQuickItem* cell) {
            static_cast<ui::UIRawImage*>(cell)->LoadAndSave(banners[page].imgurl, Util::BannerPath());
        });
}

void StonePageView::InitTitles(const QString& stones, const QString& brands) {
    const auto show = [this](const char* title, const QString& url, const char* folder) {
        Child<ui::UIRawImage>(this, InPage(QLatin1String(title)))
            ->LoadAndSave(url, PathIn(Util::ServerImagePath(), QLatin1String(folder)));
    };
    show("StoneAll/StoneAllTitle", stones, "StoneTitle");
    show("Enterprise/EnterpriseTitle", brands, "GSTitle");
}

void StonePageView::ShowStones(QStringView section, const QStringList& ids, int most) {
    Child(this, InPage(section.toString()))->setVisible(!ids.isEmpty());
    Child<ui::LayoutControl>(this, InPage(QStringLiteral("%1/%1Grid").arg(section)))
        ->SetItems<ItemStoneProduct>(std::min(int(ids.size()), most), [&](int i, ItemStoneProduct* cell) {
            cell->SetData(_model->GetStoneProduct(ids[i]), EStonePage::StonePage);
        });
}

void StonePageView::InitLandscapeList(const QStringList& ids) {
    ShowStones(u"Landscape", ids, kPaintings);
    SetText(this, InPage(QStringLiteral("Landscape/LandscapeMore")),
            QStringLiteral("显示全部山水画产品（共%1个）").arg(ids.size()));
}

void StonePageView::InitStoneList(const QStringList& ids) {
    ShowStones(u"StoneAll", ids, kStones);
}

void StonePageView::InitEnterprisetList(const std::vector<Brand>& brands) {
    Child(this, InPage(QStringLiteral("Enterprise")))->setVisible(!brands.empty());
    Child<ui::LayoutControl>(this, InPage(QStringLiteral("Enterprise/EnterpriseGrid")))
        ->SetItems<ItemEnterprise>(std::min(int(brands.size()), kBrands), [&](int i, ItemEnterprise* card) {
            card->SetData(brands[i], EStonePage::StonePage);
        });
}

void StonePageMediator::OnRegister() {
    AnalyticsMgr::TrackPage(this, QStringLiteral("石材品种首页"));
    for (const ENewPage page : {ENewPage::LandscapePage, ENewPage::StonePage, ENewPage::EnterprisePage})
        models::SeeAll(this, page);
    View()->InitTitles(_user->GetCommonFileUrl(QStringLiteral("StoneTitle")),
                       _user->GetCommonFileUrl(QStringLiteral("GSTitle")));
    View()->InitAddList(_model->NewBannerList());
    Inject<StoneNewAdSignal2UI>()->AddListener(this, [this](const auto& banners) { View()->InitAddList(banners); });
    Load();
}

// Fills the page from the top down, so that the visible part comes first.
Task StonePageMediator::Load() {
    const auto paintings = _model->GetStoneAllList({.enter = 0, .landscape = 1});
    const auto stones = _model->GetStoneAllList({.enter = 0, .landscape = 0, .limit = kStones});
    const auto brands = ReadBrands(ENewPage::EnterprisePage);
    View()->InitLandscapeList(co_await paintings);
    Inject<StoneOrderListSignal2Cmd>()->Dispatch();
    View()->InitStoneList(co_await stones);
    View()->InitEnterprisetList(co_await brands);
    co_await Seconds{0.3};  // until the stones have reached their places
    ShowHint();
}

// Shows a hint once, to a user who has finished or left the tutorial: Tutorial::Begin has set StoneHint to 1 then. If
// he has opened another page meanwhile, he sees it the next time.
void StonePageMediator::ShowHint() {
    if (util::UserDataModel::Guide().StoneHint != 1) return;
    if (ViewManager::Instance().GetLastView() != View()->UI()->ViewType) return;
    util::UserDataModel::Shown(&util::BeginnerGuide::StoneHint);
    ViewManager::Instance().Open(ui::StoneHintUI());
}

Task StoneOrderListCmd::Run() {
    const auto reply = co_await net::Ask<StoneOrderListRequest>();
    if (reply.status == 1) Inject<models::StoneOrderListSignal2UI>()->Dispatch(reply.data);
}

}  // namespace catalogue
