#pragma once
#include <QObject>
#include <functional>
#include <map>
#include <memory>

#include "engine/core/Task.h"

namespace net {

class Transfer;

// Fetches one archive at a time, on a worker thread. Parts that are on the disk already are not fetched again, and the
// folder gets the files only when all of them have arrived. When the device loses its network meanwhile, the download
// waits until it is back. All calls and callbacks are on the main thread.
class HttpDownloader : public QObject {
    Q_OBJECT
 public:
    struct Variant {
        QString TimeOutError;        // the error when no more data came
        bool persists = false;       // starts again by itself after errors
        bool asksOnCarrier = false;  // asks for the user's consent before it fetches large packages on carrier data
        // Number of next packages that are fetched meanwhile; only for small ones, as the first would have to wait.
        size_t ahead = 0;
    };
    static const Variant SceneHttp, ProductHttp, EnterpriseHttp, HttpDownloaderMgr;

    struct Package {
        QString url, localPath, saveName;
        bool unzip = true;
        std::function<void(qint64 done, qint64 total)> onProgress;  // from the moment when it begins to arrive
        // One of these ends the download; the callback may add the next package.
        std::function<void(const QString& error)> onError;
        std::function<void()> onFinished;
        std::function<void()> onUnsigned;  // only signed-in users may have it; without this callback, onError is called
        // The server answers, but fails this package: others may go first. Without this callback the same package is
        // tried again.
        std::function<void(int tries)> onLater;
        int tries = 0;  // failed tries before this one
    };

    explicit HttpDownloader(const Variant& variant) : _variant(variant) {}
    ~HttpDownloader() override;

    // Returns false while another package is being fetched.
    bool AddDownloadTask(Package package);
    // Ends the download without a callback. The part that has arrived stays on the disk for the next time.
    void Abort();
    // Begins to fetch the packages that will be added next, so that the connection is never idle while one is unpacked
    // and stored. Ends other transfers that were begun in this way.
    void FetchAhead(const std::vector<Package>& next);
    size_t Ahead() const { return _variant.ahead; }

    // Asks again about carrier data, if the user has refused it before. Call this when he wants something new.
    static void AskAgain();

 private:
    using PackagePtr = std::shared_ptr<const Package>;
    using TransferPtr = std::shared_ptr<Transfer>;
    engine::Task Run(PackagePtr package);
    engine::Task Watch(PackagePtr package, TransferPtr transfer, double patience);
    void Tell(const Package& package, const TransferPtr& transfer);
    void End(const std::function<void()>& tell);
    bool IsOnCarrier() const;
    TransferPtr Start(const Package& package) const;
    TransferPtr TakeAhead(const Package& package);

    const Variant _variant;
    bool _isDownloading = false;
    bool _ending = false;      // a callback is running, and may add the next package
    bool _hadNetwork = false;  // whether there was a network when the first of successive downloads began
    engine::Task _task, _watch;
    TransferPtr _transfer;
    std::map<QString, TransferPtr> _ahead;
    qint64 _done = -1;     // the value last given to onProgress
    int _repeatTimes = 0;  // responses since a package last arrived
};

}  // namespace net
