/*
 * Registers the classes of the plan under the names of their base templates, and binds the page's
 * view to its mediator.
 */
#include "house/Register.h"

#include "engine/ui/Templates.h"
#include "house/plan/DrawHouseView.h"
#include "house/plan/Item_Goods.h"
#include "house/plan/TipBox_InputSize.h"
#include "house/plan/TipBox_SizeConfirm.h"

namespace house {

void BindPlan(engine::Context& context) {
    using engine::Templates;
    // Each name belongs to one class, so a base that is renamed must be renamed here too.
    Templates::Register<TipBox_SizeConfirm>("TipBox_SizeConfirmBase");
    Templates::Register<TipBox_InputSize>("TipBox_InputSizeBase");
    Templates::Register<Item_Goods>("Item_GoodsBase");
    Templates::Register<DrawDraggingImage>("DrawDraggingImageBase");
    BindPage<DrawHouseView, DrawHouseMediator>(context, "DrawHouseBase");
}

}  // namespace house
