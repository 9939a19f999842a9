#pragma once
#include "models/Banners.h"
#include "models/HomePageModel.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"

// The server operations of scenes that were made for one account.
namespace scene {

// The banners over the user's scenes, and those that stand in place of scenes where there are none.
struct AdBannerRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"third/scenecu_carousel", net::RequestDataBase, models::BannerResponse>>> {};
struct SceneCustomAdSignal2UI : engine::Signal<models::Banners> {};

class SceneCustomAdCmd : public models::BannerCmd<AdBannerRequest, SceneCustomAdSignal2UI> {
    const engine::Preference<models::Banners>& Kept() const override { return _model->CustBannerList; }
    engine::Inject<models::IScenePageModel> _model;
};

struct BigBannerRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"third/scenecu_carouselno", net::RequestDataBase, models::BannerResponse>>> {};
struct SceneCustomEmptyAdSignal2UI : engine::Signal<models::Banners> {};

class SceneCustomEmptyAdCmd : public models::BannerCmd<BigBannerRequest, SceneCustomEmptyAdSignal2UI> {
    const engine::Preference<models::Banners>& Kept() const override { return _model->CustEmptyBannerList; }
    engine::Inject<models::IScenePageModel> _model;
};

// The phone number for ordering a custom scene.
using CustomPhoneResponse = net::Reply<QString>;
struct CustomPhoneRequest
    : net::Beside<net::PostRequest<"Third/getSceneCustomizeTel", net::RequestDataBase, CustomPhoneResponse>> {};

class SceneCustomPhoneCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

using SceneCustomSyncResponse = net::Reply<std::optional<std::vector<data::TScene>>>;
struct SceneCustomSyncRequest
    : net::Beside<net::PostRequest<"third_private/getuserscene", net::RequestDataBase, SceneCustomSyncResponse>> {};

// After each sign-in: the custom scenes on the device become those of the account.
class SceneCustomSyncCmd : public engine::TaskCommand {
    engine::Task Run() override;
    engine::Inject<models::IScenePageModel> _model;
    engine::Inject<models::IHomePageModel> _home;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
