/*
 * Checks two habits of the HTTP client against small servers on local ports: which redirects it
 * follows, and what it does when a kept connection turns out to be closed. The servers live in the
 * thread of the test, so Until() has to keep the event loop turning for both sides to get on.
 */
#include "engine/platform/Http.h"

#include <QTcpServer>
#include <QTcpSocket>

#include "testing/Testing.h"

using namespace engine;
using namespace testing_ui;

namespace {

// Answers every request with the same bytes and keeps what it was sent.
class Answering : public QTcpServer {
 public:
    explicit Answering(QByteArray answer) {
        listen(QHostAddress::LocalHost);
        connect(this, &QTcpServer::newConnection, this, [this, answer = std::move(answer)] {
            QTcpSocket* socket = nextPendingConnection();
            connect(socket, &QTcpSocket::readyRead, socket, [this, socket, answer] {
                got += socket->readAll();
                // A request may arrive in pieces; the blank line ends its headers, and a request
                // without a body is complete with it.
                if (!got.endsWith("\r\n\r\n")) return;
                socket->write(answer);
                socket->disconnectFromHost();
            });
        });
    }
    QUrl Url() const { return QUrl(QStringLiteral("http://127.0.0.1:%1/").arg(serverPort())); }
    QByteArray got;
};

}  // namespace

TEST(Http, TheSessionDoesNotFollowARedirectToAnotherServer) {
    Answering other("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
    Answering own("HTTP/1.1 302 Found\r\nLocation: " + other.Url().toEncoded() + "\r\nContent-Length: 0\r\n\r\n");
    const auto get = [&](const QHash<QByteArray, QByteArray>& headers) {
        HttpRequest request;
        request.url = own.Url();
        request.headers = headers;
        const auto reply = HttpClient::Instance().Send(request)->reply;
        EXPECT_TRUE(Until([&] { return reply.Done(); }));
        return reply.Value();
    };
    // With the session header the redirect ends as a failure and the other server gets no byte;
    // without it the same redirect is followed.
    EXPECT_FALSE(get({{"vorn-auth-key", "secret"}}).Ok());
    EXPECT_EQ(other.got, "");
    EXPECT_EQ(get({}).body, "ok");  // a picture that lies elsewhere
}

TEST(Http, ARequestOutlivesAConnectionThatWasClosedWhileIdle) {
    QTcpServer server;
    server.listen(QHostAddress::LocalHost);
    int connections = 0;
    QObject::connect(&server, &QTcpServer::newConnection, &server, [&] {
        ++connections;
        QTcpSocket* socket = server.nextPendingConnection();
        // The flag belongs to one connection: the first form on it gets an answer and leaves it
        // open, the second is cut off without one.
        QObject::connect(socket, &QTcpSocket::readyRead, socket, [socket, answered = false]() mutable {
            if (!socket->readAll().endsWith("a=1")) return;
            if (answered) return socket->abort();
            socket->write("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nok");
            answered = true;
        });
    });
    struct Beside : HttpClient {
    } beside;
    for (HttpClient* client : {&HttpClient::Instance(), static_cast<HttpClient*>(&beside)}) {
        // The second request goes out on the kept connection, loses it, and has to come through on
        // a new one: hence two connections and still an ok.
        for (int expected : {1, 2}) {
            HttpRequest request;
            request.url = QUrl(QStringLiteral("http://127.0.0.1:%1/").arg(server.serverPort()));
            request.method = "POST";
            request.form = {{"a", "1"}};
            const auto reply = client->Send(request)->reply;
            ASSERT_TRUE(Until([&] { return reply.Done(); }));
            EXPECT_EQ(reply.Value().body, "ok") << reply.Value().error.toStdString();
            EXPECT_EQ(connections, expected);
        }
        connections = 0;
    }
}
