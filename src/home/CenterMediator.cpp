#include "home/CenterMediator.h"

#include "account/Operations.h"
#include "data/SqlMgr.h"
#include "engine/core/Tween.h"
#include "engine/platform/Album.h"
#include "models/AccountSignals.h"
#include "models/OwnStoneSignals.h"
#include "models/PageState.h"
#include "models/Reports.h"
#include "models/SearchSignals.h"
#include "models/ShareSignals.h"
#include "models/StoneSignals.h"
#include "models/ViewerSignals.h"
#include "net/Refusal.h"
#include "records/ApplyBoard.h"
#include "records/BigImageData.h"
#include "records/Collect.h"
#include "records/DazIde.h"
#include "records/OrderData.h"
#include "records/SceneProduct.h"
#include "records/ShareSmallToolData.h"
#include "records/VideoData.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/Session.h"
#include "util/Util.h"

using namespace data;
using namespace engine;
using namespace models;
using namespace records;
using ui::TipsBox;
using util::Util;

namespace home {

CenterMediator::CenterMediator(Context& context) : QObject(&context) {
    RouteStones();
    RouteBrands();
    RouteScenes();
    RouteShares();
    RouteDownloads();
    RouteUploads();
    RouteSession();
    StartClocks();
}

void CenterMediator::RouteStones() {
    On(ProductCollection, [this](StoneCollectRequestData request) {
        if (SignedIn(ELoginMessage::Stone))
            Inject<StoneCollectSignal2Cmd>()->Dispatch(request);
        else  // the heart of the cell returns to its former state
            Events::Broadcast(ProductCollectionResponse, request.prod_id, request.collect == 1 ? 0 : 1);
    });
    Inject<StoneCollectSignal2UI>()->AddListener(
        this, [](QString id, int state) { Events::Broadcast(ProductCollectionResponse, id, state); });

    On(OpenProductDetail, [this](TProduct product) {
        if (SignedIn(ELoginMessage::Stone)) Inject<StoneProductDetailSignal2Cmd>()->Dispatch(product);
    });
    On(ShowProductHot, [this](ApplyBoard board) {
        if (SignedIn(ELoginMessage::Stone)) Inject<StoneSmallDetailSignal2Cmd>()->Dispatch(board);
    });
    Pass<StoneSupplierDetailSignal2Cmd>(SupplierOpenDetail);
    Pass<DazIdeDetailPagesSignal2Cmd>(ZozUdiOpenDetailPages);
    On(OpenWordStoneDetailPages, [](DazIdeProduct) { ui::ViewManager::Instance().Open(ui::WordStoneDetailUI()); });
    On(CameraPhoto, [](QString text) { Inject<SearchSignal2Cmd>()->Dispatch(SearchType::SEARCHMAP, text); });
    On(PicturesNotCopied, [] { ui::TipsBox::CreatTipbox(QStringLiteral("取得图片出错")); });
    Pass<StoneTopSignal12UI>(StoneTop);

    const auto booked = [](const QString& id, int until) { Events::Broadcast(ProductOrderResponse, id, until); };
    Inject<StoneOrderSignal2UI>()->AddListener(this, booked);
    Inject<StoneOrderListSignal2UI>()->AddListener(this, [booked](std::vector<OrderData> orders) {
        for (const OrderData& order : orders) booked(order.landscape_id, order.expire_time);
    });
}

void CenterMediator::RouteScenes() {
    On(SceneCollection, [this](SceneCollectionRequestData request) {
        if (SignedIn(ELoginMessage::Scene))
            Inject<SceneCollectionSignal2Cmd>()->Dispatch(request);
        else
            Events::Broadcast(SceneCollectionResponse, request.sceneId, request.isCollect);
    });
    Inject<SceneCollectionSignal2UI>()->AddListener(
        this, [](QString id, int state) { Events::Broadcast(SceneCollectionResponse, id, state); });

    On(OpenSceneDetail, [this](ScenePtr scene) { OpenScene(scene); });
    On(SceneDelete, [](ScenePtr scene) {
        Inject<SceneDeleteSignal2UI>()->Dispatch(scene);
        Report(Deed::Delete, *scene);
    });
    On(SceneTop, [](ScenePtr scene) {
        Inject<SceneTopSignal2UI>()->Dispatch(scene);
        Report(scene->_top_time ? Deed::PinToTop : Deed::Unpin, *scene);
    });
    On(OpenSceneFail, [](bool) { Inject<SceneQuitSignal2Cmd>()->Dispatch(); });
    Pass<BigImageSignal2Cmd>(OpenImageView);
    Pass<PlayVideoSignal2Cmd>(OpenVideoView);
}

void CenterMediator::OpenScene(const ScenePtr& scene) {
    if (const auto design = std::dynamic_pointer_cast<SceneSaved>(scene)) return OpenSavedDesign(*design);
    if (scene->_is_down == 1) {
        if (SignedIn(ELoginMessage::Scene)) Inject<SceneOpenSignal2Cmd>()->Dispatch(*scene);
        return;
    }
    // Scenes that are not downloaded can be previewed, even by guests.
    Inject<ScenePreviewSignal2Cmd>()->Dispatch(*scene, false);
    CountTap("预览场景按钮", "scenePreview_Bt", scene->id);
    Report(Deed::Look, *scene);
}

void CenterMediator::OpenSavedDesign(const SceneSaved& design) {
    auto found = SqlMgr::Instance().GetHouseSceneById(design._scene_id);
    if (!found || (found->_is_down != 1 && found->PackageUrl().isEmpty()))
        return void(TipsBox::CreatTipbox("该方案的场景已下架，无法打开！"));
    const auto scene = std::make_shared<TScene>(std::move(*found));
    scene->_usePage = design._usePage;
    if (scene->_is_down == 1) return Inject<SceneSavedOpenSignal2Cmd>()->Dispatch(*scene, design);
    TipsBox::CreatTipbox(
        "该场景资源包已被删除，请重新下载后才能打开该方案！", "资源丢失提示",
        [scene] {
            if (TipsBox::CheckNet())
                Events::Broadcast(ResourceDownloderRequest, net::DownloadType::Scene, RowPtr(scene));
        },
        [] {}, {}, "下载场景");
}

void CenterMediator::RouteShares() {
    On(ShareProductDetail, [this](TProduct product) {
        if (!_user->CheckShareInfo(EShareOrgin::Product, product)) return;
        CountTap("产品分享按钮", "stoneShare_Bt", product.id);
        Inject<ShowShareProductSignal2Cmd>()->Dispatch(product);
    });
    On(SceneShareOriginal, [this](ScenePtr scene) {
        if (!SignedIn(ELoginMessage::Scene)) return;
        CountTap("分享场景按钮", "shareScene_Bt", scene->id);
        if (_user->CheckShareInfo(EShareOrgin::SceneOriginal, *scene))
            Inject<SceneShareOriginalSignal2Cmd>()->Dispatch(*scene);
    });
    On(SceneShareSaved, [this](ScenePtr scene) {
        const auto design = std::dynamic_pointer_cast<SceneSaved>(scene);
        if (!design || !SignedIn(ELoginMessage::Scene)) return;
        if (_user->CheckShareInfo(EShareOrgin::SceneSaved, *design))
            Inject<SceneShareSavedSignal2Cmd>()->Dispatch(*design);
    });
    On(ShareSceneShareCase, [this](TSceneShareCase shared) {
        const std::vector cases{shared};
        if (_user->CheckShareInfo(EShareOrgin::SceneCase, cases)) Inject<ShowShareSceneSignal2Cmd>()->Dispatch(cases);
    });
    On(OpenSceneShareCase, [](TSceneShareCase shared) {
        if (shared.template_origin == 1) {
            ui::ViewManager::Instance().Open(ui::ScenePreviewViewUI(shared), true);
        } else if (const auto scene = SqlMgr::Instance().GetHouseSceneById(shared.sceneId)) {
            Inject<ScenePreviewSignal2Cmd>()->Dispatch(*scene, true);
        }
    });
    On(DeleteSceneShareCase,
       [](TSceneShareCase shared) { Inject<ShareCaseBatchDeleteSignal2Cmd>()->Dispatch({shared}); });
    Pass<ShareLogDeleteSignal2Cmd>(DeleteSceneShareLog);
    Pass<SaveShareLogqrSignal2Cmd>(SaveShareLogQr);
    Inject<UpdatShareInfoSignal2UI>()->AddListener(this, [this] { ShareAgain(); });
}

// Continues the share that had to wait for the data of the company.
void CenterMediator::ShareAgain() {
    const auto share = [this]<class... A>(Signal<A...>* signal) {
        if (const auto* data = std::any_cast<A...>(&_user->ShareData)) signal->Dispatch(*data);
    };
    switch (_user->ShareOrgin) {
        case EShareOrgin::SceneOriginal:
            return share(Inject<SceneShareOriginalSignal2Cmd>().Get());
        case EShareOrgin::SceneSaved:
            return share(Inject<SceneShareSavedSignal2Cmd>().Get());
        case EShareOrgin::SceneCase:
        case EShareOrgin::SceneBatch:
            return share(Inject<ShowShareSceneSignal2Cmd>().Get());
        case EShareOrgin::Product:
            return share(Inject<ShowShareProductSignal2Cmd>().Get());
        case EShareOrgin::SmallTool:
            return share(Inject<ShowShareSmallToolSignal2Cmd>().Get());
    }
}

void CenterMediator::RouteSession() {
    // The notice may come late and mean an earlier session. So the server is asked, and the user gets the notice only
    // if he must sign in again.
    On(UserLogoutByOther, [](QString notice) {
        if (!util::IsSignedIn()) return;
        net::endNotice = notice;
        Inject<HeartBeatSignal4Cmd>()->Dispatch();
    });
    Inject<LogoutSignal2UI>()->AddListener(this, [] { Inject<LogoutOtherSignal2Cmd>()->Dispatch(); });
    On(DeleteNotifyMessage, [](TNotify notice) {
        SqlMgr::Instance().DeleteRecord(notice);
        Inject<MineDeleteNotifySignal2UI>()->Dispatch();
    });
    On(NumberOfBuriedPoints, [](QString page, QString key, QString item) {
        PageState::actName = page;
        PageState::item_id = item;
        Inject<BuriedPointSignal2Cmd>()->Dispatch(true, key, int(QDateTime::currentSecsSinceEpoch()));
    });
}

void CenterMediator::StartClocks() {
    Repeat(this, 3600, 3600, [] {
        if (Util::NetAvailable() && util::IsSignedIn()) Inject<HeartBeatSignal4Cmd>()->Dispatch();
    });
    Repeat(this, 60, 60, [this] {
        _offline = Util::NetAvailable() ? 0 : _offline + 1;
        // Not while the user works in a room or tool, as he could not save his work below this page.
        if (_offline < 180 || account::OpenWork()) return;
        _offline = 0;
        ui::ViewManager::Instance().Open(ui::LoginNetErrorUI());
    });
}

}  // namespace home
