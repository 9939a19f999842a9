#include <QtTest/QTest>

#include "Search.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/core/Events.h"
#include "home/search/FoundViews.h"
#include "home/search/Keywords.h"
#include "models/PageState.h"
#include "models/SearchSignals.h"
#include "models/WayBack.h"

using namespace engine;
using catalogue::ItemStoneProduct;
using records::EScenePage, records::MainMenuType, records::SearchType;
using scene::ItemScene;

namespace {

const QStringList kKeys{"极光绿",   "电视背景墙", "奢石",     "云境客厅", "蓝河",     "S20418",
                        "米黄洞石", "新中式茶室", "岩板台面", "雪澜白",   "酒店大堂", "旋转楼梯"};

}  // namespace

TEST_F(SearchTest, FromTheSearchBarToAStoneAndBack) {
    SignIn();
    ui::BaseView* menu = Menu(MainMenuType::SCENE);
    ASSERT_TRUE(Until([&] { return !search->HotKeys.isEmpty() && !search->GlobalKey().isEmpty(); }));
    search->SetHisKeys(kKeys);
    Press(menu, u"Top/SearchBtn");
    ui::BaseView* page = View(ui::SearchViewUI());
    ASSERT_TRUE(page);
    EXPECT_NE(Child<UIInput>(page, u"InputField_search")->property("placeholder"), "") << "a word to begin with";
    Look("search");

    Type("石");
    Press(page, u"SearchBtn");
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    Pass(0.3);
    Look("search-result");
    EXPECT_EQ(search->HisKeys(), QStringList{"石"} + kKeys);
    EXPECT_EQ(GetText(page, u"SearchAll/Viewport/Content/HisKeys/0"), "石");
    const auto& found = *search->CurrSearchResult;
    EXPECT_EQ(Shown<ItemScene>("ScenePanel").size(), std::min<qsizetype>(10, found.houseList.size()));
    EXPECT_EQ(Shown<ItemStoneProduct>("StonePanel"), found.productList.first(10));

    // The page of all found stones and the page of one stone both lead back.
    Scroll("StonePanel/MoreBtn");
    Press(Result(), Section("StonePanel/MoreBtn"));
    auto* all = qobject_cast<home::FoundStonesView*>(View(ui::SearchAllStoneUI()));
    ASSERT_TRUE(all);
    EXPECT_FALSE(Result()->isVisible());
    EXPECT_EQ(all->Stones()->Ids(), found.productList);
    Look("search-all-stones");
    Tap(Child(FirstOfType<ItemStoneProduct>(all), u"Thumb"));
    ASSERT_TRUE(Arrives(ui::StoneProductDetailUI()));
    EXPECT_EQ(models::PageState::product1->id, found.productList.front());
    EXPECT_EQ(models::StoneScenes(), EScenePage::SearchStoneAll);
    Press(View(ui::StoneProductDetailUI()), u"TopMenu/BackBtn");
    Press(all, u"TopMenu/BackBtn");
    ASSERT_TRUE(Result()->isVisible());
    EXPECT_EQ(models::StoneScenes(), EScenePage::SearchStoneResult);
    Child<UIInput>(Result(), u"TopMenu/InputField")->SetInputText("白");
    Press(Result(), u"TopMenu/InputField/SearchBtn");
    ASSERT_TRUE(
        Until([&] { return search->CurrSearchResult->searchKey == "白" && Result() && Result()->isVisible(); }));
    Press(Result(), u"TopMenu/BackBtn");
    EXPECT_EQ(Child<UIInput>(page, u"InputField_search")->InputText(), "白") << "the last word, not the first";
    Press(page, u"Button_return");
    Pass(0.1);
    EXPECT_FALSE(View(ui::SearchViewUI()));
    EXPECT_EQ(models::StoneScenes(), EScenePage::StoneAllScene);
}

