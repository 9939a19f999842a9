#include "Stones.h"
#include "catalogue/stones/Brands.h"
#include "catalogue/stones/Favourites.h"
#include "catalogue/stones/StoneAllView.h"
#include "catalogue/stones/StoneCollectAllView.h"
#include "catalogue/stones/StoneNewView.h"
#include "catalogue/stones/StoneOrderSelfView.h"
#include "catalogue/stones/StoneProductDetailView.h"
#include "data/Category.h"
#include "engine/ui/ScrollArea.h"
#include "models/StoneSignals.h"
#include "models/ViewerSignals.h"
#include "net/StonePackages.h"
#include "records/OrderData.h"
#include "records/VideoData.h"
#include "scene/Register.h"
#include "scene/library/ItemScene.h"
#include "ui/LayoutControl.h"
#include "util/FileUtil.h"
#include "util/UserDataModel.h"
#include "util/Util.h"

using namespace engine;
using records::MainMenuType;

namespace {

const QString kStone = QStringLiteral("5201");

class StonePagesTest : public StoneTest {
 protected:
    catalogue::StoneAllView* OpenTab() {
        Menu(MainMenuType::STONE);
        auto* page = static_cast<catalogue::StoneAllView*>(View(ui::StoneAllUI()));
        EXPECT_TRUE(Until([&] { return !page->Stones()->Ids().isEmpty() && TypeBar(page)->Selected() == 0; }));
        Pass(0.1);
        return page;
    }
    static ui::MenuBar* TypeBar(QQuickItem* page) {
        return Child<ui::MenuBar>(page, u"ProductScrollView/FilterPanel/Type");
    }
    static void Choose(QQuickItem* page, const char* bar, int entry) {
        Tap(Child(page, QStringLiteral("ProductScrollView/FilterPanel/%1").arg(bar))->findChildren<UIToggle*>()[entry]);
    }
    QStringList Ids(const models::StoneQuery& query) {
        const auto found = rows->GetFilterStoneAllList(query);
        EXPECT_TRUE(Until([&] { return found.Done(); }));
        return found.Value();
    }
    ui::BaseView* OpenStone(const QString& id) {
        data::TProduct stone = rows->GetStoneProduct(id);
        EXPECT_FALSE(stone.id.isEmpty());
        Events::Broadcast(models::OpenProductDetail, stone);
        ui::BaseView* page = View(ui::StoneProductDetailUI());
        EXPECT_TRUE(page && Until([&] { return Part(page, "StonePanel")->isVisible(); }));
        return page;
    }
    static QQuickItem* Part(QQuickItem* page, const char* path) {
        return Child(page, QStringLiteral("ScrollView/Viewport/Content/%1").arg(path));
    }
    static void Scroll(QQuickItem* page, double to) {
        Child<ScrollArea>(page, u"ScrollView")->SetPosition(to);
        Pass(1.2);
    }
    // Scrolls until a part of the page is in the middle, and taps it.
    static void TapPart(QQuickItem* page, const char* path,
                        std::source_location line = std::source_location::current()) {
        const auto scroll = Child<ScrollArea>(page, u"ScrollView");
        QQuickItem* part = Part(page, path);
        if (part) Scroll(page, scroll->Position() + part->mapToItem(scroll, {}).y() - scroll->height() / 2);
        Tap(part, line);
    }
};

}  // namespace

TEST_F(StonePagesTest, TheTabShowsWhatItsOptionsChoose) {
    SignIn();
    auto* page = OpenTab();
    testing_ui::Look("stones-tab");
    for (const QString& id : page->Stones()->Ids()) EXPECT_NE(rows->GetStoneProduct(id).category_id, data::kGranite);
    EXPECT_FALSE(Box());
    const data::TDict type = rows->GetStoneTypeList()[1], color = rows->GetStoneColorList()[1];
    Choose(page, "Type", 1);
    Choose(page, "Color", 1);
    const QStringList wanted = Ids({.type = type, .color = color, .enter = 0});
    EXPECT_FALSE(wanted.isEmpty());
    EXPECT_TRUE(Until([&] { return page->Stones()->Ids() == wanted; }));
    testing_ui::Look("stones-tab-filtered");

    Tap(Child(page, u"ProductScrollView/FilterPanel/Collect"));
    EXPECT_TRUE(Until([&] { return page->Stones()->Ids().isEmpty(); }));
    testing_ui::Look("stones-tab-empty");
}

