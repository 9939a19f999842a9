#include "cloud/Transfers.h"

#include "cloud/CloudMenu.h"
#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/MineSignals.h"
#include "models/OwnStoneSignals.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "ui/Failure.h"
#include "ui/TipsBox.h"
#include "util/Session.h"

using namespace engine;
using ui::TipsBox, ui::TipsBoxType;

namespace cloud {

void Transfers::Serve(UIButton* storage, UIButton* backup, UIButton* restore, std::function<void(ECloudItem)> count) {
    _storage = storage, _backup = backup, _restore = restore;
    _count = std::move(count);
    backup->SetOnClick([this] {
        if (MayTransfer()) BackUpAll();
    });
    restore->SetOnClick([this] {
        if (MayTransfer()) RestoreAll();
    });

    Inject<CustomizeStoneAddSignal2UI>()->AddListener(this, [this] { Refresh(); });
    Inject<CustomizeStoneDeleteSignal2UI>()->AddListener(this, [this] { Refresh(); });
    Inject<models::AccountRowsSignal2UI>()->AddListener(this, [this] { Refresh(); });
    Inject<models::ResUploadResultSignal2UI>()->AddListener(this, [this](auto, const QString&, const auto& reply) {
        if (!_refreshing.Running()) _refreshing = RefreshForAWhile();
        if (reply->IsError() && std::exchange(_isBackupWanted, false))
            ui::Tips::Create(ui::TipsType::MESSAGE_WARING, QStringLiteral("备份失败，请稍后重试"));
    });
    net::Follow(this, net::DownloadType::CustomStone, [this](const QStringList&, net::Arrival now) {
        if (now != net::Arrival::Waiting)
            Refresh();
        else if (!_refreshing.Running())
            _refreshing = RefreshForAWhile();
        if (now == net::Arrival::Failed && std::exchange(_isRestoreWanted, false))
            ui::Failure::Download(QStringLiteral("产品"));
    });
    Refresh();
    if (util::IsSignedIn()) AskCloud().Then(this, [this](const auto&) { Refresh(); });
}

// Refreshes at most every 0.2 seconds: a full cloud may refuse thousands of products at once, and thousands may be
// asked for.
Task Transfers::RefreshForAWhile() {
    Refresh();
    co_await Seconds{0.2};
    Refresh();
}

void Transfers::Refresh() {
    ShowStorage();
    const bool noUploads = net::ResUploader::Instance().IsAllUploadFinish(),
               noDownloads = net::ProductDownloader::Instance().IsAllDownloadFinish(net::DownloadType::CustomStone);
    ShowStatus(SetUpStatus(Ready, _user->GetCustomizeProductLocalList(), noUploads, noDownloads),
               SetDownStatus(Ready, _user->GetCustomizeProductCloudList(), noUploads, noDownloads));
}

void Transfers::ShowStorage() {
    const auto storage = _user->ServerCloudStorage();
    const auto megabytes = [](qint64 bytes) { return QString::number(double(bytes) / (1 << 20), 'f', 2) + u'M'; };
    const double used = storage.total_size > 0 ? double(storage.used_size) / double(storage.total_size) : 0;
    _storage->setProperty("used", std::min(1.0, used));
    const bool isKnown = storage.total_size > 0;
    SetText(_storage, u"Text", isKnown ? QStringLiteral("使用") + megabytes(storage.used_size) : QString());
    SetText(_storage, u"capacity",
            isKnown ? QStringLiteral("剩余") + megabytes(std::max<qint64>(0, storage.total_size - storage.used_size))
                    : QString());
}

void Transfers::ShowStatus(int up, int down) {
    _backup->setProperty("status", up);
    _restore->setProperty("status", down);
}

bool Transfers::MayTransfer() {
    return _user->CheckPower(models::EPowerType::Register, models::ELoginMessage::Stone) && TipsBox::CheckNet();
}

void Transfers::BackUpAll() {
    _count(ECloudItem::Backups);
    _isBackupWanted = true;
    ShowStatus(Busy, Off);
    Inject<models::CustomizeStoneUploadSignal2Cmd>()->Dispatch(models::BackUpAll);
}

void Transfers::RestoreAll() {
    _count(ECloudItem::Download);
    _isRestoreWanted = true;
    ShowStatus(Off, Busy);
    Inject<models::CustomizeStoneDownloadSignal2Cmd>()->Dispatch();  // answers at once when nothing is missing
}

void Transfers::ShowCapacity() {
    TipsBox::CreatMessage(TipsBoxType::UPLOAD_CLOUDCAPACITY, {}, {}, [] {
        Inject<models::SelectMainMenuSignal4UI>()->Dispatch(records::MainMenuType::MINE);
        Inject<models::MineCloudCloseSignal2UI>()
            ->Dispatch();  // opens customer service, if the own centre was open already
    });
}

}  // namespace cloud
