/*
 * Checks the centres where stones and whole brands are downloaded and deleted. A signal with a tab
 * number opens a page, a press starts a transfer, and the outcome is read in three places: the
 * lists and cards, the marks in the database, and the download queues. Transfers run in the
 * background, so the tests slow down, hold or refuse the server's answers to catch a state in
 * between, and ClearFaults lets them go on. Much of it is about two places agreeing: what one tab,
 * queue or automatic download does has to show in the other.
 */
#include <QDir>

#include "Brands.h"
#include "catalogue/brands/DownloadEnterpriseView.h"
#include "catalogue/brands/DownloadStoneView.h"
#include "models/DiySignals.h"
#include "models/SceneSignals.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "net/StonePackages.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using catalogue::ItemDownloadEnterprise;
using net::DownloadType, net::ProductDownloader;

namespace {

class CentresTest : public BrandsTest {
 protected:
    template <class S>
    void Open(int tab) {
        Dispatch<S>(tab);
    }
    // Serves the download and the delete page alike, as both are built on the same view. It waits
    // for the first stones, so it suits only lists that are not empty. The check is an EXPECT
    // because an ASSERT cannot leave a function that returns a value.
    static catalogue::DownloadStoneView* StoneList(const ui::BaseUI& page) {
        auto list = static_cast<catalogue::DownloadStoneView*>(View(page));
        EXPECT_TRUE(list && Until([&] { return !list->Stones()->Ids().isEmpty(); }));
        return list;
    }
    // Returns null as long as the card is not there. Tests wrap it in a lambda and look again each
    // time, since the cards can be replaced while brands come and go.
    static ItemDownloadEnterprise* Card(const ui::BaseUI& page, const QString& name) {
        for (auto* card : View(page)->findChildren<ItemDownloadEnterprise*>())
            if (card->isVisible() && GetText(card, u"Name/Text") == name) return card;
        return nullptr;
    }
    static QString Caption(QQuickItem* card) { return Child<UIButton>(card, u"DownloadBtn")->Text(); }
    // Reads the mark from the database on each call; the id must be that of a known stone.
    static bool IsHere(const QString& id) { return Sql().GetProductById(id)->_is_down; }
    // Watches the queue of single stones only. An empty queue also counts as loaded, so whatever
    // fills it must have finished first.
    static bool Loaded() {
        return Until([] { return ProductDownloader::Instance().TotalCount() == 0; });
    }
};

}  // namespace

