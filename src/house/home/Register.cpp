#include "house/Register.h"

#include "engine/scene/World.h"
#include "engine/ui/Templates.h"
#include "house/home/Commands.h"
#include "house/home/DiyHomeView.h"
#include "house/home/HouseDesignsView.h"
#include "house/rooms/HouseScene.h"
#include "models/DiySignals.h"

namespace house {

void BindHome(engine::Context& context) {
    BindPage<DiyHomeView, DiyHomeMediator>(context, "DiyHomeBase");
    BindPage<HouseDesignsView, HouseDesignsMediator>(context, "HouseDesignsBase");
    engine::World::Instance().AddBuilder(QStringLiteral("DIY"), [](engine::Scene* scene) { new HouseScene(scene); });
    context.BindCommands<models::DiyOpenSignal2Cmd, DiyOpenCmd>();
    context.BindCommands<DiyCaseSaveSignal2Cmd, DiyCaseSaveCmd>();
    context.BindCommands<DesignOpenSignal2Cmd, DesginOpenCmd>();
    context.BindCommands<ViewSwitchSignal2Cmd, ViewSwitchCmd>();
    context.BindCommands<DiyCaseQuitSignal2Cmd, DiyCaseQuitCmd>();
}

}  // namespace house