TEST_F(StonePagesTest, TheTabOnAPhone) {
    Resize({2400, 1080});
    SignIn();
    auto* page = OpenTab();
    EXPECT_TRUE(page->isVisible());
    testing_ui::Look("stones-tab-phone");
    const auto y = [&](QStringView bar) {
        return Child(page, QStringLiteral("ProductScrollView/FilterPanel/%1").arg(bar))->mapToItem(page, {}).y();
    };
    EXPECT_EQ(y(u"Type"), y(u"Color"));
    Tap(Child(page, u"ProductScrollView/FilterPanel/Unfold"));
    Pass(0.1);
    EXPECT_LT(y(u"Type"), y(u"Color"));
}

TEST_F(StonePagesTest, GuestsSeeAHundredStonesAndAreAskedToSignInAtTheirEnd) {
    SignIn(Guest);
    auto* page = OpenTab();
    EXPECT_LE(page->Stones()->Ids().size(), 100);
    EXPECT_TRUE(FirstOfType<ui::Tips>(TestStage().Overlay()));
    EXPECT_FALSE(Box());
    auto list = Child<ScrollArea>(page, u"ProductScrollView");
    list->SetPosition(list->ContentLength());
    Pass(0.1);
    EXPECT_TRUE(Box());
    ui::ViewManager::Instance().Close(page);
    Pass(0.1);
    EXPECT_FALSE(FirstOfType<ui::Tips>(TestStage().Overlay())) << "it tells of that list";
}

TEST_F(StonePagesTest, AHeartIsSetAtOnceAndGoesBackWhenTheServerRefuses) {
    SignIn();
    auto* page = OpenTab();
    const QString id = page->Stones()->Ids()[2], other = page->Stones()->Ids()[1];
    const auto heart = [&](QQuickItem* on, const QString& of) { Tap(Child(Cell(on, of), u"Bottom/CollectBtn")); };

    server.Add({.path = "productcollect", .delay = -1, .refusal = "收藏已满"});
    heart(page, other);
    EXPECT_TRUE(Liked(Cell(page, other)));
    ASSERT_TRUE(Until([&] { return server.Calls("productcollect").size() == 1; }));
    heart(page, id);  // while the first, which will be refused, is under way
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return Box(); }));
    EXPECT_EQ(Message(), "收藏已满");
    Answer();
    EXPECT_TRUE(Until([&] { return rows->GetStoneProduct(id)._is_collect; }));
    EXPECT_TRUE(Liked(Cell(page, id)));
    EXPECT_FALSE(Liked(Cell(page, other)));
    EXPECT_FALSE(rows->GetStoneProduct(other)._is_collect);
    EXPECT_TRUE(rows->GetStoneProduct(id)._is_collect);

    Tap(Child(page, u"CollectBtn"));
    auto* favourites = static_cast<catalogue::StoneCollectAllView*>(View(ui::StoneCollectAllUI()));
    ASSERT_TRUE(favourites && Until([&] { return favourites->Stones()->Ids() == QStringList(id); }));
    Pass(0.1);
    testing_ui::Look("stones-favourites");
    heart(favourites, id);
    EXPECT_TRUE(Until([&] { return favourites->Stones()->Ids().isEmpty(); }));
    testing_ui::Look("stones-favourites-empty");
    Tap(Child(favourites, u"BackBtn"));
    EXPECT_TRUE(page->isVisible());
    EXPECT_FALSE(Liked(Cell(page, id)));
}

TEST_F(StonePagesTest, TheLastWishCountsHoweverLateTheFirstIsAnswered) {
    SignIn();
    QList<int> told;
    Events::Add(models::ProductCollectionResponse, &context, [&told](QString, int heart) { told << heart; });
    server.Add({.path = "productcollect", .delay = 300});
    for (const int heart : {1, 0})
        Dispatch<models::StoneCollectSignal2Cmd>(records::StoneCollectRequestData{kStone, heart});
    ASSERT_TRUE(Until([&] { return !told.isEmpty(); }));
    Pass(0.5);
    EXPECT_EQ(told, QList{0});
    EXPECT_EQ(server.Calls("productcollect").back()["collect"], "0");
    EXPECT_FALSE(rows->GetStoneProduct(kStone)._is_collect);
}

