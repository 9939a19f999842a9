/*
 * Shows a banner's picture and passes its link to the callback on a tap.
 */
#include "ui/BannerItem.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "util/Util.h"

using namespace engine;

namespace ui {

void BannerItem::OnCreate() {
    _img = Child<UIRawImage>(this, u"RawImage");
    Child<UIButton>(this, u"")->SetOnClick([this] {
        // The copy stays valid even if the callback calls Init on this cell and so replaces
        // _onClick.
        const auto click = _onClick;
        if (click) click(_data.link);
    });
}

void BannerItem::Init(const records::BanerData& data, std::function<void(const QString&)> click) {
    _data = data;
    _onClick = std::move(click);
    if (_img) _img->LoadAndSave(data.url, util::Util::BannerPath());
}

}  // namespace ui
