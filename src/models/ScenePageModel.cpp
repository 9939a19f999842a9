/*
 * Builds the database queries behind the scene pages and the entries of their filters. The library
 * lists share Library for their conditions and LibraryOrder for their order; the other lists put
 * together their own. Entries and queries depend on each other: the ids and names that the entry
 * functions give out, such as "down" or "1200x2400", are read back by the conditions here and in
 * SceneWhere, so both sides have to change together.
 */
#include "models/ScenePageModel.h"

#include "data/Owners.h"
#include "models/Entries.h"
#include "models/PageState.h"
#include "models/SceneWhere.h"
#include "util/Session.h"

using namespace data;

namespace models {

namespace {

// The order of the library's own pages: a new one after the start and after a change of account, then the newest first.
QString LibraryOrder(const SceneQuery& query) {
    // An order that the user has picked goes first and leaves the shuffle flags as they are.
    if (query.order.MyProperty != u"complex") return SceneWhere::OrderBy(query.order, "created_at");
    const bool wall = PageState::eScenePage == records::EScenePage::BackgroundWall;
    // Asking for the order uses up a flag, so call this once for each query. One call clears one
    // flag: if both are set, the wall page gets a random order twice, first for ScenesDisorder,
    // then for its own.
    if (PageState::ScenesDisorder || (wall && PageState::WallScenesDisorde)) {
        (PageState::ScenesDisorder ? PageState::ScenesDisorder : PageState::WallScenesDisorde) = false;
        return QStringLiteral("random()");
    }
    if (query.style.id == u"down") return QLatin1String(SceneWhere::kPinnedFirst);
    // "new" counts as a style here but adds no condition in AddStyle, so it shows all styles, the
    // newest first.
    return Restricts(query.style) ? QStringLiteral("created_at desc, sort desc") : QStringLiteral("created_at desc");
}

SceneWhere Library(const SceneQuery& query) {
    SceneWhere where;
    where.AddPublic(query.source);
    where.AddState(query);
    where.AddStyle(query.style);
    where.AddFunction(query.type);
    if (!query.furniture) where.Add("instr(function_id, ',' || ? || ',') = 0", {TScene::kFurniture});
    // A column name can't be bound as a parameter, so it becomes part of the SQL text.
    if (query.offered) where.Add(QByteArray(TScene::PackageColumn()) + " <> ''");
    return where;
}

}  // namespace

IScenePageModel::Ids IScenePageModel::GetSceneAllList(const SceneQuery& query) {
    return Library(query).Ids<TScene>(LibraryOrder(query), query.limit);
}

IScenePageModel::Ids IScenePageModel::GetWallSizeList(const SceneQuery& query) {
    SceneWhere where = Library(query);
    if (Restricts(query.paving)) where.Add("paving_style = ?", {query.paving.id.toInt()});
    const QStringList sides = query.size.name.split(u'x');
    // The size is read from the name of the entry, as GetWallSizeAllList writes it. Each side may
    // differ by 200: "1200x2400" finds walls 1000 to 1400 wide and 2200 to 2600 high. A name
    // without exactly two parts restricts nothing.
    if (Restricts(query.size) && sides.size() == 2) {
        where.Add("abs(xwidth - ?) <= 200 and abs(xheight - ?) <= 200", {sides[0].toInt(), sides[1].toInt()});
    }
    return where.Ids<TScene>(LibraryOrder(query), query.limit);
}

// Uses only `source`, `down`, `collect`, `type`, `order` and `limit` of the query. Scenes made for
// an account (belong_id 2) appear only if the viewer is among their owners, whatever the source.
IScenePageModel::Ids IScenePageModel::GetSceneList(const SceneQuery& query) {
    SceneWhere where;
    if (query.source != -1) where.Add("belong_id = ?", {query.source});
    where.Add("(belong_id <> 2 or " + QByteArray(kAmongOwners) + ")", {util::Viewer()});
    where.AddState(query);
    where.AddFunction(query.type);
    return where.Ids<TScene>(SceneWhere::OrderBy(query.order, "updated_at"), query.limit);
}

IScenePageModel::Ids IScenePageModel::GetSceneCusteList() {
    Where where;
    where.Add("belong_id = 2");
    where.Add(kAmongOwners, {util::Viewer()});
    return where.Ids<TScene>(QStringLiteral("_down_time desc, created_at desc, sort desc"));
}

// A design stays listed when its room is gone from the library, so that it can be deleted.
IScenePageModel::Ids IScenePageModel::GetSavedSceneList(const SceneQuery& query) {
    Where where;
    where.Add("_owner = ?", {util::Viewer()});
    // The filters look at the room, not at the design, so they need a match in TScene. Without a
    // filter this step has to be left out, or designs whose room is gone would disappear.
    if (Restricts(query.style) || Restricts(query.type)) {
        SceneWhere rooms;
        rooms.AddStyle(query.style);
        rooms.AddFunction(query.type);
        where.AddIn<TScene>("sceneId", rooms);
    }
    return where.Ids<TSceneSavedCase>(QStringLiteral("_top_time desc, created_at desc"));
}

std::vector<TArTemplate> IScenePageModel::GetArList(const TDict& type, const TDict& style) {
    Where where;
    if (Restricts(type)) where.Add("space_id = ?", {type.id.toInt()});
    if (Restricts(style)) where.Add("style_id = ?", {style.id.toInt()});
    return where.Read<TArTemplate>(QStringLiteral("sort desc"));
}

// The ids "down" and "vr" are words that AddStyle looks for, not ids of styles.
std::vector<TDict> IScenePageModel::GetStyleList(bool hasNotDown) {
    std::vector<TDict> first{{QStringLiteral("0"), QStringLiteral("默认")},
                             {QStringLiteral("down"), QStringLiteral("已下载")}};
    if (hasNotDown) first.emplace_back(QStringLiteral("new"), QStringLiteral("最近上新"));
    first.emplace_back(QStringLiteral("vr"), QStringLiteral("VR场景"));
    return Entries(std::move(first), SqlMgr::Instance().GetSceneStyle());
}

std::vector<TDict> IScenePageModel::GetStyleList1() {
    return Entries({{QStringLiteral("0"), QStringLiteral("风格")}}, SqlMgr::Instance().GetSceneStyle());
}

// For shortcuts, functions whose to_shortcuts is 0 are left out.
std::vector<TDict> IScenePageModel::GetFunctionList(bool toShortCut) {
    std::vector<TSceneFunction> functions = SqlMgr::Instance().GetSceneFunction();
    if (toShortCut) std::erase_if(functions, [](const TSceneFunction& function) { return function.to_shortcuts == 0; });
    return Entries({kAll}, functions);
}

std::vector<TDict> IScenePageModel::GetWallSizeAllList() {
    std::vector<TDict> sizes{{QStringLiteral("0"), QStringLiteral("芯板")}};
    for (const TSceneWall& wall : SqlMgr::Instance().GetSceneWalls()) {
        sizes.emplace_back(wall.id, QStringLiteral("%1x%2").arg(wall.xwidth).arg(wall.xheight));
    }
    return sizes;
}

std::vector<TDict> IScenePageModel::GetClassList() {
    return {{QStringLiteral("0"), QStringLiteral("类型")},
            {QStringLiteral("1"), QStringLiteral("单板")},
            {QStringLiteral("2"), QStringLiteral("双板对拼")},
            {QStringLiteral("3"), QStringLiteral("三板连拼")},
            {QStringLiteral("4"), QStringLiteral("四板对拼")}};
}

std::vector<TDict> IScenePageModel::GetOrderList() {
    std::vector<TDict> orders = GetOrderCollectList();
    // Drops the order by favourites, which therefore has to stay last in SceneWhere::kOrders.
    orders.pop_back();
    return orders;
}

std::vector<TDict> IScenePageModel::GetOrderCollectList() {
    std::vector<TDict> orders;
    // The id is the position, counted before the entry is added: "0" for the first, "4" for the
    // last.
    for (const auto& [key, name] : SceneWhere::kOrders) orders.emplace_back(QString::number(orders.size()), name, key);
    return orders;
}

std::vector<TDict> IScenePageModel::GetArStyleList() {
    return Entries({kAll}, Where().Read<TArStyle>(QStringLiteral("rowid")));
}

std::vector<TDict> IScenePageModel::GetArTypeList() {
    return Entries({kAll}, Where().Read<TArFunction>(QStringLiteral("rowid")));
}

// The rows stay in the table; each loses its download mark and its pin together, so no scene stays
// pinned without being downloaded.
engine::Async<bool> IScenePageModel::SetSceneBatchDelete(const QStringList& ids) {
    return ForEach(ids, "update TScene set _is_down = 0, _top_time = 0 where id = ?");
}

// Removes the rows themselves, one statement for each id; an empty list does nothing.
void IScenePageModel::DeleteSceneSaveBatch(const QStringList& ids) {
    for (const QString& id : ids)
        SqlMgr::Instance().Execute(QStringLiteral("delete from TSceneSavedCase where id = ?"), {id});
}

}  // namespace models
