#pragma once
#include "models/ScenePageModel.h"

namespace scene {

class ScenePageModel : public models::IScenePageModel {
 public:
    std::vector<data::TScene> GetSceneAllList(const models::SceneQuery& query) override;
    std::vector<data::TScene> GetWallSizeList(const models::SceneQuery& query) override;
    std::vector<data::TScene> GetSceneList(const models::SceneQuery& query) override;
    std::vector<data::TScene> GetSceneCusteList() override;
    int GetSceneDownCount(int isDown) override;
    std::vector<data::TArTemplate> GetArList(const data::TDict& type, const data::TDict& style) override;

    std::vector<data::TDict> GetStyleList(bool hasNotDown) override;
    std::vector<data::TDict> GetStyleList1() override;
    std::vector<data::TDict> GetFunctionList(bool toShortCut) override;
    std::vector<data::TDict> GetWallSizeAllList() override;
    std::vector<data::TDict> GetClassList() override;
    std::vector<data::TDict> GetOrderList() override;
    std::vector<data::TDict> GetArStyleList() override;
    std::vector<data::TDict> GetArTypeList() override;

    void SetSceneBatchDelete(const QStringList& ids) override;
    void DeleteSceneSaveBatch(const QStringList& ids) override;
};

}  // namespace scene
