#include "cloud/Register.h"

#include "cloud/Backup.h"
#include "cloud/ItemCloudStone.h"
#include "cloud/MineCloudStoneAddView.h"
#include "cloud/MineCloudStoneView.h"
#include "cloud/MineCloudView.h"
#include "engine/ui/Templates.h"

namespace cloud {

void Bind(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ItemCloudStone>("ItemCloudStoneBase");
    Templates::RegisterFile("ItemCloudStone", QStringLiteral("UI/HomePage/MinePage/Item/ItemCloudStone.qml"));
    BindPage<MineCloudStoneView, MineCloudStoneMediator>(context, "MineCloudStoneBase");
    BindPage<MineCloudView, MineCloudNewMediator>(context, "MineCloudBase");
    Templates::Register<MineCloudCapacityView>("MineCloudCapacityBase");
    BindPage<MineCloudStoneAddView, MineCloudStoneAddMediator>(context, "MineCloudStoneAddBase");
    BindPage<MineCloudStoneAdd2View, MineCloudStoneAdd2Mediator>(context, "MineCloudStoneAdd2Base");
    context.BindCommands<models::CustomizeStoneAddOpenSignal2Cmd, CustomStoneAddOpenCmd>();
    context.BindCommands<CustomizeStonePhotoSignal2Cmd, CustomStonePhotoCmd>();
    context.BindCommands<CustomizeStoneAddSignal2Cmd, CustomStoneAddCmd>();
    BindBackup(context);
}

}  // namespace cloud
