/*
 * Shows the brands as a scrolling list that leads back to the previous page or on to the collected
 * brands. The mediator reads the brands asynchronously and passes them to the view, which stores
 * them and then tells the list how many cells to show. An unlocked brand triggers the same reading
 * again.
 */
#include "catalogue/brands/EnterpriseView.h"

#include "catalogue/stones/ItemEnterprise.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/PageVisit.h"
#include "models/StoneSignals.h"
#include "models/UserModel.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/EventTracker.h"

using namespace engine;
using records::ENewPage, records::EStonePage;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace catalogue {

namespace {

constexpr util::EventTracker Track{"企业选材中心主页"};

}  // namespace

void EnterpriseView::OnCreate() {
    _listView = Child<ui::CellList>(this, u"CompanyScrollView");
    // Cells look up their brand by index in `_dataList` whenever they are filled, so the list's
    // count must match that vector.
    _listView->SetFill<ItemEnterprise>(
        [this](int i, ItemEnterprise* cell) { cell->SetData(_dataList[i], EStonePage::EnterpriseAll); });
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] {
        Track("从企业选材主页返回品种板块主页");
        ViewManager::Instance().CloseShowLast(this);
    });
    Child<UIButton>(this, u"TopMenu/CollectBtn")->SetOnClick([] {
        // If the check fails, the tap ends here: no page opens and no event is tracked.
        if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone))
            return;
        ViewManager::Instance().OpenHideLast(ui::StoneCollectEnterpriseUI());
        Track("打开企业品种收藏页面");
    });
}

void EnterpriseView::InitEnterprisetList(std::vector<Brand> brands, bool reset) {
    // Replaced before Show, since the cells are filled from it.
    _dataList = std::move(brands);
    _listView->Show(int(_dataList.size()), reset);
}

void EnterpriseMediator::OnRegister() {
    Load(true);
    // The id of the unlocked brand is ignored and all brands are read again, this time with
    // `reset` false.
    Events::Add(models::EnterpriseUnlockResponse, this, [this](QString) { Load(false); });
    AnalyticsMgr::TrackPage(this, QStringLiteral("品牌企业主页"));
    models::SeeAll(this, ENewPage::EnterpriseAll);
}

void EnterpriseMediator::Load(bool reset) {
    ReadBrands(ENewPage::EnterpriseAll).Then(this, [this, reset](const std::vector<Brand>& brands) {
        View()->InitEnterprisetList(brands, reset);
    });
}

}  // namespace catalogue
