#include "Feed.h"
#include "engine/ui/Toggle.h"
#include "home/feed/RecommendView.h"
#include "home/feed/StartCommands.h"
#include "models/AppSignals.h"
#include "models/ScenePageModel.h"
#include "models/SceneSignals.h"
#include "models/StoneSignals.h"
#include "models/WayBack.h"
#include "records/Collect.h"
#include "ui/MenuBar.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"

using namespace engine;
using models::PageState;

namespace {

class HomePageTest : public FeedTest {
 protected:
    home::RecommendView* Open() {
        home->BannerList = std::vector<records::BanerData>{
            {"banner/home-1.jpg", "stone"}, {"banner/home-2.jpg", ""}, {"banner/home-3.jpg", ""}};
        Menu(records::MainMenuType::RovuvaDodud);
        return static_cast<home::RecommendView*>(View(ui::RecommendViewUI()));
    }
    static bool Filled(home::RecommendView* page) {
        return Until([page] { return page->IsFilled(); });
    }
    // Total counts the slabs, whereas Count, used further down, counts the cells of the list, and
    // the recommended groups have cells too.
    static int Slabs(home::RecommendView* page) { return Child<ui::CellList>(page, u"ScrollView")->Total(); }
    // Taps an option of a menu; 0 is the first one, for all slabs.
    static void Choose(home::RecommendView* page, const char* menu, int option) {
        auto bar = Child<ui::MenuBar>(page, QStringLiteral("ScrollView/FilterPanel/%1").arg(menu));
        Tap(FirstOfType<ToggleGroup>(bar)->Toggles().at(option));
    }
    // Joins the fields of the newest product-list request, for example color_id=5&width=60. At
    // least one request must have been sent, as back needs a list that is not empty.
    QString LastQuery() const {
        QStringList query;
        const standin::Call call = server.Calls("product-list").back();
        for (const auto& [key, value] : call.fields) query << key + '=' + value;
        return query.join('&');
    }
    static catalogue::ItemDazIde* FirstCell(home::RecommendView* page) {
        return FirstOfType<catalogue::ItemDazIde>(Child<ui::CellList>(page, u"ScrollView")->Cell(1));
    }
};

}  // namespace

TEST_F(HomePageTest, ShowsBannersOptionsAndSlabs) {
    Resize({2048, 1536});
    home::RecommendView* page = Open();
    ASSERT_TRUE(page);
    Shot("home-waiting");
    ASSERT_TRUE(Filled(page));
    // The options come by a request of their own, so a filled page may still lack them.
    Until([] { return PageState::quickFilter.has_value(); });
    Look("home-feed");
    EXPECT_EQ(Slabs(page), int(PageState::dazIdeProducts.size()));
    EXPECT_EQ(GetText(FirstCell(page), u"Bottom/Number"), "编号：DB-1581");

    auto banners = Child<ui::PageView>(page, u"ScrollView/FilterPanel/Banners");
    Drag(banners, {1500, 200}, {-900, 10});
    Pass(1);
    EXPECT_EQ(banners->PageIndex(), 1);

    auto list = Child<ui::CellList>(page, u"ScrollView");
    EXPECT_EQ(list->Position(), 0);
    Drag(list, {1000, 1000}, {0, -900});
    Pass(2);
    Look("home-further-down");
    EXPECT_GT(list->Position(), 500);
    const QQuickItem* colours = Child(list, u"FilterPanel/Color");
    EXPECT_LT(colours->mapToItem(list, {}).y(), 0);
    // Going back by 300 does not reach the top, so the two differ: the options stand at 0 or below
    // it, the banners still more than 400 above the edge.
    Drag(list, {1000, 400}, {0, 300});
    Pass(2);
    Look("home-options-again");
    EXPECT_GE(colours->mapToItem(list, {}).y(), 0) << "the options come back as soon as one scrolls up";
    EXPECT_LT(Child(list, u"FilterPanel/Banners")->mapToItem(list, {}).y(), -400) << "but not the banners";

    // The next visit sends no request.
    const int asked = Asked("product-list");
    Dispatch<models::MainMenuSignal4Cmd>(records::MainMenuType::MINE);
    EXPECT_FALSE(View(ui::RecommendViewUI()));
    Dispatch<models::MainMenuSignal4Cmd>(records::MainMenuType::HOME);
    EXPECT_TRUE(static_cast<home::RecommendView*>(View(ui::RecommendViewUI()))->IsFilled());
    EXPECT_EQ(Asked("product-list"), asked);
}