// Paintings and small stones have hearts like all others.
TEST_F(StonePagesTest, WhateverHasAHeartIsAFavourite) {
    SignIn();
    for (const auto& [ui, ofBrands] :
         {std::pair<ui::BaseUI, int>(ui::StoneCollectAllUI(), 0), {ui::StoneCollectEnterpriseUI(), 1}}) {
        QStringList liked = Ids({.enter = ofBrands, .limit = 3});
        ASSERT_EQ(liked.size(), 3);
        Sql().Execute("update TProduct set category_id = '3' where id in (?, ?)", {liked[0], liked[1]});
        Sql().Execute("update TProduct set stone_pitcture = 1 where id = ?", {liked[1]});
        for (const QString& id : liked)
            Dispatch<models::StoneCollectSignal2Cmd>(records::StoneCollectRequestData{id, 1});
        for (const QString& id : liked) ASSERT_TRUE(Until([&] { return rows->GetStoneProduct(id)._is_collect; }));
        ui::ViewManager::Instance().Open(ui);
        const auto* page = static_cast<catalogue::StoneCollectAllView*>(View(ui));
        EXPECT_TRUE(Until([&] { return page->Stones()->Ids().size() == 3; })) << ofBrands;
        for (const QString& id : liked) EXPECT_TRUE(page->Stones()->Ids().contains(id)) << ofBrands;
    }
}

TEST_F(StonePagesTest, FavouritesComeBackAfterSigningIn) {
    struct Step : engine::Signal<> {};
    SignIn();
    Dispatch<models::StoneCollectSignal2Cmd>(records::StoneCollectRequestData{kStone, 1});
    const auto liked = [this] { return rows->GetStoneProduct(kStone)._is_collect; };
    ASSERT_TRUE(Until(liked));
    model->Clear();
    ASSERT_TRUE(Until([&] { return !liked(); }));
    context.BindSequence<Step, catalogue::StoneCollectListCmd>();
    // On a slow line, the page of favourites may be open already.
    ui::ViewManager::Instance().Open(ui::StoneCollectAllUI());
    const auto* page = static_cast<catalogue::StoneCollectAllView*>(View(ui::StoneCollectAllUI()));
    Pass(0.2);
    Dispatch<Step>();
    EXPECT_TRUE(Until(liked));
    EXPECT_TRUE(Until([&] { return page->Stones()->Ids().contains(kStone); }));
}

