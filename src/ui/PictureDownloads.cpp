#include "ui/PictureDownloads.h"

#include "engine/core/Log.h"
#include "engine/core/Singleton.h"
#include "engine/core/Worker.h"
#include "engine/scene/Texture.h"
#include "util/AppConst.h"
#include "util/DesForImage.h"
#include "util/FileUtil.h"
#include "util/Line.h"

namespace ui {

namespace {

// Pictures have connections of their own, and take none from requests that the user waits for.
class PictureClient : public engine::HttpClient {};

constexpr size_t kAtATime = 4;
constexpr int kBeforeDecoding = 1 << 30;  // comes before decoding pictures for the screen, which uses the same threads

QUrl AddressOf(const QString& url) {
    const bool whole =
        url.startsWith(u"http://", Qt::CaseInsensitive) || url.startsWith(u"https://", Qt::CaseInsensitive);
    return QUrl(whole ? url : util::AppConst::WebResource() + url);
}

PictureDownloads::Result Keep(const QByteArray& body, const QString& file, bool isDesImg) {
    const QByteArray picture = isDesImg ? util::DesForImage::DesDecodeFile(body) : body;
    if (engine::DecodeImage(picture, {64, 64}).isNull()) return {};
    return {true, util::FileUtil::SaveFile(file, body) ? QByteArray() : picture};
}

}  // namespace

PictureDownloads& PictureDownloads::Instance() {
    return engine::Single<PictureDownloads>();
}

PictureDownloads::Wish PictureDownloads::Fetch(const QString& url, const QString& file, bool isDesImg) {
    for (const auto* list : {&_running, &_waiting}) {
        for (const Entry& download : *list) {
            if (download->file != file || download->url != url) continue;
            if (Wish wish = download->wish.lock()) return wish;
        }
    }
    const auto wish = std::make_shared<engine::Async<Result>>();
    _waiting.push_back(std::make_shared<Download>(Download{url, file, isDesImg, wish, nullptr}));
    Next();
    return wish;
}

void PictureDownloads::Next() {
    std::erase_if(_waiting, [](const Entry& download) { return download->wish.expired(); });
    while (!_waiting.empty()) {
        if (_running.size() >= kAtATime) {
            const auto unwanted = std::find_if(_running.begin(), _running.end(),
                                               [](const Entry& download) { return download->wish.expired(); });
            if (unwanted == _running.end()) return;
            const Entry download = *unwanted;
            _running.erase(unwanted);
            download->call->Abort();
            continue;  // the end of this download may have started others
        }
        const Entry next = _waiting.front();
        _waiting.pop_front();
        _running.push_back(next);
        Run(next);
    }
}

engine::Task PictureDownloads::Run(Entry download) {
    engine::HttpRequest request;
    request.url = AddressOf(download->url);
    request.timeout = util::Line::Patience(_late.value(download->url));
    download->call = engine::Single<PictureClient>().Send(request);
    const engine::HttpReply reply = co_await download->call->reply;
    Result result;
    if (reply.Ok()) {
        result = co_await engine::OnWorker([body = reply.body, file = download->file,
                                            isDesImg = download->isDesImg] { return Keep(body, file, isDesImg); },
                                           kBeforeDecoding);
    } else {
        result.late = reply.status / 100 != 4;
    }
    if (result.late)
        ++_late[download->url];
    else
        _late.remove(download->url);
    if (result.ok) util::Line::Arrived();
    const Wish wish = download->wish.lock();
    _running.remove(download);
    Next();
    if (!wish) co_return;
    if (!result.ok) engine::LogError(QStringLiteral("LoadImage Frome Server Error ") + download->url);
    wish->Finish(result);
}

}  // namespace ui
