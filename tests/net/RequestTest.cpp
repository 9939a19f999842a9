/*
 * Sends requests over real sockets to servers on this machine and checks what goes out, what the
 * caller gets back and when. The request types at the top pair a path with a record of fields and
 * a reply type; the tests queue faults on `_server`, send through `Http::Send` or `Ask`, turn the
 * loop with `Until` or `Pass`, and read `Value()` after `Done()`. Tests that need control of
 * single bytes or of the connection itself open a `QTcpServer` and call `Lead` before they send.
 * The session id and the user are static in `util::HttpConst`, so they outlive a test and the
 * fixture resets them.
 */
#include <QNetworkReply>
#include <QTcpServer>
#include <QTcpSocket>

#include "engine/core/Inject.h"
#include "engine/platform/Device.h"
#include "net/Http.h"
#include "net/Refusal.h"
#include "net/ResUploader.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "util/HttpConst.h"
#include "util/Missing.h"

using namespace engine;
using namespace net;
using namespace testing_ui;

// A request, declared like those of the pages.
struct CadSenderRequestData {
    QString id, receiver, type;
    // A scene_id without content is not sent at all: AnOperationSendsItsRecord passes `QString()`
    // for it and expects the form to end with `type`.
    std::optional<QString> scene_id;
};
// Boost.Describe knows just the members listed here, so a field added to the struct has to be
// added to this list as well. The form expected in AnOperationSendsItsRecord has the fields in
// this order.
BOOST_DESCRIBE_STRUCT(CadSenderRequestData, (), (id, receiver, type, scene_id))
struct CadSenderResponse : ResponseBase {
    // Keeps 0 when a reply brings no id, which is why the upload that meets an ended session is
    // told as "endb=0,-100".
    int id = 0;
};
BOOST_DESCRIBE_STRUCT(CadSenderResponse, (ResponseBase), (id))
struct CadSenderRequest : Once<PostRequest<"third_private/sendcad", CadSenderRequestData, CadSenderResponse>> {};

