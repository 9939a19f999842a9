#include "ui/LoadServerImage.h"

#include "engine/core/Object.h"
#include "engine/ui/Child.h"
#include "engine/ui/Stage.h"
#include "util/AppConst.h"
#include "util/Util.h"

using namespace engine;
using util::Util;

namespace ui {

namespace {

struct ImageUrl {
    QString url;
};
BOOST_DESCRIBE_STRUCT(ImageUrl, (), (url))

struct ImageData {
    int status = 0;
    ImageUrl data;
};
BOOST_DESCRIBE_STRUCT(ImageData, (), (status, data))

// seconds for the server's answer; after that the picture that the template names is shown
constexpr double kPatience = 5;

}  // namespace

void LoadServerImage::componentComplete() {
    UIRawImage::componentComplete();
    CheckServerImageChange(_address);
}

Task LoadServerImage::CheckServerImageChange(QString address) {
    if (address.isEmpty()) co_return;
    QString current = address;
    if (Util::NetAvailable()) {
        HttpRequest request;
        request.url = QUrl(util::AppConst::WebUrl() + QStringLiteral("common/tabletbootadimg?url=") + address);
        request.timeout = kPatience;
        const auto call = HttpClient::Instance().Send(request);
        const HttpReply reply = co_await call->reply;
        const auto answer = ParseJson<ImageData>(reply.body);
        if (answer && answer->status > 0 && !answer->data.url.isEmpty()) current = answer->data.url;
    }
    PictureOptions options;
    if (_delLanch) {
        const bool kept = QFile::exists(util::PathIn(Util::ServerImagePath(), Util::GetFileNamePrefix(current)));
        options.complete = [this, current, kept](bool ok) {
            if (!ok) return;
            Destroy(OptionalChild(Stage::Current()->Overlay(), u"LaunchCanvas"));
            if (!kept) return;
            // The download keeps itself until it is done: it outlives this page, and gives way to no other picture.
            const PictureDownloads::Wish fresh = PictureDownloads::Instance().Fetch(current, Source());
            fresh->Then([fresh](const PictureDownloads::Result&) {});
        };
    }
    LoadAndSave(current, Util::ServerImagePath(), options);
}

}  // namespace ui
