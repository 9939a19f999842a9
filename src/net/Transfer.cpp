#include "net/Transfer.h"

#include <QDir>
#include <QEventLoop>
#include <QFileInfo>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QScopeGuard>
#include <QStorageInfo>
#include <QThreadPool>
#include <filesystem>

#include "engine/core/Record.h"
#include "engine/core/Singleton.h"
#include "util/FileUtil.h"
#include "util/Unpack.h"
#include "util/ZipUtility.h"

namespace net {

namespace {

constexpr qint64 kBlock = 1 << 20;

struct Failure {
    QString text;
};
struct TooLarge {};

struct Origin {
    QString url, validator;
    qint64 length = -1;
};
BOOST_DESCRIBE_STRUCT(Origin, (), (url, validator, length))

Origin ReadOrigin(const QString& path) {
    return engine::ParseJson<Origin>(util::FileUtil::ReadByte(path)).value_or(Origin{});
}

// Replaces a file that has the name already.
void Rename(const QString& from, const QString& to) {
    std::error_code error;
    std::filesystem::rename(QFile::encodeName(from).toStdString(), QFile::encodeName(to).toStdString(), error);
    if (error) throw Failure{QString::fromStdString(error.message())};
}

// The length of the whole file, or -1 if the server does not tell it. `start`: the position of the first byte in the
// reply.
qint64 AnnouncedLength(const QNetworkReply& reply, qint64 start) {
    const QByteArray range = reply.rawHeader("Content-Range");  // "bytes 5-9/10"
    bool known = false;
    const qint64 whole = range.mid(range.lastIndexOf('/') + 1).toLongLong(&known);
    if (start > 0 && known) return whole;
    const QVariant length = reply.header(QNetworkRequest::ContentLengthHeader);
    return length.isValid() ? start + length.toLongLong() : -1;
}

int StatusOf(const QNetworkReply& reply) {
    return reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
}

// Whether the headers have arrived. Those of a redirect that is still being followed do not count.
bool HasAnswered(const QNetworkReply& reply) {
    const int status = StatusOf(reply);
    return status != 0 && (status / 100 != 3 || reply.isFinished());
}

class Threads : public QThreadPool {
    Q_OBJECT
 public:
    // Enough for each queue's download and those that it fetches ahead, and for some that were given up but have not
    // ended yet.
    Threads() { setMaxThreadCount(20); }
    // When the application ends, running transfers are stopped; they go on at the next start.
    ~Threads() override {
        for (const auto& transfer : active) {
            if (const auto running = transfer.lock()) running->Cancel();
        }
    }
    QHash<QString, std::weak_ptr<Transfer>> active;  // by the archive's path
};

}  // namespace

std::shared_ptr<Transfer> Transfer::Start(const Order& order) {
    auto& threads = engine::Single<Threads>();
    erase_if(threads.active, [](const auto& entry) { return entry.value().expired(); });
    std::shared_ptr<Transfer> transfer(new Transfer(order));
    auto& holder = threads.active[transfer->_file];
    if (!holder.expired()) return nullptr;
    holder = transfer;
    threads.start([transfer] {
        transfer->Run();
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [transfer] { transfer->over.Finish(true); }, Qt::QueuedConnection);
    });
    return transfer;
}

Transfer::Transfer(const Order& order)
    : _order(order),
      _file(order.folder + u'/' + order.saveName),
      _temp(_file + QStringLiteral(".temp")),
      _origin(_file + QStringLiteral(".origin")) {}

void Transfer::Cancel() {
    _cancelled = true;
    QMutexLocker lock(&_mutex);
    if (_loop) _loop->wakeUp();  // an event would no longer arrive while the application ends
}

void Transfer::Tidy(std::shared_ptr<Transfer> transfer) {
    engine::Single<Threads>().start([transfer] {
        if (transfer->_order.unzip) QFile::remove(transfer->_file);
        QFile::remove(transfer->_origin);
    });
}

void Transfer::Run() {
    State end = State::Finished;
    QDir().mkpath(_order.folder);
    try {
        // The archive is still there if the application ended while unpacking it.
        bool fresh = false,
             here = _order.unzip && QFile::exists(_file) && ReadOrigin(_origin).url == _order.url.toString();
        if (here) _done = QFileInfo(_file).size();
        for (;; here = false) {
            if (!here) fresh = Fetch();
            const QString problem = _order.unzip ? Unpack() : QString();
            if (problem.isEmpty()) break;
            if (util::ZipUtility::IsWhole(_file)) {
                // The archive itself is sound. Next time, the server is asked whether it is still current.
                Rename(_file, _temp);
                throw Failure{problem};
            }
            QFile::remove(_file);
            if (fresh) throw Failure{problem};
        }
    } catch (const Failure& failure) {
        _error = failure.text;
        end = State::Failed;
    } catch (const TooLarge&) {
        end = State::TooLarge;
    }
    _state = end;
}

// Fetches the archive. True when all of it has come now, and no part is from an earlier attempt.
bool Transfer::Fetch() {
    _state = State::Running;
    const QString begunFrom = ReadOrigin(_origin).url;
    if (!begunFrom.isEmpty() && begunFrom != _order.url.toString()) QFile::remove(_temp);
    qint64 start = std::max<qint64>(0, QFileInfo(_temp).size() - 1);  // the last byte is fetched again for comparison
    while (!Receive(start)) {
        QFile::remove(_temp);
        start = 0;
    }
    Rename(_temp, _file);
    return start == 0;
}

