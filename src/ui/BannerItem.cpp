#include "ui/BannerItem.h"

#include "engine/core/Events.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using util::AppConst, util::Util;

namespace ui {

void BannerItem::OnCreate() {
    _img = Child<UIRawImage>(this, u"RawImage");
    Child<UIButton>(this, u"")->SetOnClick([this] {
        const auto click = _onClick;
        if (click) click(_data.link);
    });
}

void BannerItem::Init(const records::BanerData& data, std::function<void(const QString&)> click) {
    const bool other = data.url != _data.url;
    _data = data;
    _onClick = std::move(click);
    if (!_img) return;
    // A banner that this device has never shown announces new custom scenes.
    const bool isNew = !QFile::exists(util::PathIn(Util::BannerPath(), Util::GetFileNamePrefix(data.url)));
    _img->LoadAndSave(data.url, Util::BannerPath());
    if (!other || !isNew) return;
    AppConst::SceneCustomNew = 1;
    Events::Broadcast(QStringLiteral("Updata new banner"), int(AppConst::SceneEnterCount()));
}

}  // namespace ui