TEST_F(HomePageTest, FitsAWidePhone) {
    Resize({2400, 1080});
    server.Add({.path = "yb/", .times = 0, .status = 503});
    home::RecommendView* page = Open();
    Pass(7);
    Look("home-late-phone");
    // The fault goes before Retry is tapped, or the new request would fail like the first.
    server.ClearFaults();
    Press(page, u"Loading/Retry");
    ASSERT_TRUE(Filled(page));
    Until([] { return PageState::quickFilter.has_value(); });
    Look("home-feed-phone");
}

TEST_F(HomePageTest, TheFirstSlabsShowTheirPrices) {
    for (const QSize tablet : {QSize(1280, 960), QSize(1280, 800)}) {
        Resize(tablet);
        home::RecommendView* page = Open();
        ASSERT_TRUE(Filled(page));
        Look(tablet.height() == 800 ? "home-low" : "home-feed-small");
        const QQuickItem* price = Child(FirstCell(page), u"Bottom/Retailprice");
        // The lower edge of the price is mapped into the page and may lie at the page's height at
        // most; otherwise one would have to scroll to read it.
        EXPECT_LE(price->mapToItem(page, {0, price->height()}).y(), page->height()) << tablet.height();
    }
}

TEST_F(HomePageTest, OptionsChooseSlabs) {
    Resize({2048, 1536});
    home::RecommendView* page = Open();
    ASSERT_TRUE(Filled(page) && Until([] { return PageState::quickFilter.has_value(); }));
    const int all = Slabs(page);
    const records::QuickFilter options = *PageState::quickFilter;
    const auto colour = page->findChild<ui::MenuBar*>("Color")->findChild<UIToggle*>(options.colorList[0].id);
    ASSERT_TRUE(colour);
    EXPECT_EQ(colour->property("dot").value<QColor>(), QColor(options.colorList[0].colorNo));

    // Option 0 stands for all slabs, so option 1 of the menu is entry 0 of the list in PageState.
    Choose(page, "Color", 1);
    ASSERT_TRUE(Until([&] { return Slabs(page) < all; }));
    EXPECT_EQ(LastQuery(), "color_id=" + options.colorList[0].id);
    Look("home-one-colour");

    Choose(page, "Specs", 1);
    const auto& size = options.specList[0];
    EXPECT_TRUE(Until([&] {
        return LastQuery() == QString("color_id=%1&width=%2&height=%3&thickness=%4")
                                  .arg(options.colorList[0].id, size.width, size.height, size.thickness);
    }));

    // The reply to an earlier choice arrives last, and is ignored.
    server.Add({.path = "product-list", .delay = 300});
    // The delay meets one request, that of colour 2, and the pause of 0.05 gives it time to be
    // sent before the next choice. The two taps on option 0 then lead back to all slabs.
    Choose(page, "Color", 2);
    Pass(0.05);
    Choose(page, "Specs", 0);
    Choose(page, "Color", 0);
    ASSERT_TRUE(Until([&] { return Slabs(page) == all; }));
    // Waiting 500 outlasts the delay of 300, so the late reply has come by the time the slabs are
    // counted again.
    QDeadlineTimer later(500);
    Until([&] { return later.hasExpired(); });
    EXPECT_EQ(Slabs(page), all);

    // A failed request leaves the slabs as they are and shows a tip. The same option must be able
    // to send a new request, so the failed choice may not count as made.
    server.Add({.path = "product-list", .status = 500});
    Choose(page, "Technology", 1);
    EXPECT_TRUE(Until([] { return FirstOfType<ui::Tips>(TestStage().Overlay()); })) << "the slabs are not those chosen";
    EXPECT_EQ(Slabs(page), all);
    Choose(page, "Technology", 1);  // the same once more
    EXPECT_TRUE(Until([&] { return LastQuery() == "surface_id=" + options.techniqueList[0].id && Slabs(page) < all; }));

    Net(false);
    Choose(page, "Technology", 3);
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Net(true);

    // A refusal is an answer, unlike the status 500 above: the server's own words appear in a box
    // and the list is emptied.
    server.Add({.path = "product-list", .refusal = "目录正在更新"});
    Choose(page, "Technology", 2);
    ASSERT_TRUE(Until([&] { return Box() != nullptr; }));
    EXPECT_EQ(Message(), "目录正在更新");
    Answer();
    EXPECT_EQ(Slabs(page), 0);
    Look("home-no-slabs");
}

