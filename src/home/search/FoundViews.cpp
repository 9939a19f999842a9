/*
 * Fills the full lists of scenes, stones and paintings that a search and the filter page share.
 * Each mediator reads the properties of its view's template to choose between the lists of the
 * filter model and those of the last search, and hands the ids to the cells of the view. Only
 * scenes have a substitute: when the filter finds none, the mediator asks for a few others and the
 * view shows those instead.
 */
#include "home/search/FoundViews.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/FilterModel.h"
#include "models/PageState.h"
#include "models/SearchModel.h"
#include "models/WayBack.h"
#include "scene/library/ItemScene.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using models::SearchResult;
using records::EScenePage;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace home {

namespace {

constexpr int kNewest = 8;
const QString kFilterPage = QStringLiteral("全局场景筛选结果页面");

// Before the first search the model holds no result, so a shared empty one is returned and callers
// need no null check. Use the reference at once: a later search replaces the pointer that keeps
// the result alive.
const SearchResult& LastSearch() {
    static const SearchResult none;
    const auto& last = Inject<models::ISearchModel>()->CurrSearchResult;
    return last ? *last : none;
}

void WireTop(ui::BaseView* view) {
    Child<UIButton>(view, u"TopMenu/BackBtn")->SetOnClick([view] { ViewManager::Instance().CloseShowLast(view); });
    // The lookup is optional because not every template with this top bar has a filter button.
    if (auto again = OptionalChild<UIButton>(view, u"TopMenu/Button_filter")) {
        again->SetOnClick([view] {
            ViewManager::Instance().CloseShowLast(view);
            ViewManager::Instance().Open(ui::FilterViewUI(true));
        });
    }
}

}  // namespace

void FoundScenesView::OnCreate() {
    SceneListView::OnCreate();
    WireTop(this);
}

void FoundScenesView::ShowNewest(const QStringList& ids) {
    // The template learns of the empty result even if no substitute arrives; in that case the
    // panel stays hidden.
    setProperty("empty", true);
    Child(this, u"ScrollView/Viewport/Content/ScenePanel")->setVisible(!ids.isEmpty());
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/ScenePanel/Grid")
        ->SetItems<scene::ItemScene>(int(ids.size()), [&](int i, scene::ItemScene* cell) {
            cell->SetData(scene::ReadScene(ids[i]), EScenePage::Recommend);
        });
}

void FoundScenesMediator::OnRegister() {
    const bool filtered = View()->Filtered(), back = models::CameFrom() == EScenePage::SearchAll;
    const QStringList found = filtered ? Inject<models::IFilterModel>()->FilterSceneList : LastSearch().houseList;
    View()->Scenes()->page = filtered ? EScenePage::Filter : EScenePage::SearchAll;
    View()->Scenes()->Show(found);
    // This has to follow Show, which supplies the ids among which the opened scene is looked up.
    if (back) View()->Scenes()->MoveTo(models::PageState::openedScene);
    if (!filtered) return;
    AnalyticsMgr::TrackPage(this, kFilterPage);
    if (!found.isEmpty()) return;
    const auto newest = Inject<models::IScenePageModel>()->GetSceneAllList({.limit = kNewest});
    newest.Then(this, [this](const QStringList& ids) { View()->ShowNewest(ids); });
}

void FoundStonesView::OnCreate() {
    WireTop(this);
    _stones = new catalogue::StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), records::EStonePage::None);
}

void FoundStonesMediator::OnRegister() {
    View()->Stones()->Show(Found());
    // Only the stones of a search ask for registration when the user reaches their end. Filtered
    // stones and paintings never get this connection.
    if (View()->Filtered() || View()->Paintings()) return;
    connect(View()->Stones(), &catalogue::StoneCells::ended, this,
            [this] { _user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone); });
}

QStringList FoundStonesMediator::Found() const {
    // The filter is tested first, so `paintings` has no effect in a filtered list.
    if (View()->Filtered()) return Inject<models::IFilterModel>()->FilterProductList;
    return View()->Paintings() ? LastSearch().landscapeList : LastSearch().productList;
}

}  // namespace home
