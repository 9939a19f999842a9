/*
 * Keeps, for each page, the ids of rows that the user has not seen yet, both in a preference and
 * in the map _new. InitAllNewDict collects unseen rows from the database, sorts them by page and
 * hands them to InitNewList, which merges them with the stored ids. Only then are the rows marked
 * as seen in the tables, so from that point the preferences alone remember what is new.
 */
#include "models/HomePageModel.h"

#include "data/Category.h"
#include "data/SqlMgr.h"
#include "util/Util.h"

using data::SqlMgr, data::TProduct, data::TScene;
using records::ENewPage;

namespace models {

namespace {

engine::Preference<QString> Stored(ENewPage page) {
    // Indexed by the number of the page, so the names must stay in the order of ENewPage, and a
    // new page needs a name here. They are part of the stored key, such as "NewListSceneAll": a
    // changed name loses the ids kept under the old one.
    static const char* const names[] = {"SceneRecommend",      "SceneAll",     "SceneCustom",    "StoneRecommend",
                                        "StoneBatchDown",      "StoneNews",    "StonePage",      "StoneAll",
                                        "LandscapePage",       "LandscapeAll", "EnterprisePage", "EnterpriseAll",
                                        "EnterpriseBatchDown", "Mine",         "StoneFurniture"};
    return engine::Preference<QString>(QByteArray("NewList").append(names[int(page)]).constData());
}

template <class Row, class Rule>
QString IdsOf(const std::vector<Row>& rows, Rule rule) {
    QStringList ids;
    for (const Row& row : rows)
        if (rule(row)) ids << row.id;
    return ids.join(u',');
}

}  // namespace

void IHomePageModel::ClearNewList(ENewPage page) {
    Stored(page) = QString();
    _new[page] = {};
}

// Adds ids to those already stored and drops repeated ones: "1,2" with "2,3" gives "1,2,3". With
// empty ids it just loads the stored list into _new.
void IHomePageModel::InitNewList(ENewPage page, const QString& ids) {
    const auto stored = Stored(page);
    const QString before = stored();
    QStringList all = before.split(u',', Qt::SkipEmptyParts) + ids.split(u',', Qt::SkipEmptyParts);
    all.removeDuplicates();
    const QString now = all.join(u',');
    // Writes the preference only when the merged list differs from the stored one.
    if (now != before) stored = now;
    _new[page] = all;
}

void IHomePageModel::InitAllNewDict() {
    _new.clear();
    auto& sql = SqlMgr::Instance();
    const auto scenes = sql.QueryList<TScene>("select id, belong_id, function_id from TScene where _is_see = 0");
    InitNewList(ENewPage::SceneAll, IdsOf(scenes, [](const TScene& scene) { return scene.belong_id == 1; }));
    // Adds nothing; the call brings the stored ids back after _new was cleared.
    InitNewList(ENewPage::SceneCustom, {});
    InitNewList(ENewPage::StoneFurniture, IdsOf(scenes, [](const TScene& scene) { return scene.IsFurniture(); }));

    const auto products =
        sql.QueryList<TProduct>("select id, category_id from TProduct where baseresource != 1 and _is_see = 0");
    const auto isLandscape = [](const TProduct& product) { return data::Is(product.category_id, data::kPaintings); };
    const QString stones = IdsOf(products, std::not_fn(isLandscape)), landscapes = IdsOf(products, isLandscape);
    // Both pages get the same ids but keep separate lists, so clearing one leaves the other as it
    // is.
    for (ENewPage page : {ENewPage::StoneAll, ENewPage::StonePage}) InitNewList(page, stones);
    for (ENewPage page : {ENewPage::LandscapeAll, ENewPage::LandscapePage}) InitNewList(page, landscapes);

    const auto ofBrands =
        sql.QueryList<TProduct>("select id, _is_down from TProduct where enter_id != '0' and _is_see = 0");
    for (ENewPage page : {ENewPage::EnterpriseAll, ENewPage::EnterprisePage})
        InitNewList(page, util::Util::ListToString(ofBrands));
    InitNewList(ENewPage::EnterpriseBatchDown,
                IdsOf(ofBrands, [](const TProduct& product) { return !product._is_down; }));

    for (const data::TRecommend& group : RecommendList().list) {
        const QStringList ids = group.recommend_ids.split(u'|', Qt::SkipEmptyParts);
        // Looks only among the unseen rows read above, so a recommended row that was seen before
        // does not become new again.
        const auto isNamed = [&ids](const auto& row) { return ids.contains(row.id); };
        if (group.type == 1) InitNewList(ENewPage::SceneRecommend, IdsOf(scenes, isNamed));
        if (group.type == 2) InitNewList(ENewPage::StoneRecommend, IdsOf(products, isNamed));
    }
    // Must come after the queries and the storing above. If the run ends before this, the same
    // rows are found at the next start, and InitNewList does not add them twice.
    sql.Execute(QStringLiteral("update TScene set _is_see = 1 where _is_see = 0"));
    sql.Execute(QStringLiteral("update TProduct set _is_see = 1 where _is_see = 0"));
}

}  // namespace models
