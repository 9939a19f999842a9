// Two users take turns at one tablet. However the session of the first one ends, and however late its answers arrive,
// neither sees, gets or loses anything of the other, and each has everything again after signing in.
#include "app/Design.h"
#include "cloud/OwnProducts.h"
#include "house/home/Commands.h"
#include "house/plan/DrawHouseMgr.h"
#include "house/plan/Signals.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/DiySignals.h"
#include "models/MineSignals.h"
#include "models/OwnStoneSignals.h"
#include "models/SceneSignals.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "net/ResUploader.h"
#include "records/Collect.h"
#include "scene/commands/DesignRow.h"
#include "scene/core/Products.h"
#include "scene/film/SceneDownloadedView.h"
#include "share/ShareRecords.h"
#include "tools/library/Favourites.h"
#include "util/Session.h"

namespace {

const QString kLateRoom = "2002", kPausedRoom = "2001", kStone = "5210";

enum Way { Elsewhere, SignedOut, Deleted };
enum Answers { InTime, Late, Lost };

class Whose : public Design {
 protected:
    void SetUp() override {
        Walk::SetUp();
        util::AppConst::AgreePrivacy = 1;
        Begin();
        ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    }
    template <class T>
    static T Value(const Async<T>& answer) {
        EXPECT_TRUE(Until([&] { return answer.Done(); }));
        return answer.Done() ? answer.Value() : T();
    }
    bool SignIn(const QString& account) {
        const size_t asked = server.Calls("storagecustprodgets").size();
        Inject<account::SmsLoginSignal2Cmd>()->Dispatch({account, standin::kSmsCode});
        return Until([&] {
            return util::Viewer() == account && user->HasShareContacts && user->ServerCloudStorage().total_size > 0 &&
                   server.Calls("storagecustprodgets").size() > asked;
        });
    }

    // Saves a design, a share, a house and a stone as an open room does, also after its user has signed out.
    QString Make(const QString& name) {
        data::TScene room;
        room.id = "1001", room.type_id = data::TScene::Model;
        auto design = scene::DesignOf<data::TSceneSavedCase>(room, name);
        auto shared = scene::DesignOf<data::TSceneShareCase>(room, name);
        SqlMgr::Instance().InsertOrReplace(design);
        SqlMgr::Instance().InsertOrReplace(shared);
        data::THouseDesign house;
        house.id = design.id, house.name = name, house._owner = design._owner;
        SqlMgr::Instance().InsertOrReplace(house);
        data::TCustomizeProduct stone = scene::CreateCustomizeProduct();
        stone.name = stone.category = name;
        SqlMgr::Instance().InsertOrReplace(data::TCustomizeCategory(util::FileUtil::GenerateGuid(), name));
        EXPECT_TRUE(Value(scene::SaveCustomizeProduct(stone, {engine::Texture::Make(8, 8, Qt::gray)})));
        return stone.id;
    }

    // All that belongs to the user, as the pages read it.
    QStringList Seen() {
        QStringList seen;
        const auto add = [&seen](const char* kind, const QString& what) { seen << kind + (' ' + what); };
        for (const QString& id : Value(scenes->GetSavedSceneList({})))
            add("design", SqlMgr::Instance().GetSavedCaseById(id)->name);
        for (int type : {1, 2})
            for (const QString& id : Value(user->GetShareCaseList(type)))
                add("case", SqlMgr::Instance().Find<data::TSceneShareCase>(id)->name);
        for (const auto& stone : user->GetCustomizeProductAllList()) add("stone", stone.name);
        for (const auto& type : cloud::ProductTypes()) {
            if (type.sort == 0) add("type", type.name);
        }
        for (const auto& house : SqlMgr::Instance().GetAllDesigns(util::Viewer())) add("house", house.name);
        for (const QString& id : Value(scenes->GetSceneCusteList())) add("room", id);
        for (const auto& task : net::SceneDownloader::Instance().WaitDownloadList()) add("download", task->ID);
        for (const char* table : {"TProduct", "TScene"}) {
            const auto sql = QStringLiteral("select id from %1 where _is_collect = 1").arg(table);
            for (const auto& row : SqlMgr::Instance().QueryList<data::SqliMode>(sql)) add("heart", row.id);
        }
        for (const auto& contact : user->ShareContacts) add("contact", contact.contact);
        for (const auto& share : user->GetShareLogList(0)) add("share", share.title);
        seen.sort();
        return seen;
    }
    static QStringList Of(const QStringList& seen, const char* name) { return seen.filter(QString::fromUtf8(name)); }

