#pragma once
#include "data/ProductRows.h"
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "records/Pages.h"

namespace models {

// The last filter and what it found:  engine::Inject<models::IFilterModel> _filter;
struct IFilterModel : engine::SelfBound {
    records::FilterType SelectedFilterType = records::FilterType::product;
    std::vector<records::FilterPara> FilterParaList;
    bool RetainFilterPara = false;  // the filter page opens next with that choice
    Scenes FilterSceneList;
    std::vector<data::TProduct> FilterProductList;
};

}  // namespace models
