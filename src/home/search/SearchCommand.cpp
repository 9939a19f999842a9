/*
 * Searches the local database and passes results on through the search model. A search for a word
 * first stores its result as NextSearchResult, waits for the queries, and makes it
 * CurrSearchResult only if it is still the latest. A search by photo needs no such wait, as the
 * matches are already in the model. The pages read the model when they open, so it must be filled
 * before that.
 */
#include "home/search/SearchCommand.h"

#include "data/Where.h"
#include "models/SearchSignals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using models::PhotoMatch, models::SearchResult;
using records::SearchType;
using ui::ViewManager;

namespace home {

namespace {

// This function and FindStones each read only one index, which contains all columns that they need.
QStringList FindScenes(data::Connection& connection, const QString& word) {
    // The word is bound five times, once for each `contains`. Function ids are compared with their
    // commas, so ',3,12,' matches id 12 but not id 1; this relies on a comma at both ends of the
    // column.
    return data::QueryIds(connection,
                          QStringLiteral("select id from TScene where %1 and (contains(name, ?) or contains(sn, ?) or "
                                         "contains(prod_label, ?) or style_id in (select id from TSceneStyle where "
                                         "contains(name, ?)) or exists (select 1 from TSceneFunction f where "
                                         "contains(f.name, ?) and instr(function_id, ',' || f.id || ',') > 0)) "
                                         "order by _top_time desc, _down_time desc, created_at desc")
                              .arg(QLatin1String(data::kPublicRoom)),
                          QVariantList(5, word));
}

struct StoneRow {
    QString id;
    int stone = 0, painting = 0;  // 1: belongs to that list of results
};
// These names are also the column names in the query of FindStones; change them together.
BOOST_DESCRIBE_STRUCT(StoneRow, (), (id, stone, painting))

// Finds stones and paintings. The order is that of the index backwards.
void FindStones(data::Connection& connection, const QString& word, SearchResult& result) {
    // The word is bound four times, but only two placeholders are visible here: the others come
    // with the inserted conditions, so a change to those must keep the number right.
    for (const StoneRow& row : connection.Query<StoneRow>(
             QStringLiteral("select id, enter_id = '0' and selfrun = 0 as stone, %3 as painting from TProduct "
                            "where enter_id >= '' and stone_pitcture = 0 and (stone or painting) and %1 and "
                            "(contains(name, ?) or color_id in (select id from TProductColor where contains(name, ?)) "
                            "or %2) order by enter_id desc, created_at desc, updated_at desc")
                 .arg(QLatin1String(data::kNotLocked), QLatin1String(data::kCategoryNamed),
                      QLatin1String(data::IsOf(data::kPaintings))),
             QVariantList(4, word))) {
        // The two tests are independent: a row with both flags goes into both lists.
        if (row.stone) result.productList << row.id;
        if (row.painting) result.landscapeList << row.id;
    }
}

// Runs both queries one after the other: a second connection would have to decipher the file again, which takes longer
// than both queries.
Async<SearchResult> Find(SearchType type, const QString& key) {
    // The type and the key are captured as copies, because the queries may still run after this
    // function has returned.
    return data::Beside([type, key](data::Connection& connection) {
        SearchResult result;
        result.searchType = type;
        result.searchKey = key;
        const bool all = type == SearchType::ALL;
        if (all || type == SearchType::SCENE) result.houseList = FindScenes(connection, key);
        if (all || type == SearchType::PRODUCT) FindStones(connection, key, result);
        return result;
    });
}

}  // namespace

void SearchCommand::Execute() {
    const auto type = Arg<SearchType>();
    const QString key = Arg<QString>();
    if (type == SearchType::SEARCHMAP) return FindByPhoto(key);
    // The coroutine uses members of this command after its waits, so its task is handed to Hold
    // instead of being dropped.
    Hold(Search(type, key));
}

Task SearchCommand::Search(SearchType type, QString key) {
    const auto result = std::make_shared<SearchResult>();
    result->searchType = type;
    result->searchKey = key;
    // This must come before the signal below, whose listener in the search page reads the word
    // from here, and before the wait, after which the pointer shows whether a later search has
    // started.
    _model->NextSearchResult = result;
    // A key of blanks is still searched, but it is neither added to the history nor reported.
    const bool spoken = !key.trimmed().isEmpty();
    if (spoken) {
        _model->AddHisKey(key);
        Inject<SearchHisKeyAddSignal2UI>()->Dispatch();
    }

    const ui::UIType page = ViewManager::Instance().GetLastView();
    *result = co_await home::Find(type, key);
    // Not if there is a later search, or if the user has opened another page.
    if (_model->NextSearchResult == result && ViewManager::Instance().GetLastView() == page) {
        // The page of results reads this pointer when it registers, so it is set before the page
        // opens.
        _model->CurrSearchResult = result;
        ViewManager::Instance().Open(ui::SearchResultUI());
    }

    // The report does not depend on the test above: a search whose result was dropped is reported
    // too.
    if (!spoken) co_return;
    co_await net::Ask<SearhHotKeyRequest>(SearchLog(key));
}

void SearchCommand::FindByPhoto(const QString& key) {
    const auto result = std::make_shared<SearchResult>();
    result->searchType = SearchType::PRODUCT;
    result->searchKey = key;
    Find(*result, &PhotoMatch::searchForPictures);
    // The second list of pictures counts only if the first gave no product that passes the tests
    // in Find.
    if (result->productList.empty()) Find(*result, &PhotoMatch::searchForPictures2);
    // Replacing NextSearchResult as well makes a word search that is still running fail its
    // comparison, so it cannot open its page afterwards.
    _model->CurrSearchResult = _model->NextSearchResult = result;
    Inject<models::IdentifTheSignal2UI>()->Dispatch();
}

void SearchCommand::Find(SearchResult& result, QStringList PhotoMatch::*ids) {
    for (const PhotoMatch& match : _model->PhotoMatches) {
        for (const QString& id : match.*ids) {
            const auto product = data::SqlMgr::Instance().GetProductById(id);
            // An id is skipped if the local data does not know it or if its enter_id is not "0",
            // which the search for stones by word requires too.
            if (!product || product->enter_id != u"0") continue;
            result.productList << id;
            // Both lists grow together, so a product and its similarity have the same index.
            result.similarities.push_back(match.searchProcentage);
        }
    }
}

void SearchMainCmd::Execute() {
    // The mediator of the search page reads this word when the page opens, so it is set first.
    Inject<models::ISearchModel>()->CurrKey = Arg<QString>();
    // Finds nothing, but deciphers the data while the user is still typing.
    Find(SearchType::ALL, QStringLiteral("\n"));
    ViewManager::Instance().Open(ui::SearchViewUI());
}

}  // namespace home
