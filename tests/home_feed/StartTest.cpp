#include "Feed.h"
#include "home/feed/StartCommands.h"
#include "models/AppSignals.h"
#include "util/Util.h"

using namespace engine;
using models::RecommendDataList;
using records::BanerData, records::ENewPage;

namespace {

class StartTest : public FeedTest {
 protected:
    StartTest() {
        context.BindCommands<models::StartSignal4Cmd, home::InitRecommendCmd, home::InitNewProductCmd>();
        Inject<models::CommonDataLoadSignal4UI>()->AddListener(&context, [this] { ++ready; });
    }
    // Does what the application does at its start.
    bool Start() {
        ready = 0;
        Dispatch<models::StartSignal4Cmd>();
        return Until([this] { return ready == 1; });
    }
    QStringList New(ENewPage page) const { return home->GetNewList(page); }
    static QString Picture(const char* name) { return util::PathIn(util::Util::BannerPath(), name); }

    int ready = 0;
};

template <class Row>
Row Unseen(const char* id, std::function<void(Row&)> set = {}) {
    Row row;
    row.id = id;
    if (set) set(row);
    return row;
}

}  // namespace

TEST_F(StartTest, BannersThatAreGoneLoseTheirPictures) {
    home->BannerList = std::vector<BanerData>{{"banner/old.jpg?v=1", ""}, {"banner/home-1.jpg", ""}, {"..", ""}};
    Put(Picture("old.jpg"));
    Put(Picture("home-1.jpg"));
    ASSERT_TRUE(Start());
    EXPECT_TRUE(Until([&] { return home->RecommendList().list.size() == 4u; })) << "they come when they come";
    EXPECT_FALSE(QFile::exists(Picture("old.jpg")));
    EXPECT_TRUE(QFile::exists(Picture("home-1.jpg")));
    EXPECT_EQ(home->BannerList().size(), 3u);
}

TEST_F(StartTest, GoesOnWhateverTheServerDoes) {
    ASSERT_TRUE(Start());
    ASSERT_TRUE(Until([&] { return home->RecommendList().list.size() == 4u; }));
    for (const standin::Fault& fault :
         {standin::Fault{.path = "third/", .status = 500}, standin::Fault{.path = "third/", .body = "<html>"},
          standin::Fault{.path = "third/", .times = 2, .body = R"({"status":0,"message":"维护中","data":[]})"},
          standin::Fault{.path = "homefeatured", .ended = true}}) {
        HangUp();  // else the next start would wait for the requests that this one repeats
        server.Add(fault);
        const size_t calls = server.Calls().size();
        EXPECT_TRUE(Start());
        EXPECT_TRUE(Until([&] { return server.Calls().size() >= calls + 2; }));
        Pass(0.3);
        EXPECT_EQ(home->BannerList().size(), 3u);
        EXPECT_EQ(home->RecommendList().list.size(), 4u);
    }
    Net(false);
    const size_t calls = server.Calls().size();
    Dispatch<models::StartSignal4Cmd>();
    EXPECT_EQ(ready, 2);  // at once
    EXPECT_EQ(server.Calls().size(), calls);

    Sql().Execute("drop table TScene");
    Dispatch<models::StartSignal4Cmd>();
    EXPECT_EQ(ready, 3);
}

TEST_F(StartTest, RowsAreNewUntilTheirPageWasSeen) {
    using data::TProduct, data::TScene;
    Net(false);
    Sql().CreateTables(data::SqlMgr::ServerTables());
    Sql().InsertTable(Unseen<TScene>("1", [](TScene& scene) {
        scene.belong_id = 1;
        scene.function_id = ",5,31,";
    }));
    Sql().InsertTable(Unseen<TScene>("2", [](TScene& scene) { scene.belong_id = 2; }));
    Sql().InsertTable(Unseen<TProduct>("11", [](TProduct& stone) {
        stone.category_id = "1";
        stone.enter_id = "7";
    }));
    Sql().InsertTable(Unseen<TProduct>("12", [](TProduct& slab) {
        slab.category_id = "3";
        slab.enter_id = "0";
    }));
    data::TRecommend scenes, stones, mall;
    scenes.type = 1;
    scenes.recommend_ids = "2|99";
    stones.type = 2;
    stones.recommend_ids = "12";
    mall.type = 3;
    mall.recommend_ids = "11";
    home->RecommendList = RecommendDataList{{scenes, stones, mall}};
    home->InitNewList(ENewPage::SceneCustom, "77");
    ASSERT_TRUE(Start());

    const std::pair<ENewPage, QStringList> expected[] = {{ENewPage::SceneAll, {"1"}},
                                                         {ENewPage::StoneFurniture, {"1"}},
                                                         {ENewPage::SceneCustom, {"77"}},
                                                         {ENewPage::SceneRecommend, {"2"}},
                                                         {ENewPage::StoneRecommend, {"12"}},
                                                         {ENewPage::StoneAll, {"11"}},
                                                         {ENewPage::LandscapePage, {"12"}},
                                                         {ENewPage::EnterpriseAll, {"11"}},
                                                         {ENewPage::EnterpriseBatchDown, {"11"}},
                                                         {ENewPage::Mine, {}}};
    for (const auto& [page, ids] : expected) EXPECT_EQ(New(page), ids) << int(page);

    // The next start brings another new room.
    Sql().InsertTable(Unseen<TScene>("3", [](TScene& scene) { scene.belong_id = 1; }));
    ASSERT_TRUE(Start());
    EXPECT_EQ(New(ENewPage::SceneAll), (QStringList{"1", "3"}));
    home->ClearNewList(ENewPage::SceneAll);
    ASSERT_TRUE(Start());
    EXPECT_EQ(New(ENewPage::SceneAll), QStringList());
    EXPECT_EQ(New(ENewPage::StoneAll), QStringList{"11"});
}
