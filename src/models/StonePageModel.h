#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "engine/core/Inject.h"
#include "engine/platform/Preference.h"
#include "records/BanerData.h"
#include "records/EStonePage.h"

namespace models {

// Chooses the stones of a list. An entry without an id, or named "全部", restricts nothing; -1 stands for any.
struct StoneQuery {
    data::TDict order = {}, type = {}, color = {};  // entries of GetStoneOrderList, GetStoneTypeList, GetStoneColorList
    bool collect = false;                           // favourites only
    int down = -1;                                  // 1 on this device, 0 not
    int enter = -1;                                 // 1 those of brands, 0 those of the platform
    int landscape = -1;                             // 1 landscape paintings, 0 all but these
    int granite = -1;                               // the same for granite
    int limit = -1;
};

// Chooses landscape paintings. They must be larger than `width` and `height`; the price counts only with both of its
// ends.
struct LandscapeQuery {
    data::TDict order = {}, type = {};  // `type` is an entry of GetLandsTypeList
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

    // Entries of the filters. The first one restricts nothing. GetStoneType and GetStoneColor return the name for an
    // id, empty for an unknown one.
    Rows<data::TDict> GetStoneOrderList();
    Rows<data::TDict> GetStoneTypeList();
    Rows<data::TDict> GetStoneColorList();
    Rows<data::TDict> GetLandsTypeList();
    QString GetStoneType(const QString& id);
    QString GetStoneColor(const QString& id);

    // One stone; without an id when there is none.
    data::TProduct GetStoneProduct(const QString& id);
    // Several stones at once, for code that needs all of them; never for a list of unknown length.
    Rows<data::TProduct> GetStoneProducts(const QStringList& ids);

    Ids GetStoneAllList(const StoneQuery& query);        // the catalogue, newest first; ignores the entries
    Ids GetFilterStoneAllList(const StoneQuery& query);  // the stones that the options choose
    // Finds `content` in names, colours or categories.
    Ids GetFilterStoneAllList(const QString& content, int down = -1);
    Ids GetFilterLandscapeList(const LandscapeQuery& query);
    Ids GetStoneSpecialNewList();                  // new varieties that are featured
    Ids GetStoneNewList(const StoneQuery& query);  // the other new ones, by `color`, `collect` and `limit`
    Ids GetStoneProductList(const QStringList& ids, int down);
    Ids GetStoneSimilarList(const data::TProduct& product);
    Ids GetLandscapeSimilarList(const data::TProduct& product);

    // Mark the stored rows; cells are told by events. Many rows are marked on a worker: true once all are.
    void SetStoneProductCollect(const QString& id, int status);
    engine::Async<bool> SetStoneProductDelete(const QStringList& ids);  // the caller deletes the files

    // Rows that the page of a stone shows.
    Rows<data::TProductMaterial> GetStoneMaterialList(const QString& productId);
    Rows<data::TProductDesign> GetStoneDesignList(const QString& productId);
    Rows<data::TProductCase> GetStoneCaseList(const QString& productId);
    Rows<data::TProductQuality> GetStoneQualityList(const QString& productId);
    Rows<data::TProductBaseInfo> GetStoneBaseInfoList(const QString& productId);
    Rows<data::TScene> GetStoneSceneList(const QString& productId);
    engine::Async<Rows<data::TScene>> GetRecommendSceneList(const data::TProduct& product);

    // Suppliers. For an unknown id there is none, or an empty name.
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
    // The stones of a brand; `query` takes `type` (of GetEnterpriseTypeList), `color`, `down` and `limit`.
    Ids GetEnterpriseProductList(const QString& id, const StoneQuery& query = {});
    Ids GetFilterEnterpriseProductList(const QString& id, const QString& content, int down = -1);

    const engine::Preference<Rows<records::CustBanerData>> NewBannerList{"NewBannerList"};
    const engine::Preference<QString> DisplayIds{"Tenterpise_Display_ids"};  // the brands to show, "3,7"; empty: all
};

}  // namespace models
