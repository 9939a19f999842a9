#include "data/SqlMgr.h"
#include "data/VersionUpdateManager.h"
#include "engine/platform/Device.h"
#include "standin/Standin.h"
#include "testing/Testing.h"

// The application's first start on the sample world: the built-in catalogue, then what is new.
TEST(FirstStart, FillsTheCatalogue) {
    const standin::Server server;
    server.Use();
    engine::Device::Override("reachability", "local");
    delete &data::SqlMgr::Instance();  // so that this test has a database of its own

    QObject host;
    data::VersionUpdateManager::Initialize();
    const engine::Task update = data::VersionUpdateManager::CheckUpdate(&host);
    ASSERT_TRUE(testing_ui::Until([&] { return !update.Running(); }));
    EXPECT_EQ(data::VersionUpdateManager::Error(), "");

    data::SqlMgr& database = data::SqlMgr::Instance();
    EXPECT_EQ(database.QueryProductList("select * from TProduct where enter_id = '0'").size(), 60u);
    EXPECT_EQ(database.QueryList<data::TScene>("select * from TScene where _is_see = 0").size(), 2u);
    delete &database;
    engine::Device::Override("reachability", {});
}
