/*
 * Puts together the queries for furniture scenes and for the entries of their shape filter. The
 * two scene lists differ in their first conditions only, then share List for state, style, shape,
 * order and limit.
 */
#include "models/Furniture.h"

#include "models/Entries.h"
#include "models/SceneWhere.h"

using namespace data;

namespace models {

namespace {

Furniture::Ids List(SceneWhere where, const SceneQuery& query) {
    where.AddState(query);
    where.AddStyle(query.style);
    if (Restricts(query.type)) where.Add("furniture_shape = ?", {query.type.id.toInt()});
    // For "complex" the pinned order replaces OrderBy altogether, and nothing else in query.order
    // is looked at.
    const bool pinnedFirst = query.order.MyProperty == u"complex";
    return where.Ids<TScene>(
        pinnedFirst ? QString::fromLatin1(SceneWhere::kPinnedFirst) : SceneWhere::OrderBy(query.order, "created_at"),
        query.limit);
}

// "默认" is the shape of scenes that have none.
std::vector<TDict> Shapes(const char* first, const char* belongs, int company) {
    // The condition in `belongs` must hold exactly one question mark, which the company's number
    // fills as text.
    Where where;
    where.Add("name <> '默认'");
    where.Add(belongs, {QString::number(company)});
    return Entries({{kAll.id, QString::fromUtf8(first)}}, where.Read<TSceneFurniture>(QStringLiteral("sort")));
}

}  // namespace

Furniture::Ids Furniture::GetFuritureList(const SceneQuery& query) {
    SceneWhere where;
    where.AddPublic(query.source);
    where.AddFunction({QString::number(TScene::kFurniture), {}});
    return List(where, query);
}

// Asks for no function, unlike the public list: the company and query.source alone decide which
// scenes belong here.
Furniture::Ids Furniture::GetEntrpriseFuritureList(int company, const SceneQuery& query) {
    SceneWhere where;
    where.Add("company_id = ? and belong_id = ?", {company, query.source});
    return List(where, query);
}

engine::Async<std::vector<TScene>> Furniture::GetFuritureKinds() {
    return Beside([](Connection& connection) {
        // The commas around the id keep it from matching inside a longer one: ",3," is found in
        // ",3,8," but not in ",13,".
        return connection.Query<TScene>(QStringLiteral("select distinct style_id, furniture_shape from TScene "
                                                       "where %1 and instr(function_id, ',' || ? || ',') > 0")
                                            .arg(QLatin1String(kPublicRoom)),
                                        {TScene::kFurniture});
    });
}

// "is not" also keeps shapes whose `belongs` is null, which "<>" would drop.
std::vector<TDict> Furniture::GetfurnitureShape(int company) {
    return Shapes("类型", "belongs is not ?", company);
}

std::vector<TDict> Furniture::GetCustonfurnitureShape(int company) {
    return Shapes("全部", "instr(belongs, ?) > 0", company);
}

}  // namespace models
