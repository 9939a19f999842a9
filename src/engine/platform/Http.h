#pragma once
#include <QByteArray>
#include <QHash>
#include <QIODevice>
#include <QObject>
#include <QUrl>
#include <functional>
#include <memory>

#include "engine/core/Task.h"

namespace engine {

struct HttpRequest {
    QUrl url;
    QByteArray method = "GET";
    QHash<QByteArray, QByteArray> headers;
    // Fields of a form. With files the body is multipart, else url-encoded.
    std::vector<std::pair<QString, QString>> form;
    struct File {
        QString field, name;
        QByteArray bytes;
        QByteArray type = "application/octet-stream";
    };
    std::vector<File> files;
    // Gets the body as it comes, in place of the reply: for bodies that are too large for the memory. When writing to
    // it fails, the reply fails, too.
    std::shared_ptr<QIODevice> into;
    double timeout = 30;  // seconds without any progress
};

struct HttpReply {
    int status = 0;  // 0: no reply came
    QString error;   // empty for a reply of 200 to 299
    QByteArray body;
    QHash<QByteArray, QByteArray> headers;  // names in lower case
    bool Ok() const { return error.isEmpty(); }
};

// A request under way. Every request ends with exactly one reply, also when it is aborted or times out.
class HttpCall : public QObject {
    Q_OBJECT
 public:
    Async<HttpReply> reply;
    double Progress() const { return _progress; }  // sending fills the first half, receiving the second
    void Abort();

 private:
    friend class HttpClient;
    double _progress = 0;
    std::function<void()> _abort;
};

// The HTTP client of the main thread, for requests and pictures. Only http and https: files are read with QFile.
class HttpClient : public QObject {
    Q_OBJECT
 public:
    static HttpClient& Instance();
    std::shared_ptr<HttpCall> Send(const HttpRequest& request);
    Async<HttpReply> Get(const QUrl& url);
};

}  // namespace engine
