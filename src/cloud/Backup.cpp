#include "cloud/Backup.h"

#include <QFileInfo>

#include "data/CustomizeMaking.h"
#include "data/SqlMgr.h"
#include "engine/core/Worker.h"
#include "net/Downloaders.h"
#include "net/Http.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/Util.h"
#include "util/ZipUtility.h"

using namespace engine;
using data::SqlMgr;
using models::CutomStoneUploadResponse;
using net::UploadReply;
using ui::TipsBox, ui::TipsBoxType;
using util::FileUtil, util::PathIn, util::Util;

namespace cloud {

namespace {

// The row as it is now, when the account that is signed in may send it. Whose session it is comes a moment after its key.
std::optional<TCustomizeProduct> Sendable(const QString& id) {
    const Inject<models::IUserModel> model;
    const records::UserInfo user = model->LocalUserInfo();
    auto product = model->GetCustomizeProduct(id);
    const bool own = product && !user.AuthKey.isEmpty() && user.UserId != u"0" && product->_owner == user.Account;
    return own && !product->_is_cloud ? product : std::nullopt;
}

// Empty when there is nothing to send.
QByteArray Pack(const TCustomizeProduct& product) {
    const QString folder = PathIn(Util::CustomizeProductPath(), product.id);
    const data::CustomizeMaking making{product.type, product.info, product.sourceId, product.source, product._is_hollow};
    const bool byTool = product.type != 0 || !product.info.isEmpty();
    if (byTool && !FileUtil::SaveFile(PathIn(folder, QString::fromLatin1(making.kFile)), WriteJson(making).toUtf8())) return {};
    return util::ZipUtility::Pack(folder);
}

void Store(const QString& id, const CutomStoneUploadResponse& reply) {
    auto& database = SqlMgr::Instance();
    const int stored =
        database.Execute(QStringLiteral("update TCustomizeProduct set _is_cloud = 1, download_zip = ? where id = ?"),
                         {reply.data->download_zip, id});
    if (stored > 0) return;
    // Deleted while it was on its way: it shall not come back from there.
    Guard(&database, "own product", [&] {
        if (!database.GetCustomizeProductById(id)) Inject<CustomStoneDeleteService>()->Request(id);
    });
}

bool Has(const Products& products, const QString& id) {
    return std::any_of(products.begin(), products.end(), [&id](const TCustomizeProduct& product) { return product.id == id; });
}

UploadReply Refused() { return std::make_shared<CutomStoneUploadResponse>(); }

}  // namespace

Async<UploadReply> CutomStoneUploadTask::Request(OnProgress onProgress) {
    const Async<UploadReply> result;
    const QString id = _product.id;
    const auto product = Sendable(id);
    if (!product) {
        result.Finish(Refused());
        return result;
    }
    const auto packing = OnWorker([product = *product] { return Pack(product); });
    packing.Then([result, id, onProgress](const QByteArray& archive) {
        // Another account may have signed in meanwhile, or the product may have gone.
        const auto product = Sendable(id);
        if (!product || archive.isEmpty()) return result.Finish(Refused());
        CutomStoneUploadData form{id, product->name, product->category, product->thumb, product->material_map,
                                  product->width, product->height, product->created_at, archive};
        const int size = int(archive.size());
        const auto sending = net::HttpUpload::Send<CutomStoneUploadRequest>(
            form, [onProgress, size](float progress) { onProgress(progress, size); });
        sending.Then([result, id](const CutomStoneUploadResponse& reply) {
            auto answer = std::make_shared<CutomStoneUploadResponse>(reply);
            if (reply.status == 1 && reply.data) Store(id, reply);
            else if (reply.status == 1) answer->status = 0;  // a success without its result is none
            result.Finish(answer);
        });
    });
    return result;
}

void BackUp(const TCustomizeProduct& product) {
    net::ResUploader::Instance().AddUploadTask(std::make_shared<CutomStoneUploadTask>(product));
}

void CustomStoneUploadCmd::Execute() {
    if (!Util::NetAvailable()) return;
    const Products products = _user->GetCustomizeProductLocalList();
    if (products.empty()) return;
    _user->CustomePictureSource = Arg<int>();
    _user->CustomeUploadList = products;
    if (!HasRoom(products)) {
        TipsBox::CreatMessage(TipsBoxType::UPLOAD_CLOUDCAPACITY);
        _user->AutoCloud = 0;
    }
    for (const TCustomizeProduct& product : products) BackUp(product);  // the server has the last word
}

bool CustomStoneUploadCmd::HasRoom(const Products& products) {
    const auto storage = _user->ServerCloudStorage();
    if (storage.total_size == 0) return true;  // not known yet
    const qint64 free = storage.total_size - storage.used_size;
    return std::all_of(products.begin(), products.end(), [free](const TCustomizeProduct& product) {
        return QFileInfo(PathIn(Util::CustomizeProductPath(), product.id, product.material_map)).size() <= free;
    });
}

Task CustomStoneListCmd::Run() {
    const QString owner = _user->LocalUserInfo().Account;
    const auto request = _service->Request();
    const CutomStoneListResponse reply = co_await request;
    if (reply.status != 1 || !reply.data) co_return;
    int count = 0;
    for (const TCustomizeProduct& product : reply.data->list) {
        Merge(product, owner);
        if (++count % 20 == 0) co_await NextFrame{};
    }
    if (reply.data->storage_info) _user->ServerCloudStorage = *reply.data->storage_info;
    _restore->Dispatch();  // the main menu may be open already, and has asked too early
}

void CustomStoneListCmd::Merge(TCustomizeProduct product, const QString& owner) {
    if (!util::IsFileName(product.id)) return;
    auto& database = SqlMgr::Instance();
    const auto here = database.GetCustomizeProductById(product.id);
    if (here && (here->_owner != owner || here->_is_cloud)) return;
    if (here) {
        database.Execute(QStringLiteral("update TCustomizeProduct set _is_cloud = 1, download_zip = ? where id = ?"),
                         {product.download_zip, product.id});
        return;
    }
    product._is_cloud = true;
    product._is_local = false;
    product._owner = owner;
    database.InsertOrReplace(product);
}

void CustomStoneDownloadCmd::Execute() {
    if (!Util::NetAvailable()) return;
    // What has lost its files here comes, too.
    for (const TCustomizeProduct& product : _user->GetCustomizeProductLocalAllList()) {
        const bool isHere = QFile::exists(PathIn(Util::CustomizeProductPath(), product.id, product.material_map));
        if (product._is_cloud && !isHere) _user->DeleteCustomizeProduct(product, false);
    }
    const Products products = _user->GetCustomizeProductCloudList();
    if (products.empty()) return Inject<models::CustomizeStoneDownloadSignal2UI>()->Dispatch(2);
    for (const TCustomizeProduct& product : products) {
        net::ProductDownloader::Instance().AddDownloadTask(std::make_shared<net::CustomStoneDownloadTask>(product), true);
    }
}

Task CustomStoneDeleteCmd::Run() {
    const int mode = Arg<int>();
    const Products products = mode == 4 ? Arg<Products>() : Products{Arg<TCustomizeProduct>()};
    std::vector<std::pair<TCustomizeProduct, Async<CutomStoneUploadResponse>>> asked;
    for (const TCustomizeProduct& product : products) {
        // What is on this device alone needs no server. A backup may have ended since the user chose it.
        const auto now = _user->GetCustomizeProduct(product.id);
        if (mode >= 3 && now && now->_is_cloud) asked.emplace_back(product, _service->Request(product.id));
        else _user->DeleteCustomizeProduct(product, mode != 2);
    }
    for (const auto& [product, answer] : asked) {
        const CutomStoneUploadResponse reply = co_await answer;
        if (reply.status == 1 && reply.data) _user->ServerCloudStorage = *reply.data;
        bool gone = reply.status == 1 && reply.data;
        if (!gone && !reply.IsError()) {
            // Another device may have deleted it, or an answer got lost.
            const auto listing = _list->Request();
            const CutomStoneListResponse list = co_await listing;
            gone = list.status == 1 && list.data && !Has(list.data->list, product.id);
        }
        if (gone) _user->DeleteCustomizeProduct(product, true);
        else if (!reply.SessionEnded()) TipsBox::CreatTipbox(reply.message, QStringLiteral("石材删除"));
    }
    Inject<CustomizeStoneDeleteSignal2UI>()->Dispatch();
}

void BindBackup(Context& context) {
    context.BindCommands<models::CustomizeStoneUploadSignal2Cmd, CustomStoneUploadCmd>();
    context.BindCommands<models::CustomizeStoneDownloadSignal2Cmd, CustomStoneDownloadCmd>();
    context.BindCommands<CustomizeStoneDeleteSignal2Cmd, CustomStoneDeleteCmd>();
    context.BindCommands<CustomizeMultipleStoneDeleteSognal12Cmd, CustomStoneDeleteCmd>();
}

}  // namespace cloud
