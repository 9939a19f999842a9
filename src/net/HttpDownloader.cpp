#include "net/HttpDownloader.h"

#include <QCoreApplication>

#include "engine/core/Log.h"
#include "engine/core/Silence.h"
#include "engine/platform/Device.h"
#include "net/Transfer.h"
#include "ui/TipsBox.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"
#include "util/Line.h"

using namespace engine;

namespace net {

namespace {

constexpr double kPause = 1;  // seconds before another try
constexpr int kTries = 6;     // tries in a row without a new byte; after a refusal by the server there are no more
constexpr qint64 kCarrierLimit = 1 << 20;

// Whether carrier data may be used. Set as soon as the user is asked in this run.
std::optional<Async<bool>> g_carrier;

// False when the user says no. If the message box closes together with its page, he has not answered: then the result
// is true, and the caller comes to this question again.
Async<bool> MayUseCarrier() {
    if (g_carrier) return *g_carrier;
    const Async<bool> answer;
    const auto box = ui::TipsBox::CreatTipbox(
        QStringLiteral("当前使用的是移动数据网络，继续下载将消耗流量。\n是否继续下载？"), QStringLiteral("网络提示"),
        [answer] { answer.Finish(true); }, [answer] { answer.Finish(false); });
    if (!box) answer.Finish(false);
    g_carrier = answer;
    QObject::connect(box, &QObject::destroyed, [answer] {
        if (answer.Done()) return;
        g_carrier.reset();
        answer.Finish(true);
    });
    return answer;
}

bool HasSaid(bool yes) {
    return g_carrier && g_carrier->Done() && g_carrier->Value() == yes;
}

// Finishes after the current call: so the caller of AddDownloadTask gets no callback before that returns.
Async<bool> Soon() {
    const Async<bool> soon;
    QMetaObject::invokeMethod(
        QCoreApplication::instance(), [soon] { soon.Finish(true); }, Qt::QueuedConnection);
    return soon;
}

QString KeyOf(const HttpDownloader::Package& package) {
    return package.localPath + u' ' + package.url;
}

bool HasNetwork() {
    return Device::Reachability() != Reachability::None;
}

// Whether the connection broke, so that another try may succeed. After a refusal by the server or an error of the disk
// it would not.
bool WasCut(const Transfer& transfer) {
    return transfer.HasEnded() && !transfer.IsFinished() && (transfer.HasBegun() || !transfer.HasAnswer());
}

}  // namespace

const HttpDownloader::Variant HttpDownloader::SceneHttp{QStringLiteral("Time-Out 1 "), true, false, 0};
const HttpDownloader::Variant HttpDownloader::ProductHttp{QStringLiteral("Time-Out 2 "), true, true, 3};
const HttpDownloader::Variant HttpDownloader::HttpDownloaderMgr{QStringLiteral("Time-Out 3 "), true, false, 3};
const HttpDownloader::Variant HttpDownloader::EnterpriseHttp{QStringLiteral("Time-Out 4 "), true, true, 3};

HttpDownloader::~HttpDownloader() {
    Abort();
    FetchAhead({});
}

void HttpDownloader::AskAgain() {
    if (HasSaid(false)) g_carrier.reset();
}

bool HttpDownloader::AddDownloadTask(Package package) {
    if (_isDownloading) return false;
    _isDownloading = true;
    if (!_ending) _hadNetwork = HasNetwork();
    _done = -1;
    _task = Run(std::make_shared<Package>(std::move(package)));
    return true;
}

void HttpDownloader::Abort() {
    _isDownloading = false;
    _task.Stop();
    _watch.Stop();
    if (_transfer) std::exchange(_transfer, nullptr)->Cancel();
}

void HttpDownloader::End(const std::function<void()>& tell) {
    _isDownloading = false;
    _transfer.reset();
    _ending = true;
    Guard(this, "download", tell);
    _ending = false;
}

bool HttpDownloader::IsOnCarrier() const {
    return _variant.asksOnCarrier && Device::Reachability() == Reachability::Carrier;
}

HttpDownloader::TransferPtr HttpDownloader::Start(const Package& package) const {
    const QUrl url(package.url);
    Transfer::Order order{url, util::IdentityHeaders(url), package.localPath, package.saveName, package.unzip};
    order.headers.remove("vorn-device-info");
    if (util::MayCarrySession(url))
        // The header is sent even when the key is empty.
        order.headers["vorn-auth-key"] = "" + util::HttpConst::AuthKey().toUtf8();
    if (IsOnCarrier() && !HasSaid(true)) order.limit = kCarrierLimit;
    return Transfer::Start(order);
}

void HttpDownloader::FetchAhead(const std::vector<Package>& next) {
    std::map<QString, TransferPtr> wanted;
    for (const Package& package : next) {
        if (package.url.isEmpty() || package.localPath.isEmpty() || IsOnCarrier()) continue;
        TransferPtr transfer = TakeAhead(package);
        if (!transfer) transfer = Start(package);
        if (transfer) wanted.emplace(KeyOf(package), std::move(transfer));
    }
    for (const auto& [key, transfer] : std::exchange(_ahead, std::move(wanted))) transfer->Cancel();
}

HttpDownloader::TransferPtr HttpDownloader::TakeAhead(const Package& package) {
    const auto begun = _ahead.extract(KeyOf(package));
    return begun ? begun.mapped() : nullptr;
}

void HttpDownloader::Tell(const Package& package, const TransferPtr& transfer) {
    const qint64 done = transfer->Done();
    if (!transfer->HasBegun() || std::exchange(_done, done) == done || !package.onProgress) return;
    Guard(this, "download", [&] { package.onProgress(done, transfer->Total()); });
}

// Reports the progress, and gives the transfer up when no more data comes.
Task HttpDownloader::Watch(PackagePtr package, TransferPtr transfer, double patience) {
    for (Silence silence; silence.Seconds(transfer->Done()) < patience;) {
        co_await NextFrame{};
        Tell(*package, transfer);
        if (!transfer->IsReceiving()) silence = {};
    }
    transfer->over.Finish(false);
}

Task HttpDownloader::Run(PackagePtr package) {
    const bool hasAddress = !package->url.isEmpty() && !package->localPath.isEmpty();
    // Does not even ask for the size: this would cost a request, and thousands of packages may wait.
    if (!hasAddress || (IsOnCarrier() && HasSaid(false))) {
        co_await NextFrame{};
        co_return End([&] {
            package->onError((hasAddress ? QStringLiteral("no carrier data,") : QStringLiteral("no package,")) +
                             package->url);
        });
    }
    qint64 furthest = 0;
    for (int tries = package->tries;;) {
        TransferPtr transfer = TakeAhead(*package);
        if (transfer && WasCut(*transfer)) transfer.reset();
        while (!transfer && !(transfer = Start(*package))) co_await NextFrame{};
        _transfer = transfer;
        _watch = Watch(package, transfer, util::Line::Patience(tries));
        const Async<bool> called = Soon();
        co_await called;
        const bool stalled = !co_await transfer->over;
        _watch.Stop();
        Tell(*package, transfer);
        if (_transfer != transfer) co_return;  // a callback has aborted this download
        _transfer.reset();

        QString error = stalled ? _variant.TimeOutError : transfer->Error();
        if (stalled) transfer->Cancel();
        if (_hadNetwork && !transfer->IsFinished() && !HasNetwork()) {
            while (!HasNetwork()) co_await Seconds{kPause};
            continue;
        }
        if (transfer->IsFinished()) {
            _repeatTimes = 0;
            util::Line::Arrived();
            End(package->onFinished);
            Transfer::Tidy(transfer);
            co_return;
        }
        // As long as each try adds something, even a connection with interruptions brings the whole package in the end.
        if (transfer->Done() > furthest) {
            furthest = transfer->Done();
            tries = _repeatTimes = 0;
        } else {
            ++tries;
        }
        if (transfer->IsTooLarge()) {
            if (co_await MayUseCarrier()) continue;
            error = QStringLiteral("no carrier data");
        } else if (_variant.persists && !transfer->IsRefused() && tries < kTries) {
            LogError(QStringLiteral("重新尝试：%1次 %2").arg(++_repeatTimes).arg(error));
            if (_repeatTimes > 1) {  // while the connection is bad, other packages would fail as well
                co_await util::Line::Better(_repeatTimes - 2);
            } else {
                co_await Seconds{kPause};
            }
            if (package->onLater && transfer->HasAnswer() && !transfer->HasBegun())
                co_return End([&] { package->onLater(tries); });
            continue;
        }
        error += u',' + package->url;
        LogError(QStringLiteral("下载错误： ") + error);
        if (transfer->IsUnsigned() && package->onUnsigned) co_return End(package->onUnsigned);
        co_return End([&] { package->onError(error); });
    }
}

}  // namespace net
