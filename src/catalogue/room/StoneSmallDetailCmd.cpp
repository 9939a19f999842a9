#include "catalogue/room/StoneSmallDetailCmd.h"

#include "catalogue/room/StoneSmallDetailView.h"
#include "data/Where.h"
#include "models/ViewLock.h"
#include "scene/commands/CaptureSceneCmd.h"
#include "scene/core/SceneMgr.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using data::TProduct;
using records::ApplyBoard, records::BoardOrigin;
using scene::SceneMgr;
using ui::TipsBox;
using util::AppConst;

namespace catalogue {

namespace {

// The id of the stone that was on the surface from the beginning. The room's rows refer to it by the picture.
QString OriginalStone(const ApplyBoard& board) {
    data::Where where;
    where.Add("scene_id = ?", {SceneMgr::Instance().Scene().id.toInt()});
    where.Add("pic = ?", {util::Util::GetFileNamePrefix(board.texUrl).section(u'.', 0, 0)});
    const auto pictures = where.Read<data::TSceneBasePicture>({}, 1);
    return pictures.empty() || pictures.front().prod_id < 1 ? QString() : QString::number(pictures.front().prod_id);
}

TProduct FromOwn(const data::TCustomizeProduct& own) {
    TProduct product;
    product.id = own.id;
    product.name = own.name;
    product.category_id = own._category_id;
    product.width = own.width;
    product.height = own.height;
    product.thumb = own.thumb;
    product.created_at = own.created_at;
    product._is_custom = true;
    return product;
}

}  // namespace

TProduct StoneSmallDetailCmd::ProductOn(const ApplyBoard& board) {
    if (board.origin == BoardOrigin::CUSTOMIZE) {
        const auto own = _user->GetCustomizeProduct(board.id);
        return own ? FromOwn(*own) : TProduct();
    }
    const QString id = board.origin == BoardOrigin::DEFAULT ? OriginalStone(board)
                       : board.sourceId.isEmpty()           ? board.id
                                                            : board.sourceId;
    TProduct product = _model->GetStoneProduct(id);
    if (product.id.isEmpty()) return product;
    product.name = board.name;
    product.width = board.width;
    product.height = board.height;
    if (!board.thumb.isEmpty()) product.thumb = board.thumb;
    return product;
}

Task StoneSmallDetailCmd::Run(ApplyBoard board) {
    const TProduct product = ProductOn(board);
    if (product.id.isEmpty()) {
        if (board.origin == BoardOrigin::CUSTOMIZE)
            TipsBox::CreatTipbox(QStringLiteral("此产品没有详情！"));
        else
            TipsBox::CreatTipbox(QStringLiteral("品种信息丢失"), QStringLiteral("提示"));
        co_return;
    }

    const data::TScene& room = SceneMgr::Instance().Scene();
    // There is no dialog for the piece in panoramas, as no picture can be taken of them.
    const bool isPiece =
        room.IsFurniture() && room.company_id == AppConst::FurnitureZone() && room.type_id != data::TScene::Panorama;
    if (!isPiece) {
        ui::ViewManager::Instance().Open(ui::StoneSmallDetailUI(product));
        co_return;
    }
    const models::ViewLock lock;
    co_await scene::CaptureSceneCmd::Take(this, StoneFurnitureSmallDetailView::Picture(), QSize(2048, 1536));
    if (AppConst::InScene) ui::ViewManager::Instance().Open(ui::StoneFurnitureSmallDetailUI(product));
}

}  // namespace catalogue
