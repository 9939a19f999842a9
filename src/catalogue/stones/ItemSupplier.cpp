#include "catalogue/stones/ItemSupplier.h"

#include "models/StoneSignals.h"
#include "models/ViewerSignals.h"
#include "records/VideoData.h"
#include "ui/TipsBox.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;

namespace catalogue {

void ItemSupplier::SetData(const data::TProductSupplier& supplier) {
    _data = supplier;
    SetText(this, u"Background/Name", supplier.name);
    SetText(this, u"Background/Type",
            QStringLiteral("类型:") + (supplier.type == 1 ? QStringLiteral("批发商") : QStringLiteral("矿主")));
    SetText(this, u"Background/Area", QStringLiteral("区域:") + supplier._area_name);
    SetText(this, u"Background/Address", QStringLiteral("地址:") + supplier.address);
    SetText(this, u"Background/VideoTime",
            supplier._prod_video.isEmpty() ? QString() : QStringLiteral("00'%1\"").arg(supplier._prod_video_time));
    _image->LoadAndSave(supplier.logo, util::PathIn(util::Util::SupplierPath(), supplier.id));
}

void ItemSupplier::OpenDetail() {
    Track("查看全部品种详情页的供应商联系方式");
    Events::Broadcast(models::SupplierOpenDetail, data::TProductSupplier(_data));
}

void ItemSupplier::PlayVideo() {
    if (_data._prod_video.isEmpty()) {
        ui::TipsBox::CreatTipbox(QStringLiteral("暂无视频"), QStringLiteral("提示"));
        return;
    }
    Track("查看全部品种详情页的供应商视频");
    records::VideoData film;
    film.url = util::AppConst::WebResource() + _data._prod_video;
    film.title = _data.name;
    Events::Broadcast(models::OpenVideoView, film);
}

void ItemSupplier::Track(const char* label) const {
    util::AnalyticsMgr::TrackEventWithParameters("全部品种详情页", label, {{"供应商名称", _data.name}});
}

}  // namespace catalogue
