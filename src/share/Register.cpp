/*
 * Ties the template names of the share pages and list cells to their C++ classes, and the signals
 * to the commands that answer them. Pages with a mediator go through BindPage and plain ones
 * through Templates::Register, while the dialogs are left to BindDialogs. Bind does this for the
 * context it is given.
 */
#include "share/Register.h"

#include "engine/ui/Templates.h"
#include "models/ShareSignals.h"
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
    Templates::Register<ShareDownQRView>("ShareDownQRBase");
    Templates::Register<ShareFriendsView>("ShareFriendsBase");
    Templates::Register<SharePictureView>("SharePictureBase");
    Templates::Register<MineShareInfoView>("MineShareInfoBase");
    Templates::Register<MineShareView>("MineShareBase");
    // These four have a mediator as well, so view and mediator are bound together under one
    // template name.
    BindPage<MineShareCaseView, MineShareCaseMediator>(context, "MineShareCaseBase");
    BindPage<MineShareCaseList, MineShareCaseListMediator>(context, "MineShareCaseListBase");
    BindPage<MineShareLogView, MineShareLogMediator>(context, "MineShareLogBase");
    BindPage<MineShareLogList, MineShareLogListMediator>(context, "MineShareLogListBase");
    Templates::Register<MineShareLogQrView>("MineShareLogQrBase");
    Templates::Register<ItemShareScene>("ItemShareSceneBase");
    Templates::Register<ItemShareLog>("ItemShareLogBase");
    // Each cell gets its QML file by name: ItemShareLog leads to
    // UI/HomePage/MinePage/Item/ItemShareLog.qml.
    for (const char* cell : {"ItemShareScene", "ItemShareLog"})
        Templates::RegisterFile(cell, QStringLiteral("UI/HomePage/MinePage/Item/%1.qml").arg(QLatin1String(cell)));
    BindDialogs(context);
    context.BindCommands<UpdatShareInfoSignal2Cmd, UpdatShareInfoCmd>();
    context.BindCommands<models::ShareCaseBatchDeleteSignal2Cmd, ShareCaseBatchDeleteCmd>();
    context.BindCommands<ShareLogSignal2Cmd, ShareLogCmd>();
    context.BindCommands<models::ShareLogDeleteSignal2Cmd, ShareLogDeleteCmd>();
    // This signal needs no command class of its own: OpenCmd is given the page as its type.
    context.BindCommands<models::SaveShareLogqrSignal2Cmd, ui::OpenCmd<ui::MineShareLogQrUI>>();
}

}  // namespace share