namespace {

struct PictureData {
    // Goes out as one field per entry, with the name repeated: two names give `files=1.jpg` and
    // `files=2.jpg`.
    std::vector<QString> files;
    double latitude = 0;
    // Byte arrays travel as file parts named after the member, so `header` arrives as header.png.
    // An empty one is left out: with no `logo` the server sees one file.
    QByteArray header, logo;
};
BOOST_DESCRIBE_STRUCT(PictureData, (), (files, latitude, header, logo))
struct PictureRequest : PostRequest<"upload/picture", PictureData> {};
struct WordData {
    QString keywords;
    int page = 0;
};
BOOST_DESCRIBE_STRUCT(WordData, (), (keywords, page))
struct SearchRequest : GetRequest<"search", WordData, ResourceListResponse> {};

// Once marks what must not be repeated, because a second copy would make a second thing on the
// server. When the answer is lost, the caller is told that it may have succeeded.
struct ContactRequest : Once<PostRequest<"ThirdPrivate/setscenesharecontact", WordData>> {};
// Beside is for what nobody waits for: equal requests share one call, a silent connection is given
// up and tried again, and the user's own requests still get through.
struct ListRequest : Beside<PostRequest<"third_private/getproductcollectlist", WordData, ResourceListResponse>> {};
// Lasting adds to Beside that the request survives a change of user, as its answer is the same for
// everybody.
struct NewsRequest : Lasting<Beside<PostRequest<"Third/homefeatured", WordData, ResourceListResponse>>> {};

struct SendCadSignal : Signal<QString> {};
struct StepSignal : Signal<QString> {};

class CadSenderCmd : public Command {
    void Execute() override { Hold(Run()); }
    // Takes the receiver from the signal that started the sequence, through `Arg`. The step is
    // dispatched before `Fail`, so the outcome is on record before the sequence decides whether
    // NextCmd runs: with GoOn the steps are "ended", "next", with Stop just "ended".
    Task Run() {
        const auto reply = co_await Ask<CadSenderRequest>("7", Arg<QString>(), "scene");
        _step->Dispatch(reply.SessionEnded() ? "ended" : QString::number(reply.id));
        if (reply.status != 1) Fail();
    }
    Inject<StepSignal> _step;
};
class NextCmd : public Command {
    void Execute() override { _step->Dispatch("next"); }
    Inject<StepSignal> _step;
};

class RequestTest : public testing::Test {
 protected:
    RequestTest() {
        ui::Register();
        TestStage();
        _server.Use();
        // Replies write the session id here, as "s1" in the first test. Left in place, it would
        // show up in the cookie of the next test.
        util::HttpConst::PHPSESSID.clear();
        util::HttpConst::SetLocalUserInfo({});
        _step->AddListener(&_listener, [this](QString step) { _steps << step; });
    }
    // Replaces the whole user by one that has nothing but this key. An empty key counts as signed
    // out: requests then carry no vorn-auth-key header.
    void SignIn(const QString& key) {
        records::UserInfo user;
        user.AuthKey = key;
        util::HttpConst::SetLocalUserInfo(user);
    }
    // Sends the application's requests to `line`.
    static void Lead(QTcpServer& line) {
        // Without a port the system picks a free one, so the address can be built only after
        // listening. ASSERT_TRUE returns from the function it stands in, which must therefore
        // return void.
        ASSERT_TRUE(line.listen(QHostAddress::LocalHost));
        const QString api = QStringLiteral("http://127.0.0.1:%1/").arg(line.serverPort());
        Device::Override("servers", QJsonObject{{"wan", QJsonObject{{"api", api}}}});
    }
    // Boxes that are no longer in service can still be children of the overlay, so they are
    // filtered out; the tests count what the user sees.
    static std::vector<ui::TipsBox*> Boxes() {
        const auto found = TestStage().Overlay()->findChildren<ui::TipsBox*>();
        std::vector<ui::TipsBox*> open;
        std::copy_if(found.begin(), found.end(), std::back_inserter(open), [](auto* box) { return InService(box); });
        return open;
    }

    standin::Server _server;
    // Declared before `_step`, so the context exists when the signal is injected and is destroyed
    // after it.
    Context _context;
    Inject<StepSignal> _step;
    QObject _listener;
    QStringList _steps;
};

using Fields = std::vector<std::pair<QString, QString>>;

}  // namespace

TEST_F(RequestTest, AnOperationSendsItsRecord) {
    // The status comes as text here and as a number elsewhere; both must be read as 1. The same
    // body hands out the session id that the next request has to send as its cookie.
    _server.Add({.path = "sendcad", .body = R"({"status":"1","id":7,"PHPSESSID":"s1"})"});
    SignIn("k1");
    const auto cad = Ask<CadSenderRequest>("7", "a@b.cn", "scene", QString());
    ASSERT_TRUE(Until([&] { return cad.Done(); }));
    EXPECT_EQ(cad.Value().status, 1);
    EXPECT_EQ(cad.Value().id, 7);
    const auto first = _server.Calls("sendcad").at(0);
    EXPECT_EQ(first.fields, (Fields{{"version", "0"}, {"id", "7"}, {"receiver", "a@b.cn"}, {"type", "scene"}}));
    EXPECT_EQ(first.headers["vorn-auth-key"], "k1");
    EXPECT_EQ(first.headers["cookie"], "PHPSESSID=");

    SignIn("");
    _server.Add({.path = "search", .body = R"(["3","4"])"});
    // The keyword has the characters that separate or change fields in a query. If they were not
    // encoded, `&` would cut the value short and `+` would come back as a space.
    const auto found = Http::Send<SearchRequest>({"a&b=雪+1", 2});
    ASSERT_TRUE(Until([&] { return found.Done(); }));
    EXPECT_EQ(found.Value().data, (std::vector<QString>{"3", "4"}));
    EXPECT_EQ(found.Value().status, 1) << "banners that come as a bare list would not show";
    const auto second = _server.Calls("search").at(0);
    EXPECT_EQ(second.fields, (Fields{{"keywords", "a&b=雪+1"}, {"page", "2"}}));
    EXPECT_FALSE(second.headers.contains("vorn-auth-key"));
    EXPECT_EQ(second.headers["cookie"], "PHPSESSID=s1");

    _server.Add({.path = "picture", .body = "{}"});
    const auto sent = Http::Send<PictureRequest>({{"1.jpg", "2.jpg"}, 30.25, "\x89PNG…", {}});
    ASSERT_TRUE(Until([&] { return sent.Done(); }));
    const auto third = _server.Calls("picture").at(0);
    EXPECT_EQ(third.fields, (Fields{{"version", "0"}, {"files", "1.jpg"}, {"files", "2.jpg"}, {"latitude", "30.25"}}));
    ASSERT_EQ(third.files.size(), 1);
    EXPECT_EQ(third.files[0].fileName, "header.png");
}

