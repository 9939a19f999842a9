#pragma once
#include "data/PaveRows.h"
#include "data/SceneRows.h"
#include "engine/core/Inject.h"
#include "engine/platform/Preference.h"
#include "models/SceneSignals.h"
#include "records/BanerData.h"

namespace models {

// Chooses the scenes of a list. An entry without an id, or with the id "0", restricts nothing; -1 stands for any.
struct SceneQuery {
    data::TDict style = {}, type = {}, size = {}, paving = {}, order = {};
    int down = -1, collect = -1;
    int source = 1;  // 1 the library, 2 what was made for the account that is signed in, 3 the tutorial
    int limit = -1;
    bool offered = false;    // only scenes with a package for this device
    bool furniture = false;  // also furniture showrooms, which have pages of their own
};

// The scenes on this device, the entries of their filters, and values that the scene pages leave for each other.
//
// There may be thousands of scenes. So a list of them comes as its ids, from a worker, and a row is read when it is
// shown (scene/library/SceneCells.h):
//
//     engine::Inject<models::IScenePageModel> _model;
//     _cells->Show(_model->GetSceneAllList({.style = style}));
class IScenePageModel : public engine::SelfBound {
 public:
    using Ids = engine::Async<QStringList>;

    // Without ids when the database fails.
    Ids GetSceneAllList(const SceneQuery& query);    // public scenes, without furniture showrooms
    Ids GetWallSizeList(const SceneQuery& query);    // the same, by size and layout of the wall
    Ids GetSceneList(const SceneQuery& query);       // scenes of any kind, latest change first; also of any `source`
    Ids GetSceneCusteList();                         // the scenes that were made for the signed-in account
    Ids GetSavedSceneList(const SceneQuery& query);  // the designs that the user has saved, by `style` and `type`
    std::vector<data::TArTemplate> GetArList(const data::TDict& type, const data::TDict& style);

    // Filter and sort entries. The first one restricts nothing.
    std::vector<data::TDict> GetStyleList(bool hasNotDown);
    std::vector<data::TDict> GetStyleList1();
    std::vector<data::TDict> GetFunctionList(bool toShortCut);
    std::vector<data::TDict> GetWallSizeAllList();
    std::vector<data::TDict> GetClassList();  // the ways in which the boards of a wall are laid
    std::vector<data::TDict> GetOrderList();
    std::vector<data::TDict> GetOrderCollectList();  // the same, and by favourites
    std::vector<data::TDict> GetArStyleList();
    std::vector<data::TDict> GetArTypeList();

    engine::Async<bool> SetSceneBatchDelete(const QStringList& ids);  // works on a worker; true once all are marked
    void DeleteSceneSaveBatch(const QStringList& ids);                // deletes saved designs

    const engine::Preference<std::vector<records::CustBanerData>> CustBannerList{"CustBannerList"};
    const engine::Preference<std::vector<records::CustBanerData>> CustEmptyBannerList{"CustEmptyBannerList"};

    // Values that pages leave for the next one. An entry without an id stands for no choice.
    ScenePtr houseScene;                                               // the room that was opened last
    data::TDict SelectOrder, SelectType, SelectStyle;                  // all scenes
    data::TDict WallSelectType, WallSelectStyle, WallSize, WallClass;  // background walls
    data::TDict SavedSelectStyle;                                      // saved designs
    data::TDict FurnitrueSelectType, FurnitrueSelectStyle;             // stone furniture
};

}  // namespace models
