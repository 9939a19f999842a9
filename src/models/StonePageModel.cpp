#include "models/StonePageModel.h"

#include <QSet>

#include "data/Where.h"
#include "models/Entries.h"

using namespace data;

namespace models {

namespace {

bool Restricts(const TDict& entry) {
    return !entry.id.isEmpty() && entry.name != kAll.name;
}

void AddColor(Where& where, const TDict& color) {
    if (Restricts(color)) where.Add("color_id = ?", {color.id});
}

void AddState(Where& where, const StoneQuery& query) {
    if (query.collect) where.Add("_is_collect = 1");
    if (query.down != -1) where.Add("_is_down = ?", {query.down});
    // Without a condition on the brand, the database would read all rows instead of the index that begins with it.
    where.Add(query.enter == 0   ? "enter_id = '0'"
              : query.enter == 1 ? "enter_id >= '' and enter_id != '0'"
                                 : "enter_id >= ''");
    // Stones on this device are listed even if their brand is locked, so that they can be deleted.
    if (query.enter != 0 && query.down != 1) where.Add(kNotLocked);
    for (const auto& [chosen, category] : {std::pair(query.landscape, kPaintings), {query.granite, kGranite}})
        if (chosen != -1) where.Add((chosen == 1 ? "" : "not ") + IsOf(category));
}

// Adds a search by name, colour or category; `category` is the condition for the category.
void AddContent(Where& where, const QByteArray& category, const QString& content) {
    const QByteArray named =
        "(contains(name, ?) or color_id in (select id from TProductColor where contains(name, ?)) or " + category + ")";
    where.Add(named, QVariantList(named.count('?'), content));
}

struct Order {
    const char *name, *key, *sql;
};
// The ways to sort a list. The newest stones come first among equals, and also by default.
constexpr Order kOrders[] = {{"默认", "sort", "created_at desc, sort desc"},
                             {"下载量", "downloads", "downloads desc, created_at desc"},
                             {"浏览量", "views", "views desc, created_at desc"},
                             {"上架时间", "created_at", "created_at desc"}};

QString OrderBy(const TDict& order) {
    for (const Order& known : kOrders)
        if (order.MyProperty == QLatin1String(known.key)) return QLatin1String(known.sql);
    return QLatin1String(kOrders[0].sql);
}

// The names for all the ids in ",5,7,"; unknown ids are left out.
QString Names(const std::vector<TDict>& entries, const QString& ids) {
    QStringList names;
    for (const QString& id : ids.split(u',', Qt::SkipEmptyParts)) {
        for (const TDict& entry : entries)
            if (entry.id == id.trimmed() && !entry.name.isEmpty()) names << entry.name;
    }
    return names.join(u'、');
}

template <class Row>
std::vector<Row> Of(const char* owner, const QString& id, int limit = -1) {
    Where where;
    where.Add(QByteArray(owner) + " = ?", {id});
    return where.Read<Row>({}, limit);
}

template <class Row>
std::optional<Row> First(std::vector<Row> rows) {
    return rows.empty() ? std::nullopt : std::optional<Row>(std::move(rows.front()));
}

template <class Row>
QString NameOf(const std::optional<Row>& row) {
    return row ? row->name : QString();
}

// Chooses the brands in `ids`, which the server wants to show; all brands if it is empty.
Where Shown(const QString& ids) {
    Where where;
    if (!ids.isEmpty()) where.Add("instr(',' || ? || ',', ',' || id || ',') > 0", {ids});
    return where;
}

}  // namespace

std::vector<TDict> IStonePageModel::GetStoneOrderList() {
    std::vector<TDict> orders;
    for (const Order& order : kOrders)
        orders.emplace_back(QString::number(orders.size()), QString::fromUtf8(order.name), QLatin1String(order.key));
    return orders;
}

std::vector<TDict> IStonePageModel::GetStoneTypeList() {
    return Entries({kAll}, SqlMgr::Instance().GetProductCategory());
}
std::vector<TDict> IStonePageModel::GetStoneColorList() {
    std::vector<TDict> colors = Entries({kAll}, SqlMgr::Instance().GetTProductColor());
    // The look of each family of colours; the rows know only its name.
    static constexpr std::pair<QStringView, const char*> kLooks[] = {
        {u"白", "#F7F5F1"}, {u"米", "#E2CFA5"}, {u"灰", "#97979A"}, {u"黑", "#1E1E1E"}, {u"棕", "#664A30"},
        {u"绿", "#43795A"}, {u"蓝", "#5C8FB3"}, {u"红", "#8A3D33"}, {u"黄", "#D9B45B"}, {u"奢", "#C6A468"}};
    for (TDict& color : colors) {
        for (const auto& [name, look] : kLooks) {
            if (color.BackGroundColor.isEmpty() && color.name.contains(name))
                color.BackGroundColor = QLatin1String(look);
        }
    }
    return colors;
}
std::vector<TDict> IStonePageModel::GetLandsTypeList() {
    std::vector<TDict> types =
        Entries({kAll, {kAll.id, QStringLiteral("新品")}}, SqlMgr::Instance().GetLandsCategory());
    types.emplace_back(kAll.id, QStringLiteral("小石画"));
    return types;
}
QString IStonePageModel::GetStoneType(const QString& id) {
    return Names(GetStoneTypeList(), id);
}
QString IStonePageModel::GetStoneColor(const QString& id) {
    return Names(GetStoneColorList(), id);
}

TProduct IStonePageModel::GetStoneProduct(const QString& id) {
    return First(Of<TProduct>("id", id)).value_or(TProduct());
}
std::vector<TProduct> IStonePageModel::GetStoneProducts(const QStringList& ids) {
    std::vector<TProduct> products;
    for (const QString& id : ids) {
        TProduct product = GetStoneProduct(id);
        if (!product.id.isEmpty()) products.push_back(std::move(product));
    }
    return products;
}

IStonePageModel::Ids IStonePageModel::GetStoneAllList(const StoneQuery& query) {
    Where where;
    where.Add("baseresource = 0");
    if (!query.collect) where.Add("stone_pitcture = 0");  // small paintings can be favourites, too
    AddState(where, query);
    return where.Ids<TProduct>(QStringLiteral("created_at desc, updated_at desc, sort desc"), query.limit);
}

IStonePageModel::Ids IStonePageModel::GetFilterStoneAllList(const StoneQuery& query) {
    Where where;
    where.Add("deleted_at = 0");
    where.Add("stone_pitcture = 0");
    if (query.type.name == u"新品种") {
        where.Add("is_new = 1");
    } else if (Restricts(query.type)) {
        where.Add(IsOf(), {query.type.id});
    }
    AddColor(where, query.color);
    AddState(where, query);
    return where.Ids<TProduct>(OrderBy(query.order), query.limit);
}

IStonePageModel::Ids IStonePageModel::GetFilterStoneAllList(const QString& content, int down) {
    Where where;
    AddState(where, {.down = down, .enter = 0});
    AddContent(where, kCategoryNamed, content);
    return where.Ids<TProduct>(QStringLiteral("sort desc"));
}

IStonePageModel::Ids IStonePageModel::GetFilterLandscapeList(const LandscapeQuery& query) {
    Where where;
    where.Add("deleted_at = 0");
    AddState(where, {.enter = 0, .landscape = 1});
    if (!query.type.id.isEmpty() && query.type.id != kAll.id) {
        where.Add("landscape_cate_id = ?", {query.type.id});
    } else if (query.type.name == u"新品") {
        where.Add("is_new = 1");
    } else if (query.type.name == u"小石画") {
        where.Add("stone_pitcture = 1");
    }
    if (query.width > 0) where.Add("width > ?", {query.width});
    if (query.height > 0) where.Add("height > ?", {query.height});
    if (query.priceMin > 0 && query.priceMax > 0) where.Add("price between ? and ?", {query.priceMin, query.priceMax});
    constexpr const char* kBy[] = {"sort desc, updated_at desc", "price", "price desc", "width desc, height desc",
                                   "width, height"};
    const uint order = query.order.id.toUInt();
    return where.Ids<TProduct>(QLatin1String(order < std::size(kBy) ? kBy[order] : ""));
}

IStonePageModel::Ids IStonePageModel::GetStoneSpecialNewList() {
    Where where;
    where.Add("is_new = 1");
    where.Add("is_special = 1");
    where.Add("enter_id = '0'");
    return where.Ids<TProduct>(QStringLiteral("special_index"));
}

IStonePageModel::Ids IStonePageModel::GetStoneNewList(const StoneQuery& query) {
    Where where;
    where.Add("is_new = 1");
    where.Add("is_special = 0");
    AddColor(where, query.color);
    AddState(where, query);
    return where.Ids<TProduct>(QStringLiteral("sort desc"), query.limit);
}

IStonePageModel::Ids IStonePageModel::GetStoneProductList(const QStringList& ids, int down) {
    return Beside([ids, down](Connection& connection) {
        if (down != 0 && down != 1) return ids;
        const QStringList here = QueryIds(connection, QStringLiteral("select id from TProduct where _is_down = 1"));
        const QSet<QString> known(here.begin(), here.end());
        QStringList found = ids;
        found.removeIf([&](const QString& id) { return known.contains(id) != (down == 1); });
        return found;
    });
}

IStonePageModel::Ids IStonePageModel::GetStoneSimilarList(const TProduct& product) {
    Where where;
    where.Add("color_id = ?", {product.color_id});
    AddState(where, {.landscape = 0});
    return where.Ids<TProduct>({}, 30);
}

// Takes the first of these that finds any: other small pictures, the same kind, about the same price, about the same
// size.
IStonePageModel::Ids IStonePageModel::GetLandscapeSimilarList(const TProduct& product) {
    return Beside([product](Connection& connection) {
        const auto find = [&](const char* condition, QVariantList values) {
            values.prepend(product.id);
            return QueryIds(
                connection,
                QStringLiteral("select id from TProduct where enter_id = '0' and id != ? and %1 and %2 limit 10")
                    .arg(QLatin1String(IsOf(kPaintings)), QLatin1String(condition)),
                values);
        };
        QStringList found;
        if (product.stone_pitcture == 1) found = find("stone_pitcture = 1", {});
        if (found.isEmpty()) found = find("landscape_cate_id = ?", {product.landscape_cate_id});
        if (found.isEmpty()) found = find("abs(price - ?) <= 2000", {product.price});
        if (found.isEmpty())
            found = find("abs(width - ?) <= 200 and abs(height - ?) <= 200", {product.width, product.height});
        return found;
    });
}

void IStonePageModel::SetStoneProductCollect(const QString& id, int status) {
    SqlMgr::Instance().Execute(QStringLiteral("update TProduct set _is_collect = ? where id = ?"), {status, id});
}
engine::Async<bool> IStonePageModel::SetStoneProductDelete(const QStringList& ids) {
    return ForEach(ids, "update TProduct set _is_down = 0 where id = ?");
}

std::vector<TProductMaterial> IStonePageModel::GetStoneMaterialList(const QString& productId) {
    return Of<TProductMaterial>("prod_id", productId, 10);
}
std::vector<TProductDesign> IStonePageModel::GetStoneDesignList(const QString& productId) {
    return Of<TProductDesign>("prod_id", productId);
}
std::vector<TProductCase> IStonePageModel::GetStoneCaseList(const QString& productId) {
    return Of<TProductCase>("prod_id", productId);
}
std::vector<TProductQuality> IStonePageModel::GetStoneQualityList(const QString& productId) {
    return Of<TProductQuality>("prod_id", productId);
}
std::vector<TProductBaseInfo> IStonePageModel::GetStoneBaseInfoList(const QString& productId) {
    return Of<TProductBaseInfo>("prod_id", productId);
}

std::vector<TScene> IStonePageModel::GetStoneSceneList(const QString& productId) {
    Where where;
    where.Add(kPublicRoom);
    where.Add("id in (select scene_id from TProductScene where prod_id = ?)", {productId});
    return where.Read<TScene>();
}

// Rooms in which the stone lies, then some with stones of its colour.
engine::Async<std::vector<TScene>> IStonePageModel::GetRecommendSceneList(const TProduct& product) {
    return Beside([id = product.id, color = product.color_id](Connection& connection) {
        auto scenes = connection.Query<TScene>(
            QStringLiteral("select s.* from TSceneBasePicture b join TScene s on s.id = cast(b.scene_id as text) "
                           "where b.prod_id = ? and %1")
                .arg(QLatin1String(kPublicRoom)),
            {id});
        for (TScene& scene : connection.Query<TScene>(
                 QStringLiteral("select * from TScene where %1 and id in (select cast(b.scene_id as text) from "
                                "TSceneBasePicture b "
                                "join TProduct p on p.id = cast(b.prod_id as text) where p.color_id = ?) limit 12")
                     .arg(QLatin1String(kPublicRoom)),
                 {color}))
            scenes.push_back(std::move(scene));
        QHash<QString, bool> seen;  // a stone may lie on several surfaces of a room
        std::erase_if(scenes, [&](const TScene& scene) { return std::exchange(seen[scene.id], true); });
        return scenes;
    });
}

std::vector<TProductSupplierArea> IStonePageModel::GetSupplierAreaList() {
    return Where().Read<TProductSupplierArea>();
}
QString IStonePageModel::GetSuperlierAreaName(const QString& id) {
    return NameOf(First(Of<TProductSupplierArea>("id", id)));
}
std::vector<TProductSupplier> IStonePageModel::GetSupplierList() {
    return Where().Read<TProductSupplier>();
}
std::vector<TProductSupplier> IStonePageModel::GetSupplierList(const QString& productId) {
    std::vector<TProductSupplier> suppliers;
    for (const TProductSupplierRelate& relation : Of<TProductSupplierRelate>("prod_id", productId)) {
        if (auto supplier = GetSupplier(relation.supplier_id)) suppliers.push_back(std::move(*supplier));
    }
    return suppliers;
}
std::optional<TProductSupplier> IStonePageModel::GetSupplier(const QString& id) {
    return First(Of<TProductSupplier>("id", id));
}
std::optional<TProductSupplierRelate> IStonePageModel::GetSupplierRelate(const QString& productId,
                                                                         const QString& supplierId) {
    for (TProductSupplierRelate& relation : Of<TProductSupplierRelate>("prod_id", productId))
        if (relation.supplier_id == supplierId) return std::move(relation);
    return {};
}
QString IStonePageModel::GetSpecialSupplierName(const QString& productId) {
    for (const TProductSupplierRelate& relation : Of<TProductSupplierRelate>("prod_id", productId))
        if (relation.is_special == 1) return NameOf(GetSupplier(relation.supplier_id));
    return {};
}

std::vector<TEnterprise> IStonePageModel::EnterpriseList() {
    return Shown(DisplayIds()).Read<TEnterprise>(QStringLiteral("is_quality desc, id"));
}
std::optional<TEnterprise> IStonePageModel::GetEnterprise(const QString& id) {
    Where where = Shown(DisplayIds());
    where.Add("id = ?", {id});
    return First(where.Read<TEnterprise>());
}
QString IStonePageModel::GetEnterpriseName(const QString& id) {
    return id == u"0" ? QString() : NameOf(GetEnterprise(id));
}
std::vector<TDict> IStonePageModel::GetEnterpriseTypeList(const QString& id) {
    Where where;
    where.Add("cast(id as integer) in (select diy_category_id from TProduct where enter_id = ?)", {id});
    std::vector<TDict> types{kAll};
    for (const auto& category : where.Read<TEnterpriseCustCategory>()) {
        types.emplace_back(category.id, category.name);
        types.back().type_id = category.category_id;
    }
    return types;
}
QString IStonePageModel::GetEnterpriseType(const QString& id) {
    return NameOf(First(Of<TEnterpriseCustCategory>("id", id)));
}
std::vector<TEnterprisePhoto> IStonePageModel::GetEnterprisePhotoList(const QString& id) {
    return Of<TEnterprisePhoto>("enter_id", id);
}
void IStonePageModel::SetEnterpriseUnlock(const QString& id, int status) {
    SqlMgr::Instance().Execute(QStringLiteral("update TEnterprise set is_encrypted = ? where id = ?"), {status, id});
}

IStonePageModel::Ids IStonePageModel::GetEnterpriseProductList(const QString& id, const StoneQuery& query) {
    Where where;
    where.Add("enter_id = ?", {id});
    if (Restricts(query.type)) where.Add("diy_category_id = ?", {query.type.id.toInt()});
    AddColor(where, query.color);
    AddState(where, query);
    return where.Ids<TProduct>(QStringLiteral("sort desc, updated_at desc"), query.limit);
}

IStonePageModel::Ids IStonePageModel::GetFilterEnterpriseProductList(const QString& id, const QString& content,
                                                                     int down) {
    Where where;
    where.Add("enter_id = ?", {id});
    AddState(where, {.down = down});
    AddContent(where, "diy_category_id in (select id from TEnterpriseCustCategory where contains(name, ?))", content);
    return where.Ids<TProduct>(QStringLiteral("sort desc"));
}

}  // namespace models
