/*
 * Answers searches of the type SEARCHMAP and ignores the others. The matches come from the search
 * model, and the result goes back there before the signal tells the interface to read it. Find
 * runs over the first list of ids, and over the second only if the result is still empty.
 */
#include "scene/search/FindByPhotoCmd.h"

#include "data/SqlMgr.h"
#include "models/Signals.h"

using models::PhotoMatch, models::SearchResult;

namespace scene {

void FindByPhotoCmd::Execute() {
    if (Arg<records::SearchType>() != records::SearchType::SEARCHMAP) return;
    const auto result = std::make_shared<SearchResult>();
    // The request was a SEARCHMAP, but the result holds products and is marked so.
    result->searchType = records::SearchType::PRODUCT;
    result->searchKey = Arg<QString>();
    Find(*result, &PhotoMatch::searchForPictures);
    if (result->productList.empty()) Find(*result, &PhotoMatch::searchForPictures2);
    _search->CurrSearchResult = result;
    engine::Inject<models::IdentifTheSignal2UI>()->Dispatch();
}

void FindByPhotoCmd::Find(SearchResult& result, QStringList PhotoMatch::*ids) const {
    for (const PhotoMatch& match : _search->PhotoMatches) {
        for (const QString& id : match.*ids) {
            const auto product = data::SqlMgr::Instance().GetProductById(id);
            if (!product || product->enter_id != u"0") continue;
            result.productList.push_back(*product);
            // Pushed once per product, not per match: two products from a match of 0.9 give two
            // entries of 0.9, and the indices of both lists stay equal.
            result.similarities.push_back(match.searchProcentage);
        }
    }
}

}  // namespace scene