TEST_F(HomePageTest, AboveAllSlabsNothingIsChosen) {
    Resize({2048, 1536});
    // Two requests are held back, that of the opening page and that of the colour; both end with
    // 500 once the faults are cleared.
    server.Add({.path = "product-list", .times = 2, .delay = -1, .status = 500});
    home::RecommendView* page = Open();
    ASSERT_TRUE(Until([] { return PageState::quickFilter.has_value(); }));
    Choose(page, "Color", 1);
    // Both must be out by now, or one sent after ClearFaults would succeed.
    ASSERT_TRUE(Until([&] { return server.Calls("product-list").size() == 2; }));
    Inject<catalogue::DazIdeAllDataSignal2UI>()->Dispatch({{}, {}});  // the list of all slabs arrives first
    EXPECT_EQ(Slabs(page), 2);
    EXPECT_NE(page->Chosen().color_id, "");
    server.ClearFaults();  // both requests have failed
    // The colour stays chosen while its request may still succeed. Once that has failed, the list
    // shown is that of all slabs, so the choice goes back to none.
    EXPECT_TRUE(Until([&] { return page->Chosen().color_id.isEmpty(); }, 10));
}

TEST_F(HomePageTest, FillsByItselfWhenTheServerIsBack) {
    Resize({2048, 1536});
    server.Add({.path = "yb/", .times = 0, .status = 503});
    home::RecommendView* page = Open();
    // After seven seconds of 503 the page is still empty. Nothing is tapped from here on, so the
    // page has to ask again by itself.
    Pass(7);
    EXPECT_FALSE(page->IsFilled());
    Look("home-late");
    server.ClearFaults();
    EXPECT_TRUE(Filled(page));
    EXPECT_TRUE(Until([] { return PageState::quickFilter.has_value(); }));
}

