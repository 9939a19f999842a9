#pragma once
#include "engine/core/Inject.h"
#include "home/search/Keywords.h"
#include "models/SearchModel.h"

namespace home {

struct SearchHisKeyAddSignal2UI : engine::Signal<> {};

// Searches on this device, and stores the result in the search model. A search for a word opens the page of results.
// SEARCHMAP finds the stones that the last photo may show, and informs the page that has asked.
class SearchCommand : public engine::Command {
    void Execute() override;
    engine::Task Search(records::SearchType type, QString key);
    void FindByPhoto(const QString& key);
    void Find(models::SearchResult& result, QStringList models::PhotoMatch::*ids);

    engine::Inject<models::ISearchModel> _model;
};

// Opens the search page; the given word is shown in its empty field as a suggestion.
class SearchMainCmd : public engine::Command {
    void Execute() override;
};

}  // namespace home
