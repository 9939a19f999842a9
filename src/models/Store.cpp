#include "models/Store.h"

#include "engine/core/Inject.h"
#include "engine/platform/Device.h"
#include "engine/platform/Share.h"
#include "models/AccountSignals.h"
#include "models/UserModel.h"
#include "ui/TipsBox.h"
#include "util/AppConst.h"

using engine::Inject;
using util::AppConst;

namespace models {

void OpenStore() {
    const Inject<IUserModel> user;
    records::VersionInfo version = user->ServerVersionInfo();
    version.IsNew = false;
    user->ServerVersionInfo = version;
    Inject<MineNotifyCloseSignal2UI>()->Dispatch();
    if (AppConst::Channel() == util::AppChannel::OPPO) {
        ui::TipsBox::CreatTipbox(QStringLiteral("请前往OPPO应用商店进行更新！"));
        return;
    }
    const QJsonObject pages = engine::Setting(QStringLiteral("storePages")).toObject();
    engine::OpenInBrowser(
        pages.value(AppConst::ChannelName()).toString(pages.value(QStringLiteral("general")).toString()));
}

}  // namespace models
