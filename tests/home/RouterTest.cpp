/*
 * Checks how requests broadcast from the pages are passed on: to a signal for a command, to a
 * download queue, or to a box that asks the user first. The tests listen to the signals, send an
 * event and compare what was heard, often once as a guest and once signed in. A scripted server
 * supplies refusals and ended sessions, and the frame loop is stepped by hand so that hours pass
 * at once. Listeners have to be added before the event they wait for.
 */
#include "Home.h"
#include "catalogue/Register.h"
#include "engine/platform/Album.h"
#include "engine/scene/World.h"
#include "models/AccountSignals.h"
#include "models/CutomStoneUploadResponse.h"
#include "models/SceneSignals.h"
#include "models/ShareSignals.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "net/ResUploader.h"
#include "net/StonePackages.h"
#include "records/Collect.h"
#include "records/ShareSmallToolData.h"
#include "ui/TipsBox.h"
#include "util/Util.h"

using namespace engine;
using namespace models;
using namespace records;
using net::DownloadType, net::EUploadType;
using util::Util;

class RouterTest : public HomeTest {
 protected:
    // Notes the name each time the signal fires, whatever values it carries. The values do not
    // matter here, the order and the number of calls do.
    template <class S>
    void Listen(const char* name) {
        ListenTo(Inject<S>().Get(), name);
    }
    // Taking the signal as a pointer lets the compiler find its argument types. The listener keeps
    // the bare pointer to the name, so the name must outlive it, as a literal does.
    template <class... A>
    void ListenTo(Signal<A...>* signal, const char* name) {
        signal->AddListener(&context, [this, name](A...) { told << name; });
    }
    // Whether a guest was asked to sign in; closes that hint.
    bool Asked() {
        if (!Box()) return false;
        Destroy(Box());
        Pass(0.1);
        return true;
    }
    // What was heard, in order. Tests with several stages clear it in between, or earlier entries
    // would count again.
    QStringList told;
};

TEST_F(RouterTest, APictureThatCannotBeTakenFromTheAlbumIsTold) {
    // No such file exists, so picking succeeds and fetching the picture fails.
    Album::AnswerNextPick({"/nowhere/stone.jpg"});
    Album::Pick(Util::GetCachPaht());
    ASSERT_TRUE(Box());
    EXPECT_EQ(GetText(Box(), u"Content/Text_Message"), "取得图片出错");
}

TEST_F(RouterTest, GuestsAreAskedToSignInAndHeartsGoBack) {
    Listen<StoneCollectSignal2Cmd>("stone");
    Listen<SceneCollectionSignal2Cmd>("scene");
    Listen<SceneOpenSignal2Cmd>("open");
    Listen<ScenePreviewSignal2Cmd>("preview");
    // The responses note id and state, which shows where a heart ends up after a request was
    // refused.
    Events::Add(ProductCollectionResponse, &context,
                [this](QString id, int state) { told << id + "=" + QString::number(state); });
    Events::Add(SceneCollectionResponse, &context,
                [this](QString id, int state) { told << id + "=" + QString::number(state); });
    const auto scene = Scene("1001"), there = Scene("1002");
    // Marks just this object as downloaded; the row in the database stays as it was.
    there->_is_down = 1;
    // Sends the same five requests for a guest and for a user, and returns the keys of those that
    // put up a box. Boxes are closed one by one so that each is set down to its own event.
    const auto all = [&] {
        QStringList asked;
        const auto ask = [&](const auto& event, auto... values) {
            Events::Broadcast(event, values...);
            if (Asked()) asked << event.key;
        };
        ask(ProductCollection, StoneCollectRequestData{"5201", 1});
        ask(SceneCollection, SceneCollectionRequestData{"cancel", "1001", "0", 1});
        ask(OpenSceneDetail, scene);
        ask(OpenSceneDetail, there);
        ask(ResourceDownloderRequest, DownloadType::Scene, RowPtr(scene));
        return asked;
    };
    SignIn(Guest);
    // Opening a scene shows up once although it is sent twice: the scene that is not downloaded
    // gets its preview even for a guest, the downloaded one asks for an account.
    EXPECT_EQ(all(), QStringList({"product collection", "scene collection", "open scene detail",
                                  "Resource Downloder Request"}));
    // A refused request is answered with the state before it: collecting 5201 with 1 comes back as
    // 0, and taking back 1001 with 0 comes back as 1.
    EXPECT_EQ(told, QStringList({"5201=0", "1001=1", "preview"}));
    EXPECT_EQ(net::SceneDownloader::Instance().TotalCount(), 0);
    told.clear();
    SignIn();
    EXPECT_EQ(all(), QStringList());
    EXPECT_EQ(told, QStringList({"stone", "scene", "preview", "open"}));
    // The same download request that a guest could not place is now the one entry in the queue.
    EXPECT_EQ(net::SceneDownloader::Instance().TotalCount(), 1);
}

