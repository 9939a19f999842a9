/*
 * Checks what the user model allows and which rows it hands out. CheckPower and CheckShareInfo
 * answer at once with true or false, and on false they may open a box or page or start a fetch.
 * When a share had to wait for its contacts, UpdatShareInfoSignal2UI reports that it can go on,
 * and the caller checks again. The last test fills the database with rows of several owners and
 * compares the lists as joined ids, so that both filter and order count.
 */
#include "account/Account.h"
#include "account/mine/Contacts.h"
#include "models/ShareSignals.h"
#include "util/Util.h"

using namespace engine;
using namespace models;
using util::Util;

TEST_F(AccountTest, AGuestIsAskedToSignIn) {
    // A guest passes this check without being asked. Register is the one that opens the box, and
    // cancelling it leads to no sign-in page.
    EXPECT_TRUE(model->CheckPower(EPowerType::Travel));
    EXPECT_FALSE(Box());

    EXPECT_FALSE(model->CheckPower(EPowerType::Register));
    Answer("Cancel");
    EXPECT_FALSE(View(ui::LoginVerifyUI()));

    // The reason given here travels with the question: after the answer, the sign-in page shows
    // its second message too.
    EXPECT_FALSE(model->CheckPower(EPowerType::Register, ELoginMessage::Stone));
    Look("login-hint");
    Answer();
    ASSERT_TRUE(View(ui::LoginVerifyUI()));
    EXPECT_TRUE(Child(View(ui::LoginVerifyUI()), u"Message2")->isVisible());
}

TEST_F(AccountTest, SharesNeedACompanyAndAContact) {
    records::UserInfo user = model->LocalUserInfo();
    // The address is a single blank, which counts as missing. The company name alone does not
    // suffice.
    user.EnterName = "石间", user.EnterAddress = " ";
    model->SetLocalUserInfo(user);
    model->SetShareConact("0", {"7", "王", "139"});
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, QString("share")));
    // What was to be shared is kept although the check failed. The cast throws unless exactly a
    // QString is held, which is why the call above wraps the literal.
    EXPECT_EQ(std::any_cast<QString>(model->ShareData), "share");
    user.EnterAddress = "水头";
    model->SetLocalUserInfo(user);
    EXPECT_TRUE(model->CheckShareInfo(EShareOrgin::Product, {}));

    // A contact without name and number is not added, so the size stays at 1.
    model->SetShareConact("8", {"8", "", ""});
    EXPECT_EQ(model->ShareContacts.size(), 1u);
    // Contacts are told apart by the id inside the record: the first was passed with "0" but is
    // found as "7". The same id replaces the entry, and an empty record removes it.
    model->SetShareConact("7", {"7", "李", "138"});
    EXPECT_EQ(model->GetShareContact("7")->contact, "李");
    model->SetShareConact("7", {});
    EXPECT_TRUE(model->ShareContacts.empty());
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
}

// As long as the contacts have not arrived, they do not count as missing, else the user would type them in a second
// time.
TEST_F(AccountTest, AShareWaitsForTheContacts) {
    SignIn();
    records::UserInfo user = model->LocalUserInfo();
    user.EnterName = "石间", user.EnterAddress = "水头";
    model->SetLocalUserInfo(user);
    // Counts how often a waiting share was told to go on. Each successful fetch below must add
    // exactly one, and failures none.
    int goesOn = 0;
    Inject<UpdatShareInfoSignal2UI>()->AddListener(&context, [&] { ++goesOn; });

    server.Add({.path = "getscenesharecontacts", .refusal = "请稍后再试"});
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    Answer();
    // A failing server must end in a box just as a refusal does, since no signal will follow that
    // could release the share.
    server.Add({.path = "getscenesharecontacts", .times = 0, .status = 503});
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
    ASSERT_TRUE(Until([&] { return Box(); })) << "it would be prepared for ever";
    Answer();
    server.ClearFaults();
    EXPECT_EQ(goesOn, 0);

    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
    // The first check only starts the fetch and returns false. After the signal the same check
    // returns true, without the page for typing in a contact.
    EXPECT_TRUE(Until([&] { return goesOn == 1; }));
    EXPECT_FALSE(model->ShareContacts.empty());
    EXPECT_TRUE(model->CheckShareInfo(EShareOrgin::Product, {}));
    EXPECT_FALSE(View(ui::MineShareInfoUI()));

    // Signing in has asked for the contacts on a dead connection. A user who taps does not wait for it.
    model->HasShareContacts = false;
    model->ShareContacts.clear();
    server.Add({.path = "getscenesharecontacts", .delay = -1});
    const size_t asked = server.Calls("getscenesharecontacts").size();
    account::FetchContacts();
    // Waits until the request without an answer is really out. The tap then meets a fetch already
    // under way and has to get its contacts all the same.
    ASSERT_TRUE(Until([&] { return server.Calls("getscenesharecontacts").size() > asked; }));
    const double tapped = FrameLoop::Instance().Time();
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
    EXPECT_TRUE(Until([&] { return goesOn == 2; }));
    EXPECT_LT(FrameLoop::Instance().Time() - tapped, 9);

    model->HasShareContacts = false;
    model->ShareContacts.clear();
    server.Add({.path = "getscenesharecontacts", .delay = -1});
    // This time the tap's own request is the one that gets no answer. The count can only reach 3
    // if the contacts are asked for again.
    EXPECT_FALSE(model->CheckShareInfo(EShareOrgin::Product, {}));
    EXPECT_TRUE(Until([&] { return goesOn == 3; })) << "one lost answer is no bad line";
}

