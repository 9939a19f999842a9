#pragma once
#include "catalogue/stones/Brands.h"
#include "engine/core/Inject.h"
#include "models/Banners.h"
#include "models/StonePageModel.h"
#include "models/UserModel.h"
#include "net/Http.h"
#include "records/OrderData.h"
#include "ui/View.h"

namespace catalogue {

// The first page of the catalogue: banners, landscape paintings, the newest stones and the brands. Each part has a
// button that opens the full list.
class StonePageView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;

    void InitAddList(const std::vector<records::CustBanerData>& banners);
    void InitTitles(const QString& stones, const QString& brands);
    void InitLandscapeList(const QStringList& ids);
    void InitStoneList(const QStringList& ids);
    void InitEnterprisetList(const std::vector<Brand>& brands);

 private:
    void ShowStones(QStringView section, const QStringList& ids, int most);
    engine::Inject<models::IStonePageModel> _model;
};

class StonePageMediator : public engine::MediatorOf<StonePageView> {
    void OnRegister() override;

    engine::Task Load();
    void ShowHint();
    engine::Inject<models::IStonePageModel> _model;
    engine::Inject<models::IUserModel> _user;
};

// Asks which paintings are booked, and until when.
using StoneOrderListResponse = net::Reply<std::vector<records::OrderData>>;
struct StoneOrderListRequest
    : net::PostRequest<"third_landscape_book/getbookalllist", net::RequestDataBase, StoneOrderListResponse> {};
struct StoneOrderListSignal2Cmd : engine::Signal<> {};

class StoneOrderListCmd : public engine::TaskCommand {
    engine::Task Run() override;
};

// Asks for the banners of the new stones, at each start.
struct NewBannerRequest
    : net::Lasting<
          net::Beside<net::PostRequest<"Third/newVarietyBanner", net::RequestDataBase, models::BannerResponse>>> {};
struct StoneNewAdSignal2UI : engine::Signal<models::Banners> {};

class StoneNewAdCmd : public models::BannerCmd<NewBannerRequest, StoneNewAdSignal2UI> {
    const engine::Preference<models::Banners>& Kept() const override { return _model->NewBannerList; }
    engine::Inject<models::IStonePageModel> _model;
};

}  // namespace catalogue
