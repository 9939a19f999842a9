/*
 * Walks through the pages that list what a user has shared, the records and the gallery of cases,
 * and through the form for the company's data. Shares are first made through the dialog; then the
 * visible cells, the local database and the calls at the server are compared. Rows that a test
 * writes straight into the database are followed by a refresh signal, which makes the page show
 * them. The two tests of saving the company send their command directly, without a page.
 */
#include "models/MineSignals.h"
#include "share/Share.h"
#include "ui/IdCells.h"
#include "ui/ItemBase.h"
#include "ui/MenuBar.h"

using data::EShareWay;

namespace {

class SharePagesTest : public ShareTest {
 protected:
    // The result is null if the page did not open, so callers check it before they use it.
    static ui::BaseView* Page(const ui::BaseUI& page) {
        ui::ViewManager::Instance().Open(page);
        Pass(0.1);
        return View(page);
    }
    // Hidden cells are still children of the list and would spoil the counts, so they are left
    // out. A list that is not open fails the test but gives an empty vector, so that no null
    // pointer is followed here.
    static std::vector<ui::ItemBase*> Cells(const ui::BaseUI& list) {
        std::vector<ui::ItemBase*> cells;
        EXPECT_TRUE(View(list));
        if (!View(list)) return cells;
        for (ui::ItemBase* cell : View(list)->findChildren<ui::ItemBase*>()) {
            if (cell->isVisible()) cells.push_back(cell);
        }
        return cells;
    }
    static void Choose(ui::BaseView* page, int tab) {
        Child<ui::MenuBar>(page, u"TopMenu")->ResetMenu(tab);
        Pass(0.1);
    }
    // Texts of earlier shares stay in the album. A new share is therefore recognised by another
    // file name than before, not by a file being there.
    void Send(const QString& sceneId) {
        ui::BaseView* dialog = ShareCatalogue(sceneId);
        const QString before = InAlbum(".txt");
        Press(dialog, u"Content/WxFriend");
        Until([&] { return InAlbum(".txt") != before; });
        Press(dialog, u"Content/Button_Cancel");
    }
    // Returns as soon as the question is answered. The cell goes later, when the server has
    // agreed, so callers have to wait for that themselves.
    static void Delete(QQuickItem* cell) {
        Tap(Child(cell, u"DeleteBtn"));
        EXPECT_TRUE(Message().startsWith("删除后")) << qPrintable(Message());
        Answer();
    }
    // The ids of panoramas in the catalogue.
    static QStringList Rooms() {
        // The fixed order gives the same rooms on each call. The tests expect 4 records or cases
        // from them, so a catalogue with fewer panoramas would fail those counts.
        QStringList ids;
        for (const auto& room :
             Sql().QueryList<data::SqliMode>("select id from TScene where type_id = 1 order by id limit 4"))
            ids << room.id;
        return ids;
    }
    // Counts what the device has stored, without asking the server: it drops to 0 after Clear()
    // although the server still knows the shares.
    int Shares() { return int(model->GetShareLogList(1).size()); }
};

}  // namespace

