/*
 * Decodes pictures on worker threads and keeps the results within a limit of memory. Callers that
 * ask for the same key while it loads share one wish and one job. When the job is done, its result
 * is cached, failures included, and passed to those who hold the wish.
 */
#include "engine/ui/PictureCache.h"

#include <QBuffer>
#include <QImageReader>

#include "engine/core/Log.h"
#include "engine/core/Singleton.h"
#include "engine/core/Worker.h"
#include "engine/platform/Device.h"
#include "engine/scene/Texture.h"

namespace engine {

namespace {

PictureCache::Decoded Decode(QByteArray bytes, QSize box) {
    QBuffer buffer(&bytes);
    buffer.open(QIODevice::ReadOnly);
    QImageReader reader(&buffer);
    reader.setDecideFormatFromContent(true);
    reader.setAutoTransform(true);
    const QSize size = reader.size();
    // A photo may be stored lying on its side.
    const bool turned = reader.transformation() & QImageIOHandler::TransformationRotate90;
    QString error;
    // The size asked for covers the box: 4000x3000 for a box of 256x256 gives 341x256. The
    // reader's size is the one before turning, so the box is turned instead.
    const QImage image =
        DecodeImage(bytes, size.scaled(turned ? box.transposed() : box, Qt::KeepAspectRatioByExpanding), &error);
    if (image.isNull()) return {{}, size, error};
    return {image.convertToFormat(QImage::Format_RGBA8888_Premultiplied), turned ? size.transposed() : size, {}};
}

}  // namespace

// A sixteenth of the memory within these bounds, in kilobytes: 2048 MB give 128 MB, a limit of
// 131072.
PictureCache::PictureCache() : _decoded(std::clamp(Device::MemoryMegabytes() / 16, 64, 256) * 1024) {}

PictureCache& PictureCache::Instance() {
    return Single<PictureCache>();
}

PictureCache::Wish PictureCache::Load(const QString& key, std::function<QByteArray()> read, QSize box) {
    if (Wish wish = _loading.value(key).lock()) return wish;
    const auto wish = std::make_shared<Async<Decoded>>();
    const std::weak_ptr<Async<Decoded>> wanted = wish;
    if (!key.isEmpty()) _loading[key] = wanted;
    const auto work = [wanted, read = std::move(read), box] {
        return wanted.expired() ? Decoded{} : Decode(read(), box);
    };
    OnWorker(work, ++_order).Then(this, [this, key, wanted](const Decoded& decoded) {
        const Wish wish = wanted.lock();
        // A load that was skipped may have been asked for anew since then.
        if (const auto it = _loading.find(key); it != _loading.end() && (wish || it->expired())) _loading.erase(it);
        // A skipped job returns neither image nor error. If that were cached, the picture would
        // count as failed.
        const bool skipped = decoded.image.isNull() && decoded.error.isEmpty();
        if (skipped) return;
        if (!decoded.error.isEmpty())
            LogError(QStringLiteral("picture \"%1\": %2").arg(key.section(u'|', 0, 0), decoded.error));
        // The cache owns the copy and may delete it at once if it is too large.
        if (!key.isEmpty()) _decoded.insert(key, new Decoded(decoded), 1 + int(decoded.image.sizeInBytes() / 1024));
        if (wish) wish->Finish(decoded);
    });
    return wish;
}

}  // namespace engine
