#include "tools/cutting/CuttingMediator.h"

#include "engine/core/Worker.h"
#include "scene/core/Cut.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveProduct.h"
#include "ui/TipsBox.h"

using data::TCustomizeProduct;
using engine::Inject, engine::Task, engine::Texture;
using records::BoardType, records::CutPara, records::GapEffectType, records::ProductProcessType, records::SceneProduct;
using ui::TipsBox;

namespace tools {

namespace {

BoardType GetBoardTypeByGapEffect(GapEffectType effect) {
    switch (effect) {
        case GapEffectType::Hor:
        case GapEffectType::Ver:
            return BoardType::Cut_Tiling;
        case GapEffectType::Cross:
        case GapEffectType::CrissCross:
            return BoardType::Cut_Disorder;
        case GapEffectType::None:
            break;
    }
    return BoardType::Cut_Four;
}

}  // namespace

void CuttingMediator::OnRegister() {
    _session.emplace(ProductProcessType::Cut, QStringLiteral("切割页面"));
    View()->_processAction = [this](const CutPara& para, bool apply) { Process(para, apply); };
    View()->InitView(Inject<models::IProcessModel>()->InShortcutTool);
}

void CuttingMediator::OnRemove() {
    if (Inject<models::IProcessModel>()->InShortcutTool) View()->Track("关闭小工具切割面板", {});
    _session.reset();
}

Task CuttingMediator::Process(CutPara para, bool apply) {
    const SceneProduct slab = View()->Data();
    const auto picture =
        std::make_shared<Texture>(View()->Picture()->Image());  // a copy for the worker, which shares the pixels
    View()->SetBusy(true);
    const auto cutting =
        engine::OnWorker([=] { return scene::CutUp(picture, QSize(slab._width, slab._height), para); });
    const scene::CutPieces pieces = co_await cutting;
    View()->SetBusy(false);
    if (!pieces.picture) {
        TipsBox::CreatTipbox("尺寸输入过大");
        co_return;
    }
    const TCustomizeProduct product = scene::CutProduct(scene::BoardOf(slab), pieces.info);
    if (!apply) {
        OpenSaveDialog(ProductProcessType::Cut, product, pieces.picture, [view = QPointer(View())](bool saved) {
            if (view)
                view->Track(saved ? "在小工具保存切割" : "在小工具取消保存切割",
                            saved ? "在场景内保存切割" : "在场景内取消保存切割");
        });
        co_return;
    }
    View()->SetBusy(true);
    const auto applying = ApplyProduct(this, product, pieces.picture, scene::OperateType::TILE,
                                       GetBoardTypeByGapEffect(para.gapEffectType));
    const bool isApplied = co_await applying;
    View()->SetBusy(false);
    if (!isApplied) co_return;
    View()->Track({}, "应用切割产品（总）");
    View()->Track({}, "应用" + CuttingView::KindOf(para) + "切割");
    View()->Leave();
}

}  // namespace tools
