#include "data/Data.h"
#include "models/FilterModel.h"
#include "models/StonePageModel.h"

using namespace data;
using models::LandscapeQuery, models::StoneQuery;

namespace {

class StonePageModelTest : public DataTest {
 protected:
    template <class Row, class Change>
    static void Put(const QString& id, Change change) {
        Row row;
        row.id = id;
        if constexpr (std::is_same_v<Row, TProduct>) {
            row.enter_id = "0";
            row.created_at = id.toInt();
        }
        change(row);
        Sql().InsertOrReplace(row);
    }
    template <class Change = std::function<void(TProduct&)>>
    static void Stone(
        const QString& id, Change change = [](TProduct&) {}) {
        Put<TProduct>(id, change);
    }

    static QString Ids(const models::IStonePageModel::Ids& found) { return Get(found).join(' '); }
    template <class Row>
    static QString Ids(const std::vector<Row>& rows) {
        QStringList ids;
        for (const Row& row : rows) ids << row.id;
        return ids.join(' ');
    }
    static TDict Entry(const QString& id, const QString& name = {}) { return {id, name}; }
    TDict Order(int index) { return model.GetStoneOrderList()[size_t(index)]; }

    models::IStonePageModel model;
};

}  // namespace

TEST_F(StonePageModelTest, ListsTheCatalogue) {
    Stone("1", [](TProduct& s) {
        s.category_id = "5";
        s._is_down = true;
    });
    Stone("2", [](TProduct& s) {
        s.category_id = "3";
        s._is_collect = true;
    });
    Stone("3", [](TProduct& s) { s.category_id = "12"; });
    Stone("4", [](TProduct& s) {
        s.category_id = ",5,12,";
        s.enter_id = "301";
    });
    Stone("5", [](TProduct& s) {
        s.stone_pitcture = 1;
        s._is_collect = true;
    });
    Stone("6", [](TProduct& s) { s.baseresource = 1; });
    Stone("7", [](TProduct& s) {
        s.created_at = 1;
        s.updated_at = 1;
    });
    Put<TEnterprise>("301", [](auto&) {});
    Put<TEnterprise>("302", [](auto& e) { e.is_encrypted = 1; });
    Stone("8", [](TProduct& s) { s.enter_id = "302"; });
    Stone("9", [](TProduct& s) { s.enter_id = "unknown"; });  // it may have been locked
    const std::pair<StoneQuery, const char*> cases[] = {
        {{}, "4 3 2 7 1"},
        {{.limit = 2}, "4 3"},
        {{.down = 1}, "1"},
        {{.down = 0}, "4 3 2 7"},
        {{.collect = true}, "5 2"},
        {{.enter = 1}, "4"},
        {{.enter = 0}, "3 2 7 1"},
        {{.landscape = 1}, "2"},
        {{.landscape = 0}, "4 3 7 1"},
        {{.granite = 0}, "2 7 1"},
        {{.enter = 0, .landscape = 0, .granite = 1}, "3"},
    };
    for (size_t i = 0; i < std::size(cases); ++i)
        EXPECT_EQ(Ids(model.GetStoneAllList(cases[i].first)), cases[i].second) << i;
}

TEST_F(StonePageModelTest, OptionsChooseAndSort) {
    Put<TProductCategory>("5", [](auto& c) { c.name = "大理石"; });
    Put<TProductColor>("1", [](auto& c) { c.name = "白色"; });
    Stone("1", [](TProduct& s) {
        s.name = "雪花白";
        s.category_id = "5";
        s.color_id = "1";
        s.downloads = 9;
        s.sort = 1;
    });
    Stone("2", [](TProduct& s) {
        s.name = "黑金花";
        s.category_id = ",6,5,";
        s.downloads = 2;
        s.views = 7;
    });
    Stone("3", [](TProduct& s) {
        s.name = "Onyx 白";
        s.color_id = "2";
        s.is_new = 1;
        s.downloads = 9;
        s._is_down = true;
    });
    Stone("4", [](TProduct& s) {
        s.deleted_at = 1;
        s.name = "旧";
    });
    const TDict all = model.GetStoneTypeList().front();
    const std::pair<StoneQuery, const char*> cases[] = {
        {{}, "3 2 1"},
        {{.order = Order(0), .type = all, .color = all}, "3 2 1"},
        {{.order = Order(1)}, "3 1 2"},
        {{.order = Order(2)}, "2 3 1"},
        {{.order = Order(3)}, "3 2 1"},
        {{.order = {"1", "", "id; drop table TProduct"}}, "3 2 1"},
        {{.type = Entry("5", "大理石")}, "2 1"},
        {{.type = Entry("77", "新品种")}, "3"},
        {{.color = Entry("1", "白色")}, "1"},
        {{.type = Entry("' or '1' = '1", "x")}, ""},
    };
    for (size_t i = 0; i < std::size(cases); ++i)
        EXPECT_EQ(Ids(model.GetFilterStoneAllList(cases[i].first)), cases[i].second) << i;

    // A word finds stones by name, category and colour.
    const std::pair<const char*, const char*> words[] = {
        {"白", "1 3"}, {"onyx", "3"}, {"大理", "1 2"}, {"", "1 2 3 4"}, {"'", ""}};
    for (const auto& [word, found] : words) {
        QStringList ids = Get(model.GetFilterStoneAllList(QString(word), -1));
        ids.sort();
        EXPECT_EQ(ids.join(' '), found) << word;
    }
    EXPECT_EQ(Ids(model.GetFilterStoneAllList("白", 1)), "3");

    EXPECT_EQ(model.GetStoneType("5"), "大理石");
    EXPECT_EQ(model.GetStoneType(",6,5,"), "大理石");
    EXPECT_EQ(model.GetStoneColor("99"), "");
}

