/*
 * Gives each view template a single object, so that code can name a view by a static member and
 * not by a string. A UIType is built once from a path and never changes or moves after that, which
 * lets other code keep its address. Equality looks at the path alone. All() hands out pointers to
 * such objects, for code that has to go through the templates without knowing the members.
 */
#pragma once
#include <QString>
#include <vector>

namespace ui {

// The templates of all views, one static member each. Two are the same when they name the same template.
struct UIType {
    // Explicit, so that a plain string is not turned into a template by accident, for instance in
    // a comparison with ==.
    explicit UIType(const char* path);
    // A copy would have another address than the entry in All(). The const fields rule out
    // assignment as well.
    UIType(const UIType&) = delete;  // it is known by its place, to the end
    // The key for comparison. It is const, so a template keeps its identity for as long as the
    // program runs.
    const QString Path;  // without file ending
    const QString Name;  // the last part of the path; every instance bears it

    // Compares the whole path, not Name: two templates in different folders may end in the same
    // name and still differ.
    bool operator==(const UIType& other) const { return Path == other.Path; }

    // Only declared here, so a new member also needs its definition in one source file. The order
    // in which statics of different source files are set up is not fixed, so don't read these from
    // another static's initializer.
    static const UIType LoginStarView, LoginGuideView, LoginVerifyView, LoginPasswordView, LoginSetPasswordView,
        LoginNetErrorView, DownloadCenterView, BigImageView, VideoPlayerView, RecommendView, MainMenuView,
        WordAndDomesticStoneView, WordStoneView, FilterView, FilterResultView, SearchView, SearchDirectView,
        SearchResultView, SearchAllSceneView, SearchAllStoneView, SearchAllWordStoneView, SearchAllLandsView,
        DownloadPageView, DownloadStoneView, DownloadEnterpriseView, DownloadEnterpriseUnlockView, DeletePageView,
        DeleteStoneView, DeleteEnterpriseView, StonePageView, StoneAllView, StoneNewView, StoneCollectView,
        StoneCollectLandscapeView, StoneCollectAllView, StoneCollectEnterpriseView, EnterpriseView,
        EnterpriseDetailView, EnterpriseProductDetailView, StoneProductDetailView, DazIdeDetailView,
        StoneSmallDetailView, SceneProductSupplierView, StoneSupplierDetailView, StoneBatchDownView,
        StoneBatchDeleteView, EnterpriseAddressView, StoneBuyView, StoneOrderContactView, StoneOrderSelfView,
        EnterpriseBatchDownView, EnterprisBatchDeleteView, WordStoneDetailView, StoneFurnitureSmallDetailView,
        StoneLandscapeView, ScenePageView, SceneNoDownloadView, SceneSavedView, SceneCollectView, SceneCustomView,
        SceneCustomEmptyView, SceneBatchDeleteView, SceneBatchDownView, SceneARView, ScenePreviewView,
        SceneDownloadedNewView, ScenePageNewView, SceneDownloadedBackWallView, SceneCustomNewView, ToolsView,
        ScenePreVideoView, FuritureSceneCustonView, SceneGuideView, StoneHintView, SceneLoadingView, Scene3dHomeView,
        Scene3dHomeCustonView, CommonProductView, EnterpriseProductView, CustomizeProductView,
        SaveCustomizeProductView, SaveMyProductView, ProcessHomeView, MultiPieceView, HpSettingView, CuttingView,
        PaveListGuideView, PaveProcessView, HpProcessView, PavingView, WaveGuideProcessView, LineTypeView,
        PaveListView, EmailBindView, SplitGuideView, VrGuideView, SceneVideoGuidanceView, HotSpotSSHDetailsView,
        HotSpotProductDetailsView, PaveListFullScreenView, ShortCutToolView, ShortCutCuttingView, MinePageView,
        MineUserInfoView, MineShareInfoView, MineAccountView, MineOnlineView, MineSettingView, MineMessageView,
        MineIntroduceView, MineCloudView, MineCloudCapacityView, MineCloudStoneAddView, MineCloudStoneAdd2View,
        MineShareView, MineShareCaseView, MineShareCaseVrView, MineShareCasePlaneView, MineShareLogView,
        MineShareLogVrView, MineShareLogPlaneView, MineShareLogQrView, ShareView, ShareDownQRView, ShareProductView,
        ShareSmallToolView, MineCloudNewView, MineCloudStoneNewView, IdentifyTheImagesView, MineDazIdeIntroduceView,
        EmbeddedWebView, AiAppclicationView, AiClassPageView, AiRawGenerationView, AiFrontPageView,
        HumanVerificationView, DiyHomeView, DrawHouseView, HouseDesignsView, DiyImageView, ScenePayProcedureView,
        SceneCustonView, ConfirmPriceView, MineMyOrderView, MyOrdeWholerView, MyOrderCompleView, MovablePopUpView;

    // The reference is not const, so callers can add entries. It holds bare pointers that own
    // nothing: whatever is added has to live as long as the list is used.
    static std::vector<const UIType*>& All();  // also those that a folder has for itself
};

}  // namespace ui
