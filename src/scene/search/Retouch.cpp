/*
 * Has a photo improved by the image service and hands the outcome to the retouch page. The event
 * brings the path of the photo; Automatic reads it, posts it, takes the address of the new picture
 * from the answer and downloads that. Each way out reports to the page, with the file and 200 on
 * success and through Failed otherwise, so the page is not left waiting.
 */
#include "scene/search/Retouch.h"

#include "engine/core/Record.h"
#include "engine/core/Worker.h"
#include "engine/platform/RetouchPage.h"
#include "scene/search/ImageService.h"
#include "ui/PictureDownloads.h"
#include "util/FileUtil.h"
#include "util/IdentityHeaders.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace scene {

namespace {

// The answer has the form {"data": {"download_url": "…"}}; the member names are the keys.
struct SearchPhtot {
    struct Data {
        QString download_url;
    };
    Data data;
};
BOOST_DESCRIBE_STRUCT(SearchPhtot::Data, (), (download_url))
BOOST_DESCRIBE_STRUCT(SearchPhtot, (), (data))

void Failed() {
    RetouchPage::OpenOneKeyRetouchImgV0({}, -1);
}

}  // namespace

// The context becomes the QObject parent and deletes this object, so whoever creates it need not
// keep it.
Retouch::Retouch(Context& context) : QObject(&context) {
    Events::Add(ReceotionIOsCaBack, this, [this](QString photo, int) { Automatic(photo); });
}

Task Retouch::Automatic(QString photo) {
    const QByteArray picture = co_await OnWorker([photo] { return util::FileUtil::ReadByte(photo); });
    if (picture.isEmpty()) co_return Failed();
    const HttpReply reply = co_await ImageService::Post(QStringLiteral("/img_process"), picture);
    if (!reply.Ok()) {
        Failed();
        // Another try starts from the beginning and reads the photo again.
        ImageService::ShowError(reply, [this, photo] { Automatic(photo); });
        co_return;
    }
    const auto answer = ParseJson<SearchPhtot>(reply.body);
    const QString url = answer ? answer->data.download_url : QString();
    const QString file = util::PathIn(Util::ServerImagePath(), QStringLiteral("Bnnera"), Util::GetFileNamePrefix(url));
    // Nothing is fetched unless IsPrivate accepts the address and there is a path to save to.
    if (!util::IsPrivate(QUrl(url)) || file.isEmpty()) co_return Failed();
    const auto download = ui::PictureDownloads::Instance().Fetch(url, file, false);
    const auto result = co_await *download;
    // The page gets only a path, so a picture that was fetched but not saved counts as failed.
    if (!result.ok || !result.unsaved.isEmpty()) co_return Failed();
    RetouchPage::OpenOneKeyRetouchImgV0(file, 200);
}

}  // namespace scene
