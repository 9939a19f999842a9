#pragma once
#include "ui/View.h"

// How any page opens any other: `ViewManager::Instance().Open(MainMenuUI());`. Each descriptor names the view's template
// and its layer.
namespace ui {

template <const UIType& Type, UIPriority Layer>
struct ViewUI : BaseUI {
    ViewUI() : BaseUI(Type, Layer) {}
};

using MainMenuUI = ViewUI<UIType::MainMenuView, UIPriority::ZERO>;
using Scene3dHomeViewUI = ViewUI<UIType::Scene3dHomeView, UIPriority::ZERO>;
using Scene3dHomeCustonUI = ViewUI<UIType::Scene3dHomeCustonView, UIPriority::ZERO>;
using SceneLoadingViewUI = ViewUI<UIType::SceneLoadingView, UIPriority::ZERO>;
using DiyHomeViewUI = ViewUI<UIType::DiyHomeView, UIPriority::ZERO>;
using DownloadEnterpriseProductUI = ViewUI<UIType::DiyImageView, UIPriority::ZERO>;
using EnterpriseBatchDownUI = ViewUI<UIType::EnterpriseBatchDownView, UIPriority::ZERO>;

using LoginStarUI = ViewUI<UIType::LoginStarView, UIPriority::ONE>;
using RecommendViewUI = ViewUI<UIType::RecommendView, UIPriority::ONE>;
using WordAndDomesticStoneUI = ViewUI<UIType::WordAndDomesticStoneView, UIPriority::ONE>;
using MinePageUI = ViewUI<UIType::MinePageView, UIPriority::ONE>;
using MineCloudNewUI = ViewUI<UIType::MineCloudNewView, UIPriority::ONE>;
using MineCloudStoneUI = ViewUI<UIType::MineCloudStoneNewView, UIPriority::ONE>;
using ScenePageUI = ViewUI<UIType::ScenePageView, UIPriority::ONE>;
using ScenePageNewUI = ViewUI<UIType::ScenePageNewView, UIPriority::ONE>;
using StonePageUI = ViewUI<UIType::StonePageView, UIPriority::ONE>;
using StoneAllUI = ViewUI<UIType::StoneAllView, UIPriority::ONE>;
using StoneLandscapeUI = ViewUI<UIType::StoneLandscapeView, UIPriority::ONE>;
using DrawHouseViewUI = ViewUI<UIType::DrawHouseView, UIPriority::ONE>;

using CommonProductViewUI = ViewUI<UIType::CommonProductView, UIPriority::ONE_ONE>;
using CustomizeProductViewUI = ViewUI<UIType::CustomizeProductView, UIPriority::ONE_ONE>;
using EnterpriseProductViewUI = ViewUI<UIType::EnterpriseProductView, UIPriority::ONE_ONE>;

using ToolsUI = ViewUI<UIType::ToolsView, UIPriority::TWO>;
using WordStoneUI = ViewUI<UIType::WordStoneView, UIPriority::TWO>;
using ProcessHomeViewUI = ViewUI<UIType::ProcessHomeView, UIPriority::TWO>;
using EnterpriseUI = ViewUI<UIType::EnterpriseView, UIPriority::TWO>;
using StoneNewUI = ViewUI<UIType::StoneNewView, UIPriority::TWO>;
using StoneCollectUI = ViewUI<UIType::StoneCollectView, UIPriority::TWO>;
using SceneCollectUI = ViewUI<UIType::SceneCollectView, UIPriority::TWO>;
using SceneCustomUI = ViewUI<UIType::SceneCustomView, UIPriority::TWO>;
using SceneCustomNewUI = ViewUI<UIType::SceneCustomNewView, UIPriority::TWO>;
using SceneCustomEmptyUI = ViewUI<UIType::SceneCustomEmptyView, UIPriority::TWO>;
using SceneDownloadedNewUI = ViewUI<UIType::SceneDownloadedNewView, UIPriority::TWO>;
using SceneDownloadedBackWallUI = ViewUI<UIType::SceneDownloadedBackWallView, UIPriority::TWO>;
using SceneNoDownloadUI = ViewUI<UIType::SceneNoDownloadView, UIPriority::TWO>;
using SceneSavedUI = ViewUI<UIType::SceneSavedView, UIPriority::TWO>;
using SceneDownloadedUI = ViewUI<UIType::ScenePreVideoView, UIPriority::TWO>;
using MineAccountUI = ViewUI<UIType::MineAccountView, UIPriority::TWO>;
using MineCloudUI = ViewUI<UIType::MineCloudView, UIPriority::TWO>;
using MineIntroduceUI = ViewUI<UIType::MineIntroduceView, UIPriority::TWO>;
using MineMessageUI = ViewUI<UIType::MineMessageView, UIPriority::TWO>;
using MineMyOrderUI = ViewUI<UIType::MineMyOrderView, UIPriority::TWO>;
using MineOnlineUI = ViewUI<UIType::MineOnlineView, UIPriority::TWO>;
using MineSettingUI = ViewUI<UIType::MineSettingView, UIPriority::TWO>;
using MineShareUI = ViewUI<UIType::MineShareView, UIPriority::TWO>;
using MineShareCaseUI = ViewUI<UIType::MineShareCaseView, UIPriority::TWO>;
using MineShareLogUI = ViewUI<UIType::MineShareLogView, UIPriority::TWO>;
using MineUserInfoUI = ViewUI<UIType::MineUserInfoView, UIPriority::TWO>;
using MineDazIdeIntroduceUI = ViewUI<UIType::MineDazIdeIntroduceView, UIPriority::TWO>;

using AiFrontPageUI = ViewUI<UIType::AiFrontPageView, UIPriority::THREE>;
using EnterpriseDetailUI = ViewUI<UIType::EnterpriseDetailView, UIPriority::THREE>;
using FuritureSceneCustonViewUI = ViewUI<UIType::FuritureSceneCustonView, UIPriority::THREE>;
using MineShareCasePlaneUI = ViewUI<UIType::MineShareCasePlaneView, UIPriority::THREE>;
using MineShareCaseVrUI = ViewUI<UIType::MineShareCaseVrView, UIPriority::THREE>;
using MineShareLogPlaneUI = ViewUI<UIType::MineShareLogPlaneView, UIPriority::THREE>;
using MineShareLogVrUI = ViewUI<UIType::MineShareLogVrView, UIPriority::THREE>;
using SceneBatchDownloadUI = ViewUI<UIType::SceneBatchDownView, UIPriority::THREE>;
using ShortCutToolViewUI = ViewUI<UIType::ShortCutToolView, UIPriority::THREE>;
using StoneCollectAllUI = ViewUI<UIType::StoneCollectAllView, UIPriority::THREE>;
using StoneCollectEnterpriseUI = ViewUI<UIType::StoneCollectEnterpriseView, UIPriority::THREE>;
using StoneCollectLandscapeUI = ViewUI<UIType::StoneCollectLandscapeView, UIPriority::THREE>;
using StoneOrderSelfUI = ViewUI<UIType::StoneOrderSelfView, UIPriority::THREE>;

using LineTypeViewUI = ViewUI<UIType::LineTypeView, UIPriority::THREE_ZONE_ONE>;
using PaveListViewUI = ViewUI<UIType::PaveListView, UIPriority::THREE_ZONE_ONE>;
using PaveListFullScreenViewUI = ViewUI<UIType::PaveListFullScreenView, UIPriority::THREE_ZONE_ONE>;

using SearchViewUI = ViewUI<UIType::SearchView, UIPriority::FOUR>;
using LoginGuideUI = ViewUI<UIType::LoginGuideView, UIPriority::FOUR>;
using AiClassPageUI = ViewUI<UIType::AiClassPageView, UIPriority::FOUR>;
using CuttingViewUI = ViewUI<UIType::CuttingView, UIPriority::FOUR>;
using MultiPieceViewUI = ViewUI<UIType::MultiPieceView, UIPriority::FOUR>;
using PaveProcessViewUI = ViewUI<UIType::PaveProcessView, UIPriority::FOUR>;
using PavingViewUI = ViewUI<UIType::PavingView, UIPriority::FOUR>;
using HpProcessViewUI = ViewUI<UIType::HpProcessView, UIPriority::FOUR>;
using WaveGuideProcessViewUI = ViewUI<UIType::WaveGuideProcessView, UIPriority::FOUR>;
using PaveListGuideViewUI = ViewUI<UIType::PaveListGuideView, UIPriority::FOUR>;
using ShortCutCuttingUI = ViewUI<UIType::ShortCutCuttingView, UIPriority::FOUR>;
using SplitGuideViewUI = ViewUI<UIType::SplitGuideView, UIPriority::FOUR>;
using VrGuideViewUI = ViewUI<UIType::VrGuideView, UIPriority::FOUR>;
using IdentifyUI = ViewUI<UIType::IdentifyTheImagesView, UIPriority::FOUR>;
using HotSpotProductDetailsViewUI = ViewUI<UIType::HotSpotProductDetailsView, UIPriority::FOUR>;
using HotSpotSSHDetailsViewUI = ViewUI<UIType::HotSpotSSHDetailsView, UIPriority::FOUR>;
using HouseDesignsViewUI = ViewUI<UIType::HouseDesignsView, UIPriority::FOUR>;
using EnterpriseProductDetailUI = ViewUI<UIType::EnterpriseProductDetailView, UIPriority::FOUR>;
using SceneProductSupplierUI = ViewUI<UIType::SceneProductSupplierView, UIPriority::FOUR>;
using StoneSmallDetailUI = ViewUI<UIType::StoneSmallDetailView, UIPriority::FOUR>;
using StoneFurnitureSmallDetailUI = ViewUI<UIType::StoneFurnitureSmallDetailView, UIPriority::FOUR>;
using StoneLandscapeDetailUI = ViewUI<UIType::DazIdeDetailView, UIPriority::FOUR>;
using MineCloudCapacityUI = ViewUI<UIType::MineCloudCapacityView, UIPriority::FOUR>;
using MineCloudStoneAddUI = ViewUI<UIType::MineCloudStoneAddView, UIPriority::FOUR>;
using MineCloudStoneAdd2UI = ViewUI<UIType::MineCloudStoneAdd2View, UIPriority::FOUR>;
using MyOrdeWholerUI = ViewUI<UIType::MyOrdeWholerView, UIPriority::FOUR>;
using MyOrderCompleUI = ViewUI<UIType::MyOrderCompleView, UIPriority::FOUR>;

using BigImagelUI = ViewUI<UIType::BigImageView, UIPriority::FIVE>;
using VideolUI = ViewUI<UIType::VideoPlayerView, UIPriority::FIVE>;
// Over the tools: what is being made there stays.
using DeletePageUI = ViewUI<UIType::DeletePageView, UIPriority::FIVE>;
using DownloadPageUI = ViewUI<UIType::DownloadPageView, UIPriority::FIVE>;
using DownloadCenterUI = ViewUI<UIType::DownloadCenterView, UIPriority::FIVE>;
using FilterViewUI = ViewUI<UIType::FilterView, UIPriority::FIVE>;
using FilterResultViewUI = ViewUI<UIType::FilterResultView, UIPriority::FIVE>;
using SearchResultUI = ViewUI<UIType::SearchResultView, UIPriority::FIVE>;
using AiAppclicationUI = ViewUI<UIType::AiAppclicationView, UIPriority::FIVE>;
using AiRawGenerationUI = ViewUI<UIType::AiRawGenerationView, UIPriority::FIVE>;
using HpSettingViewUI = ViewUI<UIType::HpSettingView, UIPriority::FIVE>;
using LoginSetPasswordUI = ViewUI<UIType::LoginSetPasswordView, UIPriority::FIVE>;
using MineShareLogQrUI = ViewUI<UIType::MineShareLogQrView, UIPriority::FIVE>;
using SceneARUI = ViewUI<UIType::SceneARView, UIPriority::FIVE>;
using SceneBatchDeleteUI = ViewUI<UIType::SceneBatchDeleteView, UIPriority::FIVE>;
using StoneBatchDeleteUI = ViewUI<UIType::StoneBatchDeleteView, UIPriority::FIVE>;
using StoneBatchDownUI = ViewUI<UIType::StoneBatchDownView, UIPriority::FIVE>;
using EnterprisBatchDeleteUI = ViewUI<UIType::EnterprisBatchDeleteView, UIPriority::FIVE>;
using StoneOrderContactUI = ViewUI<UIType::StoneOrderContactView, UIPriority::FIVE>;

using SearchDirectUI = ViewUI<UIType::SearchDirectView, UIPriority::SIX>;
using SearchAllLandsUI = ViewUI<UIType::SearchAllLandsView, UIPriority::SIX>;
using SearchAllSceneUI = ViewUI<UIType::SearchAllSceneView, UIPriority::SIX>;
using SearchAllStoneUI = ViewUI<UIType::SearchAllStoneView, UIPriority::SIX>;
using SearchAllWordStoneUI = ViewUI<UIType::SearchAllWordStoneView, UIPriority::SIX>;
using DeleteEnterpriseUI = ViewUI<UIType::DeleteEnterpriseView, UIPriority::SIX>;
using DeleteStoneUI = ViewUI<UIType::DeleteStoneView, UIPriority::SIX>;
using DownloadEnterpriseUI = ViewUI<UIType::DownloadEnterpriseView, UIPriority::SIX>;
using DownloadStoneUI = ViewUI<UIType::DownloadStoneView, UIPriority::SIX>;
using EmailBindViewUI = ViewUI<UIType::EmailBindView, UIPriority::SIX>;
using SaveCustomizeProductViewUI = ViewUI<UIType::SaveCustomizeProductView, UIPriority::SIX>;
using SaveMyProductViewUI = ViewUI<UIType::SaveMyProductView, UIPriority::SIX>;
using ConfirmPriceUI = ViewUI<UIType::ConfirmPriceView, UIPriority::SIX>;

using StoneProductDetailUI = ViewUI<UIType::StoneProductDetailView, UIPriority::SEVEN>;
using WordStoneDetailUI = ViewUI<UIType::WordStoneDetailView, UIPriority::SEVEN>;
using DownloadEnterpriseUnlockUI = ViewUI<UIType::DownloadEnterpriseUnlockView, UIPriority::SEVEN>;
using LoginNetErrorUI = ViewUI<UIType::LoginNetErrorView, UIPriority::SEVEN>;
using SceneCustonUI = ViewUI<UIType::SceneCustonView, UIPriority::SEVEN>;
using SceneVideoGuidanceViewUI = ViewUI<UIType::SceneVideoGuidanceView, UIPriority::SEVEN>;
using ShareSmallToolUI = ViewUI<UIType::ShareSmallToolView, UIPriority::SEVEN>;

using SceneGuideUI = ViewUI<UIType::SceneGuideView, UIPriority::EIGHT>;
using ScenePreviewViewUI = ViewUI<UIType::ScenePreviewView, UIPriority::EIGHT>;
using StoneHintUI = ViewUI<UIType::StoneHintView, UIPriority::EIGHT>;
using ShareProductUI = ViewUI<UIType::ShareProductView, UIPriority::EIGHT>;
using EnterpriseAddressUI = ViewUI<UIType::EnterpriseAddressView, UIPriority::EIGHT>;
using StoneBuyUI = ViewUI<UIType::StoneBuyView, UIPriority::EIGHT>;
using StoneSupplierDetailUI = ViewUI<UIType::StoneSupplierDetailView, UIPriority::EIGHT>;
using MovablePopUpUI = ViewUI<UIType::MovablePopUpView, UIPriority::EIGHT>;
using ScenePayProcedureUI = ViewUI<UIType::ScenePayProcedureView, UIPriority::EIGHT>;
using FreeStoneSampleUI = ViewUI<UIType::SearchAllSceneView, UIPriority::EIGHT>;

using ShareUI = ViewUI<UIType::ShareView, UIPriority::NINE>;

using ShareDownQRUI = ViewUI<UIType::ShareDownQRView, UIPriority::TEN>;

using MineShareInfoUI = ViewUI<UIType::MineShareInfoView, UIPriority::ELEVEN>;

using LoginPasswordUI = ViewUI<UIType::LoginPasswordView, UIPriority::TWELVE>;
using LoginVerifyUI = ViewUI<UIType::LoginVerifyView, UIPriority::TWELVE>;

using EmbeddedWebUI = ViewUI<UIType::EmbeddedWebView, UIPriority::Thirteen>;
using HumanVerificationUI = ViewUI<UIType::HumanVerificationView, UIPriority::Thirteen>;

}  // namespace ui
