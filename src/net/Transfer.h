#pragma once
#include <QHash>
#include <QMutex>
#include <QUrl>
#include <atomic>
#include <memory>

#include "engine/core/Task.h"

class QEventLoop;
class QFile;
class QNetworkReply;
class QNetworkRequest;

namespace net {

// The error of a download when the device is full.
inline const QString kNoSpace = QStringLiteral("存储空间不足");

// One attempt to fetch and unpack a package. It runs on a worker thread; the main thread can ask for its progress.
//
// The file ".temp" beside the archive has the part that has arrived, and ".origin" tells which archive it belongs to.
// So an attempt goes on where the last one ended, for whatever reason, and notices when the server has another file
// now.
class Transfer {
 public:
    struct Order {
        QUrl url;
        QHash<QByteArray, QByteArray> headers;
        QString folder, saveName;
        bool unzip = true;
        qint64 limit = -1;  // larger packages are not fetched
    };
    // Null while another transfer, perhaps an abandoned one, still uses the same file.
    static std::shared_ptr<Transfer> Start(const Order& order);
    // Ends the transfer soon. May be called on any thread.
    void Cancel();
    // Removes the archive of a package that has been unpacked and stored.
    static void Tidy(std::shared_ptr<Transfer> transfer);

    // On the main thread: true when the transfer has ended, false when its owner stops waiting.
    const engine::Async<bool> over;
    bool HasAnswer() const { return _answer; }  // the server has answered, in whatever way
    bool HasBegun() const { return _begun; }    // the package itself has begun to arrive
    bool IsReceiving() const { return _state == State::Running; }
    bool HasEnded() const { return _state >= State::Finished; }
    bool IsFinished() const { return _state == State::Finished; }
    bool IsRefused() const { return _refused; }    // another try would fail in the same way
    bool IsUnsigned() const { return _unsigned; }  // only signed-in users may have the package
    bool IsTooLarge() const { return _state == State::TooLarge; }
    qint64 Done() const { return _done; }  // includes the part that was on the disk before
    qint64 Total() const { return std::max<qint64>(_total, _done); }
    const QString& Error() const { return _error; }  // may be read only after the transfer has ended

 private:
    enum class State { Running, Unpacking, Finished, Failed, TooLarge };
    explicit Transfer(const Order& order);
    void Run();
    bool Fetch();
    bool Receive(qint64& start);
    QNetworkRequest RequestFrom(qint64 start) const;
    bool Begin(const QNetworkReply& reply, qint64& start, QFile& file);
    bool Write(QNetworkReply& reply, qint64 start, QFile& file);
    [[noreturn]] void GiveUpForSpace(QFile& file);
    QString Unpack();

    const Order _order;
    const QString _file, _temp, _origin;
    std::atomic<State> _state = State::Running;
    std::atomic<bool> _answer = false, _begun = false, _refused = false, _unsigned = false;
    std::atomic<qint64> _total = -1, _done = 0;
    QString _error;

    std::atomic<bool> _cancelled = false;
    QMutex _mutex;  // protects the loop that waits for the server
    QEventLoop* _loop = nullptr;
};

}  // namespace net
