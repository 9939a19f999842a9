/*
 * Fills a cell with a slab's texts and thumbnail, and on a tap either hands the slab to listeners
 * or opens its page. SetData keeps the slab so that Open can use it later.
 */
#include "catalogue/brands/ItemDazIde.h"

#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "models/StoneSignals.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace catalogue {

void ItemDazIde::OnCreate() {
    _img = Child<ui::UIRawImage>(this, u"Thumb/RawImage");
    Child<UIButton>(this, u"Thumb")->SetOnClick([this] { Open(); });
}

void ItemDazIde::SetData(const records::DazIdeProduct& slab) {
    // A cell can be given another slab later, so Open uses whichever was set last.
    _data = slab;
    SetText(this, u"Bottom/Name", slab.name);
    SetText(this, u"Bottom/Number", QStringLiteral("编号：") + slab.sn);
    SetText(this, u"Bottom/Specs", QStringLiteral("规格：") + slab.spec_text);
    SetText(this, u"Bottom/Color", QStringLiteral("色类：") + slab.color_cate);
    SetText(this, u"Bottom/Retailprice", QStringLiteral("零售价    %1元/m²    ").arg(slab.square_price));
    _img->LoadAndSave(slab.thumb, util::PathIn(Util::ProductPath(), QStringLiteral("DazIde")));
}

void ItemDazIde::Open() {
    // With `world` set, the whole slab is broadcast as a copy and the method ends, before the
    // login check and without opening a page here.
    if (property("world").toBool())
        return Events::Broadcast(models::OpenWordStoneDetailPages, records::DazIdeProduct(_data));
    if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Normal)) return;
    const QString id = _data.id;  // a copy, as this cell may be deleted below
    // The page is opened without an argument; which slab it concerns follows in the broadcast.
    ui::ViewManager::Instance().Open(ui::StoneLandscapeDetailUI());
    Events::Broadcast(models::ZozUdiOpenDetailPages, id);
}

}  // namespace catalogue
