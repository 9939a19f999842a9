#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "data/UserRows.h"
#include "engine/core/Events.h"
#include "engine/core/Signal.h"
#include "models/ScenePageModel.h"
#include "net/DownloadTasks.h"
#include "net/LogoutSignal.h"
#include "net/ResUploader.h"
#include "records/ApplyBoard.h"
#include "records/BigImageData.h"
#include "records/Collect.h"
#include "records/DazIde.h"
#include "records/OrderData.h"
#include "records/Pages.h"
#include "records/SceneProduct.h"
#include "records/ShareSmallToolData.h"
#include "records/VideoData.h"

// The signals that several folders share, by the area that answers them. `…2Cmd` and `…4Cmd` start commands, `…2UI` and
// `…4UI` tell mediators of a result. Signals with the parameters of a server operation stand beside that operation.
namespace models {

using engine::Event, engine::Signal;

// The life of the application
struct StartSignal4Cmd : Signal<> {};
struct CommonDataLoadSignal4UI : Signal<> {};
struct EnterHomePageSignal4Cmd : Signal<records::MainMenuType> {};
struct MainMenuSignal4Cmd : Signal<records::MainMenuType> {};
struct SelectMainMenuSignal4UI : Signal<records::MainMenuType> {};
struct MainMaskVisableSignal2UI : Signal<bool> {};

// Signing in and out
struct QuickExperienceSignal4Cmd : Signal<> {};
struct HeartBeatSignal4Cmd : Signal<> {};
struct LoginResultSignal2UI : Signal<bool> {};
struct LoginInitSignal2Cmd : Signal<> {};
struct LoginInitFinishSignal2UI : Signal<> {};  // it is known who the user is: the pages go on
// What the signed-in account has is not what it was: it came later, or the account has left, in whichever way. Lists
// read it anew, and what was under way for somebody else ends.
struct AccountRowsSignal2UI : Signal<> {};
struct LoginExitSignal4UI : Signal<> {};
struct LogoutSignal2Cmd : Signal<> {};
using net::LogoutSignal2UI;
struct LogoutOtherSignal2Cmd : Signal<> {};
struct CancellationSignal2Cmd : Signal<> {};
// Somebody else has signed in: what is open is saved for whoever has worked on it, without a question. The commands
// hold the answer until they have ended: whether it could be, none when there was nothing to save.
using WorkSaved = std::shared_ptr<std::optional<bool>>;
struct SaveWorkSignal2Cmd : Signal<WorkSaved> {};
struct UpdatUserInfoSignal2UI : Signal<> {};
struct NotifyInfoSignal2Cmd : Signal<> {};
struct MineNotifyCloseSignal2UI : Signal<> {};
struct MineDeleteNotifySignal2UI : Signal<> {};
struct BuriedPointSignal2Cmd : Signal<bool, QString, int> {};  // enter, key, Unix seconds

// Scenes
struct SceneOpenSignal2Cmd : Signal<data::TScene> {};
struct ScenePreviewSignal2Cmd : Signal<data::TScene, bool> {};  // true: as a share, which is only looked at
struct SceneSavedOpenSignal2Cmd : Signal<data::TScene, data::SceneSaved> {};
struct SceneSaveSignal2Cmd : Signal<QString> {};  // the open room becomes a design of that name
struct CaptureSceneSignal2Cmd : Signal<> {};      // a picture of it goes to the album
struct SceneShareSignal2Cmd : Signal<> {};        // the open room
struct SceneQuitSignal2Cmd : Signal<> {};
struct SceneDeleteSignal2UI : Signal<ScenePtr> {};
struct SceneTopSignal2UI : Signal<ScenePtr> {};
struct SceneShareOriginalSignal2Cmd : Signal<data::TScene> {};
struct SceneShareSavedSignal2Cmd : Signal<data::SceneSaved> {};
struct SceneSeeSignal2Cmd : Signal<records::ENewPage> {};
struct SceneSeeSignal2UI : Signal<records::ENewPage> {};
struct SceneCollectionSignal2Cmd : Signal<records::SceneCollectionRequestData> {};
struct SceneCollectionSignal2UI : Signal<QString, int> {};
struct SceneBatchDeleteSignal2Cmd : Signal<QStringList, records::EScenePage, data::TDict> {};
struct SceneBatchDeleteFinishSignal2Cmd : Signal<QString, bool> {};
struct SceneBatchDeleteFinishSignal2UI : Signal<> {};
struct ScenePageSelectSignal2UI : Signal<int> {};
struct SceneCustomPhoneSignal2Cmd : Signal<> {};
struct SceneCustomPhoneSignal2UI : Signal<QString> {};
struct SceneCustomEmptyAdSignal2Cmd : Signal<> {};
struct StoneTopSignal12UI : Signal<records::SceneProduct> {};
struct ShowSceneGuideSignal2UI : Signal<> {};
struct HideSceneGuideSignal2UI : Signal<> {};
struct SceneGuideRefusedSignal2UI : Signal<> {};  // left before its room was asked for

// Stones and brands
struct StoneProductDetailSignal2Cmd : Signal<data::TProduct> {};
struct StoneSmallDetailSignal2Cmd : Signal<records::ApplyBoard> {};
struct StoneSupplierDetailSignal2Cmd : Signal<data::TProductSupplier> {};
struct StoneCollectSignal2Cmd : Signal<records::StoneCollectRequestData> {};
struct StoneCollectSignal2UI : Signal<QString, int> {};
struct EnterpriseDetailSignal2Cmd : Signal<data::TEnterprise> {};
struct EnterpriseProductDownloadSignal2Cmd : Signal<data::TEnterprise> {};
struct EnterpriseUnlockShowSignal2Cmd : Signal<data::TEnterprise, Event<data::TEnterprise>> {};
struct EnterpriseUnlockSignal2UI : Signal<bool, QString> {};
struct EnterpriseDeleteFinishSignal2UI : Signal<data::TEnterprise> {};
struct DownloadCenterSignal2Cmd : Signal<int> {};  // the tab: 1 all stones, 2 brands
struct DeleteCenterSignal2Cmd : Signal<int> {};    // likewise
struct StoneOrderSignal2UI : Signal<QString, int> {};
struct StoneOrderListSignal2UI : Signal<std::vector<records::OrderData>> {};

// The user's own stones, shares
struct AddCustomizeProductSignal : Signal<data::TCustomizeProduct> {};  // it was saved
struct CustomizeStoneAddOpenSignal2Cmd : Signal<int> {};                // PictureSource, models/AddProducts.h
struct CustomizeStoneUploadSignal2Cmd : Signal<int> {};                 // PictureSource
struct CustomizeStoneDownloadSignal2Cmd : Signal<> {};
struct CustomizeStoneDeleteSelecetSignal2UI : Signal<data::TCustomizeProduct> {};
struct ResUploadResultSignal2UI : Signal<net::EUploadType, QString, net::UploadReply> {};
struct ShowShareProductSignal2Cmd : Signal<data::TProduct> {};
struct ShowShareSceneSignal2Cmd : Signal<std::vector<data::TSceneShareCase>> {};
struct ShowShareSmallToolSignal2Cmd : Signal<records::ShareSmallToolData> {};
struct ShareCaseBatchDeleteSignal2Cmd : Signal<std::vector<data::TSceneShareCase>> {};
struct ShareLogDeleteSignal2Cmd : Signal<data::TShare> {};
struct SaveShareLogqrSignal2Cmd : Signal<data::TShare> {};
struct UpdatShareInfoSignal2UI : Signal<> {};

// The home feed, viewers, search
struct InitRecommendSignal2Cmd : Signal<> {};
struct DazIdeAllDataSiganal2Cmd : Signal<> {};
struct DazIdeQuickFilterListSignal2Cmd : Signal<> {};
struct DazIdeDetailPagesSignal2Cmd : Signal<QString> {};
struct DazIdeSearchForSignal2Cmd : Signal<QString> {};
struct BigImageSignal2Cmd : Signal<records::BigImageData> {};
struct PlayVideoSignal2Cmd : Signal<records::VideoData> {};
struct PhotoSearchSignal2Cmd : Signal<QString> {};  // finds stones like the one in this picture file
struct OpenFilterSignal2Cmd : Signal<records::FilterType> {};
struct FilterSignal2Cmd : Signal<records::FilterType, std::vector<records::FilterPara>> {};
struct SearchSignal2Cmd : Signal<records::SearchType, QString> {};
struct IdentifTheSignal2UI : Signal<> {};  // the search by photo has its result
struct SearchMainSignal2Cmd : Signal<QString> {};
struct SearchGlobalKeySyncSignal2Cmd : Signal<> {};
struct SearchHotKeySyncCmdSignal2Cmd : Signal<> {};

// The events that cells, panels and services tell, wherever they stand. Most are wishes, which the router
// (home/CenterMediator.cpp) turns into commands; a "… response" tells the cells what came of it.

// Scenes
inline constexpr Event<ScenePtr> OpenSceneDetail{"open scene detail"};
inline constexpr Event<ScenePtr> SceneDelete{"scene delete"};
inline constexpr Event<ScenePtr> SceneTop{"scene top"};
inline constexpr Event<ScenePtr> SceneShareOriginal{"scene share original"};
inline constexpr Event<ScenePtr> SceneShareSaved{"scene share saved"};
inline constexpr Event<net::DownloadType, RowPtr> ResourceDownloderRequest{"Resource Downloder Request"};  // any row
inline constexpr Event<records::SceneCollectionRequestData> SceneCollection{"scene collection"};
inline constexpr Event<QString, int> SceneCollectionResponse{"scene collection response"};  // id, collected
inline constexpr Event<bool, QString> SceneLoading{"Scene Load"};                           // busy, id
inline constexpr Event<bool> OpenSceneFail{"Open Scene Fail"};

// Stones
inline constexpr Event<data::TProduct> OpenProductDetail{"open product detail"};
inline constexpr Event<data::TProduct> ShareProductDetail{"share product detail"};
inline constexpr Event<records::StoneCollectRequestData> ProductCollection{"product collection"};
inline constexpr Event<QString, int> ProductCollectionResponse{"product collection response"};  // id, collected
inline constexpr Event<QString, int> ProductOrderResponse{"product order response"};            // id, until when
inline constexpr Event<data::TProductSupplier> SupplierOpenDetail{"Supplier open detail"};
inline constexpr Event<records::ApplyBoard> ShowProductHot{"show product hot"};  // what lies in the open room
inline constexpr Event<records::SceneProduct> StoneTop{"Stone top"};
inline constexpr Event<data::TCustomizeProduct> DeleteCutomeStone{"delete cutome stone"};
inline constexpr Event<> DownloadedStonesChanged{"Downloaded stones changed"};
inline constexpr Event<QString> CameraPhoto{"Camera Photo"};

// The slab catalogue
inline constexpr Event<QString> ZozUdiOpenDetailPages{"Zoz Udi Open Detail Pages"};  // id
inline constexpr Event<records::DazIdeProduct> OpenWordStoneDetailPages{"Open WordStone DetailPages"};
inline constexpr Event<> ZozUdiSearchKey{"Zoz Udi SearchKey"};

// Brands
inline constexpr Event<data::TEnterprise> EnterpriseOpenDetail{"Enterprise open detail"};
inline constexpr Event<data::TEnterprise> EnterpriseOpenProductDownload{"Enterprise open product download"};
inline constexpr Event<data::TEnterprise> EnterpriseDownloadAllRequest{"Enterprise Download all request"};
inline constexpr Event<data::TEnterprise> EnterpriseDeleteAllRequest{"Enterprise Delete all request"};
// By a password; then the second event follows: what the user wanted.
inline constexpr Event<data::TEnterprise, Event<data::TEnterprise>> EnterpriseUnlockResquest{
    "Enterprise unlock resquest"};
inline constexpr Event<QString> EnterpriseUnlockResponse{"Enterprise unlock response"};  // id

// Shares
inline constexpr Event<data::TSceneShareCase> OpenSceneShareCase{"open scene share case"};
inline constexpr Event<data::TSceneShareCase> ShareSceneShareCase{"share scene share case"};
inline constexpr Event<data::TSceneShareCase> DeleteSceneShareCase{"delete scene share case"};
inline constexpr Event<data::TShare> DeleteSceneShareLog{"delete scene share log"};
inline constexpr Event<data::TShare> SaveShareLogQr{"save share log qr"};

// The main menu, viewers, the account
inline constexpr Event<QString> JumpInterface{"Jump interface"};  // a tab, as adverts name them; "landscape": paintings
inline constexpr Event<int> UpdataNewBanner{"Updata new banner"};
inline constexpr Event<records::BigImageData> OpenImageView{"Open image view"};
inline constexpr Event<records::VideoData> OpenVideoView{"Open video view"};
inline constexpr Event<> NewServerVersion{"server version"};
inline constexpr Event<QString> UserLogoutByOther{"user logout by other"};
inline constexpr Event<data::TNotify> DeleteNotifyMessage{"delete notify message"};
inline constexpr Event<QString, QString, QString> NumberOfBuriedPoints{"Number of buried points"};  // button, key, id

}  // namespace models
