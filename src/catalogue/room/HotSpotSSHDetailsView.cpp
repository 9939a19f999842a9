#include "catalogue/room/HotSpotSSHDetailsView.h"

#include <QLocale>

#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/StoneProductDetailView.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/StoneSignals.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "ui/LayoutControl.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;

namespace catalogue {

void HotSpotSSHDetailsView::OnCreate() {
    StoneSmallDetailView::OnCreate();
    Child<UIButton>(this, u"Frame/Right/Viewport/Content/Button_Video")->SetOnClick([this] { PlayVideo(); });
    Child<UIButton>(this, u"Frame/Right/Viewport/Content/Button_Order")->SetOnClick([this] {
        Track("点击场景内山水画预订");
        ui::ViewManager::Instance().Open(ui::StoneOrderContactUI());
    });
    Events::Add(models::ProductOrderResponse, this, [this](QString id, int until) {
        if (id != _product.id) return;
        _product._is_order = true;
        _product._expire_time = until;
        SetFact("Order", BookedFor(_product));
    });
}

void HotSpotSSHDetailsView::InitStoneProduct() {
    SetTitle(_product.name);
    SetFact("NO", _product.sn);
    SetFact("Size", QStringLiteral("%1×%2×%3mm").arg(_product.width).arg(_product.height).arg(_product.thickness));
    SetFact("Address", _product.iaddr);
    SetFact("Price", QStringLiteral("￥") + QLocale(QLocale::English).toString(_product.price, 'f', 2));
    SetFact("Self", _product.selfrun == 1 ? QStringLiteral("自营") : QString());
    SetFact("Order", BookedFor(_product));
    InitPictures();
}

void HotSpotSSHDetailsView::InitPictures() {
    const std::vector<PictureData> pictures = PicturesOf(_product.id);
    const QString folder = util::PathIn(util::Util::ProductPath(), _product.id, util::Util::Cache);
    if (!pictures.empty()) PictureBox()->LoadAndSave(pictures.front().url, folder);
    Child<ui::LayoutControl>(this, u"Frame/Right/Viewport/Content/Pictures")
        ->SetItems<ui::UIRawImage>(int(pictures.size()), [&](int i, ui::UIRawImage* picture) {
            picture->LoadAndSave(pictures[i].url, folder);
        });
}

void HotSpotSSHDetailsView::PlayVideo() {
    Track("点击场景内山水画播放按钮");
    if (_product.video.isEmpty()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("暂无视频"), QStringLiteral("提示"));
        return;
    }
    records::VideoData film;
    film.url = util::AppConst::WebResource() + _product.video;
    Events::Broadcast(models::OpenVideoView, film);
}

void HotSpotSSHDetailsView::Track(const char* label) {
    util::AnalyticsMgr::TrackEventWithProductParas("场景内热点", label, _product);
}

}  // namespace catalogue
