#pragma once
#include "data/ProductRows.h"
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "records/Pages.h"

namespace models {

// A group of options of the filter page, and the ids chosen in it; "0" stands for all.
enum class FilterItemType {
    CASE_STYLE, CASE_TYPE, CASE_FUNCTIONTYPE, PRODUCT_COLOR = 10, PRODUCT_CATEGORY, CASE_ENTERPRISE, AI_TYPE = 14, AI_STYLE
};
struct FilterPara {
    FilterItemType type = FilterItemType::CASE_STYLE;
    QStringList idList;
};

// Finds what fits, and opens the page with the results.
struct FilterSignal2Cmd : engine::Signal<records::FilterType, std::vector<FilterPara>> {};

// The last filter and what it found:  engine::Inject<models::IFilterModel> _filter;
struct IFilterModel : engine::SelfBound {
    records::FilterType SelectedFilterType = records::FilterType::product;
    std::vector<FilterPara> FilterParaList;
    bool RetainFilterPara = false;  // the filter page opens next with that choice
    std::vector<ScenePtr> FilterSceneList;
    std::vector<data::TProduct> FilterProductList;
};

}  // namespace models
