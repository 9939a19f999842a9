/*
 * Shows the first results of a search in sections for scenes, stones and paintings, or
 * recommendations if all three are empty. The mediator takes the current result from the model and
 * gives it to the view, which fills the sections over several frames. Recommendations need two
 * more requests and have sections of their own for scenes and stones. Their buttons signal the
 * mediator, which turns its list and lets the view draw the front of it again.
 */
#include "home/search/SearchResultView.h"

#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Input.h"
#include "home/search/SearchView.h"
#include "models/SearchSignals.h"
#include "scene/library/SceneCells.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using catalogue::ItemStoneProduct;
using models::SearchResult;
using records::EScenePage, records::EStonePage;
using ui::ViewManager;
using util::AnalyticsMgr;

namespace home {

namespace {

constexpr int kMost = 10, kAtOnce = 2;   // largest number of cells in a section; cells made in one frame
constexpr int kRecommendedScenes = 200;  // they are shown ten at a time
const QString kScenes = QStringLiteral("ScenePanel"), kStones = QStringLiteral("StonePanel"),
              kPaintings = QStringLiteral("LandsPanel"), kOtherScenes = QStringLiteral("SceneRecommend"),
              kOtherStones = QStringLiteral("StoneRecommend");

QString InPage(const QString& path) {
    return QStringLiteral("ScrollView/Viewport/Content/") + path;
}

}  // namespace

void SearchResultView::Wire(const QString& path, std::function<void()> action) {
    Child<UIButton>(this, path)->SetOnClick(std::move(action));
}

void SearchResultView::OnCreate() {
    Wire(InPage("ScenePanel/MoreBtn"), [] { ViewManager::Instance().OpenHideLast(ui::SearchAllSceneUI()); });
    Wire(InPage("StonePanel/MoreBtn"), [] { ViewManager::Instance().OpenHideLast(ui::SearchAllStoneUI()); });
    Wire(InPage("LandsPanel/MoreBtn"), [] { ViewManager::Instance().OpenHideLast(ui::SearchAllLandsUI()); });
    Wire("TopMenu/BackBtn", [this] { ViewManager::Instance().Close(this); });
    Wire("TopMenu/InputField/SearchBtn",
         [this] { searchSignal.Dispatch(Child<UIInput>(this, u"TopMenu/InputField")->InputText()); });
}

void SearchResultView::Search() {
    const QString word = Child<UIInput>(this, u"TopMenu/InputField")->InputText();
    // An empty field is ignored, so finishing the input without a word starts no search.
    if (!word.isEmpty()) searchSignal.Dispatch(word);
}

void SearchResultView::ShowResult(std::shared_ptr<const SearchResult> result) {
    // The word is read before the next line moves the pointer away; after that, `result` is null.
    Child<UIInput>(this, u"TopMenu/InputField")->SetInputText(result->searchKey, true);
    Fill(std::move(result), true);
}

void SearchResultView::ShowRecommended(std::shared_ptr<const SearchResult> result, const QString& word) {
    // Both values are set before the one signal, so the template never sees the new case with an
    // old word.
    _nothing = true;
    _missing = word;
    Q_EMIT changed();  // the template shows the parts for this case
    // These buttons are wired here and not in OnCreate, because they belong to parts that are used
    // only in this case.
    Wire(InPage("SceneRecommend/Title/MoreBtn"), [this] { sceneRecommendMoreSignal.Dispatch(); });
    Wire(InPage("StoneRecommend/Title/MoreBtn"), [this] { stoneRecommendMoreSignal.Dispatch(); });
    Fill(std::move(result), false);
}

// Makes only a few cells in each frame, as this takes a while.
Task SearchResultView::Fill(std::shared_ptr<const SearchResult> result, bool found) {
    // The coroutine owns a share of the result, so the lists stay alive between frames even if the
    // model moves on to another search.
    co_await NextFrame{};
    const QString scenes = found ? kScenes : kOtherScenes;
    // Five scenes take three steps, which begin at 0, 2 and 4; the last one asks for cells up to
    // 6, and ShowScenes limits that to 5. With 25 scenes the loop ends after ten cells. An empty
    // list never reaches ShowSection, so its section is not made visible.
    for (int shown = 0; shown < std::min(kMost, int(result->houseList.size())); shown += kAtOnce) {
        ShowScenes(scenes, result->houseList, shown, std::min(kMost, shown + kAtOnce));
        co_await NextFrame{};
    }
    // The pairs refer to lists inside `result` and copy nothing. Paintings have one section for
    // both cases, but Recommend leaves their list empty, so it is not filled then.
    const std::pair<QString, const QStringList&> stones[] = {{found ? kStones : kOtherStones, result->productList},
                                                             {kPaintings, result->landscapeList}};
    for (const auto& [section, ids] : stones) {
        for (int shown = 0; shown < std::min(kMost, int(ids.size())); shown += kAtOnce) {
            ShowStones(section, ids, shown, std::min(kMost, shown + kAtOnce));
            co_await NextFrame{};
        }
    }
}

void SearchResultView::ShowScenes(const QString& section, const QStringList& ids, int first, int end) {
    ShowSection(section, ids)
        ->SetItems<scene::ItemScene>(std::min(end, int(ids.size())), [&](int i, scene::ItemScene* cell) {
            // SetItems gets the total number of cells so far, not just the new ones, so those
            // filled in earlier frames are passed over here.
            if (i < first) return;
            cell->SetData(scene::ReadScene(ids[i]), section == kScenes ? EScenePage::Search : EScenePage::Recommend);
        });
}

void SearchResultView::ShowStones(const QString& section, const QStringList& ids, int first, int end) {
    ShowSection(section, ids)
        ->SetItems<ItemStoneProduct>(std::min(end, int(ids.size())), [&](int i, ItemStoneProduct* cell) {
            if (i >= first) cell->SetData(_stones->GetStoneProduct(ids[i]), EStonePage::None);
        });
}

ui::LayoutControl* SearchResultView::ShowSection(const QString& section, const QStringList& ids) {
    const bool other = section == kOtherScenes || section == kOtherStones;
    Child(this, InPage(section))->setVisible(true);
    // With exactly ten ids all are on the page, so there is nothing more to open. In a recommended
    // section the button in the title is not hidden but disabled, since it turns to the next ten
    // instead of opening a page.
    Child(this, InPage(section + "/MoreBtn"))->setVisible(ids.size() > kMost && !other);
    if (other) Child<UIButton>(this, InPage(section + "/Title/MoreBtn"))->SetInteractable(ids.size() > kMost);
    return Child<ui::LayoutControl>(this, InPage(section + "/Grid"));
}

void SearchResultView::RefreshScenes(const QStringList& ids) {
    // Starting at 0 fills all cells again, because turning the list changes what belongs in each
    // place.
    ShowScenes(kOtherScenes, ids, 0, kMost);
}

void SearchResultView::RefreshStones(const QStringList& ids) {
    ShowStones(kOtherStones, ids, 0, kMost);
}

void SearchResultMediator::OnRegister() {
    // Without a result in the model an empty one takes its place. The listeners below can then use
    // `_result` without a null check, and its empty lists lead to recommendations.
    _result = _model->CurrSearchResult ? _model->CurrSearchResult : std::make_shared<SearchResult>();
    View()->ShowResult(_result);
    if (_result->houseList.isEmpty() && _result->productList.isEmpty() && _result->landscapeList.isEmpty())
        Recommend(_result->searchKey);

    // The type of the shown result is kept, so a search that was limited to scenes stays limited
    // to them when the user enters another word here.
    View()->searchSignal.AddListener(
        this, [this](const QString& key) { Inject<models::SearchSignal2Cmd>()->Dispatch(_result->searchType, key); });
    // Moves the ten ids just shown to the end. With 25 ids, numbered from 0, the first press shows
    // 10 to 19 and the second 20 to 24 followed by 0 to 4. A list shorter than ten must not be
    // rotated, as the middle would lie beyond its end.
    const auto turn = [](auto& list) {
        if (int(list.size()) > kMost) std::rotate(list.begin(), list.begin() + kMost, list.end());
    };
    // The buttons behind these two signals are wired in ShowRecommended, so `_recommended` is set
    // by the time one of them is pressed.
    View()->sceneRecommendMoreSignal.AddListener(this, [this, turn] {
        turn(_recommended->houseList);
        View()->RefreshScenes(_recommended->houseList);
    });
    View()->stoneRecommendMoreSignal.AddListener(this, [this, turn] {
        turn(_recommended->productList);
        View()->RefreshStones(_recommended->productList);
    });
    AnalyticsMgr::TrackEventWithLabel("全局搜索", "执行全局搜索");
    AnalyticsMgr::TrackPage(this, QStringLiteral("搜索结果页面"));
}

Task SearchResultMediator::Recommend(QString word) {
    _recommended = std::make_shared<SearchResult>();
    // The requests are awaited one after the other, and the view is told once, when both lists are
    // there. Until then the page shows no recommendations.
    _recommended->houseList = co_await _scenes->GetSceneAllList({.limit = kRecommendedScenes});
    _recommended->productList = co_await _stones->GetStoneAllList({.enter = 0, .landscape = 0, .granite = 0});
    View()->ShowRecommended(_recommended, word);
}

void SearchResultMediator::OnRemove() {
    // The search page may still be open below this one. It is told here that it is active again,
    // so that it drops a limit to one kind. If it is not open, the cast gives null and nothing
    // happens.
    if (auto* below = qobject_cast<SearchView*>(ui::UIManager::Instance().ContainsKey(ui::SearchViewUI().ViewType)))
        below->OnActive();
}

}  // namespace home