TEST_F(StonePagesTest, AStoneHasAPageOfItsOwn) {
    SignIn();
    ui::BaseView* page = OpenStone(kStone);
    Pass(0.1);
    testing_ui::Look("stone-page");
    EXPECT_EQ(GetText(page, u"ScrollView/Viewport/Content/ProductDetail/Name/Text"),
              rows->GetStoneProduct(kStone).name);
    // When texts scroll under the button that leads back, a bar appears behind it.
    EXPECT_FALSE(Child(page, u"TopMenu")->property("shown").toBool());
    Scroll(page, Part(page, "ProductDetail")->y() - 50);
    EXPECT_TRUE(Child(page, u"TopMenu")->property("shown").toBool());
    Scroll(page, Part(page, "ProductPanel")->y() - 104);
    testing_ui::Look("stone-page-pictures");
    Scroll(page, Part(page, "ScenePanel")->y() - 104);
    testing_ui::Look("stone-page-scenes");
    const auto room = FirstOfType<scene::ItemScene>(Part(page, "ScenePanel/Grid"));
    EXPECT_TRUE(room && room->GetId() == "1001") << "it lies there";

    // Brands offer stones of the same name, so the cells tell the brand.
    QStringList shown;
    for (QQuickItem* cell : Part(page, "StonePanel/Grid")->findChildren<catalogue::ItemStoneProduct*>())
        shown << GetText(cell, u"Bottom/Name/Text") + GetText(cell, u"Bottom/Supplier");
    EXPECT_EQ(shown.removeDuplicates(), 0) << shown.join(' ').toStdString();
    EXPECT_EQ(shown.size(), 10) << "the others come with 换一批";

    // 换一批 brings stones that were not there.
    const auto first = [&] { return FirstOfType<catalogue::ItemStoneProduct>(Part(page, "StonePanel/Grid"))->GetId(); };
    const QString before = first();
    TapPart(page, "StonePanel/Title/MoreBtn");
    EXPECT_NE(first(), before);

    Scroll(page, 0);
    Tap(Part(page, "ProductDetail/BuyBtn"));
    Pass(1.2);
    testing_ui::Look("stone-page-suppliers");
    Tap(Child(Part(page, "SupplierPanel/Grid/0"), u"Background/CodeBtn"));
    ASSERT_TRUE(View(ui::StoneSupplierDetailUI()));
    testing_ui::Look("stone-supplier");
    Tap(Child(View(ui::StoneSupplierDetailUI()), u"DetailPanel/Content/Button_Cancel"));
    EXPECT_FALSE(View(ui::StoneSupplierDetailUI()));
    Events::Broadcast(models::OpenVideoView, records::VideoData());
    Press(View(ui::VideolUI()), u"Frame/Close");
    ASSERT_TRUE(View(ui::StoneProductDetailUI())) << "it lay under the film";
    // The marked entry leads to the start of its section, too.
    auto scroll = Child<ScrollArea>(page, u"ScrollView");
    auto last = Child<UIToggle>(page, u"TopMenu/GotoMenu/Grid/2");
    const double end = scroll->Position();
    ASSERT_TRUE(last->IsOn());
    Tap(last);
    EXPECT_LT(scroll->Position(), end - 100);
    Tap(Child(page, u"TopMenu/BackBtn"));
    EXPECT_FALSE(View(ui::StoneProductDetailUI()));
}

TEST_F(StonePagesTest, ItsPageLeadsToTheSuppliersAndStaysWhereOneGoesNext) {
    SignIn();
    Sql().Execute("delete from TProductSupplierRelate");
    for (int i = 0; i < 8; ++i) {
        data::TProductSupplier supplier;
        data::TProductSupplierRelate row;
        supplier.id = row.id = row.supplier_id = QString::number(9000 + i);
        supplier.name = "石材行" + row.id;
        row.prod_id = kStone;
        Sql().InsertOrReplace(supplier);
        Sql().InsertOrReplace(row);
    }
    ui::BaseView* page = OpenStone(kStone);
    auto scroll = Child<ScrollArea>(page, u"ScrollView");
    const auto atEnd = [&] { return scroll->Position() > scroll->ContentLength() - scroll->ViewLength() - 1; };
    const auto pictureComes = [&] {
        Part(page, "ImageView")->setHeight(Part(page, "ImageView")->height() + 300);
        Pass(0.1);
    };
    Tap(Part(page, "ProductDetail/BuyBtn"));
    Pass(1.2);
    EXPECT_TRUE(atEnd());
    EXPECT_TRUE(Part(page, "SupplierPanel/Grid/7")->isVisible());
    pictureComes();
    EXPECT_TRUE(atEnd());
    Tap(Child(page, u"GotoTopBtn"));
    pictureComes();
    EXPECT_EQ(scroll->Position(), 0);
    EXPECT_EQ(testing_ui::TakeLog().filter("TDConstants"), QStringList()) << "known reports alone are counted";

    Part(page, "ProductPanel")->setVisible(false);  // a stone without pictures
    Scroll(page, 1500);
    Tap(Child(page, u"TopMenu/GotoMenu/Grid/1"));
    EXPECT_GT(scroll->Position(), 1500);
}

