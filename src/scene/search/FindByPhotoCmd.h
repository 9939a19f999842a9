#pragma once
#include "engine/core/Inject.h"
#include "models/SearchModel.h"

namespace scene {

// Turns the matches of the last photo into products of the catalogue. Other searches are not its business.
class FindByPhotoCmd : public engine::Command {
    void Execute() override;
    void Find(models::SearchResult& result, QStringList models::PhotoMatch::*ids) const;
    engine::Inject<models::ISearchModel> _search;
};

}  // namespace scene
