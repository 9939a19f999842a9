#include "scene/core/Scene3dModel.h"

#include <QSet>

#include "data/SqlMgr.h"
#include "scene/core/Products.h"

using data::SqlMgr;
using records::BoardOrigin, records::BoardType;
using ui::DropOption;

namespace scene {

void IScene3dModel::SetPanel2RightRect(QQuickItem* panel) {
    if (!_rightParentTrans || !panel) return;
    panel->setParentItem(_rightParentTrans);
    panel->setPosition({});
    panel->setScale(1);
}

IScene3dModel::Products IScene3dModel::QueryMaterials(const QByteArray& rest, const QVariantList& values,
                                                      BoardOrigin origin, BoardType type) {
    const QString sql = QStringLiteral(
        "select pm.*, p.img_type, p.is_new, p.category_id from TProductMaterial pm "
        "inner join TProduct p on pm.prod_id = p.id where p._is_down = 1 and ");
    return ProductsOf(SqlMgr::Instance().QueryList<data::TProductMaterial>(sql + QLatin1String(rest), values), origin,
                      type);
}

IScene3dModel::Products IScene3dModel::GetCommonList() {
    return QueryMaterials(
        "p.enter_id = '0' and p.category_id != '3' and p.stone_pitcture = 0 and p.selfrun = 0 "
        "order by p.sort desc, p.created_at desc, p.id, pm.sn");
}

IScene3dModel::Products IScene3dModel::GetCommonListRemoverGranite() {
    Products stones = GetCommonList();
    std::erase_if(stones, [](const auto& stone) { return stone._category_Id == u"12"; });
    return stones;
}

IScene3dModel::Products IScene3dModel::GetNewProducts() {
    return QueryMaterials(
        "p.enter_id = '0' and p.selfrun = 0 and p.is_new = 1 "
        "order by p.created_at desc, p.sort desc, p.id, pm.sn");
}

IScene3dModel::Products IScene3dModel::GetCustomizeProducts() {
    return ProductsOf(_user->GetCustomizeProductLocalAllList());
}

IScene3dModel::Products IScene3dModel::GetEnterpriseProductList() {
    if (SelectedEnterpriseId.isEmpty()) return {};
    return ProductsOf(SqlMgr::Instance().QueryProductList(
        QStringLiteral("select p.*, count(m.id) as _materialCount, m.material_url as _materialName from TProduct p "
                       "inner join TProductMaterial m on m.prod_id = p.id "
                       "where p._is_down = 1 and p.enter_id = ? group by p.id"),
        {SelectedEnterpriseId}));
}

IScene3dModel::Options IScene3dModel::GetProductCategory() {
    // A product may name several, as in ",5,7,".
    QSet<QString> used;
    for (const data::TProduct& row : SqlMgr::Instance().QueryProductList(
             QStringLiteral("select distinct category_id from TProduct where enter_id = '0'"))) {
        for (const QString& id : row.category_id.split(u',', Qt::SkipEmptyParts)) used << id.trimmed();
    }
    Options options;
    for (const data::TProductCategory& category : SqlMgr::Instance().GetProductCategory()) {
        if (used.contains(category.id)) options.push_back({category.name, category.id});
    }
    return options;
}

QString CategoryOf(const QString& category) {
    const QString name = category.trimmed();
    return name.isEmpty() ? QStringLiteral("大理石") : name;
}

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
