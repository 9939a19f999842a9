#include "scene/library/SceneListView.h"

#include "data/Beside.h"
#include "engine/core/Tween.h"
#include "engine/core/Worker.h"
#include "engine/ui/Child.h"
#include "models/AccountSignals.h"
#include "models/HomePageModel.h"
#include "models/Moments.h"
#include "models/PageState.h"
#include "models/SceneSignals.h"
#include "models/SearchSignals.h"
#include "models/WayBack.h"

using namespace engine;
using data::TDict;

namespace scene {

void SceneListView::OnCreate() {
    auto list = Child<ui::CellList>(this, u"ProductScrollView");
    _scenes = new SceneCells(list, EScenePage::None);
    if (auto filter = OptionalChild<UIButton>(list, u"FilterPanel/FilterBtn"))
        filter->SetOnClick([this] { filterSignal.Dispatch(); });
}

ui::MenuBar* SceneListView::Menu(QStringView name) {
    return Child<ui::MenuBar>(this, QStringLiteral("ProductScrollView/FilterPanel/%1").arg(name));
}

void SceneListMediator::OnRegister() {
    View()->Scenes()->page = Page();
    // When the user comes back from a room, the list is as it was, with the scene that was tapped at the top.
    // The choices also stay when the room was opened from a page above the list: a search, or the furniture zone.
    const EScenePage from = models::CameFrom();
    const bool back = from == Page();
    if (from == EScenePage::None) Forget();
    InitMenus();
    const Ids found;  // filled one frame after the page opens: both at once would be seen as a jerk
    Visit().Then(this, [this, found](const QStringList& ids) { Delay(this, 0, [found, ids] { found.Finish(ids); }); });
    Fill(found);
    if (back) {
        found.Then(this, [this, tapped = models::PageState::openedScene](const QStringList&) {
            View()->Scenes()->MoveTo(tapped);
        });
    }
    CountNew(found);
    data::TScene::CalculationNew();

    Inject<models::SceneBatchDeleteFinishSignal2UI>()->AddListener(this, [this] { Fill(Visit(), false); });
    Inject<models::SceneTopSignal2UI>()->AddListener(this, [this](const ScenePtr&) { Fill(Visit(), HasPinsFirst()); });
    Inject<models::SceneDeleteSignal2UI>()->AddListener(this, [this](const ScenePtr&) { Fill(Visit(), false); });
    // When the user refuses the tutorial, its room leaves the list, too: once downloaded, no list would show it.
    Inject<models::SceneGuideRefusedSignal2UI>()->AddListener(this, [this] { Fill(Visit(), false); });
    // After signing in, the user's favourites arrive later than the page.
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this] { OnSignIn(); });
    if (auto manage = OptionalChild<UIButton>(View(), u"ProductScrollView/FilterPanel/DownBathBtn"))
        manage->SetOnClick([this] {
            View()->Scenes()->WithAll([this](const QStringList& ids) {
                Inject<models::SceneBatchDeleteSignal2Cmd>()->Dispatch(ids, Page(), FunctionType());
            });
        });
    View()->filterSignal.AddListener(
        this, [] { Inject<models::OpenFilterSignal2Cmd>()->Dispatch(records::FilterType::Scene); });
}

void SceneListMediator::InitMenu(QStringView name, const std::vector<TDict>& entries, TDict& chosen, int first) {
    if (chosen.id.isEmpty() && first < int(entries.size())) chosen = entries[first];
    View()->Menu(name)->InitMenu<TDict>(
        entries,
        [this, &chosen](const TDict& entry) {
            chosen = entry;
            OnChoice();
            Fill(Visit());
        },
        {}, chosen.id);
}

void SceneListMediator::Fill(Ids found, bool reset) {
    const bool library = Page() == EScenePage::All || Page() == EScenePage::BackgroundWall;
    const bool tutorial = library && models::practised == net::DownloadType::Scene;
    View()->Scenes()->Show(tutorial ? WithTutorial(found) : found, reset);
}

// The same list, with the room of the tutorial before all others.
Ids SceneListMediator::WithTutorial(const Ids& found) const {
    const Ids all;
    _model->GetSceneAllList({.source = 3, .limit = 1}).Then([found, all](const QStringList& first) {
        found.Then([first, all](const QStringList& ids) { all.Finish(first + ids); });
    });
    return all;
}

Task SceneListMediator::CountNew(Ids found) {
    const QStringList listed = co_await found;
    const QStringList fresh = Inject<models::IHomePageModel>()->GetNewList(NewPage());
    if (fresh.isEmpty()) co_return OnNewCount(0);
    OnNewCount(co_await data::Beside([listed, fresh](data::Connection& connection) {
        const QStringList missing =
            data::QueryIds(connection, QStringLiteral("select id from TScene where _is_down = 0"));
        QSet<QString> counted(fresh.begin(), fresh.end());
        counted.intersect({missing.begin(), missing.end()});
        return int(counted.intersect({listed.begin(), listed.end()}).size());
    }));
}

Ids InOrder(const Ids& found, const QStringList& order) {
    const Ids sorted;
    found.Then([sorted, order](const QStringList& ids) {
        const auto sorting = OnWorker([ids, order] {
            QSet<QString> later(ids.begin(), ids.end());
            QStringList known;
            for (const QString& id : order)
                if (later.remove(id)) known << id;
            QStringList all = ids;
            all.removeIf([&](const QString& id) { return !later.contains(id); });
            return all + known;
        });
        sorting.Then([sorted](const QStringList& all) { sorted.Finish(all); });
    });
    return sorted;
}

}  // namespace scene