    static bool IsInCloud(const QString& id) {
        const auto stone = SqlMgr::Instance().GetCustomizeProductById(id);
        return stone && stone->_is_cloud;
    }
    static void ReadTheBox() {
        ASSERT_TRUE(Until([] { return Box(); }));
        Answer("Confirm");
    }
    static void CloseTheCover() {
        Pass(0.3);
        Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    }

    void Leave(Way way, Answers answers) {
        const auto isRead = [&] {  // other requests tell the end of the session, too, and lost answers are reported
            while (Box()) Answer("Confirm");
            return !util::IsSignedIn();
        };
        if (way == Elsewhere) {
            server.EndSession(util::Viewer());
            Inject<models::HeartBeatSignal4Cmd>()->Dispatch();
            ASSERT_TRUE(Until(isRead));
        } else {
            const char* path = way == Deleted ? "destroy-account" : "third_login/logout";
            if (answers == Late) server.Add({.path = path, .delay = -1});
            if (answers == Lost) server.Add({.path = path, .cut = 5});
            way == Deleted ? Inject<models::CancellationSignal2Cmd>()->Dispatch()
                           : Inject<models::LogoutSignal2Cmd>()->Dispatch();
            if (answers == Late) {  // the user does not wait, and the session ends in another way
                CloseTheCover();
                Inject<models::LogoutOtherSignal2Cmd>()->Dispatch();
            } else if (way == Deleted) {
                ReadTheBox();
                ASSERT_TRUE(Until(isRead));
            }
        }
        ASSERT_TRUE(Until([&] { return !util::IsSignedIn(); }));
        Pass(0.5);
    }

    // Opens the user's own room and lays stone in it, or draws the first wall of a plan.
    void Work(bool onPlan) {
        const ui::BaseUI page = onPlan ? ui::BaseUI(ui::DiyHomeViewUI()) : ui::Scene3dHomeViewUI();
        const auto room = SqlMgr::Instance().GetHouseSceneById("2001");
        if (onPlan) {
            Inject<models::DiyOpenSignal2Cmd>()->Dispatch("1");
        } else {
            Unpack("TScene", Util::ScenePath(), room->id, room->package_android);
            Inject<models::SceneOpenSignal2Cmd>()->Dispatch(*room);
        }
        ASSERT_TRUE(Arrives(page));
        Pass(0.5);
        if (onPlan) return void(house::DrawHouseMgr::Instance()->AddWall({0, 0}, {4, 0}));
        const auto surfaces = SceneMgr::Instance().Surfaces();
        ASSERT_FALSE(surfaces.empty());
        const auto stone = SqlMgr::Instance().Find<data::TProduct>("5219");
        Unpack("TProduct", Util::ProductPath(), stone->id, stone->download_zip);
        surfaces[0]->ChangeBoard(scene::BoardOf(scene::ProductOf(*stone)));
    }
    static bool IsAtWork() { return util::AppConst::InScene || View(ui::DiyHomeViewUI()); }

    Inject<models::IUserModel> user;
    Inject<models::IScenePageModel> scenes;
};

}  // namespace