TEST_F(RequestTest, OtherServersNeitherLearnNorSetTheSession) {
    standin::Server other;
    // Static because a member function of a local struct cannot use the automatic variables around
    // it. It is assigned in a separate statement, so a repeated run gets the address of its own
    // server and not that of the first.
    static QString address;
    address = other.Url();
    struct OtherRequest : net::PostRequest<"other"> {
        static QString RequestUrl() { return address + "other"; }
    };
    // Both the session and the key are set before sending; otherwise the missing headers below
    // would prove nothing.
    util::HttpConst::PHPSESSID = "s1";
    SignIn("k1");
    other.Add({.path = "other", .body = R"({"status":1,"PHPSESSID":"theirs"})"});
    const auto reply = Http::Send<OtherRequest>();
    ASSERT_TRUE(Until([&] { return reply.Done(); }));
    EXPECT_EQ(reply.Value().status, 1);
    EXPECT_FALSE(other.Calls("other").at(0).headers.contains("cookie"));
    EXPECT_FALSE(other.Calls("other").at(0).headers.contains("vorn-auth-key"));
    EXPECT_EQ(util::HttpConst::PHPSESSID, "s1");
}

TEST_F(RequestTest, EveryReplyReachesItsCaller) {
    const QString offline = "连接服务器超时\n请检查您的网络，然后重试";
    const QString unsure = "网络中断，没有收到服务器的回答\n可能已经成功，请先查看再重试";  // a drawing is sent once
    // `error` is separate from `status`: a refusal with status 0 is a proper answer and no error,
    // and its message reaches the caller unchanged.
    struct Case {
        const char* name;
        standin::Fault fault;
        int status;
        int code;
        bool error;
        QString message;
    };
    // A body that can be read wins over the HTTP code: 400 with status 3 and "no" gives the caller
    // both. If it cannot be read, status stays 0 and the general text takes the place of the
    // message. The cut answer gets the other text, since the server had already begun to reply.
    const Case cases[] = {
        {"refused", {.body = R"({"status":0,"message":"邮箱格式不正确"})"}, 0, 0, false, "邮箱格式不正确"},
        {"HTTP 500", {.status = 500}, 0, 500, true, offline},
        {"HTTP 400", {.status = 400, .body = R"({"status":3,"message":"no"})"}, 3, 400, true, "no"},
        {"HTTP 400 without sense", {.status = 400, .body = "<html>"}, 0, 400, true, offline},
        {"error page", {.body = "<html>key=secret</html>"}, 0, 0, true, offline},
        {"empty", {.body = ""}, 0, 0, true, offline},
        {"cut", {.body = R"({"status":1,"id":7})", .cut = 9}, 0, 0, true, unsure},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.name);
        // Drops what was logged before, so that the check at the end of the loop speaks for this
        // case. The error page contains "secret", and the content of such a page must not get into
        // the log.
        TakeLog();
        _server.Add(c.fault);
        const auto reply = Http::Send<CadSenderRequest>({});
        ASSERT_TRUE(Until([&] { return reply.Done(); }));
        EXPECT_EQ(reply.Value().status, c.status);
        EXPECT_EQ(reply.Value().errorCode, c.code);
        EXPECT_EQ(reply.Value().IsError(), c.error);
        EXPECT_EQ(reply.Value().message, c.message);
        EXPECT_FALSE(TakeLog().join("").contains("secret"));
    }
    { standin::Server().Use(); }  // this server is gone at once
    // This is a Once request too, yet the message is the plain offline one: nobody listens at the
    // address any more, so nothing can have succeeded.
    const auto reply = Http::Send<CadSenderRequest>({});
    ASSERT_TRUE(Until([&] { return reply.Done(); }));
    EXPECT_TRUE(reply.Value().IsError());
    EXPECT_EQ(reply.Value().message, offline);
}

