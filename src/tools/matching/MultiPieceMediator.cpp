#include "tools/matching/MultiPieceMediator.h"

#include "engine/core/Worker.h"
#include "models/Reports.h"
#include "scene/core/Products.h"
#include "scene/core/SceneMgr.h"
#include "tools/SaveProduct.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"

using engine::Async, engine::Inject, engine::Task, engine::Texture, engine::TexturePtr;
using records::BoardType, records::PieceType, records::ProductProcessType;
using scene::OperateType;
using ui::ViewManager;

namespace tools {

void MultiPieceMediator::OnRegister() {
    _session.emplace(ProductProcessType::Piece, QStringLiteral("对花页面"));
    View()->_saveAction = [this](MultiPieceView::Use use) { Save(use); };
    View()->_shareAction = [this] { Share(); };
    View()->InitView(Inject<models::IProcessModel>()->InShortcutTool);
    models::CountTap("对花按钮", "pieces_Bt");
}

void MultiPieceMediator::OnRemove() {
    View()->Track("关闭小工具对花面板", "选中场景对花-取消按钮");
    _session.reset();
}

Async<TexturePtr> MultiPieceMediator::ComposeTexture() const {
    return engine::OnWorker([match = View()->Match(), most = util::AppConst::MAX_TEX_PIXEL()]() -> TexturePtr {
        const QImage picture = match.Compose(most);
        return picture.isNull() ? nullptr : std::make_shared<Texture>(picture);
    });
}

Task MultiPieceMediator::Save(MultiPieceView::Use use) {
    if (!View()->Match().MainPicture()) {
        scene::SceneMgr::Instance()._operateSystem.SetState(OperateType::Hp);
        Leave();
        co_return;
    }
    data::TCustomizeProduct product = scene::CreateCustomizeProduct();
    product.width = View()->Match().CropSize().width();
    product.height = View()->Match().CropSize().height();
    const bool isOne = View()->Match().Type() == PieceType::ONE;
    product.type = int(isOne ? BoardType::MultiPiece_SINGLE_TILLING : BoardType::MultiPiece);
    View()->SetBusy(true);
    const TexturePtr picture = co_await ComposeTexture();
    View()->SetBusy(false);
    if (!picture) co_return;

    if (use == MultiPieceView::Use::Save) {
        View()->Track("点击小工具对花-保存到我的按钮", "打开场景对花-保存页面");
        OpenSaveDialog(ProductProcessType::Piece, product, picture, [view = QPointer(View())](bool saved) {
            const QString button = saved ? "保存弹窗-保存按钮" : "保存弹窗-退出按钮";
            if (view) view->Track("小工具对花-" + button, "点击场景内对花-" + button);
        });
        co_return;
    }
    product.name = View()->Match().Main()._name;
    const bool isSingle = use == MultiPieceView::Use::Single;
    View()->SetBusy(true);
    const auto applying = ApplyProduct(this, product, picture, isSingle ? OperateType::SINGLE : OperateType::TILE);
    const bool isApplied = co_await applying;
    View()->SetBusy(false);
    if (!isApplied) co_return;
    View()->Track({}, "应用对花产品（总计）");
    if (isSingle) View()->Track({}, "应用对花-" + View()->LayoutName());
    Leave();
}

void MultiPieceMediator::Leave() {
    engine::Events::Broadcast(scene::ProcessOver, ProductProcessType::Piece);
    ViewManager::Instance().CloseHighPriority(ui::ProcessHomeViewUI());
}

Task MultiPieceMediator::Share() {
    View()->Track("打开小工具-对花-分享页面", {});
    const TexturePtr picture = co_await ComposeTexture();
    if (!picture) co_return;
    SharePicture(picture, View()->Match().GetPorductList(), records::ShareSource::ShortcutPiece);
}

}  // namespace tools