TEST_F(Whose, NobodySeesGetsOrLosesWhatIsSomebodyElses) {
    qint64 other = 13900000000;
    for (const Answers answers : {InTime, Late, Lost}) {
        for (const Way way : {Elsewhere, SignedOut, Deleted}) {
            constexpr const char* kWays[] = {"ended elsewhere", "signed out", "deleted"};
            constexpr const char* kAnswers[] = {"in time", "late", "lost"};
            SCOPED_TRACE(std::string(kWays[way]) + ", answers " + kAnswers[answers]);
            ASSERT_TRUE(SignIn(standin::kAccount));
            ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2 && Of(Seen(), "heart").size() == 6; }));
            const QString stone = Make("甲");
            Inject<models::CustomizeStoneUploadSignal2Cmd>()->Dispatch(6);
            ASSERT_TRUE(Until([&] { return IsInCloud(stone); }));
            // The answers to the user's last actions are on their way.
            for (const char* path :
                 {"productcollect", "setscenesharecontact", "storagecustprodupload", "productShare"}) {
                if (answers == Late) server.Add({.path = path, .delay = -1});
                if (answers == Lost) server.Add({.path = path, .cut = 5});
            }
            const auto asked = [&] {
                return server.Calls("productcollect").size() + server.Calls("setscenesharecontact").size();
            };
            const size_t before = asked();
            const QString last = Make("甲二");
            Inject<models::CustomizeStoneUploadSignal2Cmd>()->Dispatch(6);
            Inject<models::StoneCollectSignal2Cmd>()->Dispatch({kStone, 1});
            Inject<models::ShareContactSetSignal2Cmd>()->Dispatch({"0", "甲的客户", "13800138000"});
            ASSERT_TRUE(Until([&] { return asked() >= before + 2; }));  // else it would be sent after the session
            if (answers != Late) Pass(1);
            while (Box()) Answer("Confirm");  // messages about lost answers
            const QString package = SqlMgr::Instance().GetHouseSceneById(kLateRoom)->PackageUrl();
            server.Add({.path = package, .times = 0, .delay = -1});
            net::SceneDownloader::Instance().AddDownloadTask(std::make_shared<net::SceneDownloadTask>(kLateRoom));
            EXPECT_TRUE(Seen().contains("download " + kLateRoom));
            auto& queue = net::SceneDownloader::Instance();
            queue.AddDownloadTask(std::make_shared<net::SceneDownloadTask>(kPausedRoom));
            queue.Pause(net::DownloadType::Scene, kPausedRoom);

            Leave(way, answers);
            EXPECT_EQ(Seen(), QStringList()) << "a guest";
            if (way == Elsewhere) Make("甲三");  // the room is still open

            const QString next = QString::number(++other);
            ASSERT_TRUE(SignIn(next));
            while (Box()) Answer("Confirm");  // messages for the last user that are still open
            const QString made = Make("乙");
            const QStringList own{"case 乙", "design 乙", "house 乙", "stone 乙", "type 乙"};
            EXPECT_EQ(Seen(), own);
            server.ClearFaults();
            Pass(1);
            EXPECT_EQ(util::Viewer(), next) << "a late answer was for somebody else";
            EXPECT_EQ(Seen(), own);
            EXPECT_FALSE(Box()) << GetText(Box(), u"Content/Text_Message").toStdString();
            Inject<models::CustomizeStoneUploadSignal2Cmd>()->Dispatch(6);
            EXPECT_TRUE(Until([&] { return IsInCloud(made); }));
            const auto cloud = server.Calls("storagecustprodupload");
            EXPECT_EQ(cloud.back()["name"], "乙") << "nothing else goes to his cloud";
            Leave(SignedOut, InTime);

            ASSERT_TRUE(SignIn(standin::kAccount));
            ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2 && Of(Seen(), "heart").size() >= 6; }));
            const QStringList back = Seen();
            EXPECT_EQ(Of(back, "乙"), QStringList());
            for (const char* kind : {"case", "design", "house", "stone", "type"})
                EXPECT_EQ(Of(back, kind).size(), way == Deleted && answers != Lost ? 0
                                                 : way == Elsewhere                ? 3
                                                                                   : 2)
                    << kind;
            if (way != Deleted) {
                EXPECT_TRUE(Until([&] { return IsInCloud(stone) && IsInCloud(last); }));
                EXPECT_TRUE(Until([&] { return Seen().contains("heart " + kStone); }));
                EXPECT_EQ(Of(Seen(), "甲的客户").size(), 1);
                EXPECT_TRUE(Until([] { return SqlMgr::Instance().GetHouseSceneById(kLateRoom)->_is_down == 1; }));
                const auto paused = queue.GetTaskById(net::DownloadType::Scene, kPausedRoom);
                EXPECT_TRUE(paused && paused->Status == net::DownloadStatus::Pause);
            }
            // The next case starts without the account's data.
            Leave(Deleted, InTime);
            EXPECT_EQ(Seen(), QStringList());
        }
    }
}

