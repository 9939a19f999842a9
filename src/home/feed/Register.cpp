#include "home/feed/Register.h"

#include "engine/ui/Templates.h"
#include "home/feed/HomePageModel.h"
#include "home/feed/RecommendView.h"

namespace home {

void RegisterFeed() {
    engine::Templates::Register<RecommendView>("RecommendBase");
}

void BindFeed(engine::Context& context) {
    context.BindSingleton<models::IHomePageModel, HomePageModel>();
    context.BindView<RecommendView, RecommendMediator>();
}

}  // namespace home
