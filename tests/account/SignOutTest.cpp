/*
 * Drives the ways in which a session ends, together with what is kept on the device around it:
 * signing out, a session ended by the server, a deleted account, the version check and the offline
 * page. A test scripts the answers of the fake server by path, dispatches a command or signal and
 * waits with Until for a box, a page or a change in the model. Answer then closes the box, and
 * often only that moves the session or the page on. The checks afterwards read the places where a
 * user leaves traces: model, preferences, database rows and folders.
 */
#include "account/Account.h"
#include "account/Commands.h"
#include "models/SearchModel.h"
#include "util/AppConst.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace engine;
using namespace models;
using records::MainMenuType;

TEST_F(AccountTest, SigningOutLeavesNothingOfTheSession) {
    SignIn();
    util::AppConst::PasswordRecord = "secret";
    model->ServerCloudStorage = {5, 5, {}};
    Inject<ISearchModel>()->AddHisKey("蓝河");
    data::TShare share;
    share.id = "1";
    Sql().InsertOrReplace(share);

    // A refused sign-out shows the server's text and leaves the session as it was. The data
    // prepared above must therefore outlive this first attempt.
    server.Add({.path = "third_login/logout", .refusal = "请稍后再试"});
    Dispatch<LogoutSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    EXPECT_TRUE(util::IsSignedIn());
    Answer();

    // A cover lies over the pages until the answer comes, so that the user begins nothing that signing out would take
    // away.
    server.Add({.path = "third_login/logout", .delay = 300});
    // The delayed answer is still outstanding after Pass(0.1), so the cover can be seen. The
    // heartbeat below then ends the session while the sign-out is under way.
    Dispatch<LogoutSignal2Cmd>();
    Pass(0.1);
    EXPECT_TRUE(OptionalChild(TestStage().Overlay(), u"WaitingMask"));
    // Any other answer of the server can already tell that it has ended the session.
    server.Add({.path = "loginHeartbeat", .ended = true});
    Dispatch<HeartBeatSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return !entered.empty(); }));
    // With a sign-out pending, the end of the session is what the user wanted. It goes through
    // without a box to confirm, unlike in the next test, and takes the cover along.
    EXPECT_FALSE(OptionalChild(TestStage().Overlay(), u"WaitingMask") || Box());
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_FALSE(util::IsSignedIn());
    EXPECT_TRUE(model->LocalUserInfo().AuthKey.isEmpty());
    // The key goes but the account stays. A later sign-in can thus be compared with the last user,
    // which the test about searches depends on.
    EXPECT_EQ(model->LocalUserInfo().Account, standin::kAccount);
    EXPECT_EQ(util::AppConst::PasswordRecord(), "");
    EXPECT_EQ(Inject<ISearchModel>()->HisKeys(), QStringList());
    EXPECT_EQ(Count("TShare"), 0);
    EXPECT_EQ(model->ServerCloudStorage().total_size, 0) << "a full cloud is not the next account's";

    // A guest has nothing to sign out of.
    Dispatch<LogoutSignal2Cmd>();
    EXPECT_TRUE(View(ui::LoginVerifyUI()));
    // The refused and the delayed attempt make two. A third call would mean that the guest's
    // attempt had reached the server.
    EXPECT_EQ(server.Calls("third_login/logout").size(), 2u);
}

TEST_F(AccountTest, WhoeverAsksTheServerHearsThatTheSessionHasEnded) {
    // Each lambda has a type of its own. The plus turns both into plain function pointers, without
    // which the braced list would have no common element type.
    for (void (*ask)() : {+[] { Dispatch<HeartBeatSignal4Cmd>(); }, +[] { Dispatch<LogoutSignal2Cmd>(); }}) {
        SignIn();
        server.EndSession();
        ask();
        ASSERT_TRUE(Until([&] { return Box(); }));
        // The session is kept while the box is open and ends with the answer to it.
        EXPECT_TRUE(util::IsSignedIn());
        Answer();
        EXPECT_FALSE(util::IsSignedIn());
        EXPECT_TRUE(View(ui::LoginVerifyUI()));
    }
    EXPECT_EQ(entered.size(), 2) << "what lay open was his";

    // A user who closes the cover before signing out has ended must be told when the session is over, else the pages
    // would stay open for the next user.
    SignIn();
    server.Add({.path = "third_login/logout", .delay = 300, .ended = true});
    Dispatch<LogoutSignal2Cmd>();
    Pass(0.1);
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    EXPECT_TRUE(Until([&] { return Box(); }));
}