// Rooms list the favourite patterns without asking the server.
TEST_F(Whose, FavouritePatternsAreBackWithTheirAccount) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([] { return !SqlMgr::Instance().QueryList<data::TPave>("select * from TPave").empty(); }));
    const QString id = SqlMgr::Instance().QueryList<data::TPave>("select * from TPave")[0].id;
    const auto isMarked = [&] { return SqlMgr::Instance().GetPaveById(id)->_is_collect == 1; };
    Inject<tools::PaveCollectSignal2Cmd>()->Dispatch({id, "put"});
    ASSERT_TRUE(Until(isMarked));
    Leave(Elsewhere, InTime);
    EXPECT_TRUE(Until([&] { return !isMarked(); }));
    ASSERT_TRUE(SignIn(standin::kAccount));
    EXPECT_TRUE(Until(isMarked));
}

// The first user has left a plan open, in which the next one could draw.
TEST_F(Whose, ANewPlanBelongsToWhoeverDrawsIt) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
    Work(true);
    Leave(Elsewhere, InTime);
    Press(ui::LoginVerifyUI(), u"CloseBtn");
    Inject<house::DesignOpenSignal2Cmd>()->Dispatch(house::DesignsOperate::New, {});
    ReadTheBox();
    ASSERT_TRUE(View(ui::LoginVerifyUI())) << "it asks to sign in first";
    ASSERT_TRUE(SignIn("13900000901"));
    EXPECT_TRUE(Until([] { return !IsAtWork(); }));
    EXPECT_EQ(Seen(), QStringList());
    Leave(SignedOut, InTime);
    ASSERT_TRUE(SignIn(standin::kAccount));
    EXPECT_EQ(Of(Seen(), "house").size(), 1);
}

// The last request of the first user is answered when another user is here who has the same contact.
TEST_F(Whose, ACompanyStaysWithItsAccount) {
    const auto know = [&] {
        Inject<models::ShareContactSetSignal2Cmd>()->Dispatch({"0", "林", "13800138000"});
        return Until([&] { return !Of(Seen(), "林").isEmpty(); });
    };
    ASSERT_TRUE(SignIn(standin::kAccount));
    server.Add({.path = "settingShareInfo", .cut = 5});
    server.Add({.path = "getscenesharecontacts", .delay = -1});
    const size_t asked = server.Calls("getscenesharecontacts").size();
    Inject<share::UpdatShareInfoSignal2Cmd>()->Dispatch({"甲公司", "滨江路 8 号", "0", "林", "13800138000"});
    ASSERT_TRUE(Until([&] { return server.Calls("getscenesharecontacts").size() > asked; }));
    Leave(Elsewhere, InTime);
    ASSERT_TRUE(SignIn("13900000902"));
    ASSERT_TRUE(know());
    server.ClearFaults();
    Pass(1);
    EXPECT_EQ(user->LocalUserInfo().EnterName, "");
}

