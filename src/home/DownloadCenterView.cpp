/*
 * Shows one of two download queues as a grid and passes the taps on its buttons back to that
 * queue. Select chooses the queue, Changed asks for a reload, and Reload copies the waiting tasks
 * to _tasks at the end of the frame. Row numbers of the grid are positions in _tasks, so both must
 * change together. Progress events skip the reload and refill a single cell.
 */
#include "home/DownloadCenterView.h"

#include <unordered_set>

#include "data/SqlMgr.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "net/Arrivals.h"
#include "ui/UIRawImage.h"
#include "ui/ViewManager.h"
#include "util/Util.h"

using namespace engine;
using namespace net;
using util::PathIn, util::Util;

namespace home {

void DownloadCenterView::OnCreate() {
    _list = Child<RecyclingGrid>(this, u"LoopListView");
    _list->SetColumns({.count = 2, .itemWidth = 928, .before = 80, .after = 80});
    _list->SetCells(0, {.name = [](int) { return "DownloadCenterItem"; },
                        .fill = [this](int index, QQuickItem* cell) { Fill(_tasks[index], cell); }});

    Child<UIButton>(this, u"ReturnBtn")->SetOnClick([this] { ui::ViewManager::Instance().Close(this); });
    Child<UIButton>(this, u"PauseAllBtn")->SetOnClick([this] { _queue->PauseAll(); });
    Child<UIButton>(this, u"CancelAllBtn")->SetOnClick([this] {
        _queue->AbortAll();
        Changed();
    });
    Child<UIToggle>(this, u"SceneTog")->SetOnCheck([this](bool on) {
        if (on) Select(true);
    });
    Child<UIToggle>(this, u"ProductTog")->SetOnCheck([this](bool on) {
        if (on) Select(false);
    });
    // Changes of any of these kinds cause a reload, whichever tab is open, as Reload reads just
    // the selected queue.
    for (const DownloadType kind : {DownloadType::Scene, DownloadType::Product, DownloadType::CustomStone})
        Follow(this, kind, [this](const QStringList&, Arrival) { Changed(); });
    Events::Add(ResourceDownloderProgress, this, [this](DownloadType type, QString id, qint64, qint64) {
        const auto task =
            std::find_if(_tasks.begin(), _tasks.end(), [&](const auto& t) { return t->Type == type && t->ID == id; });
        if (task == _tasks.end()) return;
        // A row without a cell at the moment needs no update, since Fill runs when it gets one.
        if (QQuickItem* cell = _list->Cell(int(task - _tasks.begin()))) Fill(*task, cell);
    });
    // Comes last because _queue is null until Select has run, and Select is called by the handler
    // set above.
    Child<UIToggle>(this, u"SceneTog")->SetIsOn(true);
}

void DownloadCenterView::Select(bool scenes) {
    _scenes = scenes;
    // The cast gives both branches a common type, as the two downloaders are different classes.
    _queue = scenes ? static_cast<DownloadQueue*>(&SceneDownloader::Instance()) : &ProductDownloader::Instance();
    // The reload comes later in the frame. Old rows must not stay until then, because their
    // buttons would act on the new _queue.
    _tasks.clear();
    _list->SetCount(0);
    Changed();
}

// Many changes may come at once, for example when all packages are paused: the list is filled only once then.
void DownloadCenterView::Changed() {
    if (!_reloading.Running()) _reloading = Reload();
}

Task DownloadCenterView::Reload() {
    co_await EndOfFrame{};
    // Read after the wait, so that it includes the changes for which Changed started no second
    // reload.
    std::vector<DownloadQueue::Task> tasks = _queue->WaitDownloadList();
    if (_scenes) {
        // A package keeps its row when it is paused and another one goes first.
        std::unordered_set<DownloadQueue::Task> fresh(tasks.begin(), tasks.end());
        // The test also takes each kept task out of fresh, which leaves the new ones for the next
        // step. Example: with rows A, B, C and a queue of C, A, D, B is removed and D is added,
        // giving A, C, D.
        std::erase_if(_tasks, [&fresh](const auto& task) { return fresh.erase(task) == 0; });
        std::copy_if(tasks.begin(), tasks.end(), std::back_inserter(_tasks),
                     [&fresh](const auto& task) { return fresh.contains(task); });
    } else {
        _tasks = std::move(tasks);  // after signing in, there are tens of thousands, and none of them can be paused
    }
    _list->SetCount(int(_tasks.size()), false);
    Child(this, u"Empty")->setVisible(_tasks.empty());
    Child<UIButton>(this, u"PauseAllBtn")->setVisible(_scenes && _queue->IsBusy());
    Child<UIButton>(this, u"CancelAllBtn")->setVisible(!_tasks.empty());
}

void DownloadCenterView::Fill(const DownloadQueue::Task& task, QQuickItem* cell) {
    // The total sets the unit for both numbers, and the shift rounds down: 1572864 of 3500000
    // bytes reads "1MB/3MB".
    const bool small = task->TotalLength < 1 << 20;
    const auto text = [small](qint64 bytes) {
        return QString::number(bytes >> (small ? 10 : 20)) + (small ? "KB" : "MB");
    };
    const Item& item = ItemOf(*task);
    SetText(cell, u"NameTxt", item.name);
    Child<ui::UIRawImage>(cell, u"RawImage")->LoadAndSave(item.thumb, item.folder);

    // A total of 0 or 1 counts as not known yet and shows 0%. A task that waits after a try shows
    // the retry text instead of its bytes.
    const bool begun = task->TotalLength > 1, refused = task->Tries > 0 && task->Status == DownloadStatus::Wait;
    auto progress = Child<UISlider>(cell, u"DownloadSlider");
    progress->SetSliderValue(double(task->DownloadLength) / std::max<qint64>(1, task->TotalLength));
    progress->SetText(refused ? QStringLiteral("服务器暂时无法提供，稍后自动重试")
                      : begun ? text(task->DownloadLength) + u'/' + text(task->TotalLength)
                              : "进度： 0%");

    // Cells are reused, so visibility and handler are set at each fill. The handler keeps type and
    // id by value, because _tasks may have changed by the time of the tap.
    const auto action = [&](QStringView name, bool here, void (DownloadQueue::*does)(DownloadType, const QString&)) {
        auto button = Child<UIButton>(cell, name);
        button->setVisible(here);
        button->SetOnClick([this, does, type = task->Type, id = task->ID] { (_queue->*does)(type, id); });
    };
    Child(cell, u"WaitBtn")->setVisible(task->Status == DownloadStatus::Wait);
    action(u"PauseBtn", _scenes && task->Status == DownloadStatus::Downloading, &DownloadQueue::Pause);
    action(u"PlayBtn", _scenes && task->Status == DownloadStatus::Pause, &DownloadQueue::Play);
    action(u"CancelBtn", _scenes, &DownloadQueue::Delete);
}

const DownloadCenterView::Item& DownloadCenterView::ItemOf(const IDownloadTask& task) {
    // The entry stays empty if no row is found, and the database is not asked again. References
    // into a std::map remain valid when more items are added.
    const auto [found, isNew] = _items.try_emplace({task.Type, task.ID});
    Item& item = found->second;
    if (!isNew) return item;
    const auto set = [&item](const auto& row, const QString& folder) {
        if (row) item = {row->name, row->thumb, folder};
    };
    auto& sql = data::SqlMgr::Instance();
    if (task.Type == DownloadType::Scene)
        set(sql.GetHouseSceneById(task.ID), task.LocalPath);
    else if (task.Type == DownloadType::CustomStone)
        set(sql.GetCustomizeProductById(task.ID), PathIn(task.LocalPath, Util::Cache));
    else
        set(sql.GetProductById(task.ID), PathIn(task.LocalPath, Util::Cache));
    return item;
}

}  // namespace home
