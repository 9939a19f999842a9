#pragma once
#include <QNetworkReply>

#include "account/Commands.h"
#include "account/Register.h"
#include "data/Data.h"
#include "engine/platform/Device.h"
#include "engine/platform/Http.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/UserModel.h"
#include "net/Downloaders.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "ui/Register.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace testing_ui;

// The account's pages and commands with a database and a server of their own; the test stands for the main menu.
class AccountTest : public DataTest {
 protected:
    AccountTest() {
        ui::Register();
        TestStage();
        server.Use();
        Net(true);
        account::Bind(context);
        context.BindSequence<account::SignedInSignal4Cmd, account::LoginFinishCmd>();
        engine::Inject<models::EnterHomePageSignal4Cmd>()->AddListener(
            &context, [this](records::MainMenuType tab) { entered << tab; });
        engine::Inject<models::LogoutSignal2UI>()->AddListener(&context,
                                                               [] { Dispatch<models::LogoutOtherSignal2Cmd>(); });
        TakeLog();
    }
    ~AccountTest() override {
        model->SetLocalUserInfo({});  // else the user would be told what the server still refuses
        ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
        HangUp();
        Pass(0.05);
        while (ui::TipsBox* box = Box()) {
            engine::Destroy(box);
        }
        // A notice would stay for seconds, and the next test would take it for its own.
        if (auto* notice = engine::FirstOfType<ui::Tips>(TestStage().Overlay())) engine::Destroy(notice);
        Pass(0.1);
        engine::Device::Override("reachability", {});
    }

    template <class S, class... A>
    static void Dispatch(A... values) {
        engine::Inject<S>()->Dispatch(values...);
    }
    static void Net(bool on) { engine::Device::Override("reachability", on ? "local" : "none"); }
    static ui::TipsBox* Box() { return engine::FirstOfType<ui::TipsBox>(TestStage().Overlay()); }
    static QString Message() { return engine::GetText(Box(), u"Content/Text_Message"); }
    static void Answer(const char* button = "Confirm", std::source_location line = std::source_location::current()) {
        Tap(engine::Child(Box(), QStringLiteral("Content/Button_%1").arg(button)), line);
    }
    static ui::BaseView* View(const ui::BaseUI& page) { return ui::UIManager::Instance().ContainsKey(page.ViewType); }

    // The user's actions on a page.
    static void Press(ui::BaseView* page, QStringView path,
                      std::source_location line = std::source_location::current()) {
        Tap(engine::Child(page, path), line);
    }
    static void Write(ui::BaseView* page, QStringView path, const QString& text) {
        auto field = engine::Child<engine::UIInput>(page, path);
        field->SetInputText({});
        Tap(field);
        Type(text);
    }
    // Types the password on its page and submits it; returns the page.
    ui::BaseView* SubmitPassword() {
        model->TempAccount = standin::kAccount;
        ui::ViewManager::Instance().Open(ui::LoginPasswordUI());
        ui::BaseView* page = View(ui::LoginPasswordUI());
        Write(page, u"Frame/Verify/InputField", standin::kPassword);
        Press(page, u"Frame/Image/Button_Read1");
        Press(page, u"Frame/Submit");
        return page;
    }
    // Takes a picture for a developer to look at, once dialogs have opened and pictures are there.
    static void Look(const char* name) { testing_ui::Look(QStringLiteral("account-") + name); }
    // Waits until the page shows that the server has nothing for it.
    static bool IsEmpty(const QQuickItem* page) {
        return Until([page] {
            const auto panel = page->findChild<QQuickItem*>(QStringLiteral("EmptyPanel"));
            return panel && panel->isVisible();
        });
    }
    static QString Tip(ui::BaseView* page) { return engine::GetText(page, u"Frame/TipText"); }

    // The person who uses the device from now on. A member has a session of the sample account.
    enum Who { Guest, Member };
    void SignIn(Who who = Member) {
        auto user = model->LocalUserInfo();
        if (who == Member) user.Account = standin::kAccount;
        user.AuthKey = who == Member ? Key() : QString();
        model->SetLocalUserInfo(user);
    }
    // A session of the sample account, opened as another device would.
    static QString Key() {
        const auto request = net::Ask<account::LoginBySmsRequest>(standin::kAccount, standin::kSmsCode);
        Until([&] { return request.Done(); });
        return request.Value().data->auth_key;
    }

    standin::Server server;
    engine::Context context;
    engine::Inject<models::IUserModel> model;
    QList<records::MainMenuType> entered;
};
