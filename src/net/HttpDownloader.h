#pragma once
#include <QObject>
#include <functional>
#include <memory>

#include "engine/core/Task.h"

namespace net {

class Transfer;

// Fetches one archive at a time, on a thread of its own: what is on disk already is not fetched again, and the folder
// gets its files when all of them are there.
class HttpDownloader : public QObject {
    Q_OBJECT
 public:
    struct Variant {
        const char* TimeOutError;       // told after 10 seconds without data; null: starts again instead
        bool asksOnCarrier = false;     // packages above 1 MiB are not fetched on carrier data without the user's consent
    };
    static const Variant SceneHttp, ProductHttp, EnterpriseHttp, HttpDownloaderMgr;

    struct Package {
        QString url, localPath, saveName;
        bool unzip = true;
        std::function<void(qint64 total)> onBegin;
        std::function<void(qint64 done, qint64 total)> onProgress;
        // One of the two ends it.
        std::function<void(const QString& error)> onError;
        std::function<void()> onFinished;
    };

    explicit HttpDownloader(const Variant& variant, QObject* parent = nullptr);
    ~HttpDownloader() override;

    // False while another package is under way, or without an address or a folder.
    bool AddDownloadTask(Package package);
    // Ends it without a word; what has arrived stays on disk for the next time.
    void Abort();

 private:
    engine::Task Run(Package package);
    const Variant _variant;
    engine::Task _task;
    std::shared_ptr<Transfer> _transfer;
    int _repeatTimes = 0;
};

}  // namespace net
