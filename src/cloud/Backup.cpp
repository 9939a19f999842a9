#include "cloud/Backup.h"

#include <QFileInfo>
#include <QSet>

#include "data/Beside.h"
#include "data/CustomizeMaking.h"
#include "data/Delete.h"
#include "data/SqlMgr.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "net/Http.h"
#include "net/Refusal.h"
#include "ui/TipsBox.h"
#include "ui/WaitingMask.h"
#include "util/FileUtil.h"
#include "util/Session.h"
#include "util/Util.h"
#include "util/ZipUtility.h"

using namespace engine;
using data::SqlMgr;
using models::CutomStoneUploadResponse;
using net::UploadReply;
using ui::TipsBox;
using util::FileUtil, util::PathIn, util::Util;

namespace cloud {

namespace {

// The product as it is now, if it may be sent: it must belong to the account that is signed in, and not be in the
// cloud.
std::optional<TCustomizeProduct> Sendable(const QString& id) {
    auto product = Inject<models::IUserModel>()->GetCustomizeProduct(id);
    const bool isOwn = product && !product->_owner.isEmpty() && product->_owner == util::Viewer();
    return isOwn && !product->_is_cloud ? product : std::nullopt;
}

// The archive of the product's files; empty when it cannot be made.
QByteArray Pack(const TCustomizeProduct& product) {
    const QString folder = PathIn(Util::CustomizeProductPath(), product.id);
    const data::CustomizeMaking making{product.type, product.info, product.sourceId, product.source,
                                       product._is_hollow};
    const bool byTool = product.type != 0 || !product.info.isEmpty();
    if (byTool && !FileUtil::SaveFile(PathIn(folder, QString::fromLatin1(making.kFile)), WriteJson(making).toUtf8()))
        return {};
    return util::ZipUtility::Pack(folder);
}

// Products that were sent without getting an answer: they may be in the cloud nevertheless.
QSet<QString>& Unanswered() {
    static QSet<QString> ids;
    return ids;
}

// Products that were deleted since the start. They must not come back from a list of the cloud's products that may be
// older. Not stored for the next run: by then another device may have backed them up again, and a product that comes
// back does less harm than one that is lost.
QSet<QString>& Deleted() {
    static QSet<QString> ids;
    return ids;
}

// Called after sending a product. If the user has deleted it here since, deletes it in the cloud, too, so that it does
// not come back.
void Recall(const QString& id) {
    auto& database = SqlMgr::Instance();
    bool isHere = true;
    Guard(&database, "own product", [&] { isHere = database.GetCustomizeProductById(id).has_value(); });
    if (isHere) return;
    Deleted() << id;
    // Told asks only once: later, another device may have backed it up again.
    net::Ask<net::Told<CustomStoneDeleteRequest>>(id);
}

void Store(const QString& id, const QString& archive) {
    Unanswered().remove(id);
    const int stored = SqlMgr::Instance().Execute(
        QStringLiteral("update TCustomizeProduct set _is_cloud = 1, download_zip = ? where id = ?"), {archive, id});
    if (stored <= 0) Recall(id);
}

// Deletes the products' files. With `all` also their rows; otherwise they stay in the lists as products in the cloud.
Task Forget(QObject* owner, QStringList ids, bool all) {
    const QString change =
        all ? QStringLiteral("delete from TCustomizeProduct where id = ?")
            : QStringLiteral("update TCustomizeProduct set _is_cloud = 1, _is_local = 0 where id = ?");
    const auto forget = [owner, change](QStringList some) {
        return data::ChangeOwn(owner, some, [change](const QStringList& few) {
            for (const QString& id : few) SqlMgr::Instance().Execute(change, {id});
        });
    };
    co_await data::Delete(owner, ids, forget, Util::CustomizeProductPath());
}

// The cloud no longer has these products: removes their marks, so that those on this device can be backed up again.
Task TakeMarks(QObject* owner, QStringList ids) {
    co_await data::ChangeOwn(owner, ids, [](const QStringList& few) {
        for (const QString& id : few) {
            SqlMgr::Instance().Execute(QStringLiteral("delete from TCustomizeProduct where id = ? and _is_local = 0"),
                                       {id});
            SqlMgr::Instance().Execute(QStringLiteral("update TCustomizeProduct set _is_cloud = 0 where id = ?"), {id});
        }
    });
}

// `all`: products that are only in the cloud. `lost`: those among them that should be here, but have lost their files.
struct Missing {
    QStringList all, lost;
};

// The entry of a product in the cloud's list; null when it is not there.
const TCustomizeProduct* Listed(const CutomStoneListResponse& list, const QString& id) {
    if (list.status != 1 || !list.data) return nullptr;
    const Products& products = list.data->list;
    const auto found =
        std::find_if(products.begin(), products.end(), [&id](const auto& product) { return product.id == id; });
    return found == products.end() ? nullptr : &*found;
}

// Whether the picture is larger than the free space in the cloud.
bool IsTooLarge(const TCustomizeProduct& product, const records::CloudStorage& storage) {
    return storage.total_size > 0 &&  // else the size is not known yet
           QFileInfo(PathIn(Util::CustomizeProductPath(), product.id, product.material_map)).size() >
               storage.total_size - storage.used_size;
}

Task Send(QObject*, QString id, net::IUploadTask::OnProgress onProgress, Async<UploadReply> result) {
    const util::Session session;  // another user who signs in meanwhile has his own cloud
    const Inject<models::IUserModel> model;
    const auto answer = std::make_shared<CutomStoneUploadResponse>();
    if (Unanswered().contains(id)) {
        const CutomStoneListResponse list = co_await AskCloud(net::Way::Asked);
        if (!session.Lasts()) co_return;
        if (list.IsError()) {
            answer->error = list.error, answer->errorCode = list.errorCode;
            co_return result.Finish(answer);
        }
        Unanswered().remove(id);
        if (const TCustomizeProduct* there = Listed(list, id)) {
            answer->status = 1;
            answer->data = model->ServerCloudStorage();
            answer->data->download_zip = there->download_zip;
            Store(id, answer->data->download_zip);
            co_return result.Finish(answer);
        }
    }
    const auto waiting = Sendable(id);
    if (!waiting) co_return;
    // Checked here first, as the server would refuse the product only after the whole upload.
    const auto storage = model->ServerCloudStorage();
    if (co_await OnWorker([=, product = *waiting] { return IsTooLarge(product, storage); })) {
        answer->status = models::CutomStoneUploadResponse::kFull;
        co_return result.Finish(answer);
    }
    const QByteArray archive = co_await OnWorker([product = *waiting] { return Pack(product); });
    // Another account may have signed in meanwhile, or the product may have been deleted.
    const auto product = Sendable(id);
    if (!product || archive.isEmpty()) co_return;
    const CutomStoneUploadData form{id,
                                    product->name,
                                    product->category,
                                    product->thumb,
                                    product->material_map,
                                    product->width,
                                    product->height,
                                    product->created_at,
                                    archive};
    *answer = co_await net::HttpUpload::Send<CutomStoneUploadRequest>(
        form, [onProgress, size = int(archive.size())](float progress) { onProgress(progress, size); });
    if (answer->IsError() || !session.Lasts()) Unanswered() << id;
    if (!session.Lasts()) co_return;
    if (net::Unanswered(*answer)) Recall(id);
    if (answer->status == 1 && answer->data)
        Store(id, answer->data->download_zip);
    else if (answer->status == 1)
        answer->status = 0;  // a success without its data does not count
    result.Finish(answer);
}

}  // namespace

Async<UploadReply> CutomStoneUploadTask::Request(OnProgress onProgress) {
    const Async<UploadReply> result;
    const Task sending = Send(&net::ResUploader::Instance(), _product.id, std::move(onProgress), result);
    // If the task ends without an answer, nothing was sent.
    sending.State()->OnDone([result] { result.Finish(std::make_shared<CutomStoneUploadResponse>()); });
    return result;
}

Task BackUp(QObject*, Products products) {
    const auto storage = Inject<models::IUserModel>()->ServerCloudStorage();
    const auto measuring = OnWorker([products, storage] {
        return std::any_of(products.begin(), products.end(),
                           [&](const auto& product) { return IsTooLarge(product, storage); });
    });
    if (co_await measuring) co_await AskCloud(net::Way::Asked);  // the user may have more space now
    for (const TCustomizeProduct& product : products)
        net::ResUploader::Instance().AddUploadTask(std::make_shared<CutomStoneUploadTask>(product));
}

Task CustomStoneUploadCmd::Run() {
    if (!Util::NetAvailable()) co_return;
    const int source = Arg<int>();
    Products products = _user->GetCustomizeProductLocalList();
    // Products that were in the cloud before have been deleted there, for example on another device. They are only sent
    // again when the user presses the button that backs up all.
    if (source != models::BackUpAll)
        std::erase_if(products, [](const auto& product) { return !product.download_zip.isEmpty(); });
    if (products.empty()) co_return;
    _user->CustomePictureSource = source;
    _user->CustomeUploadList = products;
    co_await BackUp(this, products);
}

Async<CutomStoneListResponse> AskCloud(net::Way way) {
    const auto request = net::Http::Send<CutomStoneListRequest>({}, way);
    request.Then(Context::First(), [](const CutomStoneListResponse& reply) {
        if (reply.status == 1 && reply.data && reply.data->storage_info)
            Inject<models::IUserModel>()->ServerCloudStorage = *reply.data->storage_info;
    });
    return request;
}

Task CustomStoneListCmd::Run() {
    const QString owner = util::Viewer();
    const util::Session session;
    if (!session.Lasts()) co_return;
    // Read before asking the server: so products that are backed up meanwhile keep their marks.
    const QStringList marked = co_await data::Beside([owner](data::Connection& connection) {
        return data::QueryIds(
            connection, QStringLiteral("select id from TCustomizeProduct where _is_cloud = 1 and _owner = ?"), {owner});
    });
    if (!session.Lasts()) co_return;  // a guest would be told that his session has ended
    CutomStoneListResponse reply = co_await AskCloud();
    if (!session.Lasts()) co_return;
    if (reply.status == 1 && reply.data) {
        QSet<QString> lost(marked.begin(), marked.end());
        std::erase_if(reply.data->list, [&lost](const TCustomizeProduct& product) { return lost.remove(product.id); });
        co_await TakeMarks(this, lost.values());
        std::span<TCustomizeProduct> fresh(reply.data->list);
        while (!fresh.empty()) {
            const size_t count = std::min<size_t>(50, fresh.size());
            Merge(fresh.first(count), owner);
            fresh = fresh.subspan(count);
            co_await NextFrame{};
        }
        if (!session.Lasts()) co_return;
    }
    _restore->Dispatch();  // the main menu may have been open already, and have asked too early
    const auto cloud = _user->ServerCloudStorage();
    // `total_size` is 0 while the size is not known.
    const bool isFull = cloud.total_size > 0 && cloud.used_size >= cloud.total_size;
    if (_user->AutoCloud() == 1 && !isFull) _backup->Dispatch(models::BackUpAfterSignIn);
}

void CustomStoneListCmd::Merge(std::span<TCustomizeProduct> products, const QString& owner) {
    auto& database = SqlMgr::Instance();
    data::Transaction all(database.Connection());
    for (TCustomizeProduct& product : products) {
        if (!util::IsFileName(product.id)) continue;
        const auto here = database.GetCustomizeProductById(product.id);
        if (here && (here->_owner != owner || here->_is_cloud)) continue;
        if (here) {
            Store(product.id, product.download_zip);
            continue;
        }
        if (Deleted().contains(product.id)) continue;
        product._is_cloud = true;
        product._is_local = false;
        product._owner = owner;
        database.InsertOrReplace(product);
    }
    all.Commit();
}

Task CustomStoneDownloadCmd::Run() {
    if (!Util::NetAvailable()) co_return;
    const auto looking =
        data::Beside([owner = util::Viewer(), folder = Util::CustomizeProductPath()](data::Connection& connection) {
            Missing missing;
            const auto products = connection.Query<TCustomizeProduct>(
                QStringLiteral("select id, material_map, _is_local from TCustomizeProduct "
                               "where property = 0 and _is_cloud = 1 and _owner = ?"),
                {owner});
            for (const TCustomizeProduct& product : products) {
                if (product._is_local && QFile::exists(PathIn(folder, product.id, product.material_map))) continue;
                missing.all << product.id;
                if (product._is_local) missing.lost << product.id;
            }
            return missing;
        });
    const Missing missing = co_await looking;
    if (missing.all.isEmpty()) co_return net::TellArrival(net::DownloadType::CustomStone, {}, net::Arrival::Here);
    co_await Forget(this, missing.lost, false);
    int queued = 0;
    for (const QString& id : missing.all) {
        const auto product = SqlMgr::Instance().GetCustomizeProductById(id);
        if (!product || product->_is_local) continue;  // it was deleted or downloaded meanwhile
        net::ProductDownloader::Instance().AddDownloadTask(std::make_shared<net::CustomStoneDownloadTask>(*product),
                                                           true);
        if (++queued % net::kInAFrame == 0) co_await NextFrame{};
    }
}

Task CustomStoneDeleteCmd::Run() {
    const int mode = Arg<int>();
    const Products products = mode == SeveralEverywhere ? Arg<Products>() : Products{Arg<TCustomizeProduct>()};
    const util::Session session;
    QStringList here;
    Products there;
    for (const TCustomizeProduct& product : products) {
        // Products that are only on this device can be deleted without the server. A backup may have ended since the
        // user chose the product.
        const auto now = _user->GetCustomizeProduct(product.id);
        if (mode >= Everywhere && now.value_or(product)._is_cloud)
            there.push_back(product);
        else
            here << product.id;
    }
    co_await Forget(this, here, mode != FilesHere);
    for (const QString& id : here) {
        if (mode >= Everywhere && session.Lasts() && Unanswered().contains(id)) Recall(id);
    }
    if (!there.empty()) co_await DeleteInCloud(there, session);
    Inject<CustomizeStoneDeleteSignal2UI>()->Dispatch();
}

// Deletes a few at a time: of thousands, the last requests would time out while they wait for a connection.
Task CustomStoneDeleteCmd::DeleteInCloud(Products products, util::Session session) {
    constexpr size_t kAtOnce = 5, kShownAtOnce = 100;  // the pages are updated after this many products
    const QPointer<QQuickItem> mask = ui::CoverUntilAnswer(this, QStringLiteral("正在删除…"));
    std::optional<CutomStoneListResponse> list;  // asked for only once, even when many are refused
    qint64 used = std::numeric_limits<qint64>::max();
    bool goesOn = true;  // until the server no longer answers: then it would not answer the other requests either
    for (size_t begin = 0; begin < products.size() && goesOn; begin += kAtOnce) {
        const auto few = std::span(products).subspan(begin, std::min(kAtOnce, products.size() - begin));
        std::vector<Async<CutomStoneUploadResponse>> answers;
        for (const TCustomizeProduct& product : few) answers.push_back(net::Ask<CustomStoneDeleteRequest>(product.id));
        for (size_t i = 0; i < few.size(); ++i) {
            const CutomStoneUploadResponse reply = co_await answers[i];
            bool gone = reply.status == 1 && reply.data;
            // The size falls with each, but the answers may come in any order.
            if (gone && reply.data->used_size < used) {
                used = reply.data->used_size;
                _user->ServerCloudStorage = *reply.data;
            }
            if (session.IsOver()) {
                gone = true;  // as the user wished; if the cloud still has it, it comes back when he signs in
            } else if (!gone && !reply.IsError()) {
                // Another device may have deleted the product, or an answer may have got lost.
                if (!list) list = co_await AskCloud(net::Way::Asked);
                gone = list->status == 1 && list->data && !Listed(*list, few[i].id);
            }
            if (gone)
                _user->DeleteCustomizeProduct(few[i], true);
            else if (InService(mask) && !reply.SessionEnded())
                TipsBox::CreatTipbox(reply.message, QStringLiteral("石材删除"));
            goesOn = goesOn && !reply.IsError() && !session.IsOver();
        }
        if ((begin + kAtOnce) % kShownAtOnce == 0) Inject<CustomizeStoneDeleteSignal2UI>()->Dispatch();
    }
    ui::Uncover(mask);
}

void BindBackup(Context& context) {
    context.BindCommands<models::CustomizeStoneUploadSignal2Cmd, CustomStoneUploadCmd>();
    context.BindCommands<models::CustomizeStoneDownloadSignal2Cmd, CustomStoneDownloadCmd>();
    context.BindCommands<CustomizeStoneDeleteSignal2Cmd, CustomStoneDeleteCmd>();
    context.BindCommands<CustomizeMultipleStoneDeleteSognal12Cmd, CustomStoneDeleteCmd>();
}

}  // namespace cloud
