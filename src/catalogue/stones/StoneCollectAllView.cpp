#include "catalogue/stones/StoneCollectAllView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/StoneSignals.h"
#include "ui/ViewManager.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using util::AnalyticsMgr;

namespace catalogue {

void StoneCollectAllView::OnCreate() {
    _stones = new StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), EStonePage::None);
    Child<UIButton>(this, u"BackBtn")->SetOnClick([this] { ui::ViewManager::Instance().CloseShowLast(this); });
}

void StoneCollectAllMediator::OnRegister() {
    if (!View()->IsOfBrands()) AnalyticsMgr::TrackEventWithLabel("全部品种主页", "打开全部品种收藏页面");
    AnalyticsMgr::TrackPage(
        this, View()->IsOfBrands() ? QStringLiteral("品牌企业-我的收藏页面") : QStringLiteral("全部品种-我的收藏页面"));
    const auto fill = [this](bool reset) {
        View()->Stones()->Show(_model->GetStoneAllList({.collect = true, .enter = View()->IsOfBrands() ? 1 : 0}),
                               reset);
    };
    fill(true);
    // The favourites of a user who has just signed in may come later than the page.
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [fill] { fill(false); });
    Inject<models::StoneCollectSignal2UI>()->AddListener(this, [this](const QString& id, int status) {
        if (status == 0) View()->Stones()->Remove(id);
    });
}

}  // namespace catalogue
