#include "Walk.h"
#include "account/Operations.h"
#include "catalogue/stones/Favourites.h"
#include "models/AccountSignals.h"
#include "models/DiySignals.h"
#include "models/SceneSignals.h"
#include "models/UserModel.h"
#include "scene/library/Commands.h"
#include "share/ShareRecords.h"
#include "util/Session.h"

namespace {

class Session : public Walk {
 protected:
    void SetUp() override {
        Walk::SetUp();
        util::AppConst::AgreePrivacy = 1;
        Begin();
        ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    }
    static int Count(const char* rows) {
        return int(
            data::SqlMgr::Instance().QueryList<data::SqliMode>(QStringLiteral("select id from %1").arg(rows)).size());
    }
    void SignIn() {
        Inject<account::PassswordLoginSignal2Cmd>()->Dispatch(
            {standin::kAccount, account::PasswordDigest(standin::kPassword)});
    }
    // Opens the page of the account's designs or products, which shows one.
    static void OpenOwn(const ui::BaseUI& page) {
        data::TSceneSavedCase design;
        design.id = design.name = "a", design.sceneId = "1001", design._owner = standin::kAccount;
        data::SqlMgr::Instance().InsertOrReplace(design);
        data::TCustomizeProduct stone;
        stone.id = stone.name = "a", stone._is_local = true, stone._owner = standin::kAccount;
        data::SqlMgr::Instance().InsertOrReplace(stone);
        ui::ViewManager::Instance().Open(page);
        ASSERT_TRUE(Arrives(page));
        ASSERT_TRUE(Until([&] { return Cells(page) == 1; }));
    }
    static int Cells(const ui::BaseUI& page) {
        const auto items = View(page)->findChildren<ui::ItemBase*>();
        return int(std::count_if(items.begin(), items.end(), [](ui::ItemBase* cell) { return cell->isVisible(); }));
    }
};

}  // namespace

TEST_F(Session, WhoSignsOutWhileTheDeviceIsReadIsNotToldThatTheSessionHasEnded) {
    struct Sync : Signal<> {};
    SignIn();
    const Inject<models::IUserModel> user;
    ASSERT_TRUE(
        Until([&] { return user->ServerCloudStorage().total_size > 0; }));  // the last thing that signing in asks for
    context
        ->BindCommands<Sync, scene::SceneCollectionSyncCommand, catalogue::StoneCollectListCmd, share::ShareLogCmd>();
    Inject<Sync>()->Dispatch();
    account::EndSession(*user);
    EXPECT_FALSE(Until([] { return Box(); }, 1)) << GetText(Box(), u"Content/Text_Message").toStdString();
}

// The user returns to the open work, as to an open room.
TEST_F(Session, WhoSignsInAgainStandsBeforeTheOpenWork) {
    const Inject<models::IUserModel> user;
    SignIn();
    ASSERT_TRUE(Until([&] { return user->LocalUserInfo().UserId.toInt() > 0; }));
    for (const ui::BaseUI& page : {ui::BaseUI(ui::PavingViewUI()), ui::BaseUI(ui::DiyHomeViewUI())}) {
        SCOPED_TRACE(page.ViewType.Name().toStdString());
        if (page.Priority == ui::UIPriority::ZERO)
            Inject<models::DiyOpenSignal2Cmd>()->Dispatch("1");
        else
            for (const ui::BaseUI& tool : {ui::BaseUI(ui::ShortCutToolViewUI()), page})
                ui::ViewManager::Instance().Open(tool);
        ASSERT_TRUE(Arrives(page));
        const QPointer<ui::BaseView> work = View(page);
        server.EndSession();
        Inject<models::HeartBeatSignal4Cmd>()->Dispatch();
        ASSERT_TRUE(Until([] { return Box(); }));
        Answer("Confirm");
        ASSERT_TRUE(Arrives(ui::LoginVerifyUI()));
        SignIn();
        EXPECT_TRUE(Until([] { return !View(ui::LoginVerifyUI()); }));
        EXPECT_TRUE(work);
    }
}

