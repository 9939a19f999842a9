/*
 * Prepares photos for the image service, posts them and reads its answers. The functions keep no
 * state between calls. A search runs Prepare on a worker, gives the JPEG to Post, and passes a
 * good reply to ReadMatches or a failed one to ShowError. The retouch uses Post and ShowError
 * alone, with the bytes of the file as they are.
 */
#include "scene/search/ImageService.h"

#include <QBuffer>
#include <QPainter>

#include "engine/core/Record.h"
#include "engine/platform/Device.h"
#include "engine/scene/Texture.h"
#include "ui/TipsBox.h"
#include "util/FileUtil.h"
#include "util/IdentityHeaders.h"

using engine::Async, engine::HttpReply, engine::HttpRequest;
using models::PhotoMatch;

namespace scene {

namespace {

constexpr int kShorterSide = 576;

// {"data": [{"slab-5201": "0.93 …", …}]}: names made of ids, and how similar the stone is.
struct SearchBackResponse {
    std::vector<QMap<QString, QString>> data;
};
// Lists the members for ParseJson. The key in the JSON is the member's name, so renaming the
// member would break the reading.
BOOST_DESCRIBE_STRUCT(SearchBackResponse, (), (data))

double Similarity(const QString& text) {
    // Takes the text up to the first space: "0.93 x" gives 0.93, "1.7" is cut to 1, and "x" gives
    // 0.
    const double number = text.section(u' ', 0, 0).toDouble();
    return number > 0 ? std::min(number, 1.0) : 0;  // no number counts as not similar
}

}  // namespace

Async<HttpReply> ImageService::Post(const QString& operation, const QByteArray& jpeg) {
    const QString name = QStringLiteral("searchimg.jpg");
    HttpRequest request;
    request.url = QUrl(engine::Setting(QStringLiteral("imageService")).toString() + operation);
    request.method = "POST";
    request.form = {{QStringLiteral("name"), name}};
    request.files = {{QStringLiteral("file"), name, jpeg, "image/jpg"}};
    // The picture is sent only to an address that IsPrivate accepts. Otherwise the caller gets a
    // reply that is already finished and carries an error, so it can await both cases alike.
    if (util::IsPrivate(request.url)) return engine::HttpClient::Instance().Send(request)->reply;
    HttpReply refused;
    refused.error = QStringLiteral("not a protected address");
    Async<HttpReply> reply;
    reply.Finish(refused);
    return reply;
}

void ImageService::ShowError(const HttpReply& reply, std::function<void()> again) {
    engine::LogError(QStringLiteral("image service: %1").arg(reply.error));
    // From 400 on the service did answer, but with an error; below that the text speaks of the
    // connection.
    const QString reason = reply.status >= 400 ? QStringLiteral("识图服务暂时不可用，请稍后重试")
                                               : QStringLiteral("没有连上识图服务，请检查网络后重试");
    ui::TipsBox::CreatTipbox(
        reason, {}, std::move(again), [] {}, {}, QStringLiteral("重试"));
}

QSize ImageService::Fit(QSize photo) {
    const int shorter = std::min(photo.width(), photo.height());
    // Small photos are not enlarged. This also keeps a side of 0 away from the division below.
    if (shorter <= kShorterSide) return photo;
    // 4000 x 3000 becomes 768 x 576. Multiplying first matters, because 576 / 3000 alone is 0 in
    // whole numbers.
    return {photo.width() * kShorterSide / shorter, photo.height() * kShorterSide / shorter};
}

QByteArray ImageService::Prepare(const QString& photo) {
    const QImage picture = engine::DecodeImage(util::FileUtil::ReadByte(photo));
    if (picture.isNull()) return {};
    QImage fitted(Fit(picture.size()), QImage::Format_RGB32);
    // JPEG knows no transparency, so clear parts of the photo turn white.
    fitted.fill(Qt::white);
    // The painter is a temporary and has ended before the image is saved.
    QPainter(&fitted).drawImage(0, 0, picture.scaled(fitted.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    QBuffer jpeg;
    return fitted.save(&jpeg, "JPG") ? jpeg.data() : QByteArray();
}

std::optional<std::vector<PhotoMatch>> ImageService::ReadMatches(const QByteArray& reply) {
    const auto answer = engine::ParseJson<SearchBackResponse>(reply);
    if (!answer) return std::nullopt;
    std::vector<PhotoMatch> matches;
    // Empty means that nothing similar was found, unlike nullopt above for an answer that cannot
    // be read.
    if (answer->data.empty()) return matches;
    // Post sends one photo, so the first entry is the one that counts.
    const QMap<QString, QString>& stones = answer->data.front();
    for (auto stone = stones.begin(); stone != stones.end(); ++stone) {
        const QStringList parts = stone.key().split(u'-');
        // "a-b-c" gives the lists b, c and a, b; "slab-5201" gives 5201 and slab. A name without a
        // dash gives two empty lists and so no product.
        matches.push_back({parts.mid(1), parts.mid(0, parts.size() - 1), Similarity(stone.value())});
    }
    // Best first, since the page judges the whole result by its front entry. Equal ones stay in
    // the order of their names, as the map yields them.
    std::stable_sort(matches.begin(), matches.end(),
                     [](const PhotoMatch& a, const PhotoMatch& b) { return a.searchProcentage > b.searchProcentage; });
    return matches;
}

}  // namespace scene
