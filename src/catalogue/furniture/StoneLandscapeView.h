#pragma once
#include "models/UserModel.h"
#include "net/Http.h"
#include "scene/library/SceneListView.h"

namespace catalogue {

struct EnterprisePasswordInspectRequestData {
    QString company_id, password;  // `password` is a digest
};
BOOST_DESCRIBE_STRUCT(EnterprisePasswordInspectRequestData, (), (company_id, password))
struct EnterprisePasswordInspectRequest
    : net::PostRequest<"user/verify-scene-company-password", EnterprisePasswordInspectRequestData> {};

// The tab of stone furniture: its scenes by style and shape, below banners that lead to the company's zone.
class StoneLandscapeView : public scene::SceneListView {
    Q_OBJECT
    void OnCreate() override;

    void OnBannerClick();
    engine::Task EnterZone(QString digest);

    engine::Inject<models::IUserModel> _user;
    engine::Task _entering;
};

class StoneLandscapeMediator : public scene::SceneListMediator {
    void OnRegister() override;

    scene::EScenePage Page() const override { return scene::EScenePage::All; }
    records::ENewPage NewPage() const override { return records::ENewPage::StoneFurniture; }
    void Forget() override { _model->FurnitrueSelectStyle = _model->FurnitrueSelectType = {}; }
    void InitMenus() override { ReadMenus(); }
    scene::Ids Query() override;
    bool HasPinsFirst() const override { return true; }
    void OnNewCount(int count) override;

    engine::Task ReadMenus();
    std::vector<data::TDict> _styles;
    int _fresh = 0;
};

}  // namespace catalogue
