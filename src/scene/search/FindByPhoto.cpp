/*
 * Looks up the ids of the photo matches in the database and leaves the products found as the
 * current result of the search model. The second list of ids is tried only when the first gave no
 * product at all. The signal goes out last, so that its listeners find the new result in the
 * model.
 */
#include "scene/search/FindByPhoto.h"

#include "data/SqlMgr.h"
#include "models/SearchModel.h"
#include "models/Signals.h"

using engine::Inject;
using models::ISearchModel, models::PhotoMatch, models::SearchResult;

namespace scene {

namespace {

void Find(SearchResult& result, QStringList PhotoMatch::*ids) {
    for (const PhotoMatch& match : Inject<ISearchModel>()->PhotoMatches) {
        for (const QString& id : match.*ids) {
            const auto product = data::SqlMgr::Instance().GetProductById(id);
            // Ids without a product, or with another enter_id than "0", are skipped, so one match
            // can add several products or none.
            if (!product || product->enter_id != u"0") continue;
            // Both lists grow together: similarities[i] belongs to productList[i].
            result.productList.push_back(*product);
            result.similarities.push_back(match.searchProcentage);
        }
    }
}

}  // namespace

void FindByPhoto(const QString& key) {
    const auto result = std::make_shared<SearchResult>();
    result->searchType = records::SearchType::PRODUCT;
    result->searchKey = key;
    Find(*result, &PhotoMatch::searchForPictures);
    if (result->productList.empty()) Find(*result, &PhotoMatch::searchForPictures2);
    Inject<ISearchModel>()->CurrSearchResult = result;
    Inject<models::IdentifTheSignal2UI>()->Dispatch();
}

}  // namespace scene
