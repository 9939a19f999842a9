#include "home/feed/StartCommands.h"

#include "models/Signals.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;
using records::BanerData;
using util::Util;

namespace home {

void InitRecommendCmd::Execute() {
    if (Util::NetAvailable()) Hold(Run());
}

Task InitRecommendCmd::Run() {
    const auto banners = _banners->Request();
    const auto recommended = _recommend->Request();
    const BannerResponse first = co_await banners;
    if (first.data) Keep(*first.data);
    const RecommendResponse second = co_await recommended;
    if (!second.data) co_return;
    _home->RecommendList = *second.data;
    Inject<RecommendSignal4SerDone>()->Dispatch();
}

// The pictures of banners that are gone go, too.
void InitRecommendCmd::Keep(const std::vector<BanerData>& banners) {
    for (const BanerData& old : _home->BannerList()) {
        const bool stays =
            std::any_of(banners.begin(), banners.end(), [&](const BanerData& banner) { return banner.url == old.url; });
        const QString file = util::PathIn(Util::BannerPath(), Util::GetFileNamePrefix(old.url));
        if (!stays && !file.isEmpty()) util::FileUtil::DeleteFile(file);
    }
    _home->BannerList = banners;
    Inject<RecommendAdSignal4SerDone>()->Dispatch();
}

void InitNewProductCmd::Execute() {
    Guard(this, "new rows", [] { Inject<models::IHomePageModel>()->InitAllNewDict(); });
    Inject<models::CommonDataLoadSignal4UI>()->Dispatch();
}

}  // namespace home