// Searches are only kept on the device. They come back to their user, and are shown to nobody else.
TEST_F(AccountTest, WhoHasToSignInAgainGoesOnWithWhatHeSearchedFor) {
    // SubmitPassword signs in the same user in both passes. In the first he is also the last user,
    // so his search returns; in the second the search was made under another number and the list
    // must be empty.
    for (const QString& last : {standin::kAccount, QStringLiteral("13911111111")}) {
        SCOPED_TRACE(last.toStdString());
        SignIn();
        auto user = model->LocalUserInfo();
        user.Account = last;
        model->SetLocalUserInfo(user);
        // The keys are set after the account was replaced, so that the search is made under the
        // number in last.
        Inject<ISearchModel>()->SetHisKeys({"蓝河"});
        server.EndSession();
        Dispatch<HeartBeatSignal4Cmd>();
        ASSERT_TRUE(Until([&] { return Box(); }));
        Answer();
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
        // Answering the box has already entered a menu page. Without clearing the list, the wait
        // below would be over before the new sign-in is.
        entered.clear();
        SubmitPassword();
        ASSERT_TRUE(Until([&] { return !entered.empty(); }));
        EXPECT_EQ(Inject<ISearchModel>()->HisKeys(), last == standin::kAccount ? QStringList("蓝河") : QStringList());
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
    }
}

TEST_F(AccountTest, ADeletedAccountIsAGuestAtOnce) {
    SignIn();
    model->TempAccount = model->LocalUserInfo().Account;  // as if the user had typed it
    // Taking the row by value lets one lambda fill all five row types. The file makes the folder
    // root + id exist, so that its removal can be checked.
    const auto add = [](auto row, const QString& id, const QString& owner, const QString& root) {
        row.id = id, row._owner = owner;
        Sql().InsertOrReplace(row);
        Put(root + id + "/x.png");
    };
    using util::Util;
    // The first element fixes the pair type, and the second, a bare braced list, converts to it.
    // Every table thus gets one row of the user and one of somebody else.
    for (const auto& [id, owner] : {std::pair(QString("mine"), QString(standin::kAccount)), {"other", "13911111111"}}) {
        add(data::TCustomizeProduct(), id, owner, Util::CustomizeProductPath());
        add(data::TSceneSavedCase(), id, owner, Util::SceneSavedPath());
        add(data::TSceneShareCase(), id, owner, Util::SceneSharePath());
        add(data::THouseDesign(), id, owner, Util::SceneSavedPath());
        add(data::TScene(), id, owner, Util::ScenePath());
    }
    Dispatch<CancellationSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return Box(); }));
    Look("deleted");
    // The session is over as soon as the box appears, while the menu page is entered only after
    // the answer. An expired session does it the other way: it lasts until its box is answered.
    EXPECT_FALSE(util::IsSignedIn());
    EXPECT_TRUE(entered.empty());
    for (const char* table : {"TCustomizeProduct", "TSceneSavedCase", "TSceneShareCase", "THouseDesign", "TScene"})
        EXPECT_EQ(Count(table), 1) << table;
    // Five tables but four folders: TSceneSavedCase and THouseDesign both keep their files under
    // SceneSavedPath.
    for (const QString& root :
         {Util::CustomizeProductPath(), Util::SceneSavedPath(), Util::SceneSharePath(), Util::ScenePath()}) {
        EXPECT_FALSE(QFile::exists(root + "mine"));
        EXPECT_TRUE(QFile::exists(root + "other"));
    }
    Answer();
    EXPECT_EQ(entered, QList{MainMenuType::SCENE});
    EXPECT_EQ(model->LocalUserInfo().Account, "") << "what belongs to it is not the guest's";
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    // TempAccount was filled at the start of the test, so an empty field shows that the typed
    // number did not survive the deletion either.
    EXPECT_EQ(GetText(View(ui::LoginVerifyUI()), u"Frame/Phone/InputField"), "");

    // If the user does not wait for the answer, it opens no other page.
    SignIn();
    server.Add({.path = "destroy-account", .delay = 300});
    Dispatch<CancellationSignal2Cmd>();
    Pass(0.1);
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    // With the cover closed, the result comes as a passing tip instead of a box. The size of
    // entered stays at 1, which is the entry from the first deletion.
    ASSERT_TRUE(Until([&] { return FirstOfType<ui::Tips>(TestStage().Overlay()); }));
    EXPECT_FALSE(util::IsSignedIn());
    EXPECT_FALSE(Box());
    EXPECT_EQ(entered.size(), 1);
}

