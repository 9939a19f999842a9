#include "models/FilterModel.h"

#include "data/SqlMgr.h"

using data::SqlMgr, data::TDict;

namespace models {

namespace {

template <class Row>
std::vector<TDict> Options(const std::vector<Row>& rows) {
    std::vector<TDict> options{{QStringLiteral("0"), QStringLiteral("全部")}};
    for (const Row& row : rows) options.emplace_back(row.id, row.name);
    return options;
}

}  // namespace

std::vector<TDict> IFilterModel::ProductCategoryList() const { return Options(SqlMgr::Instance().GetProductCategory()); }
std::vector<TDict> IFilterModel::ProductColorList() const { return Options(SqlMgr::Instance().GetTProductColor()); }
std::vector<TDict> IFilterModel::SceneFunctionList() const { return Options(SqlMgr::Instance().GetSceneFunction()); }
std::vector<TDict> IFilterModel::SceneStyleList() const { return Options(SqlMgr::Instance().GetSceneStyle()); }
const std::vector<TDict>& IFilterModel::SceneTypeList() const { return SqlMgr::Instance().GetSceneType(); }

}  // namespace models
