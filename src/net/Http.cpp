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

constexpr double kTimeOut = 5000 / 60.0;  // seconds, for what the user waits for
constexpr int kProgressFrames = 10;
const QString kSessionEnded = QStringLiteral("帐户无效，请重新登录");

// What nobody waits for has connections of its own, and takes none from what the user asks for.
class BesideClient : public HttpClient {};

// A proper answer: neither silence nor a fault of the server's, nor the sign-in page of a hotel's network.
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

// The common fields as far as the reply can be read, and its JSON.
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
    // A list that comes alone refuses nothing; an empty one may be all that a server has to say.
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
        // Without the body itself: it may hold keys, and errors end up in the log.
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
        // One that has been idle may be closed at the other end by now: what may go out once only gets a fresh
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
            // Sending is the first half of a request.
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
        // Who has waited long in vain asks anew at once: the line may be back, and only this connection dead.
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
            // Not the one of whoever has signed in since.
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
