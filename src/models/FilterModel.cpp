/*
 * Builds the options of the filters from rows that SqlMgr supplies. The lists returned by value
 * are put together anew at each call, with kAll in front.
 */
#include "models/FilterModel.h"

#include "data/SqlMgr.h"
#include "models/Entries.h"

using data::SqlMgr, data::TDict;

namespace models {

std::vector<TDict> IFilterModel::ProductCategoryList() const {
    return Entries({kAll}, SqlMgr::Instance().GetProductCategory());
}
std::vector<TDict> IFilterModel::ProductColorList() const {
    return Entries({kAll}, SqlMgr::Instance().GetTProductColor());
}
std::vector<TDict> IFilterModel::SceneFunctionList() const {
    return Entries({kAll}, SqlMgr::Instance().GetSceneFunction());
}
std::vector<TDict> IFilterModel::SceneStyleList() const {
    return Entries({kAll}, SqlMgr::Instance().GetSceneStyle());
}
// Passes on a reference instead of a new list, so the entry "全部" is not added here.
const std::vector<TDict>& IFilterModel::SceneTypeList() const {
    return SqlMgr::Instance().GetSceneType();
}

}  // namespace models