// On a slow line the catalogue comes when the pages are open already.
TEST_F(StonePageModelTest, KindsAndColoursThatComeLateAreOffered) {
    const auto offered = [this] {
        return Ids(model.GetStoneTypeList()) + '|' + Ids(model.GetStoneColorList()) + '|' +
               Ids(models::IFilterModel().ProductColorList());
    };
    EXPECT_EQ(offered(), "0|0|0");
    TProductCategory kind;
    kind.id = "5";
    TProductColor colour;
    colour.id = "7";
    Sql().UpdateTableData(std::vector{kind}, true);
    Sql().UpdateTableData(std::vector{colour}, true);
    EXPECT_EQ(offered(), "0 5|0 7|0 7");
    colour.deleted_at = 1;
    Sql().UpdateTableData(std::vector{colour}, true);
    EXPECT_EQ(offered(), "0 5|0|0");
}

TEST_F(StonePageModelTest, LandscapePaintings) {
    const auto painting = [](const QString& id, int kind, float price, int width, int small = 0) {
        Stone(id, [&](TProduct& s) {
            s.category_id = "3";
            s.landscape_cate_id = QString::number(kind);
            s.price = price;
            s.width = width;
            s.height = 1000;
            s.stone_pitcture = small;
            s.sort = 10 - id.toInt();
        });
    };
    painting("1", 1, 5000, 2000);
    painting("2", 1, 9000, 3000);
    painting("3", 2, 7000, 900);
    painting("4", 3, 50000, 1000, 1);
    painting("5", 4, 90000, 1200);
    const auto similar = [&](const char* id) { return Ids(model.GetLandscapeSimilarList(model.GetStoneProduct(id))); };
    EXPECT_EQ(similar("1"), "2");    // of its kind
    EXPECT_EQ(similar("3"), "1 2");  // of its price
    EXPECT_EQ(similar("4"), "3 5");  // of its size, since there is no other small one
    Stone("9", [](TProduct& s) { s.category_id = "3"; });
    EXPECT_EQ(similar("9"), "");

    const auto list = [&](LandscapeQuery query) { return Ids(model.GetFilterLandscapeList(query)); };
    EXPECT_EQ(list({.order = Entry("0"), .type = Entry("0", "全部"), .width = 100}), "1 2 3 4 5");
    EXPECT_EQ(list({.order = Entry("2"), .priceMin = 5000, .priceMax = 9000}), "2 3 1");
    EXPECT_EQ(list({.type = model.GetLandsTypeList().back()}), "4");
    EXPECT_EQ(list({.type = Entry("2")}), "3");
}

TEST_F(StonePageModelTest, MarksAreWrittenTogether) {
    QStringList many;
    for (int i = 1; i <= 450; ++i) Stone(many.emplace_back(QString::number(i)), [](TProduct& s) { s._is_down = true; });
    many.removeLast();
    EXPECT_TRUE(Get(model.SetStoneProductDelete(many)));
    EXPECT_EQ(Ids(model.GetStoneAllList({.down = 1})), "450");
    EXPECT_EQ(Ids(model.GetStoneProductList({"450", "7"}, 0)), "7");
    EXPECT_EQ(Ids(model.GetStoneProductList({"450", "7"}, 1)), "450");
    EXPECT_EQ(Ids(model.GetStoneProductList({"450", "7"}, -1)), "450 7");

    model.SetStoneProductCollect("12", 1);
    model.SetStoneProductCollect("13", 1);
    model.SetStoneProductCollect("12", 0);
    EXPECT_EQ(Ids(model.GetStoneAllList({.collect = true})), "13");
}

