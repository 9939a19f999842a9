#include "catalogue/furniture/Register.h"

#include "catalogue/furniture/FuritureSceneCustonView.h"
#include "catalogue/furniture/StoneLandscapeView.h"
#include "engine/ui/Templates.h"

namespace catalogue {

void BindFurniture(engine::Context& context) {
    engine::Templates::Register<StoneLandscapeView>("StoneLandscapeBase");
    engine::Templates::Register<FuritureSceneCustonView>("FuritureSceneCustonBase");
    context.BindView<StoneLandscapeView, StoneLandscapeMediator>();
    context.BindView<FuritureSceneCustonView, FuritureSceneCustonMediator>();
}

}  // namespace catalogue