// The stones are for everybody who uses the tablet.
TEST_F(Whose, StonesThatWereOnTheirWayComeForWhoeverSignsIn) {
    qint64 other = 13900000910;
    for (const Way way : {Elsewhere, SignedOut}) {
        for (const bool isSame : {true, false}) {
            SCOPED_TRACE(way == Elsewhere ? "ended elsewhere" : "signed out");
            ASSERT_TRUE(SignIn(standin::kAccount));
            ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
            QStringList stones;
            for (const auto& stone : SqlMgr::Instance().QueryList<data::SqliMode>(
                     "select p.id from TProduct p join TEnterprise e on p.enter_id = e.id where e.name = '鹿渚岩板'"))
                stones << stone.id;
            ASSERT_GT(stones.size(), 3);
            const auto areHere = [&] {
                return std::all_of(stones.begin(), stones.end(),
                                   [](const QString& id) { return SqlMgr::Instance().GetProductById(id)->_is_down; });
            };
            ASSERT_TRUE(Until([&] { return areHere() && net::StonesToCome() == 0; }));  // they come with the catalogue
            const auto deleted = net::DeleteStones(stones);
            ASSERT_TRUE(Until([&] { return deleted.Done(); }));
            const auto packages = [&] {  // the downloads that the catalogue starts by itself
                size_t calls = 0;
                for (const QString& id : stones)
                    calls += server.Calls(SqlMgr::Instance().GetProductById(id)->download_zip).size();
                return calls;
            };
            server.Add({.path = "downloadenterprod", .times = 0, .delay = 100});
            const size_t asked = server.Calls("downloadenterprod").size();
            net::FetchStones(context.get(), stones, net::Catalogue::OfBrand);
            ASSERT_TRUE(Until([&] { return server.Calls("downloadenterprod").size() > asked + 2; }));
            Leave(way, InTime);
            Pass(1);
            const size_t before = packages();
            ASSERT_TRUE(SignIn(isSame ? standin::kAccount : QString::number(++other)));
            EXPECT_TRUE(Until([&] { return net::StonesToCome() == 0; }, 60));
            EXPECT_FALSE(Box()) << GetText(Box(), u"Content/Text_Message").toStdString();
            EXPECT_TRUE(areHere());
            EXPECT_EQ(packages(), before) << "each comes once";
            server.ClearFaults();
            Leave(SignedOut, InTime);
        }
    }
}

