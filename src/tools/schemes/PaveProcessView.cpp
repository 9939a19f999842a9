#include "tools/schemes/PaveProcessView.h"

#include "data/SqlMgr.h"
#include "tools/schemes/PinHuaApply.h"

using data::TCustomizeProduct;
using models::PaveType;
using records::PaveWaveApplyPara;

namespace tools {

QString PaveProcessMediator::Page(const models::ProcessProduct& scheme) const {
    return scheme._paveType == PaveType::MOSAIC ? QStringLiteral("拼花编辑页面") : QStringLiteral("魔方编辑页面");
}

void PaveProcessMediator::Describe(TCustomizeProduct& product, const PaveWaveApplyPara& result) {
    const auto scheme = data::SqlMgr::Instance().GetPaveById(result.id);
    product._is_hollow = scheme && scheme->is_hollow;
    DescribePinHua(product, View()->Data(), result);
}

engine::Async<bool> PaveProcessMediator::Apply(const PaveWaveApplyPara& result) {
    View()->Track({}, "应用水刀产品（总）", false);
    return PinHuaApply(this, View()->Data(), result);
}

}  // namespace tools