TEST_F(RequestTest, RequestsRunSideBySideAndEnd) {
    // A delay of -1 holds the answer back until `ClearFaults` lets it go. The wait for the first
    // call matters: it makes sure that the slow request has taken this fault before the one for
    // the quick request is added.
    _server.Add({.path = "sendcad", .delay = -1, .body = R"({"status":1,"id":1})"});
    const auto slow = Http::Send<CadSenderRequest>({});
    ASSERT_TRUE(Until([&] { return _server.Calls("sendcad").size() == 1; }));
    _server.Add({.path = "sendcad", .body = R"({"status":1,"id":2})"});
    const auto quick = Http::Send<CadSenderRequest>({});
    ASSERT_TRUE(Until([&] { return quick.Done(); }));
    EXPECT_EQ(quick.Value().id, 2);
    EXPECT_FALSE(slow.Done());
    _server.ClearFaults();
    ASSERT_TRUE(Until([&] { return slow.Done(); }));
    EXPECT_EQ(slow.Value().id, 1);

    _server.Add({.path = "sendcad", .delay = -1});
    const auto never = Http::Send<CadSenderRequest>({});
    // Two calls came before, so the third is this one. The request has now reached the server, and
    // for that reason the timeout ends in `kUnsure` and not in `kNoConnection`.
    ASSERT_TRUE(Until([&] { return _server.Calls("sendcad").size() == 3; }));
    for (int i = 0; i < 3 && !never.Done(); ++i) Pass(84);  // longer while the request is still being sent
    ASSERT_TRUE(never.Done());
    EXPECT_EQ(never.Value().error, "Timeout");
    EXPECT_EQ(never.Value().errorCode, 408);
    EXPECT_EQ(never.Value().message, net::kUnsure);
}

// When the application starts, it asks for much by itself, even if the connection is silent.
TEST_F(RequestTest, WhatNobodyWaitsForHoldsUpNothingAndComesWithTheLine) {
    // With times = 0 the fault is not used up by a call, so it meets all the lists; the faults
    // without it in the loop below serve one call each.
    _server.Add({.path = "collectlist", .times = 0, .delay = -1, .body = R"({"status":1,"data":["3"]})"});
    std::vector<Async<ResourceListResponse>> lists;
    // Sixteen requests for eight different pages: 0 and 8 are the same, 1 and 9 too, and so on.
    // The 14 calls counted below are the six that were given up in silence plus eight, one for
    // each page.
    for (int i = 0; i < 16; ++i) lists.push_back(Http::Send<ListRequest>({"list", i % 8}));
    ASSERT_TRUE(Until([&] { return _server.Calls("collectlist").size() == 6; }));  // a server gets six connections
    const auto asked = Http::Send<SearchRequest>({"a", 1});
    EXPECT_TRUE(Until([&] { return asked.Done(); }, 5));

    Pass(11);
    _server.ClearFaults({{.path = "collectlist", .times = 0, .body = R"({"status":1,"data":["3"]})"}});
    EXPECT_TRUE(
        Until([&] { return std::all_of(lists.begin(), lists.end(), [](const auto& list) { return list.Done(); }); }));
    EXPECT_EQ(lists[15].Value().data, std::vector<QString>{"3"});
    EXPECT_EQ(_server.Calls("collectlist").size(), 14) << "the same is asked once";

    // A dead connection does not hold the user up: a tap on 重新载入 asks again at once, and after a long silence there
    // is no pause before the next try.
    for (const double most : {9, 14}) {
        // The first call stays silent and the second is answered, so the list can finish only
        // through a second try. With the limit of 9 `tryNow` asks for that try; with 14 it has to
        // come by itself.
        _server.ClearFaults(
            {{.path = "collectlist", .delay = -1}, {.path = "collectlist", .body = R"({"status":1,"data":["3"]})"}});
        const double start = FrameLoop::Instance().Time();
        const size_t calls = _server.Calls("collectlist").size();
        const auto hangs = Http::Send<ListRequest>({"list", 1});
        ASSERT_TRUE(Until([&] { return _server.Calls("collectlist").size() > calls; }));
        if (most < 10) util::Missing::Instance().tryNow();
        EXPECT_TRUE(Until([&] { return hangs.Done(); }));
        EXPECT_LT(FrameLoop::Instance().Time() - start, most);
    }
}

