#include "catalogue/Register.h"

#include "catalogue/room/EnterpriseProductView.h"
#include "catalogue/room/HotSpotSSHDetailsView.h"
#include "catalogue/room/StoneSmallDetailCmd.h"
#include "catalogue/room/StoneSmallDetailView.h"
#include "engine/ui/Templates.h"
#include "models/StoneSignals.h"

namespace catalogue {

void BindRoom(engine::Context& context) {
    using engine::Templates;
    Templates::RegisterFile("RoomProduct", QStringLiteral("UI/HomePage/StonePage/RoomProduct.qml"));
    Templates::Register<StoneSmallDetailView>("StoneSmallDetailBase");
    Templates::Register<StoneFurnitureSmallDetailView>("StoneFurnitureSmallDetailBase");
    Templates::Register<HotSpotSSHDetailsView>("HotSpotSSHDetailsBase");
    BindPage<EnterpriseProductView, EnterpriseProductMediator>(context, "EnterpriseProductBase");
    context.BindCommands<models::StoneSmallDetailSignal2Cmd, StoneSmallDetailCmd>();
}

}  // namespace catalogue