TEST_F(AccountTest, RowsAreTheAccountsOwn) {
    records::UserInfo user;
    // The quotes would turn a query pasted together from text into one that matches every owner.
    // Row 4 of "b" would then show up in the lists.
    user.Account = "a' or '1' = '1", user.AuthKey = "key";
    model->SetLocalUserInfo(user);
    const auto product = [&](const char* id, const QString& owner, bool cloud, bool local, int created) {
        data::TCustomizeProduct p;
        p.id = id, p._owner = owner, p._is_cloud = cloud, p._is_local = local, p.created_at = created;
        Sql().InsertOrReplace(p);
        Put(Util::CustomizeProductPath() + id + "/x.png");
        return p;
    };
    product("1", user.Account, false, true, 1);
    const auto both = product("2", user.Account, true, true, 2);
    product("3", user.Account, true, false, 3);
    product("4", "b", false, true, 4);
    const auto ids = [](const auto& rows) { return Util::ListToString(rows); };
    // Row 1 is only local, row 2 is both and row 3 is only in the cloud. The second list takes
    // every local row, newest first, whereas the last two leave out row 2 because it is in both
    // places.
    EXPECT_EQ(ids(model->GetCustomizeProductAllList()), "1,2,3");
    EXPECT_EQ(ids(model->GetCustomizeProductLocalAllList()), "2,1");
    EXPECT_EQ(ids(model->GetCustomizeProductLocalList()), "1");
    EXPECT_EQ(ids(model->GetCustomizeProductCloudList()), "3");

    // Neither a missing key nor a key with the id kNobody proves who the user is, so the account
    // name alone must bring up no rows.
    for (const records::UserInfo& nobody :
         {records::UserInfo{.Account = user.Account},
          records::UserInfo{.Account = user.Account, .AuthKey = "new", .UserId = account::kNobody}}) {
        model->SetLocalUserInfo(nobody);
        EXPECT_EQ(ids(model->GetCustomizeProductAllList()), "") << "a guest, or a key that may be anybody's";
    }
    model->SetLocalUserInfo(user);

    // With false, only the local side is removed: the folder goes, and row 2 stays as a cloud row
    // beside row 3.
    model->DeleteCustomizeProduct(both, false);
    EXPECT_EQ(ids(model->GetCustomizeProductCloudList()), "2,3");
    EXPECT_FALSE(QFile::exists(Util::CustomizeProductPath() + "2"));
    // An id from outside that is no name of a folder deletes nothing else.
    data::TCustomizeProduct bad;
    model->DeleteCustomizeProduct(bad, true);
    EXPECT_TRUE(QFile::exists(Util::CustomizeProductPath() + "1"));

    // Same scene and type as the user's own cases, and a template_origin of 2, but another owner.
    // A lookup that ignored the owner could return "0".
    data::TSceneShareCase others;
    others.id = "0", others._owner = "b", others.type = 1, others.template_origin = 2, others.sceneId = "s";
    Sql().InsertOrReplace(others);
    std::vector<data::TSceneShareCase> cases(3);
    for (int i = 0; i < 3; ++i) {
        cases[i].id = QString::number(i + 1), cases[i]._owner = user.Account, cases[i].type = 1;
        // The origins come out as 1, 2, 1 for the ids 1, 2, 3. Only "2" has origin 2, and it is
        // what GetOriginalShareCase finds below.
        cases[i].template_origin = i % 2 + 1, cases[i].sceneId = "s", cases[i]._saved_id = "d", cases[i].created_at = i;
        Sql().InsertOrReplace(cases[i]);
    }
    for (int type : {2, 3}) {
        data::TSceneShareCase plain = cases[0];
        // Types 2 and 3 give the ids 10 and 11. Asking for type 2 returns both, newest first.
        plain.id = QString::number(type + 8), plain.type = type, plain.template_origin = 0, plain.created_at = type;
        Sql().InsertOrReplace(plain);
    }
    const auto shared = [this](int type = 1) {
        const auto found = model->GetShareCaseList(type);
        // The list arrives later, so the lambda waits for it. If it never comes, the result is
        // empty and the comparison fails.
        return Until([&] { return found.Done(); }) ? found.Value().join(',') : QString();
    };
    EXPECT_EQ(shared(), "3,2,1");
    EXPECT_EQ(shared(2), "11,10");
    EXPECT_EQ(model->GetOriginalShareCase("s")->id, "2");
    EXPECT_EQ(model->GetSavedShareCase("d")->id, "1");
    EXPECT_FALSE(model->GetSavedShareCase("x"));
    // Takes "3" out of the vector, so that only "1" and "2" are deleted.
    cases.pop_back();
    model->DeleteShareCase(cases);
    EXPECT_EQ(shared(), "3");
}