TEST_F(RequestTest, WhatIsForEverybodyComesWithTheLineWhoeverIsThereByThen) {
    SignIn("old");
    _server.Add({.path = "homefeatured", .status = 503});
    const auto news = Http::Send<NewsRequest>();
    ASSERT_TRUE(Until([&] { return _server.Calls("homefeatured").size() == 1; }));
    // The call is counted when it reaches the server; this gives the 503 time to get back while
    // the old user is still signed in.
    Pass(0.5);
    SignIn("new");
    _server.Add({.path = "homefeatured", .body = R"({"status":1,"data":["5"]})"});
    ASSERT_TRUE(Until([&] { return news.Done(); }));
    EXPECT_EQ(news.Value().data.size(), 1u);
}

// Qt would send a request again when the connection closes before the answer.
TEST_F(RequestTest, WhatMakesSomethingNewGoesOutOnce) {
    QTcpServer line;
    Lead(line);
    int received = 0;
    QObject::connect(&line, &QTcpServer::newConnection, &_listener, [&] {
        QTcpSocket* socket = line.nextPendingConnection();
        QObject::connect(socket, &QTcpSocket::readyRead, socket, [socket, &received] {
            // Headers and body may arrive in separate pieces. The field name shows that the body
            // is here, so a request counts once and the connection closes after the request was
            // received but before an answer. A second try would raise the count to 2.
            if (!socket->readAll().contains("keywords")) return;
            ++received;
            socket->close();
        });
    });
    const auto reply = Http::Send<ContactRequest>({"林", 1});
    ASSERT_TRUE(Until([&] { return reply.Done(); }));
    EXPECT_EQ(received, 1);
    EXPECT_TRUE(reply.Value().message.contains("可能已经成功")) << reply.Value().message.toStdString();
}

// Nobody accepts the connection, as in a network that leads nowhere.
TEST_F(RequestTest, WhatNeverWentOutHasNotSucceeded) {
    QTcpServer line;
    // Qt takes the backlog size into account when listening starts, so this has to precede `Lead`.
    line.setListenBacklogSize(1);
    Lead(line);
    line.pauseAccepting();
    // With accepting paused, these connections fill the short queue of the system, and the one of
    // the request is never completed. The pause after them lets them get there first.
    QTcpSocket others[3];
    for (QTcpSocket& other : others) other.connectToHost(line.serverAddress(), line.serverPort());
    Pass(0.5);
    const auto reply = Http::Send<ContactRequest>({"林", 1});
    Pass(84);
    ASSERT_TRUE(reply.Done());
    EXPECT_EQ(reply.Value().message, net::kNoConnection);
}

