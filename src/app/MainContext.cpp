#include "app/MainContext.h"

#include "account/Commands.h"
#include "account/Register.h"
#include "account/mine/Contacts.h"
#include "ai/Register.h"
#include "catalogue/Register.h"
#include "catalogue/stones/Favourites.h"
#include "catalogue/stones/StonePageView.h"
#include "cloud/Backup.h"
#include "cloud/Register.h"
#include "data/Beside.h"
#include "data/LeftDesigns.h"
#include "home/Register.h"
#include "home/feed/StartCommands.h"
#include "house/Register.h"
#include "house/home/Commands.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "net/StonePackages.h"
#include "patterns/Register.h"
#include "scene/Register.h"
#include "scene/commands/SceneSaveCmd.h"
#include "scene/library/Commands.h"
#include "scene/library/CustomScenes.h"
#include "share/Register.h"
#include "share/ShareRecords.h"
#include "tools/Register.h"
#include "tools/library/Favourites.h"
#include "ui/OpenCmd.h"
#include "ui/Views.h"

namespace app {

namespace {

// Downloads the stones that every device has, and newer versions of packages on the device.
class DefaultProductsCmd : public engine::TaskCommand {
    engine::Task Run() override {
        co_await engine::Seconds{2};  // the first page is more urgent
        auto& downloads = net::ProductDownloader::Instance();
        const QStringList count = co_await data::Beside([](data::Connection& connection) {
            return data::QueryIds(connection, "select count(*) as id from TProduct where enter_id = '0'");
        });
        downloads.SetMaxProduct(count.value(0).toInt());
        co_await net::QueueCatalogue(this, false);
        co_await net::FetchNewPackages(this);
        co_await net::QueuePaveStones(this);
    }
};

}  // namespace

MainContext::MainContext(QObject* parent) : Context(parent) {
    account::Bind(*this);
    cloud::Bind(*this);
    share::Bind(*this);
    ai::Bind(*this);
    catalogue::BindBrands(*this);
    catalogue::BindStones(*this);
    catalogue::BindFurniture(*this);
    catalogue::BindRoom(*this);
    scene::BindPreview(*this);
    scene::BindCommands(*this);
    scene::BindCamera(*this);
    scene::BindMaterials(*this);
    scene::BindShortcuts(*this);
    scene::BindSearch(*this);
    scene::BindGuide(*this);
    scene::BindFilm(*this);
    scene::BindWorkspace(*this);
    scene::BindLibrary(*this);
    tools::Bind(*this);
    tools::BindBorders(*this);
    tools::BindCutting(*this);
    tools::BindLibrary(*this);
    tools::BindMatching(*this);
    tools::BindSchemes(*this);
    patterns::Bind(*this);
    house::BindPlan(*this);
    house::BindPhoto(*this);
    house::BindHome(*this);
    home::BindFeed(*this);
    home::BindSearch(*this);
    home::Bind(*this);
    BindChains();
}

void MainContext::BindChains() {
    // The start. The splash page waits for the data that the other steps provide. The steps do not wait for each other;
    // answers of the server are shown when they come.
    BindCommands<models::StartSignal4Cmd, ui::OpenCmd<ui::LoginStarUI>, account::VersionUpdateCmd,
                 home::InitRecommendCmd, home::InitNewProductCmd, catalogue::StoneNewAdCmd, scene::SceneCustomAdCmd,
                 DefaultProductsCmd>();
    // Signing in. GetMemberInfoCmd starts this chain.
    BindCommands<account::SignedInSignal4Cmd, scene::SceneCustomSyncCmd, scene::SceneCollectionSyncCommand,
                 catalogue::StoneCollectListCmd, tools::PaveCollectListCmd, tools::WaveGuideCollectListCmd,
                 account::SyncContactsCmd, share::ShareLogCmd, cloud::CustomStoneListCmd, account::LoginFinishCmd>();
    BindCommands<models::SaveWorkSignal2Cmd, scene::SceneSaveCmd, house::DiyCaseSaveCmd>();
}

void MainContext::Launch() {
    Get<models::StartSignal4Cmd>()->Dispatch();
    data::RemoveLeftDesigns();
}

}  // namespace app
