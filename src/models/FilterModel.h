#pragma once
#include "data/PaveRows.h"
#include "engine/core/Inject.h"
#include "records/Pages.h"

namespace models {

// The options to filter by, and the last filter with its results:  engine::Inject<models::IFilterModel> _filter;
struct IFilterModel : engine::SelfBound {
    // "全部" comes first, with the id "0".
    std::vector<data::TDict> ProductCategoryList() const;
    std::vector<data::TDict> ProductColorList() const;
    std::vector<data::TDict> SceneFunctionList() const;
    std::vector<data::TDict> SceneStyleList() const;
    const std::vector<data::TDict>& SceneTypeList() const;

    records::FilterType SelectedFilterType = records::FilterType::product;
    std::vector<records::FilterPara> FilterParaList;
    QStringList FilterSceneList, FilterProductList;  // ids
};

}  // namespace models
