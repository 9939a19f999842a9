/*
 * Connects events about downloads, uploads and brands to the queues, commands and tasks that carry
 * them out. The Route methods just add listeners, so the work starts later, when an event arrives.
 * Packages that fail are gathered in _failed, kind by kind, and TellFailure empties the entry once
 * nothing of that kind is awaited. Uploads share _user->CustomeUploadList in the same way:
 * EndOfUpload takes out one product at a time and speaks to the user when the list is empty.
 */
#include "data/SqlMgr.h"
#include "home/CenterMediator.h"
#include "models/AccountSignals.h"
#include "models/AddProducts.h"
#include "models/CutomStoneUploadResponse.h"
#include "models/OwnStoneSignals.h"
#include "models/Reports.h"
#include "models/StoneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "net/Refusal.h"
#include "net/ResUploader.h"
#include "net/StonePackages.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "util/EventTracker.h"

// The part of the event router for downloads, uploads and the catalogues of brands.

using namespace data;
using namespace engine;
using namespace models;
using namespace net;
using namespace records;
using ui::TipsBox, ui::TipsBoxType;

namespace home {

constexpr int kNamed = 3;  // up to this number, failed packages are listed by name

void CenterMediator::RouteDownloads() {
    const auto follow = [] {
        SceneDownloader::Instance().FollowAccount();
        ProductDownloader::Instance().FollowAccount();
    };
    Inject<AccountRowsSignal2UI>()->AddListener(this, follow);
    // After a sign-in, what this account had asked for comes back first. The rest of the catalogue is queued later, and
    // leaves out what is on its way.
    Inject<LoginInitFinishSignal2UI>()->AddListener(this, follow);
    On(ResourceDownloderRequest, [this](DownloadType type, RowPtr row) { Download(type, row); });
    // Pave and WaveGuide share a word for the user but have separate entries in _failed, so each
    // can give its own message.
    for (const auto& [kind, name] : {std::pair(DownloadType::Scene, "场景"),
                                     {DownloadType::Product, "石材"},
                                     {DownloadType::Ar, "AR模板"},
                                     {DownloadType::Pave, "方案"},
                                     {DownloadType::WaveGuide, "方案"}}) {
        // The listener outlives this loop, so it keeps its own copies of kind and name.
        Follow(this, kind, [this, kind = kind, name = name](const QStringList& ids, Arrival now) {
            // Stored before the check below, so that the last package to end is part of the
            // message if it failed too. Example: a fails while b is awaited, and nothing is shown;
            // when b ends, the message covers a, and b as well if it failed.
            if (now == Arrival::Failed) _failed[kind] << ids;
            if (now != Arrival::Waiting && _failed.contains(kind) && !IsAnyAwaited(kind)) TellFailure(kind, name);
        });
    }
}

void CenterMediator::Download(DownloadType type, const RowPtr& row) {
    // Tested before the sign-in, so that a type which is not handled here does not ask the user to
    // sign in.
    if (type != DownloadType::Scene && type != DownloadType::Product && type != DownloadType::Ar) return;
    if (!SignedIn(type == DownloadType::Scene ? ELoginMessage::Scene : ELoginMessage::Normal)) return;
    // From here on the class of the row decides, not the type. A null row matches none of the
    // three casts and does nothing.
    if (const auto scene = std::dynamic_pointer_cast<TScene>(row)) {
        auto& queue = SceneDownloader::Instance();
        // A scene that the queue already knows is resumed. It gets no second task and is not
        // reported again.
        if (queue.HasDownloadState(type, scene->id)) return queue.Play(type, scene->id);
        queue.AddDownloadTask(std::make_shared<SceneDownloadTask>(*scene));
        return Report(Deed::Download, *scene);
    }
    if (const auto product = std::dynamic_pointer_cast<TProduct>(row)) {
        FetchStones(this, {product->id}, Catalogue::General);
    } else if (const auto ar = std::dynamic_pointer_cast<TArTemplate>(row)) {
        ResDownloader::Instance().AddDownloadTask(std::make_shared<ArDownloadTask>(*ar));
    }
}

// Shows one message for all failed packages of a kind, when none of that kind is being fetched any more.
void CenterMediator::TellFailure(DownloadType kind, const char* name) {
    // take() also removes the entry, so the listener in RouteDownloads stays quiet until another
    // package of this kind fails.
    const QStringList ids = _failed.take(kind);
    QStringList names;
    // Above the limit the loop gets an empty list and reads no rows. Three failed products are
    // listed by name, while four give "4个石材".
    for (const QString& id : ids.size() <= kNamed ? ids : QStringList()) {
        auto& rows = SqlMgr::Instance();
        if (const auto scene = kind == DownloadType::Scene ? rows.GetHouseSceneById(id) : std::nullopt)
            names << scene->name;
        if (const auto stone = kind == DownloadType::Product ? rows.GetProductById(id) : std::nullopt)
            names << stone->name;
    }
    // Without names, as for kinds other than scenes and products or when the rows are not found,
    // the text is the count and the kind, or just the kind for a single package.
    ui::Failure::Download(!names.isEmpty()
                              ? names.join(u'、')
                              : (ids.size() > 1 ? QStringLiteral("%1个").arg(ids.size()) : QString()) + name);
}

void CenterMediator::RouteBrands() {
    Pass<EnterpriseUnlockShowSignal2Cmd>(EnterpriseUnlockResquest);
    Pass<EnterpriseProductDownloadSignal2Cmd>(EnterpriseOpenProductDownload);
    On(EnterpriseOpenDetail, [this](TEnterprise brand) {
        if (SignedIn(ELoginMessage::Stone)) Inject<EnterpriseDetailSignal2Cmd>()->Dispatch(brand);
    });
    On(EnterpriseDownloadAllRequest, [this](TEnterprise brand) { DownloadBrand(brand); });
    On(EnterpriseDeleteAllRequest, [this](TEnterprise brand) { DeleteBrand(brand); });
    Inject<EnterpriseUnlockSignal2UI>()->AddListener(this, [](bool success, QString id) {
        if (success) Events::Broadcast(EnterpriseUnlockResponse, id);
    });
}

// The brand is taken by value because the coroutine goes on after the event that brought it has
// ended.
Task CenterMediator::DownloadBrand(TEnterprise brand) {
    const QStringList ids = co_await _stones->GetEnterpriseProductList(brand.id, {.down = 0});
    co_await FetchStones(this, ids, Catalogue::OfBrand);
}

Task CenterMediator::DeleteBrand(TEnterprise brand) {
    const QStringList ids = co_await _stones->GetEnterpriseProductList(brand.id, {.down = 1});
    // The finish signal must wait for this, as its listeners are told that the products are gone.
    co_await DeleteStones(ids);
    Inject<EnterpriseDeleteFinishSignal2UI>()->Dispatch(brand);
}

void CenterMediator::RouteUploads() {
    Pass<CustomizeStoneDeleteSelecetSignal2UI>(DeleteCutomeStone);
    On(ResourceUploadFinished, [this](EUploadType type, QString id, UploadReply reply) {
        if (type == EUploadType::Stone) {
            const auto stone = std::dynamic_pointer_cast<const CutomStoneUploadResponse>(reply);
            // Stored before the result is dispatched below, so that listeners find the new value
            // in the user model.
            if (stone && stone->data) _user->ServerCloudStorage = *stone->data;
            EndOfUpload(id, reply->status);
        }
        Inject<ResUploadResultSignal2UI>()->Dispatch(type, id, reply);
    });
}

// Removes an uploaded product from the batch. The status of the last one decides about the message for the whole batch.
void CenterMediator::EndOfUpload(const QString& id, int status) {
    auto& batch = _user->CustomeUploadList;
    const auto ended =
        std::find_if(batch.begin(), batch.end(), [&id](const TCustomizeProduct& product) { return product.id == id; });
    if (ended != batch.end()) batch.erase(ended);
    // While other products of the batch are still uploading, the status is dropped, even if it is
    // an error.
    if (!batch.empty()) return;
    if (status == -100) return TellSessionEnded(QStringLiteral("请先登录账号后，再进行操作。"));
    if (status != CutomStoneUploadResponse::kFull) return;

    static constexpr util::EventTracker track{"材质库板块"};
    const int source = _user->CustomePictureSource;
    // A backup that began after a sign-in shows no box when the storage is full; the event is
    // tracked in either case.
    if (source != BackUpAfterSignIn) {
        TipsBox::CreatMessage(
            source == BackUpAll ? TipsBoxType::UPLOAD_SPACELESS_MANUAL : TipsBoxType::UPLOAD_SPACELESS_AUTO, {}, {},
            [] { track("云空间不足提示-确定按钮"); });
    }
    track("云空间不足提示");
}

}  // namespace home
