#pragma once
#include "engine/core/Inject.h"
#include "home/search/Keywords.h"
#include "models/SearchModel.h"

namespace home {

struct SearchHisKeyAddSignal2UI : engine::Signal<> {};

// One search on this device; its result is the search model's. A word opens the page of results. SEARCHMAP takes the
// stones that the last photo may show, and tells the page that asked.
class SearchCommand : public engine::Command {
    void Execute() override;
    engine::Task Search(records::SearchType type, QString key);
    void FindByPhoto(const QString& key);
    void Find(models::SearchResult& result, QStringList models::PhotoMatch::*ids);

    engine::Inject<models::ISearchModel> _model;
};

// Opens the search page; the key stands in its empty field.
class SearchMainCmd : public engine::Command {
    void Execute() override;
};

}  // namespace home
