#include "account/Register.h"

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
    BindPage<MinePageView, MinePageMediator>(context, "MinePageBase");
    BindPage<MineUserInfoView, MineUserInfoMediator>(context, "MineUserInfoBase");
    BindPage<MineSettingView, MineSettingMediator>(context, "MineSettingBase");
    BindPage<MineAccountView, MineAccountMediator>(context, "MineAccountBase");
    BindPage<MineIntroduceView, MineIntroduceMediator>(context, "MineIntroduceBase");
    BindPage<MineDazIdeIntroduceView, MineIntroduceMediator>(context, "MineDazIdeIntroduceBase");
    BindPage<MineMessageView, MineMessageMediator>(context, "MineMessageBase");
    Templates::Register<ItemMessage>("ItemMessageBase");
    Templates::RegisterFile("ItemMessage", QStringLiteral("UI/HomePage/MinePage/Item/ItemMessage.qml"));
    BindPage<MineMyOrderView, MineMyOrderMediator>(context, "MineMyOrderBase");
    BindPage<MyOrderList, MyOrderListMediator>(context, "MyOrderListBase");
    Templates::Register<ItemMyOrder>("ItemMyOrderBase");
    Templates::RegisterFile("MyOrderItem", QStringLiteral("UI/PayScene/Item/MyOrderItem.qml"));
    BindPage<MineOnlineView, MineOnlineMediator>(context, "MineOnlineBase");
    BindProfile(context);
    BindReports(context);
    context.BindCommands<models::ShareContactsSignal2Cmd, ShareContactsCmd>();
    context.BindCommands<models::ShareContactSetSignal2Cmd, ShareContactSetCmd>();
}

}  // namespace account
