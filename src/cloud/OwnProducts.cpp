#include "cloud/OwnProducts.h"

#include <QBuffer>
#include <QPainter>
#include <QScopeGuard>

#include "cloud/Backup.h"
#include "data/Category.h"
#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "engine/platform/Album.h"
#include "engine/scene/Texture.h"
#include "models/ViewerSignals.h"
#include "records/BigImageData.h"
#include "ui/Failure.h"
#include "ui/PhotoForm.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/AnalyticsMgr.h"
#include "util/AppConst.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/TimeUtil.h"
#include "util/Util.h"

using namespace engine;
using data::SqlMgr, data::TCustomizeCategory;
using records::StoneAddData;
using ui::TipsBox;
using util::AnalyticsMgr, util::AppConst, util::FileUtil, util::PathIn, util::Util;

namespace cloud {

namespace {

const QString kTitle = QStringLiteral("自定义产品"), kNoRoom = QStringLiteral("产品没有保存，请检查设备的存储空间");

// The category that the user has chosen, or a new one with the name that he has typed.
TCustomizeCategory CategoryOf(const StoneAddData& photo) {
    const auto known = SqlMgr::Instance().GetCustomizeCategories(util::Viewer());
    const QString name = photo.category.trimmed();
    const auto find = [&known](const QString& id, const QString& name) {
        return std::find_if(known.begin(), known.end(),
                            [&](const TCustomizeCategory& entry) { return entry.id == id || entry.name == name; });
    };
    auto found = find(photo.category_id, name);
    if (found == known.end() && name.isEmpty()) found = find(data::kMarble, {});
    if (found != known.end()) return *found;
    if (name.isEmpty()) return {};
    const TCustomizeCategory made(FileUtil::GenerateGuid(), name);
    SqlMgr::Instance().InsertOrReplace(made);
    return made;
}

TCustomizeProduct ProductOf(const StoneAddData& photo) {
    const TCustomizeCategory category = CategoryOf(photo);
    TCustomizeProduct product = data::CreateCustomizeProduct();
    product.name = photo.name;
    product.width = photo.width.toInt();
    product.height = photo.height.toInt();
    product.category = category.name;
    product._category_id = category.id;
    product._owner = util::Author();  // stored now, as the user may have signed out when the picture is written
    return product;
}

// Reports the place from which the user added products.
void Report(int source) {
    const std::map<int, std::pair<const char*, const char*>> places{
        {models::FromOwnCentre, {"个人中心", "通过云管理空间上传产品的次数"}},
        {models::FromTools, {"小工具", "通过小工具上传的产品次数"}},
        {models::FromLibrary, {"材质库板块", "通过材质库上传的产品次数"}}};
    const auto place = places.find(source);
    if (place == places.end()) return;
    AnalyticsMgr::TrackEventWithParameters(place->second.first, place->second.second, {{"产品数", 1}});
}

// Saves a picture of a slab beside its mirror image, like two slabs that were cut from one block. Null when it could
// not be saved in the album.
TexturePtr SaveMirrored(const QByteArray& photo) {
    const QImage half = DecodeImage(photo, {2048, 2048});
    if (half.isNull()) return nullptr;
    QImage both(half.width() * 2, half.height(), QImage::Format_RGB32);
    QPainter painter(&both);
    painter.drawImage(0, 0, half);
    painter.drawImage(half.width(), 0, half.mirrored(true, false));
    painter.end();
    const QString file = Util::GetAlbumPath() + FileUtil::GenerateGuid() + QStringLiteral(".jpg");
    QBuffer bytes;
    const bool saved = both.save(&bytes, "JPG", 90) && FileUtil::SaveFile(file, bytes.data()) && Album::Save(file);
    FileUtil::DeleteFile(file);
    return saved ? std::make_shared<Texture>(both) : nullptr;
}

}  // namespace

std::vector<records::CustType> ProductTypes() {
    std::vector<records::CustType> types;
    for (const TCustomizeCategory& category : SqlMgr::Instance().GetCustomizeCategories(util::Viewer()))
        types.push_back({category.id, category.name, category.sort});
    return types;
}

int NextNumber() {
    const QString name = QStringLiteral("产品");
    int last = 0;
    for (const TCustomizeProduct& product : Inject<models::IUserModel>()->GetCustomizeProductAllList()) {
        if (product.name.startsWith(name)) last = std::max(last, QStringView(product.name).mid(name.size()).toInt());
    }
    return last + 1;
}

void CustomStoneAddOpenCmd::Execute() {
    const int source = Arg<int>();
    const bool makes = source == models::FromOwnCentre || source == models::FromTools || source == models::FromLibrary;
    // Guests do not see products of their own, and so cannot make any.
    if (makes && !_user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone)) return;
    _user->CustomePictureSource = source;
    if (!CustomStonePhotoCmd::IsRunning()) FileUtil::DeleteDirectoryAndFiles(Util::MultiAlbumPath());
    if (makes) Hold(PickPhotos());
    if (source == models::MirrorPhoto) Hold(Mirror());
}

