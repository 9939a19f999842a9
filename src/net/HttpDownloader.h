#pragma once
#include <QObject>
#include <functional>
#include <map>
#include <memory>

#include "engine/core/Task.h"

namespace net {

class Transfer;

// Fetches one archive at a time, on a worker thread: what is on disk already is not fetched again, and the folder gets
// the files when all of them are there. When the device loses its network on the way, it waits until that is back. All
// calls and callbacks are on the main thread.
class HttpDownloader : public QObject {
    Q_OBJECT
 public:
    struct Variant {
        QString TimeOutError;        // told when nothing came any more
        bool persists = false;       // starts again by itself after errors
        bool asksOnCarrier = false;  // large packages are fetched on carrier data only with the user's consent
        size_t ahead = 0;  // so many of the next packages arrive already: small ones, else the first would wait
    };
    static const Variant SceneHttp, ProductHttp, EnterpriseHttp, HttpDownloaderMgr;

    struct Package {
        QString url, localPath, saveName;
        bool unzip = true;
        std::function<void(qint64 done, qint64 total)> onProgress;  // from when it begins to arrive
        // One of these ends it; the next package may be added from there.
        std::function<void(const QString& error)> onError;
        std::function<void()> onFinished;
        std::function<void()> onUnsigned;  // only whoever is signed in gets it; an error without this
        // The server answers, but fails this one: others may go first. Without it the tries follow one another.
        std::function<void(int tries)> onLater;
        int tries = 0;  // that have failed before
    };

    explicit HttpDownloader(const Variant& variant) : _variant(variant) {}
    ~HttpDownloader() override;

    // False while another package is under way.
    bool AddDownloadTask(Package package);
    // Ends it without a word; what has arrived stays on disk for the next time.
    void Abort();
    // What will be added next. It begins to arrive, so that the line is never idle while one is unpacked and noted;
    // what else had begun ends.
    void FetchAhead(const std::vector<Package>& next);
    size_t Ahead() const { return _variant.ahead; }

    // The user wants something new: a refusal to use carrier data counts no longer.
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
    bool _ending = false;      // the owner hears of it, and may add the next one
    bool _hadNetwork = false;  // as the first of those that follow one another began
    engine::Task _task, _watch;
    TransferPtr _transfer;
    std::map<QString, TransferPtr> _ahead;
    qint64 _done = -1;     // as the package's owner was told
    int _repeatTimes = 0;  // responses since the last package that arrived
};

}  // namespace net
