/*
 * Binds each page to its template path and layer at compile time, so that opening a page means
 * building a small descriptor and passing it to ViewManager. The manager copies the descriptor,
 * creates the template and hands the values to the view, which reads them with Given<T>(). The
 * layer decides which pages survive: with MainMenuUI (0), StonePageUI (100), EnterpriseUI (200)
 * and EnterpriseDetailUI (300) open, Open(StoneNewUI()) closes the pages on 300 and 200 and keeps
 * those on 0 and 100. Moving a page to another layer therefore changes what it closes and what
 * closes it.
 */
#pragma once
#include "engine/core/Inject.h"
#include "ui/View.h"

// All pages: `ViewManager::Instance().Open(MainMenuUI());`. Each line names a view's template and its layer.
// A page may be given what it shows: `Open(EnterpriseDetailUI(brand))`; there, `View()->Given<data::TEnterprise>()`.
namespace ui {

// The path and the layer are template arguments, so each pair makes a type of its own without a
// class written by hand. The compiler does not check that the template exists: a misspelt path
// builds and only shows when the page is opened. Don't add fields here or in a derived class:
// ViewManager stores a plain BaseUI copied from the descriptor, so anything beyond the base part
// would be cut off. Small steps between layers count too: CommonProductViewUI on ONE_ONE (101)
// leaves a page on ONE (100) open, while opening a page on ONE closes it.
template <engine::Name path, UIPriority layer>
struct ViewUI : BaseUI {
    // Takes any number of values, also none, as in MainMenuUI(). Being explicit, it does not let a
    // lone value such as a brand turn into a descriptor unnoticed. The values play no part in the
    // identity of the page: two descriptors of one alias with different values name the same
    // template, and while an instance of it lives, ViewManager refreshes that one and does not
    // pass on the new values. The layer is always given to BaseUI here, so neither of its two
    // default priorities, ZERO in the constructor and SEVEN on the field, applies to these pages.
    template <class... T>
    explicit ViewUI(const T&... given) : BaseUI(UIType{QString::fromUtf8(path.text)}, layer) {
        // Each value is copied into a std::any of its own, in the order of the arguments, so its
        // type must be copyable. The any remembers the plain type, without const or reference: an
        // int 3 is stored as int, not as long, and a string literal as const char*, not as
        // QString. Pass a value as the very type that the page will ask for. A temporary is fine,
        // since the copy travels on into the stack entry and the view. For a pointer only the
        // address is copied, so its target must live for as long as the page uses it.
        Given = {std::any(given)...};
    }
};

using MainMenuUI = ViewUI<"UI/HomePage/MainMenuView", UIPriority::ZERO>;
using Scene3dHomeViewUI = ViewUI<"UI/Scene3D/Scene3dHomeView", UIPriority::ZERO>;
using Scene3dHomeCustonUI = ViewUI<"UI/Scene3D/Scene3dHomeCustonView", UIPriority::ZERO>;  // the same for furniture
using SceneLoadingViewUI = ViewUI<"UI/Scene3D/SceneLoadingView", UIPriority::ZERO>;
using DiyHomeViewUI = ViewUI<"UI/Diy/DiyHomeView", UIPriority::ZERO>;
using DownloadEnterpriseProductUI = ViewUI<"UI/Diy/DiyImageView", UIPriority::ZERO>;  // stone on the photo of a room

using LoginStarUI = ViewUI<"UI/Login/LoginStarView", UIPriority::ONE>;
using RecommendViewUI = ViewUI<"UI/HomePage/RecommendDazideView", UIPriority::ONE>;  // the first tab
using MinePageUI = ViewUI<"UI/HomePage/MinePage/MinePageView", UIPriority::ONE>;
using MineCloudStoneUI = ViewUI<"UI/HomePage/MinePage/MineCloudStoneNewView", UIPriority::ONE>;  // own products
using ScenePageNewUI = ViewUI<"UI/HomePage/ScenePage/ScenePageNewView", UIPriority::ONE>;
using StonePageUI = ViewUI<"UI/HomePage/StonePage/StonePageView", UIPriority::ONE>;
using StoneAllUI = ViewUI<"UI/HomePage/StonePage/StoneAllView", UIPriority::ONE>;
using StoneLandscapeUI = ViewUI<"UI/HomePage/ScenePage/SceneDownloadedFurnitureView", UIPriority::ONE>;  // furniture
using DrawHouseViewUI = ViewUI<"UI/Diy/DrawHouseView", UIPriority::ONE>;

using CommonProductViewUI = ViewUI<"UI/Scene3D/CommonProductView", UIPriority::ONE_ONE>;
using CustomizeProductViewUI = ViewUI<"UI/Scene3D/CustomizeProductView", UIPriority::ONE_ONE>;  // own products
using EnterpriseProductViewUI = ViewUI<"UI/Scene3D/EnterpriseProductView", UIPriority::ONE_ONE>;

using WordStoneUI = ViewUI<"UI/HomePage/WordStoneView", UIPriority::TWO>;  // the world's stones
using ProcessHomeViewUI = ViewUI<"UI/Scene3D/ProcessHomeView", UIPriority::TWO>;
using EnterpriseUI = ViewUI<"UI/HomePage/StonePage/EnterpriseView", UIPriority::TWO>;
using StoneNewUI = ViewUI<"UI/HomePage/StonePage/StoneNewView", UIPriority::TWO>;
using SceneCollectUI = ViewUI<"UI/HomePage/ScenePage/SceneCollectView", UIPriority::TWO>;
using SceneCustomNewUI = ViewUI<"UI/HomePage/ScenePage/SceneCustomNewView", UIPriority::TWO>;
using SceneCustomEmptyUI = ViewUI<"UI/HomePage/ScenePage/SceneCustomEmptyView", UIPriority::TWO>;
using SceneDownloadedNewUI = ViewUI<"UI/HomePage/ScenePage/SceneDownloadedNewView", UIPriority::TWO>;
using SceneDownloadedBackWallUI = ViewUI<"UI/HomePage/ScenePage/SceneDownloadedBackWallView", UIPriority::TWO>;
using SceneSavedUI = ViewUI<"UI/HomePage/ScenePage/SceneSavedView", UIPriority::TWO>;
using SceneDownloadedUI = ViewUI<"UI/HomePage/ScenePage/ScenePreVideoNewView", UIPriority::TWO>;  // the film recorder
using MineCloudUI = ViewUI<"UI/HomePage/MinePage/MineCloudView", UIPriority::TWO>;
using MineIntroduceUI = ViewUI<"UI/HomePage/MinePage/MineIntroduceView", UIPriority::TWO>;
using MineMyOrderUI = ViewUI<"UI/PayScene/MineMyOrderView", UIPriority::TWO>;
using MineOnlineUI = ViewUI<"UI/HomePage/MinePage/MineOnlineView", UIPriority::TWO>;
using MineSettingUI = ViewUI<"UI/HomePage/MinePage/MineSettingView", UIPriority::TWO>;
using MineShareCaseUI = ViewUI<"UI/HomePage/MinePage/MineShareCaseView", UIPriority::TWO>;
using MineShareLogUI = ViewUI<"UI/HomePage/MinePage/MineShareLogView", UIPriority::TWO>;
using MineUserInfoUI = ViewUI<"UI/HomePage/MinePage/MineUserInfoView", UIPriority::TWO>;

using AiFrontPageUI = ViewUI<"UI/HomePage/MinePage/AiFrontPageView", UIPriority::THREE>;
using EnterpriseDetailUI = ViewUI<"UI/HomePage/StonePage/EnterpriseDetailView", UIPriority::THREE>;
using FuritureSceneCustonViewUI = ViewUI<"UI/HomePage/ScenePage/FuritureSceneCustonView", UIPriority::THREE>;
using MineShareCasePlaneUI = ViewUI<"UI/HomePage/MinePage/MineShareCasePlaneView", UIPriority::THREE>;
using MineShareCaseVrUI = ViewUI<"UI/HomePage/MinePage/MineShareCaseVrView", UIPriority::THREE>;
using MineShareLogPlaneUI = ViewUI<"UI/HomePage/MinePage/MineShareLogPlaneView", UIPriority::THREE>;
using MineShareLogVrUI = ViewUI<"UI/HomePage/MinePage/MineShareLogVrView", UIPriority::THREE>;
using SceneBatchDownloadUI = ViewUI<"UI/HomePage/ScenePage/SceneBatchDownView", UIPriority::THREE>;
using ShortCutToolViewUI = ViewUI<"UI/Tools/ShortCutToolView", UIPriority::THREE>;
using StoneCollectAllUI = ViewUI<"UI/HomePage/StonePage/StoneCollectAllView", UIPriority::THREE>;
using StoneCollectEnterpriseUI = ViewUI<"UI/HomePage/StonePage/StoneCollectEnterpriseView", UIPriority::THREE>;
using StoneCollectLandscapeUI = ViewUI<"UI/HomePage/StonePage/StoneCollectLandscapeView", UIPriority::THREE>;  // slabs
using StoneOrderSelfUI = ViewUI<"UI/HomePage/StonePage/StoneOrderSelfView", UIPriority::THREE>;

using LineTypeViewUI = ViewUI<"UI/Scene3D/LineTypeView", UIPriority::THREE_ZONE_ONE>;
using PaveListViewUI = ViewUI<"UI/Scene3D/PaveListView", UIPriority::THREE_ZONE_ONE>;  // waterjet schemes and borders
using PaveListFullScreenViewUI = ViewUI<"UI/Tools/PaveListFullScreenView", UIPriority::THREE_ZONE_ONE>;

using SearchViewUI = ViewUI<"UI/HomePage/SearchPage/SearchView", UIPriority::FOUR>;
using AiClassPageUI = ViewUI<"UI/HomePage/MinePage/AiClassPageView", UIPriority::FOUR>;
using CuttingViewUI = ViewUI<"UI/Scene3D/CuttingView", UIPriority::FOUR>;
using MultiPieceViewUI = ViewUI<"UI/Scene3D/MultiPieceView", UIPriority::FOUR>;    // vein matching
using PaveProcessViewUI = ViewUI<"UI/Scene3D/PaveProcessView", UIPriority::FOUR>;  // a waterjet scheme
using PavingViewUI = ViewUI<"UI/Scene3D/PavingView", UIPriority::FOUR>;            // running bond
using HpProcessViewUI = ViewUI<"UI/Scene3D/HpProcessView", UIPriority::FOUR>;  // the stones of a pattern on the floor
using WaveGuideProcessViewUI = ViewUI<"UI/Scene3D/WaveGuideProcessView", UIPriority::FOUR>;  // a border
using PaveListGuideViewUI = ViewUI<"UI/Scene3D/PaveListGuideView", UIPriority::FOUR>;
using SplitGuideViewUI = ViewUI<"UI/Scene3D/SplitGuideView", UIPriority::FOUR>;
using VrGuideViewUI = ViewUI<"UI/Scene3D/VrGuideView", UIPriority::FOUR>;
using IdentifyUI = ViewUI<"UI/HomePage/MinePage/IdentifyTheImagesView", UIPriority::FOUR>;  // search by photo
using HouseDesignsViewUI = ViewUI<"UI/Diy/HouseDesignsView", UIPriority::FOUR>;
using StoneSmallDetailUI = ViewUI<"UI/HomePage/StonePage/StoneSmallDetailView", UIPriority::FOUR>;
using StoneFurnitureSmallDetailUI = ViewUI<"UI/HomePage/StonePage/StoneFurnitureSmallDetailView", UIPriority::FOUR>;
using StoneLandscapeDetailUI = ViewUI<"UI/HomePage/StonePage/DazIdeDetailView", UIPriority::FOUR>;  // a slab
using MyOrdeWholerUI = ViewUI<"UI/PayScene/MyOrdeWholerView", UIPriority::FOUR>;
using MyOrderCompleUI = ViewUI<"UI/PayScene/MyOrderCompleView", UIPriority::FOUR>;

using BigImagelUI = ViewUI<"UI/HomePage/BigImageView", UIPriority::FIVE>;
// These open over the tools, so that the work there stays.
using DeletePageUI = ViewUI<"UI/HomePage/StonePage/DeletePageView", UIPriority::FIVE>;      // the delete centre
using DownloadPageUI = ViewUI<"UI/HomePage/StonePage/DownloadPageView", UIPriority::FIVE>;  // the download centre
using DownloadCenterUI = ViewUI<"UI/HomePage/DownloadCenterView", UIPriority::FIVE>;        // downloads under way
using FilterViewUI = ViewUI<"UI/HomePage/FilterPage/FilterView", UIPriority::FIVE>;
using FilterResultViewUI = ViewUI<"UI/HomePage/FilterPage/FilterResultView", UIPriority::FIVE>;  // scenes
using ProductFilterResultUI = ViewUI<"UI/HomePage/ProductFilterResultView", UIPriority::FIVE>;   // stones
using SearchResultUI = ViewUI<"UI/HomePage/SearchPage/SearchResultView", UIPriority::FIVE>;
using AiAppclicationUI = ViewUI<"UI/HomePage/MinePage/AiAppclicationView", UIPriority::FIVE>;
using AiRawGenerationUI = ViewUI<"UI/HomePage/MinePage/AiRawGenerationView", UIPriority::FIVE>;
using HpSettingViewUI = ViewUI<"UI/Scene3D/HpSettingView", UIPriority::FIVE>;  // a pattern's kind, size and bands
using MineShareLogQrUI = ViewUI<"UI/HomePage/MinePage/MineShareLogQrView", UIPriority::FIVE>;
using SceneARUI = ViewUI<"UI/HomePage/ScenePage/SceneARView", UIPriority::FIVE>;
using SceneBatchDeleteUI = ViewUI<"UI/HomePage/ScenePage/SceneBatchDeleteView", UIPriority::FIVE>;
using StoneBatchDownUI = ViewUI<"UI/HomePage/StonePage/StoneBatchDownView", UIPriority::FIVE>;
using StoneOrderContactUI = ViewUI<"UI/HomePage/StonePage/StoneOrderContactView", UIPriority::FIVE>;

using SearchAllLandsUI = ViewUI<"UI/HomePage/SearchPage/SearchAllLandsView", UIPriority::SIX>;  // paintings
using SearchAllSceneUI = ViewUI<"UI/HomePage/SearchPage/SearchAllSceneView", UIPriority::SIX>;
using SearchAllStoneUI = ViewUI<"UI/HomePage/SearchPage/SearchAllStoneView", UIPriority::SIX>;
using DeleteEnterpriseUI = ViewUI<"UI/HomePage/StonePage/DeleteEnterpriseView", UIPriority::SIX>;
using DeleteStoneUI = ViewUI<"UI/HomePage/StonePage/DeleteStoneView", UIPriority::SIX>;
using DownloadEnterpriseUI = ViewUI<"UI/HomePage/StonePage/DownloadEnterpriseView", UIPriority::SIX>;
using DownloadStoneUI = ViewUI<"UI/HomePage/StonePage/DownloadStoneView", UIPriority::SIX>;
using SaveMyProductViewUI = ViewUI<"UI/Scene3D/SaveMyProductView", UIPriority::SIX>;  // for what a tool has made

using StoneProductDetailUI = ViewUI<"UI/HomePage/StonePage/StoneProductDetailView", UIPriority::SEVEN>;
// a stone of WordStoneUI
using WordStoneDetailUI = ViewUI<"UI/HomePage/StonePage/WordStoneDetailView", UIPriority::SEVEN>;
using DownloadEnterpriseUnlockUI = ViewUI<"UI/HomePage/StonePage/DownloadEnterpriseUnlockView", UIPriority::SEVEN>;
using LoginNetErrorUI = ViewUI<"UI/Login/LoginNetErrorView", UIPriority::SEVEN>;
using ShareSmallToolUI = ViewUI<"UI/HomePage/MinePage/ShareSmallToolView", UIPriority::SEVEN>;

using SceneGuideUI = ViewUI<"UI/Guide/SceneGuideView", UIPriority::EIGHT>;
using ScenePreviewViewUI = ViewUI<"UI/HomePage/ScenePage/ScenePreviewView", UIPriority::EIGHT>;
using VideolUI = ViewUI<"UI/HomePage/VideoPlayerView", UIPriority::EIGHT>;
using StoneHintUI = ViewUI<"UI/Guide/StoneHintView", UIPriority::EIGHT>;
using ShareProductUI = ViewUI<"UI/HomePage/MinePage/ShareProductView", UIPriority::EIGHT>;
using EnterpriseAddressUI = ViewUI<"UI/HomePage/StonePage/EnterpriseAddressView", UIPriority::EIGHT>;
using StoneSupplierDetailUI = ViewUI<"UI/HomePage/StonePage/StoneSupplierDetailView", UIPriority::EIGHT>;
using MovablePopUpUI = ViewUI<"UI/PayScene/MovablePopUpView", UIPriority::EIGHT>;  // the advert

using ShareUI = ViewUI<"UI/HomePage/MinePage/ShareView", UIPriority::NINE>;

using ShareDownQRUI = ViewUI<"UI/HomePage/MinePage/ShareDownQRView", UIPriority::TEN>;

using MineShareInfoUI = ViewUI<"UI/HomePage/MinePage/MineShareInfoView", UIPriority::ELEVEN>;

using LoginPasswordUI = ViewUI<"UI/Login/LoginPasswordView", UIPriority::TWELVE>;
using LoginVerifyUI = ViewUI<"UI/Login/LoginVerifyView", UIPriority::TWELVE>;

using EmbeddedWebUI = ViewUI<"UI/HomePage/MinePage/EmbeddedWebView", UIPriority::Thirteen>;
using HumanVerificationUI = ViewUI<"UI/HomePage/MinePage/HumanVerificationView", UIPriority::Thirteen>;

// Nothing in the application opens these.
using WordAndDomesticStoneUI = ViewUI<"UI/HomePage/WordAndDomesticStoneView", UIPriority::ONE>;
using MineCloudNewUI = ViewUI<"UI/HomePage/MinePage/MineCloudNewView", UIPriority::ONE>;
using ScenePageUI = ViewUI<"UI/HomePage/ScenePage/ScenePageView", UIPriority::ONE>;
using ToolsUI = ViewUI<"UI/HomePage/ScenePage/ToolsView", UIPriority::TWO>;
using SceneCustomUI = ViewUI<"UI/HomePage/ScenePage/SceneCustomView", UIPriority::TWO>;
using SceneNoDownloadUI = ViewUI<"UI/HomePage/ScenePage/SceneNoDownloadView", UIPriority::TWO>;
using MineAccountUI = ViewUI<"UI/HomePage/MinePage/MineAccountView", UIPriority::TWO>;
using MineMessageUI = ViewUI<"UI/HomePage/MinePage/MineMessageView", UIPriority::TWO>;
using MineShareUI = ViewUI<"UI/HomePage/MinePage/MineShareView", UIPriority::TWO>;
using MineDazIdeIntroduceUI = ViewUI<"UI/HomePage/MinePage/MineDazIdeIntroduceView", UIPriority::TWO>;
using LoginGuideUI = ViewUI<"UI/Login/LoginGuideView", UIPriority::FOUR>;
using ShortCutCuttingUI = ViewUI<"UI/Tools/ShortCutCuttingView", UIPriority::FOUR>;
using HotSpotSSHDetailsViewUI = ViewUI<"UI/Scene3D/HotSpotSSHDetailsView", UIPriority::FOUR>;
using MineCloudCapacityUI = ViewUI<"UI/HomePage/MinePage/MineCloudCapacityView", UIPriority::FOUR>;
using MineCloudStoneAddUI = ViewUI<"UI/HomePage/MinePage/MineCloudStoneAddView", UIPriority::FOUR>;
using MineCloudStoneAdd2UI = ViewUI<"UI/HomePage/MinePage/MineCloudStoneAdd2View", UIPriority::FOUR>;
using LoginSetPasswordUI = ViewUI<"UI/Login/LoginSetPasswordView", UIPriority::FIVE>;
using EmailBindViewUI = ViewUI<"UI/Scene3D/EmailBindView", UIPriority::SIX>;
using SaveCustomizeProductViewUI = ViewUI<"UI/Scene3D/SaveCustomizeProductView", UIPriority::SIX>;
using SceneVideoGuidanceViewUI = ViewUI<"UI/Scene3D/SceneVideoGuidanceView", UIPriority::SEVEN>;

}  // namespace ui