TEST_F(StonePagesTest, AStoneIsDownloadedOnItsPage) {
    SignIn();
    ui::BaseView* page = OpenStone(kStone);
    auto button = FirstOfType<UIButton>(Part(page, "ProductDetail/DownBtn"));
    const Task other = net::FetchStones(&context, {"5202"}, net::Catalogue::General);
    ASSERT_TRUE(Until([&] { return rows->GetStoneProduct("5202")._is_down; }));
    Pass(0.1);
    EXPECT_EQ(button->Text(), "下载石材") << "another one has come";
    Net(false);
    Tap(button);
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    EXPECT_FALSE(button->Busy());
    Net(true);
    server.Add({.path = kStone + ".zip", .delay = 500, .status = 404});
    Tap(button);
    EXPECT_TRUE(button->Busy());
    ASSERT_TRUE(Until([&] { return !button->Busy(); }));
    EXPECT_EQ(button->Text(), "下载石材");
    EXPECT_TRUE(FirstOfType<ui::Tips>(TestStage().Overlay())) << "nobody says that it did not come";
    Tap(button);
    ASSERT_TRUE(Until([&] { return !button->Busy(); }));
    EXPECT_EQ(button->Text(), "已下载");
    EXPECT_TRUE(rows->GetStoneProduct(kStone)._is_down);
}

TEST_F(StonePagesTest, AStoneOnTheDeviceShowsWithoutTheServer) {
    SignIn();
    const QString folder = util::PathIn(util::Util::ProductPath(), kStone);
    const QString package = QStringLiteral(STONE_WORLD "/files/") + rows->GetStoneProduct(kStone).download_zip;
    ASSERT_EQ(util::FileUtil::ExtractZipFile(package, {}, folder), "");
    QDir(folder + "/" + util::Util::Cache).removeRecursively();
    server.Add({.path = ".jpg", .times = 0, .status = 404});
    const auto picture = FirstOfType<Picture>(Part(OpenStone(kStone), "ImageView"));
    ASSERT_TRUE(picture);
    EXPECT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    EXPECT_FALSE(Box());
}

TEST_F(StonePagesTest, AStoneOfABrandShowsTheBrand) {
    SignIn();
    const data::TEnterprise brand = rows->EnterpriseList().at(0);
    const auto stones = rows->GetEnterpriseProductList(brand.id);
    ASSERT_TRUE(Until([&] { return stones.Done(); }));
    ui::BaseView* page = OpenStone(stones.Value().at(0));
    EXPECT_EQ(GetText(page, u"ScrollView/Viewport/Content/EnterprisePanel/Name"), brand.name);
    EXPECT_FALSE(Part(page, "SupplierPanel")->isVisible());
    Scroll(page, 500);
    testing_ui::Look("stone-page-brand");
    TapPart(page, "EnterprisePanel/InfoBtn");
    EXPECT_TRUE(View(ui::EnterpriseAddressUI()));
    EXPECT_EQ(testing_ui::TakeLog().filter("TDConstants"), QStringList()) << "known reports alone are counted";
}

TEST_F(StonePagesTest, TheServerChoosesTheBrandsThatShow) {
    SignIn();
    const auto ask = [&] {
        const Task asking = catalogue::FetchDisplayIds(&context);
        ASSERT_TRUE(Until([&] { return !asking.Running(); }));
    };
    server.Add({.path = "getenterprise", .body = R"({"status":1,"data":["13","302"]})"});
    ask();
    EXPECT_EQ(rows->DisplayIds(), "13,302");
    server.Add({.path = "getenterprise", .status = 500});
    ask();
    EXPECT_EQ(rows->DisplayIds(), "13,302");
    server.Add({.path = "getenterprise", .body = R"({"status":1})"});
    ask();
    EXPECT_EQ(rows->DisplayIds(), "");
}

