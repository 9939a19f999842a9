#pragma once
#include "engine/core/Inject.h"
#include "records/Pages.h"

namespace models {

// The results of a search on this device, as ids of rows: there may be 50,000.
struct SearchResult {
    records::SearchType searchType = records::SearchType::NONE;
    QString searchKey;
    QStringList houseList;  // scenes
    QStringList productList;
    QStringList landscapeList;         // landscape paintings, which are among the stones, too
    std::vector<double> similarities;  // for a search by photo: one for each product, up to 1
};

// A stone that may be the one in a photo, as the image service tells.
struct PhotoMatch {
    QStringList searchForPictures, searchForPictures2;  // product ids; the second count when the first find nothing
    double searchProcentage = 0;                        // how similar it is, up to 1
};

// Shared by the search pages:  engine::Inject<models::ISearchModel> _search;
struct ISearchModel : engine::SelfBound {
    std::shared_ptr<SearchResult> CurrSearchResult;  // what the pages of results show; null before the first search
    std::shared_ptr<SearchResult> NextSearchResult;  // of the search that was asked for last; it may still run
    QString CurrKey;                                 // the text that the search page opens with
    QStringList HotKeys;                             // texts that many users search for, as the server sent them last
    std::vector<PhotoMatch> PhotoMatches;            // the most similar first

    // The server's suggestions take turns: each call gives the next one; empty when there are none.
    QString GlobalKey();
    void SetGlobalKey(const QString& keys);  // "a,b,c"

    // The user's own searches, the latest first.
    QStringList HisKeys() const;
    void SetHisKeys(const QStringList& keys);
    void AddHisKey(const QString& key);
    void ClearHisKey() { SetHisKeys({}); }

 private:
    int _curIndex = -1;
};

}  // namespace models
