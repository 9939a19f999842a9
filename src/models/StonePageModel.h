#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "engine/core/Task.h"
#include "engine/platform/Preference.h"
#include "records/CustBanerData.h"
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

// The stones, suppliers and brands of the catalogue, the entries of their filters, and what their pages hand to each other.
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
class IStonePageModel {
 public:
    using Ids = engine::Async<QStringList>;
    template <class Row> using Rows = std::vector<Row>;
    virtual ~IStonePageModel() = default;

    // Entries of the filters, read once a run. The first one restricts nothing. By id: its name, empty for an unknown one.
    virtual const Rows<data::TDict>& GetStoneOrderList() = 0;
    virtual const Rows<data::TDict>& GetStoneTypeList() = 0;
    virtual const Rows<data::TDict>& GetStoneColorList() = 0;
    virtual const Rows<data::TDict>& GetLandsTypeList() = 0;
    virtual QString GetStoneType(const QString& id) = 0;
    virtual QString GetStoneColor(const QString& id) = 0;

    // One stone; without an id when there is none.
    virtual data::TProduct GetStoneProduct(const QString& id) = 0;
    // Several at once, for what needs all of them: never for a list of unknown length.
    virtual Rows<data::TProduct> GetStoneProducts(const QStringList& ids) = 0;

    virtual Ids GetStoneAllList(const StoneQuery& query) = 0;        // the catalogue, newest first; takes no entries
    virtual Ids GetFilterStoneAllList(const StoneQuery& query) = 0;  // what the options choose
    virtual Ids GetFilterStoneAllList(const QString& content, int down = -1) = 0;  // by name, colour or category
    virtual Ids GetFilterLandscapeList(const LandscapeQuery& query) = 0;
    virtual Ids GetStoneSpecialNewList() = 0;                        // new varieties that are featured
    virtual Ids GetStoneNewList(const StoneQuery& query) = 0;        // the others, by `color`, `collect` and `limit`
    virtual Ids GetStoneProductList(const QStringList& ids, int down) = 0;
    virtual Ids GetStoneSimilarList(const data::TProduct& product) = 0;
    virtual Ids GetLandscapeSimilarList(const data::TProduct& product) = 0;

    // Marks of the stored rows; cells hear of them by events. Many are written by a worker: true once all are.
    virtual void SetStoneProductCollect(const QString& id, int status) = 0;
    virtual engine::Async<bool> SetStoneProductDelete(const QStringList& ids) = 0;  // the files are the caller's

    // What the page of a stone shows.
    virtual Rows<data::TProductMaterial> GetStoneMaterialList(const QString& productId) = 0;
    virtual Rows<data::TProductDesign> GetStoneDesignList(const QString& productId) = 0;
    virtual Rows<data::TProductCase> GetStoneCaseList(const QString& productId) = 0;
    virtual Rows<data::TProductQuality> GetStoneQualityList(const QString& productId) = 0;
    virtual Rows<data::TProductBaseInfo> GetStoneBaseInfoList(const QString& productId) = 0;
    virtual Rows<data::TScene> GetStoneSceneList(const QString& productId) = 0;
    virtual engine::Async<Rows<data::TScene>> GetRecommendSceneList(const data::TProduct& product) = 0;

    // Suppliers, read once a run. By id: none, or an empty name, for an unknown one.
    virtual const Rows<data::TProductSupplierArea>& GetSupplierAreaList() = 0;
    virtual QString GetSuperlierAreaName(const QString& id) = 0;
    virtual const Rows<data::TProductSupplier>& GetSupplierList() = 0;
    virtual Rows<data::TProductSupplier> GetSupplierList(const QString& productId) = 0;
    virtual std::optional<data::TProductSupplier> GetSupplier(const QString& id) = 0;
    virtual std::optional<data::TProductSupplierRelate> GetSupplierRelate(const QString& productId, const QString& supplierId) = 0;
    virtual QString GetSpecialSupplierName(const QString& productId) = 0;

    // Brands: those that the server chose to show, the best first.
    virtual Rows<data::TEnterprise> EnterpriseList() = 0;
    virtual std::optional<data::TEnterprise> GetEnterprise(const QString& id) = 0;
    virtual QString GetEnterpriseName(const QString& id) = 0;  // empty for "0", the platform
    virtual Rows<data::TDict> GetEnterpriseTypeList(const QString& id) = 0;  // the categories that its stones use
    virtual QString GetEnterpriseType(const QString& id) = 0;
    virtual Rows<data::TEnterprisePhoto> GetEnterprisePhotoList(const QString& id) = 0;
    virtual void SetEnterpriseUnlock(const QString& id, int status) = 0;  // 1 locked, 2 unlocked on this device
    // Its stones; `query` takes `type` (of GetEnterpriseTypeList), `color`, `down` and `limit`.
    virtual Ids GetEnterpriseProductList(const QString& id, const StoneQuery& query = {}) = 0;
    virtual Ids GetFilterEnterpriseProductList(const QString& id, const QString& content, int down = -1) = 0;

    const engine::Preference<Rows<records::CustBanerData>> NewBannerList{"NewBannerList"};
    const engine::Preference<QString> DisplayIds{"Tenterpise_Display_ids"};  // the brands to show, "3,7"; empty: all

    // What pages leave for the next one. A row without an id is none.
    data::TProduct SelectProduct;
    data::TProductSupplier SelectSupplier;
    data::TEnterprise SelectEnterprise;
    QString SelectStoneType;                             // the category that the tab of stones opens with
    QStringList DownBatchProducts, DeleteBatchProducts;  // ids
    int DownloadCenterPage = 0;                          // the tab that the download or delete centre opens with
};

}  // namespace models
