/*
 * Translates filter entries into SQL conditions on TScene and picks the column to sort by. Values
 * are bound as parameters, while column names are written into the text and so have to be known
 * ones.
 */
#include "models/SceneWhere.h"

namespace models {

bool Restricts(const data::TDict& entry) {
    return !entry.id.isEmpty() && entry.id != u"0";
}

const std::vector<std::pair<QString, QString>> SceneWhere::kOrders{
    {QStringLiteral("updated_at"), QStringLiteral("默认")},
    {QStringLiteral("downloads"), QStringLiteral("下载量")},
    {QStringLiteral("views"), QStringLiteral("浏览量")},
    {QStringLiteral("created_at"), QStringLiteral("上架时间")},
    {QStringLiteral("_is_collect"), QStringLiteral("我的收藏")}};

// The name in the entry goes into the SQL text, so it's used only if TScene has such a column;
// otherwise the fallback steps in.
QString SceneWhere::OrderBy(const data::TDict& order, const char* otherwise) {
    const auto& columns = data::TableOf<data::TScene>().columns;
    const bool known = std::any_of(columns.begin(), columns.end(), [&](const data::Column& column) {
        return column.name == order.MyProperty.toUtf8();
    });
    return QStringLiteral("%1 desc").arg(known ? order.MyProperty : QString::fromLatin1(otherwise));
}

engine::Async<QStringList> SceneWhere::Distinct(const char* column) {
    return data::Beside([sql = QStringLiteral("select %1 as id from TScene group by %1 order by min(rowid)")
                                   .arg(QLatin1String(column))](data::Connection& connection) {
        QStringList distinct;
        // Rows with ",3,12," and ",3," give "3" and "12": the query drops equal texts, the split
        // takes them apart, and removeDuplicates drops repeats across rows.
        for (const QString& ids : data::QueryIds(connection, sql)) {
            for (const QString& id : ids.split(u',', Qt::SkipEmptyParts)) distinct << id.trimmed();
        }
        distinct.removeAll(QString());
        distinct.removeDuplicates();
        return distinct;
    });
}

void SceneWhere::AddPublic(int source) {
    if (source == 1)
        Add(data::kPublicRoom);
    else
        Add("is_public = 1 and belong_id = ?", {source});
}

void SceneWhere::AddState(const SceneQuery& query) {
    if (query.down != -1) Add("_is_down = ?", {query.down});
    if (query.collect != -1) Add("_is_collect = ?", {query.collect});
}

// "new" adds nothing, as it only affects the order.
void SceneWhere::AddStyle(const data::TDict& style) {
    if (style.id == u"down")
        Add("_is_down = 1");
    else if (style.id == u"notdown")
        Add("_is_down = 0");
    else if (style.id == u"vr")
        Add("type_id = 1");
    else if (style.id != u"new" && Restricts(style))
        Add("style_id = ?", {style.id});
}

void SceneWhere::AddFunction(const data::TDict& function) {
    // The commas keep ids whole: ",1," is found in ",1,12," but not in ",12,".
    if (Restricts(function)) Add("instr(function_id, ',' || ? || ',') > 0", {function.id});
}

}  // namespace models