TEST_F(RouterTest, ASavedDesignAsksForItsLostScene) {
    SignIn();
    Listen<SceneSavedOpenSignal2Cmd>("open");
    // A design is a copy of its scene with an id of its own; _scene_id leads back to the scene it
    // needs.
    const auto design = std::make_shared<data::SceneSaved>(*Scene("1001"));
    design->id = "mine";
    design->_scene_id = "1001";
    Events::Broadcast(OpenSceneDetail, ScenePtr(design));
    ASSERT_TRUE(Box());
    testing_ui::Look("home-lost-scene");
    Answer();
    // Agreeing to the box fetches the scene 1001, not the design "mine".
    EXPECT_TRUE(net::SceneDownloader::Instance().HasDownloadState(DownloadType::Scene, "1001"));
    // Stands for the finished download, without waiting for one.
    Sql().Execute("update TScene set _is_down = 1");
    Events::Broadcast(OpenSceneDetail, ScenePtr(design));
    // One entry means that the first attempt, with the scene missing, opened nothing.
    EXPECT_EQ(told, QStringList("open"));
}

TEST_F(RouterTest, AShareWaitsForTheCompanysAddress) {
    SignIn();
    QStringList shared;
    Inject<SceneShareOriginalSignal2Cmd>()->AddListener(&context, [&](data::TScene scene) { shared << scene.name; });
    Events::Broadcast(SceneShareOriginal, Scene("1001"));
    // The share goes out with the scene it was asked for once this signal reports the share
    // details.
    Dispatch<UpdatShareInfoSignal2UI>();
    EXPECT_EQ(shared, QStringList("云境客厅"));
    Listen<ShowShareSceneSignal2Cmd>("several rooms");
    // The origin picks the signal and the data must be of the type that goes with it, so both are
    // set before the signal is sent.
    model->ShareOrgin = EShareOrgin::SceneBatch;
    model->ShareData = std::vector<data::TSceneShareCase>(2);
    Dispatch<UpdatShareInfoSignal2UI>();
    Listen<ShowShareSmallToolSignal2Cmd>("a small tool");
    model->ShareOrgin = EShareOrgin::SmallTool;
    model->ShareData = ShareSmallToolData();
    Dispatch<UpdatShareInfoSignal2UI>();
    EXPECT_EQ(told, QStringList({"several rooms", "a small tool"}));
}

TEST_F(RouterTest, AnotherDeviceEndsTheSession) {
    SignIn(Guest);
    // A guest has no session to lose, so the notice must neither ask the server nor show a box.
    Events::Broadcast(UserLogoutByOther, "已在别处登录");
    Key();  // by now the server has heard what was asked before
    EXPECT_TRUE(server.Calls("loginHeartbeat").empty()) << "it would say that a session has ended";
    EXPECT_FALSE(Box());
    // A notice may arrive late, and be about an earlier session.
    SignIn();
    // Sends the notice and waits until the server has been asked once more. The count is taken
    // first, or a quick request would be missed.
    const auto hear = [&] {
        const size_t asked = server.Calls("loginHeartbeat").size();
        Events::Broadcast(UserLogoutByOther, "已在别处登录");
        return Until([&] { return server.Calls("loginHeartbeat").size() > asked; });
    };
    // The session is still good and the server says so, hence no box, even after a pause.
    ASSERT_TRUE(hear());
    Pass(0.3);
    EXPECT_FALSE(Box());
    Listen<LogoutOtherSignal2Cmd>("out");
    // In the second round the user has signed in again while the box was still open. Answering it
    // must then leave the new session alone.
    for (const bool isLate : {false, true}) {
        server.EndSession();
        // With a 503 it stays open whether the session has ended, so no box may come yet. The text
        // of the notice has to be kept until the next beat settles it, since that text is what the
        // box shows.
        server.Add({.path = "loginHeartbeat", .status = 503});  // the next request tells the end, and the reason
        ASSERT_TRUE(hear());
        Pass(0.3);
        Dispatch<HeartBeatSignal4Cmd>();
        ASSERT_TRUE(Until([] { return Box(); }));
        EXPECT_EQ(GetText(Box(), u"Content/Text_Title"), "帐号退出提示");
        EXPECT_EQ(GetText(Box(), u"Content/Text_Message"), "已在别处登录");
        if (isLate) SignIn();
        // Signing in may have been heard as well, so the list starts empty just before the answer.
        told.clear();
        Answer();
        EXPECT_EQ(told.isEmpty(), isLate);
        // The first round ends signed out, and the second one needs a session to lose.
        if (!isLate) SignIn();
    }
}

