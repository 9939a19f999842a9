#pragma once
#include "models/Banners.h"
#include "models/UserModel.h"
#include "scene/library/SceneListView.h"

namespace scene {

// The scenes that were made for the user, under banners.
class SceneCustomView : public SceneListView {
    Q_OBJECT
 public:
    void RefreshAddList(const models::Banners& banners);
    // Shows the banner of an activity. `size` is, for example, "1800,400"; without a size there is no banner.
    void InitView(const QString& size, const QString& image);

 private:
    engine::Inject<models::IUserModel> _user;
};

// The same page, with a phone number for ordering more scenes.
class SceneCustomNewView : public SceneCustomView {
    Q_OBJECT
    void OnCreate() override;
};

class SceneCustomMediator : public SceneListMediator {
    void OnRegister() override;
    void OnRemove() override;

    EScenePage Page() const override { return EScenePage::Custom; }
    records::ENewPage NewPage() const override { return records::ENewPage::SceneCustom; }
    void OnSignIn() override { Fill(Query(), false); }  // the account's scenes have come
    Ids Query() override { return _model->GetSceneCusteList(); }
    engine::Inject<models::IUserModel> _user;
};

// Takes the place of the list for users without custom scenes: shows what can be ordered, and the phone number for
// that.
class SceneCustomEmptyView : public ui::BaseView {
    Q_OBJECT
    void OnCreate() override;
    void InitSceneList(const models::Banners& banners);
};

}  // namespace scene
