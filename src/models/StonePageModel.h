#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "engine/core/Inject.h"
#include "engine/platform/Preference.h"
#include "records/BanerData.h"
#include "records/EStonePage.h"

namespace models {

// Which stones a list shows. An entry without an id, or named "全部", restricts nothing; -1 stands for any.
struct StoneQuery {
    data::TDict order = {}, type = {}, color = {};  // of GetStoneOrderList, GetStoneTypeList, GetStoneColorList
    bool collect = false;                           // favourites only
    int down = -1;                                  // 1 on this device, 0 not
    int enter = -1;                                 // 1 those of brands, 0 those of the platform
    int landscape = -1;                             // 1 landscape paintings, 0 all but these
    int granite = -1;                               // the same for granite
    int limit = -1;
};

// Landscape paintings by their kind and facts: a size is the least one, a price counts with both of its ends.
struct LandscapeQuery {
    data::TDict order = {}, type = {};  // `type` of GetLandsTypeList
    int width = 0, height = 0, priceMin = 0, priceMax = 0;
};

// The stones, suppliers and brands of the catalogue, and the entries of their filters.
//
// There may be 50,000 stones. So a list of them comes as its ids, from a worker, and a row is read when it is shown:
//
//     engine::Inject<models::IStonePageModel> _stones;
//
//     const auto found = _stones->GetFilterStoneAllList({.type = type, .color = color, .enter = 0});
//     _ids = co_await found;
//     …
//     cell->SetData(_stones->GetStoneProduct(_ids[i]), EStonePage::StoneAll);
//
// A list whose query fails is empty; the failure is logged.
class IStonePageModel : public engine::SelfBound {
 public:
    using Ids = engine::Async<QStringList>;
    template <class Row>
    using Rows = std::vector<Row>;

    // Entries of the filters. The first one restricts nothing. By id: its name, empty for an unknown one.
    Rows<data::TDict> GetStoneOrderList();
    Rows<data::TDict> GetStoneTypeList();
    Rows<data::TDict> GetStoneColorList();
    Rows<data::TDict> GetLandsTypeList();
    QString GetStoneType(const QString& id);
    QString GetStoneColor(const QString& id);

    // One stone; without an id when there is none.
    data::TProduct GetStoneProduct(const QString& id);
    // Several at once, for what needs all of them: never for a list of unknown length.
    Rows<data::TProduct> GetStoneProducts(const QStringList& ids);

    Ids GetStoneAllList(const StoneQuery& query);                      // the catalogue, newest first; takes no entries
    Ids GetFilterStoneAllList(const StoneQuery& query);                // what the options choose
    Ids GetFilterStoneAllList(const QString& content, int down = -1);  // by name, colour or category
    Ids GetFilterLandscapeList(const LandscapeQuery& query);
    Ids GetStoneSpecialNewList();                  // new varieties that are featured
    Ids GetStoneNewList(const StoneQuery& query);  // the others, by `color`, `collect` and `limit`
    Ids GetStoneProductList(const QStringList& ids, int down);
    Ids GetStoneSimilarList(const data::TProduct& product);
    Ids GetLandscapeSimilarList(const data::TProduct& product);

    // Marks of the stored rows; cells hear of them by events. Many are written by a worker: true once all are.
    void SetStoneProductCollect(const QString& id, int status);
    engine::Async<bool> SetStoneProductDelete(const QStringList& ids);  // the files are the caller's

    // What the page of a stone shows.
    Rows<data::TProductMaterial> GetStoneMaterialList(const QString& productId);
    Rows<data::TProductDesign> GetStoneDesignList(const QString& productId);
    Rows<data::TProductCase> GetStoneCaseList(const QString& productId);
    Rows<data::TProductQuality> GetStoneQualityList(const QString& productId);
    Rows<data::TProductBaseInfo> GetStoneBaseInfoList(const QString& productId);
    Rows<data::TScene> GetStoneSceneList(const QString& productId);
    engine::Async<Rows<data::TScene>> GetRecommendSceneList(const data::TProduct& product);

    // Suppliers. By id: none, or an empty name, for an unknown one.
    Rows<data::TProductSupplierArea> GetSupplierAreaList();
    QString GetSuperlierAreaName(const QString& id);
    Rows<data::TProductSupplier> GetSupplierList();
    Rows<data::TProductSupplier> GetSupplierList(const QString& productId);
    std::optional<data::TProductSupplier> GetSupplier(const QString& id);
    std::optional<data::TProductSupplierRelate> GetSupplierRelate(const QString& productId, const QString& supplierId);
    QString GetSpecialSupplierName(const QString& productId);

    // Brands: those that the server chose to show, the best first.
    Rows<data::TEnterprise> EnterpriseList();
    std::optional<data::TEnterprise> GetEnterprise(const QString& id);
    QString GetEnterpriseName(const QString& id);                // empty for "0", the platform
    Rows<data::TDict> GetEnterpriseTypeList(const QString& id);  // the categories that its stones use
    QString GetEnterpriseType(const QString& id);
    Rows<data::TEnterprisePhoto> GetEnterprisePhotoList(const QString& id);
    void SetEnterpriseUnlock(const QString& id, int status);  // 1 locked, 2 unlocked on this device
    // Its stones; `query` takes `type` (of GetEnterpriseTypeList), `color`, `down` and `limit`.
    Ids GetEnterpriseProductList(const QString& id, const StoneQuery& query = {});
    Ids GetFilterEnterpriseProductList(const QString& id, const QString& content, int down = -1);

    const engine::Preference<Rows<records::CustBanerData>> NewBannerList{"NewBannerList"};
    const engine::Preference<QString> DisplayIds{"Tenterpise_Display_ids"};  // the brands to show, "3,7"; empty: all
};

}  // namespace models