// Else the next user of the tablet would see it, and could delete it.
TEST_F(Session, WhatTheAccountHasGoesFromThePagesWithIt) {
    const Inject<models::IUserModel> user;
    for (const ui::BaseUI& page : {ui::BaseUI(ui::SceneSavedUI()), ui::BaseUI(ui::MineCloudStoneUI())}) {
        SCOPED_TRACE(page.ViewType.Name().toStdString());
        SignIn();
        ASSERT_TRUE(Until([&] { return user->LocalUserInfo().UserId.toInt() > 0 && !View(ui::LoginVerifyUI()); }));
        ASSERT_NO_FATAL_FAILURE(OpenOwn(page));
        server.EndSession();
        Inject<models::HeartBeatSignal4Cmd>()->Dispatch();
        ASSERT_TRUE(Until([] { return Box(); }));
        Answer("Confirm");
        EXPECT_TRUE(Until([&] { return !View(page) || Cells(page) == 0; }));
    }
}

// Signing in goes on beside the pages: the account's data arrive with several answers.
TEST_F(Session, WhatComesAfterSigningOutIsForNobody) {
    const Inject<models::IUserModel> user;
    const std::pair<const char*, const char*> answers[] = {
        {"getuserscene", R"({"status":1,"data":[{"id":"77001","name":"别墅","belong_id":2}]})"},
        {"scenecollection", R"({"status":1,"data":["1001"]})"},
        {"getproductcollectlist", R"({"status":1,"data":[{"prod_id":5201,"user_id":7}]})"},
        {"getscenesharecontacts", R"({"status":1,"data":[{"id":"5","contact":"林","contact_info":"138"}]})"},
        {"shareloglist", R"({"status":1,"data":{"timestamp":5,"list":[{"id":"9","views":"3","scene_type":1}]}})"},
        {"storagecustprodgets", R"({"status":1,"data":{"list":[],"storage_info":{"total_size":5,"used_size":5}}})"},
    };
    for (const auto& [path, body] : answers) {
        SCOPED_TRACE(path);
        const auto asked = server.Calls(path).size();
        server.Add({.path = path, .delay = -1, .body = body});
        SignIn();
        ASSERT_TRUE(Until([&] { return server.Calls(path).size() > asked; }));
        Inject<models::LogoutSignal2Cmd>()->Dispatch();
        ASSERT_TRUE(Until([&] { return !util::IsSignedIn(); }));
        const int rooms = Count("TScene where belong_id = 2");
        server.ClearFaults();
        EXPECT_FALSE(Until([] { return Box(); }, 1)) << GetText(Box(), u"Content/Text_Message").toStdString();
        if (Box()) Destroy(Box());
        EXPECT_EQ(Count("TScene where belong_id = 2"), rooms);
        EXPECT_EQ(Count("TScene where _is_collect = 1"), 0);
        EXPECT_EQ(Count("TProduct where _is_collect = 1"), 0);
        EXPECT_EQ(Count("TShare"), 0);
        EXPECT_FALSE(user->HasShareContacts);
        EXPECT_EQ(user->ServerCloudStorage().total_size, 0);
    }
}

// The stones of the catalogue do not wait.
TEST_F(Session, OnlyTheBackupWaitsForTheListOfTheCloud) {
    server.Add({.path = "storagecustprodgets", .times = 0, .delay = -1});
    const int stones = Count("TProduct where enter_id = '0' and is_default = 0 and _is_down = 1");
    SignIn();
    EXPECT_TRUE(
        Until([&] { return Count("TProduct where enter_id = '0' and is_default = 0 and _is_down = 1") > stones; }));
}