TEST_F(StonePageModelTest, SuppliersRoomsAndBrands) {
    Put<TProductSupplier>("1", [](auto& s) { s.name = "水头石材"; });
    Put<TProductSupplier>("2", [](auto& s) { s.name = "云浮石材"; });
    const auto relate = [](const char* id, const char* stone, const char* supplier, int special) {
        Put<TProductSupplierRelate>(id, [&](auto& r) {
            r.prod_id = stone;
            r.supplier_id = supplier;
            r.is_special = special;
        });
    };
    relate("1", "10", "1", 0);
    relate("2", "10", "2", 1);
    relate("3", "11", "1", 0);
    EXPECT_EQ(Ids(model.GetSupplierList("10")), "1 2");
    EXPECT_EQ(model.GetSpecialSupplierName("10"), "云浮石材");
    EXPECT_EQ(model.GetSpecialSupplierName("11"), "");
    EXPECT_FALSE(model.GetSupplierRelate("11", "2"));

    for (int i = 1; i <= 5; ++i) {  // the last two are a company's own, and the tutorial's
        Put<TScene>(QString::number(i), [i](auto& scene) {
            scene.is_public = i != 4;
            scene.belong_id = i == 5 ? 3 : 1;
        });
    }
    const auto lies = [](int id, int stone, int scene) {
        Put<TSceneBasePicture>(QString::number(id), [&](auto& p) {
            p.prod_id = stone;
            p.scene_id = scene;
        });
    };
    Stone("10", [](TProduct& s) { s.color_id = "1"; });
    Stone("11", [](TProduct& s) { s.color_id = "1"; });
    lies(1, 10, 3);
    lies(2, 11, 2);
    lies(3, 12, 1);
    lies(4, 10, 4);
    lies(5, 11, 5);
    EXPECT_EQ(Ids(Get(model.GetRecommendSceneList(model.GetStoneProduct("10")))), "3 2");

    const auto brand = [](const char* id, int quality) {
        Put<TEnterprise>(id, [&](auto& e) {
            e.name = QString("品牌") + id;
            e.is_quality = quality;
        });
    };
    brand("3", 0);
    brand("7", 1);
    brand("37", 0);
    EXPECT_EQ(Ids(model.EnterpriseList()), "7 3 37");
    model.DisplayIds = "3,7";
    EXPECT_EQ(Ids(model.EnterpriseList()), "7 3");
    EXPECT_EQ(model.GetEnterpriseName("3"), "品牌3");
    EXPECT_EQ(model.GetEnterpriseName("37") + model.GetEnterpriseName("0"), "");

    Put<TEnterpriseCustCategory>("5", [](auto& c) { c.name = "精品"; });
    Put<TEnterpriseCustCategory>("6", [](auto& c) { c.name = "库存"; });
    Stone("20", [](TProduct& s) {
        s.enter_id = "3";
        s.diy_category_id = 5;
        s.name = "甲";
    });
    Stone("21", [](TProduct& s) {
        s.enter_id = "3";
        s.sort = 9;
        s.name = "乙";
        s._is_down = true;
    });
    const auto types = model.GetEnterpriseTypeList("3");
    EXPECT_EQ(Ids(types), "0 5");
    EXPECT_EQ(Ids(model.GetEnterpriseProductList("3", {})), "21 20");
    EXPECT_EQ(Ids(model.GetEnterpriseProductList("3", {.type = types[1]})), "20");
    EXPECT_EQ(Ids(model.GetEnterpriseProductList("3", {.type = types[0], .down = 1})), "21");
    EXPECT_EQ(Ids(model.GetFilterEnterpriseProductList("3", "精", -1)), "20");
    EXPECT_EQ(Ids(model.GetFilterEnterpriseProductList("7", "甲", -1)), "");
}

// The rows are gone, or the file is: pages show an empty list.
TEST_F(StonePageModelTest, AFailedQueryGivesNothing) {
    Sql().Execute("drop table TProduct");
    EXPECT_EQ(Ids(model.GetStoneAllList({})), "");
    EXPECT_EQ(model.GetStoneProduct("1").id, "");
    EXPECT_EQ(testing_ui::TakeLog().size(), 2);
}