TEST_F(CentresTest, StonesComeAndGoAndStayAway) {
    SignIn(Guest);
    Open<models::DownloadCenterSignal2Cmd>(1);
    EXPECT_FALSE(View(ui::DownloadPageUI()));  // a guest is asked to sign in
    // The question to sign in would otherwise stay on top of what follows.
    Destroy(Box());
    SignIn();
    Open<models::DownloadCenterSignal2Cmd>(1);
    auto list = StoneList(ui::DownloadStoneUI());
    const QStringList all = list->Stones()->Ids();
    // Nothing is selected yet, so there is nothing to download.
    EXPECT_FALSE(Child<UIButton>(list, u"Foot/DownAllBtn")->Interactable());
    // Brands offer stones of the same name.
    auto rows = Child<ui::CellList>(list, u"ProductScrollView");
    const data::TEnterprise brand = Row("鹿渚岩板");
    const auto isOfBrand = [&](const QString& id) { return Sql().GetProductById(id)->enter_id == brand.id; };
    // The brand's cells need not exist before the list is scrolled to them, so the first of its
    // stones is found by its place among the ids.
    rows->MoveToCell(int(std::find_if(all.begin(), all.end(), isOfBrand) - all.begin()));
    EXPECT_TRUE(Until([&] {
        const auto cells = list->findChildren<catalogue::ItemStoneProduct*>();
        return std::any_of(cells.begin(), cells.end(),
                           [&](auto* cell) { return GetText(cell, u"Bottom/Supplier") == brand.name; });
    }));
    Look("download-centre-brands");
    rows->MoveTo(0);
    // The stone between the two is left out on purpose: it shows later that only the selected ones
    // have come.
    list->Stones()->Select({all[0], all[2]});
    Look("download-centre");
    Press(list, u"Foot/DownAllBtn");
    // What has arrived leaves the list, and it leaves the selection too.
    ASSERT_TRUE(Until([&] { return list->Stones()->Ids().size() == all.size() - 2; }));
    EXPECT_TRUE(IsHere(all[0]) && IsHere(all[2]));
    EXPECT_TRUE(list->Stones()->Selected().isEmpty());

    Press(View(ui::DownloadPageUI()), u"DeleteBtn");
    EXPECT_FALSE(View(ui::DownloadPageUI()));
    auto here = StoneList(ui::DeleteStoneUI());
    const QStringList there = here->Stones()->Ids();
    EXPECT_TRUE(there.contains(all[0]) && there.contains(all[2]) && !there.contains(all[1]));
    Press(here, u"Foot/SelectAllBtn");
    // On the delete page the button of the same name deletes. For the whole list it asks first,
    // and Cancel must keep the stones.
    Press(here, u"Foot/DownAllBtn");
    ASSERT_TRUE(Box()) << "all of them are asked for";
    Answer("Cancel");
    EXPECT_TRUE(IsHere(all[0]));
    here->Stones()->Select({all[0]});
    Look("delete-centre");
    {
        const SlowWork slow;
        Press(here, u"Foot/DownAllBtn");
        // The selection changes while the deletion is still running. Afterwards the deleted stone
        // has to drop out of it, but the one chosen meanwhile has to stay.
        here->Stones()->Select({all[0], all[2]});  // the user goes on
    }
    ASSERT_TRUE(Until([&] { return !here->Stones()->Ids().contains(all[0]); }));
    EXPECT_EQ(here->Stones()->Selected(), QStringList(all[2]));
    EXPECT_FALSE(IsHere(all[0]));
    // The files go as well, not just the mark in the database.
    EXPECT_FALSE(QDir(util::PathIn(util::Util::ProductPath(), all[0])).exists());

    // An automatic download leaves the deleted stone alone until the user asks for it.
    auto& queue = ProductDownloader::Instance();
    const Task byItself = net::QueueStones(
        &context, &queue, QStringLiteral("select id from TProduct where id in (%1, %2)").arg(all[0], all[1]));
    // The order counts: the task first has to fill the queue, as an empty queue would pass for
    // loaded before anything was put in.
    ASSERT_TRUE(Until([&] { return !byItself.Running(); }) && Loaded());
    EXPECT_FALSE(IsHere(all[0]));
    EXPECT_TRUE(IsHere(all[1]));
    // The same stone asked for by the user comes again, so a deletion holds back automatic
    // downloads only.
    const Task asked = net::FetchStones(&context, {all[0]}, net::Catalogue::General);
    ASSERT_TRUE(Until([&] { return !asked.Running(); }) && Loaded());
    EXPECT_TRUE(IsHere(all[0]));
    Press(View(ui::DeletePageUI()), u"TopTool/Button_return");
    Pass(0.1);
    EXPECT_FALSE(View(ui::DeleteStoneUI()));
}

