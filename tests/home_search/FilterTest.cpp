#include "Search.h"
#include "home/search/Filter.h"
#include "home/search/FoundViews.h"
#include "models/FilterModel.h"
#include "models/SearchSignals.h"
#include "util/AppConst.h"

using namespace engine;
using home::FoundScenesView, home::FoundStonesView;
using records::FilterItemType, records::FilterPara, records::FilterType, records::MainMenuType;
using scene::ItemScene;

namespace {

class FilterTest : public SearchTest {
 protected:
    static void Collect(QQuickItem* item, QList<UIToggle*>& options) {
        if (auto* option = qobject_cast<UIToggle*>(item)) options << option;
        for (QQuickItem* child : item->childItems()) Collect(child, options);
    }
    static QList<UIToggle*> Options() {
        QList<UIToggle*> options;
        Collect(View(ui::FilterViewUI()), options);
        return options;
    }
    // Touches the option with this name on the filter page.
    static void Choose(const char* name) {
        for (auto* option : Options()) {
            if (option->Text() == name) return Tap(option);
        }
        ADD_FAILURE() << name;
    }
    static bool HasGroups() {
        Pass(0.3);  // the panel slides in
        return Until([] {
            const auto options = Options();  // they find their places when they are drawn
            return options.size() > 2 && options[1]->mapToScene({}) != options[2]->mapToScene({});
        });
    }
    static QStringList On() {
        QStringList names;
        for (auto* option : Options()) {
            if (option->IsOn()) names << option->Text();
        }
        return names;
    }
    static QStringList Chips(QQuickItem* page) {
        return FirstOfType<home::FilterChips>(page)->property("names").toStringList();
    }
    static FoundScenesView* Rooms() { return qobject_cast<FoundScenesView*>(View(ui::FilterResultViewUI())); }
    // The ids of the rooms on the page, once it has read them.
    static QString Found() {
        Pass(0.3);
        QStringList ids = Rooms()->Scenes()->Ids();
        ids.sort();
        return ids.join(' ');
    }

    Inject<models::IFilterModel> filter;
};

}  // namespace

TEST_F(FilterTest, RoomsByAMixOfOptions) {
    ui::BaseView* menu = Menu(MainMenuType::SCENE);
    Press(menu, u"Top/FilterBtn");
    ASSERT_TRUE(HasGroups());
    EXPECT_EQ(On(), (QStringList{"全部", "全部", "全部"}));
    for (const char* name : {"客厅", "茶室", "新中式"}) Choose(name);
    EXPECT_EQ(On(), (QStringList{"客厅", "茶室", "新中式", "全部"}));
    Look("filter");
    Press(View(ui::FilterViewUI()), u"Right/Bottom/Button_enture");
    ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));
    EXPECT_FALSE(View(ui::FilterViewUI()));
    EXPECT_EQ(Chips(Rooms()), (QStringList{"客厅", "茶室", "新中式", "全部类型"}));
    const QString both = Found();
    EXPECT_FALSE(both.isEmpty());
    Look("filter-result");

    // Removing a chip widens the filter; the filter page keeps the other options.
    Tap(Child(FirstOfType<home::FilterChips>(Rooms()), u"Viewport/Content/2"));
    ASSERT_TRUE(Until([&] { return Rooms() && Chips(Rooms()).size() == 3; }));
    EXPECT_GT(Found().size(), both.size());
    Look("filter-result-wider");
    Press(Rooms(), u"TopMenu/Button_filter");
    ASSERT_TRUE(HasGroups());
    EXPECT_EQ(On(), (QStringList{"客厅", "茶室", "全部", "全部"}));
    Press(View(ui::FilterViewUI()), u"Right/Bottom/Button_cancel");
    EXPECT_TRUE(View(ui::SceneDownloadedNewUI())->isVisible());

    // The next time, the filter page starts anew. If no room matches, the list is empty, and the page offers the newest
    // rooms instead.
    Press(menu, u"Top/FilterBtn");
    ASSERT_TRUE(HasGroups());
    EXPECT_EQ(On(), (QStringList{"全部", "全部", "全部"}));
    for (const char* name : {"厨房", "欧式"}) Choose(name);
    EXPECT_EQ(On(), (QStringList{"厨房", "欧式", "全部"}));
    Press(View(ui::FilterViewUI()), u"Right/Bottom/Button_enture");
    ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));
    EXPECT_EQ(Found(), "");
    Look("filter-nothing");
    Press(Rooms(), u"TopMenu/BackBtn");
    EXPECT_TRUE(View(ui::SceneDownloadedNewUI())->isVisible());
}

