/*
 * Ties each view constant of UIType to the path text it is built from, and gathers the addresses
 * of these constants in All(). Code names a view by its constant, while a loop over the views goes
 * through All(). The constants are objects with static storage, so a pointer to one stays valid
 * until the program ends. Definition and list are two separate places: a new view needs its
 * declaration in the class, its definition here and its entry in All(). The compiler does not
 * notice when the entry is left out.
 */
#include "ui/UIType.h"

namespace ui {

// The texts share one form: "UI/", one or more folders, then the view, with slashes between and no
// file ending. The compiler checks the constant's name but not the text, so a slip in the text
// still builds. The definitions stand in a source file because a static member defined this way in
// a header would be defined again by each file that includes it.
const UIType UIType::LoginStarView("UI/Login/LoginStarView");
const UIType UIType::LoginGuideView("UI/Login/LoginGuideView");
const UIType UIType::LoginVerifyView("UI/Login/LoginVerifyView");
const UIType UIType::LoginPasswordView("UI/Login/LoginPasswordView");
const UIType UIType::LoginSetPasswordView("UI/Login/LoginSetPasswordView");
const UIType UIType::LoginNetErrorView("UI/Login/LoginNetErrorView");
const UIType UIType::DownloadCenterView("UI/HomePage/DownloadCenterView");
const UIType UIType::BigImageView("UI/HomePage/BigImageView");
const UIType UIType::VideoPlayerView("UI/HomePage/VideoPlayerView");
// The constant and the last part of its text need not agree: RecommendView stands for
// ".../RecommendDazideView". So do not derive one from the other; when looking for the users of a
// path, find its line here first and then search for the constant.
const UIType UIType::RecommendView("UI/HomePage/RecommendDazideView");
const UIType UIType::MainMenuView("UI/HomePage/MainMenuView");
const UIType UIType::WordAndDomesticStoneView("UI/HomePage/WordAndDomesticStoneView");
// This one lies directly in HomePage, while WordStoneDetailView, further down, lies in
// HomePage/StonePage. Views with a common beginning can be in different folders.
const UIType UIType::WordStoneView("UI/HomePage/WordStoneView");
// Filter and search have folders of their own below HomePage, and in both the results are a view
// apart from the one for the input: FilterView and FilterResultView here, SearchView and
// SearchResultView below.
const UIType UIType::FilterView("UI/HomePage/FilterPage/FilterView");
const UIType UIType::FilterResultView("UI/HomePage/FilterPage/FilterResultView");
const UIType UIType::SearchView("UI/HomePage/SearchPage/SearchView");
const UIType UIType::SearchDirectView("UI/HomePage/SearchPage/SearchDirectView");
const UIType UIType::SearchResultView("UI/HomePage/SearchPage/SearchResultView");
const UIType UIType::SearchAllSceneView("UI/HomePage/SearchPage/SearchAllSceneView");
const UIType UIType::SearchAllStoneView("UI/HomePage/SearchPage/SearchAllStoneView");
const UIType UIType::SearchAllWordStoneView("UI/HomePage/SearchPage/SearchAllWordStoneView");
const UIType UIType::SearchAllLandsView("UI/HomePage/SearchPage/SearchAllLandsView");
const UIType UIType::DownloadPageView("UI/HomePage/StonePage/DownloadPageView");
const UIType UIType::DownloadStoneView("UI/HomePage/StonePage/DownloadStoneView");
const UIType UIType::DownloadEnterpriseView("UI/HomePage/StonePage/DownloadEnterpriseView");
const UIType UIType::DownloadEnterpriseUnlockView("UI/HomePage/StonePage/DownloadEnterpriseUnlockView");
const UIType UIType::DeletePageView("UI/HomePage/StonePage/DeletePageView");
const UIType UIType::DeleteStoneView("UI/HomePage/StonePage/DeleteStoneView");
const UIType UIType::DeleteEnterpriseView("UI/HomePage/StonePage/DeleteEnterpriseView");
const UIType UIType::StonePageView("UI/HomePage/StonePage/StonePageView");
const UIType UIType::StoneAllView("UI/HomePage/StonePage/StoneAllView");
const UIType UIType::StoneNewView("UI/HomePage/StonePage/StoneNewView");
const UIType UIType::StoneCollectView("UI/HomePage/StonePage/StoneCollectView");
const UIType UIType::StoneCollectLandscapeView("UI/HomePage/StonePage/StoneCollectLandscapeView");
const UIType UIType::StoneCollectAllView("UI/HomePage/StonePage/StoneCollectAllView");
const UIType UIType::StoneCollectEnterpriseView("UI/HomePage/StonePage/StoneCollectEnterpriseView");
const UIType UIType::EnterpriseView("UI/HomePage/StonePage/EnterpriseView");
const UIType UIType::EnterpriseDetailView("UI/HomePage/StonePage/EnterpriseDetailView");
const UIType UIType::EnterpriseProductDetailView("UI/HomePage/StonePage/EnterpriseProductDetailView");
const UIType UIType::StoneProductDetailView("UI/HomePage/StonePage/StoneProductDetailView");
const UIType UIType::DazIdeDetailView("UI/HomePage/StonePage/DazIdeDetailView");
const UIType UIType::StoneSmallDetailView("UI/HomePage/StonePage/StoneSmallDetailView");
// The folder is StonePage although the name begins with Scene. The beginning of a name does not
// tell the folder; the text decides.
const UIType UIType::SceneProductSupplierView("UI/HomePage/StonePage/SceneProductSupplierView");
const UIType UIType::StoneSupplierDetailView("UI/HomePage/StonePage/StoneSupplierDetailView");
const UIType UIType::StoneBatchDownView("UI/HomePage/StonePage/StoneBatchDownView");
const UIType UIType::StoneBatchDeleteView("UI/HomePage/StonePage/StoneBatchDeleteView");
const UIType UIType::EnterpriseAddressView("UI/HomePage/StonePage/EnterpriseAddressView");
const UIType UIType::StoneBuyView("UI/HomePage/StonePage/StoneBuyView");
const UIType UIType::StoneOrderContactView("UI/HomePage/StonePage/StoneOrderContactView");
const UIType UIType::StoneOrderSelfView("UI/HomePage/StonePage/StoneOrderSelfView");
const UIType UIType::EnterpriseBatchDownView("UI/HomePage/StonePage/EnterpriseBatchDownView");
// The name has no "e" before "Batch", the text has one. Code must use the constant as it is
// spelled here. Renaming it touches the declaration, this line, the entry in All() and its users,
// but not the text.
const UIType UIType::EnterprisBatchDeleteView("UI/HomePage/StonePage/EnterpriseBatchDeleteView");
const UIType UIType::WordStoneDetailView("UI/HomePage/StonePage/WordStoneDetailView");
const UIType UIType::StoneFurnitureSmallDetailView("UI/HomePage/StonePage/StoneFurnitureSmallDetailView");
// Both folder and last part differ from the name here: the text leads to
// SceneDownloadedFurnitureView in ScenePage. StoneCollectLandscapeView above is a different view,
// with a text in StonePage that matches its name.
const UIType UIType::StoneLandscapeView("UI/HomePage/ScenePage/SceneDownloadedFurnitureView");
const UIType UIType::ScenePageView("UI/HomePage/ScenePage/ScenePageView");
const UIType UIType::SceneNoDownloadView("UI/HomePage/ScenePage/SceneNoDownloadView");
const UIType UIType::SceneSavedView("UI/HomePage/ScenePage/SceneSavedView");
const UIType UIType::SceneCollectView("UI/HomePage/ScenePage/SceneCollectView");
// Take care with the names that are close to this one: SceneCustomEmptyView and SceneCustomNewView
// are in the same folder, but SceneCustonView, with an "n", is in UI/PayScene. One letter picks
// another view, and both spellings compile.
const UIType UIType::SceneCustomView("UI/HomePage/ScenePage/SceneCustomView");
const UIType UIType::SceneCustomEmptyView("UI/HomePage/ScenePage/SceneCustomEmptyView");
const UIType UIType::SceneBatchDeleteView("UI/HomePage/ScenePage/SceneBatchDeleteView");
const UIType UIType::SceneBatchDownView("UI/HomePage/ScenePage/SceneBatchDownView");
const UIType UIType::SceneARView("UI/HomePage/ScenePage/SceneARView");
const UIType UIType::ScenePreviewView("UI/HomePage/ScenePage/ScenePreviewView");
const UIType UIType::SceneDownloadedNewView("UI/HomePage/ScenePage/SceneDownloadedNewView");
const UIType UIType::ScenePageNewView("UI/HomePage/ScenePage/ScenePageNewView");
const UIType UIType::SceneDownloadedBackWallView("UI/HomePage/ScenePage/SceneDownloadedBackWallView");
const UIType UIType::SceneCustomNewView("UI/HomePage/ScenePage/SceneCustomNewView");
// This view lies in HomePage/ScenePage and not in UI/Tools, the folder that holds the ShortCut
// views.
const UIType UIType::ToolsView("UI/HomePage/ScenePage/ToolsView");
// Here "New" stands only in the text. In ScenePageNewView or SceneCustomNewView it is part of the
// constant too, because ScenePageView and SceneCustomView exist beside them and the two must be
// told apart.
const UIType UIType::ScenePreVideoView("UI/HomePage/ScenePage/ScenePreVideoNewView");
const UIType UIType::FuritureSceneCustonView("UI/HomePage/ScenePage/FuritureSceneCustonView");
// UI/Guide holds just this view and StoneHintView. Other guides stay with the part they belong to,
// such as LoginGuideView in UI/Login and SplitGuideView in UI/Scene3D.
const UIType UIType::SceneGuideView("UI/Guide/SceneGuideView");
const UIType UIType::StoneHintView("UI/Guide/StoneHintView");
const UIType UIType::SceneLoadingView("UI/Scene3D/SceneLoadingView");
const UIType UIType::Scene3dHomeView("UI/Scene3D/Scene3dHomeView");
const UIType UIType::Scene3dHomeCustonView("UI/Scene3D/Scene3dHomeCustonView");
const UIType UIType::CommonProductView("UI/Scene3D/CommonProductView");
// Not to be mixed up with EnterpriseProductDetailView, which is in HomePage/StonePage; this one
// belongs to the folder of the 3D scene.
const UIType UIType::EnterpriseProductView("UI/Scene3D/EnterpriseProductView");
const UIType UIType::CustomizeProductView("UI/Scene3D/CustomizeProductView");
const UIType UIType::SaveCustomizeProductView("UI/Scene3D/SaveCustomizeProductView");
const UIType UIType::SaveMyProductView("UI/Scene3D/SaveMyProductView");
const UIType UIType::ProcessHomeView("UI/Scene3D/ProcessHomeView");
const UIType UIType::MultiPieceView("UI/Scene3D/MultiPieceView");
const UIType UIType::HpSettingView("UI/Scene3D/HpSettingView");
const UIType UIType::CuttingView("UI/Scene3D/CuttingView");
const UIType UIType::PaveListGuideView("UI/Scene3D/PaveListGuideView");
const UIType UIType::PaveProcessView("UI/Scene3D/PaveProcessView");
const UIType UIType::HpProcessView("UI/Scene3D/HpProcessView");
const UIType UIType::PavingView("UI/Scene3D/PavingView");
const UIType UIType::WaveGuideProcessView("UI/Scene3D/WaveGuideProcessView");
const UIType UIType::LineTypeView("UI/Scene3D/LineTypeView");
const UIType UIType::PaveListView("UI/Scene3D/PaveListView");
const UIType UIType::EmailBindView("UI/Scene3D/EmailBindView");
const UIType UIType::SplitGuideView("UI/Scene3D/SplitGuideView");
const UIType UIType::VrGuideView("UI/Scene3D/VrGuideView");
const UIType UIType::SceneVideoGuidanceView("UI/Scene3D/SceneVideoGuidanceView");
const UIType UIType::HotSpotSSHDetailsView("UI/Scene3D/HotSpotSSHDetailsView");
const UIType UIType::HotSpotProductDetailsView("UI/Scene3D/HotSpotProductDetailsView");
// The full-screen view of the pave list is in UI/Tools, while PaveListView itself is in
// UI/Scene3D. In the same way ShortCutCuttingView below is a view apart from CuttingView. Changing
// the text of one leaves the other as it was.
const UIType UIType::PaveListFullScreenView("UI/Tools/PaveListFullScreenView");
const UIType UIType::ShortCutToolView("UI/Tools/ShortCutToolView");
const UIType UIType::ShortCutCuttingView("UI/Tools/ShortCutCuttingView");
const UIType UIType::MinePageView("UI/HomePage/MinePage/MinePageView");
const UIType UIType::MineUserInfoView("UI/HomePage/MinePage/MineUserInfoView");
const UIType UIType::MineShareInfoView("UI/HomePage/MinePage/MineShareInfoView");
const UIType UIType::MineAccountView("UI/HomePage/MinePage/MineAccountView");
const UIType UIType::MineOnlineView("UI/HomePage/MinePage/MineOnlineView");
const UIType UIType::MineSettingView("UI/HomePage/MinePage/MineSettingView");
const UIType UIType::MineMessageView("UI/HomePage/MinePage/MineMessageView");
const UIType UIType::MineIntroduceView("UI/HomePage/MinePage/MineIntroduceView");
const UIType UIType::MineCloudView("UI/HomePage/MinePage/MineCloudView");
const UIType UIType::MineCloudCapacityView("UI/HomePage/MinePage/MineCloudCapacityView");
const UIType UIType::MineCloudStoneAddView("UI/HomePage/MinePage/MineCloudStoneAddView");
const UIType UIType::MineCloudStoneAdd2View("UI/HomePage/MinePage/MineCloudStoneAdd2View");
const UIType UIType::MineShareView("UI/HomePage/MinePage/MineShareView");
// The case and log views run in parallel: each has a plain view, a Vr view and a Plane view. The
// log has a Qr view as well, so code that goes through both groups cannot expect a partner for
// that one.
const UIType UIType::MineShareCaseView("UI/HomePage/MinePage/MineShareCaseView");
const UIType UIType::MineShareCaseVrView("UI/HomePage/MinePage/MineShareCaseVrView");
const UIType UIType::MineShareCasePlaneView("UI/HomePage/MinePage/MineShareCasePlaneView");
const UIType UIType::MineShareLogView("UI/HomePage/MinePage/MineShareLogView");
const UIType UIType::MineShareLogVrView("UI/HomePage/MinePage/MineShareLogVrView");
const UIType UIType::MineShareLogPlaneView("UI/HomePage/MinePage/MineShareLogPlaneView");
const UIType UIType::MineShareLogQrView("UI/HomePage/MinePage/MineShareLogQrView");
// ShareView and MineShareView above are two views in the same folder, so the prefix is the only
// thing that tells them apart.
const UIType UIType::ShareView("UI/HomePage/MinePage/ShareView");
const UIType UIType::ShareDownQRView("UI/HomePage/MinePage/ShareDownQRView");
const UIType UIType::ShareProductView("UI/HomePage/MinePage/ShareProductView");
const UIType UIType::ShareSmallToolView("UI/HomePage/MinePage/ShareSmallToolView");
const UIType UIType::MineCloudNewView("UI/HomePage/MinePage/MineCloudNewView");
const UIType UIType::MineCloudStoneNewView("UI/HomePage/MinePage/MineCloudStoneNewView");
const UIType UIType::IdentifyTheImagesView("UI/HomePage/MinePage/IdentifyTheImagesView");
const UIType UIType::MineDazIdeIntroduceView("UI/HomePage/MinePage/MineDazIdeIntroduceView");
const UIType UIType::EmbeddedWebView("UI/HomePage/MinePage/EmbeddedWebView");
const UIType UIType::AiAppclicationView("UI/HomePage/MinePage/AiAppclicationView");
const UIType UIType::AiClassPageView("UI/HomePage/MinePage/AiClassPageView");
const UIType UIType::AiRawGenerationView("UI/HomePage/MinePage/AiRawGenerationView");
const UIType UIType::AiFrontPageView("UI/HomePage/MinePage/AiFrontPageView");
const UIType UIType::HumanVerificationView("UI/HomePage/MinePage/HumanVerificationView");
const UIType UIType::DiyHomeView("UI/Diy/DiyHomeView");
const UIType UIType::DrawHouseView("UI/Diy/DrawHouseView");
const UIType UIType::HouseDesignsView("UI/Diy/HouseDesignsView");
const UIType UIType::DiyImageView("UI/Diy/DiyImageView");
// The text ends in SceneCustomizedView, which is close to the name of the next constant,
// SceneCustonView. A search for "SceneCustomized" finds this line, not that one.
const UIType UIType::ScenePayProcedureView("UI/PayScene/SceneCustomizedView");
const UIType UIType::SceneCustonView("UI/PayScene/SceneCustonView");
const UIType UIType::ConfirmPriceView("UI/PayScene/ConfirmPriceView");
// An order view with the prefix Mine, yet its text lies in UI/PayScene with the other order views
// and not in HomePage/MinePage.
const UIType UIType::MineMyOrderView("UI/PayScene/MineMyOrderView");
const UIType UIType::MyOrdeWholerView("UI/PayScene/MyOrdeWholerView");
const UIType UIType::MyOrderCompleView("UI/PayScene/MyOrderCompleView");
const UIType UIType::MovablePopUpView("UI/PayScene/MovablePopUpView");

// Gives out one shared list by reference. It is const, so a caller who wants to sort or filter it
// makes a copy. The pointers lead to the constants themselves, so an entry can be compared by
// address, as in `view == &UIType::MainMenuView`.
const std::vector<const UIType*>& UIType::All() {
    // Built at the first call and kept; the language makes sure that two threads calling at once
    // still build it only once. Only addresses are taken, so building the list does not depend on
    // the constants being constructed yet. The entries follow the order of the definitions above,
    // which makes the two easy to compare: 147 constants, here as 36 rows of four and a last row
    // of three.
    static const std::vector<const UIType*> all{
        &LoginStarView, &LoginGuideView, &LoginVerifyView, &LoginPasswordView,
        &LoginSetPasswordView, &LoginNetErrorView, &DownloadCenterView, &BigImageView,
        &VideoPlayerView, &RecommendView, &MainMenuView, &WordAndDomesticStoneView,
        &WordStoneView, &FilterView, &FilterResultView, &SearchView,
        &SearchDirectView, &SearchResultView, &SearchAllSceneView, &SearchAllStoneView,
        &SearchAllWordStoneView, &SearchAllLandsView, &DownloadPageView, &DownloadStoneView,
        &DownloadEnterpriseView, &DownloadEnterpriseUnlockView, &DeletePageView, &DeleteStoneView,
        &DeleteEnterpriseView, &StonePageView, &StoneAllView, &StoneNewView,
        &StoneCollectView, &StoneCollectLandscapeView, &StoneCollectAllView, &StoneCollectEnterpriseView,
        &EnterpriseView, &EnterpriseDetailView, &EnterpriseProductDetailView, &StoneProductDetailView,
        &DazIdeDetailView, &StoneSmallDetailView, &SceneProductSupplierView, &StoneSupplierDetailView,
        &StoneBatchDownView, &StoneBatchDeleteView, &EnterpriseAddressView, &StoneBuyView,
        &StoneOrderContactView, &StoneOrderSelfView, &EnterpriseBatchDownView, &EnterprisBatchDeleteView,
        &WordStoneDetailView, &StoneFurnitureSmallDetailView, &StoneLandscapeView, &ScenePageView,
        &SceneNoDownloadView, &SceneSavedView, &SceneCollectView, &SceneCustomView,
        &SceneCustomEmptyView, &SceneBatchDeleteView, &SceneBatchDownView, &SceneARView,
        &ScenePreviewView, &SceneDownloadedNewView, &ScenePageNewView, &SceneDownloadedBackWallView,
        &SceneCustomNewView, &ToolsView, &ScenePreVideoView, &FuritureSceneCustonView,
        &SceneGuideView, &StoneHintView, &SceneLoadingView, &Scene3dHomeView,
        &Scene3dHomeCustonView, &CommonProductView, &EnterpriseProductView, &CustomizeProductView,
        &SaveCustomizeProductView, &SaveMyProductView, &ProcessHomeView, &MultiPieceView,
        &HpSettingView, &CuttingView, &PaveListGuideView, &PaveProcessView,
        &HpProcessView, &PavingView, &WaveGuideProcessView, &LineTypeView,
        &PaveListView, &EmailBindView, &SplitGuideView, &VrGuideView,
        &SceneVideoGuidanceView, &HotSpotSSHDetailsView, &HotSpotProductDetailsView, &PaveListFullScreenView,
        &ShortCutToolView, &ShortCutCuttingView, &MinePageView, &MineUserInfoView,
        &MineShareInfoView, &MineAccountView, &MineOnlineView, &MineSettingView,
        &MineMessageView, &MineIntroduceView, &MineCloudView, &MineCloudCapacityView,
        &MineCloudStoneAddView, &MineCloudStoneAdd2View, &MineShareView, &MineShareCaseView,
        &MineShareCaseVrView, &MineShareCasePlaneView, &MineShareLogView, &MineShareLogVrView,
        &MineShareLogPlaneView, &MineShareLogQrView, &ShareView, &ShareDownQRView,
        &ShareProductView, &ShareSmallToolView, &MineCloudNewView, &MineCloudStoneNewView,
        &IdentifyTheImagesView, &MineDazIdeIntroduceView, &EmbeddedWebView, &AiAppclicationView,
        &AiClassPageView, &AiRawGenerationView, &AiFrontPageView, &HumanVerificationView,
        &DiyHomeView, &DrawHouseView, &HouseDesignsView, &DiyImageView,
        &ScenePayProcedureView, &SceneCustonView, &ConfirmPriceView, &MineMyOrderView,
        &MyOrdeWholerView, &MyOrderCompleView, &MovablePopUpView,
    };
    // The reference stays valid after the return because the list is static; with an ordinary
    // local vector it would dangle.
    return all;
}

}  // namespace ui
