#include "engine/platform/Http.h"

#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QUuid>

#include "engine/core/Silence.h"
#include "engine/core/Singleton.h"

namespace engine {

namespace {

// The body of a request that must not be sent twice. Qt sends a request again when the connection closes before the
// answer, which happens to connections that were idle for long. The first request of a client has a fresh connection,
// and goes out once: when Qt wants to read its body anew, it gets an error.
class OnceBody : public QIODevice {
 public:
    explicit OnceBody(QByteArray bytes) : _bytes(std::move(bytes)) { open(ReadOnly | Unbuffered); }
    qint64 size() const override { return _bytes.size(); }
    bool reset() override { return pos() == 0; }

 private:
    qint64 readData(char* to, qint64 most) override {
        const qint64 count = std::min(most, size() - pos());
        std::copy_n(_bytes.constData() + pos(), count, to);
        return count > 0 ? count : -1;
    }
    qint64 writeData(const char*, qint64) override { return -1; }
    const QByteArray _bytes;
};

QByteArray FormBody(const HttpRequest& request) {
    QByteArray body;
    for (const auto& [name, value] : request.form) {
        if (!body.isEmpty()) body += '&';
        body += QUrl::toPercentEncoding(name) + '=' + QUrl::toPercentEncoding(value);
    }
    return body;
}

QByteArray MultipartBody(const HttpRequest& request, const QByteArray& boundary) {
    QByteArray body;
    const auto quoted = [](QString text) {
        return text.replace(u'"', QLatin1String("%22")).remove(u'\r').remove(u'\n').toUtf8();
    };
    const auto begin = [&](const QString& field) {
        body += "--" + boundary + "\r\nContent-Disposition: form-data; name=\"" + quoted(field) + '"';
    };
    for (const auto& [name, value] : request.form) {
        begin(name);
        body += "\r\n\r\n" + value.toUtf8() + "\r\n";
    }
    for (const auto& file : request.files) {
        begin(file.field);
        body +=
            "; filename=\"" + quoted(file.name) + "\"\r\nContent-Type: " + file.type + "\r\n\r\n" + file.bytes + "\r\n";
    }
    return body + "--" + boundary + "--\r\n";
}

// `isFirst` is set for the first request of its client; see OnceBody.
QNetworkReply* Issue(QNetworkAccessManager& network, const HttpRequest& request, bool isFirst) {
    QNetworkRequest out(request.url);
    // Headers carry the session: they follow a redirect within their server only.
    out.setAttribute(QNetworkRequest::RedirectPolicyAttribute, request.headers.isEmpty()
                                                                   ? QNetworkRequest::NoLessSafeRedirectPolicy
                                                                   : QNetworkRequest::SameOriginRedirectPolicy);
    out.setAttribute(QNetworkRequest::CookieLoadControlAttribute, QNetworkRequest::Manual);
    out.setAttribute(QNetworkRequest::CookieSaveControlAttribute, QNetworkRequest::Manual);
    for (auto it = request.headers.begin(); it != request.headers.end(); ++it) out.setRawHeader(it.key(), it.value());
    if (request.method != "POST") return network.sendCustomRequest(out, request.method);

    const QByteArray boundary = "stone-" + QUuid::createUuid().toByteArray(QUuid::WithoutBraces);
    const bool isForm = request.files.empty();
    const QByteArray body = isForm ? FormBody(request) : MultipartBody(request, boundary);
    out.setHeader(QNetworkRequest::ContentTypeHeader, isForm ? QByteArray("application/x-www-form-urlencoded")
                                                             : "multipart/form-data; boundary=" + boundary);
    if (!isFirst) return network.post(out, body);
    const auto once = new OnceBody(body);
    QNetworkReply* reply = network.post(out, once);
    once->setParent(reply);
    return reply;
}

// Reads a reply that has ended. If `into` is given, the body was written there.
HttpReply Read(QNetworkReply& reply, const QByteArray& method, const std::shared_ptr<QIODevice>& into) {
    HttpReply result;
    result.status = reply.attribute(QNetworkRequest::HttpStatusCodeAttribute).toInt();
    if (reply.error() != QNetworkReply::NoError) result.error = reply.errorString();
    if (reply.isOpen()) result.body = reply.readAll();
    for (const auto& [name, value] : reply.rawHeaderPairs()) result.headers[name.toLower()] = value;
    // Qt at times takes a connection that broke for the end of the body.
    const qint64 announced =
        result.headers.contains("content-encoding") ? 0 : result.headers.value("content-length").toLongLong();
    if (result.error.isEmpty() && method != "HEAD" && (into ? into->pos() : result.body.size()) < announced)
        result.error = QStringLiteral("Connection closed");
    return result;
}

// The state of a transfer, for Watch and for the end of the call.
struct Flow {
    int moves = 0;
    bool isSilent = false;  // the call was given up, because nothing moved any more
};

Task Watch(QNetworkReply* reply, std::shared_ptr<Flow> flow, double timeout) {
    for (Silence silence; silence.Seconds(flow->moves) < timeout;) co_await NextFrame{};
    flow->isSilent = true;
    reply->abort();
}

}  // namespace

void HttpCall::Abort() {
    if (_abort) std::exchange(_abort, nullptr)();
}

HttpClient& HttpClient::Instance() {
    return Single<HttpClient>();
}

Async<HttpReply> HttpClient::Get(const QUrl& url) {
    HttpRequest request;
    request.url = url;
    return Send(request)->reply;
}

std::shared_ptr<HttpCall> HttpClient::Send(const HttpRequest& request) {
    auto call = std::make_shared<HttpCall>();
    if (request.url.scheme() != u"http" && request.url.scheme() != u"https") {
        HttpReply refused;
        refused.error = QStringLiteral("not an http address");
        call->reply.Finish(refused);
        return call;
    }
    auto network = findChild<QNetworkAccessManager*>();
    const bool isFirst = !network;
    if (isFirst) network = new QNetworkAccessManager(this);
    QNetworkReply* reply = Issue(*network, request, isFirst);

    const auto flow = std::make_shared<Flow>();
    Watch(reply, flow, request.timeout);
    const auto progress = [call, flow](double part, double offset) {
        call->_progress = std::max(call->_progress, offset + part / 2);
        ++flow->moves;
    };
    connect(reply, &QNetworkReply::uploadProgress, reply, [progress](qint64 done, qint64 total) {
        if (total > 0) progress(double(done) / total, 0);
    });
    connect(reply, &QNetworkReply::downloadProgress, reply, [progress](qint64 done, qint64 total) {
        if (done > 0) progress(total > 0 ? double(done) / total : 0, 0.5);
    });
    connect(reply, &QNetworkReply::readyRead, reply, [flow] { ++flow->moves; });
    // A body that the device has no room for ends the call.
    if (request.into) {
        connect(reply, &QNetworkReply::readyRead, reply, [reply, progress, into = request.into] {
            const QByteArray part = reply->readAll();
            if (into->write(part) != part.size()) return reply->abort();
            // downloadProgress comes only now and then, and not for the bytes just before a silence.
            const qint64 total = reply->header(QNetworkRequest::ContentLengthHeader).toLongLong();
            progress(total > 0 ? double(into->pos()) / double(total) : 0, 0.5);
        });
    }
    call->_abort = [guard = QPointer<QNetworkReply>(reply)] {
        if (guard) guard->abort();
    };
    connect(reply, &QNetworkReply::finished, this, [call, reply, flow, method = request.method, into = request.into] {
        HttpReply result = Read(*reply, method, into);
        if (flow->isSilent && !result.error.isEmpty()) result.error = QStringLiteral("Timeout");
        reply->deleteLater();
        call->_abort = nullptr;
        if (result.Ok()) call->_progress = 1;
        call->reply.Finish(result);
    });
    return call;
}

}  // namespace engine
