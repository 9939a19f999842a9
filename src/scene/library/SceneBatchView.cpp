#include "scene/library/SceneBatchView.h"

#include "engine/core/Events.h"
#include "engine/ui/Child.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "net/Downloaders.h"
#include "scene/library/ItemScene.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::TDict;
using net::DownloadType, net::SceneDownloader;
using ui::ViewManager;

namespace scene {

void SceneBatchView::OnCreate() {
    _list = Child<ui::CellList>(this, u"ProductScrollView");
    _list->SetFill<ItemScene>([this](int i, ItemScene* cell) {
        const auto select = [this](bool on, const ScenePtr& scene) {
            on ? void(_selected << scene->id) : void(_selected.remove(scene->id));
            RefreshStart();
        };
        cell->SetData(_scenes[i], EScenePage::BatchDelete, select, _selected.contains(_scenes[i]->id));
    });
    _start = Child<UIButton>(this, u"Top/Button_Download");
    _start->SetOnClick([this] { startSignal.Dispatch(); });
    Child<UIButton>(this, u"Top/Button_Select")->SetOnClick([this] { selectSignal.Dispatch(); });
    Child<UIButton>(this, u"Top/Button_return")->SetOnClick([this] { ViewManager::Instance().Close(this); });
    RefreshStart();
}

ui::MenuBar* SceneBatchView::Menu(QStringView name) {
    return Child<ui::MenuBar>(_list, QStringLiteral("FilterPanel/%1").arg(name));
}

void SceneBatchView::ShowScenes(Scenes scenes, bool reset) {
    _scenes = std::move(scenes);
    const QStringList listed = OrderOf(_scenes);
    _selected.intersect({listed.begin(), listed.end()});
    _list->Show(int(_scenes.size()), reset);
    RefreshStart();
}

void SceneBatchView::Remove(const QString& id) {
    Scenes left = _scenes;
    if (std::erase_if(left, [&](const ScenePtr& scene) { return scene->id == id; })) ShowScenes(std::move(left), false);
}

void SceneBatchView::Select(const QStringList& ids) {
    _selected = {ids.begin(), ids.end()};
    _list->Refresh();
    RefreshStart();
}

Scenes SceneBatchView::Selected() const {
    Scenes selected;
    std::copy_if(_scenes.begin(), _scenes.end(), std::back_inserter(selected),
                 [this](const ScenePtr& scene) { return _selected.contains(scene->id); });
    return selected;
}

void SceneBatchView::RefreshStart() {
    _start->SetInteractable(!_selected.isEmpty());
}

void SceneBatchDeleteMediator::OnRegister() {
    static const std::map<EScenePage, QString> titles{{EScenePage::Custom, QStringLiteral("定制场景管理")},
                                                      {EScenePage::Saved, QStringLiteral("已保存场景管理")}};
    const auto title = titles.find(_model->BatchPage);
    if (title != titles.end()) SetText(View(), u"Top/Text_title", title->second);

    const bool designs = _model->BatchPage == EScenePage::Saved;
    for (const ScenePtr& scene : _model->SceneList)
        if (designs || scene->_is_down == 1) _dataList.push_back(scene);

    View()->selectSignal.AddListener(this, [this] { View()->Select(OrderOf(View()->Shown())); });
    View()->startSignal.AddListener(this, [this] { Delete(); });
    ui::MenuBar* menu = View()->Menu(u"Type");
    if (_model->BatchPage == EScenePage::Custom) {
        Child(View(), u"ProductScrollView")->setProperty("optionsShown", false);
        return View()->ShowScenes(_dataList);
    }
    menu->InitMenu<TDict>(
        _model->GetFunctionList(false),
        [this](const TDict& type) {
            View()->Select({});
            Show(type);
        },
        {}, SceneBatchView::type.id);
    Show(menu->GetSelect<TDict>().value_or(TDict()));
}

void SceneBatchDeleteMediator::Show(const TDict& type) {
    Scenes shown;
    std::copy_if(_dataList.begin(), _dataList.end(), std::back_inserter(shown), [&](const ScenePtr& scene) {
        return type.id.isEmpty() || type.id == u"0" || scene->function_id.contains(u',' + type.id + u',');
    });
    View()->ShowScenes(std::move(shown));
}

void SceneBatchDeleteMediator::Delete() {
    const QStringList ids = OrderOf(View()->Selected());
    const auto gone = [&](const ScenePtr& scene) { return ids.contains(scene->id); };
    Scenes left = View()->Shown();
    std::erase_if(left, gone);
    std::erase_if(_dataList, gone);
    View()->ShowScenes(std::move(left));
    Inject<models::SceneBatchDeleteFinishSignal2Cmd>()->Dispatch(ids.join(u','),
                                                                 _model->BatchPage == EScenePage::Saved);
}

void SceneBatchDownView::OnCreate() {
    SceneBatchView::OnCreate();
    Child<UIButton>(this, u"ProductScrollView/FilterPanel/DownTaskBtn")->SetOnClick([this] { downloadCenterSignal.Dispatch(); });
    RefreshTasks();
    for (const char* event : {"Finished", "Status", "Error"}) {
        Events::Add(QStringLiteral("Resource Downloder %1").arg(QLatin1String(event)), this,
                    [this](DownloadType type, QString) {
                        if (type == DownloadType::Scene) RefreshTasks();
                    });
    }
}

void SceneBatchDownView::RefreshTasks() {
    Child(this, u"ProductScrollView/FilterPanel/DownTaskBtn/NewMask")
        ->setVisible(SceneDownloader::Instance().TotalCount() > 0);
}

// Those of which at least a corner can be seen.
QStringList SceneBatchDownView::OnScreen() const {
    QStringList ids;
    for (const ItemScene* cell : List()->findChildren<ItemScene*>()) {
        const QRectF place = cell->mapRectToItem(List(), cell->boundingRect());
        if (cell->isVisible() && place.intersects(List()->boundingRect())) ids << cell->GetId();
    }
    return ids;
}

void SceneBatchDownMediator::OnRegister() {
    const auto wire = [this](QStringView name, const std::vector<TDict>& entries, TDict& chosen) {
        View()->Menu(name)->InitMenu<TDict>(
            entries,
            [this, &chosen](const TDict& entry) {
                chosen = entry;
                View()->Select({});
                Request();
            },
            {}, chosen.id);
    };
    wire(u"Order", _model->GetOrderList(), SceneBatchView::order);
    wire(u"Type", _model->GetFunctionList(false), SceneBatchView::type);
    View()->ShowScenes(_model->SceneList);

    View()->selectSignal.AddListener(this, [this] { View()->Select(View()->OnScreen()); });
    View()->startSignal.AddListener(this, [this] { Download(); });
    View()->downloadCenterSignal.AddListener(this, [] { ViewManager::Instance().Open(ui::DownloadCenterUI()); });
    Inject<models::SceneDownloadFinishSignal2UI>()->AddListener(this, [this](const QString& id) { View()->Remove(id); });
}

void SceneBatchDownMediator::Request() {
    View()->ShowScenes(
        Shared(_model->GetSceneAllList({.type = SceneBatchView::type, .order = SceneBatchView::order, .down = 0})));
}

void SceneBatchDownMediator::Download() {
    if (!Inject<models::IUserModel>()->CheckPower(models::EPowerType::Register, models::ELoginMessage::Scene) ||
        !ui::TipsBox::CheckNet())
        return;
    SceneDownloader& queue = SceneDownloader::Instance();
    for (const ScenePtr& scene : View()->Selected()) {
        if (!queue.HasDownloadState(DownloadType::Scene, scene->id) && !scene->PackageUrl().isEmpty())
            queue.AddDownloadTask(std::make_shared<net::SceneDownloadTask>(*scene));
    }
}

}  // namespace scene
