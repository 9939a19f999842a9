#include "house/home/Commands.h"

#include "data/SqlMgr.h"
#include "engine/platform/Album.h"
#include "engine/scene/CameraView.h"
#include "engine/scene/World.h"
#include "engine/ui/Stage.h"
#include "house/rooms/HouseScene.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/DiySignals.h"
#include "models/UserModel.h"
#include "models/WayBack.h"
#include "scene/core/KeepPictures.h"
#include "scene/core/Missing.h"
#include "scene/core/SceneMgr.h"
#include "ui/Saved.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using data::THouseDesign;
using engine::Task, engine::World;
using scene::SceneMgr;
using ui::TipsBox;
using util::FileUtil, util::Util;

namespace house {

namespace {

const QString kHouse = QStringLiteral("DIY"), kPhoto = QStringLiteral("DiyImage");
constexpr QSize kPicture(2048, 1536), kThumb(400, 300);

QString Folder(const char* name) {
    return Util::GetDirectory(QString::fromLatin1(name), QStringLiteral("Texture"));
}

void Close() {
    SceneMgr& manager = SceneMgr::Instance();
    manager.Clear();
    if (manager.screen) engine::Destroy(manager.screen);
    for (const QString& scene : {kHouse, kPhoto}) World::Instance().Unload(scene);
}

}  // namespace

void DiyOpenCmd::Execute() {
    const World& world = World::Instance();
    const bool isHouse = Arg<QString>() == models::kHouseDesigner;
    if (world.FindScene(kHouse) && !isHouse) {  // opened from a brand that the user found in the library
        models::AskToLeaveRoom([] {
            Close();
            engine::Inject<models::DiyOpenSignal2Cmd>()->Dispatch(models::kPhotoOfRoom);
        });
        return;
    }
    static QPointer<DiyOpenCmd> running;
    if (running || world.FindScene(kHouse) || world.FindScene(kPhoto)) return Fail();
    running = this;
    Hold(Run(isHouse));
}

Task DiyOpenCmd::Run(bool isHouse) {
    const QString name = isHouse ? kHouse : kPhoto;
    const auto load = World::Instance().Load(name);
    engine::Scene* scene = co_await load->done;
    if (!scene) co_return Fail();
    World::Instance().SetActiveScene(name);
    if (isHouse) HouseScene::Instance()->Open({});
    SceneMgr::Instance().screen = new engine::SceneScreen(engine::Stage::Current()->SceneLayer());
    auto& views = ui::ViewManager::Instance();
    QObject* page = isHouse ? views.Open(ui::DiyHomeViewUI()) : views.Open(ui::DownloadEnterpriseProductUI());
    // Also when the user leaves the page in another way, such as by signing out, no house stays behind.
    if (page) QObject::connect(page, &QObject::destroyed, scene, [] { Close(); });
}

void DesginOpenCmd::Execute() {
    HouseScene* house = HouseScene::Instance();
    if (!house) return;
    if (Arg<DesignsOperate>() == DesignsOperate::New) {
        // The session of the previous user may have ended while the designer was open, and another user may work here
        // now.
        const engine::Inject<models::IUserModel> user;
        if (user->CheckPower(records::EPowerType::Register, records::ELoginMessage::Scene)) house->Reset();
        return;
    }
    const auto design = engine::ParseJson<records::DesignDM>(Arg<THouseDesign>().info);
    if (!design) {
        TipsBox::CreatTipbox(QStringLiteral("户型数据不存在"));
        return;
    }
    const auto open = [design, name = Arg<THouseDesign>().name] {
        HouseScene* house = HouseScene::Instance();
        if (!house) return;
        house->Open(*design);
        SceneMgr::Instance().designName = name;
    };
    if (!house->IsUnsaved()) return open();
    TipsBox::CreatTipbox(QStringLiteral("当前户型尚未保存，打开其他方案后将无法找回。"),
                         QStringLiteral("要打开方案吗？"), open, [] {});
}

void ViewSwitchCmd::Execute() {
    const auto view = Arg<ViewMode>();
    if (view == ViewMode::Fps) return;  // the walk is not offered to the user yet
    if (HouseScene* house = HouseScene::Instance()) house->ViewSwitch(view);
}

void DiyCaseQuitCmd::Execute() {
    const auto leave = [] {
        engine::Inject<models::EnterHomePageSignal4Cmd>()->Dispatch(engine::Inject<models::IUserModel>()->CurMenu);
    };
    const QString question = QStringLiteral("确定退出?");
    HouseScene* house = HouseScene::Instance();
    if (house && house->IsUnsaved())
        TipsBox::CreatTipbox(QStringLiteral("当前户型尚未保存，退出后将无法找回。"), question, leave, [] {});
    else
        TipsBox::CreatTipbox(question, {}, leave, [] {});
}

Task DiyCaseSaveCmd::Run() {
    const auto unasked = Arg<models::WorkSaved>();
    const QString name = unasked ? SceneMgr::Instance().OfferedName(kFirstPlan) : Arg<QString>();
    const bool isDesign = name != kAlbumPicture;
    if (isDesign && !unasked && !co_await scene::MaySave()) co_return;
    if (!HouseScene::Instance() || (unasked && !HouseScene::Instance()->IsUnsaved())) co_return;
    Cover(QStringLiteral("正在保存…"));  // so that the user changes nothing between the design and its picture
    co_await Settle(this);
    HouseScene* house = HouseScene::Instance();
    if (!house) co_return;
    house->Editor().HideCursor();
    records::DesignDM record = house->GetDesignDM();
    const QPointer<engine::Node> eye = house->Overlook();
    const QImage picture = co_await engine::Capture(engine::GetComponent<engine::Camera>(eye), kPicture);
    if (eye) engine::Destroy(eye);
    if (isDesign) {
        co_await SaveDesign(name, std::move(record), picture);
        co_return;
    }
    const QString file = Util::PicturesPath() + FileUtil::GenerateGuid() + QStringLiteral(".jpg");
    const bool isThere = co_await Save(picture, file, kPicture) && engine::Album::Save(file);
    End(isThere ? QStringLiteral("图片已保存至相册") : QStringLiteral("保持图片失败"), isThere);
}

Task DiyCaseSaveCmd::SaveDesign(QString name, records::DesignDM record, QImage picture) {
    THouseDesign design;
    design.id = FileUtil::GenerateGuid();
    design.name = name;
    design._owner = util::Author();
    design.created_at = int(util::TimeUtil::GetTimeStamp(true));
    design.images = design.id + QStringLiteral(".jpg");
    const records::DesignDM shown = record;
    const auto keeping = scene::MakeCopies(scene::KeepPictures(
        record.info, {Util::ProductPath(), Util::CustomizeProductPath()}, Util::SavePaiBanAndWaterJetProductsPath()));
    design.info = engine::WriteJson(record);
    const bool areKept = co_await keeping;

    const auto saved = Save(picture, Folder("SaveHousePic") + design.images, kPicture),
               small = Save(picture, Folder("SaveHouseDirectory") + design.images, kThumb);
    const bool isThere = co_await saved, isSmallThere = co_await small;
    if (!areKept || !isThere || !isSmallThere) {
        End(QStringLiteral("保持图片失败"), false);
        co_return;
    }
    const bool isKept = engine::Guard(this, "house", [&] { data::SqlMgr::Instance().InsertOrReplace(design); });
    if (HouseScene* house = HouseScene::Instance(); house && isKept) {
        house->SetSaved(shown);
        SceneMgr::Instance().designName = name;
    }
    End(isKept ? ui::SavedMessage(QStringLiteral("保存方案成功"))
               : QStringLiteral("方案保存失败，请检查设备的存储空间"),
        isKept);
}

void DiyCaseSaveCmd::End(const QString& message, bool isSaved) {
    Uncover();
    const auto unasked = Arg<models::WorkSaved>();
    if (unasked) *unasked = isSaved;
    if (!unasked || !isSaved) TipsBox::CreatTipbox(message);
}

}  // namespace house
