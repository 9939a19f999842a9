#include "home/feed/Register.h"

#include "engine/ui/Templates.h"
#include "home/feed/RecommendItem.h"
#include "home/feed/RecommendView.h"
#include "home/feed/StartCommands.h"
#include "models/Signals.h"

namespace home {

void BindFeed(engine::Context& context) {
    using engine::Templates;
    Templates::Register<RecommendView>("RecommendBase");
    Templates::Register<RecommendItem>("RecommendItemBase");
    Templates::Register<RecommendGridItem>("RecommendGridItemBase");
    for (const char* name : {"RecommendItem", "RecommendGridItem"})
        Templates::RegisterFile(name, QStringLiteral("UI/HomePage/Item/%1.qml").arg(QLatin1String(name)));
    context.BindCommands<models::InitRecommendSignal2Cmd, InitRecommendCmd>();
    context.BindView<RecommendView, RecommendMediator>();
}

}  // namespace home
