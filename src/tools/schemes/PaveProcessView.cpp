#include "tools/schemes/PaveProcessView.h"

#include "data/SqlMgr.h"
#include "engine/core/Tween.h"
#include "models/Guide.h"
#include "tools/schemes/PinHuaApply.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using data::TCustomizeProduct;
using models::GuideStep, models::PaveType;
using records::PaveWaveApplyPara;

namespace tools {

namespace {

void OpenGuide() {
    ui::ViewManager::Instance().Open(ui::SceneGuideUI());
}

}  // namespace

void PaveProcessMediator::OnRegister() {
    SchemeMediator::OnRegister();
    if (IsAt(GuideStep::SchemeStone)) engine::Delay(this, 1, OpenGuide);
    View()->nextGuideSingle.AddListener(this, [] { Done(GuideStep::SchemeSlot); });
}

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
    Done(GuideStep::ApplyScheme);
    const auto applying = PinHuaApply(this, View()->Data(), result);
    applying.Then([isGuided = IsAt(GuideStep::LayScheme)](const bool& isApplied) {
        if (isApplied && isGuided) engine::Delay(&ui::ViewManager::Instance(), 0.1, OpenGuide);
    });
    return applying;
}

}  // namespace tools
