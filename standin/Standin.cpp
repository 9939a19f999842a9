#include "standin/Standin.h"

#include <httplib.h>
#include <netinet/in.h>

#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QSaveFile>
#include <QTemporaryDir>
#include <QUrl>
#include <QUrlQuery>
#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <thread>

#include "engine/platform/Device.h"
#include "standin/Files.h"
#include "standin/State.h"

namespace standin {

QString Call::operator[](const QString& field) const {
    for (const auto& [name, value] : fields) {
        if (name == field) return value;
    }
    return {};
}

const Call::File* Call::FindFile(const QString& name) const {
    const auto found = std::find_if(files.begin(), files.end(), [&](const File& file) { return file.name == name; });
    return found == files.end() ? nullptr : &*found;
}

// The returned path is relative to uploads, one of the folders in which Handle looks for files, so
// it can be requested as an address later. A second file of the same name replaces the first.
QString State::Keep(const QString& name, const QByteArray& bytes) {
    QFile file(uploads + "upload/" + name);
    QDir(uploads).mkpath("upload");
    if (!file.open(QIODevice::WriteOnly) || file.write(bytes) != bytes.size())
        qWarning("%s could not be kept", qPrintable(file.fileName()));
    return "upload/" + name;
}

// Ids are compared as strings, so a row whose id is a JSON number does not match its digits. An
// unknown table or id gives an empty object.
QJsonObject State::FindRow(const QString& table, const QString& id) const {
    for (const QJsonValue& row : rows[table].toArray()) {
        if (row["id"].toString() == id) return row.toObject();
    }
    return {};
}

namespace {

// The first header or field that every request needs and that is missing or wrong in this one; empty when all is well.
QString Complaint(const Call& call) {
    static const QStringList bare{"img_cls", "img_process", "common/tabletbootadimg"};
    if (bare.contains(call.path)) return {};
    const auto header = [&](const char* name) { return call.headers.value(name); };
    static const QStringList softCodes{"ODc0", "ODc1", "ODc2", "ODc3", "ODc4"}, platforms{"1", "38", "39"};
    if (!softCodes.contains(header("vorn-soft-code"))) return "vorn-soft-code";
    if (!call.headers.contains("vorn-dev-uniqid")) return "vorn-dev-uniqid";
    if (!platforms.contains(header("vorn-platform-id"))) return "vorn-platform-id";
    if (header("vorn-timestamp").toLongLong() <= 0) return "vorn-timestamp";
    if (header("vorn-channel").isEmpty()) return "vorn-channel";
    if (!header("cookie").startsWith("PHPSESSID=")) return "cookie";
    const QByteArray device = QByteArray::fromBase64(QByteArray::fromBase64(header("vorn-device-info").toLatin1()));
    if (!QJsonDocument::fromJson(device).object().contains("device_model")) return "vorn-device-info";
    if (call.method == u"POST" && !call.path.startsWith("third_resource/") &&
        (call.fields.empty() || call.fields.front() != std::pair<QString, QString>("version", "0")))
        return "the field version";
    return {};
}

// Answer fills in either body or file. With a file, Handle replaces the reply by the file's bytes
// or turns it into a 404.
struct Reply {
    int status = 200;
    QByteArray body;
    std::string type = "application/json; charset=utf-8";
    std::vector<std::pair<std::string, std::string>> headers;
    QString file;  // a file of the world, whose bytes are still to be read
};

Reply Json(const QJsonObject& json, int status = 200) {
    Reply reply;
    reply.status = status;
    reply.body = QJsonDocument(json).toJson(QJsonDocument::Compact);
    return reply;
}

// Ends the connections of a server. Clients open some that they never use, and the server would wait for them when it
// stops.
void HangUp(int port) {
    for (const auto& open : std::filesystem::directory_iterator("/proc/self/fd")) {
        const int file = std::stoi(open.path().filename());
        sockaddr_in here{};
        socklen_t size = sizeof here;
        const bool ours = getsockname(file, reinterpret_cast<sockaddr*>(&here), &size) == 0 &&
                          here.sin_family == AF_INET && ntohs(here.sin_port) == port;
        // Only shut down, not closed: the thread that owns the descriptor still closes it, and its
        // number cannot pass to another file meanwhile.
        if (ours) shutdown(file, SHUT_RDWR);
    }
}

// Pages that the application shows in its browser.
QString Page(const QString& path) {
    if (path == u"common/message") return "pages/message.html";
    if (path == u"com/onlineservice") return "pages/service.html";
    if (path == u"ThirdPublic/softintro") return "pages/help.html";
    if (path == u"third_public/scenevideo") return "pages/rooms.html";
    return path;
}

}  // namespace

struct Server::Impl {
    Options options;
    httplib::Server http;
    std::thread thread;
    QString url;