TEST_F(HomePageTest, BelowTheSlabsStandsWhatTheServerRecommends) {
    Resize({2048, 1536});
    SignIn();
    // Rooms and stones that were locked meanwhile are not offered.
    Sql().Execute("update TScene set is_public = 0 where id = '1003'");
    const QString locked = Sql().QueryProductList("select * from TProduct where enter_id = '13'").at(0).id;
    const auto group = [](int type, const char* name, const QString& ids) {
        data::TRecommend row;
        row.type = type;
        row.name = name;
        row.recommend_ids = ids;
        return row;
    };
    // Five groups become three on the page: the second has no ids and those of the third do not
    // exist. The first keeps 1001 and 1002, the fourth its five stones, and the last 5203 and
    // 5217, as the locked stone drops out.
    const models::RecommendDataList groups{
        {group(1, "本周精选空间", "1001|1003|gone|1002"), group(2, "空的", ""), group(1, "已下架", "gone|away"),
         group(2, "设计师在用", "5201|5240|5244|5220|5231"), group(3, "出门常带", "5203|" + locked + "|5217")}};
    home::RecommendView* page = Open();
    ASSERT_TRUE(Filled(page));
    auto list = Child<ui::CellList>(page, u"ScrollView");
    const int slabs = list->Count();
    home::RecommendResponse reply;
    reply.status = 1;
    reply.data = groups;
    server.Add({.path = "homefeatured", .body = WriteJson(reply)});
    Dispatch<models::InitRecommendSignal2Cmd>();  // at the first start the page opens before the groups arrive
    ASSERT_TRUE(Until([&] { return list->Count() == slabs + 3; })) << "the page shows no groups";
    const int last = list->Count() - 1;
    // Gives 0 if the list has no cell for this index, so MoveTo brings the cells into view before
    // they are counted.
    const auto cells = [&](int i) {
        QQuickItem* cell = list->Cell(i);
        return cell ? Child<ui::LayoutControl>(cell, u"ParentTrans")->Count() : 0;
    };
    list->MoveTo(last - 2);
    EXPECT_TRUE(Until([&] { return cells(last - 2) == 2; })) << "rooms that are there";
    Look("home-recommended-rooms");
    list->MoveTo(last);
    ASSERT_TRUE(Until([&] { return cells(last - 1) == 5 && cells(last) == 2; }));
    Look("home-recommended-stones");

    // The second place belongs to 5217, because the locked stone before it leaves no gap.
    auto button = Child<UIButton>(list->Cell(last), u"ParentTrans/1/DownloadBtn");
    const auto waits = [] {
        return net::ProductDownloader::Instance().HasDownloadState(net::DownloadType::Product, "5217");
    };
    server.Add({.path = "5217", .times = 0, .delay = -1});  // the stone must not arrive before the user cancels it
    Tap(button);
    EXPECT_TRUE(waits());
    EXPECT_EQ(button->Text(), "取消");
    Tap(button);
    EXPECT_FALSE(waits());
    EXPECT_EQ(button->Text(), "下载");
    server.ClearFaults({{.path = "5217", .times = 0, .status = 404}});  // the cancelled request may still be on its way
    Tap(button);
    EXPECT_TRUE(Until([] { return FirstOfType<ui::Tips>(TestStage().Overlay()); })) << "it did not come";
    EXPECT_EQ(button->Text(), "下载");
    server.ClearFaults();
    Tap(button);
    EXPECT_TRUE(Until([&] { return button->Text() == u"已下载"; }));
    EXPECT_FALSE(button->Interactable()) << "a tap would fetch it again";

    Tap(Child(list->Cell(last), u"BtnMore"));
    ASSERT_TRUE(View(ui::StoneAllUI()));
    EXPECT_EQ(View(ui::StoneAllUI())->Given<QString>(), "");
}

TEST_F(HomePageTest, MorePaintingsArePaintings) {
    data::TRecommend group;
    group.type = 2;
    group.recommend_ids = "5255|5256";
    // Set before the page opens, the group is there without a reply from the server.
    home->RecommendList = models::RecommendDataList{{group}};
    home::RecommendView* page = Open();
    ASSERT_TRUE(Filled(page));
    auto list = Child<ui::CellList>(page, u"ScrollView");
    list->MoveTo(list->Count() - 1);
    Pass(0.1);
    Tap(Child(list->Cell(list->Count() - 1), u"BtnMore"));
    auto stones = View(ui::StoneAllUI());
    ASSERT_TRUE(stones);
    const auto types = Child<ui::MenuBar>(stones, u"ProductScrollView/FilterPanel/Type");
    // Until a type is selected, value_or supplies an empty entry, so the comparison is just false
    // and does not read a missing value.
    EXPECT_TRUE(Until([&] { return types->GetSelect<data::TDict>().value_or(data::TDict()).name == u"山水画"; }));
}

TEST_F(HomePageTest, WithoutBannersTheOptionsComeFirst) {
    Resize({2048, 1536});
    server.Add({.path = "homebanner", .times = 0, .status = 500});
    // Open would put three banners into the model, so the page is opened by hand here, and the
    // failing request keeps the server from sending others.
    home->BannerList = std::vector<records::BanerData>();
    Menu(records::MainMenuType::RovuvaDodud);
    auto* page = static_cast<home::RecommendView*>(View(ui::RecommendViewUI()));
    ASSERT_TRUE(Filled(page));
    EXPECT_LT(Child(page, u"ScrollView/FilterPanel/Color")->mapToItem(page, {}).y(), 100);
    Look("home-without-banners");
}

