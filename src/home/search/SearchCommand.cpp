#include "home/search/SearchCommand.h"

#include "data/Where.h"
#include "models/Signals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::TProduct, data::TScene, data::Where;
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

Async<QStringList> FindStones(const QString& key, const char* kind) {
    const QString like = u'%' + key + u'%';
    Where where;
    where.Add(kind);
    where.Add("stone_pitcture = 0");
    where.Add("(name like ? or color_id in (select id from TProductColor where name like ?) "
              "or category_id in (select id from TProductCategory where name like ?))",
              {like, like, like});
    return where.Ids<TProduct>(QStringLiteral("created_at desc, updated_at desc"));
}

Async<QStringList> Nothing() {
    const Async<QStringList> nothing;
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

    const bool all = type == SearchType::ALL, stones = all || type == SearchType::PRODUCT;
    const auto scenes = all || type == SearchType::SCENE ? FindScenes(key) : Nothing();
    const auto products = stones ? FindStones(key, "enter_id = '0' and selfrun = 0") : Nothing();
    const auto paintings = stones ? FindStones(key, "enter_id >= '' and instr(',' || category_id || ',', ',3,') > 0") : Nothing();
    result->houseList = co_await scenes;
    result->productList = co_await products;
    result->landscapeList = co_await paintings;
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