TEST_F(SharePagesTest, RecordsOutliveANewStartAndGoWhenTheServerAgrees) {
    ui::BaseView* page = Page(ui::MineShareLogUI());
    ASSERT_TRUE(page);
    EXPECT_TRUE(IsEmpty(View(ui::MineShareLogVrUI())));
    Look("share-records-empty");
    for (const QString& room : Rooms()) Send(room);
    ASSERT_EQ(Shares(), 4);

    // The device forgets the shares at sign-in. The server still knows them, and the device knows how they were sent.
    model->Clear();
    EXPECT_EQ(Shares(), 0);
    Dispatch<account::SignedInSignal4Cmd>();
    ASSERT_TRUE(Until([this] { return Shares() == 4; }));
    // Send uses the friend button for all rooms, so whichever record comes first must say Friend.
    EXPECT_EQ(model->GetShareLogList(1)[0].share_way, EShareWay::Friend);

    // When the user looks at the list again, it shows that a customer has opened the page.
    Open(model->GetShareLogList(1)[0].preview_url);
    Press(page, u"TopTool/Button_return");
    page = Page(ui::MineShareLogUI());
    // One page was opened once, so a single visit must show up on one of the cells. any_of spares
    // the test from knowing which cell belongs to that record.
    EXPECT_TRUE(Until([] {
        const auto shown = Cells(ui::MineShareLogVrUI());
        return std::any_of(shown.begin(), shown.end(),
                           [](auto* cell) { return GetText(cell, u"QrImage/Views") == "浏览次数：1"; });
    }));

    Choose(page, 1);
    EXPECT_EQ(Cells(ui::MineShareLogPlaneUI()).size(), 0u);
    const auto* empty = View(ui::MineShareLogPlaneUI())->findChild<QQuickItem*>("EmptyPanel");
    ASSERT_TRUE(empty);
    EXPECT_EQ(empty->property("text").toString(), "普通场景还没有分享记录") << "the other tab has some";
    Choose(page, 0);
    // A lambda and not a stored vector, as the list changes with a deletion and a kept pointer
    // might then belong to a cell that is gone.
    const auto cells = [] { return Cells(ui::MineShareLogVrUI()); };
    ASSERT_EQ(cells().size(), 4u);
    Look("share-records");
    Tap(Child(cells()[0], u"QrImage"));
    ui::BaseView* code = View(ui::MineShareLogQrUI());
    ASSERT_TRUE(code);
    Look("share-record-code");
    Press(code, u"Content/Save");
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "保存成功");
    // Reads the code back from the saved file and opens its address, which tests the picture, the
    // code and the shared page in one step.
    EXPECT_TRUE(Open(ReadCode(QImage(InAlbum(".png")))).contains("设计案例"));
    Answer();
    Press(code, u"Content/Close");

    // The refusal holds for one request: the first Delete leaves 4 cells, the second meets no
    // fault and leaves 3.
    server.Add({.path = "deletesharerecord", .refusal = "请稍后再试"});
    Delete(cells()[0]);
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    Answer();
    EXPECT_EQ(cells().size(), 4u);
    Delete(cells()[0]);
    EXPECT_TRUE(Until([&] { return cells().size() == 3; }));

    // A long list stays where it was when it changes.
    TShare old;
    // These rows get the type and the way of the records already shown, so that they land in the
    // same list. Their ids must differ, as InsertOrReplace would overwrite a row with the same id.
    // Sixty of them make the list long enough for position 900.
    old.scene_type = 1, old.share_way = EShareWay::Friend;
    for (int i = 0; i < 60; ++i) {
        old.id = QStringLiteral("old-%1").arg(i);
        Sql().InsertOrReplace(old);
    }
    // This signal brings the new rows into the list. The second one, sent after the position is
    // set, is the change that must not move it.
    Dispatch<share::ShareLogSignal2UI>();
    auto list = Child<ui::CellList>(View(ui::MineShareLogVrUI()), u"ProductScrollView");
    list->SetPosition(900);
    Dispatch<share::ShareLogSignal2UI>();
    EXPECT_EQ(list->Position(), 900);
    // Back at the top, the first cell is in view again and can be tapped.
    list->SetPosition(0);
    Pass(0.1);
    Net(false);
    Tap(Child(cells()[0], u"DeleteBtn"));
    EXPECT_TRUE(Box());
    Answer();
    EXPECT_EQ(TakeLog(), QStringList());
}