Task CustomStoneAddOpenCmd::PickPhotos() {
    const Async<bool> added;
    const auto take = [added](const StoneAddData& photo) {
        AddPhoto(photo);
        added.Finish(true);
    };
    const auto picking =
        ui::OpenMultiplePhotonAlbum(Util::MultiAlbumPath(), kMostPhotos, ProductTypes(), take, NextNumber());
    if (!co_await picking) TipsBox::CreatTipbox(QStringLiteral("请选择图片资源"), kTitle);
    if (!added.Done() || _user->CustomePictureSource != models::FromTools || AppConst::KnowAddProduct() != 0) co_return;
    TipsBox::CreatKnowTipbox(
        QStringLiteral("可在场景内右侧材质库“我的产品”中查看并应用到场景中完成铺贴展示"),
        QStringLiteral("已添加到我的产品！"), [] {}, [] { AppConst::KnowAddProduct = 1; });
}

void AddPhoto(const StoneAddData& photo) {
    Inject<CustomizeStonePhotoSignal2Cmd>()->Dispatch(photo);
}

Task CustomStonePhotoCmd::Run() {
    ++_running;
    const auto end = qScopeGuard([] { --_running; });
    const auto photo = Arg<StoneAddData>();
    const TCustomizeProduct product = ProductOf(photo);
    const Saved saved = co_await OnWorker([product, file = PathIn(Util::MultiAlbumPath(), photo.picture)] {
        const Saved saved = SavePhoto(product, file);
        FileUtil::DeleteFile(file);  // the picked file is only a copy
        return saved;
    });
    if (saved != Saved::Yes) {
        TipsBox::CreatTipbox(saved == Saved::No ? kNoRoom : QStringLiteral("图片无法读取，没有添加"), kTitle);
        co_return Fail();
    }
    _user->CustomeUploadList = {product};
    Inject<CustomizeStoneAddSignal2Cmd>()->Dispatch(Products{product});
    Report(_user->CustomePictureSource);
}

Task CustomStoneAddOpenCmd::Mirror() {
    const QStringList photos = co_await Album::Take(Util::MultiAlbumPath());
    if (photos.isEmpty()) co_return;
    QQuickItem* mask = ui::CoverIfLong(this, QStringLiteral("正在保存…"));
    // Read at once, as the next photo takes the place of this file.
    const auto saving = OnWorker([photo = FileUtil::ReadByte(photos.front())] { return SaveMirrored(photo); });
    const TexturePtr made = co_await saving;
    Destroy(mask);
    if (made) {
        Events::Broadcast(models::OpenImageView, records::BigImageData{made});
        ui::Tips::Create(ui::TipsType::MESSAGE_HINT, QStringLiteral("图片已保存至相册"));
    } else {
        ui::Failure::Album();
    }
}

Task CustomStoneAddCmd::Run() {
    Products products = Arg<Products>();
    if (products.empty()) {
        TipsBox::CreatTipbox(QStringLiteral("没有产品信息"), kTitle);
        co_return;
    }
    const QString owner = util::Author();
    const int now = int(util::TimeUtil::GetTimeStamp(true));  // the same for all, as the lists are sorted by it
    Products stored;
    for (TCustomizeProduct& product : products) {
        product._is_cloud = false;
        product.created_at = now;
        if (product._owner.isEmpty()) product._owner = owner;
        if (Store(product)) stored.push_back(product);
        co_await NextFrame{};
    }
    if (stored.size() == products.size())
        Tell();
    else
        TipsBox::CreatTipbox(kNoRoom, kTitle);
    if (stored.empty()) co_return Fail();
    Inject<CustomizeStoneAddSignal2UI>()->Dispatch();
    Inject<models::AddCustomizeProductSignal>()->Dispatch(stored.back());
    if (_user->AutoCloud() != 1) co_return;
    co_await BackUp(this, stored);
}

bool CustomStoneAddCmd::Store(const TCustomizeProduct& product) {
    const bool stored = Guard(this, "own product", [&] { SqlMgr::Instance().InsertOrReplace(product); });
    if (!stored) FileUtil::DeleteDirectoryAndFiles(PathIn(Util::CustomizeProductPath(), product.id));
    return stored;
}

void CustomStoneAddCmd::Tell() {
    ui::Tips::Saved();
    if (_user->CustomePictureSource == models::FromLibrary)
        AnalyticsMgr::TrackEventWithLabel("材质库板块", "成功在材质库内上传产品");
}

}  // namespace cloud
