#include "models/Furniture.h"

#include "models/SceneWhere.h"

using namespace data;

namespace models {

namespace {

Furniture::Ids Scenes(SceneWhere where, const TDict& style, const TDict& shape) {
    where.Add("belong_id = 1");
    where.AddStyle(style);
    if (Restricts(shape)) where.Add("furniture_shape = ?", {shape.id.toInt()});
    return where.Ids<TScene>(QLatin1String(SceneWhere::kPinnedFirst));
}

// "默认" is the shape of scenes that have none.
std::vector<TDict> Shapes(const char* first, const char* belongs, int company) {
    Where where;
    where.Add("name <> '默认'");
    where.Add(belongs, {QString::number(company)});
    std::vector<TDict> entries{{QStringLiteral("0"), QString::fromUtf8(first)}};
    for (const auto& shape : where.Read<TSceneFurniture>(QStringLiteral("sort"))) {
        entries.emplace_back(shape.id, shape.name);
    }
    return entries;
}

}  // namespace

bool Furniture::Is(const TScene& scene) {
    return scene.function_id.split(u',').contains(QStringLiteral("31"));
}

Furniture::Ids Furniture::GetFuritureList(const TDict& style, const TDict& shape) {
    SceneWhere where;
    where.Add("is_public = 1");
    where.AddFunction({QStringLiteral("31"), {}});
    return Scenes(where, style, shape);
}

Furniture::Ids Furniture::GetEntrpriseFuritureList(int company, const TDict& style, const TDict& shape) {
    SceneWhere where;
    where.Add("company_id = ?", {company});
    return Scenes(where, style, shape);
}

engine::Async<std::vector<TScene>> Furniture::GetFuritureKinds() {
    return Beside([](Connection& connection) {
        return connection.Query<TScene>(
            QStringLiteral("select distinct style_id, furniture_shape from TScene "
                           "where is_public = 1 and belong_id = 1 and instr(function_id, ',31,') > 0"));
    });
}

std::vector<TDict> Furniture::GetfurnitureShape(int company) {
    return Shapes("类型", "belongs is not ?", company);
}

std::vector<TDict> Furniture::GetCustonfurnitureShape(int company) {
    return Shapes("全部", "instr(belongs, ?) > 0", company);
}

}  // namespace models
