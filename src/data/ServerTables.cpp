/*
 * Describes the tables of the local database and writes the SQL that brings a file into line with
 * them. ServerTables() is the one list that the rest walks: AddNewColumns() and MissingTables()
 * compare it with the columns that the open file really has. Tables of the catalogue are reported
 * as missing when they lack a column, since they can be filled again. The others are extended in
 * place, which keeps their rows. CreateStatements() gives the statements for one table, and the
 * caller runs them in order.
 */
#include "data/ServerTables.h"

#include "data/CopyRows.h"
#include "data/DatabaseData.h"

namespace data {

namespace {

// The indexes for the lists of the pages. The long index of TProduct contains all columns that the lists ask for, so
// that their ids are found without reading the rows. The shorter indexes of TProduct also end in the order of the
// lists: else SQLite would prefer the long one, although nearly all rows have the same enter_id.
struct Index {
    // The name of the row class, as in Table::name, not the name that the server uses.
    const char* table;
    // Separated by commas; the first one also becomes part of the name of the index.
    const char* columns;
    // Starts with a space, as it is put straight behind the closing bracket.
    const char* rows = "";  // the condition for the rows in the index; empty for all rows
};
// Two indexes of one table must not begin with the same column, or they would get the same name
// and the second statement would fail. SQLite uses an index with a condition only for queries
// whose own condition implies it.
constexpr Index kIndexes[] = {
    {"TScene", "created_at"},
    {"TScene",
     "name, sn, prod_label, style_id, function_id, is_public, belong_id, _top_time, _down_time, created_at, id"},
    {"TScene", "_is_see", " where _is_see = 0"},  // each start looks for rows that the user has not seen
    {"TProduct", "_is_see", " where _is_see = 0"},
    {"TProduct", "_is_collect", " where _is_collect = 1"},
    {"TProduct",
     "enter_id, created_at, updated_at, sort, category_id, color_id, diy_category_id, downloads, views, is_new, "
     "is_special, special_index, is_default, baseresource, stone_pitcture, selfrun, deleted_at, _is_down, _is_collect, "
     "name, id"},
    {"TProduct", "category_id, created_at"},
    {"TProduct", "color_id, created_at"},
    {"TProductMaterial", "prod_id, sn, name, id"},
    {"TProductCase", "prod_id"},
    {"TProductDesign", "prod_id"},
    {"TProductQuality", "prod_id"},
    {"TProductBaseInfo", "prod_id"},
    {"TProductScene", "prod_id"},
    {"TProductSupplierRelate", "prod_id"},
    {"TSceneBasePicture", "prod_id"},
    {"TPaveCase", "rel_id"},
};

}  // namespace

const std::vector<ServerTable>& ServerTables() {
    // Made once, on the first call, so references to the entries stay valid. QString fields of
    // DatabaseData are skipped because they hold no rows; any other field must be a container of a
    // row class. Names from there are in lower case, while those added by hand stay as written,
    // and SqlMgr::CreateTables() compares them exactly.
    static const std::vector<ServerTable> tables = [] {
        std::vector<ServerTable> made;
        const DatabaseData catalogue;
        engine::ForEachField(catalogue, [&]<class F>(const QString& name, const F&) {
            if constexpr (!std::is_same_v<F, QString>)
                made.push_back({name.toLower().toLatin1(), TableOf<typename F::value_type>, false, true});
        });
        // Tables that do not come with the catalogue.
        made.insert(made.end(), {{"schemepaves", TableOf<TSchemepaves>},
                                 {"third_product_collect", TableOf<TProductCollect>},
                                 {"suplier_product", TableOf<TSuplierProduct>},
                                 {"customer", TableOf<TCustomer>},
                                 {"recommend", TableOf<TRecommend>},
                                 {"ShareReBack", TableOf<TShareReBack>},
                                 {"third_scene_share_record", TableOf<TShare>},
                                 {"third_notify_record", TableOf<TNotify>},
                                 {"scene_saved_case", TableOf<TSceneSavedCase>, true},
                                 {"scene_share_case", TableOf<TSceneShareCase>, true},
                                 {"customize_product", TableOf<TCustomizeProduct>, true},
                                 {"house_designs", TableOf<THouseDesign>, true}});
        return made;
    }();
    return tables;
}

// Used for new tables and for added columns alike, so that a column gets the same type either way.
// Kinds other than Text and Float become integer.
static QString TypeOf(const Column& column) {
    return QLatin1String(column.kind == Column::Text ? "varchar" : column.kind == Column::Float ? "float" : "integer");
}

std::vector<QString> CreateStatements(const Table& table) {
    const QString name = QString::fromLatin1(table.name);
    QStringList columns;
    // By reference, because the key is recognised by its address: a copy would never equal
    // table.Key(), and the table would have no primary key.
    for (const Column& column : table.columns)
        columns << QStringLiteral("\"%1\" %2%3")
                       .arg(QLatin1String(column.name), TypeOf(column),
                            QLatin1String(&column == &table.Key() ? " primary key not null" : ""));
    std::vector<QString> statements{QStringLiteral("create table %1 (%2)").arg(name, columns.join(u','))};
    for (const Index& index : kIndexes) {
        if (table.name != index.table) continue;
        const QString by = QLatin1String(index.columns);
        // For example "create index TPaveCase_rel_id on TPaveCase (rel_id)", or "create index
        // TScene__is_see on TScene (_is_see) where _is_see = 0".
        statements.push_back(QStringLiteral("create index %1_%2 on %1 (%3)%4")
                                 .arg(name, by.section(u',', 0, 0), by, QLatin1String(index.rows)));
    }
    return statements;
}

// Looks at what is there each time, so after a failure halfway another call goes on with the
// columns that are still lacking.
void AddNewColumns(Connection& connection) {
    for (const ServerTable& server : ServerTables()) {
        const QString name = QString::fromLatin1(server.table().name);
        const QStringList there = ColumnsOf(connection, name);
        // A table without columns does not exist; CreateStatements() will make it complete.
        if (server.filled || there.isEmpty()) continue;
        // Old rows have null in an added column, as no default is given.
        for (const Column& column : server.table().columns) {
            if (!there.contains(QLatin1String(column.name)))
                connection.Execute(QStringLiteral("alter table %1 add column \"%2\" %3")
                                       .arg(name, QLatin1String(column.name), TypeOf(column)));
        }
    }
}

QStringList MissingTables(Connection& connection) {
    QStringList names;
    for (const ServerTable& server : ServerTables()) {
        const std::vector<Column>& columns = server.table().columns;
        const QStringList there = ColumnsOf(connection, QString::fromLatin1(server.table().name));
        // Columns that only the file has do no harm here.
        const bool whole = std::all_of(columns.begin(), columns.end(), [&](const Column& column) {
            return there.contains(QLatin1String(column.name));
        });
        // A table that is not filled from the catalogue is named only if it is absent: making it
        // anew for one column would lose its rows.
        if (there.isEmpty() || (server.filled && !whole)) names << QLatin1String(server.name);
    }
    return names;
}

}  // namespace data
