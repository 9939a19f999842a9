#include "catalogue/stones/Register.h"

#include "catalogue/stones/ItemEnterprise.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/ItemSupplier.h"
#include "catalogue/stones/StonePageModel.h"
#include "engine/ui/Templates.h"

namespace catalogue {

void RegisterStones() {
    using engine::Templates;
    Templates::Register<ItemStoneProduct>("ItemStoneProductBase");
    Templates::RegisterFile("ItemStoneProduct", QStringLiteral("UI/HomePage/StonePage/Item/ItemStoneProduct.qml"));
    Templates::Register<ItemSupplier>("ItemSupplierBase");
    Templates::RegisterFile("ItemSupplier", QStringLiteral("UI/HomePage/StonePage/Item/ItemSupplier.qml"));
    Templates::Register<ItemEnterprise>("ItemEnterpriseBase");
    Templates::RegisterFile("ItemEnterprise", QStringLiteral("UI/HomePage/StonePage/Item/ItemEnterprise.qml"));
}

void BindStones(engine::Context& context) {
    context.BindSingleton<models::IStonePageModel, StonePageModel>();
}

}  // namespace catalogue
