#include "home/search/SearchCommand.h"

#include "data/Where.h"
#include "models/Signals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::TScene, data::Where;
using models::PhotoMatch, models::SearchResult;
using records::SearchType;

namespace home {

namespace {

Async<QStringList> FindScenes(const QString& key) {
    const QString like = u'%' + key + u'%';
    Where where;
    where.Add("is_public = 1 and belong_id != 3");  // not the one of the tutorial
    where.Add(
        "(name like ? or sn like ? or prod_label like ? or style_id in (select id from TSceneStyle where name like ?) "
        "or exists (select 1 from TSceneFunction f where f.name like ? and instr(function_id, ',' || f.id || ',') > 0))",
        {like, like, like, like, like});
    return where.Ids<TScene>(QStringLiteral("_top_time desc, _down_time desc, created_at desc"));
}

struct StoneRow {
    QString id;
    int stone = 0, painting = 0;  // what it counts as
};
BOOST_DESCRIBE_STRUCT(StoneRow, (), (id, stone, painting))

struct Stones {
    QStringList all, paintings;
};

// One look through an index that holds all that is asked for, in its order backwards.
Async<Stones> FindStones(const QString& key) {
    return data::Beside([like = QString(u'%' + key + u'%')](data::Connection& connection) {
        Stones found;
        for (const StoneRow& row : connection.Query<StoneRow>(
                 QStringLiteral("select id, enter_id = '0' and selfrun = 0 as stone, "
                 "instr(',' || category_id || ',', ',3,') > 0 as painting from TProduct "
                 "where enter_id >= '' and stone_pitcture = 0 and (stone or painting) and %1 and "
                 "(name like ? or color_id in (select id from TProductColor where name like ?) "
                 "or category_id in (select id from TProductCategory where name like ?)) "
                 "order by enter_id desc, created_at desc, updated_at desc").arg(QLatin1String(data::kNotLocked)),
                 {like, like, like})) {
            if (row.stone) found.all << row.id;
            if (row.painting) found.paintings << row.id;
        }
        return found;
    });
}

template <class T>
Async<T> Nothing() {
    const Async<T> nothing;
    nothing.Finish({});
    return nothing;
}

}  // namespace

void SearchCommand::Execute() {
    const auto type = Arg<SearchType>();
    const QString key = Arg<QString>();
    if (type == SearchType::SEARCHMAP) return FindByPhoto(key);
    Hold(Search(type, key));
}

Task SearchCommand::Search(SearchType type, QString key) {
    const auto result = std::make_shared<SearchResult>();
    result->searchType = type;
    result->searchKey = key;
    _model->CurrSearchResult = result;
    const bool spoken = !key.trimmed().isEmpty();
    if (spoken) {
        _model->AddHisKey(key);
        Inject<SearchHisKeyAddSignal2UI>()->Dispatch();
    }

    const bool all = type == SearchType::ALL;
    const auto scenes = all || type == SearchType::SCENE ? FindScenes(key) : Nothing<QStringList>();
    const auto stones = all || type == SearchType::PRODUCT ? FindStones(key) : Nothing<Stones>();
    result->houseList = co_await scenes;
    const Stones found = co_await stones;
    result->productList = found.all;
    result->landscapeList = found.paintings;
    if (_model->CurrSearchResult == result) ui::ViewManager::Instance().Open(ui::SearchResultUI());  // no later search

    if (!spoken) co_return;
    const auto told = _log->Request(SearchLog(key));
    co_await told;
}

void SearchCommand::FindByPhoto(const QString& key) {
    const auto result = std::make_shared<SearchResult>();
    result->searchType = SearchType::PRODUCT;
    result->searchKey = key;
    Find(*result, &PhotoMatch::searchForPictures);
    if (result->productList.empty()) Find(*result, &PhotoMatch::searchForPictures2);
    _model->CurrSearchResult = result;
    Inject<models::IdentifTheSignal2UI>()->Dispatch();
}

void SearchCommand::Find(SearchResult& result, QStringList PhotoMatch::*ids) {
    for (const PhotoMatch& match : _model->PhotoMatches) {
        for (const QString& id : match.*ids) {
            const auto product = data::SqlMgr::Instance().GetProductById(id);
            if (!product || product->enter_id != u"0") continue;
            result.productList << id;
            result.similarities.push_back(match.searchProcentage);
        }
    }
}

void SearchMainCmd::Execute() {
    Inject<models::ISearchModel>()->CurrKey = Arg<QString>();
    ui::ViewManager::Instance().Open(ui::SearchViewUI());
}

}  // namespace home
