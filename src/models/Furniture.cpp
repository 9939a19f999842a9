#include "models/Furniture.h"

#include "data/SqlMgr.h"
#include "engine/core/Log.h"

using namespace data;

namespace models {

namespace {

template <class Row>
std::vector<Row> Read(const QString& sql, const QVariantList& values) {
    try {
        return SqlMgr::Instance().QueryList<Row>(sql, values);
    } catch (const SqlError& error) {
        engine::LogError(QString::fromUtf8(error.what()));
        return {};
    }
}

bool Restricts(const TDict& entry) {
    return !entry.id.isEmpty() && entry.id != u"0";
}

std::vector<TScene> Scenes(QString where, QVariantList values, const TDict& style, const TDict& shape) {
    if (style.id == u"notdown") {
        where += QStringLiteral(" and _is_down = 0");
    } else if (style.id == u"vr") {
        where += QStringLiteral(" and type_id = 1");
    } else if (Restricts(style)) {
        where += QStringLiteral(" and style_id = ?");
        values << style.id;
    }
    if (Restricts(shape)) {
        where += QStringLiteral(" and furniture_shape = ?");
        values << shape.id.toInt();
    }
    return Read<TScene>(QStringLiteral("select * from TScene where belong_id = 1 and %1 "
                                       "order by _top_time desc, _down_time desc, sort desc, created_at desc").arg(where),
                        values);
}

// "默认" is the shape of scenes that have none.
std::vector<TDict> Shapes(const char* first, const char* where, int company) {
    std::vector<TDict> entries{{QStringLiteral("0"), QString::fromUtf8(first)}};
    const QString sql = QStringLiteral("select * from TSceneFurniture where name <> '默认' and %1 order by sort");
    for (const auto& shape : Read<TSceneFurniture>(sql.arg(QLatin1String(where)), {QString::number(company)})) {
        entries.emplace_back(shape.id, shape.name);
    }
    return entries;
}

}  // namespace

bool Furniture::Is(const TScene& scene) {
    return scene.function_id.split(u',').contains(QStringLiteral("31"));
}

std::vector<TScene> Furniture::GetFuritureList(const TDict& style, const TDict& shape) {
    return Scenes(QStringLiteral("is_public = 1 and instr(function_id, ',31,') > 0"), {}, style, shape);
}

std::vector<TScene> Furniture::GetEntrpriseFuritureList(int company, const TDict& style, const TDict& shape) {
    return Scenes(QStringLiteral("company_id = ?"), {company}, style, shape);
}

std::vector<TDict> Furniture::GetfurnitureShape(int company) {
    return Shapes("类型", "belongs is not ?", company);
}

std::vector<TDict> Furniture::GetCustonfurnitureShape(int company) {
    return Shapes("全部", "instr(belongs, ?) > 0", company);
}

}  // namespace models