// The company is saved together with its first contact. That may have been stored although no answer came, so the
// server is asked for it once.
TEST_F(ShareTest, ACompanyThatCannotBeKeptIsToldAtOnce) {
    // With times = 0 the faults are not used up by one request. The list of contacts must fail as
    // well, as it would otherwise answer whether the contact was stored.
    for (const char* path : {"settingShareInfo", "getscenesharecontacts"})
        server.Add({.path = path, .times = 0, .status = 503});
    Dispatch<share::UpdatShareInfoSignal2Cmd>(
        share::UpdateShareInfoRequestData{"石间", "水头", "0", "陈", "13700137000"});
    // The longer limit leaves time for two failures, that of the save and that of the question
    // after it.
    ASSERT_TRUE(Until([] { return Box(); }, 5));
    EXPECT_EQ(Message(), net::kNoConnection);
    Answer();

    // The answer gets lost, but the list of contacts shows that the contact was not stored.
    server.ClearFaults({{.path = "settingShareInfo", .body = "{}", .cut = 1}});
    Dispatch<share::UpdatShareInfoSignal2Cmd>(
        share::UpdateShareInfoRequestData{"石间", "水头", "0", "陈", "13700137000"});
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), net::kNoConnection) << "he need not look first";
    Answer();
}

// A user who closes the cover, corrects the name and saves again has only one contact.
TEST_F(ShareTest, TheFirstContactIsAddedOnce) {
    model->ShareContacts.clear();
    server.Add({.path = "settingShareInfo", .delay = -1});
    // The first save is given up by closing its cover, the second is left to finish with the
    // corrected name.
    for (const char* name : {"陈", "陈晨"}) {
        Dispatch<share::UpdatShareInfoSignal2Cmd>(
            share::UpdateShareInfoRequestData{"石间", "水头", "0", name, "13700137000"});
        Pass(0.1);
        // The QString on the right makes this a comparison of texts; two plain literals would be
        // compared by address.
        if (name == QStringLiteral("陈")) Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    }
    ASSERT_TRUE(Until([&] { return !server.Calls("settingShareInfo").empty(); }));
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return !model->ShareContacts.empty() && model->ShareContacts.back().contact == "陈晨"; }));
    EXPECT_EQ(model->ShareContacts.size(), 1u);
    // The last save must name the contact that the device holds. This ties the corrected name to
    // it instead of adding a second contact.
    EXPECT_EQ(server.Calls("settingShareInfo").back()["contact_id"], model->ShareContacts[0].id);
}

