/*
 * Maps a way of sharing to a target app, passes the item on and tells the user the outcome.
 */
#include "share/HandOver.h"

#include <QFile>

#include "ui/TipsBox.h"

using data::EShareWay;
using engine::ShareTo;

namespace share {

namespace {

// Friends means the timeline, Friend a chat. The switch has no default label, so compilers can
// warn when a new way is added; until handled, it would go to a chat.
ShareTo AppOf(EShareWay way) {
    switch (way) {
        case EShareWay::Friends:
            return ShareTo::Timeline;
        case EShareWay::QQ:
            return ShareTo::QQ;
        case EShareWay::Default:
        case EShareWay::Friend:
        case EShareWay::DownQR:
            break;
    }
    return ShareTo::Chat;
}

}  // namespace

void HandOver(EShareWay way, engine::SharedItem item) {
    if (!QFile::exists(item.picture)) item.picture.clear();  // a link can be sent without a picture
    if (engine::Share(AppOf(way), item))
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("已分享，内容也在相册的“分享”里"));
    else
        ui::TipsBox::CreatTipbox(QStringLiteral("分享未能完成，请检查设备的存储空间"), QStringLiteral("分享失败"));
}

}  // namespace share