TEST_F(AccountTest, AVersionIsNewOnce) {
    context.BindCommands<StartSignal4Cmd, account::VersionUpdateCmd>();
    Dispatch<StartSignal4Cmd>();  // the server names the one that runs
    ASSERT_TRUE(Until([&] { return !model->ServerVersionInfo().NewVersion.isEmpty(); }));
    EXPECT_FALSE(model->ServerVersionInfo().IsNew);
    // Both passes below get the same version. It counts as new in the first and no longer in the
    // second.
    server.Add({.path = "getversionupdate",
                .times = 2,
                .body = R"({"status":1,"data":{"version":"99.0","update_info":"新"}})"});
    for (const bool isNew : {true, false}) {
        Dispatch<StartSignal4Cmd>();
        // In the second pass NewVersion is already "99.0", so only the change of IsNew shows that
        // the second answer has arrived.
        ASSERT_TRUE(Until([&] {
            return model->ServerVersionInfo().NewVersion == "99.0" && model->ServerVersionInfo().IsNew == isNew;
        }));
    }
    const auto before = model->ServerVersionInfo().NewVersion;
    // An answer without data must leave the stored version alone. It is the fourth call: one for
    // the running version, two for "99.0" and this one.
    server.Add({.path = "getversionupdate", .body = R"({"status":1})"});
    Dispatch<StartSignal4Cmd>();
    ASSERT_TRUE(Until([&] { return server.Calls("getversionupdate").size() == 4; }));
    // The wait above ends when the request is counted. This pause lets its answer be handled
    // before the version is compared.
    Pass(0.2);
    EXPECT_EQ(model->ServerVersionInfo().NewVersion, before);
}

TEST_F(AccountTest, TheOfflinePageGoesWhenTheNetworkIsBack) {
    Net(false);
    ui::ViewManager::Instance().Open(ui::LoginNetErrorUI());
    ui::BaseView* page = View(ui::LoginNetErrorUI());
    Look("offline");
    Press(page, u"Content/ReConnect");
    Pass(0.6);
    // The warning is read at two moments after the press: invisible at 0.6, fully visible again at
    // 1.7, which is 0.6 + 1.1.
    EXPECT_NEAR(Child(page, u"Waring")->opacity(), 0, 0.01);
    Pass(1.1);
    EXPECT_NEAR(Child(page, u"Waring")->opacity(), 1, 0.01);
    Net(true);
    Press(page, u"Content/ReConnect");
    EXPECT_FALSE(View(ui::LoginNetErrorUI()));
}

// The application ended before everything was deleted, and the phone number now belongs to somebody else.
TEST_F(AccountTest, WhatADeletedAccountHasLeftGoesAtTheNextStart) {
    const QString account = "13900000000";
    // The entry maps the account to 100, and rows created up to that value are the deleted user's.
    // The stone made at 100 must go, and the one made at 101 belongs to the number's next owner.
    Preferences::SetString("deleted_accounts", QStringLiteral(R"({"%1":100})").arg(account));
    for (int made : {100, 101}) {
        data::TCustomizeProduct stone;
        stone.id = QString::number(made), stone._owner = account, stone.created_at = made;
        Sql().InsertOrReplace(stone);
    }
    // In the first pass SQLite refuses every write, so the deletion fails and its entry must stay.
    // The second pass allows writes and starts again; had the entry been dropped, stone 100 would
    // remain for good.
    for (int isFull : {1, 0}) {  // a full disk takes no change
        Sql().Execute(QStringLiteral("pragma query_only = %1").arg(isFull));
        Dispatch<CommonDataLoadSignal4UI>();
        Pass(0.1);
    }
    EXPECT_TRUE(Until([] { return !Sql().GetCustomizeProductById("100"); }));
    // Leaves time for a wrong deletion of stone 101 to show.
    Pass(0.1);
    EXPECT_TRUE(Sql().GetCustomizeProductById("101"));
    EXPECT_EQ(Preferences::GetString("deleted_accounts"), "{}");
}
