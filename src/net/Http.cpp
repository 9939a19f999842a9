#include "net/Http.h"

#include "engine/core/Singleton.h"
#include "net/Refusal.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"
#include "util/Session.h"

using namespace engine;

namespace net {

namespace {

constexpr int kTimeOutFrames = 5000;  // 83 seconds; longer on a device that is busy, so that it is not cut off early
constexpr int kProgressFrames = 10;
const QString kNoConnection = QStringLiteral("连接服务器超时\n请检查您的网络，然后重试");
const QString kSessionEnded = QStringLiteral("帐户无效，请重新登录");

ResponseBase TimedOut(bool upload) {
    ResponseBase reply;
    reply.error = QStringLiteral("Timeout");
    reply.errorCode = 408;
    if (upload)
        reply.status = -1;
    else
        reply.message = kNoConnection;
    return reply;
}

// The common fields as far as the reply can be read, and its JSON.
ResponseBase Read(const HttpReply& reply, bool upload, QJsonObject& body) {
    ResponseBase common;
    const bool accepted = reply.status >= 200 && reply.status <= 299;
    if (reply.status != 400 && !(accepted && reply.Ok())) {
        common.errorCode = accepted ? 0 : reply.status;
        common.error = reply.Ok() ? QStringLiteral("HTTP %1").arg(reply.status) : reply.error;
        return common;
    }
    QJsonParseError problem;
    const QJsonDocument document = QJsonDocument::fromJson(reply.body, &problem);
    if (document.isArray())
        body[QStringLiteral("data")] = document.array();
    else
        body = document.object();
    FromJson(QJsonValue(body), common);
    if (const QJsonValue session = body.value(QStringLiteral("PHPSESSID")); session.isString()) {
        util::HttpConst::PHPSESSID = session.toString();
    }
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

void Http::Start(HttpRequest request, const std::string& name, OnProgressCallback progress, Reader reader) {
    if (request.method == "GET") {
        QByteArrayList query;
        for (const auto& [field, value] : request.form)
            query << QUrl::toPercentEncoding(field) + '=' + QUrl::toPercentEncoding(value);
        if (!query.isEmpty()) request.url.setQuery(QString::fromLatin1(query.join('&')));
    }
    request.headers = util::IdentityHeaders(request.url);
    const QString key = util::HttpConst::LocalUserInfo().AuthKey;
    if (!key.isEmpty() && util::MayCarrySession(request.url)) request.headers["vorn-auth-key"] = key.toUtf8();
    request.timeout = 1000;  // the frames are counted below
    Single<Http>().Run(std::move(request), name, std::move(progress), std::move(reader));
}

Task Http::Run(HttpRequest request, std::string name, OnProgressCallback progress, Reader reader) {
    const bool upload = bool(progress);
    const QString key = util::HttpConst::LocalUserInfo().AuthKey;
    const auto call = HttpClient::Instance().Send(request);
    const bool isLarge = upload || !request.files.empty();
    double sent = 0;
    for (int frame = 1, idle = 0; !call->reply.Done() && idle < kTimeOutFrames; ++frame) {
        co_await NextFrame{};
        // A photo takes its time on a slow line.
        const double before = std::exchange(sent, isLarge ? call->Progress() : 0);
        idle = sent > before ? 0 : idle + 1;
        // Sending is the first half of a request.
        if (upload && frame % kProgressFrames == 0) {
            Guard(this, "upload progress", [&] { progress(float(std::min(1.0, call->Progress() * 2))); });
        }
    }
    if (!call->reply.Done()) {
        call->Abort();
        reader(TimedOut(upload), {});
        co_return;
    }
    qDebug("on send %s completed", name.c_str());
    QJsonObject body;
    ResponseBase common = Read(call->reply.Value(), upload, body);
    if (!upload) {
        if (common.IsError())
            LogError(QStringLiteral("%1   requrl = %2").arg(common.error, request.url.toString(QUrl::RemoveQuery)));
        if (common.SessionEnded()) {
            if (common.message.isEmpty()) common.message = kSessionEnded;
            if (common.error.isEmpty()) common.error = QStringLiteral("the session has ended");
            // Not the one of whoever has signed in since, or out by himself.
            if (util::HttpConst::LocalUserInfo().AuthKey == key && !util::SigningOut::IsRunning())
                TellSessionEnded(common.message);
        } else if (common.IsError() && common.message.isEmpty()) {
            common.message = kNoConnection;
        }
    }
    reader(common, body);
}

}  // namespace net
