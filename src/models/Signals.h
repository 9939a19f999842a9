#pragma once
#include "data/PaveRows.h"
#include "data/ProductRows.h"
#include "data/SceneRows.h"
#include "data/UserRows.h"
#include "engine/core/Signal.h"
#include "net/LogoutSignal.h"
#include "records/Pages.h"

// The signals that several folders share, by the area that answers them. `…2Cmd` and `…4Cmd` start commands, `…2UI` and
// `…4UI` tell mediators of a result. Signals with the parameters of a server operation stand beside that operation.
namespace models {

using engine::Signal;

// The life of the application
struct StartSignal4Cmd : Signal<> {};
struct CommonDataLoadSignal4UI : Signal<> {};
struct EnterHomePageSignal4Cmd : Signal<records::MainMenuType> {};
struct MainMenuSignal4Cmd : Signal<records::MainMenuType> {};
struct SelectMainMenuSignal4UI : Signal<records::MainMenuType> {};
struct AllDownloadSignal4Cmd : Signal<records::SelectState> {};
struct BatchDownloadSignal4UI : Signal<records::SelectState> {};
struct MainMaskVisableSignal2UI : Signal<bool> {};

// Signing in and out
struct QuickExperienceSignal4Cmd : Signal<> {};
struct HeartBeatSignal4Cmd : Signal<> {};
struct LoginResultSignal2UI : Signal<bool> {};
struct LoginInitSignal2Cmd : Signal<> {};
struct LoginInitFinishSignal2UI : Signal<> {};
struct LoginExitSignal4UI : Signal<> {};
struct LogoutSignal2Cmd : Signal<> {};
using net::LogoutSignal2UI;
struct LogoutOtherSignal2Cmd : Signal<> {};
struct LogoutOtherSignal2UI : Signal<> {};
struct CancellationSignal2Cmd : Signal<> {};
struct UpdatUserInfoSignal2UI : Signal<> {};
struct GetImgCaptchaSignal2Cmd : Signal<> {};

// Scenes
struct SceneOpenSignal2Cmd : Signal<data::TScene> {};
struct ScenePreviewSignal2Cmd : Signal<data::TScene> {};
struct SceneSavedOpenSignal2Cmd : Signal<data::TScene, data::SceneSaved> {};
struct SceneQuitSignal2Cmd : Signal<> {};
struct SceneDeleteSignal2UI : Signal<data::TScene> {};
struct SceneTopSignal2UI : Signal<data::TScene> {};
struct SceneShareOriginalSignal2Cmd : Signal<data::TScene> {};
struct SceneShareSavedSignal2Cmd : Signal<data::TScene> {};
struct SceneSeeSignal2Cmd : Signal<records::ENewPage> {};
struct SceneSeeSignal2UI : Signal<records::ENewPage> {};
struct SceneDownloadFinishSignal2Cmd : Signal<QString> {};
struct SceneDownloadFinishSignal2UI : Signal<QString> {};
struct SceneCollectionSignal2UI : Signal<QString, int> {};
struct SceneBatchDeleteSignal2Cmd : Signal<std::vector<data::TScene>, records::EScenePage, data::TDict> {};
struct SceneBatchDeleteFinishSignal2Cmd : Signal<QString, bool> {};
struct SceneBatchDeleteFinishSignal2UI : Signal<> {};
struct ScenePageSelectSignal2UI : Signal<int> {};
struct SceneCustomPhoneSignal2Cmd : Signal<> {};
struct SceneCustomPhoneSignal2UI : Signal<QString> {};
struct ShowSceneGuideSignal2UI : Signal<> {};
struct HideSceneGuideSignal2UI : Signal<> {};

// Stones and brands
struct StoneProductDetailSignal2Cmd : Signal<data::TProduct> {};
struct StoneDownloadFinishSignal2Cmd : Signal<QString> {};
struct StoneDownloadFinishSignal2UI : Signal<QString> {};
struct StoneCollectSignal2UI : Signal<QString, int> {};
struct EnterpriseDetailSignal2Cmd : Signal<data::TEnterprise> {};
struct EnterpriseDownloadFinishSignal2Cmd : Signal<QString> {};
struct EnterpriseDownloadFinishSignal2UI : Signal<QString> {};
struct DownloadCenterSignal2Cmd : Signal<int> {};
struct DeleteCenterSignal2Cmd : Signal<int> {};
struct ShowShareProductSignal2Cmd : Signal<data::TProduct> {};

// The home feed, search
struct InitRecommendSignal2Cmd : Signal<> {};
struct RecommendSignal4SerDone : Signal<std::vector<data::TRecommend>> {};
struct DazIdeAllDataSiganal2Cmd : Signal<> {};
struct DazIdeQuickFilterListSignal2Cmd : Signal<> {};
struct DazIdeDetailPagesSignal2Cmd : Signal<QString> {};
struct DazIdeSearchForSignal2Cmd : Signal<QString> {};
struct SearchMainSignal2Cmd : Signal<QString> {};
struct SearchGlobalKeySyncSignal2Cmd : Signal<> {};
struct SearchHotKeySyncCmdSignal2Cmd : Signal<> {};

}  // namespace models