TEST_F(CentresTest, TheOptionsOrAWordChoose) {
    Open<models::DownloadCenterSignal2Cmd>(1);
    auto list = StoneList(ui::DownloadStoneUI());
    const QStringList all = list->Stones()->Ids();
    // The stones of a locked brand are not listed.
    for (const QString& id : all) EXPECT_NE(Sql().GetProductById(id)->enter_id, Row("椿屿石艺").id);
    // Takes the ids from before the action and waits for others, because the list is refilled some
    // time after the press.
    const auto changed = [&](const QStringList& before) {
        return Until([&] { return list->Stones()->Ids() != before; });
    };
    EXPECT_EQ(Child(list, u"ProductScrollView/FilterPanel/Order")->findChildren<UIToggle*>()[1]->Text(), "下载量");
    auto colors = Child<ui::MenuBar>(list, u"ProductScrollView/FilterPanel/Color");
    list->Stones()->Select(all);
    colors->ResetMenu(1);
    ASSERT_TRUE(changed(all));
    // A selection made under the old options is dropped, or stones that are no longer shown would
    // be downloaded.
    EXPECT_TRUE(list->Stones()->Selected().isEmpty());
    const QStringList white = list->Stones()->Ids();
    Write(list, u"InputField", "洞石");
    Press(list, u"InputField/SearchBtn");
    ASSERT_TRUE(changed(white));
    // The word searches all colours, so the chosen option is taken back, as in a brand's showcase.
    EXPECT_EQ(colors->Selected(), 0);
    EXPECT_FALSE(list->property("done").toBool());

    // With all stones marked as present, the page opened anew has nothing to list and shows its
    // panel for that instead, whose button closes the page.
    Sql().Execute("update TProduct set _is_down = 1");
    Press(View(ui::DownloadPageUI()), u"TopTool/Button_return");
    Pass(0.1);
    Open<models::DownloadCenterSignal2Cmd>(1);
    ui::BaseView* page = View(ui::DownloadStoneUI());
    ASSERT_TRUE(Until([&] { return page->property("done").toBool(); }));
    Look("download-done");
    Press(page, u"EmptyPanel/SceneBtn");
    EXPECT_FALSE(View(ui::DownloadPageUI()));
}

TEST_F(CentresTest, AWholeBrandComesAndGoes) {
    SignIn();
    const data::TEnterprise brand = Row("鹿渚岩板");
    home->InitNewList(
        records::ENewPage::EnterpriseBatchDown,
        Sql().QueryList<data::TProduct>("select * from TProduct where enter_id = ?", {brand.id}).at(0).id);
    Open<models::DownloadCenterSignal2Cmd>(2);
    const auto card = [&] { return Card(ui::DownloadEnterpriseUI(), brand.name); };
    ASSERT_TRUE(Until([&] { return card() != nullptr; }));
    EXPECT_TRUE(Child(card(), u"Name/New")->isVisible());
    EXPECT_FALSE(Child(Card(ui::DownloadEnterpriseUI(), "椿屿石艺"), u"Name/New")->isVisible());
    EXPECT_EQ(Caption(card()), "全部下载");
    // The button of a locked brand leads to the password, not to a download.
    Tap(Child(Card(ui::DownloadEnterpriseUI(), "椿屿石艺"), u"DownloadBtn"));
    ASSERT_TRUE(View(ui::DownloadEnterpriseUnlockUI()));
    Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Cancel");
    Pass(0.1);

    Tap(Child(card(), u"DownloadBtn"));
    EXPECT_EQ(Caption(card()), "下载中");
    Look("download-brands");
    // A complete brand has no button left; the row in the database says the same with _down = 1.
    ASSERT_TRUE(Until([&] { return !Child(card(), u"DownloadBtn")->isVisible(); }));
    EXPECT_EQ(Row(brand.name)._down, 1);

    // One of its stones is deleted in the other list.
    const auto one = Sql().QueryList<data::TProduct>("select * from TProduct where enter_id = ?", {brand.id}).at(0);
    // Deleting a single stone makes the brand incomplete, so the button comes back.
    net::DeleteStones({one.id});
    ASSERT_TRUE(Until([&] { return Child(card(), u"DownloadBtn")->isVisible(); }));
    EXPECT_EQ(Caption(card()), "全部下载") << "not an update";

    Open<models::DeleteCenterSignal2Cmd>(2);
    const auto gone = [&] { return Card(ui::DeleteEnterpriseUI(), brand.name); };
    ASSERT_TRUE(Until([&] { return gone() != nullptr; }));
    Look("delete-brands");
    Tap(Child(gone(), u"DownloadBtn"));
    ASSERT_TRUE(Until([&] { return gone() == nullptr; }));
    // After a deletion by the user _down is -1, which differs from the 1 of a complete brand.
    EXPECT_EQ(Row(brand.name)._down, -1);
}

