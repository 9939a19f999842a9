/*
 * Answers the questions that pages ask of the local database. Most methods run one bound query on
 * the connection of SqlMgr and turn its rows into a value, an optional or a list. Small tables are
 * read whole by Kept() on first use and stay in _lists, where the lookups by id search them
 * without SQL. Scene types are a fixed list in the code. Unless a method catches SqlError itself,
 * the error goes on to the caller.
 */
#include "data/SqlMgr.h"
#include "data/Where.h"
#include "engine/core/Log.h"

namespace data {

namespace {

// The result points into the list, so the list must outlive it: pass a kept list, never a
// temporary one.
template <class T>
const T* ById(const std::vector<T>& list, const QString& id) {
    const auto found = std::find_if(list.begin(), list.end(), [&](const T& row) { return row.id == id; });
    return found == list.end() ? nullptr : &*found;
}

template <class T>
std::optional<T> First(std::vector<T> rows) {
    return rows.empty() ? std::nullopt : std::optional<T>(std::move(rows.front()));
}

}  // namespace

// False for a scene that is not stored; one that is stored must have exactly 1 in _is_down.
bool SqlMgr::CheckCaseDownloaded(const QString& id) {
    const auto scene = Find<TScene>(id);
    return scene && scene->_is_down == 1;
}

bool SqlMgr::CheckProductDownloaded(const QString& id) {
    const auto product = Find<TProduct>(id);
    return product && product->_is_down;
}

std::optional<TPave> SqlMgr::GetPaveById(const QString& id) {
    try {
        // Status -1 hides a row. A row whose status is null is left out too, as a comparison with
        // null is never true in SQL.
        return First(QueryList<TPave>("select * from TPave where status != -1 and id = ? limit 1", {id}));
    } catch (const SqlError& e) {
        engine::LogError("get pave by id " + QString::fromUtf8(e.what()));
        return std::nullopt;
    }
}

std::optional<TWaveGuide> SqlMgr::GetTWaveGuideById(const QString& id) {
    // An empty id is answered without opening the database.
    if (id.isEmpty()) return std::nullopt;
    return First(QueryList<TWaveGuide>("select * from TWaveGuide where status != -1 and id = ? limit 1", {id}));
}

std::vector<TPaveStyle> SqlMgr::GetAllPaveStyle() {
    // The quotes make no difference to the -1 in the other queries: SQLite converts the literal to
    // suit the column before comparing.
    return QueryList<TPaveStyle>("select * from TPaveStyle where status != '-1' order by sort desc");
}

// Several cases may share a rel_id. This gives one of them, in no particular order;
// GetProcessCases() gives all with the wanted belong_to.
std::optional<TPaveCase> SqlMgr::GetPaveCase(const QString& paveId) {
    return First(QueryList<TPaveCase>("select * from TPaveCase where status != -1 and rel_id = ? limit 1", {paveId}));
}

std::vector<TPaveCase> SqlMgr::GetProcessCases(const QString& paveId, int belong) {
    return QueryList<TPaveCase>("select * from TPaveCase where status != -1 and rel_id = ? and belong_to = ?",
                                {paveId, belong});
}

std::vector<THouseDesign> SqlMgr::GetAllDesigns(const QString& owner) {
    // Null needs a test of its own, since "null in (...)" is not true even if the list has a null.
    return QueryList<THouseDesign>("select * from THouseDesign where _owner is null or _owner in ('', ?)", {owner});
}

// An id with a hyphen marks a category that the user typed. The key for min() puts 0 or 1 before
// the id: "012" for id 12 of the catalogue sorts before "1a-b" for a typed one. With a single
// min(), SQLite takes the other columns from the row that has the minimum. "sort = 0" is 1 for
// rows without a position, so sorts 2, 0, 1 come out as 1, 2, 0.
std::vector<TCustomizeCategory> SqlMgr::GetCustomizeCategories(const QString& owner) {
    // Ids in the catalogue are numbers. If the user has typed a name that the catalogue has, too, min() picks the row
    // of the catalogue.
    return QueryList<TCustomizeCategory>(
        "select *, min((id like '%-%') || id) from TCustomizeCategory where id not like '%-%' or name in (select "
        "category from TCustomizeProduct where _owner = ?) group by name order by sort = 0, sort",
        {owner});
}

// Reads all stones of the platform, but only from the index.
engine::Async<QSet<QString>> UsedCategories() {
    // The long index of TProduct begins with enter_id and contains category_id; without either of
    // them there, the query would have to read the rows.
    return Beside([](data::Connection& connection) {
        QSet<QString> used;
        for (const QString& categories : QueryIds(
                 connection, QStringLiteral("select distinct category_id as id from TProduct where enter_id = '0'"))) {
            // A product can be in several categories: "12, 15" and "15,18" together give 12, 15
            // and 18.
            for (const QString& id : categories.split(u',', Qt::SkipEmptyParts)) used << id.trimmed();
        }
        return used;
    });
}

// A product that is not stored gives false.
bool SqlMgr::IsSSHHProduct(const QString& productId) {
    const auto product = GetProductById(productId);
    return product && Is(product->category_id, kPaintings);
}

bool SqlMgr::HasSupplier(const QString& productId) {
    if (productId.isEmpty()) return false;
    // The join ignores relations whose supplier is not stored. The id alone will do, as only the
    // existence of a row matters.
    const QString sql = QStringLiteral(
        "select s.id from TProductSupplierRelate r join TProductSupplier s on s.id = r.supplier_id "
        "where r.prod_id = ? limit 1");
    try {
        return !QueryList<TProductSupplier>(sql, {productId}).empty();
    } catch (const SqlError& e) {
        engine::LogError("sql query str:" + sql + "  " + QString::fromUtf8(e.what()));
        return false;
    }
}

// The order is pasted into the statement, so it must be a constant, and it counts only when the
// table is read: use one order for each row class. The reference holds until the entry in _lists
// is dropped or replaced, so do not keep it across a sync.
template <class T>
const std::vector<T>& SqlMgr::Kept(const char* order) {
    std::any& list = _lists[&TableOf<T>()];
    // An empty table is remembered as well. If the query throws, the entry stays without a value
    // and the next call tries again.
    if (!list.has_value())
        list = QueryList<T>(
            QStringLiteral("select * from %1 order by %2").arg(QLatin1String(TableOf<T>().name), QLatin1String(order)));
    return std::any_cast<const std::vector<T>&>(list);
}

const std::vector<TSceneFunction>& SqlMgr::GetSceneFunction() {
    return Kept<TSceneFunction>("sort desc");
}
// Null for an unknown id; the pointer lives only as long as the kept list.
const TSceneFunction* SqlMgr::GetSceneFunction(const QString& id) {
    return ById(GetSceneFunction(), id);
}
const std::vector<TSceneStyle>& SqlMgr::GetSceneStyle() {
    return Kept<TSceneStyle>("sort");
}
const TSceneStyle* SqlMgr::GetSceneStyle(const QString& id) {
    return ById(GetSceneStyle(), id);
}
const std::vector<TSceneEnterprise>& SqlMgr::GetSceneEnterprise() {
    return Kept<TSceneEnterprise>("sort");
}
const TSceneEnterprise* SqlMgr::GetSceneEnterprise(const QString& id) {
    return ById(GetSceneEnterprise(), id);
}
const std::vector<TSceneWall>& SqlMgr::GetSceneWalls() {
    return Kept<TSceneWall>("created_at desc");
}
const std::vector<TProductCategory>& SqlMgr::GetProductCategory() {
    return Kept<TProductCategory>("sort desc");
}
const TProductCategory* SqlMgr::GetProductCategory(const QString& id) {
    // Spares reading the table for a product without a category.
    return id.isEmpty() ? nullptr : ById(GetProductCategory(), id);
}
const std::vector<TProductColor>& SqlMgr::GetTProductColor() {
    return Kept<TProductColor>("sort desc");
}
const TProductColor* SqlMgr::GetProductColor(const QString& id) {
    return ById(GetTProductColor(), id);
}
const std::vector<TLandscapeCategory>& SqlMgr::GetLandsCategory() {
    return Kept<TLandscapeCategory>("rowid");
}

const std::vector<TDict>& SqlMgr::GetSceneType() {
    // Ids 1 and 2 match TScene::Panorama and TScene::SingleView, and 0 stands for all.
    // TScene::Model has no entry, so looking up "3" gives null.
    static const std::vector<TDict> types{{"0", "全部"}, {"1", "VR场景"}, {"2", "平面场景"}};
    return types;
}
const TDict* SqlMgr::GetSceneType(const QString& id) {
    return ById(GetSceneType(), id);
}

}  // namespace data