// The page stays open when the session ends. Its user can go on after signing in again, and so can a user who began as
// a guest.
TEST_F(Whose, WhatIsOpenStaysWithWhoeverWorkedOnIt) {
    qint64 other = 13900000100;
    for (const bool onPlan : {false, true}) {
        SCOPED_TRACE(onPlan ? "a plan" : "a room");
        const QString kept = onPlan ? "house 我的户型" : "design 滨江府 · 林宅餐厅";
        ASSERT_TRUE(SignIn(standin::kAccount));
        ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
        Work(onPlan);
        Leave(Elsewhere, InTime);
        ASSERT_TRUE(SignIn(standin::kAccount));
        EXPECT_TRUE(IsAtWork());
        EXPECT_FALSE(Seen().contains(kept));

        Leave(Elsewhere, InTime);
        // As long as the device has no space to save the work, nobody else can sign in.
        SqlMgr::Instance().Execute(QStringLiteral("create trigger Full before insert on %1 begin select raise(abort, "
                                                  "'full'); end")
                                       .arg(onPlan ? "THouseDesign" : "TSceneSavedCase"));
        Inject<account::SmsLoginSignal2Cmd>()->Dispatch({QString::number(++other), standin::kSmsCode});
        ReadTheBox();
        EXPECT_TRUE(Until([&] { return !util::IsSignedIn(); }));
        EXPECT_TRUE(IsAtWork());
        SqlMgr::Instance().Execute("drop trigger Full");

        ASSERT_TRUE(SignIn(QString::number(other)));
        EXPECT_TRUE(Until([] { return !IsAtWork() && View(ui::MainMenuUI()); }));
        EXPECT_TRUE(World::Instance().Scenes().empty());
        EXPECT_FALSE(Box()) << GetText(Box(), u"Content/Text_Message").toStdString();
        EXPECT_EQ(Seen(), QStringList());
        Look(onPlan ? "plan-was-kept" : "room-was-kept");
        Leave(SignedOut, InTime);

        Work(onPlan);
        ASSERT_TRUE(SignIn(QString::number(++other)));
        EXPECT_TRUE(IsAtWork()) << "he began as a guest";
        Leave(Elsewhere, InTime);
        ASSERT_TRUE(SignIn(standin::kAccount));
        EXPECT_TRUE(Until([] { return !IsAtWork(); }));
        EXPECT_EQ(Seen().count(kept), 1);
    }
    EXPECT_TRUE(
        QFile::exists(Util::SceneSavedPath() +
                      SqlMgr::Instance().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase")[0].thumb));
}

// The user has asked to sign out, does not wait for the answer and goes on working.
TEST_F(Whose, WhatIsOpenWhenALateAnswerSignsHimOutIsHis) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
    server.Add({.path = "third_login/logout", .delay = -1});
    Inject<models::LogoutSignal2Cmd>()->Dispatch();
    CloseTheCover();
    Work(false);
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return !util::IsSignedIn(); }));
    Pass(0.5);
    EXPECT_TRUE(IsAtWork());
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    ASSERT_TRUE(SignIn("13900000301"));
    EXPECT_TRUE(Until([] { return !IsAtWork(); }));
    EXPECT_EQ(Seen(), QStringList());
    Leave(SignedOut, InTime);
    ASSERT_TRUE(SignIn(standin::kAccount));
    EXPECT_EQ(Of(Seen(), "design").size(), 1);
}

// A guest who begins something after the session has ended goes on with it after signing in.
TEST_F(Whose, WhatAGuestBeginsLaterIsHis) {
    qint64 other = 13900000500;
    for (const bool onPlan : {false, true}) {
        SCOPED_TRACE(onPlan ? "a plan" : "a room");
        ASSERT_TRUE(SignIn(standin::kAccount));
        ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
        Leave(Elsewhere, InTime);
        Work(onPlan);
        ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
        ASSERT_TRUE(SignIn(QString::number(++other)));
        Pass(0.5);
        EXPECT_TRUE(IsAtWork());
        Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(records::MainMenuType::SCENE);
        Pass(0.5);
        Leave(SignedOut, InTime);
        ASSERT_TRUE(SignIn(standin::kAccount));
        EXPECT_EQ(Of(Seen(), onPlan ? "house" : "design"), QStringList());
        Leave(SignedOut, InTime);
    }
}

// The room of the first user opens only after the message that the session has ended was read.
TEST_F(Whose, NobodyElseGetsARoomThatWasStillOpening) {
    qint64 other = 13900000600;
    for (const bool isBuilt : {false, true}) {
        SCOPED_TRACE(isBuilt ? "it is built" : "it is read");
        ASSERT_TRUE(SignIn(standin::kAccount));
        ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
        const auto room = SqlMgr::Instance().GetHouseSceneById("2001");
        Unpack("TScene", Util::ScenePath(), room->id, room->package_android);
        Inject<models::SceneOpenSignal2Cmd>()->Dispatch(*room);
        ASSERT_TRUE(Until([&] { return !isBuilt || !World::Instance().Scenes().empty(); }));
        Inject<models::LogoutOtherSignal2Cmd>()->Dispatch();
        EXPECT_TRUE(View(ui::LoginVerifyUI()));
        Pass(3);
        EXPECT_TRUE(View(ui::LoginVerifyUI()));
        ASSERT_TRUE(SignIn(QString::number(++other)));
        EXPECT_TRUE(Until([] { return !IsAtWork() && View(ui::MainMenuUI()); }));
        Leave(SignedOut, InTime);
    }
}

