#include "cloud/MineCloudStoneAddView.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/OwnStoneSignals.h"
#include "net/ResUploader.h"
#include "ui/PhotoForm.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox, ui::ViewManager;

namespace cloud {

Task MineCloudStoneAddMediator::Edit() {
    co_await EndOfFrame{};  // the page may be closed below, but is still being opened now
    auto photos = View()->Given<QStringList>();
    photos.removeIf([](const QString& photo) { return !QFile::exists(photo); });
    if (photos.isEmpty()) {
        TipsBox::CreatTipbox(QStringLiteral("请选择图片资源"), QStringLiteral("自定义产品"));
        co_return ViewManager::Instance().Close(View());
    }
    const auto describing = ui::DescribePictures(View(), photos, util::Util::MultiAlbumPath(), kMostPhotos,
                                                 ProductTypes(), AddPhoto, NextNumber());
    co_await describing;
    ViewManager::Instance().Close(View());
}

void MineCloudStoneAdd2View::OnCreate() {
    Child<UIButton>(this, u"ReturnBtn")->SetOnClick([this] { ViewManager::Instance().Close(this); });
}

Task MineCloudStoneAdd2Mediator::Add() {
    co_await EndOfFrame{};
    _products = View()->Given<Products>();
    const bool complete = std::all_of(_products.begin(), _products.end(), [](const TCustomizeProduct& product) {
        return !product.name.isEmpty() && product.width > 0 && product.height > 0;
    });
    if (_products.empty() || !complete) {
        TipsBox::CreatTipbox(complete ? QStringLiteral("没有新增产品") : QStringLiteral("请配置所有产品信息"),
                             QStringLiteral("产品自定义"));
        co_return ViewManager::Instance().Close(View());
    }
    Inject<models::ResUploadResultSignal2UI>()->AddListener(
        this, [this](auto, const QString& id, const net::UploadReply& reply) { Sent(id, reply->status == 1); });
    Inject<CustomizeStoneAddSignal2Cmd>()->Dispatch(_products);
    if (_user->AutoCloud() != 1) ViewManager::Instance().Close(View());  // the user does not want backups
}

void MineCloudStoneAdd2Mediator::Sent(const QString& id, bool success) {
    if (std::erase_if(_products, [&id](const TCustomizeProduct& product) { return product.id == id; }) == 0) return;
    if (!success || _products.empty()) ViewManager::Instance().Close(View());
}

}  // namespace cloud
