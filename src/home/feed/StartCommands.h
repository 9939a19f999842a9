#pragma once
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "net/Http.h"

// The last steps of the start: what the home shell opens with.
namespace home {

using BannerResponse = net::Reply<std::optional<std::vector<records::BanerData>>>;
struct AdBannerRequest
    : net::Lasting<net::Beside<net::PostRequest<"third/homebanner", net::RequestDataBase, BannerResponse>>> {};

using RecommendResponse = net::Reply<std::optional<models::RecommendDataList>>;
struct RecommendRequest
    : net::Lasting<net::Beside<net::PostRequest<"Third/homefeatured", net::RequestDataBase, RecommendResponse>>> {};

struct RecommendAdSignal4SerDone : engine::Signal<> {};  // other banners have come
struct RecommendSignal4SerDone : engine::Signal<> {};    // other recommendations

// Fetches the banners and the recommended rows. Until they come the last ones stay.
class InitRecommendCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IHomePageModel> _home;
};

// Finds what is new since the last start. Then the splash page goes on, whatever happened.
class InitNewProductCmd : public engine::Command {
    void Execute() override;
};

}  // namespace home