TEST_F(StonePagesTest, TheHomeOfStonesLeadsToAll) {
    SignIn();
    QStringList booked;
    QObject listener;
    Inject<models::StoneOrderListSignal2UI>()->AddListener(&listener,
                                                           [&](const std::vector<records::OrderData>& orders) {
                                                               for (const auto& order : orders)
                                                                   booked << order.landscape_id;
                                                           });
    rows->NewBannerList = {{"banner/new-variety-1.jpg", ""}, {"banner/new-variety-2.jpg", ""}};
    Tap(Child(OpenTab(), u"BackBtn"));
    ui::BaseView* page = View(ui::StonePageUI());
    ASSERT_TRUE(page && Until([&] { return Part(page, "Enterprise")->isVisible() && !booked.isEmpty(); }));
    EXPECT_TRUE(View(ui::MainMenuUI())->isVisible());
    Pass(0.2);
    testing_ui::Look("stone-home");
    Scroll(page, 1300);
    testing_ui::Look("stone-home-2");
    Scroll(page, 3000);
    testing_ui::Look("stone-home-3");
    TapPart(page, "Landscape/LandscapeMore");
    auto* all = static_cast<catalogue::StoneAllView*>(View(ui::StoneAllUI()));
    ASSERT_TRUE(all && !View(ui::StonePageUI()));
    const QStringList paintings = Ids({.type = {"3", "山水画"}, .enter = 0});
    EXPECT_TRUE(!paintings.isEmpty() && Until([&] { return all->Stones()->Ids() == paintings; }));
    auto picture = Child<Picture>(Cell(all, paintings[0]), u"Thumb/RawImage");
    EXPECT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    EXPECT_GE(picture->ImageSize().height(), picture->height()) << "else it is blurred";
    testing_ui::Look("stones-paintings");
    Tap(Child(all, u"BackBtn"));
    page = View(ui::StonePageUI());
    ASSERT_TRUE(page && Until([&] { return Part(page, "Enterprise")->isVisible(); }));
    Scroll(page, 3000);  // its parts come one after the other
    TapPart(page, "StoneAll/StoneAllMore");
    all = static_cast<catalogue::StoneAllView*>(View(ui::StoneAllUI()));
    ASSERT_TRUE(all) << "the home of stones leads to paintings alone";
    EXPECT_TRUE(Until([&] { return all->Stones()->Ids().size() > paintings.size(); }));
}

TEST_F(StonePagesTest, WhoHasFinishedTheTutorialIsShownAStoneOnce) {
    scene::BindGuide(context);
    SignIn();
    rows->NewBannerList = {{"banner/new-variety-1.jpg", ""}};
    util::UserDataModel::Guide = util::BeginnerGuide{.StoneHint = 1};
    // A user who has left the page before all of it was there sees the hint the next time.
    ui::ViewManager::Instance().Open(ui::StonePageUI());
    ui::ViewManager::Instance().OpenHideLast(ui::StoneNewUI());
    Pass(0.6);
    EXPECT_FALSE(View(ui::StoneHintUI()));
    Resize({1200, 540});  // where the stone lies half below the foot
    for (const bool first : {true, false}) {
        ui::ViewManager::Instance().Open(ui::StonePageUI());
        ui::BaseView* page = View(ui::StonePageUI());
        ASSERT_TRUE(Until([&] { return Part(page, "Enterprise")->isVisible(); }));
        Pass(0.4);
        ui::BaseView* hint = View(ui::StoneHintUI());
        ASSERT_EQ(bool(hint), first);
        if (!first) break;
        testing_ui::Look("stone-hint");
        const QQuickItem* mask = Child(hint, u"GuideMask");
        const QRectF lit = mask->mapRectToItem(page, mask->property("hole").toRectF());
        EXPECT_TRUE(lit.isValid() && page->boundingRect().contains(lit)) << "no tab of the main menu";
        Tap(Child(hint, u"GuideMask/Setup1/Know"));
        EXPECT_FALSE(View(ui::StoneHintUI()));
        ui::ViewManager::Instance().Close(page);
    }
}

