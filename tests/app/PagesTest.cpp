// Opens every page of this build, on a tablet and on a phone. Its template must have all items that its view looks for.
#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "data/VersionUpdateManager.h"
#include "net/Downloaders.h"
#include "standin/Standin.h"
#include "testing/Testing.h"
#include "ui/Register.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using namespace testing_ui;

// The parameter is the size of the screen.
class Pages : public testing::TestWithParam<QSize> {};

TEST_P(Pages, HaveAllTheirChildren) {
    ui::Register();
    Resize(GetParam());
    standin::Server server;
    server.Use();
    {
        // This block ends the context before the database is deleted below.
        app::MainContext context;
        data::VersionUpdateManager::Initialize();
        const Task update = data::VersionUpdateManager::CheckUpdate(&context);
        ASSERT_TRUE(Until([&] { return !update.Running(); }));

        // The path is relative, so the test has to run from the root of the source tree.
        QFile list(QStringLiteral("src/ui/Views.h"));
        ASSERT_TRUE(list.open(QFile::ReadOnly));
        // Takes the path out of each declaration: ViewUI<"A/B", yields A/B. A page added to the
        // header is thus tested without a change here, as long as it is written in this form on
        // one line.
        auto pages =
            QRegularExpression(QStringLiteral("ViewUI<\"(.+)\",")).globalMatch(QString::fromUtf8(list.readAll()));
        ASSERT_TRUE(pages.hasNext());
        while (pages.hasNext()) {
            const QString path = pages.next().captured(1);
            // Empties the log, so that the messages checked below belong to this page alone.
            TakeLog();
            EXPECT_TRUE(ui::ViewManager::Instance().Open(ui::BaseUI({path}))) << qPrintable(path);
            Pass(0.5);
            EXPECT_EQ(TakeLog().filter(" has no "), QStringList()) << qPrintable(path);
            ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());
        }
        HangUp();
    }
    Pass(0.1);
    delete &data::SqlMgr::Instance();
}

INSTANTIATE_TEST_SUITE_P(Devices, Pages, testing::Values(QSize(1280, 960), QSize(1200, 540)));
