/*
 * Looks up the stones that the library's pages list and the options by which they can be filtered.
 * A catalogue search has two stages: a query run through data::Beside yields only ids, and the
 * ProductList that finishes the Found reads a full row each time an entry is asked for. The user's
 * own stones and small sets of pictures are read at once into a vector instead. Conditions are
 * pasted into the statement as SQL text, while values are bound to its question marks in order.
 */
#include "scene/core/Scene3dModel.h"

#include <QSet>

#include "data/Beside.h"
#include "data/Category.h"
#include "data/SqlMgr.h"
#include "scene/core/Products.h"

using data::SqlMgr;
using records::BoardOrigin, records::SceneProduct;

namespace scene {

namespace {

// The id and sn at the end settle ties: products with equal sort and date keep a fixed order, and
// the pictures of one product stay next to each other.
constexpr char kCommonOrder[] = "p.sort desc, p.created_at desc, p.id, pm.sn";

QByteArray Common() {
    return "p.enter_id = '0' and p.stone_pitcture = 0 and p.selfrun = 0 and not " + data::IsOf(data::kPaintings, "p");
}

// Returns before the search has ended. The copy of `found` in the callback stands for the same
// result as the one returned, so finishing it there reaches the caller. `read` runs later still,
// when an entry is asked for, so it must own whatever it captures.
IScene3dModel::Found Find(const QString& sql, const QVariantList& values,
                          std::function<SceneProduct(const QString& id)> read) {
    const IScene3dModel::Found found;
    data::Beside([sql, values](data::Connection& connection) {
        return data::QueryIds(connection, sql, values);
    }).Then([found, read = std::move(read)](const QStringList& ids) { found.Finish(ProductList(ids, read)); });
    return found;
}

}  // namespace

// `count` is declared before `at` and so is set first, while the vector still has its elements; in
// the other order it would be taken from a vector already moved away. `at` does not check its
// index, which must lie from 0 to count - 1.
ProductList::ProductList(std::vector<SceneProduct> products)
    : count(int(products.size())), at([products = std::move(products)](int i) { return products[size_t(i)]; }) {}

// Nothing that was read is kept: asking twice for the same index calls `read` twice.
ProductList::ProductList(QStringList ids, std::function<SceneProduct(const QString& id)> read)
    : count(int(ids.size())), at([ids = std::move(ids), read = std::move(read)](int i) { return read(ids[i]); }) {}

void IScene3dModel::SetPanel2RightRect(QQuickItem* panel) {
    if (!_rightParentTrans || !panel) return;
    panel->setParentItem(_rightParentTrans);
    panel->setPosition({});
    panel->setScale(1);
}

// `where` is pasted behind an "and", so a condition with an "or" at its top level must bring its
// own brackets. Both texts pass through QLatin1String; names in other scripts have to come as
// bound values.
IScene3dModel::Found IScene3dModel::QueryMaterials(const QByteArray& where, const QByteArray& order,
                                                   const QVariantList& values, BoardOrigin origin) {
    const QString sql = QStringLiteral(
        "select pm.id from TProductMaterial pm inner join TProduct p on pm.prod_id = p.id "
        "where p._is_down = 1 and %1 order by %2");
    // The row is read anew by its id. If it has gone since the search, an empty product fills its
    // place, so that count and indices still hold.
    return Find(sql.arg(QLatin1String(where), QLatin1String(order)), values, [origin](const QString& id) {
        const Products found = Pictures("pm.id = ?", {id}, origin);
        return found.empty() ? SceneProduct() : found.front();
    });
}

// Blocks the caller until the rows are there. Unlike QueryMaterials it does not test _is_down; a
// caller that needs this must put it into `where`.
IScene3dModel::Products IScene3dModel::Pictures(const char* where, const QVariantList& values, BoardOrigin origin) {
    // Compares the number as text; else the key of the products could not be used.
    const QString sql = QStringLiteral(
        "select pm.*, p.img_type, p.is_new, p.category_id from TProductMaterial pm "
        "inner join TProduct p on p.id = cast(pm.prod_id as text) where %1 order by pm.sn");
    return ProductsOf(SqlMgr::Instance().QueryList<data::TProductMaterial>(sql.arg(QLatin1String(where)), values),
                      origin);
}

IScene3dModel::Found IScene3dModel::Here(Products products) {
    const Found found;
    found.Finish(ProductList(std::move(products)));
    return found;
}

// instr takes the text literally, so % and _ in a name are no wildcards as they would be with
// like. It yields null for a null argument, and the row would be dropped; coalesce prevents that
// when `named` is null.
IScene3dModel::Found IScene3dModel::GetCommonList(const QString& named) {
    return QueryMaterials(Common() + " and instr(pm.name, coalesce(?, '')) > 0", kCommonOrder, {named});
}

IScene3dModel::Found IScene3dModel::GetCommonListRemoverGranite() {
    return QueryMaterials(Common() + " and not " + data::IsOf(data::kGranite, "p"), kCommonOrder);
}

// Does not build on Common, so paintings are not left out here, and the date counts before the
// sort number.
IScene3dModel::Found IScene3dModel::GetNewProducts() {
    return QueryMaterials("p.enter_id = '0' and p.selfrun = 0 and p.is_new = 1",
                          "p.created_at desc, p.sort desc, p.id, pm.sn");
}

// The exists test matches the inner join in the reader below: a product without a material would
// be counted here, but read as an empty entry.
IScene3dModel::Found IScene3dModel::GetEnterpriseProductList(const QString& named) {
    return Find(
        QStringLiteral(
            "select id from TProduct p where _is_down = 1 and enter_id = ? and instr(name, coalesce(?, '')) > 0 and "
            "exists (select 1 from TProductMaterial where prod_id = p.id) order by id"),
        {SelectedEnterpriseId, named}, [](const QString& id) {
            // Grouping folds the joined rows into one: a product with three materials gives a
            // single row with a _materialCount of 3.
            const auto rows = SqlMgr::Instance().QueryProductList(
                QStringLiteral("select p.*, count(m.id) as _materialCount, m.material_url as _materialName "
                               "from TProduct p inner join TProductMaterial m on m.prod_id = p.id "
                               "where p.id = ? group by p.id"),
                {id});
            return rows.empty() ? SceneProduct() : ProductOf(rows.front());
        });
}

IScene3dModel::Products IScene3dModel::GetCustomizeProducts() {
    return ProductsOf(_user->GetCustomizeProductLocalAllList());
}

// The table of categories is read only once the used ids have arrived, and its order is kept. The
// callback does not capture the model, which may be gone by then.
engine::Async<IScene3dModel::Options> IScene3dModel::GetProductCategory() {
    const engine::Async<Options> found;
    data::UsedCategories().Then([found](const QSet<QString>& used) {
        Options options;
        for (const data::TProductCategory& category : SqlMgr::Instance().GetProductCategory()) {
            if (used.contains(category.id)) options.push_back({category.name, category.id});
        }
        found.Finish(options);
    });
    return found;
}

// Blank names fall under marble: "  " gives 大理石, while " A " gives "A".
QString CategoryOf(const QString& category) {
    const QString name = category.trimmed();
    return name.isEmpty() ? QStringLiteral("大理石") : name;
}

// Newest stones come first, and the first stone of each name supplies the option's id. Three
// stones named A, blank and A, from new to old, give A with the id of the newest, then 大理石.
IScene3dModel::Options IScene3dModel::GetCustomizeProductCategory() {
    std::vector<data::TCustomizeProduct> stones = _user->GetCustomizeProductAllList();
    std::stable_sort(stones.begin(), stones.end(),
                     [](const auto& a, const auto& b) { return a.created_at > b.created_at; });
    Options options;
    QSet<QString> seen;
    for (const data::TCustomizeProduct& stone : stones) {
        const QString name = CategoryOf(stone.category);
        if (!seen.contains(name)) options.push_back({name, stone._category_id});
        seen << name;
    }
    return options;
}

// Colours with equal sort numbers stay in the order in which they were read.
IScene3dModel::Options IScene3dModel::GetColor() {
    std::vector<data::TProductColor> colours = SqlMgr::Instance().GetTProductColor();
    std::stable_sort(colours.begin(), colours.end(), [](const auto& a, const auto& b) { return a.sort < b.sort; });
    Options options;
    for (const data::TProductColor& colour : colours) options.push_back({colour.name, colour.id});
    return options;
}

IScene3dModel::Options IScene3dModel::GetHotColos() {
    Options options;
    for (const data::TProductColor& colour : SqlMgr::Instance().GetTProductColor()) {
        if (colour.is_hot == 1) options.push_back({colour.name, colour.id});
    }
    return options;
}

}  // namespace scene
