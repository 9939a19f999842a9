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
    EXPECT_FALSE(get({{"vorn-auth-key", "secret"}}).Ok());
    EXPECT_EQ(other.got, "");
    EXPECT_EQ(get({}).body, "ok");  // a picture that lies elsewhere
}
