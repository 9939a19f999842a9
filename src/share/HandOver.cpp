#include "share/HandOver.h"

#include <QFile>

#include "ui/TipsBox.h"

using data::EShareWay;
using engine::ShareTo;

namespace share {

void HandOver(EShareWay way, engine::SharedItem item) {
    if (!QFile::exists(item.picture)) item.picture.clear();  // a link goes without one, too
    const ShareTo app = way == EShareWay::Friends ? ShareTo::Timeline
                        : way == EShareWay::QQ    ? ShareTo::QQ
                                                  : ShareTo::Chat;
    if (engine::Share(app, item))
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("已分享，内容也在相册的“分享”里"));
    else
        ui::TipsBox::CreatTipbox(QStringLiteral("分享未能完成，请检查设备的存储空间"), QStringLiteral("分享失败"));
}

}  // namespace share
