#pragma once
#include "engine/core/Inject.h"
#include "models/HomePageModel.h"
#include "models/ScenePageModel.h"
#include "models/UserModel.h"
#include "ui/MenuBar.h"
#include "ui/View.h"

namespace scene {

// The scene tab of the main menu: the tabs of its lists and, beside them, small tools. The lists are views of their own
// that open over it.
class ScenePageNewView : public ui::BaseView {
    Q_OBJECT
 public:
    enum class Download { Down, Cancel, Disable };
    void InitDownStatus(Download status);
    ui::MenuBar* TopMenu();
};

class ScenePageMediator : public engine::MediatorOf<ScenePageNewView> {
    void OnRegister() override;
    void OnRemove() override;

    std::vector<data::TDict> GetMenuList() const;
    QString FirstMenu() const;
    void SelectMenu(const QString& id);
    void SelectCustom();
    void OpenCustom();
    engine::Task FindCustom();

    void WireTools();
    void DownloadAll();
    void RefreshDownload();
    engine::Task ShowDownload();

    static inline bool _downloadsAll = false;  // stays true while the page is closed
    static inline engine::Task _fetching;      // queues the downloads
    engine::Task _refreshing, _opening;
    engine::Inject<models::IScenePageModel> _model;
    engine::Inject<models::IHomePageModel> _home;
    engine::Inject<models::IUserModel> _user;
};

}  // namespace scene
