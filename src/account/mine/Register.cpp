#include "account/mine/Register.h"

#include "account/mine/Contacts.h"
#include "account/mine/MineAccountView.h"
#include "account/mine/MineIntroduceView.h"
#include "account/mine/MineMessageView.h"
#include "account/mine/MineMyOrderView.h"
#include "account/mine/MineOnlineView.h"
#include "account/mine/MinePageView.h"
#include "account/mine/MineSettingView.h"
#include "account/mine/MineUserInfoView.h"
#include "engine/ui/Templates.h"

namespace account {

void BindMine(engine::Context& context) {
    using engine::Templates;
    Templates::Register<MinePageView>("MinePageBase");
    Templates::Register<MineUserInfoView>("MineUserInfoBase");
    Templates::Register<MineSettingView>("MineSettingBase");
    Templates::Register<MineAccountView>("MineAccountBase");
    Templates::Register<MineOnlineView>("MineOnlineBase");
    Templates::Register<MineIntroduceView>("MineIntroduceBase");
    Templates::Register<MineDazIdeIntroduceView>("MineDazIdeIntroduceBase");
    Templates::Register<MineMessageView>("MineMessageBase");
    Templates::Register<ItemMessage>("ItemMessageBase");
    Templates::RegisterFile("ItemMessage", QStringLiteral("UI/HomePage/MinePage/Item/ItemMessage.qml"));
    Templates::Register<MineMyOrderView>("MineMyOrderBase");
    Templates::Register<MyOrderList>("MyOrderListBase");
    Templates::Register<ItemMyOrder>("ItemMyOrderBase");
    Templates::RegisterFile("MyOrderItem", QStringLiteral("UI/PayScene/Item/MyOrderItem.qml"));
    context.BindView<MinePageView, MinePageMediator>();
    context.BindView<MineUserInfoView, MineUserInfoMediator>();
    context.BindView<MineSettingView, MineSettingMediator>();
    context.BindView<MineAccountView, MineAccountMediator>();
    context.BindView<MineIntroduceView, MineIntroduceMediator>();
    context.BindView<MineDazIdeIntroduceView, MineIntroduceMediator>();
    context.BindView<MineMessageView, MineMessageMediator>();
    context.BindView<MineMyOrderView, MineMyOrderMediator>();
    context.BindView<MyOrderList, MyOrderListMediator>();
    context.BindCommands<MyOrderSignal12Cmd, MineMyOrderCmd>();
    BindOnline(context);
    BindProfile(context);
    BindReports(context);
    context.BindCommands<models::ShareContactsSignal2Cmd, ShareContactsCmd>();
    context.BindCommands<models::ShareContactSetSignal2Cmd, ShareContactSetCmd>();
}

}  // namespace account
