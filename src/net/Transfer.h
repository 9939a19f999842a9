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

// What a download fails with when the device is full.
inline const QString kNoSpace = QStringLiteral("存储空间不足");

// One attempt to fetch and unpack a package. It runs on a worker thread; the main thread looks how far it is.
//
// Beside the archive lie its first part, ".temp", and ".origin", which says what that is a part of. So an attempt goes
// on where the last one ended, however that was, and notices when the server has another file by now.
class Transfer {
 public:
    struct Order {
        QUrl url;
        QHash<QByteArray, QByteArray> headers;
        QString folder, saveName;
        bool unzip = true;
        qint64 limit = -1;  // what is larger is not fetched
    };
    // None while another transfer, perhaps an abandoned one, still has its hands on the same file.
    static std::shared_ptr<Transfer> Start(const Order& order);
    // Ends it soon. Any thread.
    void Cancel();
    // Removes the archive of a package that has been unpacked and noted.
    static void Tidy(std::shared_ptr<Transfer> transfer);

    const engine::Async<bool> over;  // on the main thread: true when it has ended, false when nobody waits any longer
    bool HasAnswer() const { return _answer; }  // of the server, whatever it was
    bool HasBegun() const { return _begun; }    // the package itself arrives
    bool IsReceiving() const { return _state == State::Running; }
    bool HasEnded() const { return _state >= State::Finished; }
    bool IsFinished() const { return _state == State::Finished; }
    bool IsRefused() const { return _refused; }    // another try would end the same
    bool IsUnsigned() const { return _unsigned; }  // only whoever is signed in gets it
    bool IsTooLarge() const { return _state == State::TooLarge; }
    qint64 Done() const { return _done; }  // with what was on disk before
    qint64 Total() const { return std::max<qint64>(_total, _done); }
    const QString& Error() const { return _error; }  // only once the transfer has ended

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
    QMutex _mutex;  // of the loop that waits for the server
    QEventLoop* _loop = nullptr;
};

}  // namespace net