// Receives the file from the byte `start` on. False when the server now has another file than the one that was begun.
// Sets `start` to 0 if the server sends the whole file.
bool Transfer::Receive(qint64& start) {
    QNetworkAccessManager network;
    const std::unique_ptr<QNetworkReply> reply(network.get(RequestFrom(start)));
    reply->setReadBufferSize(4 * kBlock);
    QEventLoop loop;
    const auto listen = [this](QEventLoop* to) {
        QMutexLocker lock(&_mutex);
        _loop = to;
    };
    listen(&loop);
    const auto end = qScopeGuard([&] { listen(nullptr); });

    QFile file(_temp);
    for (;;) {
        if (_cancelled) throw Failure{QStringLiteral("aborted")};
        const bool isOver = reply->isFinished();  // no more bytes will come
        if (!file.isOpen() && HasAnswered(*reply) && !Begin(*reply, start, file)) return false;
        if (file.isOpen() && !Write(*reply, start, file)) return false;
        if (isOver) break;
        loop.processEvents(QEventLoop::WaitForMoreEvents);
    }
    if (reply->error() != QNetworkReply::NoError) throw Failure{reply->errorString()};
    if (_total >= 0 && _done != _total) throw Failure{QStringLiteral("%1 of %2 bytes").arg(_done).arg(_total)};
    return true;
}

QNetworkRequest Transfer::RequestFrom(qint64 start) const {
    QNetworkRequest request(_order.url);
    for (auto it = _order.headers.begin(); it != _order.headers.end(); ++it) request.setRawHeader(it.key(), it.value());
    request.setRawHeader("Connection", "close");
    request.setRawHeader("Accept-Encoding", "identity");  // so that lengths and positions are those of the file
    request.setAttribute(QNetworkRequest::Http2AllowedAttribute, false);
    request.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
    request.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
    // The headers contain the user's key, which no other server may get.
    request.setAttribute(QNetworkRequest::RedirectPolicyAttribute, QNetworkRequest::SameOriginRedirectPolicy);
    if (start > 0) {
        request.setRawHeader("Range", "bytes=" + QByteArray::number(start) + '-');
        const QString validator = ReadOrigin(_origin).validator;
        if (!validator.isEmpty()) request.setRawHeader("If-Range", validator.toLatin1());
    }
    return request;
}

// Checks the server's answer, and opens the file at the right position. False when the bytes belong to another file.
bool Transfer::Begin(const QNetworkReply& reply, qint64& start, QFile& file) {
    _answer = true;
    const int status = StatusOf(reply);
    const bool follows = reply.rawHeader("Content-Range").startsWith("bytes " + QByteArray::number(start) + '-');
    if (start > 0 && (status == 416 || (status == 206 && !follows))) return false;
    if (status >= 300) {
        _refused = status / 100 == 4;
        _unsigned = status == 401;
        throw Failure{QStringLiteral("error: (%1) %2")
                          .arg(status)
                          .arg(reply.attribute(QNetworkRequest::HttpReasonPhraseAttribute).toString())};
    }
    if (status != 206) start = 0;
    const qint64 total = AnnouncedLength(reply, start), before = ReadOrigin(_origin).length;
    if (start > 0 && before >= 0 && total != before) return false;
    if (_order.limit >= 0 && total > _order.limit) throw TooLarge{};
    // There must be space for the archive and for the files that are unpacked beside it.
    if (QStorageInfo(_order.folder).bytesAvailable() + start < (_order.unzip ? 2 : 1) * total + util::kReserve)
        GiveUpForSpace(file);
    if (!file.open(QIODevice::ReadWrite | QIODevice::Unbuffered)) {
        _refused = true;
        throw Failure{QStringLiteral("CheckLocalFile fail")};
    }
    if (start > 0) {
        file.seek(start);
    } else {
        file.resize(0);
        const QByteArray tag = reply.rawHeader("ETag");
        const QByteArray validator = tag.isEmpty() || tag.startsWith("W/") ? reply.rawHeader("Last-Modified") : tag;
        QFile note(_origin);
        if (note.open(QIODevice::WriteOnly))
            note.write(
                engine::WriteJson(Origin{_order.url.toString(), QString::fromLatin1(validator), total}).toUtf8());
    }
    _done = start;
    _total = total;
    _begun = true;
    return true;
}

// Stores the bytes that have arrived. False when they do not fit the part on the disk: the last byte of this part is
// sent again for comparison.
bool Transfer::Write(QNetworkReply& reply, qint64 start, QFile& file) {
    while (reply.bytesAvailable() > 0) {
        const QByteArray block = reply.read(kBlock);
        if (start > 0 && _done == start) {
            char last = 0;
            file.getChar(&last);
            file.seek(start);
            if (block.front() != last) return false;
        }
        if (file.write(block) != block.size()) GiveUpForSpace(file);
        _done += block.size();
    }
    return true;
}

// The disk is full: deletes the part that has arrived, as it would only take up space.
void Transfer::GiveUpForSpace(QFile& file) {
    _refused = true;
    file.remove();
    throw Failure{kNoSpace};
}

QString Transfer::Unpack() {
    _state = State::Unpacking;
    const QString inner = _order.folder + QStringLiteral("/point.zip");
    QString problem = util::FileUtil::ExtractZipFile(_file, {}, _order.folder);
    if (problem.isEmpty() && QFile::exists(inner)) {
        problem = util::FileUtil::ExtractZipFile(inner, {}, _order.folder + QStringLiteral("/point"));
        if (problem.isEmpty()) QFile::remove(inner);
    }
    return problem;
}

}  // namespace net

#include "Transfer.moc"
