#include "cloud/Register.h"

#include "cloud/Backup.h"
#include "cloud/ItemCloudStone.h"
#include "cloud/MineCloudStoneView.h"
#include "engine/ui/Templates.h"

namespace cloud {

void Register() {
    using engine::Templates;
    Templates::Register<ItemCloudStone>("ItemCloudStoneBase");
    Templates::RegisterFile("ItemCloudStone", QStringLiteral("UI/HomePage/MinePage/Item/ItemCloudStone.qml"));
    Templates::Register<MineCloudStoneView>("MineCloudStoneBase");
}

void Bind(engine::Context& context) {
    context.BindCommands<models::CustomizeStoneAddOpenSignal2Cmd, CustomStoneAddOpenCmd>();
    context.BindCommands<CustomizeStoneAddSignal2Cmd, CustomStoneAddCmd>();
    context.BindView<MineCloudStoneView, MineCloudStoneMediator>();
    BindBackup(context);
}

}  // namespace cloud
