#include <QElapsedTimer>
#include <QTcpSocket>
#include <QTemporaryDir>

#include "engine/platform/Http.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "util/AppConst.h"
#include "util/IdentityHeaders.h"

namespace {

using engine::HttpReply;
using Form = std::vector<std::pair<QString, QString>>;

// A null form makes this a GET. An empty form is still a POST, with just the version in it, which
// is what Post sends by default.
HttpReply Send(const standin::Server& server, const QString& path, const Form* form, const QString& key = {},
               const QByteArray& range = {}) {
    engine::HttpRequest request;
    server.Use();  // the application tells the session only to servers that it uses
    request.url = QUrl(server.Url() + path);
    request.headers = util::IdentityHeaders(request.url);
    // Replaces whatever the identity headers hold, so a test can speak for a session of its
    // choice, even one that has ended.
    if (!key.isEmpty()) request.headers["vorn-auth-key"] = key.toLatin1();
    if (!range.isEmpty()) request.headers["Range"] = range;
    if (form) {
        request.method = "POST";
        request.form = {{"version", "0"}};
        request.form.insert(request.form.end(), form->begin(), form->end());
    }
    const auto call = engine::HttpClient::Instance().Send(request);
    testing_ui::Until([&] { return call->reply.Done(); });
    return call->reply.Value();
}

// Returned as a value so that tests can chain keys: a missing key gives Undefined instead of
// failing, and a body that is not JSON gives an empty object.
QJsonValue Post(const standin::Server& server, const QString& path, const Form& form = {}, const QString& key = {}) {
    return QJsonDocument::fromJson(Send(server, path, &form, key).body).object();
}

HttpReply Get(const standin::Server& server, const QString& path, const QByteArray& range = {}) {
    return Send(server, path, nullptr, {}, range);
}

const QString kFile = "scene/1001/living.zip";

TEST(Server, SignsInWithPictureAndCode) {
    const standin::Server server;
    const QJsonValue captcha = Post(server, "verify-code/captcha")["data"];
    // The captcha comes with its full address. path() leaves "/..." of it, and mid(1) drops the
    // slash because Url() already ends with one.
    EXPECT_TRUE(Get(server, QUrl(captcha["captchaUrl"].toString()).path().mid(1)).body.startsWith("\x89PNG"));

    Form form{{"verify_type", "sms_login"},
              {"account", standin::kAccount},
              {"captchaCode", "0000"},
              {"captchaHash", captcha["captchaHash"].toString()}};
    EXPECT_TRUE(
        Post(server, "third_verify_code/getverifycode", form)["data"].isObject());  // only a wrong code gets data
    // Entry 2 is captchaCode, so the order of the form matters. The hash stays the same: a wrong
    // attempt must not use up the captcha.
    form[2].second = standin::kCaptcha;
    EXPECT_TRUE(Post(server, "third_verify_code/getverifycode", form)["data"].isUndefined());

    const Form code{{"account", standin::kAccount}, {"verify_code", standin::kSmsCode}};
    const QString first = Post(server, "third_login/LoginBySms", code)["data"]["auth_key"].toString();
    EXPECT_EQ(Post(server, "user/getmemberv3", {}, first)["data"]["account"].toString(), standin::kAccount);
    // Signing in elsewhere ends the session here.
    const QString second = Post(server, "third_login/LoginBySms", code)["data"]["auth_key"].toString();
    // -100 is the status for a session that is over, whether a newer one took its place, as here,
    // or the user signed out, as below.
    EXPECT_EQ(Post(server, "user/getmemberv3", {}, first)["status"].toInt(), -100);
    EXPECT_EQ(Post(server, "third_login/logout", {}, second)["status"].toInt(), 1);
    EXPECT_EQ(Post(server, "user/getmemberv3", {}, second)["status"].toInt(), -100);
}

TEST(Server, SyncBringsWhatChanged) {
    standin::Server server;
    const Form built{{"lastUpdateTime", "1764547200"}};  // the built-in catalogue
    const QJsonValue news = Post(server, "third_resource/updateresource", built);
    EXPECT_EQ(news["third_scene"].toArray().size(), 2);
    // A table without changes is left out of the answer altogether, not sent as an empty list.
    EXPECT_TRUE(news["third_scene_style"].isUndefined());

    server.Change("third_scene", {{"id", "1001"}, {"name", "新客厅"}});
    // Asks from the time that the first answer gave, so the two scenes of that answer must not
    // come again and only the changed one is left.
    const QJsonValue changed =
        Post(server, "third_resource/updateresource", {{"lastUpdateTime", news["lastUpdateTime"].toString()}});
    ASSERT_EQ(changed["third_scene"].toArray().size(), 1);
    EXPECT_EQ(changed["third_scene"][0]["name"].toString(), "新客厅");
    // The change named only id and name, so this shows that the other columns of the row are kept
    // and sent along.
    EXPECT_EQ(changed["third_scene"][0]["type_id"].toInt(), 1);
}

TEST(Server, SendsTheRestOfAFile) {
    const standin::Server server;
    // "bytes=999-" leaves out bytes 0 to 998, so the rest has to equal mid(999) of the whole file.
    const HttpReply whole = Get(server, kFile), rest = Get(server, kFile, "bytes=999-");
    EXPECT_EQ(rest.status, 206);
    EXPECT_EQ(rest.body, whole.body.mid(999));
    // rows.json lies one level above the folder of files, so a path that climbs out of it has to
    // end in 404.
    EXPECT_EQ(Get(server, "../rows.json").status, 404);
}

// The hint in the search field for slabs promises these three ways.
TEST(Server, FindsSlabsByNameNumberAndColour) {
    const standin::Server server;
    const auto find = [&](const char* word) {
        return Post(server, "yb/index/product-list", {{"keywords", word}})["data"].toArray();
    };
    // The empty word finds everything and serves as the measure: a search that ignored its word
    // would find as many and fail the comparison below.
    const QJsonArray all = find("");
    for (const char* word : {"金川云白", "db-1581", "白色"}) {
        const QJsonArray found = find(word);
        EXPECT_FALSE(found.isEmpty()) << word;
        EXPECT_LT(found.size(), all.size()) << word;
    }
    EXPECT_TRUE(find("没有这块").isEmpty());
}

// Signs in and returns the session's key. A second call for the same account ends the first
// session, so tests keep the key and pass it on. A number the server has not met gets a new
// account.
QString SignIn(const standin::Server& server, const QString& account = standin::kAccount) {
    const Form form{{"account", account}, {"verify_code", standin::kSmsCode}};
    return Post(server, "third_login/LoginBySms", form)["data"]["auth_key"].toString();
}

TEST(Server, NewAccountsBeginEmpty) {
    const standin::Server server;
    const QString known = SignIn(server), made = SignIn(server, "13900000001");
    for (const char* past : {"third_private/getuserscene", "scenecustom/orderlist",
                             "third_landscape_book/getuserbooklist", "third_private/getproductcollectlist"}) {
        EXPECT_FALSE(Post(server, past, {}, known)["data"].toArray().isEmpty()) << past;
        // Comparing with an empty array, not asking isEmpty(), also makes sure that the list is
        // there: a missing one would be Undefined.
        EXPECT_EQ(Post(server, past, {}, made)["data"], QJsonArray()) << past;
    }
}

TEST(Server, UploadsComeBack) {
    standin::Server::Options options;
    // Room for 20 bytes. The first archive has 8 and the second 17, together 25, so the second
    // fits only if it replaces the first. The third has 31 and is refused with 6101.
    options.cloudSpace = 20;
    const standin::Server server(options);
    const QString key = SignIn(server);
    // Builds its request by hand because Send has no way to attach files. The id is the same each
    // time, which makes a later upload a new version of the same product.
    const auto upload = [&](const QByteArray& archive) {
        engine::HttpRequest request;
        request.url = QUrl(server.Url() + "ThirdPrivate/storagecustprodupload");
        request.method = "POST";
        request.headers = util::IdentityHeaders(request.url);
        request.headers["vorn-auth-key"] = key.toLatin1();
        request.form = {{"version", "0"}, {"id", "own"}, {"name", "自家石材"}};
        request.files = {{"file_zip", "file_zip.zip", archive, "application/zip"}};
        const auto call = engine::HttpClient::Instance().Send(request);
        testing_ui::Until([&] { return call->reply.Done(); });
        return QJsonDocument::fromJson(call->reply.Value().body)["status"].toInt();
    };
    EXPECT_EQ(upload("PK first"), 1);
    EXPECT_EQ(upload("PK the second one"), 1) << "it takes the place of the first";
    EXPECT_EQ(upload("PK more than there is space for"), 6101);
    const QJsonValue product = Post(server, "ThirdPrivate/storagecustprodgets", {}, key)["data"]["list"][0];
    EXPECT_EQ(product["name"].toString(), "自家石材");
    // The refused upload must leave the second archive as it was.
    EXPECT_EQ(Get(server, product["download_zip"].toString()).body, "PK the second one");
}

// The page behind a shared link shows the design or the stone, and whom to call, also after a restart of the server.
TEST(Server, SharedLinksOpen) {
    const QTemporaryDir state;
    standin::Server::Options options;
    options.state = state.path();
    QString scene, stone;
    {
        // This server stops at the end of the block, before the next one starts on the same state
        // folder. Only the two links leave the block.
        const standin::Server server(options);
        const QString key = SignIn(server);
        const QString contact =
            Post(server, "ThirdPrivate/setscenesharecontact",
                 {{"id", "0"}, {"contact", "<林青>"}, {"contact_info", "13900000007"}}, key)["data"]["id"]
                .toString();
        const QString design = Post(server, "ThirdPrivate/sceneshareupload",
                                    {{"scene_id", "1002"}, {"template_origin", "2"}}, key)["data"]["template_id"]
                                   .toString();
        scene = Post(server, "ThirdPrivate/sceneshare",
                     {{"template_ids[]", design}, {"title", "大堂方案"}, {"contact_id", contact}},
                     key)["data"]["preview_url"]
                    .toString();
        stone = Post(server, "third_private/productShare", {{"id", "5221"}, {"contact_id", contact}},
                     key)["data"]["access_url"]
                    .toString();
    }
    const standin::Server server(options);
    for (const QString& link : {scene, stone}) {
        // The first server made these links, so this also requires the restarted one to come back
        // at the same address.
        ASSERT_TRUE(link.startsWith(server.Url())) << link.toStdString();
        const QString page = QString::fromUtf8(Get(server, link.mid(server.Url().size())).body);
        EXPECT_EQ(page.contains("大堂方案"), link == scene);
        // The contact's name has angle brackets so that the test can see them arrive as text in
        // the page and not as a tag.
        EXPECT_TRUE(page.contains("&lt;林青&gt;") && page.contains("tel:13900000007"));
        // Takes what follows the first image tag's opening quote, then cuts at the closing quote:
        // <img src="a.jpg"> gives a.jpg.
        const QString picture = page.section("<img src=\"", 1).section('"', 0, 0);
        EXPECT_FALSE(QImage::fromData(Get(server, picture.mid(server.Url().size())).body).isNull());
    }
    const QJsonValue records = Post(server, "ThirdPrivate/shareloglist", {{"timestamp", "0"}}, SignIn(server));
    EXPECT_EQ(records["data"]["list"].toArray().size(), 2);
    // Each link was opened once above, and fetching the picture on its page does not count as a
    // view. The number comes as text.
    EXPECT_EQ(records["data"]["list"][0]["views"].toString(), "1");
    EXPECT_EQ(Get(server, "share/0").status, 404);
}

TEST(Server, GoesWrongOnDemand) {
    standin::Server server;
    const QByteArray whole = Get(server, kFile).body;
    // Aims the fault at kFile and then fetches that file, so each line below uses up the fault it
    // adds.
    const auto with = [&](standin::Fault fault, const QByteArray& range = {}) {
        fault.path = kFile;
        server.Add(fault);
        return Get(server, kFile, range);
    };
    EXPECT_EQ(with({.status = 500}).status, 500);
    EXPECT_EQ(with({.body = "<html>"}).body, "<html>");
    // The server ignores the range here: status 200 instead of 206, although only a part was asked
    // for.
    EXPECT_EQ(with({.whole = true}, "bytes=500-").status, 200);
    EXPECT_NE(with({.file = "scene/1002/lobby.zip"}, "bytes=500-").body, whole.mid(500));
    EXPECT_EQ(Get(server, kFile).body, whole);  // each fault counts once

    // A fault's path need only be part of the requested one: "banner/home-1" catches the .jpg, and
    // "homebanner" below catches "third/homebanner".
    server.Add({.path = "banner/home-1", .cut = 1000});
    EXPECT_FALSE(Get(server, "banner/home-1.jpg").Ok());
    server.Add({.path = "homebanner", .refusal = "稍后再试"});
    EXPECT_EQ(Post(server, "third/homebanner")["message"].toString(), "稍后再试");
    server.Add({.path = "homebanner", .ended = true});
    EXPECT_EQ(Post(server, "third/homebanner")["status"].toInt(), -100);

    QElapsedTimer clock;
    clock.start();
    // 2 MB at 20 million bytes a second take about 100 ms. The check asks for 90 to leave some
    // slack.
    server.Add({.path = "film", .bytesPerSecond = 20'000'000});  // 2 MB
    EXPECT_TRUE(Get(server, "film/intro.mp4").Ok());
    EXPECT_GE(clock.elapsed(), 90);
    server.Add({.path = "homebanner", .delay = 50});
    clock.restart();
    Post(server, "third/homebanner");
    EXPECT_GE(clock.elapsed(), 50);
}

// Tests have servers of their own. When one stops, it does not wait for answers that are still due.
TEST(Server, StopsAtOnceBesideOthers) {
    const standin::Server other;
    QElapsedTimer clock;
    // Declared outside the block so that the connection is still open when the server stops.
    QTcpSocket idle;
    {
        standin::Server server;
        server.Use();
        EXPECT_EQ(util::AppConst::WebUrl(), server.Url());
        server.Add({.path = "film", .stall = 1000});
        server.Add({.path = "banner", .delay = -1});
        for (const char* path : {"film/intro.mp4", "banner/home-1.jpg"})
            engine::HttpClient::Instance().Get(QUrl(server.Url() + path));
        // Both requests have to reach the server before it stops, or there would be no answers
        // still due.
        ASSERT_TRUE(testing_ui::Until([&] { return server.Calls().size() == 2; }));
        // A bare connection that never sends a request is one more thing that must not hold up the
        // stop.
        idle.connectToHost("127.0.0.1", quint16(QUrl(server.Url()).port()));
        ASSERT_TRUE(idle.waitForConnected());
        // Started last in the block, so that what is measured is the server's destructor at the
        // closing brace.
        clock.start();
    }
    EXPECT_LT(clock.elapsed(), 3000);
    other.Use();
    EXPECT_TRUE(Get(other, "banner/home-1.jpg").Ok());
}

}  // namespace
