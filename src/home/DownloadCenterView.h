#pragma once
#include "engine/ui/Grid.h"
#include "net/Downloaders.h"
#include "ui/View.h"

namespace home {

// The list of downloads: shows the packages that wait or are being fetched, and lets the user pause and cancel them.
// Only scenes can be paused. It shows the queues themselves, which go on when the page closes.
class DownloadCenterView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;

    struct Item {
        QString name, thumb, folder;
    };
    void Select(bool scenes);
    void Changed();
    engine::Task Reload();
    void Fill(const net::DownloadQueue::Task& task, QQuickItem* cell);
    const Item& ItemOf(const net::IDownloadTask& task);

    bool _scenes = true;
    net::DownloadQueue* _queue = nullptr;                          // the queue of the selected tab
    std::vector<net::DownloadQueue::Task> _tasks;                  // in the order in which they came into the list
    std::map<std::pair<net::DownloadType, QString>, Item> _items;  // read only once, when a row is first shown
    engine::RecyclingGrid* _list = nullptr;
    engine::Task _reloading;
};

}  // namespace home