TEST_F(Whose, NobodyElseGetsAToolWhereADialogWasOpen) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    for (const ui::BaseUI& page :
         {ui::BaseUI(ui::ShortCutToolViewUI()), {ui::CuttingViewUI()}, {ui::SaveMyProductViewUI()}})
        ui::ViewManager::Instance().Open(page);
    Leave(Elsewhere, InTime);
    ui::ViewManager::Instance().Close(View(ui::SaveMyProductViewUI()));
    ui::ViewManager::Instance().Open(ui::LoginVerifyUI());
    ASSERT_TRUE(SignIn("13900000701"));
    EXPECT_TRUE(Until([] { return !View(ui::CuttingViewUI()) && View(ui::MainMenuUI()); }));
}

// These pages are closed before the sign-in page shows over them.
TEST_F(Whose, PagesOfAnAccountGoWithItsSession) {
    for (const ui::BaseUI& page :
         {ui::BaseUI(ui::MineUserInfoUI()), {ui::StoneOrderSelfUI()}, {ui::ScenePreviewViewUI()}}) {
        SCOPED_TRACE(page.ViewType.Path.toStdString());
        ASSERT_TRUE(SignIn(standin::kAccount));
        ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
        if (page.ViewType.Path == ui::ScenePreviewViewUI().ViewType.Path)
            Inject<models::ScenePreviewSignal2Cmd>()->Dispatch(*SqlMgr::Instance().GetHouseSceneById("2002"), false);
        else
            ui::ViewManager::Instance().Open(page);
        ASSERT_TRUE(Until([&] { return View(page); }));
        Leave(Elsewhere, InTime);
        EXPECT_TRUE(View(ui::LoginVerifyUI()) && View(ui::MainMenuUI()));
        EXPECT_FALSE(View(page));
    }
}

// This works from every tab of the main menu.
TEST_F(Whose, WhoeverHasToSignInAnewIsAskedTo) {
    using records::MainMenuType;
    for (const auto tab : {MainMenuType::HOME, MainMenuType::SCENE, MainMenuType::STONE, MainMenuType::MINE,
                           MainMenuType::ADDPRODUCT, MainMenuType::Furniture}) {
        SCOPED_TRACE(int(tab));
        ASSERT_TRUE(SignIn(standin::kAccount));
        Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(tab);
        Pass(1);
        ui::TipsBox::CreatTipbox(
            "要删除吗？", {}, [] {}, [] {});
        Inject<models::LogoutOtherSignal2Cmd>()->Dispatch();
        Pass(1);
        EXPECT_TRUE(View(ui::LoginVerifyUI()));
        EXPECT_FALSE(Box()) << "its page has gone";
    }
}

// The start does not wait long for the server's answer, and first shows the pages of the account.
TEST_F(Whose, PagesOfAnAccountGoWhenItsSessionHadEndedBeforeTheStart) {
    for (const bool isTold : {false, true}) {
        SCOPED_TRACE(isTold ? "ended" : "refused");
        ASSERT_TRUE(SignIn(standin::kAccount));
        Quit();
        server.Add({.path = "autologin", .delay = -1, .refusal = isTold ? "" : "请重新登录", .ended = isTold});
        Begin();
        ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
        ui::ViewManager::Instance().Open(ui::MineUserInfoUI());
        server.ClearFaults();
        const auto isRead = [&] {
            while (Box()) Answer("Confirm");
            return View(ui::LoginVerifyUI());
        };
        EXPECT_TRUE(Until(isRead));
        EXPECT_FALSE(util::IsSignedIn());
        EXPECT_FALSE(View(ui::MineUserInfoUI()));
    }
}

