/*
 * Opens rooms of the sample world and checks the pages that the catalogue lays over them: stone
 * details, own stones, paintings, furniture and the brand tab. Most detail pages are reached by
 * broadcasting a board, as a tag in the room does, and an unknown board leads to a message box
 * instead. Several tests change the database or a stored record first, and this has to happen
 * before the room or tab that reads it is opened. Boxes are answered and given a moment to close
 * before the next step.
 */
#include "catalogue/Register.h"
#include "catalogue/stones/ItemSupplier.h"
#include "engine/platform/Device.h"
#include "models/SceneSignals.h"
#include "models/StonePageModel.h"
#include "models/StoneSignals.h"
#include "net/StonePackages.h"
#include "scene_materials/Library.h"
#include "testing/Keyboard.h"
#include "util/AppConst.h"
#include "util/Gps.h"
#include "util/TimeUtil.h"

using namespace engine;
using records::ApplyBoard;

namespace {

// The pages that the catalogue shows in an open room of the sample world.
class RoomPagesTest : public StoneLibrary {
 protected:
    RoomPagesTest() {
        catalogue::BindStones(context);
        catalogue::BindBrands(context);
        catalogue::BindRoom(context);
        Resize({2048, 1536});
        SignIn();
    }
    // The view manager is a singleton that outlives the fixture, so a menu left open would still
    // be there in the next test.
    ~RoomPagesTest() override { ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI()); }
    static void Ask(const ApplyBoard& board) { Events::Broadcast(models::ShowProductHot, board); }
    // Asks for the stone of each surface until the catalogue knows one, and returns its page.
    ui::BaseView* AskForAny() {
        for (scene::ReviseMesh* surface : Manager().Surfaces()) {
            Ask(surface->Board());
            // A box means that the catalogue does not know this stone, so it is answered and the
            // next surface is tried. Without a box the request was accepted.
            if (!Box()) break;
            Answer();
            Pass(0.3);
        }
        // Can be null although a request was accepted, as in a furniture room, where a different
        // page opens. That test ignores the result and looks for the other view.
        return View(ui::StoneSmallDetailUI());
    }
    Inject<models::IStonePageModel> rows;
};

}  // namespace

TEST_F(RoomPagesTest, ATagTellsWhatLiesThere) {
    // Five decimals matter here: a step of 0.00001 degrees of latitude is about 1.1 metres, and
    // the request must carry the longitude unrounded.
    Device::Override("location", QVariantMap{{"latitude", 24.71234}, {"longitude", 118.43217}});
    util::GPS::Instance().StartGPS();
    // Changes the supplier's area before the room opens, so that its row below is owed to the
    // server's answer.
    Sql().Execute("update TProductSupplier set area_id = '3' where name = '浅溪石材云浮仓'");
    Open("1001");
    ui::BaseView* page = AskForAny();
    ASSERT_TRUE(page);
    EXPECT_TRUE(models::ViewLock::IsHeld());
    // Waits for the request before the position is withdrawn further down. Exactly one request may
    // have been made.
    ASSERT_TRUE(Until([&] { return server.Calls("getproductnearbysuppliers").size() == 1; }));
    EXPECT_EQ(server.Calls("getproductnearbysuppliers")[0]["longitude"], "118.43217") << "to the metre";
    Device::Override("location", {});
    EXPECT_EQ(Child(page, u"Frame/Left/Viewport/Content/ProductDetail/ColorText")->property("text"), "白色");
    // Joins the names of the rows into one string, so a single comparison catches a missing,
    // doubled or misplaced supplier.
    const auto suppliers = [page] {
        QStringList names;
        for (auto* row : page->findChildren<catalogue::ItemSupplier*>()) names << GetText(row, u"Background/Name");
        return names.join(' ');
    };
    EXPECT_TRUE(Until([&] { return suppliers().contains("浅溪石材云浮仓"); })) << "the server told of it";
    EXPECT_EQ(suppliers(), "砚霁石业水头展厅 浅溪石材云浮仓") << "each of them once";
    Pass(0.5);
    testing_ui::Look("room-product");
    Tap(Child(page, u"Frame/Close"));
    EXPECT_FALSE(View(ui::StoneSmallDetailUI()));
    // The lock is released slightly after the page is gone, hence the short wait.
    Pass(0.1);
    EXPECT_FALSE(models::ViewLock::IsHeld());

    // The same unknown id is asked for twice, and the origin of the board alone decides which
    // message appears.
    const std::pair<records::BoardOrigin, const char*> lost[] = {{records::BoardOrigin::COMMON, "品种信息丢失"},
                                                                 {records::BoardOrigin::CUSTOMIZE, "此产品没有详情！"}};
    for (const auto& [origin, message] : lost) {
        ApplyBoard board;
        board.id = "gone";
        board.origin = origin;
        Ask(board);
        EXPECT_EQ(Message(), message);
        Answer();
        Pass(0.3);
        EXPECT_FALSE(View(ui::StoneSmallDetailUI()));
    }
}

