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
    Templates::Register<MineCloudStoneView>("MineCloudStoneBase");
    Templates::Register<MineCloudView>("MineCloudBase");
    Templates::Register<MineCloudCapacityView>("MineCloudCapacityBase");
    Templates::Register<MineCloudStoneAddView>("MineCloudStoneAddBase");
    Templates::Register<MineCloudStoneAdd2View>("MineCloudStoneAdd2Base");
    context.BindCommands<models::CustomizeStoneAddOpenSignal2Cmd, CustomStoneAddOpenCmd>();
    context.BindCommands<CustomizeStonePhotoSignal2Cmd, CustomStonePhotoCmd>();
    context.BindCommands<CustomizeStoneAddSignal2Cmd, CustomStoneAddCmd>();
    context.BindView<MineCloudStoneView, MineCloudStoneMediator>();
    context.BindView<MineCloudView, MineCloudNewMediator>();
    context.BindView<MineCloudStoneAddView, MineCloudStoneAddMediator>();
    context.BindView<MineCloudStoneAdd2View, MineCloudStoneAdd2Mediator>();
    BindBackup(context);
}

}  // namespace cloud
