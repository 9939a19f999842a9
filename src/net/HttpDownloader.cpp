#include "net/HttpDownloader.h"

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "net/Transfer.h"
#include "ui/TipsBox.h"
#include "util/HttpConst.h"
#include "util/IdentityHeaders.h"

using namespace engine;

namespace net {

namespace {

constexpr double kTimeOut = 10;
constexpr double kPause = 1;  // before another try
constexpr int kRepeats = 3;
constexpr qint64 kCarrierLimit = 1 << 20;

// What the user has said about carrier data in this run.
struct {
    std::optional<bool> answer;
    std::optional<Async<bool>> asking;
} g_carrier;

Async<bool> MayUseCarrier() {
    if (g_carrier.asking) return *g_carrier.asking;
    const Async<bool> result;
    if (g_carrier.answer) {
        result.Finish(*g_carrier.answer);
        return result;
    }
    g_carrier.asking = result;
    const auto say = [result](bool yes) {
        g_carrier = {yes, {}};
        result.Finish(yes);
    };
    const auto box = ui::TipsBox::CreatTipbox(
        QStringLiteral("当前使用的是移动数据网络，继续下载将消耗流量。\n是否继续下载？"), QStringLiteral("网络提示"),
        [say] { say(true); }, [say] { say(false); });
    if (!box) say(false);
    return result;
}

}  // namespace

const HttpDownloader::Variant HttpDownloader::SceneHttp{QStringLiteral("Time-Out 1 "), true, false};
const HttpDownloader::Variant HttpDownloader::ProductHttp{QStringLiteral("Time-Out 2 "), false, true};
const HttpDownloader::Variant HttpDownloader::HttpDownloaderMgr{QStringLiteral("Time-Out 3 "), false, false};
const HttpDownloader::Variant HttpDownloader::EnterpriseHttp{QStringLiteral("Time-Out 4 "), false, true};

void HttpDownloader::AskAgain() {
    if (g_carrier.answer == false) g_carrier.answer.reset();
}

bool HttpDownloader::AddDownloadTask(Package package) {
    if (_isDownloading) return false;
    _isDownloading = true;
    _task = Run(std::move(package));
    return true;
}

void HttpDownloader::Abort() {
    _isDownloading = false;
    _task.Stop();
    if (_transfer) std::exchange(_transfer, nullptr)->Cancel();
}

void HttpDownloader::End(const std::function<void()>& tell) {
    _isDownloading = false;
    _transfer.reset();
    Guard(this, "download", tell);
}

Task HttpDownloader::Run(Package package) {
    co_await NextFrame{};
    if (package.url.isEmpty() || package.localPath.isEmpty()) {
        co_return End([&] { package.onError(QStringLiteral("no package,") + package.url); });
    }
    const auto onCarrier = [this] { return _variant.asksOnCarrier && Device::Reachability() == Reachability::Carrier; };
    // Its size alone would cost a request, and thousands may wait.
    if (onCarrier() && g_carrier.answer == false) {
        co_return End([&] { package.onError(QStringLiteral("no carrier data,") + package.url); });
    }
    bool begun = false;
    for (;;) {
        const QUrl url(package.url);
        Transfer::Order order{url, util::IdentityHeaders(url), package.localPath, package.saveName, package.unzip};
        order.headers.remove("vorn-device-info");
        if (util::MayCarrySession(url))
            order.headers["vorn-auth-key"] = "" + util::HttpConst::AuthKey.toUtf8();  // also an empty one is sent
        if (onCarrier() && g_carrier.answer != true) order.limit = kCarrierLimit;

        std::shared_ptr<Transfer> transfer;
        while (!(transfer = Transfer::Start(order))) co_await NextFrame{};
        _transfer = transfer;

        double lastSign = FrameLoop::Instance().RealTime();
        qint64 done = -1;
        bool stalled = false;
        for (bool ended = false; !ended && !stalled;) {
            co_await NextFrame{};
            const double now = FrameLoop::Instance().RealTime();
            ended = transfer->HasEnded();
            if (transfer->HasBegun() && !std::exchange(begun, true) && package.onBegin) {
                Guard(this, "download", [&] { package.onBegin(transfer->Total()); });
            }
            const bool moved = std::exchange(done, transfer->Done()) != done;
            if (moved && transfer->HasBegun() && package.onProgress) {
                Guard(this, "download", [&] { package.onProgress(done, transfer->Total()); });
            }
            if (_transfer != transfer) co_return;  // aborted from there
            if (moved || transfer->IsUnpacking()) lastSign = now;
            stalled = !ended && now - lastSign > kTimeOut;
        }
        _transfer.reset();
        if (transfer->HasAnswer()) ++_repeatTimes;

        QString error = transfer->HasEnded() ? transfer->Error() : _variant.TimeOutError;
        if (stalled) {
            transfer->Cancel();
            if (_variant.persists) {
                LogError(QStringLiteral("当前任务链接超时: 自动重新下载"));
                continue;
            }
        } else if (transfer->IsFinished()) {
            _repeatTimes = 0;
            End(package.onFinished);
            Transfer::Tidy(transfer);
            co_return;
        } else if (transfer->IsTooLarge()) {
            if (co_await MayUseCarrier()) continue;
            error = QStringLiteral("no carrier data");
        } else if (_variant.persists && _repeatTimes < kRepeats) {
            LogError(QStringLiteral("重新尝试：%1次 %2").arg(_repeatTimes).arg(error));
            co_await RealSeconds{kPause};
            continue;
        }
        error += u',' + package.url;
        LogError(QStringLiteral("下载错误： ") + error);
        co_return End([&] { package.onError(error); });
    }
}

}  // namespace net
