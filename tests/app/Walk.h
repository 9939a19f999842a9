#pragma once
#include "app/Launch.h"
#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "engine/core/Object.h"
#include "engine/platform/Device.h"
#include "engine/ui/Widgets.h"
#include "home/MainMenuView.h"
#include "models/DeviceModel.h"
#include "models/PageState.h"
#include "net/Downloaders.h"
#include "scene/core/SceneMgr.h"
#include "scene/library/ItemScene.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/AppConst.h"
#include "util/HttpConst.h"
#include "util/UserDataModel.h"

using namespace engine;
using namespace testing_ui;

// The whole application in the real window, against the real server, used like a user does.
class Walk : public testing::Test {
 protected:
    void SetUp() override {
        TestStage();
        server.Use();
        // The hints for beginners count as seen, else they would lie over the buttons that a test taps.
        util::UserDataModel::Guide = util::BeginnerGuide{9, 9, 9, 9, 9, 9, 9, 9, 9, 9};
        util::AppConst::HomePageAdevrtPop = 1;
        const models::IDeviceModel device;
        device.AdvertShown = 1;
        device.GuidCount = 1;
        device.SplitGuide = 1;
    }
    void TearDown() override {
        Quit();
        Device::Override("reachability", {});
    }

    void Begin() {
        launch = app::Launch::Start([this] {
            context = std::make_unique<app::MainContext>();
            context->Launch();
        });
    }
    // As when the application is closed: its memory is cleared, its files stay.
    void Quit() {
        HangUp();
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
        models::PageState::dazIdeProducts.clear();
        for (QQuickItem* item : TestStage().Overlay()->childItems()) Destroy(item);
        context.reset();
        scene::SceneMgr::Instance().Clear();
        for (const Scene* room : World::Instance().Scenes()) World::Instance().Unload(room->Name());
        Pass(0.1);
        delete &data::SqlMgr::Instance();
    }

    static ui::BaseView* View(const ui::BaseUI& page) { return ui::UIManager::Instance().ContainsKey(page.ViewType); }
    static bool Arrives(const ui::BaseUI& page, double seconds = 30) {
        if (Until([&] { return View(page) && View(page)->isVisible(); }, seconds)) return true;
        Shot(QStringLiteral("walk-stuck"));  // shows the page that is in the way
        if (Box()) ADD_FAILURE() << GetText(Box(), u"Content/Text_Message").toStdString();
        return false;
    }
    static ui::TipsBox* Box() { return FirstOfType<ui::TipsBox>(TestStage().Overlay()); }
    static void Look(const char* name) { testing_ui::Look(QStringLiteral("walk-") + QLatin1String(name)); }

    static void Press(const ui::BaseUI& page, QStringView path,
                      std::source_location line = std::source_location::current()) {
        Tap(Child(View(page), path), line);
    }
    static void Write(const ui::BaseUI& page, QStringView path, const QString& text) {
        Press(page, path);
        Type(text);
    }
    static void Answer(const char* button, std::source_location line = std::source_location::current()) {
        TestStage().Capture();  // the box gets its layout when it is drawn
        Tap(Child(Box(), QStringLiteral("Content/Button_%1").arg(QLatin1String(button))), line);
    }
    // The cell of a scene that is on the screen.
    static scene::ItemScene* Cell(const QString& id) {
        for (auto* cell : TestStage().findChildren<scene::ItemScene*>()) {
            if (InService(cell) && cell->isVisible() && cell->GetId() == id) return cell;
        }
        return nullptr;
    }

    standin::Server server;
    QPointer<app::Launch> launch;
    std::unique_ptr<app::MainContext> context;
};
