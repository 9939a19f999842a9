#include "catalogue/stones/ItemStoneProduct.h"

#include "engine/ui/Child.h"
#include "models/StonePageModel.h"
#include "models/StoneSignals.h"
#include "records/Collect.h"
#include "ui/TipsBox.h"
#include "util/Util.h"

using namespace engine;
using ui::TipsBox;
using util::Util;

namespace catalogue {

void ItemStoneProduct::OnCreate() {
    _img = Child<ui::UIRawImage>(this, u"Thumb/RawImage");
    _collect = Child<UIToggle>(this, u"Bottom/CollectBtn/CollectTog");

    Events::Add(models::ProductCollectionResponse, this, [this](QString id, int status) {
        if (id != _data.id) return;
        _data._is_collect = status == 1;
        _collect->SetCheck(_data._is_collect, true);
    });
    Events::Add(models::ProductOrderResponse, this, [this](QString id, int time) {
        if (id != _data.id) return;
        _data._is_order = true;
        _data._expire_time = time;
        RefreshOrderStatus();
    });
}

void ItemStoneProduct::SetData(const data::TProduct& data, EStonePage page, Select select, bool selected) {
    _data = data;
    _data._usePage = int(page);
    _select = std::move(select);
    setProperty("selectable", bool(_select));
    setProperty("selected", selected);

    static const Inject<models::IStonePageModel> model;
    SetText(this, u"Bottom/Name/Text", _data.name);
    const QString& type = _data._type_color;  // set by pages that use names of their own
    SetText(this, u"Bottom/TypeColor",
            QStringLiteral("类别：") + (type.isEmpty() ? model->GetStoneType(_data.category_id) : type));
    SetText(this, u"Bottom/Origin", QStringLiteral("色系：") + model->GetStoneColor(_data.color_id));
    SetText(this, u"Bottom/Supplier", _data._enter_name);
    Child(this, u"Bottom/Name/New")->setVisible(_data.is_new == 1);
    _collect->SetCheck(_data._is_collect, true);
    RefreshOrderStatus();

    // Cells that are large, as few of them fill the page, need a large picture. A painting is shown whole and is wide,
    // so that only a large picture is high enough for the cell.
    const bool whole = _data.img_type == 2, large = whole || _img->width() > 600;
    const int side = large ? 1024 : 376;
    _img->LoadAndSave(Util::GetImageUrl(_data.img, whole ? Util::FitBox : Util::FillBox, side, side),
                      util::PathIn(Util::ProductPath(), _data.id),
                      {.suffix = large ? QStringLiteral("_thumb_3") : QStringLiteral("_thumb_1")});
}

// Empty when the booking has expired.
QString BookedFor(const data::TProduct& product) {
    const qint64 left = product._is_order ? product._expire_time - QDateTime::currentSecsSinceEpoch() : 0;
    if (left <= 0) return {};
    return QStringLiteral("剩余 ") + (left >= 86400  ? QStringLiteral("%1天").arg(left / 86400)
                                      : left >= 3600 ? QStringLiteral("%1小时").arg(left / 3600)
                                                     : QStringLiteral("%1分钟").arg(left / 60 + 1));
}

void ItemStoneProduct::RefreshOrderStatus() {
    const QString time = BookedFor(_data);
    Child(this, u"Bottom/Order")->setVisible(!time.isEmpty());
    SetText(this, u"Bottom/OrderTime", time);
}

void ItemStoneProduct::Open() {
    // A copy, as the page may fill the cell with other data.
    Events::Broadcast(models::OpenProductDetail, data::TProduct(_data));
}

void ItemStoneProduct::Share() {
    if (!_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone)) return;
    if (TipsBox::CheckNet()) Events::Broadcast(models::ShareProductDetail, data::TProduct(_data));
}

void ItemStoneProduct::Collect(bool on) {
    if (!TipsBox::CheckNet()) return _collect->SetCheck(_data._is_collect, true);
    Events::Broadcast(models::ProductCollection, records::StoneCollectRequestData{_data.id, on, _data._usePage});
}

void ItemStoneProduct::Tick(bool on) {
    if (_select) _select(on, _data.id);
}

}  // namespace catalogue