TEST_F(CentresTest, FitsAWidePhone) {
    Resize({2400, 1080});
    Open<models::DownloadCenterSignal2Cmd>(1);
    StoneList(ui::DownloadStoneUI());
    Look("download-centre-phone");
    Open<models::DownloadCenterSignal2Cmd>(2);
    ASSERT_TRUE(Until([&] { return Card(ui::DownloadEnterpriseUI(), "椿屿石艺") != nullptr; }));
    Look("download-brands-phone");
    // On the wide screen the password dialog and the brand's page are opened on top of the centre,
    // without closing it first.
    Events::Broadcast(models::EnterpriseUnlockResquest, Row("椿屿石艺"), models::EnterpriseOpenDetail);
    Look("brand-password-phone");
    Events::Broadcast(models::EnterpriseOpenDetail, Row("砚霁石业"));
    auto list = Child<ui::CellList>(View(ui::EnterpriseDetailUI()), u"ProductScrollView");
    ASSERT_TRUE(Until([&] { return list->Total() > 0; }));
    Look("brand-phone");
}

TEST_F(CentresTest, CancelledTransfersFreeTheCard) {
    const data::TEnterprise brand = Row("鹿渚岩板");
    // The stall keeps the transfers in the queue long enough to abort them halfway.
    server.Add({.path = "downloadenterprod", .times = 0, .stall = 50});
    Open<models::DownloadCenterSignal2Cmd>(2);
    const auto card = [&] { return Card(ui::DownloadEnterpriseUI(), brand.name); };
    ASSERT_TRUE(Until([&] { return card() != nullptr; }));
    Tap(Child(card(), u"DownloadBtn"));
    // More than one transfer has to be queued, so that the abort hits waiting ones as well as a
    // running one.
    ASSERT_TRUE(Until([] { return ProductDownloader::Instance().TotalCount() > 1; }));
    ProductDownloader::Instance().AbortAll();
    // The card must offer the download again; if it missed the abort it would say "下载中" for good.
    EXPECT_TRUE(Until([&] { return Caption(card()) == "全部下载"; }));
}

TEST_F(CentresTest, ABrandGoesOnWhenTheNetworkIsBack) {
    SignIn();
    const data::TEnterprise brand = Row("鹿渚岩板");
    int failures = 0;
    // Counts failed arrivals from here on, through both halves of the test.
    net::Follow(&context, DownloadType::Product,
                [&](const QStringList&, net::Arrival now) { failures += now == net::Arrival::Failed; });
    server.Add({.path = "downloadenterprod", .times = 0, .stall = 1000});
    Open<models::DownloadCenterSignal2Cmd>(2);
    const auto card = [&] { return Card(ui::DownloadEnterpriseUI(), brand.name); };
    ASSERT_TRUE(Until([&] { return card() != nullptr; }));
    Tap(Child(card(), u"DownloadBtn"));
    // Several stones have to be under way before the network goes, or the break would hit an idle
    // queue.
    ASSERT_TRUE(Until([&] { return server.Calls("downloadenterprod").size() > 2; }));
    Device::Override("reachability", "none");
    // The pause gives the transfers time to give up. A break in the network must not count as a
    // failure: the card goes on saying "下载中", and no stone is reported as failed.
    Pass(15);
    EXPECT_EQ(Caption(card()), "下载中");
    server.ClearFaults();
    Device::Override("reachability", {});
    ASSERT_TRUE(Loaded());
    EXPECT_EQ(failures, 0);
    EXPECT_EQ(Row(brand.name)._down, 1);

    // A refusal is told once, however many stones the brand has.
    Sql().Execute("update TProduct set _is_down = 0 where enter_id = ?", {brand.id});
    server.Add({.path = "downloadenterprod", .times = 0, .status = 404});
    int notices = 0;
    net::Follow(&context, DownloadType::Product, [&](const QStringList&, net::Arrival) {
        // Each arrival collects the notices shown by then and removes them, so a notice is counted
        // once and a second one would be seen.
        for (; auto* notice = FirstOfType<ui::Tips>(TestStage().Overlay()); ++notices) Destroy(notice);
    });
    Events::Broadcast(models::EnterpriseDownloadAllRequest, brand);
    // The count was still 0 above, so more than one failure means several stones were refused in
    // this half, against a single notice.
    ASSERT_TRUE(Until([&] { return failures > 1; }) && Loaded());
    EXPECT_EQ(notices, 1);
}

