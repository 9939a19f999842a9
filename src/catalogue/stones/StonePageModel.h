#pragma once
#include "models/StonePageModel.h"

namespace catalogue {

class StonePageModel : public models::IStonePageModel {
 public:
    const Rows<data::TDict>& GetStoneOrderList() override;
    const Rows<data::TDict>& GetStoneTypeList() override;
    const Rows<data::TDict>& GetStoneColorList() override;
    const Rows<data::TDict>& GetLandsTypeList() override;
    QString GetStoneType(const QString& id) override;
    QString GetStoneColor(const QString& id) override;

    data::TProduct GetStoneProduct(const QString& id) override;
    Rows<data::TProduct> GetStoneProducts(const QStringList& ids) override;

    Ids GetStoneAllList(const models::StoneQuery& query) override;
    Ids GetFilterStoneAllList(const models::StoneQuery& query) override;
    Ids GetFilterStoneAllList(const QString& content, int down) override;
    Ids GetFilterLandscapeList(const models::LandscapeQuery& query) override;
    Ids GetStoneSpecialNewList() override;
    Ids GetStoneNewList(const models::StoneQuery& query) override;
    Ids GetStoneProductList(const QStringList& ids, int down) override;
    Ids GetStoneSimilarList(const data::TProduct& product) override;
    Ids GetLandscapeSimilarList(const data::TProduct& product) override;

    void SetStoneProductCollect(const QString& id, int status) override;
    engine::Async<bool> SetStoneProductDelete(const QStringList& ids) override;

    Rows<data::TProductMaterial> GetStoneMaterialList(const QString& productId) override;
    Rows<data::TProductDesign> GetStoneDesignList(const QString& productId) override;
    Rows<data::TProductCase> GetStoneCaseList(const QString& productId) override;
    Rows<data::TProductQuality> GetStoneQualityList(const QString& productId) override;
    Rows<data::TProductBaseInfo> GetStoneBaseInfoList(const QString& productId) override;
    Rows<data::TScene> GetStoneSceneList(const QString& productId) override;
    engine::Async<Rows<data::TScene>> GetRecommendSceneList(const data::TProduct& product) override;

    const Rows<data::TProductSupplierArea>& GetSupplierAreaList() override;
    QString GetSuperlierAreaName(const QString& id) override;
    const Rows<data::TProductSupplier>& GetSupplierList() override;
    Rows<data::TProductSupplier> GetSupplierList(const QString& productId) override;
    std::optional<data::TProductSupplier> GetSupplier(const QString& id) override;
    std::optional<data::TProductSupplierRelate> GetSupplierRelate(const QString& productId,
                                                                  const QString& supplierId) override;
    QString GetSpecialSupplierName(const QString& productId) override;

    Rows<data::TEnterprise> EnterpriseList() override;
    std::optional<data::TEnterprise> GetEnterprise(const QString& id) override;
    QString GetEnterpriseName(const QString& id) override;
    Rows<data::TDict> GetEnterpriseTypeList(const QString& id) override;
    QString GetEnterpriseType(const QString& id) override;
    Rows<data::TEnterprisePhoto> GetEnterprisePhotoList(const QString& id) override;
    void SetEnterpriseUnlock(const QString& id, int status) override;
    Ids GetEnterpriseProductList(const QString& id, const models::StoneQuery& query) override;
    Ids GetFilterEnterpriseProductList(const QString& id, const QString& content, int down) override;

 private:
    std::optional<Rows<data::TDict>> _types, _colors, _landscapes;
    std::optional<Rows<data::TProductSupplierArea>> _areas;
    std::optional<Rows<data::TProductSupplier>> _suppliers;
};

}  // namespace catalogue
