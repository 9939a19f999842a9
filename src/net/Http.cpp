#include "net/Http.h"

#include "engine/core/Singleton.h"
#include "net/Refusal.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"
#include "util/Line.h"
#include "util/Missing.h"

using namespace engine;

namespace net {

namespace {

constexpr double kTimeOut = 5000 / 60.0;  // seconds, for requests on whose answer the user waits
constexpr int kProgressFrames = 10;
const QString kSessionEnded = QStringLiteral("帐户无效，请重新登录");

// The connections for requests that the application makes by itself, so that they take none from the user's requests.
class BesideClient : public HttpClient {};

// Whether this is a real answer of the server, and not silence, a server error, or the sign-in page of a hotel's
// network.
bool IsHeard(const ResponseBase& reply) {
    return !reply.IsError() || reply.SessionEnded() || (reply.errorCode / 100 == 4 && reply.errorCode != 408);
}

ResponseBase TimedOut(bool upload, bool once) {
    ResponseBase reply;
    reply.error = QStringLiteral("Timeout");
    reply.errorCode = 408;
    if (upload)
        reply.status = -1;
    else
        reply.message = once ? kUnsure : kNoConnection;
    return reply;
}

// Reads the common fields as far as possible, and the JSON of the reply.
ResponseBase Read(const HttpReply& reply, const QUrl& url, bool upload, QJsonObject& body) {
    ResponseBase common;
    const bool accepted = reply.status >= 200 && reply.status <= 299;
    if (reply.status != 400 && !(accepted && reply.Ok())) {
        common.errorCode = accepted ? 0 : reply.status;
        common.error = reply.Ok() ? QStringLiteral("HTTP %1").arg(reply.status) : reply.error;
        return common;
    }
    QJsonParseError problem;
    const QJsonDocument document = QJsonDocument::fromJson(reply.body, &problem);
    // A bare list counts as a success. An empty one gets status 0, but is no error either: the server may simply have
    // nothing to list.
    if (const QJsonArray list = document.array(); document.isArray())
        body = {{QStringLiteral("status"), int(!list.isEmpty())}, {QStringLiteral("data"), list}};
    else
        body = document.object();
    FromJson(QJsonValue(body), common);
    if (const QJsonValue session = body.value(QStringLiteral("PHPSESSID"));
        session.isString() && util::MayCarrySession(url))
        util::HttpConst::PHPSESSID = session.toString();
    if (reply.status == 400) common.errorCode = 400;
    if (document.isNull()) {
        // Does not contain the body: this may hold keys, and errors are written to the log.
        common.error = QStringLiteral("Exception! %1").arg(problem.errorString());
        if (reply.body.contains("\"status\":-100")) {
            common.status = -100;
            common.message = upload ? QStringLiteral("帐号过期，请重新登录") : kSessionEnded;
        }
    }
    return common;
}

}  // namespace

void Http::Start(HttpRequest request, Way way, bool ofSession, const std::string& name, OnProgressCallback progress,
                 Reader reader) {
    if (request.method == "GET") {
        QByteArrayList query;
        for (const auto& [field, value] : request.form)
            query << QUrl::toPercentEncoding(field) + '=' + QUrl::toPercentEncoding(value);
        if (!query.isEmpty()) request.url.setQuery(QString::fromLatin1(query.join('&')));
    }
    Single<Http>().Run(std::move(request), way, ofSession, name, std::move(progress), std::move(reader));
}

Task Http::Run(HttpRequest request, Way way, bool ofSession, std::string name, OnProgressCallback progress,
               Reader reader) {
    const bool upload = bool(progress);
    QString key = util::HttpConst::AuthKey();
    const QString operation = request.url.path().mid(QUrl(ApiUrl("")).path().size());
    const bool beside = way == Way::Beside || way == Way::Told;
    const Question question(request.url.toString(), request.form, key);
    if (way == Way::Beside) {
        _waiting[question].push_back(std::move(reader));
        if (_waiting[question].size() > 1) co_return;
        util::Missing::Instance().Set(operation, true);
    }
    QJsonObject body;
    ResponseBase common;
    for (int tries = 0;; ++tries) {
        request.headers = util::IdentityHeaders(request.url, key);
        // An idle connection may have been closed by the server. So a request that must go out only once gets a new
        // connection.
        const auto own = way == Way::Once ? new HttpClient : nullptr;
        HttpClient& shared = beside ? Single<BesideClient>() : HttpClient::Instance();
        request.timeout = beside ? util::Line::Patience(tries) : kTimeOut;
        const auto call = (own ? *own : shared).Send(request);
        const auto isWanted = [way, wishes = util::Missing::Instance().Wishes()] {
            return way == Way::Beside && util::Missing::Instance().Wishes() != wishes;
        };
        for (int frame = 1; !call->reply.Done() && !isWanted(); ++frame) {
            co_await NextFrame{};
            // The first half of the call's progress is the sending.
            if (upload && frame % kProgressFrames == 0) {
                Guard(this, "upload progress", [&] { progress(float(std::min(1.0, call->Progress() * 2))); });
            }
        }
        const bool silent = !call->reply.Done() || call->reply.Value().error == u"Timeout";
        if (silent) {
            call->Abort();
            common = TimedOut(upload, way == Way::Once && call->Progress() > 0);
        } else {
            qDebug("on send %s completed", name.c_str());
            common = Read(call->reply.Value(), request.url, upload, body);
            if (way == Way::Once && !call->reply.Value().Ok() && call->reply.Value().status < 300 &&
                call->Progress() > 0)
                common.message = kUnsure;
        }
        if (own) own->deleteLater();
        if (IsHeard(common)) {
            util::Missing::Instance().Set(operation, false);
            util::Line::Arrived();
        }
        if (IsHeard(common) || way != Way::Beside) break;
        // After a long silence, asks again at once: the network may be back, and only this connection dead.
        if (!isWanted() && !silent) co_await util::Line::Better(tries);
        const QString now = util::HttpConst::AuthKey();
        if (!ofSession)
            key = now;
        else if (!key.isEmpty() && now != key)
            break;
    }
    if (!upload) {
        if (common.IsError())
            LogError(QStringLiteral("%1   requrl = %2").arg(common.error, request.url.toString(QUrl::RemoveQuery)));
        if (common.SessionEnded()) {
            if (common.message.isEmpty()) common.message = kSessionEnded;
            if (common.error.isEmpty()) common.error = QStringLiteral("the session has ended");
            // Not when somebody has signed in since: that session goes on.
            if (util::HttpConst::AuthKey() == key) TellSessionEnded(common.message);
        } else if (common.IsError() && common.message.isEmpty()) {
            common.message = kNoConnection;
        }
    }
    if (way != Way::Beside) co_return reader(common, body);
    const auto readers = _waiting.extract(question);
    for (const Reader& read : readers.mapped()) read(common, body);
}

}  // namespace net