TEST_F(StonePagesTest, NewVarietiesHaveAPageOfTheirOwn) {
    SignIn();
    rows->NewBannerList = {{"banner/new-variety-1.jpg", ""}, {"banner/new-variety-2.jpg", ""}};
    Tap(Child(OpenTab(), u"BackBtn"));
    Pass(0.1);
    TapPart(View(ui::StonePageUI()), "Ad/NewMore");
    EXPECT_EQ(testing_ui::TakeLog().filter("TDConstants"), QStringList());
    auto* page = static_cast<catalogue::StoneNewView*>(View(ui::StoneNewUI()));
    ASSERT_TRUE(page && Until([&] { return !page->Stones()->Ids().isEmpty(); }));
    Pass(0.1);
    testing_ui::Look("stones-new");
    EXPECT_FALSE(Child(page, u"ProductScrollView/FilterPanel/Head/NewItem3")->isVisible()) << "two are featured";
    auto list = Child<RecyclingList>(page, u"ProductScrollView");
    list->SetPosition(1300);
    Pass(0.3);
    testing_ui::Look("stones-new-2");

    const QStringList all = page->Stones()->Ids();
    for (UIToggle* color : page->findChild<ui::MenuBar*>("Color")->findChildren<UIToggle*>())
        if (color->Text() == "白色") Tap(color);
    ASSERT_TRUE(Until([&] { return page->Stones()->Ids() != all; }));
    EXPECT_NEAR(list->Position(), 1300, 1) << "the bar of colours stays where it was touched";
    list->SetPosition(2100);
    testing_ui::Look("stones-new-filtered");
    Tap(Child(page, u"TopMenu/BackBtn"));
    EXPECT_TRUE(View(ui::StonePageUI())->isVisible());
}

TEST_F(StonePagesTest, NewVarietiesOnAPhone) {
    Resize({2400, 1080});
    ui::ViewManager::Instance().Open(ui::StoneNewUI());
    const auto* page = static_cast<catalogue::StoneNewView*>(View(ui::StoneNewUI()));
    ASSERT_TRUE(Until([&] { return !page->Stones()->Ids().isEmpty(); }));
    Pass(0.1);
    testing_ui::Look("stones-new-phone");
}

TEST_F(StonePagesTest, BookedPaintingsStandOnAPageOfTheirOwn) {
    SignIn();
    server.Add({.path = "getuserbooklist", .body = R"({"status":1,"data":[]})"});
    Dispatch<catalogue::StoneOrderSelfSignal2Cmd>(Async<bool>());
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "当前用户没有预定产品");
    Answer();
    EXPECT_FALSE(View(ui::StoneOrderSelfUI()));
    server.Add({.path = "getuserbooklist", .refusal = "请稍后再试"});
    Dispatch<catalogue::StoneOrderSelfSignal2Cmd>(Async<bool>());
    ASSERT_TRUE(Until([] { return Box(); }));
    EXPECT_EQ(Message(), "请稍后再试");
    Answer();
    Tap(Child(OpenTab(), u"BackBtn"));
    ui::BaseView* home = View(ui::StonePageUI());
    ASSERT_TRUE(Until([&] { return Part(home, "Landscape")->isVisible(); }));
    server.Add({.path = "getuserbooklist", .delay = 300, .body = R"({"status":1,"data":[
        {"landscape_id":"5255","expire_time":1700000000},
        {"landscape_id":"5256","expire_time":1700000000},{"landscape_id":"5256","expire_time":2100000000}]})"});
    const size_t before = server.Calls("getuserbooklist").size();
    for (int i = 0; i < 2; ++i) Tap(Part(home, "Landscape/OrderSelfBtn"));
    ASSERT_TRUE(Until([] { return View(ui::StoneOrderSelfUI()); }));
    EXPECT_EQ(server.Calls("getuserbooklist").size(), before + 1) << "however often one taps";
    Pass(0.2);
    testing_ui::Look("stones-booked");
    EXPECT_EQ(FirstOfType<ui::CellList>(View(ui::StoneOrderSelfUI()))->Total(), 2) << "one is booked twice";
    EXPECT_TRUE(GetText(Cell(View(ui::StoneOrderSelfUI()), "5256"), u"Bottom/OrderTime").startsWith("剩余"));
    EXPECT_EQ(GetText(Cell(View(ui::StoneOrderSelfUI()), "5255"), u"Bottom/OrderTime"), "") << "its time has passed";
    Tap(Child(View(ui::StoneOrderSelfUI()), u"TopMenu/BackBtn"));
    EXPECT_TRUE(home->isVisible());

    // A user who has gone to another page stays there.
    const Async<bool> answered;
    Dispatch<catalogue::StoneOrderSelfSignal2Cmd>(answered);
    ui::ViewManager::Instance().OpenHideLast(ui::StoneNewUI());
    ASSERT_TRUE(Until([&] { return answered.Done(); }));
    EXPECT_FALSE(View(ui::StoneOrderSelfUI()));
}