TEST_F(CentresTest, EachTabHearsOfTheOthersDownloads) {
    SignIn();
    const data::TEnterprise brand = Row("鹿渚岩板");
    QStringList ids;
    for (const auto& stone :
         Sql().QueryProductList(QStringLiteral("select * from TProduct where enter_id = '%1'").arg(brand.id)))
        ids << stone.id;
    // With one stone, a part and the whole of the brand would be the same.
    ASSERT_GT(ids.size(), 1);
    Open<models::DownloadCenterSignal2Cmd>(2);
    const auto card = [&] { return Card(ui::DownloadEnterpriseUI(), brand.name); };
    ASSERT_TRUE(Until([&] { return card() && Caption(card()) == "全部下载"; }));
    // Holds back the packages, so that the state in between lasts until ClearFaults.
    server.Add({.path = ".zip", .times = 0, .delay = -1});
    // The stones are asked for one by one, outside the brands' tab, and the card has to notice
    // that they make up its brand.
    net::FetchStones(&context, ids, net::Catalogue::General);
    EXPECT_TRUE(Until([&] { return Caption(card()) == "下载中"; }));
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return !Child(card(), u"DownloadBtn")->isVisible(); }));

    Sql().Execute("update TProduct set _is_down = 0 where enter_id = ?", {brand.id});
    Press(View(ui::DownloadPageUI()), u"TopTool/Button_return");
    Pass(0.1);
    Open<models::DownloadCenterSignal2Cmd>(1);
    auto list = StoneList(ui::DownloadStoneUI());
    ASSERT_TRUE(list->Stones()->Ids().contains(ids[0]));
    // Now the other way round: the whole brand is requested while the tab with single stones is
    // open, and its stones must leave that list as they arrive.
    Events::Broadcast(models::EnterpriseDownloadAllRequest, brand);
    EXPECT_TRUE(Until(
        [&] {
            return std::none_of(ids.begin(), ids.end(),
                                [&](const QString& id) { return list->Stones()->Ids().contains(id); });
        },
        30));
}

// The library of a tool leads to the centres.
TEST_F(CentresTest, AToolStaysOpenBelow) {
    const ui::StoneLandscapeDetailUI tool;  // on the layer of the tools' editors
    ui::ViewManager::Instance().Open(tool);
    Open<models::DownloadCenterSignal2Cmd>(2);
    Events::Broadcast(models::EnterpriseUnlockResquest, Row("椿屿石艺"), models::EnterpriseOpenDetail);
    EXPECT_TRUE(View(ui::DownloadEnterpriseUI()) && View(ui::DownloadEnterpriseUnlockUI()));
    Press(View(ui::DownloadEnterpriseUnlockUI()), u"Frame/Cancel");
    // The delete centre takes the place of the download centre, so a single press on return leads
    // back to the tool, not to the centre before.
    Press(View(ui::DownloadPageUI()), u"DeleteBtn");
    EXPECT_TRUE(View(ui::DeleteStoneUI()));
    Press(View(ui::DeletePageUI()), u"TopTool/Button_return");
    EXPECT_FALSE(View(ui::DeletePageUI()) || View(ui::DownloadPageUI()));
    EXPECT_TRUE(View(tool));
}

