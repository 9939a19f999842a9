/*
 * Checks which furniture scenes and shapes the model returns, and in what order, against rows
 * written straight to the database. Each test fills the tables through the two add helpers, then
 * compares the returned ids, joined by spaces, so one string covers both selection and sorting.
 */
#include "models/Furniture.h"

#include "data/Data.h"

using namespace data;
using models::Furniture;

class FurnitureTest : public DataTest {
 protected:
    // The row starts as a public furniture scene and the change runs last, so it can override any
    // default. The creation time is the numeric id, which makes scene 3 newer than scene 2.
    template <class Change>
    static void Add(const QString& id, Change change) {
        TScene scene;
        scene.id = id;
        scene.belong_id = scene.is_public = 1;
        scene.function_id = ",7,31,";
        scene.created_at = id.toInt();
        change(scene);
        Sql().InsertOrReplace(scene);
    }
    static void AddShape(const QString& id, const QString& name, const QString& belongs, int sort) {
        TSceneFurniture shape;
        shape.id = id;
        shape.name = name;
        shape.belongs = belongs;
        shape.sort = sort;
        Sql().InsertOrReplace(shape);
    }
    static QString Ids(const Furniture::Ids& found) { return Get(found).join(' '); }
    static QString Ids(const std::vector<TDict>& rows) {
        QStringList ids;
        for (const auto& row : rows) ids << row.id;
        return ids.join(u' ');
    }
};

TEST_F(FurnitureTest, PublicScenesAndThoseOfACompany) {
    Add("1", [](TScene& s) {
        s._top_time = 5;
        s.style_id = "4";
    });
    Add("2", [](TScene& s) {
        s._is_down = 1;
        s.type_id = 1;
        s.downloads = 9;
    });
    Add("3", [](TScene& s) {
        s.furniture_shape = 8;
        s._is_collect = 1;
    });
    // The text 131 contains 31 but is a different entry between the commas, so a plain substring
    // match would wrongly let this scene in.
    Add("4", [](TScene& s) { s.function_id = ",131,"; });  // a room of another kind
    Add("5", [](TScene& s) {
        s.is_public = 0;
        s.company_id = 15;
    });
    Add("6", [](TScene& s) {
        s.belong_id = 2;
        s.company_id = 15;
    });  // a design on this device

    // Scene 1 has a top time and leads here, though it is the oldest; 3 and 2 follow, newest
    // first.
    const TDict pinnedFirst("0", "", "complex");
    // An id of "0" filters nothing, and an unknown order gives the default, newest first. Type "8"
    // finds scene 3 by its furniture shape, not by its type id.
    const std::pair<models::SceneQuery, const char*> lists[] = {
        {{}, "3 2 1"},
        {{.order = pinnedFirst}, "1 3 2"},
        {{.style = {"0", "风格"}, .type = {"0", "类型"}, .order = pinnedFirst}, "1 3 2"},
        {{.order = {"0", "", "downloads"}, .limit = 1}, "2"},
        {{.order = {"0", "", "style_id"}, .limit = 1}, "1"},
        {{.order = {"0", "", "nothing of the kind"}}, "3 2 1"},
        {{.style = {"notdown", ""}}, "3 1"},
        {{.style = {"vr", ""}}, "2"},
        {{.style = {"4", ""}}, "1"},
        {{.type = {"8", ""}}, "3"},
        {{.down = 1}, "2"},
        {{.collect = 1}, "3"},
    };
    for (const auto& [query, expected] : lists) EXPECT_EQ(Ids(Furniture::GetFuritureList(query)), expected);
    EXPECT_EQ(Ids(Furniture::GetEntrpriseFuritureList(15, {})), "5");
    EXPECT_EQ(Ids(Furniture::GetEntrpriseFuritureList(15, {.source = 2})), "6");
    EXPECT_TRUE(Sql().GetHouseSceneById("3")->IsFurniture());
    EXPECT_FALSE(Sql().GetHouseSceneById("4")->IsFurniture());
}

TEST_F(FurnitureTest, EachCompanyHasShapesOfItsOwn) {
    AddShape("1", "默认", "", 0);
    AddShape("2", "餐桌", "", 2);
    AddShape("3", "台面", "", 1);
    AddShape("4", "茶几", "15", 3);
    // The leading 0 is an entry no test row supplies. Shapes 3 and 2 follow by their sort values,
    // 1 and 2.
    EXPECT_EQ(Ids(Furniture::GetfurnitureShape(15)), "0 3 2");
    EXPECT_EQ(Ids(Furniture::GetCustonfurnitureShape(15)), "0 4");
    EXPECT_EQ(Ids(Furniture::GetCustonfurnitureShape(16)), "0");
}