TEST_F(RoomPagesTest, StonesOfOnesOwnHaveNoSuppliers) {
    // The time stamp is in seconds and stands for 03:46:40 UTC on 15 November 2023. The date
    // expected below therefore holds in UTC and in zones to the east of it, up to twenty hours
    // ahead.
    PutOwn("77", "老宅青石", "大理石", "5", 1700020000);
    Open("1001");
    ApplyBoard board;
    board.id = "77";
    board.origin = records::BoardOrigin::CUSTOMIZE;
    Ask(board);
    ui::BaseView* page = View(ui::StoneSmallDetailUI());
    ASSERT_TRUE(page);
    EXPECT_EQ(GetText(page, u"Frame/Left/Viewport/Content/ProductDetail/TimeText"), "2023-11-15");
    // The nearby suppliers must not even be requested for a stone of one's own.
    EXPECT_TRUE(server.Calls("getproductnearbysuppliers").empty());
    testing_ui::Look("room-own-product");
}

TEST_F(RoomPagesTest, APaintingTellsItsPriceAndHowToBookIt) {
    Open("1001");
    const auto paintings = rows->GetStoneAllList({.enter = 0, .landscape = 1});
    ASSERT_TRUE(Until([&] { return paintings.Done(); }));
    data::TProduct painting = rows->GetStoneProduct(paintings.Value().at(0));
    // The odd half shows both parts of the format: 12800.5 becomes 12,800.50, with a thousands
    // separator and two decimals.
    painting.price = 12800.5;
    // Without a video the button below has to answer with a message.
    painting.video.clear();
    ui::ViewManager::Instance().Open(ui::HotSpotSSHDetailsViewUI(painting));
    ui::BaseView* page = View(ui::HotSpotSSHDetailsViewUI());
    ASSERT_TRUE(page);
    const auto fact = [page](const char* name) {
        return GetText(page, QStringLiteral("Frame/Left/Viewport/Content/ProductDetail/%1").arg(QLatin1String(name)));
    };
    EXPECT_EQ(fact("Price"), "￥12,800.50");
    EXPECT_EQ(fact("Order"), "");
    // A response for another product must leave the order line alone. The same response with the
    // painting's own id then fills it.
    Events::Broadcast(models::ProductOrderResponse, QStringLiteral("another"),
                      int(util::TimeUtil::GetTimeStamp(true)) + 5000);
    EXPECT_EQ(fact("Order"), "");
    Events::Broadcast(models::ProductOrderResponse, painting.id, int(util::TimeUtil::GetTimeStamp(true)) + 5000);
    // The rest of the text is remaining time that runs down, so the beginning alone is compared.
    EXPECT_TRUE(fact("Order").startsWith("剩余 ")) << fact("Order").toStdString();
    testing_ui::Look("room-painting");
    Press(page, u"Frame/Right/Viewport/Content/Button_Video");
    EXPECT_EQ(Message(), "暂无视频");
    // The box has to go before the next button can be pressed.
    Answer();
    Press(page, u"Frame/Right/Viewport/Content/Button_Order");
    EXPECT_TRUE(View(ui::StoneOrderContactUI()));
}

TEST_F(RoomPagesTest, APieceOfFurnitureIsShownAsItStandsThere) {
    // The company of the room decides which page a tag opens: with 16 it is the stone page, with
    // 15 the furniture page. The room is left and opened again after the second update, so that
    // the new value is read.
    Sql().Execute("update TScene set company_id = 16 where id = 1010");
    Open("1010");
    EXPECT_TRUE(AskForAny()) << "another brand shows its stones";
    Dispatch<models::SceneQuitSignal2Cmd>();
    Sql().Execute("update TScene set company_id = 15 where id = 1010");
    Open("1010");
    AskForAny();
    // This page does not appear at once, unlike the stone page, so the test waits for it.
    ASSERT_TRUE(Until([] { return View(ui::StoneFurnitureSmallDetailUI()); }));
    EXPECT_TRUE(QDir(Device::AlbumPath()).entryList(QDir::Files).isEmpty()) << "the picture is for the page alone";
    ui::BaseView* page = View(ui::StoneFurnitureSmallDetailUI());
    EXPECT_EQ(GetText(page, u"Frame/Name"), Manager().Scene().name);
    EXPECT_EQ(Child(page, u"Frame/Left/Viewport/Content/ProductDetail/Name")->property("text"), Manager().Scene().sn);
    // The expected text consists of the stones of the table's own two surfaces, joined by two
    // spaces.
    const QStringList stones{Surface("Table_Top")->Board().name, Surface("Table_Legs")->Board().name};
    EXPECT_EQ(Child(page, u"Frame/Left/Viewport/Content/ProductDetail/AddressText")->property("text"),
              stones.join("  "))
        << "not that of the wall behind it";
    testing_ui::Look("room-furniture");
}

