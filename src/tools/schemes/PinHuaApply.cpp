#include "tools/schemes/PinHuaApply.h"

#include "records/ModelProducts.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveProduct.h"
#include "util/AnalyticsMgr.h"

using data::TCustomizeProduct;
using models::PaveType, models::ProcessProduct;
using records::BoardType, records::ModelProducts, records::PaveWaveApplyPara;
using scene::OperateType, scene::SceneMgr;

namespace tools {

namespace {

bool IsParquet(const ProcessProduct& scheme) {
    return scheme._paveType == PaveType::MOSAIC;
}

}  // namespace

void ReplaceInRoom(const TCustomizeProduct& product) {
    SceneMgr& room = SceneMgr::Instance();
    if (scene::HpBase* pattern = room.SelectedHp()) {
        auto products = engine::ParseJson<ModelProducts>(product.info).value_or(ModelProducts());
        products.product = scene::ProductOf(product);
        pattern->SetProducts(products);
        if (scene::ReviseMesh* piece = room.Selected()) SceneMgr::Select(piece);  // its size may have changed
    } else if (scene::ReviseMesh* surface = room.Selected()) {
        room.LayBoard(*surface, scene::ProductOf(product));
    }
}

void DescribePinHua(TCustomizeProduct& product, const ProcessProduct& scheme, const PaveWaveApplyPara& result) {
    product.type = int(IsParquet(scheme) ? BoardType::MOSAIC : BoardType::Magic);
    ModelProducts products;
    products.dataId = scheme.id;
    products.caseId = result.caseId;
    products.product = scene::ProductOf(product);
    products.productDict = result.wgTextures->_productDic;
    products.width = product.width;
    products.height = product.height;
    product.info = engine::WriteJson(products);
}

engine::Async<bool> PinHuaApply(QObject* tool, const ProcessProduct& scheme, const PaveWaveApplyPara& result) {
    TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.name = scheme.name;
    product.width = result.width.toInt();
    product.height = result.height.toInt();
    product._is_hollow = IsParquet(scheme);
    DescribePinHua(product, scheme, result);
    const char* report = result.edit         ? "编辑水刀后确认修改"
                         : IsParquet(scheme) ? "在场景内应用拼花方案"
                                             : "在场景中应用魔方方案";
    const auto keeping = result.edit ? KeepForRoom(tool, product, result.tex)
                                     : ApplyProduct(tool, product, result.tex,
                                                    IsParquet(scheme) ? OperateType::SINGLE : OperateType::TILE);
    keeping.Then(tool, [=](const bool& isKept) {
        if (!isKept) return;
        if (result.edit) ReplaceInRoom(product);
        util::AnalyticsMgr::TrackEventWithProcessParas("场景内水刀功能", report, scheme);
    });
    return keeping;
}

}  // namespace tools
