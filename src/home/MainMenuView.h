#pragma once
#include "models/DeviceModel.h"
#include "models/HomePageModel.h"
#include "models/Signals.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace home {

using records::ENewPage, records::MainMenuType;

// The page of a tab.
ui::BaseUI PageOf(MainMenuType menu);

// The home shell: the tabs at the foot and, above the page of each tab, what searches it. It stays under all pages.
class MainMenuView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void SelectMainMenu(MainMenuType menu);  // as a tap on the tab
    // "" for none, "•" for a dot.
    void RefreshNew(MainMenuType menu, const QString& mark);
    Q_INVOKABLE void SearchSlabs(const QString& word) { searchSlabsSignal.Dispatch(word); }

    engine::Signal<MainMenuType> menuSelectSignal;
    engine::Signal<QString> searchSlabsSignal;

 private:
    void LayOutTop(MainMenuType menu);
};

class MainMenuMediator : public engine::MediatorOf<MainMenuView> {
    void OnRegister() override;

    void WireTopBar();
    void SelectMenu(MainMenuType menu);
    void RefreshNew(ENewPage page);
    void CheckCustomBanner(const char* tag, const engine::Preference<QString>& seen);
    void OfferUpdate();
    void ShowIntroduction();
    void ShowAdvert();
    engine::Task PickPhoto();

    engine::Inject<models::IUserModel> _user;
    engine::Inject<models::IHomePageModel> _home;
    engine::Inject<models::IDeviceModel> _device;
};

}  // namespace home