TEST_F(SearchTest, AWordMatchesNamesNumbersAndKinds) {
    data::TScene room = *Sql().GetHouseSceneById("1001");
    room.id = "9001";
    room.name = "山居";
    room.sn = "QQ-9001";
    room.function_id = ",31,12,";
    room.style_id = "4";
    room.prod_label = "墨玉";
    Sql().InsertTable(room);
    room.id = "9002";
    room.function_id = ",112,";
    room.style_id = "1";
    room.name = "a'b%";
    room.prod_label = room.sn = "";
    Sql().InsertTable(room);
    room.id = "9003";
    room.is_public = 0;
    Sql().InsertTable(room);

    data::TProduct stone = *Sql().GetProductById("5201");
    const auto add = [&](const char* id, const char* enter, int selfrun, const char* category) {
        stone.id = id;
        stone.enter_id = enter;
        stone.selfrun = selfrun;
        stone.category_id = category;
        stone.name = QStringLiteral("试样") + id;
        Sql().InsertTable(stone);
    };
    add("9101", "0", 0, "5");
    add("9102", "0", 1, "5");
    add("9103", "12", 0, "5");
    add("9104", "0", 0, ",5,3,");
    add("9105", "12", 1, "3");
    add("9106", "13", 1, "3");  // of a locked brand

    const auto find = [&](SearchType type, const char* key) {
        ui::ViewManager::Instance().CloseHighPriority(ui::SearchResultUI());
        Dispatch<models::SearchSignal2Cmd>(type, QString(key));
        EXPECT_TRUE(Arrives(ui::SearchResultUI()));
        const auto mine = search->CurrSearchResult;
        QStringList rooms;
        for (const QString& id : mine->houseList) {
            if (id.startsWith('9')) rooms << id;
        }
        rooms.sort();
        const auto stones = [](QStringList ids) {
            ids.removeIf([](const QString& id) { return !id.startsWith(u"910"); });
            ids.sort();
            return ids.join(' ');
        };
        return rooms.join(' ') + " | " + stones(mine->productList) + " | " + stones(mine->landscapeList);
    };
    const struct {
        SearchType type;
        const char* key;
        const char* found;
    } cases[] = {
        {SearchType::ALL, "山居", "9001 |  | "},
        {SearchType::ALL, "qq-90", "9001 |  | "},
        {SearchType::ALL, "墨玉", "9001 |  | "},
        {SearchType::ALL, "新中式", "9001 |  | "},
        {SearchType::ALL, "玄关", "9001 |  | "},
        {SearchType::ALL, "a'b", "9002 |  | "},
        {SearchType::ALL, "试样", " | 9101 9104 | 9104 9105"},
        {SearchType::PRODUCT, "试样", " | 9101 9104 | 9104 9105"},
        {SearchType::SCENE, "试样", " |  | "},
        {SearchType::ALL, "%", "9002 |  | "},
        {SearchType::ALL, "_", " |  | "},
        {SearchType::ALL, "山水画", " | 9104 | 9104 9105"},
        {SearchType::ALL, "", "9001 9002 | 9101 9104 | 9104 9105"},
        {SearchType::ALL, " ", " |  | "},
    };
    for (const auto& c : cases) EXPECT_EQ(find(c.type, c.key), c.found) << c.key;
    EXPECT_EQ(search->HisKeys().size(), 10);
    EXPECT_EQ(search->HisKeys().front(), "山水画") << "blanks are no word";
}

TEST_F(SearchTest, WhoFindsNothingIsOfferedOtherThings) {
    for (int i = 0; i < 25; ++i) {
        data::TScene room = *Sql().GetHouseSceneById("1001");
        room.id = QString::number(9000 + i);
        room.created_at = 2000000000 - i;
        Sql().InsertTable(room);
    }
    server.Add({.path = "ThirdGlobalSearchLog", .times = 0, .delay = -1});  // the user does not notice this
    Dispatch<models::SearchMainSignal2Cmd>(QString("翡翠宫殿"));
    Press(View(ui::SearchViewUI()), u"SearchBtn");  // the suggested one
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    ASSERT_TRUE(Until([] { return Shown<ItemStoneProduct>("StoneRecommend").size() == 10; }));
    Look("search-nothing");
    const QStringList first = Shown<ItemScene>("SceneRecommend");
    EXPECT_EQ(first.front(), "9000");
    for (const char* next : {"9010", "9020"}) {
        Press(Result(), Section("SceneRecommend/Title/MoreBtn"));
        EXPECT_EQ(Shown<ItemScene>("SceneRecommend").front(), next);
    }

    // The next word is typed in the field of the result page.
    Write(Result(), u"TopMenu/InputField", "客厅");
    Press(Result(), u"TopMenu/InputField/SearchBtn");
    ASSERT_TRUE(Until([] { return Result() && !Shown<ItemScene>("ScenePanel").isEmpty(); }));
    EXPECT_FALSE(FindItem(Result(), Section("SceneRecommend")));
    EXPECT_EQ(search->HisKeys(), (QStringList{"客厅", "翡翠宫殿"}));
}

