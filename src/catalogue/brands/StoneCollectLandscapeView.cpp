/*
 * Lists the slabs that match the word given to the page, and says through `filled` when they have
 * arrived. The mediator loads them on opening and again on each `retry` signal; the view stores
 * them before it shows the cells, which read them by index.
 */
#include "catalogue/brands/StoneCollectLandscapeView.h"

#include "catalogue/brands/ItemDazIde.h"
#include "catalogue/brands/Slabs.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using util::AnalyticsMgr;

namespace catalogue {

void StoneCollectLandscapeView::OnCreate() {
    _listView = Child<ui::CellList>(this, u"ProductScrollView");
    _listView->SetFill<ItemDazIde>([this](int i, ItemDazIde* cell) { cell->SetData(_dataList[i]); });
    const auto word = Given<QString>();
    // An empty word means the page lists all slabs, and the title says so.
    SetText(this, u"TopMenu/Text", word.isEmpty() ? QStringLiteral("全部") : word);
    Child<UIButton>(this, u"TopMenu/BackBtn")->SetOnClick([this] {
        AnalyticsMgr::TrackEventWithLabel("个人中心", "离开山水画收藏页面");
        ui::ViewManager::Instance().CloseShowLast(this);
    });
}

void StoneCollectLandscapeView::InitDazIdeProductList(std::vector<records::DazIdeProduct> slabs) {
    _dataList = std::move(slabs);
    _listView->Show(int(_dataList.size()));
    _filled = true;
    Q_EMIT filledChanged();
}

void StoneCollectLandscapeMediator::OnRegister() {
    // The task is kept in a member, as Load goes on after this method returns.
    _loading = Load();
    connect(View(), &StoneCollectLandscapeView::retry, this, [this] { _loading = Load(); });
    AnalyticsMgr::TrackPage(this, QStringLiteral("山水画-我的收藏页面"));
}

Task StoneCollectLandscapeMediator::Load() {
    // An empty word is left out of the query by FindSlabs, so it matches every slab.
    const DazIdeAllDataResponse reply = co_await FindSlabs({.keywords = View()->Given<QString>()});
    // After an error the view is left as it was: if nothing was loaded before, `filled` stays
    // false.
    if (!reply.IsError()) View()->InitDazIdeProductList(reply.data);
}

}  // namespace catalogue
