#include "catalogue/Register.h"

#include "catalogue/stones/CodeView.h"
#include "catalogue/stones/Favourites.h"
#include "catalogue/stones/ItemEnterprise.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/ItemSupplier.h"
#include "catalogue/stones/StoneAllView.h"
#include "catalogue/stones/StoneCollectAllView.h"
#include "catalogue/stones/StoneNewView.h"
#include "catalogue/stones/StoneOrderSelfView.h"
#include "catalogue/stones/StonePageView.h"
#include "catalogue/stones/StoneProductDetailView.h"
#include "engine/ui/Templates.h"
#include "models/StoneSignals.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"

namespace catalogue {

void BindStones(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ItemStoneProduct>("ItemStoneProductBase");
    Templates::Register<ItemSupplier>("ItemSupplierBase");
    Templates::Register<ItemEnterprise>("ItemEnterpriseBase");
    for (const char* name : {"ItemStoneProduct", "ItemSupplier", "ItemEnterprise", "Fact"})
        Templates::RegisterFile(name, QStringLiteral("UI/HomePage/StonePage/Item/%1.qml").arg(QLatin1String(name)));
    BindPage<StoneAllView, StoneAllMediator>(context, "StoneAllBase");
    BindPage<StoneCollectAllView, StoneCollectAllMediator>(context, "StoneCollectBase");
    BindPage<StoneNewView, StoneNewMediator>(context, "StoneNewBase");
    BindPage<StoneOrderSelfView, StoneOrderSelfMediator>(context, "StoneOrderSelfBase");
    BindPage<StonePageView, StonePageMediator>(context, "StonePageBase");
    BindPage<StoneProductDetailView, StoneProductDetailMediator>(context, "StoneProductDetailBase");
    Templates::Register<StoneSupplierDetailView>("StoneSupplierDetailBase");
    Templates::Register<EnterpriseAddressView>("EnterpriseAddressBase");
    Templates::Register<StoneOrderContactView>("StoneOrderContactBase");
    context.BindCommands<models::StoneCollectSignal2Cmd, StoneCollectCommand>();
    context.BindCommands<models::StoneProductDetailSignal2Cmd, StoneProductDetailCmd>();
    context.BindCommands<models::StoneSupplierDetailSignal2Cmd, ui::OpenCmd<ui::StoneSupplierDetailUI>>();
    context.BindCommands<StoneOrderListSignal2Cmd, StoneOrderListCmd>();
    context.BindCommands<StoneOrderSelfSignal2Cmd, StoneOrderSelfCmd>();
}

}  // namespace catalogue
