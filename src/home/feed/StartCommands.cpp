#include "home/feed/StartCommands.h"

#include "models/AppSignals.h"
#include "models/Banners.h"

using namespace engine;

namespace home {

Task InitRecommendCmd::Run() {
    if (!util::Util::NetAvailable()) co_return;
    const auto banners = net::Ask<AdBannerRequest>();
    const auto recommended = net::Ask<RecommendRequest>();
    const BannerResponse first = co_await banners;
    if (first.status == 1 && first.data) {
        models::KeepBanners(_home->BannerList, *first.data, &records::BanerData::url);
        Inject<RecommendAdSignal4SerDone>()->Dispatch();
    }
    const RecommendResponse second = co_await recommended;
    if (second.status != 1 || !second.data) co_return;
    _home->RecommendList = *second.data;
    Inject<RecommendSignal4SerDone>()->Dispatch();
}

void InitNewProductCmd::Execute() {
    Guard(this, "new rows", [] { Inject<models::IHomePageModel>()->InitAllNewDict(); });
    Inject<models::CommonDataLoadSignal4UI>()->Dispatch();
}

}  // namespace home
