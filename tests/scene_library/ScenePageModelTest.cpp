/*
 * Checks which scenes the page model finds for a query, and in what order. The tests write rows
 * through Add, query the model and compare the ids found, joined by spaces, so that one string
 * checks both content and order. The shuffle flags and the current page are static members of
 * PageState and outlive a test, which is why the fixture sets them anew in its constructor.
 */
#include "data/Data.h"
#include "models/PageState.h"
#include "models/ScenePageModel.h"
#include "util/HttpConst.h"

using namespace data;
using models::PageState, models::SceneQuery;

class ScenePageModelTest : public DataTest {
 protected:
    ScenePageModelTest() {
        PageState::ScenesDisorder = PageState::WallScenesDisorde = false;
        PageState::eScenePage = records::EScenePage::All;
    }
    // The change runs after the defaults, so a test names only what differs. created_at is the
    // number in the id, so newest first means highest id first. An id used again replaces the
    // earlier row.
    template <class Change>
    void Add(const QString& id, Change change) {
        TScene scene;
        scene.id = id;
        scene.belong_id = scene.is_public = 1;
        scene.package_android = "room.zip";
        // The commas on both sides let a number match only as a whole: ",11,2," does not contain
        // ",1,".
        scene.function_id = ",1,";
        scene.created_at = id.toInt();
        change(scene);
        Sql().InsertOrReplace(scene);
    }
    static QString Ids(const models::IScenePageModel::Ids& found) { return Get(found).join(' '); }
    static TDict Entry(const QString& id, const QString& name = {}, const QString& key = {}) { return {id, name, key}; }
    models::IScenePageModel model;
    const TDict complex = Entry("0", "", "complex");
};

TEST_F(ScenePageModelTest, EveryFilterNarrowsTheLibrary) {
    Add("1", [](TScene& s) {
        s.style_id = "4";
        s.function_id = ",11,2,";
        s._is_down = 1;
        s.downloads = 9;
    });
    Add("2", [](TScene& s) {
        s.type_id = 1;
        s._is_collect = 1;
        s.xwidth = 1400;
        s.xheight = 2200;
        s.downloads = 5;
    });
    Add("3", [](TScene& s) { s.function_id = ",1,31,"; });  // a show room
    Add("4", [](TScene& s) { s.is_public = 0; });
    Add("5", [](TScene& s) {
        s.belong_id = 2;
        s._owner = "me";
        s._is_collect = 1;
    });  // the user's own
    Add("6", [](TScene& s) {
        s.xwidth = 1401;
        s.xheight = 2400;
        s.paving_style = 2;
        s.downloads = 7;
    });

    const TDict size = Entry("7", "1200x2400");
    // Without a filter 6, 2 and 1 remain: 3 is a show room, 4 is not public and 5 has another
    // belong_id. A limit of 0 gives nothing, not everything. Downloads of 9, 7 and 5 give "1 6 2".
    // An unknown order key leaves the newest first, and the cases after it still find the table.
    const std::vector<std::pair<SceneQuery, QString>> cases{
        {{}, "6 2 1"},
        {{.limit = 2}, "6 2"},
        {{.limit = 0}, ""},
        {{.style = Entry("0")}, "6 2 1"},
        {{.style = Entry("new")}, "6 2 1"},
        {{.style = Entry("down")}, "1"},
        {{.style = Entry("vr")}, "2"},
        {{.style = Entry("4")}, "1"},
        {{.type = Entry("1")}, "6 2"},  // not the scene with function 11
        {{.down = 0}, "6 2"},
        {{.collect = 1}, "2"},
        {{.size = size, .paving = Entry("2")}, "6 2 1"},  // for walls only
        {{.order = Entry("1", "", "downloads")}, "1 6 2"},
        {{.order = Entry("1", "", "id; drop table TScene")}, "6 2 1"},
        {{.order = model.GetOrderCollectList().back(), .limit = 1}, "2"},
        {{.source = 2}, "5"},
    };
    for (size_t i = 0; i < cases.size(); ++i)
        EXPECT_EQ(Ids(model.GetSceneAllList(cases[i].first)), cases[i].second) << "case " << i;

    EXPECT_EQ(Ids(model.GetWallSizeList({.size = size})), "2");  // 200 mm more or less is near enough, 201 is not
    // A size that cannot be read as width and height does not narrow the list.
    EXPECT_EQ(Ids(model.GetWallSizeList({.size = Entry("7", "?")})), "6 2 1");
    EXPECT_EQ(Ids(model.GetWallSizeList({.paving = Entry("2")})), "6");
    Add("7", [](TScene& s) {
        s.belong_id = 3;
        s._is_collect = 1;
    });  // the tutorial's
    // Scene 5 belongs to "me" and is found for that account alone, while 2 and 7 are favourites
    // under both. A source of -1 spans the sources; without it, only 2 from the default source is
    // left.
    for (const auto& [account, own, favourites] : {std::tuple("me", "5", "2 5 7"), {"you", "", "2 7"}}) {
        util::HttpConst::SetLocalUserInfo({.Account = account, .AuthKey = "key"});
        EXPECT_EQ(Ids(model.GetSceneList({.source = 2})), own);
        EXPECT_EQ(Ids(model.GetSceneList({.collect = 1, .source = -1})), favourites);
        EXPECT_EQ(Ids(model.GetSceneList({.collect = 1})), "2");
    }
    // Row 6 now has no package, so offered leaves it out, though it is not downloaded either.
    Add("6", [](TScene& s) { s.package_android.clear(); });
    EXPECT_EQ(Ids(model.GetSceneAllList({.down = 0, .offered = true})), "2");
    EXPECT_TRUE(Get(model.SetSceneBatchDelete({"1", "2"})));
    // Scene 1 was the only one marked as downloaded.
    EXPECT_EQ(Ids(model.GetSceneAllList({.down = 1})), "");
}

TEST_F(ScenePageModelTest, TheFirstListsComeShuffledThenTheNewestFirst) {
    for (int i = 1; i <= 40; ++i) {
        Add(QString::number(i), [&](TScene& s) {
            s._is_down = i <= 3;
            s._top_time = i == 1;
            // Negative times make scene 1 the latest download, so "1 2 3" is expected where newest
            // first would give "3 2 1".
            s._down_time = -i;
        });
    }
    const QString sorted = Ids(model.GetSceneAllList({}));
    EXPECT_EQ(Ids(model.GetSceneAllList({.order = complex})), sorted);
    EXPECT_EQ(Ids(model.GetSceneAllList({.style = Entry("down"), .order = complex})), "1 2 3");

    PageState::ScenesDisorder = PageState::WallScenesDisorde = true;
    PageState::eScenePage = records::EScenePage::BackgroundWall;
    EXPECT_EQ(Ids(model.GetWallSizeList({})), sorted);
    // On the wall page each flag pays for one shuffle: this query uses up ScenesDisorder, the next
    // WallScenesDisorde, and the third comes sorted. With so many scenes, a shuffle that happens
    // to end up sorted is too unlikely to matter.
    EXPECT_NE(Ids(model.GetWallSizeList({.order = complex})), sorted);
    EXPECT_TRUE(!PageState::ScenesDisorder && PageState::WallScenesDisorde);
    EXPECT_NE(Ids(model.GetWallSizeList({.order = complex})), sorted);
    EXPECT_FALSE(PageState::WallScenesDisorde);
    EXPECT_EQ(Ids(model.GetWallSizeList({.order = complex})), sorted);
}