TEST_F(FilterTest, StonesByKindAndColour) {
    Resize({2400, 1080});
    const QString locked = Sql().QueryList<data::TEnterprise>("select * from TEnterprise where is_encrypted = 1")[0].id;
    Sql().Execute(
        "update TProduct set enter_id = ? where id = (select p.id from TProduct p join TProductColor c on "
        "color_id = c.id where category_id = '2' and c.name = '绿色')",
        {locked});
    Dispatch<models::OpenFilterSignal2Cmd>(FilterType::product);
    ASSERT_TRUE(HasGroups());
    for (const char* name : {"奢石", "玉石", "绿色"}) Choose(name);
    Look("filter-phone");
    Press(View(ui::FilterViewUI()), u"Right/Bottom/Button_enture");
    ASSERT_TRUE(Arrives(ui::ProductFilterResultUI()));
    auto* page = qobject_cast<FoundStonesView*>(View(ui::ProductFilterResultUI()));
    EXPECT_FALSE(page->Stones()->Ids().isEmpty());
    for (const QString& id : page->Stones()->Ids()) {
        const auto stone = *Sql().GetProductById(id);
        EXPECT_TRUE(stone.category_id == "2" || stone.category_id == "6");
        EXPECT_EQ(Sql().GetProductColor(stone.color_id)->name, "绿色");
        EXPECT_NE(stone.enter_id, locked);
    }
    Look("filter-phone-stones");
}

TEST_F(FilterTest, LongNamesLieBesideEachOther) {
    Sql().Execute("update TProductCategory set name = name || '天然进口一级大板' where id in ('2', '5')");
    Dispatch<models::OpenFilterSignal2Cmd>(FilterType::product);
    ASSERT_TRUE(HasGroups());
    Look("filter-long-names");
    for (const auto* option : Options())
        EXPECT_GE(option->width(), option->implicitWidth() - 24) << option->Text().toStdString();
}

TEST_F(FilterTest, OptionsOfAGroupAreAlternatives) {
    data::TScene room = *Sql().GetHouseSceneById("1001");
    Sql().Execute("delete from TScene");
    const auto add = [&](const char* id, const char* function, const char* style, int type) {
        room.id = id;
        room.function_id = function;
        room.style_id = style;
        room.type_id = type;
        Sql().InsertTable(room);
    };
    add("1", ",5,12,", "3", 1);
    add("2", ",112,", "7", 2);
    add("3", "", "3", 1);
    room.is_public = 0;
    add("4", ",12,", "3", 1);

    using enum FilterItemType;
    const struct {
        std::vector<FilterPara> chosen;
        const char* found;
    } cases[] = {
        {{}, "1 2 3"},
        {{{CASE_FUNCTIONTYPE, {"0"}}, {CASE_STYLE, {"0"}}, {CASE_TYPE, {}}}, "1 2 3"},
        {{{CASE_FUNCTIONTYPE, {"12"}}}, "1"},
        {{{CASE_STYLE, {"3", "7"}}}, "1 2 3"},
        {{{CASE_STYLE, {"0", "7"}}}, "1 2 3"},
        {{{CASE_FUNCTIONTYPE, {"0", "12"}}}, "1 2 3"},
        {{{CASE_STYLE, {"3"}}, {CASE_TYPE, {"2"}}}, ""},
        {{{CASE_STYLE, {"3' or 1 = 1 --"}}}, ""},
    };
    for (const auto& c : cases) {
        ui::ViewManager::Instance().CloseHighPriority(ui::FilterResultViewUI());
        Dispatch<models::FilterSignal2Cmd>(FilterType::Scene, c.chosen);
        ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));
        EXPECT_EQ(Found(), c.found);
    }
}

TEST_F(FilterTest, CancelledWhileItSearches) {
    Dispatch<models::OpenFilterSignal2Cmd>(FilterType::Scene);
    ASSERT_TRUE(HasGroups());
    PressAtOnce(View(ui::FilterViewUI()), {u"Right/Bottom/Button_enture", u"Right/Bottom/Button_cancel"});
    Pass(0.5);
    EXPECT_FALSE(View(ui::FilterViewUI()) || View(ui::FilterResultViewUI()));
}

TEST_F(FilterTest, WhoLeavesARoomFindsTheFilterAgain) {
    Inject<models::IScenePageModel> scenes;
    scenes->houseScene = std::make_shared<data::TScene>(*Sql().GetHouseSceneById("1001"));
    scenes->houseScene->_usePage = int(records::EScenePage::Filter);
    filter->SelectedFilterType = FilterType::Scene;
    filter->FilterParaList = {{FilterItemType::CASE_FUNCTIONTYPE, {"1"}}};
    util::AppConst::ReturnFromScene = true;
    Menu(MainMenuType::SCENE);
    ASSERT_TRUE(Arrives(ui::FilterResultViewUI()));
    EXPECT_EQ(Chips(Rooms()), QStringList{"客厅"});

    search->CurrSearchResult = std::make_shared<models::SearchResult>();
    search->CurrSearchResult->houseList = {"1001"};
    scenes->houseScene->_usePage = int(records::EScenePage::SearchAll);
    util::AppConst::ReturnFromScene = true;
    Menu(MainMenuType::SCENE);
    auto* all = qobject_cast<FoundScenesView*>(View(ui::SearchAllSceneUI()));
    ASSERT_TRUE(all);
    EXPECT_EQ(all->Scenes()->Ids(), QStringList("1001"));
    Look("search-all-scenes");
    Press(all, u"TopMenu/BackBtn");
    EXPECT_TRUE(Result()->isVisible());
}