TEST_F(RoomPagesTest, TheBrandThatSomebodyChoseIsRemembered) {
    Open("1001");
    // Clears the remembered choice before the tab opens, so that it starts with no brand chosen.
    util::AppConst::EnterpriseSelectionRecord = QString();
    const auto brands = rows->EnterpriseList();
    const auto open =
        std::find_if(brands.begin(), brands.end(), [](const auto& brand) { return brand.is_encrypted != 1; });
    ASSERT_TRUE(open != brands.end());
    // Sets the mark for the stones of this brand, whose grid is counted straight after the choice,
    // without waiting for downloads.
    Sql().Execute("update TProduct set _is_down = 1 where enter_id = ?", {open->id});
    ui::BaseView* tab = Tab(ui::EnterpriseProductViewUI());
    EXPECT_FALSE(tab->property("chosen").toBool());
    EXPECT_FALSE(Child(tab, u"Library")->isVisible());
    testing_ui::Look("room-no-brand");
    // With no brand chosen, news about downloaded stones must pass without a message.
    Events::Broadcast(models::DownloadedStonesChanged);
    EXPECT_FALSE(Box());

    auto list = Child<Dropdown>(tab, u"UIDropDown_Etprise");
    list->Choose(int(list->Options().indexOf(open->name)));
    EXPECT_EQ(util::AppConst::EnterpriseSelectionRecord(), open->id);
    const int all = Grid(tab)->Count();
    EXPECT_GT(all, 0);
    // The first colour has to narrow the grid, so the brand needs stones that do not have it.
    Tap(Child<ToggleGroup>(tab, u"Library/HotColorGroup")->Toggles().front());
    EXPECT_LT(Grid(tab)->Count(), all);
    testing_ui::Look("room-brand-colour");

    Tab(ui::CommonProductViewUI());
    // Switching to another tab and back makes the page read the remembered brand again.
    EXPECT_EQ(Child<Dropdown>(Tab(ui::EnterpriseProductViewUI()), u"UIDropDown_Etprise")->Current(), open->name);

    // A room of the furniture zone has one brand. Once it was left, such as for the house designer, any can be chosen.
    data::TScene room = Manager().Scene();
    // Works on a copy of the scene and hands it back with the same surfaces, so the page it
    // belongs to is all that changes.
    room._usePage = int(records::EScenePage::CustomFurniture);
    Manager().Init(room, Manager().Surfaces());
    for (const bool isOpen : {true, false}) {
        util::AppConst::InScene = isOpen;
        // The tab is left and entered again in each round, so that it takes up the new flag. While
        // the room is open the dropdown is locked, and once it was left it can be used.
        Tab(ui::CommonProductViewUI());
        EXPECT_EQ(Child<Dropdown>(Tab(ui::EnterpriseProductViewUI()), u"UIDropDown_Etprise")->Interactable(), !isOpen);
    }
}

TEST_F(RoomPagesTest, ALockedBrandOpensWithItsPassword) {
    Open("1001");
    const auto brands = rows->EnterpriseList();
    const auto locked =
        std::find_if(brands.begin(), brands.end(), [](const auto& brand) { return brand.name == u"椿屿石艺"; });
    ASSERT_TRUE(locked != brands.end() && locked->is_encrypted == 1);
    // Collects the brand's stones so that they can be deleted. A filled grid at the end then shows
    // that they were fetched again.
    QStringList stones;
    for (const auto& row : Sql().QueryList<data::SqliMode>("select id from TProduct where enter_id = ?", {locked->id}))
        stones << row.id;
    const auto deleted = net::DeleteStones(stones);  // the right password fetches them although they were deleted
    ASSERT_TRUE(Until([&] { return deleted.Done(); }));
    // Makes the tab open on the locked brand without going through the dropdown.
    util::AppConst::EnterpriseSelectionRecord = locked->id;
    ui::BaseView* tab = Tab(ui::EnterpriseProductViewUI());
    ASSERT_TRUE(tab);
    EXPECT_TRUE(tab->property("locked").toBool());
    testing_ui::Look("room-brand-locked");
    // A low window leaves little room above the keyboard, and the password field must stay in
    // sight there.
    Resize({2000, 900});
    testing_ui::ExpectInSightWhileWriting(Child(tab, u"UnLock/Password"));
    Resize({2048, 1536});
    const auto unlock = [&](const char* password) {
        Write(tab, u"UnLock/Password", password);
        Press(tab, u"UnLock/Submit");
    };
    // The wrong password has to show up as an error on the field itself, and the next try goes
    // through the same form.
    unlock("1234");
    EXPECT_TRUE(Until([&] { return !Child<UIInput>(tab, u"UnLock/Password")->Error().isEmpty(); }));
    unlock("888888");
    EXPECT_TRUE(Until([&] { return !tab->property("locked").toBool(); }));
    // Both parts are needed, as a progress of 0 alone would also fit a grid that is still empty.
    EXPECT_TRUE(Until([&] { return Grid(tab)->Count() > 0 && tab->property("progress").toInt() == 0; }));
    testing_ui::Look("room-brand");
}
