#include "scene/library/SceneListView.h"

#include "engine/core/Events.h"
#include "engine/ui/Child.h"
#include "models/PageState.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "models/WayBack.h"
#include "net/DownloadTasks.h"
#include "scene/library/ItemScene.h"
#include "scene/library/NewMarks.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"

using namespace engine;
using data::TDict, data::TScene;

namespace scene {

void SceneListView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _list->SetFill<ItemScene>([this](int i, ItemScene* cell) { cell->SetData(_scenes[i], _page); });

    const auto wire = [this](QStringView name, Signal<>& signal) {
        if (auto button = OptionalChild<UIButton>(_list, QStringLiteral("FilterPanel/%1").arg(name)))
            button->SetOnClick([&signal] { signal.Dispatch(); });
    };
    wire(u"FilterBtn", filterSignal);
    wire(u"DownBathBtn", batchDeleteSignal);

    // Cells tell themselves; these are the scenes that no cell shows.
    const auto change = [this](const QString& id, auto apply) {
        for (const ScenePtr& scene : _scenes)
            if (RoomOf(*scene) == id) apply(*scene);
    };
    Events::Add("Resource Downloder Finished", this, [change](net::DownloadType type, QString id) {
        if (type == net::DownloadType::Scene) change(id, [](TScene& scene) { scene._is_down = 1; });
    });
    Events::Add("scene collection response", this, [change](QString id, int collected) {
        change(id, [collected](TScene& scene) { scene._is_collect = collected; });
    });
}

ui::MenuBar* SceneListView::Menu(QStringView name) {
    return Child<ui::MenuBar>(_list, QStringLiteral("FilterPanel/%1").arg(name));
}

void SceneListView::ShowScenes(Scenes scenes, EScenePage page, bool reset) {
    _page = page;
    _scenes = std::move(scenes);
    _list->Show(int(_scenes.size()), reset);
}

void SceneListView::MoveToScene(const QString& id) {
    const auto found =
        std::find_if(_scenes.begin(), _scenes.end(), [&](const ScenePtr& scene) { return scene->id == id; });
    if (found != _scenes.end()) _list->MoveToCell(int(found - _scenes.begin()));
}

void SceneListMediator::OnRegister() {
    // Who comes back from a room finds the list as it was, with the scene that was tapped at the top.
    const bool back = models::CameFrom() == Page();
    if (!back) Forget();
    InitMenus();
    OnNewCount(Fill(Visit(true)));
    if (back) View()->MoveToScene(models::PageState::openedScene);

    Inject<models::SceneBatchDeleteFinishSignal2UI>()->AddListener(this,
                                                                  [this] { View()->ShowScenes(Query(), Page()); });
    Inject<models::SceneTopSignal2UI>()->AddListener(
        this, [this](const ScenePtr&) { Fill(Visit(false), HasPinsFirst()); });
    Inject<models::SceneDeleteSignal2UI>()->AddListener(this, [this](const ScenePtr&) { Fill(Visit(false), false); });
    View()->batchDeleteSignal.AddListener(this, [this] {
        Inject<models::SceneBatchDeleteSignal2Cmd>()->Dispatch(View()->Shown(), Page(), FunctionType());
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
            Fill(Visit(false));
        },
        {}, chosen.id);
}

int SceneListMediator::Fill(Scenes scenes, bool reset) {
    const bool library = Page() == EScenePage::All || Page() == EScenePage::BackgroundWall;
    if (library && Inject<models::IUserModel>()->SceneGuide() == 1) {
        // The tutorial begins with the download of a room of its own.
        for (const ScenePtr& first : Shared(_model->GetSceneAllList({.source = 3, .limit = 1}))) {
            first->_is_down = 0;
            scenes.insert(scenes.begin(), first);
        }
    }
    const int fresh = RefreshNewMask(scenes, NewPage());
    View()->ShowScenes(std::move(scenes), Page(), reset);
    return fresh;
}

Scenes Shared(std::vector<TScene> rows) {
    Scenes scenes;
    for (TScene& row : rows) scenes.push_back(std::make_shared<TScene>(std::move(row)));
    return scenes;
}

QStringList OrderOf(const Scenes& scenes) {
    QStringList ids;
    for (const ScenePtr& scene : scenes) ids << scene->id;
    return ids;
}

Scenes InOrder(Scenes scenes, const QStringList& order) {
    QHash<QString, qsizetype> places;
    for (const QString& id : order) places[id] = places.size();
    std::stable_sort(scenes.begin(), scenes.end(), [&](const ScenePtr& a, const ScenePtr& b) {
        return places.value(a->id, -1) < places.value(b->id, -1);
    });
    return scenes;
}

}  // namespace scene