TEST_F(SearchTest, OnAPhoneForOneKindOnly) {
    Resize({2400, 1080});
    search->SetHisKeys(kKeys);
    search->HotKeys = {"孔雀绿", "山水画"};
    Dispatch<models::SearchMainSignal2Cmd>(QString());
    ui::BaseView* page = View(ui::SearchViewUI());
    Look("search-phone");
    const auto tip = [page] {  // what stands below the field
        for (const QQuickItem* item : page->findChildren<QQuickItem*>()) {
            const QString text = item->property("text").toString();
            if (item->isVisible() && text.startsWith("温馨提示")) return text;
        }
        return QString();
    };
    Child<ScrollArea>(page, u"SearchAll")->SetPosition(1000);
    Pass(0.1);
    Press(page, u"SearchAll/Viewport/Content/Btn_Scene");
    EXPECT_EQ(tip(), "温馨提示（请搜索风格、空间、编号、品种等关键字）");
    Pass(0.3);
    Look("search-phone-scenes");
    Type("现代");
    QTest::keyClick(&TestStage(), Qt::Key_Return);
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    EXPECT_EQ(search->CurrSearchResult->searchType, SearchType::SCENE);
    Look("search-phone-result");
    Press(Result(), u"TopMenu/BackBtn");

    Child<ScrollArea>(page, u"SearchAll")->SetPosition(0);
    EXPECT_EQ(tip(), "");
    Pass(0.2);
    Press(page, u"SearchAll/Viewport/Content/Button_Clear");
    EXPECT_TRUE(search->HisKeys().isEmpty());
    EXPECT_FALSE(Child(page, u"SearchAll/Viewport/Content/HisKeys")->isVisible());
    // A search also works while the history still belongs to a user whose session has ended.
    SignIn(Guest);
    util::HttpConst::LastAccount = QStringLiteral("13900000000");
    Press(page, u"SearchAll/Viewport/Content/HotKeys/0");
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    EXPECT_EQ(search->CurrSearchResult->searchKey, "孔雀绿");
    EXPECT_EQ(Child<UIInput>(page, u"InputField_search")->InputText(), "孔雀绿");
    EXPECT_TRUE(search->HisKeys().isEmpty());
}

TEST_F(SearchTest, WhoLeavesBeforeTheResultIsLeftAlone) {
    Menu(MainMenuType::SCENE);
    Dispatch<models::SearchMainSignal2Cmd>(QString("石"));
    ui::BaseView* page = View(ui::SearchViewUI());
    PressAtOnce(page, {u"SearchBtn", u"Button_return"});
    ASSERT_TRUE(Until([&] { return server.Calls("ThirdGlobalSearchLog/push").size() == 1; }));  // the search is over
    EXPECT_FALSE(View(ui::SearchViewUI()) || Result());
}

TEST_F(SearchTest, MoreIsThatOfTheResultsThatShow) {
    SignIn();
    Menu(MainMenuType::SCENE);
    Dispatch<models::SearchSignal2Cmd>(SearchType::ALL, QString("石"));
    ASSERT_TRUE(Arrives(ui::SearchResultUI()));
    Pass(0.5);
    const QStringList found = search->CurrSearchResult->productList;
    Scroll("StonePanel/MoreBtn");
    {
        const SlowWork slow;
        Child<UIInput>(Result(), u"TopMenu/InputField")->SetInputText("白");
        Press(Result(), u"TopMenu/InputField/SearchBtn");
        Press(Result(), Section("StonePanel/MoreBtn"));
    }
    Pass(0.5);
    const auto more = [] { return qobject_cast<home::FoundStonesView*>(View(ui::SearchAllStoneUI())); };
    ASSERT_TRUE(more());
    EXPECT_EQ(more()->Stones()->Ids(), found);
    Press(more(), u"TopMenu/BackBtn");
    Press(Result(), Section("StonePanel/MoreBtn"));
    ASSERT_TRUE(more());
    EXPECT_EQ(more()->Stones()->Ids(), found);
}

TEST_F(SearchTest, TheServerHearsWhatIsSearched) {
    EXPECT_TRUE(home::SearchLog("\"\\ %2").startsWith(R"([{"keyword":"\"\\ %2","stime":)"));
    Dispatch<models::SearchSignal2Cmd>(SearchType::ALL, QString(" 奢石"));
    ASSERT_TRUE(Until([&] { return server.Calls("ThirdGlobalSearchLog/push").size() == 1; }));
    const auto log = QJsonDocument::fromJson(server.Calls("ThirdGlobalSearchLog/push")[0]["list"].toUtf8())[0];
    EXPECT_EQ(log["keyword"], " 奢石");
    EXPECT_EQ(log["counts"], 1);
    const QDateTime now = QDateTime::currentDateTime();
    EXPECT_NEAR(log["stime"].toDouble(), double(now.toSecsSinceEpoch() + now.offsetFromUtc()), 60);

    // The suggested words stay when the server refuses, and without a network no request is sent.
    search->SetGlobalKey("一,二");
    search->HotKeys = {"三"};
    server.Add({.path = "Search", .times = 2, .refusal = "busy"});
    const auto sync = [] {
        Dispatch<models::SearchGlobalKeySyncSignal2Cmd>();
        Dispatch<models::SearchHotKeySyncCmdSignal2Cmd>();
    };
    sync();
    ASSERT_TRUE(
        Until([&] { return server.Calls("getGlobalSearchKeyword").size() + server.Calls("Log/pull").size() == 2; }));
    Pass(0.3);
    EXPECT_EQ(search->GlobalKey() + search->GlobalKey() + search->HotKeys.join(""), "一二三");
    sync();
    EXPECT_TRUE(Until([&] { return search->HotKeys.size() > 1 && search->GlobalKey().size() > 1; }));
}