TEST_F(RouterTest, ClocksSendHeartBeatsAndNoticeALostNetwork) {
    SignIn();
    Listen<HeartBeatSignal4Cmd>("beat");
    // Moves the clocks on by 60 seconds a step, so nothing here waits in real time.
    const auto minutes = [](int count) {
        while (count--) FrameLoop::Instance().Step(60);
    };
    // The beat comes with the 60th minute, not before.
    minutes(59);
    EXPECT_TRUE(told.empty());
    minutes(1);
    EXPECT_EQ(told.size(), 1);
    Net(false);
    // Two more hours would have brought two more beats, so the count of one shows that none is
    // sent offline.
    minutes(170);
    Net(true);
    minutes(1);
    EXPECT_EQ(told.size(), 1);
    // The minute online has to start the count anew: carried over, 170 + 179 would be far past the
    // limit, yet no page may show.
    Net(false);
    minutes(179);
    EXPECT_FALSE(View(ui::LoginNetErrorUI()));
    World::Instance().AddBuilder("room", [](engine::Scene*) {});
    const auto room = World::Instance().Load("room");
    ASSERT_TRUE(Until([&] { return room->done.Done(); }));
    // That makes 181 minutes offline, but an open room holds the page back. Once the room is
    // unloaded, the next minute brings it.
    minutes(2);
    EXPECT_FALSE(View(ui::LoginNetErrorUI())) << "nobody could save what he has laid there";
    World::Instance().Unload("room");
    minutes(1);
    EXPECT_TRUE(View(ui::LoginNetErrorUI()));
}

TEST_F(RouterTest, WhatTheUserAskedForTellsOnceThatItFailed) {
    SignIn();
    // Both runs need their packages to fail, the scenes as well as the stones.
    server.Add({.path = ".zip", .times = 0, .status = 404});
    const QString stones = "select id from TProduct where download_zip <> '' limit 3";
    QStringList notices;
    // Collects the text of each notice on the screen and removes it. Looking again after each
    // removal finds a second notice too, which would break the count of one.
    const auto end = [&](DownloadType kind) {
        net::Follow(&context, kind, [&](const QStringList&, net::Arrival) {  // the router gets the news first
            for (; auto* notice = FirstOfType<ui::Tips>(TestStage().Overlay()); Destroy(notice))
                notices << GetText(notice, u"Content/Text");
        });
    };
    end(DownloadType::Scene);
    end(DownloadType::Product);
    // Waits until nothing is left to come and the number of notices fits: one, or none for an
    // empty text. The list is then cleared for the next call.
    const auto expect = [&](const QString& text) {
        EXPECT_TRUE(Until(
            [&] {
                return net::SceneDownloader::Instance().TotalCount() + net::StonesToCome() == 0 &&
                       notices.size() == (text.isEmpty() ? 0 : 1);
            },
            30));
        EXPECT_EQ(notices.join(u' '), text);
        notices.clear();
    };
    // The second run asks for the same things again: an earlier failure must neither block the
    // request nor silence its notice.
    for (int run = 0; run < 2; ++run) {
        for (const char* id : {"1001", "1002", "1003"})
            Events::Broadcast(ResourceDownloderRequest, DownloadType::Scene, RowPtr(Scene(id)));
        expect(QStringList{Scene("1001")->name, Scene("1002")->name, Scene("1003")->name}.join(u'、') +
               "下载失败，请稍后重试");
        // Scenes are listed by name, four stones by their number, and either way a single notice
        // covers the whole batch.
        net::FetchStones(&context, {"5201", "5202", "5203", "5204"}, net::Catalogue::General);
        expect("4个石材下载失败，请稍后重试");
    }
    // The same failure on stones that were queued without the user asking has to pass without a
    // notice.
    const Task byItself = net::QueueStones(&context, &net::ProductDownloader::Instance(), stones);
    ASSERT_TRUE(Until([&] { return !byItself.Running(); }));
    expect("");
}

