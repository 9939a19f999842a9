#pragma once
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "net/Http.h"

// The last steps of the start: they get the data with which the main menu opens.
namespace home {

using BannerResponse = net::Reply<std::optional<std::vector<records::BanerData>>>;
struct AdBannerRequest
    : net::Lasting<net::Beside<net::PostRequest<"third/homebanner", net::RequestDataBase, BannerResponse>>> {};

using RecommendResponse = net::Reply<std::optional<models::RecommendDataList>>;
struct RecommendRequest
    : net::Lasting<net::Beside<net::PostRequest<"Third/homefeatured", net::RequestDataBase, RecommendResponse>>> {};

struct RecommendAdSignal4SerDone : engine::Signal<> {};  // new banners have come
struct RecommendSignal4SerDone : engine::Signal<> {};    // new recommendations have come

// Fetches the banners and the recommended rows. The former ones stay until then.
class InitRecommendCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IHomePageModel> _home;
};

// Finds the rows that are new since the last start. Then the splash page goes on, even after an error.
class InitNewProductCmd : public engine::Command {
    void Execute() override;
};

}  // namespace home
