#include "share/Register.h"

#include "engine/ui/Templates.h"
#include "share/MineShareCaseView.h"
#include "share/MineShareInfoView.h"
#include "share/MineShareLogView.h"
#include "share/PosterView.h"
#include "share/ShareDialog.h"
#include "share/SharePages.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"

namespace share {

void Bind(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ShareView>("ShareBase");
    Templates::Register<ShareProductView>("ShareProductBase");
    Templates::Register<ShareSmallToolView>("ShareSmallToolBase");
    Templates::Register<ShareDownQRView>("ShareDownQRBase");
    Templates::Register<ShareFriendsView>("ShareFriendsBase");
    Templates::Register<SharePictureView>("SharePictureBase");
    Templates::Register<MineShareInfoView>("MineShareInfoBase");
    Templates::Register<MineShareView>("MineShareBase");
    Templates::Register<MineShareCaseView>("MineShareCaseBase");
    Templates::Register<MineShareCaseList>("MineShareCaseListBase");
    Templates::Register<MineShareLogView>("MineShareLogBase");
    Templates::Register<MineShareLogList>("MineShareLogListBase");
    Templates::Register<MineShareLogQrView>("MineShareLogQrBase");
    Templates::Register<ItemShareScene>("ItemShareSceneBase");
    Templates::Register<ItemShareLog>("ItemShareLogBase");
    for (const char* cell : {"ItemShareScene", "ItemShareLog"})
        Templates::RegisterFile(cell, QStringLiteral("UI/HomePage/MinePage/Item/%1.qml").arg(QLatin1String(cell)));
    BindDialogs(context);
    context.BindView<ShareDownQRView, ShareDownQRMediator>();
    context.BindView<MineShareInfoView, MineShareInfoMediator>();
    context.BindView<MineShareCaseView, MineShareCaseMediator>();
    context.BindView<MineShareCaseList, MineShareCaseListMediator>();
    context.BindView<MineShareLogView, MineShareLogMediator>();
    context.BindView<MineShareLogList, MineShareLogListMediator>();
    context.BindView<MineShareLogQrView, MineShareLogQrMediator>();
    context.BindCommands<UpdatShareInfoSignal2Cmd, UpdatShareInfoCmd>();
    context.BindCommands<models::ShareCaseBatchDeleteSignal2Cmd, ShareCaseBatchDeleteCmd>();
    context.BindCommands<ShareLogSignal2Cmd, ShareLogCmd>();
    context.BindCommands<models::ShareLogDeleteSignal2Cmd, ShareLogDeleteCmd>();
    context.BindCommands<models::SaveShareLogqrSignal2Cmd, ui::OpenCmd<ui::MineShareLogQrUI>>();
}

}  // namespace share