TEST_F(SharePagesTest, SeveralCasesOfTheGalleryGoOutTogether) {
    // Opening the dialog is enough to put a case into the gallery: nothing is sent, and 4 cells
    // are expected below.
    for (const QString& room : Rooms()) Press(ShareCatalogue(room), u"Content/Button_Cancel");
    // The page of shares leads there, and "back" leads out.
    ui::BaseView* entry = Page(ui::MineShareUI());
    ASSERT_TRUE(entry);
    Look("share-entry");
    Press(entry, u"Frame/Information/Item2");
    Press(View(ui::MineShareLogUI()), u"TopTool/Button_return");
    // The page and the list inside it are views of their own, so both have to be gone.
    EXPECT_FALSE(View(ui::MineShareLogUI()) || View(ui::MineShareLogVrUI()));
    Press(Page(ui::MineShareUI()), u"Frame/Information/Item1");
    Pass(0.1);
    const auto cells = [] { return Cells(ui::MineShareCaseVrUI()); };
    ASSERT_EQ(cells().size(), 4u);
    ui::BaseView* page = View(ui::MineShareCaseVrUI());
    Press(page, u"BatchShareBtn");
    EXPECT_EQ(Message(), "请选择至少2个方案");
    Answer();
    for (int i : {0, 1}) Tap(Child(cells()[i], u"Toggle_Select"));
    Look("share-gallery");

    // The company's address is missing: the share goes on when the user has entered it.
    auto user = model->LocalUserInfo();
    user.EnterAddress.clear();
    model->SetLocalUserInfo(user);
    Press(page, u"BatchShareBtn");
    ui::BaseView* form = View(ui::MineShareInfoUI());
    ASSERT_TRUE(form);
    Look("share-info");
    Press(form, u"Content/Submit");
    EXPECT_EQ(Message(), "请输入正确的企业地址");
    Answer();
    Write(form, u"Content/Information/Address/InputField", "水头镇 8 号");
    const size_t before = server.Calls("sceneshareupload").size();
    server.Add({.path = "settingShareInfo", .delay = 300});
    // The delay keeps the first save unanswered while the second press comes. The share dialog
    // must then open by itself, without another press on the batch button.
    for (int i = 0; i < 2; ++i) Press(form, u"Content/Submit");
    ASSERT_TRUE(Until([] { return View(ui::ShareUI()); }));
    EXPECT_EQ(server.Calls("settingShareInfo").size(), 1u) << "however often one taps while it is on its way";
    EXPECT_FALSE(View(ui::MineShareInfoUI()));
    EXPECT_EQ(model->LocalUserInfo().EnterAddress, "水头镇 8 号");
    ASSERT_TRUE(Until([] { return Child<UIButton>(View(ui::ShareUI()), u"Content/Poster")->Interactable(); }));
    // One upload for each of the two selected cases; before was counted ahead of the submit.
    EXPECT_EQ(server.Calls("sceneshareupload").size(), before + 2);
    EXPECT_EQ(Made().at(0).thumb, Scene(Cases(1)[0].sceneId)->thumb);  // of the first room, like the title
    Press(View(ui::ShareUI()), u"Content/Button_Cancel");

    // The other cases stay selected.
    const TSceneShareCase gone = Cases(1)[3];
    Delete(cells()[3]);
    EXPECT_TRUE(Until([&] { return cells().size() == 3; }));
    const auto* shown = page->findChild<ui::IdCells*>();
    EXPECT_EQ(shown->Selected().size(), 2);
    EXPECT_FALSE(QFile::exists(Util::SceneSharePath() + gone.id));

    // A long gallery keeps its position, too.
    TSceneShareCase other = Cases(1)[0];
    // A copy of a real case, so that the new rows differ from it in their id alone.
    for (int i = 0; i < 60; ++i) {
        other.id = QStringLiteral("other-%1").arg(i);
        Sql().InsertOrReplace(other);
    }
    // Tells whether the list has come to count cells after a refresh: 3 real cases and 60 copies
    // make 63, and 62 remain without other-0.
    const auto refreshes = [shown](qsizetype count) {
        Dispatch<share::ShareCaseBatchDeleteSignal2UI>();
        return Until([=] { return shown->Ids().size() == count; });
    };
    ASSERT_TRUE(refreshes(63));
    auto list = Child<ui::CellList>(page, u"ProductScrollView");
    list->SetPosition(900);
    Sql().Execute("delete from TSceneShareCase where id = 'other-0'");
    ASSERT_TRUE(refreshes(62));
    EXPECT_EQ(list->Position(), 900);
    EXPECT_EQ(TakeLog(), QStringList());
}

// Pictures for a developer to look at: a phone is wide and low.
TEST_F(SharePagesTest, OnAPhone) {
    // Resized before a view opens, so that the views are laid out for this size from the start.
    Resize({1200, 540});
    const QStringList rooms = Rooms();
    ui::BaseView* dialog = ShareCatalogue(rooms[0]);
    Look("share-phone-dialog");
    Press(dialog, u"Content/WxFriends");
    Until([] { return !InAlbum(".png").isEmpty(); });
    Press(dialog, u"Content/Button_Cancel");
    // The first pair is written with its type because the type of the whole list is deduced from
    // it; the braces after it are converted to that type.
    for (const auto& [page, name] : {std::pair<ui::BaseUI, const char*>(ui::MineShareCaseUI(), "share-phone-gallery"),
                                     {ui::MineShareLogUI(), "share-phone-records"},
                                     {ui::MineShareInfoUI(), "share-phone-info"}}) {
        EXPECT_TRUE(Page(page));
        Look(name);
    }
}
