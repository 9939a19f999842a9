#include "home/search/FoundViews.h"

#include "data/Beside.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/FilterModel.h"
#include "models/PageState.h"
#include "models/SearchModel.h"
#include "models/WayBack.h"
#include "scene/library/ItemScene.h"
#include "scene/library/NewMarks.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using models::Scenes, models::SearchResult;
using records::EScenePage;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace home {

namespace {

constexpr int kNewest = 8;
const QString kFilterPage = QStringLiteral("全局场景筛选结果页面");

const SearchResult& LastSearch() {
    static const SearchResult none;
    const auto& last = Inject<models::ISearchModel>()->CurrSearchResult;
    return last ? *last : none;
}

Async<Scenes> ReadScenes(const QStringList& ids) {
    return data::Beside([ids](data::Connection& connection) {
        Scenes scenes;
        for (const QString& id : ids) {
            auto scene = std::make_shared<data::TScene>();
            if (connection.Find(data::TableOf<data::TScene>(), id, scene.get())) scenes.push_back(std::move(scene));
        }
        return scenes;
    });
}

void WireTop(ui::BaseView* view) {
    Child<UIButton>(view, u"TopMenu/BackBtn")->SetOnClick([view] { ViewManager::Instance().CloseShowLast(view); });
    if (auto again = OptionalChild<UIButton>(view, u"TopMenu/Button_filter")) {
        again->SetOnClick([view] {
            Inject<models::IFilterModel>()->RetainFilterPara = true;
            ViewManager::Instance().CloseShowLast(view);
            ViewManager::Instance().Open(ui::FilterViewUI());
        });
    }
}

}  // namespace

void FoundScenesView::OnCreate() {
    SceneListView::OnCreate();
    WireTop(this);
}

void FoundScenesView::ShowNewest(const Scenes& scenes) {
    setProperty("empty", true);
    Child(this, u"ScrollView/Viewport/Content/ScenePanel")->setVisible(!scenes.empty());
    Child<ui::LayoutControl>(this, u"ScrollView/Viewport/Content/ScenePanel/Grid")
        ->SetItems<scene::ItemScene>(int(scenes.size()), [&](int i, scene::ItemScene* cell) {
            cell->SetData(scenes[i], EScenePage::Recommend);
        });
}

void FoundScenesMediator::OnRegister() {
    const bool filtered = View()->Filtered();
    View()->back = models::CameFrom() == EScenePage::SearchAll;
    Load(filtered ? Inject<models::IFilterModel>()->FilterSceneList : LastSearch().houseList);
    if (filtered) AnalyticsMgr::TrackPageBegin(kFilterPage);
}

Task FoundScenesMediator::Load(QStringList ids) {
    const auto reading = ReadScenes(ids);
    const Scenes found = co_await reading;
    if (View()->Filtered() && found.empty()) {
        View()->ShowNewest(scene::Shared(Inject<models::IScenePageModel>()->GetSceneAllList({.limit = kNewest})));
        co_return;
    }
    scene::RefreshNewMask(found);
    View()->ShowScenes(found, View()->Filtered() ? EScenePage::Filter : EScenePage::SearchAll);
    if (View()->back) View()->MoveToScene(models::PageState::openedScene);
}

void FoundScenesMediator::OnRemove() {
    if (View()->Filtered()) AnalyticsMgr::TrackPageEnd(kFilterPage);
}

void FoundStonesView::OnCreate() {
    WireTop(this);
    _stones = new catalogue::StoneCells(Child<ui::CellList>(this, u"ProductScrollView"), records::EStonePage::None);
}

void FoundStonesMediator::OnRegister() {
    const models::IStonePageModel::Ids ids;
    ids.Finish(Found());
    if (View()->Filtered()) {  // those of brands, too
        View()->Stones()->complete = [this](data::TProduct& stone) {
            stone._enter_name = _stones->GetEnterpriseName(stone.enter_id);
        };
    }
    View()->Stones()->Show(ids);
    if (View()->Filtered() || View()->Paintings()) return;
    models::stoneScenes = EScenePage::SearchStoneAll;
    connect(View()->Stones(), &catalogue::StoneCells::ended, this,
            [this] { _user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone); });
}

QStringList FoundStonesMediator::Found() const {
    if (View()->Filtered()) return Inject<models::IFilterModel>()->FilterProductList;
    return View()->Paintings() ? LastSearch().landscapeList : LastSearch().productList;
}

// The page of results below is closed first when all pages go.
void FoundStonesMediator::OnRemove() {
    const bool below = ViewManager::Instance().Contains(ui::SearchResultUI());
    models::stoneScenes = below ? EScenePage::SearchStoneResult : EScenePage::StoneAllScene;
}

}  // namespace home
