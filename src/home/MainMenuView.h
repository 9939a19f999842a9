#pragma once
#include "models/DeviceModel.h"
#include "models/HomePageModel.h"
#include "models/UserModel.h"
#include "ui/View.h"

namespace home {

using records::ENewPage, records::MainMenuType;

// The page that belongs to a tab.
ui::BaseUI PageOf(MainMenuType menu);

// The main menu: the tabs at the bottom and, above the page of the selected tab, a bar to search in it. It stays below
// all other pages.
class MainMenuView : public ui::BaseView {
    Q_OBJECT
 public:
    void OnCreate() override;
    void SelectMainMenu(MainMenuType menu);  // does the same as a tap on the tab
    // `mark`: a number, "•" for a dot, or "" for nothing.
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
