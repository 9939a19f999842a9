/*
 * Declares the class behind the models::IScenePageModel interface: it answers queries for scenes,
 * supplies the options of menus and filters, and removes scenes in batches. Mediators reach it
 * through the injected interface, so a signature changed here must change there, too.
 */
#pragma once
#include "engine/core/Inject.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"

namespace scene {

class ScenePageModel : public models::IScenePageModel {
 public:
    // The ids come later: callers co_await them or pass a continuation to Then. A caller that only
    // needs to know whether there is any scene asks with a limit of 1.
    Ids GetSceneAllList(const models::SceneQuery& query) override;
    Ids GetWallSizeList(const models::SceneQuery& query) override;
    Ids GetSceneList(const models::SceneQuery& query) override;
    Ids GetSceneCusteList(const QString& owner) override;
    Ids GetSavedSceneList(const models::SceneQuery& query) override;
    std::vector<data::TArTemplate> GetArList(const data::TDict& type, const data::TDict& style) override;

    std::vector<data::TDict> GetStyleList(bool hasNotDown) override;
    std::vector<data::TDict> GetStyleList1() override;
    std::vector<data::TDict> GetFunctionList(bool toShortCut) override;
    std::vector<data::TDict> GetWallSizeAllList() override;
    std::vector<data::TDict> GetClassList() override;
    std::vector<data::TDict> GetOrderList() override;
    std::vector<data::TDict> GetOrderCollectList() override;
    std::vector<data::TDict> GetArStyleList() override;
    std::vector<data::TDict> GetArTypeList() override;

    engine::Async<bool> SetSceneBatchDelete(const QStringList& ids) override;
    void DeleteSceneSaveBatch(const QStringList& ids) override;

 private:
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