// The pictures of a room take minutes; only a line on which nothing moves is given up.
TEST_F(RequestTest, ASlowLineCarriesLargeFiles) {
    QTcpServer line;
    Lead(line);
    // 48 MiB, far more than the socket buffers hold. As the receiver keeps at most 64 KiB unread,
    // the upload moves at the pace at which the test reads.
    const auto reply = Http::Send<PictureRequest>({{}, 0, {}, QByteArray(48 << 20, 'x')});
    ASSERT_TRUE(Until([&] { return line.hasPendingConnections(); }));
    QTcpSocket* socket = line.nextPendingConnection();
    socket->setReadBufferSize(1 << 16);
    qint64 received = 0;
    // Three times nothing is read for 40, then 12 MiB more are taken. The silences add up to 120,
    // longer than the 84 after which other tests expect a timeout, so the limit must start anew
    // whenever data moves. After 36 MiB the rest is still on its way when reading stops for good.
    for (int part = 1; part <= 3; ++part) {
        Pass(40);
        Until([&] { return reply.Done() || (received += socket->readAll().size()) > part * (12 << 20); });
        ASSERT_FALSE(reply.Done()) << part;
    }
    EXPECT_GT(received, 36 << 20);
    // At first, data may still move out of the buffers.
    for (int i = 0; i < 3 && !reply.Done(); ++i) Pass(84);
    ASSERT_TRUE(reply.Done());
    EXPECT_EQ(reply.Value().error, "Timeout");
}

// The server need not tell how long a list will be.
TEST_F(RequestTest, AListFlowsAsLongAsItTakes) {
    QTcpServer line;
    Lead(line);
    const auto list = Http::Send<ListRequest>({"list", 1});
    ASSERT_TRUE(Until([&] { return line.hasPendingConnections(); }));
    QTcpSocket* socket = line.nextPendingConnection();
    // Finds the running reply among the children of the application and tells how much of its body
    // has arrived. The body is not read before its end, so the number keeps growing; without a
    // reply it is 0.
    const auto here = [] {
        const auto reply = qApp->findChild<QNetworkReply*>();
        return reply ? reply->bytesAvailable() : 0;
    };
    // Chunk sizes are hexadecimal: 11 stands for the 17 bytes up to `data`. With the 4 of the next
    // chunk that makes 21, which is 19 + 2 * 1 in the first round; each further round adds the two
    // bytes of `,1`. Nine rounds and the leading 0 give ten entries.
    socket->write("HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n11\r\n{\"status\":1,\"data\r\n");
    socket->write("4\r\n\":[0\r\n");
    for (int i = 1; i < 10; ++i) {
        ASSERT_TRUE(Until([&] { return here() == 19 + 2 * i; })) << i;
        Pass(8);
        socket->write("2\r\n,1\r\n");
    }
    socket->write("2\r\n]}\r\n0\r\n\r\n");
    ASSERT_TRUE(Until([&] { return list.Done(); }));
    EXPECT_EQ(list.Value().data.size(), 10u);
    EXPECT_FALSE(line.hasPendingConnections()) << "it is asked for once";
}

TEST_F(RequestTest, AnEndedSessionEndsTheCommandsThatWait) {
    int logouts = 0;
    Inject<LogoutSignal2UI>()->AddListener(&_listener, [&] { ++logouts; });
    for (const bool stop : {false, true}) {
        _steps.clear();
        _context.BindSequence<SendCadSignal, CadSenderCmd, NextCmd>(stop ? Context::OnFailure::Stop
                                                                         : Context::OnFailure::GoOn);
        // Two uses, one for the request sent directly and one for that of the command. Both learn
        // that the session has ended, but the user gets a single box.
        _server.Add({.path = "sendcad", .times = 2, .ended = true});
        const auto other = Http::Send<CadSenderRequest>({});
        Inject<SendCadSignal>()->Dispatch("a@b.cn");
        ASSERT_TRUE(Until([&] { return !_steps.empty() && other.Done(); }));
        EXPECT_EQ(_steps, stop ? QStringList({"ended"}) : QStringList({"ended", "next"}));
        EXPECT_TRUE(other.Value().IsError());

        ASSERT_EQ(Boxes().size(), 1);
        EXPECT_EQ(GetText(Boxes()[0], u"Content/Text_Title"), "帐户未登录");
        Tap(Child(Boxes()[0], u"Content/Button_Confirm"));
        // The count runs on through both rounds, so confirming the box must log out exactly once
        // in each.
        EXPECT_EQ(logouts, stop ? 2 : 1);
    }
}