TEST_F(RouterTest, ABrandsCatalogueComesAndGoesAsAWhole) {
    catalogue::BindStones(context);
    SignIn();
    data::TEnterprise brand;
    brand.id = "77";
    Sql().InsertOrReplace(brand);
    // Two products count as downloaded and "b" does not. As a folder name ".." would lead to the
    // parent folder, so deleting the brand by its product ids must still leave the neighbouring
    // folder "other" in place.
    for (const char* id : {"a", "b", ".."}) {
        data::TProduct product;
        product.id = id;
        product.enter_id = brand.id;
        product._is_down = QString(id) != "b";
        Sql().InsertOrReplace(product);
    }
    Put(Util::EnterpriseProductPath() + "a/1.jpg");
    Put(Util::EnterpriseProductPath() + "other/1.jpg");
    // A refused list leads to the request to sign in, while the product still missing, "b", is
    // queued all the same.
    server.Add({.path = "downloadenterprod", .status = 401});
    Listen<LogoutSignal2UI>("sign in");
    Events::Broadcast(EnterpriseDownloadAllRequest, brand);
    ASSERT_TRUE(Until([] { return net::ProductDownloader::Instance().TotalCount() == 1; }));
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "请先登录账号后，再进行操作。");
    Answer();
    EXPECT_EQ(told.back(), "sign in");

    bool deleted = false;
    // Deleting reports its end by a signal, so the listener comes first and the checks wait for
    // it.
    Inject<EnterpriseDeleteFinishSignal2UI>()->AddListener(&context, [&](data::TEnterprise) { deleted = true; });
    Events::Broadcast(EnterpriseDeleteAllRequest, brand);
    ASSERT_TRUE(Until([&] { return deleted; }));
    EXPECT_EQ(Count("TProduct where enter_id = '77' and _is_down = 1"), 0);
    EXPECT_FALSE(QFile::exists(Util::EnterpriseProductPath() + "a"));
    EXPECT_TRUE(QFile::exists(Util::EnterpriseProductPath() + "other/1.jpg"));
    // The brand's own row stays and is marked with -1.
    EXPECT_EQ(Count("TEnterprise where _down = -1"), 1);
}

TEST_F(RouterTest, TheLastUploadOfABatchTellsThatTheCloudIsFull) {
    // Plays the server's reply to one upload and tells whether a box came up. The storage figures
    // travel with the reply, whatever its status.
    const auto end = [this](const char* id, int status) {
        auto reply = std::make_shared<CutomStoneUploadResponse>();
        reply->status = status;
        reply->data = CloudStorage{5, 9, {}};
        Events::Broadcast(net::ResourceUploadFinished, EUploadType::Stone, id, net::UploadReply(reply));
        return Asked();
    };
    const auto batch = [this] {
        for (const char* id : {"a", "b"}) model->CustomeUploadList.emplace_back().id = id;
    };
    batch();
    // With "a" still to come, a full cloud is not told yet, and the reply to "a" then ends the
    // batch without a box.
    EXPECT_FALSE(end("b", 6101));
    EXPECT_FALSE(end("a", 1));
    batch();
    EXPECT_FALSE(end("a", 1));
    // The same status on the last upload of the batch does put up the box.
    EXPECT_TRUE(end("b", 6101));
    // The figures from the reply have reached the model: 5 is the first value given above.
    EXPECT_EQ(model->ServerCloudStorage().used_size, 5);
}
