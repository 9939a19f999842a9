#include "home/Register.h"

#include "engine/ui/Templates.h"
#include "home/feed/RecommendItem.h"
#include "home/feed/RecommendView.h"
#include "home/feed/StartCommands.h"
#include "models/AppSignals.h"

namespace home {

void BindFeed(engine::Context& context) {
    using engine::Templates;
    BindPage<RecommendView, RecommendMediator>(context, "RecommendBase");
    Templates::Register<RecommendItem>("RecommendItemBase");
    Templates::Register<RecommendGridItem>("RecommendGridItemBase");
    context.BindCommands<models::InitRecommendSignal2Cmd, InitRecommendCmd>();
}

}  // namespace home
