#pragma once
#include "account/Account.h"
#include "data/VersionUpdateManager.h"
#include "home/Register.h"
#include "models/AppSignals.h"
#include "models/DeviceModel.h"
#include "models/HomePageModel.h"
#include "models/SceneSignals.h"
#include "util/AppConst.h"
#include "util/UserDataModel.h"

// The home shell over the sample world, as after a first start.
class HomeTest : public AccountTest {
 protected:
    HomeTest() {
        home::Bind(context);
        // The tutorial, the advert and the film of the first starts would lie over the pages.
        util::UserDataModel::Guide = util::BeginnerGuide{.sceneGuide = 1};
        util::AppConst::HomePageAdevrtPop = 1;
        const models::IDeviceModel device;
        device.GuidCount = 1;
        device.AdvertShown = 1;
        Reopen();
        QFile::remove(Database());
        data::VersionUpdateManager::Initialize();
        const engine::Task update = data::VersionUpdateManager::CheckUpdate(&context);
        EXPECT_TRUE(Until([&] { return !update.Running(); }));
        SignIn();
    }

    ui::BaseView* Menu(records::MainMenuType tab) {
        Dispatch<models::EnterHomePageSignal4Cmd>(tab);
        return View(ui::MainMenuUI());
    }
    static models::ScenePtr Scene(const QString& id) {
        return std::make_shared<data::TScene>(Sql().GetHouseSceneById(id).value());
    }

    engine::Inject<models::IHomePageModel> home;
};