TEST_F(CentresTest, SomeStonesOfThePageBelow) {
    Sql().Execute("update TProduct set _is_down = 0");
    Sql().Execute("update TProduct set _is_down = 1 where id = '5202'");
    ui::ViewManager::Instance().Open(ui::StoneBatchDownUI(QStringList{"5201", "5202", "5204"}));
    auto page = static_cast<catalogue::StoneBatchDownView*>(View(ui::StoneBatchDownUI()));
    // Of the three stones asked for, 5202 is here already, so the page offers two.
    ASSERT_TRUE(Until([&] { return page->Stones()->Ids().size() == 2; }));
    page->Stones()->Select({"5201", "5204"});
    Look("batch-download");
    // The page still lists 5204, but its download must be skipped. With 5201 refused, only that
    // one is left over and stays selected for another try.
    Sql().Execute("update TProduct set _is_down = 1 where id = '5204'");  // it has come by itself
    auto start = Child<UIButton>(page, u"TopMenu/DownBatchBtn");
    server.Add({.path = "5201.zip", .times = 0, .status = 404});
    Tap(start);
    EXPECT_TRUE(start->Busy());
    ASSERT_TRUE(Until([&] { return !start->Busy(); })) << "what has failed can be asked for again";
    EXPECT_EQ(page->Stones()->Selected(), QStringList("5201"));
    server.ClearFaults();

    // While one stone is on its way, the user can ask for another.
    Sql().Execute("update TProduct set _is_down = 0 where id = '5202'");
    page->Stones()->Show(QStringList{"5201", "5202"});
    server.Add({.path = ".zip", .times = 0, .delay = -1});
    Tap(start);
    // The button is busy while the whole selection is on its way. Adding 5202, which nobody has
    // asked for yet, frees it, and the next tap makes it busy again.
    EXPECT_TRUE(start->Busy());
    page->Stones()->Select({"5201", "5202"});
    EXPECT_FALSE(start->Busy());
    Tap(start);
    EXPECT_TRUE(start->Busy());
    EXPECT_TRUE(Until([] { return net::IsAwaited(DownloadType::Product, "5202"); }));
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return page->Stones()->Ids().isEmpty(); }));
}

// Another queue would have brought the stone, and gives it up.
TEST_F(CentresTest, AStoneThatWouldHaveComeByItselfIsOnItsWayOnceItIsAskedFor) {
    Sql().Execute("update TProduct set _is_down = 0");
    server.Add({.path = ".zip", .times = 0, .delay = -1});
    const auto byItself = std::make_shared<net::ProductDownloadTask>(*Sql().GetProductById("5201"));
    // Set before the task is queued, as it marks a download nobody has asked for.
    byItself->ByItself = true;
    net::EnterpriseDownloader::Instance().AddDownloadTask(byItself);
    ui::ViewManager::Instance().Open(ui::StoneBatchDownUI(QStringList{"5201"}));
    auto page = static_cast<catalogue::StoneBatchDownView*>(View(ui::StoneBatchDownUI()));
    ASSERT_TRUE(Until([&] { return page->Stones()->Ids().size() == 1; }));
    page->Stones()->Select({"5201"});
    auto start = Child<UIButton>(page, u"TopMenu/DownBatchBtn");
    // Although the stone waits in another queue, the page treats it as not asked for and leaves
    // the button free.
    EXPECT_FALSE(start->Busy());
    Tap(start);
    // The tap turns it into a stone the user waits for, although its package is still held back.
    ASSERT_TRUE(Until([] { return net::IsAwaited(DownloadType::Product, "5201"); }));
    EXPECT_TRUE(start->Busy());
    server.ClearFaults();
    EXPECT_TRUE(Until([&] { return page->Stones()->Ids().isEmpty(); }));
}

TEST_F(CentresTest, ABrandsStonesGoOntoAPhoto) {
    QStringList opened;
    engine::Inject<models::DiyOpenSignal2Cmd>()->AddListener(&context, [&](const QString& what) { opened << what; });
    engine::Inject<models::SceneQuitSignal2Cmd>()->AddListener(&context, [&] { opened << "left"; });
    const data::TEnterprise brand = Row("鹿渚岩板");
    Events::Broadcast(models::EnterpriseOpenProductDownload, brand);
    // Outside a room the page opens at once, with tab 2, the one for brands.
    EXPECT_EQ(opened.join(' '), "2");

    // A user in a room is asked before the work there is lost.
    util::AppConst::InScene = true;
    for (const char* answer : {"UnConfirm", "Confirm"}) {
        // Cleared in each round, so the last check sees only what the final answer has caused.
        opened.clear();
        Events::Broadcast(models::EnterpriseOpenProductDownload, brand);
        EXPECT_EQ(opened.join(' '), "");
        Answer(answer);
    }
    // The flag is static and outlives the test, so it is put back before the next one runs.
    util::AppConst::InScene = false;
    // The room has to be left before the other page opens, so the order of the two signals counts.
    EXPECT_EQ(opened.join(' '), "left 2");
}
