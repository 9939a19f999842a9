/*
 * Fills the stone tables with a few rows and checks which of them each filter or search command
 * delivers, and in what order. A test calls Ask, which dispatches a command; the listener from the
 * constructor turns the delivered list into one line of names, and Ask returns that line. The
 * answer "nothing" means that no list was delivered, while an empty answer means a list without
 * stones. The last number of a row decides its place, the highest first.
 */
#include "scene_materials/Library.h"

using namespace scene;

namespace {

class Queries : public StoneLibrary {
 protected:
    Queries() {
        SignIn();
        engine::Inject<SceneProducListRefreshViewSignal>()->AddListener(
            &context, [this](const auto& found, auto layout) {
                // The list may still be loading when the signal comes, so its value is read only
                // after Done.
                EXPECT_TRUE(Until([&] { return found.Done(); }));
                QStringList names;
                for (int i = 0; i < found.Value().count; ++i) names << found.Value().at(i)._name;
                answer = names.join(u' ') + (layout == GridViewLayoutType::ShanShuiHua ? " (paintings)" : "");
            });
        Sql().Execute("delete from TProduct");
        Sql().Execute("delete from TProductMaterial");
        PutStone("1", "雪花白", "5", "1", 100);
        PutStone("2", "Onyx 50%", "6", "1", 300);
        PutStone("3", "O'Hara", "5", "4", 200);
        PutStone("4", "远山", "3", "6", 400);
        PutStone("5", "芝麻灰", "12", "2", 500);
        // Each of these rows differs from an ordinary one in a single column and must stay out of
        // the answers about the common stones. With 900, one that slipped through would stand
        // first.
        for (const char* change : {"_is_down = 0", "enter_id = '301'", "selfrun = 1", "stone_pitcture = 1"}) {
            const QString id = QString::number(++hidden);
            PutStone(id, "hidden", "5", "1", 900);
            Sql().Execute(QStringLiteral("update TProduct set %1 where id = ?").arg(change), {id});
        }
        PutOwn("a", "客厅墙", "", "", 1);
        PutOwn("b", "玄关", " 对花产品 ", "20", 2);
        PutOwn("c", "客厅地", "大理石", "5", 3);
    }
    template <class S, class... A>
    QString Ask(A... values) {
        // Without this, a command that sends no list would return the names of the question
        // before.
        answer = "nothing";
        Dispatch<S>(values...);
        return answer;
    }
    int hidden = 10;
    QString answer;
};

std::optional<ui::DropOption> Option(const char* id, const char* name = "") {
    return ui::DropOption{name, id};
}

TEST_F(Queries, FindThePlatformsStones) {
    const std::pair<ProductFilter, const char*> filters[] = {
        {{}, "Onyx 50% O'Hara 雪花白"},
        {{{}, Option("1")}, "Onyx 50% 雪花白"},
        {{Option("5"), Option("4")}, "O'Hara"},
        {{Option("12"), {}}, "芝麻灰"},
        {{Option("3", "山水画"), {}}, "远山 (paintings)"},
        {{Option("3", "山水画"), Option("1")}, " (paintings)"},
        {{Option("' or '1'='1"), {}}, ""},
    };
    for (const auto& [filter, found] : filters) EXPECT_EQ(Ask<CommonProductFilterSignal2Cmd>(filter), found);
    PutStone("6", "双色", ",5,7,", "1", 600);  // of several categories
    // An id between commas is compared as a whole: 5 and 7 both find ",5,7,", but 57 does not.
    for (const auto& [category, found] : {std::pair("5", "双色 O'Hara 雪花白"), {"7", "双色"}, {"57", ""}})
        EXPECT_EQ(Ask<CommonProductFilterSignal2Cmd>(ProductFilter{Option(category), {}}), found);
    Sql().Execute("delete from TProduct where id = '6'");
    // Percent sign, underscore and quote are taken as plain characters, case counts, and blanks
    // around the text are dropped, so that blanks alone start no search. A text that contains 山水画
    // asks for paintings.
    const std::pair<const char*, const char*> texts[] = {
        {" 雪花 ", "雪花白"}, {"%", "Onyx 50%"},  {"_", ""},        {"'", "O'Hara"},
        {"onyx", ""},         {"   ", "nothing"}, {"灰", "芝麻灰"}, {"好看的山水画", "远山 (paintings)"},
    };
    for (const auto& [text, found] : texts) EXPECT_EQ(Ask<CommonProductSearchSignal2Cmd>(QString(text)), found) << text;
    PutStone("6", "画境", ",5,3,", "1", 50);
    EXPECT_EQ(Ask<CommonProductSearchSignal2Cmd>(QString("山水画")), "远山 画境 (paintings)");

    const auto count = [](const IScene3dModel::Found& found) {
        return Until([&] { return found.Done(); }) ? found.Value().count : -1;
    };
    const engine::Inject<IScene3dModel> model;
    EXPECT_EQ(count(model->GetCommonList({})), 4) << "all but paintings, also those that are marble, too";
}

TEST_F(Queries, FindTheUsersOwnStones) {
    EXPECT_EQ(Ask<CustomProductFilterSignal2Cmd>(ProductFilter()), "客厅地 玄关 客厅墙");
    QStringList categories;
    for (const auto& option : engine::Inject<IScene3dModel>()->GetCustomizeProductCategory()) {
        categories << option._name + ": " + Ask<CustomProductFilterSignal2Cmd>(ProductFilter{option, {}});
    }
    // Stone a has no category and counts as 大理石; the blanks around that of b are trimmed.
    EXPECT_EQ(categories, QStringList({"大理石: 客厅地 客厅墙", "对花产品: 玄关"}));
    EXPECT_EQ(Ask<CustomProductSearchSignal2Cmd>(QString("客厅")), "客厅地 客厅墙");
    EXPECT_EQ(Ask<CustomProductSearchSignal2Cmd>(QString("卧室")), "");
    EXPECT_EQ(Ask<CustomProductSearchSignal2Cmd>(QString(" ")), "nothing");

    Sql().Execute("update TCustomizeProduct set _owner = 'somebody else'");
    EXPECT_EQ(Ask<CustomProductFilterSignal2Cmd>(ProductFilter()), "nothing");
    EXPECT_EQ(Message(), "未下载产品");
}

TEST_F(Queries, FindTheStonesOfABrand) {
    PutStone("20", "品牌白", "5", "1", 1);
    PutStone("21", "品牌黑", "5", "4", 1);
    // For a brand the category filter compares diy_category_id, here 7, and not the 5 given above.
    Sql().Execute("update TProduct set enter_id = '302', diy_category_id = 7 where id in ('20', '21')");
    const auto ask = [this](const char* brand, ProductFilter filter) {
        return Ask<EnterpriseProductFilterSignal2Cmd>(QString(brand), filter);
    };
    EXPECT_EQ(ask("302", {}), "品牌白 品牌黑");
    EXPECT_EQ(ask("302", {Option("7"), Option("4")}), "品牌黑");
    EXPECT_EQ(ask("302", {Option("8"), {}}), "");
    // The search takes its brand from SelectedEnterpriseId, not from the filter command before it.
    EXPECT_EQ(Ask<EnterpriseProductSearchSignal2Cmd>(QString("品牌")), "");
    engine::Inject<IScene3dModel>()->SelectedEnterpriseId = "302";
    EXPECT_EQ(Ask<EnterpriseProductSearchSignal2Cmd>(QString("黑")), "品牌黑");
    EXPECT_EQ(ask("", {Option("7"), {}}), "nothing");
    EXPECT_EQ(Message(), "请选择企业");
}

}  // namespace