    std::mutex mutex;  // protects all members below
    std::condition_variable changed;
    State state;
    Operations operations;
    std::vector<Fault> faults;
    std::vector<Call> calls;
    int round = 0;  // counts how often the faults were cleared: a fault that waits for ever ends when this changes
    bool stopping = false;

    QTemporaryDir temporary;

    void Handle(const httplib::Request& request, httplib::Response& response, const httplib::ContentReader* reader);
    Reply Answer(const Call& call, const Fault& fault);
    Reply Control(const Call& call);
    Fault TakeFault(const QString& path);
    void Send(const Call& call, const Fault& fault, int since, Reply reply, httplib::Response& response);
    bool Wait(int milliseconds, int since);
    void Save();
};

// Waits; with -1 until the faults are cleared. Returns false when the server stops meanwhile.
bool Server::Impl::Wait(int milliseconds, int since) {
    std::unique_lock lock(mutex);
    // The caller read since when its request came in, so a clearing that happens before this wait
    // begins is noticed too, and the wait ends at once.
    const auto over = [&] { return stopping || round != since; };
    if (milliseconds < 0)
        changed.wait(lock, over);
    else
        changed.wait_for(lock, std::chrono::milliseconds(milliseconds), over);
    return !stopping;
}

// The first fault in the list whose path occurs in the requested one wins, and an empty path fits
// each request. The caller must hold the mutex.
Fault Server::Impl::TakeFault(const QString& path) {
    for (auto fault = faults.begin(); fault != faults.end(); ++fault) {
        if (!path.contains(fault->path)) continue;
        // Copied before the countdown, because erase destroys the element. With times 2 the first
        // request leaves 1, the second reaches 0 and removes the fault; a times of 0 or below
        // never runs out.
        const Fault taken = *fault;
        if (fault->times > 0 && --fault->times == 0) faults.erase(fault);
        return taken;
    }
    return {};
}

void Server::Impl::Handle(const httplib::Request& request, httplib::Response& response,
                          const httplib::ContentReader* reader) {
    Call call;
    const QUrl target(QString::fromStdString(request.target));
    call.method = QString::fromStdString(request.method);
    call.path = target.path().mid(1);
    for (const auto& [name, value] : request.headers)
        call.headers[QString::fromStdString(name).toLower()] = QString::fromStdString(value);

    // Kept encoded until the plus signs are replaced below: a+b%2Bc has to become "a b+c", and
    // after decoding the two kinds of plus could not be told apart.
    QByteArray query = target.query(QUrl::FullyEncoded).toLatin1();
    if (reader && request.is_multipart_form_data()) {
        (*reader)(
            [&](const httplib::MultipartFormData& part) {
                call.files.push_back({QString::fromStdString(part.name), QString::fromStdString(part.filename), {}});
                return true;
            },
            [&](const char* data, size_t size) {
                call.files.back().bytes.append(data, qsizetype(size));
                return true;
            });
        // Parts without a file name are fields.
        for (const Call::File& part : call.files) {
            if (part.fileName.isEmpty()) call.fields.emplace_back(part.name, QString::fromUtf8(part.bytes));
        }
        std::erase_if(call.files, [](const Call::File& part) { return part.fileName.isEmpty(); });
    } else if (reader) {
        QByteArray body;
        (*reader)([&](const char* data, size_t size) {
            body.append(data, qsizetype(size));
            return true;
        });
        // A control body is JSON, so it stays whole in one field. Another body that is not
        // multipart is parsed like a query and takes the place of the one in the URL.
        if (call.path.startsWith(u"control/"))
            call.fields.emplace_back("body", QString::fromUtf8(body));
        else
            query = body;
    }
    for (const auto& [name, value] :
         QUrlQuery(QString::fromLatin1(query.replace('+', "%20"))).queryItems(QUrl::FullyDecoded))
        call.fields.emplace_back(name, value);

    Fault fault;
    Reply reply;
    int since;
    {
        std::lock_guard lock(mutex);
        since = round;
        if (call.path.startsWith(u"control/")) {
            reply = Control(call);
        } else {
            calls.push_back(call);
            if (calls.size() > 1000) calls.erase(calls.begin());  // uploads would fill the memory
            fault = TakeFault(call.path);
            reply = Answer(call, fault);
        }
    }
    if (!reply.file.isEmpty()) {  // without the lock: pictures of another size take their time
        const File file = ReadFile({state.world + "files/", state.uploads}, reply.file, call["x-oss-process"]);
        if (file.bytes.isNull())
            reply.status = 404;
        else
            reply = {200, file.bytes, file.type, {{"ETag", file.tag}, {"Accept-Ranges", "bytes"}}, {}};
    }
    // The answer is made, and its changes to the state are done, before the delay starts. A
    // negative delay lasts until the faults are cleared; if the server stops first, the reply
    // becomes a 503.
    if (fault.delay && !Wait(fault.delay, since)) reply = Json({}, 503);
    Send(call, fault, since, std::move(reply), response);
}

Reply Server::Impl::Answer(const Call& call, const Fault& fault) {
    // These four kinds of fault end the request before an operation runs, so the state stays as it
    // was. The first that is set wins, and a body without a status goes out with 200.
    if (!fault.body.isNull())
        return {fault.status ? fault.status : 200, fault.body.toUtf8(), "application/json; charset=utf-8", {}, {}};
    if (fault.status) return Json(Refusal("服务器繁忙"), fault.status);
    if (fault.ended) return Json(Ended());
    if (!fault.refusal.isEmpty()) return Json(Refusal(fault.refusal));

    Account* account = nullptr;
    const QString key = call.headers.value("vorn-auth-key");
    for (Account& known : state.memory.accounts) {
        // Signed-out accounts have an empty key, so a request without a key must not match them.
        if (!key.isEmpty() && known.key == key) account = &known;
    }

    const auto operation = operations.find(call.path);
    if (operation != operations.end()) {
        const QString complaint = Complaint(call);
        if (!complaint.isEmpty()) {
            qWarning("%s: wrong or missing: %s", qPrintable(call.path), qPrintable(complaint));
            return Json(Refusal("wrong or missing: " + complaint), 400);
        }
        if (operation->second.signedIn && !account) return Json(Ended());
        QJsonObject answer = operation->second.answer(state, call, account);
        // A cookie with nothing after the equals sign comes from a client without a session, which
        // receives a new id here.
        if (call.headers.value("cookie") == u"PHPSESSID=") answer["PHPSESSID"] = state.NewId() + "0000";
        if (account || call.path.startsWith(u"third_login")) Save();
        answer["token"] = "";
        answer["error"] = "";
        answer["errorCode"] = 0;
        answer["timestamp"] = QDateTime::currentSecsSinceEpoch();
        return Json(answer);
    }

    if (call.path.startsWith(u"share/")) {
        const QByteArray page = OpenShare(state, call.path.section('/', 1));
        Save();
        return {page.isEmpty() ? 404 : 200, page, "text/html; charset=utf-8", {}, {}};
    }

    QString path = fault.file.isEmpty() ? Page(call.path) : fault.file;
    if (call.path == u"third_download/downloadenterprod") {
        if (!account) return Json(Refusal("请先登录"), 401);
        path = state.FindRow("third_product", call["prod_id"])["download_zip"].toString();
    } else if (call.path == u"download/down_scene_zip") {
        path = state.FindRow("third_scene", call["scene_id"])["package_android"].toString();
    }
    Reply reply;
    reply.file = path;
    return reply;
}

// Lets other programs do what a test does through the functions of the class.
Reply Server::Impl::Control(const Call& call) {
    const QString body = call["body"];
    if (call.path == u"control/faults" && call.method == u"POST") {
        if (const auto fault = engine::ParseJson<Fault>(body)) {
            faults.push_back(*fault);
            return Json(Success());
        }
    } else if (call.path == u"control/clear") {
        faults.clear();
        ++round;
        changed.notify_all();
        return Json(Success());
    } else if (call.path == u"control/end") {
        for (Account& account : state.memory.accounts) account.key.clear();
        return Json(Success());
    }
    return Json(Refusal("POST control/faults with a fault as JSON, control/clear or control/end"), 400);
}

void Server::Impl::Send(const Call& call, const Fault& fault, int since, Reply reply, httplib::Response& response) {
    // A part of a file is sent only if the caller has the beginning of the same file.
    qsizetype from = 0;
    const QString range = call.headers.value("range"), tag = call.headers.value("if-range");
    const auto etag = std::find_if(reply.headers.begin(), reply.headers.end(),
                                   [](const auto& header) { return header.first == "ETag"; });
    // Only replies read from files carry an ETag, so JSON and shared pages are never cut into
    // parts. A missing If-Range counts as a match; a different tag gets the whole file with 200.
    if (reply.status == 200 && !fault.whole && range.startsWith("bytes=") && etag != reply.headers.end() &&
        (tag.isEmpty() || tag.toStdString() == etag->second)) {
        const qsizetype size = reply.body.size();
        const QStringList ends = range.mid(6).split('-');
        // For 1000 bytes, "bytes=500-" gives 500 to 999, "bytes=-200" gives 800 to 999 and
        // "bytes=0-99" the first hundred. A suffix longer than the file starts at 0.
        from = ends[0].isEmpty() ? std::max<qsizetype>(0, size - ends.value(1).toLongLong()) : ends[0].toLongLong();
        const qsizetype last = ends[0].isEmpty() || ends.value(1).isEmpty()
                                   ? size - 1
                                   : std::min(size - 1, qsizetype(ends[1].toLongLong()));
        if (from > last) {
            reply = {416, {}, "text/plain", {{"Content-Range", "bytes */" + std::to_string(size)}}, {}};
        } else {
            reply.status = 206;
            reply.headers.emplace_back("Content-Range", "bytes " + std::to_string(from) + '-' + std::to_string(last) +
                                                            '/' + std::to_string(size));
            reply.body = reply.body.mid(from, last - from + 1);
        }
    }

    response.status = reply.status;
    for (const auto& [name, value] : reply.headers) response.set_header(name, value);
    if (reply.body.isEmpty()) return response.set_content("", reply.type);

    // httplib calls this after Send has returned, again and again with a growing offset, so it
    // captures its own copies of fault and body.
    response.set_content_provider(
        size_t(reply.body.size()), reply.type,
        [this, fault, since, body = reply.body](size_t offset, size_t length, httplib::DataSink& sink) {
            // With a speed limit, a piece is a fiftieth of a second's worth: 100000 bytes per
            // second give pieces of 2000 bytes, and the Wait below takes 20 ms for each. The lower
            // bound of 1 keeps very low speeds from giving 0, which would count as the end.
            size_t count =
                std::min<size_t>(length, fault.bytesPerSecond ? std::max(1, fault.bytesPerSecond / 50) : 1 << 16);
            for (const int end : {fault.cut, fault.stall}) {
                // The offset counts from the start of the part being sent, not of the file. With
                // cut 5000 and no speed limit, the first piece has at most 5000 bytes, and at
                // offset 5000 the count is 0. The inner min keeps the unsigned subtraction from
                // wrapping.
                if (end >= 0) count = std::min(count, size_t(end) - std::min(offset, size_t(end)));
            }
            if (count == 0) {
                // The pause lets the client read the headers: if it lost the connection earlier, it would just ask once
                // more.
                Wait(fault.stall >= 0 && offset >= size_t(fault.stall) ? -1 : 50, since);
                // Returning false with bytes still owed makes httplib drop the connection, so the
                // client sees a broken transfer, even when a stall ends because the faults were
                // cleared.
                return false;
            }
            // Clearing the faults ends this pause early and lets the rest go out without pauses;
            // only a stopping server gives up here.
            if (fault.bytesPerSecond && !Wait(int(count * 1000 / fault.bytesPerSecond), since)) return false;
            return sink.write(body.constData() + offset, count);
        });
}

// Reads the memory, so Answer calls it with the mutex held. Without a state folder nothing is
// written. QSaveFile replaces the old file only on commit, so a failed write leaves the previous
// one intact.
void Server::Impl::Save() {
    if (options.state.isEmpty()) return;
    QSaveFile file(state.uploads + "memory.json");
    if (!file.open(QIODevice::WriteOnly) || file.write(engine::WriteJson(state.memory).toUtf8()) < 0 || !file.commit())
        qWarning("%s could not be written", qPrintable(file.fileName()));
}

Server::Server() : Server(Options()) {}

Server::Server(Options options) : _impl(std::make_unique<Impl>()) {
    Impl& impl = *_impl;
    impl.options = options;
    State& state = impl.state;
    state.world = options.world + u'/';
    state.uploads = (options.state.isEmpty() ? impl.temporary.path() : options.state) + u'/';
    state.cloudSpace = options.cloudSpace;
    const auto read = [](const QString& path) {
        QFile file(path);
        return file.open(QIODevice::ReadOnly) ? QJsonDocument::fromJson(file.readAll()).object() : QJsonObject();
    };
    state.rows = read(state.world + "rows.json");
    state.replies = read(state.world + "replies.json");
    if (state.rows.isEmpty() || state.replies.isEmpty()) {
        qWarning("there is no world in %s", qPrintable(options.world));
        // Leaving here keeps the URL empty and the thread unstarted, by which main and the
        // destructor recognise a server that does not run.
        return;
    }
    engine::FromJson(read(state.uploads + "memory.json"), state.memory);
    AddAccount(impl.operations);
    AddCatalogue(impl.operations);
    AddCloud(impl.operations);

    // A kept connection would hold its thread until it times out.
    impl.http.set_keep_alive_max_count(1);
    // A delayed or stalled request occupies its thread while it waits, so this number limits how
    // many can wait before other requests have to queue.
    impl.http.new_task_queue = [] { return new httplib::ThreadPool(24); };
    const auto get = [&impl](const httplib::Request& request, httplib::Response& response) {
        const_cast<httplib::Request&>(request).ranges.clear();  // Send cuts parts itself, where faults can change that
        impl.Handle(request, response, nullptr);
    };
    impl.http.Get(".*", get);
    impl.http.Post(".*", [&impl](const httplib::Request& request, httplib::Response& response,
                                 const httplib::ContentReader& reader) {
        const_cast<httplib::Request&>(request).ranges.clear();
        impl.Handle(request, response, &reader);
    });
    // Without this, the server could also take a port that another server has.
    impl.http.set_socket_options([](socket_t socket) {
        const int yes = 1;
        setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    });
    // A port asked for in the options must be free, or the start fails. Otherwise the port in the
    // kept memory is tried first, which gives a restart the same address if it can, and another
    // free port is the fallback.
    const int wish = options.port ? options.port : state.memory.port;
    int port = wish && impl.http.bind_to_port("127.0.0.1", wish) ? wish : -1;
    if (port < 0 && !options.port) port = impl.http.bind_to_any_port("127.0.0.1");
    state.memory.port = port;
    if (port <= 0) {
        qWarning("port %d is taken", options.port);
        return;
    }
    impl.url = state.url = QString("http://127.0.0.1:%1/").arg(port);
    // The port is bound already, but listening blocks, so it gets its own thread. The constructor
    // returns only once the server is running, so callers can connect at once.
    impl.thread = std::thread([&impl] { impl.http.listen_after_bind(); });
    while (!impl.http.is_running()) std::this_thread::yield();
}

Server::~Server() {
    if (!_impl->thread.joinable()) return;
    {
        std::lock_guard lock(_impl->mutex);
        // Has to come before stop and join: requests that wait for ever would otherwise keep their
        // threads, and the join would not return.
        _impl->stopping = true;
        _impl->changed.notify_all();
    }
    _impl->http.stop();
    HangUp(QUrl(_impl->url).port());
    _impl->thread.join();
}

QString Server::Url() const {
    return _impl->url;
}

QJsonObject Server::Settings() const {
    const QJsonObject here{{"api", Url()}, {"resource", Url()}};
    return {{"server", "wan"},
            {"servers", QJsonObject{{"lan", here}, {"test", here}, {"wan", here}, {"wang", here}}},
            {"slabCatalogue", Url()},
            {"agreementPage", Url() + "pages/agreement.html"},
            {"privacyPage", Url() + "pages/privacy.html"},
            {"slabQuestionsPage", Url() + "pages/slabs.html"},
            {"customerServicePage", Url() + "com/onlineservice"},
            {"sceneVideoPage", Url() + "third_public/scenevideo"},
            {"filingPage", Url() + "pages/privacy.html"},
            {"storePages", QJsonObject{{"general", Url() + "pages/intro.html"}}},
            {"imageService", Url().chopped(1)}};
}

void Server::Use() const {
    const QJsonObject settings = Settings();
    for (auto setting = settings.begin(); setting != settings.end(); ++setting)
        engine::Device::Override(setting.key(), setting.value().toVariant());
    QDir::setSearchPaths("builtin", {_impl->options.world});
}

void Server::Add(const Fault& fault) {
    std::lock_guard lock(_impl->mutex);
    _impl->faults.push_back(fault);
}

// The new faults apply to later requests. Those already waiting hold a copy of their old fault and
// leave their wait because round has changed, even if next contains the same fault again.
void Server::ClearFaults(std::vector<Fault> next) {
    std::lock_guard lock(_impl->mutex);
    _impl->faults = std::move(next);
    ++_impl->round;
    _impl->changed.notify_all();
}

// Returns copies, so the result does not change while requests go on. An empty path selects all
// calls kept, which are the latest 1000 at most and exclude those to control/.
std::vector<Call> Server::Calls(const QString& path) const {
    std::lock_guard lock(_impl->mutex);
    std::vector<Call> chosen;
    std::copy_if(_impl->calls.begin(), _impl->calls.end(), std::back_inserter(chosen),
                 [&](const Call& call) { return call.path.contains(path); });
    return chosen;
}

void Server::Change(const QString& table, QJsonObject row) {
    std::lock_guard lock(_impl->mutex);
    QJsonObject& all = _impl->state.rows;
    // Keeps the time strictly growing, so two changes within one second differ: with both the
    // clock and the last update at 1000, the new time is 1001.
    const qint64 now = std::max(QDateTime::currentSecsSinceEpoch(), all["lastUpdateTime"].toString().toLongLong() + 1);
    QJsonArray rows = all[table].toArray();
    qsizetype at = 0;
    while (at < rows.size() && rows.at(at)["id"] != row["id"]) ++at;
    // An existing row keeps the columns that the given one does not name; a new row starts from
    // these defaults, which the given columns can replace.
    QJsonObject changed = at < rows.size()
                              ? rows[at].toObject()
                              : QJsonObject{{"status", 1}, {"baseresource", 0}, {"created_at", now}, {"deleted_at", 0}};
    for (auto column = row.begin(); column != row.end(); ++column) changed[column.key()] = column.value();
    // Set after the copying, so an updated_at in the given row has no effect.
    changed["updated_at"] = now;
    if (at < rows.size())
        rows[at] = changed;
    else
        rows.append(changed);
    all[table] = rows;
    all["lastUpdateTime"] = QString::number(now);
}

// Requests with the old key no longer match the account, so operations that need one answer with
// Ended().
void Server::EndSession(const QString& account) {
    std::lock_guard lock(_impl->mutex);
    _impl->state.memory.accounts[account].key.clear();
}

}  // namespace standin
