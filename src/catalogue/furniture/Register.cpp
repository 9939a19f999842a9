#include "catalogue/Register.h"

#include "catalogue/furniture/FuritureSceneCustonView.h"
#include "catalogue/furniture/StoneLandscapeView.h"
#include "engine/ui/Templates.h"

namespace catalogue {

void BindFurniture(engine::Context& context) {
    BindPage<StoneLandscapeView, StoneLandscapeMediator>(context, "StoneLandscapeBase");
    BindPage<FuritureSceneCustonView, FuritureSceneCustonMediator>(context, "FuritureSceneCustonBase");
}

}  // namespace catalogue
