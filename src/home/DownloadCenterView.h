#pragma once
#include "engine/ui/Grid.h"
#include "net/Downloaders.h"
#include "ui/View.h"

namespace home {

// The transfer list: the packages that wait for their turn or are on their way, and how to pause and cancel them. Only
// scenes can pause. It shows the queues themselves, which go on when the page closes.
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
    net::DownloadQueue* _queue = nullptr;                          // of the selected tab
    std::vector<net::DownloadQueue::Task> _tasks;                  // in the order in which the list came to know them
    std::map<std::pair<net::DownloadType, QString>, Item> _items;  // read once, when they are shown
    engine::RecyclingGrid* _list = nullptr;
    engine::Task _reloading;
};

}  // namespace home