// The request never left the device, and meanwhile the user has signed in on another one.
TEST_F(Whose, AnAccountThatWasNotDeletedKeepsWhatItHas) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
    Make("甲");
    { standin::Server().Use(); }  // this server is gone at once
    Inject<models::CancellationSignal2Cmd>()->Dispatch();
    ReadTheBox();
    server.Use();
    server.EndSession();
    Inject<models::CancellationSignal2Cmd>()->Dispatch();
    ReadTheBox();
    EXPECT_TRUE(Until([&] { return !util::IsSignedIn(); }));
    ASSERT_TRUE(SignIn(standin::kAccount));
    EXPECT_EQ(Of(Seen(), "甲").size(), 5);
}

// These pages take a while to open, and would then cover the page that asks the user to sign in again.
TEST_F(Whose, NoPageOfAnEndedSessionComesLate) {
    const QString room = "1001", thumb = SqlMgr::Instance().GetHouseSceneById(room)->thumb;
    const std::pair<const char*, std::function<void()>> begins[] = {
        {"the open room is shared", [] { Inject<models::SceneShareSignal2Cmd>()->Dispatch(); }},
        {"a film of it", [] { Inject<scene::OpenCameraRecodSignal2Cmd>()->Dispatch(); }},
        {"another room is shared", [&] {
             server.Add({.path = thumb, .times = 0, .delay = -1});
             Inject<models::SceneShareOriginalSignal2Cmd>()->Dispatch(*SqlMgr::Instance().GetHouseSceneById(room));
         }}};
    for (const auto& [name, begin] : begins) {
        SCOPED_TRACE(name);
        ASSERT_TRUE(SignIn(standin::kAccount));
        ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
        if (!IsAtWork()) Work(false);
        begin();
        FrameLoop::Instance().Step();
        Inject<models::LogoutOtherSignal2Cmd>()->Dispatch();
        server.ClearFaults();
        Pass(4);
        EXPECT_TRUE(View(ui::LoginVerifyUI()));
        EXPECT_FALSE(Box()) << GetText(Box(), u"Content/Text_Message").toStdString();
    }
}

// The user has to sign in again while the film is recorded.
TEST_F(Whose, AFilmThatIsReadyLeavesThePageForSigningIn) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
    Work(false);
    Inject<scene::OpenCameraRecodSignal2Cmd>()->Dispatch();
    ASSERT_TRUE(Arrives(ui::SceneDownloadedUI()));
    Child<UISlider>(View(ui::SceneDownloadedUI()), u"TopMenu/Rect/Settings/Viewport/Content/VideoDuration/Slider")
        ->SetValue(3);
    Press(ui::SceneDownloadedUI(), u"TopMenu/Rect/ExportBtn");
    Pass(0.1);
    Leave(Elsewhere, InTime);
    ASSERT_TRUE(View(ui::LoginVerifyUI()));
    ASSERT_TRUE(Until([] { return Box(); }, 1500));
    Answer("Confirm");
    Pass(0.5);
    EXPECT_TRUE(View(ui::LoginVerifyUI()));
    ASSERT_TRUE(SignIn("13900000801"));
    EXPECT_TRUE(Until([] { return !IsAtWork() && View(ui::MainMenuUI()); }));
}

// The dialog lies over the room, where the next user would find it.
TEST_F(Whose, TheShareDialogOfAnEndedSessionGoesInARoom) {
    ASSERT_TRUE(SignIn(standin::kAccount));
    ASSERT_TRUE(Until([&] { return Of(Seen(), "room").size() == 2; }));
    Work(false);
    ui::ViewManager::Instance().Open(ui::ShareUI(std::vector<data::TSceneShareCase>{}));
    Pass(0.5);
    ASSERT_TRUE(View(ui::ShareUI()));
    Leave(Elsewhere, InTime);
    EXPECT_FALSE(View(ui::ShareUI())) << "under the page for signing in";
    ASSERT_TRUE(SignIn("13900000801"));
    Pass(2);
    EXPECT_FALSE(View(ui::ShareUI())) << "before the next account";
}