TEST_F(Session, AFavouriteAmongTheOwnRoomsIsOneOnEveryDevice) {
    SignIn();
    ASSERT_TRUE(Until([&] { return Count("TScene where belong_id = 2") == 2; }));
    Inject<models::SceneCollectionSignal2Cmd>()->Dispatch({.action = "collection", .sceneId = "2001"});
    ASSERT_TRUE(Until([&] { return Count("TScene where id = '2001' and _is_collect = 1") == 1; }));
    Inject<models::LogoutSignal2Cmd>()->Dispatch();
    ASSERT_TRUE(Until([&] { return !util::IsSignedIn(); }));
    Pass(0.5);
    data::SqlMgr::Instance().Execute(QStringLiteral("delete from TScene where belong_id = 2"));  // as on another device
    server.Add({.path = "getuserscene", .delay = 500});
    SignIn();
    EXPECT_TRUE(Until([&] { return Count("TScene where id = '2001' and _is_collect = 1") == 1; }));
}

// The server fails for some seconds after signing in. Until its answers come, the lists do not claim to be empty.
TEST_F(Session, WhatTheServerDidNotSayAtSignInComesWithTheLine) {
    for (const char* path : {"getproductcollectlist", "scenecollection", "storagecustprodgets"})
        server.Add({.path = path, .times = 0, .status = 503});
    SignIn();
    const Inject<models::IUserModel> user;
    ASSERT_TRUE(Until([&] { return server.Calls("storagecustprodgets").size() == 1; }));
    ui::ViewManager::Instance().Open(ui::StoneCollectAllUI());
    ASSERT_TRUE(Arrives(ui::StoneCollectAllUI()));
    QQuickItem* list = Child(View(ui::StoneCollectAllUI()), u"ProductScrollView");
    const auto shows = [&](const char* name) {
        const auto found = list->findChild<QQuickItem*>(QString::fromLatin1(name));
        return found && found->isVisible();
    };
    EXPECT_TRUE(Until([&] { return shows("Waiting"); }));
    ASSERT_TRUE(Until([&] { return shows("Missing"); }));
    EXPECT_FALSE(shows("Waiting") || shows("EmptyPanel"));
    Look("not-here-yet");

    server.ClearFaults({{.path = "getproductcollectlist",
                         .times = 0,
                         .body = R"({"status":1,"data":[{"prod_id":5201,"user_id":7}]})"}});
    Tap(list->findChild<QQuickItem*>("Retry"));
    EXPECT_TRUE(Until([&] { return Count("TProduct where _is_collect = 1") == 1; }));
    EXPECT_TRUE(Until([&] { return user->ServerCloudStorage().total_size > 0; }));
    EXPECT_FALSE(shows("Missing"));
}

TEST_F(Session, NobodyIsLockedInWhileTheServerIsSilent) {
    const Inject<models::IUserModel> user;
    SignIn();
    ASSERT_TRUE(Until([&] { return user->LocalUserInfo().UserId.toInt() > 0; }));
    server.Add({.path = "third_login/logout", .times = 2, .delay = -1});  // the application asks once more
    Inject<models::LogoutSignal2Cmd>()->Dispatch();
    QQuickItem* mask = Child(TestStage().Overlay(), u"WaitingMask");
    Pass(0.3);
    Look("leave-the-cover");
    Tap(Child(mask, u"Card/Button_Close"));
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    EXPECT_TRUE(util::IsSignedIn());
    Pass(84);
    EXPECT_FALSE(Box()) << "what he has left is no news to him";

    // Nor does a late "yes" open anything over the user's work. But what was his goes from the page that he has opened.
    server.Add({.path = "third_login/logout", .delay = -1});
    Inject<models::LogoutSignal2Cmd>()->Dispatch();
    Pass(0.1);
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    ASSERT_NO_FATAL_FAILURE(OpenOwn(ui::MineCloudStoneUI()));
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return !util::IsSignedIn(); }));
    Pass(1);
    EXPECT_FALSE(View(ui::LoginVerifyUI()));
    ASSERT_TRUE(View(ui::MineCloudStoneUI()));
    EXPECT_TRUE(Until([] { return Cells(ui::MineCloudStoneUI()) == 0; }))
        << "the next user of the tablet sees his products";
}