// The user has signed in again before the last answer to the old session came.
TEST_F(RequestTest, AnEndedSessionIsNotTheNextOne) {
    SignIn("old");
    _server.Add({.path = "sendcad", .delay = -1, .ended = true});
    const auto late = Http::Send<CadSenderRequest>({});
    // The request has to be on its way with the old key before the user changes; otherwise it
    // would belong to the new session.
    ASSERT_TRUE(Until([&] { return _server.Calls("sendcad").size() == 1; }));
    SignIn("new");
    _server.ClearFaults();
    ASSERT_TRUE(Until([&] { return late.Done(); }));
    EXPECT_TRUE(late.Value().SessionEnded());
    ShowRefusal("场景分享", late.Value());  // like the page that asked
    EXPECT_TRUE(Boxes().empty());
}

namespace {

struct Upload : IUploadTask {
    explicit Upload(QString id) : id(std::move(id)) {}
    QString Id() const override { return id; }
    EUploadType UploadType() const override { return EUploadType::Stone; }
    // Turns the typed reply into the general one that the queue handles. `result` is captured by
    // value and finished through that copy, and the callbacks do not use `this`, so they do not
    // need the task itself. The shared reply keeps its full type, which lets the listener below
    // cast it back and read the id.
    Async<UploadReply> Request(OnProgress onProgress) override {
        Async<UploadReply> result;
        HttpUpload::Send<CadSenderRequest>({id, {}, {}, {}}, [onProgress](float progress) {
            onProgress(progress, 5);
        }).Then([result](const CadSenderResponse& reply) {
            result.Finish(std::make_shared<CadSenderResponse>(reply));
        });
        return result;
    }
    QString id;
};

}  // namespace

TEST_F(RequestTest, UploadsRunOneAfterAnother) {
    QStringList told;
    Events::Add(ResourceUploadStart, &_listener, [&](EUploadType, QString id) { told << "start" + id; });
    Events::Add(ResourceUploadFinished, &_listener, [&told](EUploadType, QString id, UploadReply reply) {
        told << "end" + id + "=" + QString::number(std::dynamic_pointer_cast<const CadSenderResponse>(reply)->id) +
                    "," + QString::number(reply->status);
    });
    // Starts below zero so that a first report of 0 can be told from no report.
    float progress = -1;
    Events::Add(ResourceUploadProgress, &_listener, [&](EUploadType, QString, float part, int) { progress = part; });
    _server.Add({.path = "sendcad", .delay = -1, .body = R"({"status":1,"id":4})"});
    auto& uploads = ResUploader::Instance();
    // Adding "b" while it waits and "a" while it runs changes nothing: four calls lead to two
    // uploads, hence four entries in `told`.
    for (const char* id : {"a", "b", "b", "a"}) uploads.AddUploadTask(std::make_shared<Upload>(id));
    EXPECT_FALSE(uploads.IsAllUploadFinish());
    ASSERT_TRUE(Until([&] { return progress >= 0 && _server.Calls("sendcad").size() == 1; }));
    EXPECT_EQ(told, QStringList({"starta"}));
    // Releases the answer held for "a" and sets the one for "b". An upload that fails still counts
    // as finished, with status -100, so the queue does not get stuck.
    _server.ClearFaults({{.path = "sendcad", .ended = true}});
    ASSERT_TRUE(Until([&] { return told.size() == 4; }));
    EXPECT_EQ(told, QStringList({"starta", "enda=4,1", "startb", "endb=0,-100"}));
    EXPECT_TRUE(Boxes().empty());  // the pages tell the user
}