TEST_F(HomePageTest, ASlabOpensItsPageForWhoeverHasSignedIn) {
    home::RecommendView* page = Open();
    ASSERT_TRUE(Filled(page));
    Pass(0.1);
    Press(page, u"ScrollView/FilterPanel/Banners");  // this banner leads nowhere
    // A guest's tap brings up a box in place of the slab's page. Cancel closes it, so that the
    // same tap can be tried again after signing in.
    SignIn(Guest);
    Tap(Child(FirstCell(page), u"Thumb"));
    EXPECT_TRUE(Box());
    EXPECT_FALSE(View(ui::StoneLandscapeDetailUI()));
    Answer("Cancel");

    SignIn();
    Tap(Child(FirstCell(page), u"Thumb"));
    ASSERT_TRUE(View(ui::StoneLandscapeDetailUI()));
    EXPECT_TRUE(Until([&] { return Asked("product-detail") == 1; }));
    EXPECT_EQ(server.Calls("product-detail").back()["product_id"], PageState::dazIdeProducts.front().id);
}

TEST_F(HomePageTest, WhatIsForEverybodyComesAlsoWhenTheSessionHasEnded) {
    SignIn();
    // The order matters: the request goes out during the session, the user's data are emptied, and
    // then the reply is let go. The page has to take it all the same.
    server.Add({.path = "product-list", .delay = -1});
    home::RecommendView* page = Open();
    ASSERT_TRUE(Until([&] { return Asked("product-list") == 1; }));
    model->SetLocalUserInfo({});
    server.ClearFaults();
    EXPECT_TRUE(Filled(page));
}

TEST_F(HomePageTest, ARoomAndAStoneOfOneNumberHaveHeartsOfTheirOwn) {
    SignIn();
    QStringList told;
    Inject<models::SceneCollectionSignal2UI>()->AddListener(&context, [&](QString, int) { told << "room"; });
    Inject<models::StoneCollectSignal2UI>()->AddListener(&context, [&](QString, int) { told << "stone"; });
    // The delay keeps both requests on their way together. If pending requests were told apart by
    // the number alone, the two 1001s would be mixed up and one listener might hear nothing.
    for (const char* path : {"scenecollection", "productcollect"})
        server.Add({.path = path, .delay = 300, .body = R"({"status":1})"});
    Inject<models::SceneCollectionSignal2Cmd>()->Dispatch({.action = "collection", .sceneId = "1001"});
    Inject<models::StoneCollectSignal2Cmd>()->Dispatch({.prod_id = "1001", .collect = 1});
    Until([&] { return told.size() == 2; });
    // Either reply may come first, so the words are sorted before they are compared.
    told.sort();
    EXPECT_EQ(told, QStringList({"room", "stone"}));
}

TEST_F(HomePageTest, TheRoomsOfARecommendedStoneLeadBackToIt) {
    Open();
    QStringList opened;
    Events::Add(models::OpenProductDetail, &context, [&](data::TProduct stone) { opened << stone.id; });
    // Sets up a return from the rooms of stone 5220: the stone, the page the room belongs to, and
    // the flag that asks for the way back.
    PageState::product1.emplace().id = "5220";
    const Inject<models::IScenePageModel> scenes;
    scenes->houseScene = std::make_shared<data::TScene>();
    scenes->houseScene->_usePage = int(models::StoneScenes());
    util::AppConst::ReturnFromScene = true;
    // The first Open ran before the listener was added, so the single id comes from this one.
    Open();
    EXPECT_EQ(opened, QStringList{"5220"});
    EXPECT_FALSE(util::AppConst::ReturnFromScene) << "the next tab would lead there again";
}
