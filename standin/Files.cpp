/*
 * Looks for an address in several folders and returns the first readable file with its MIME type
 * and an entity tag. If the process text starts with image/resize, the bytes pass through Resized
 * first, so the length in the tag is that of the resulting picture, not of the file on disk.
 * Without a match the result is an empty File, whose null bytes tell the caller so.
 */
#include "standin/Files.h"

#include <QBuffer>
#include <QDateTime>
#include <QFile>
#include <QFileInfo>
#include <QImageReader>
#include <QMap>
#include <QMimeDatabase>

namespace standin {
namespace {

QByteArray Resized(const QByteArray& picture, const QString& process) {
    QMap<QChar, QString> wish;
    for (const QString& part : process.section(',', 1).split(','))
        wish[part.isEmpty() ? QChar() : part[0]] = part.section('_', 1);
    QBuffer source;
    source.setData(picture);
    QImageReader reader(&source);
    const QSize whole = reader.size();
    // Without h the height keeps the proportions: a 1000 x 500 picture with w_376 becomes 188
    // high.
    const int width = wish['w'].toInt(),
              height = wish.contains('h') ? wish['h'].toInt() : whole.height() * width / std::max(1, whole.width());
    if (whole.isEmpty() || width <= 0 || height <= 0) return picture;
    const bool fill = wish['m'] == u"fill";
    // Filling 376 x 376 from 1000 x 500 decodes to 752 x 376, then cuts 188 columns off each side.
    const QSize size = whole.scaled(width, height, fill ? Qt::KeepAspectRatioByExpanding : Qt::KeepAspectRatio);
    reader.setScaledSize(size);
    const QByteArray format = reader.format();
    QImage image = reader.read();
    if (fill) image = image.copy((size.width() - width) / 2, (size.height() - height) / 2, width, height);
    QBuffer result;
    return image.save(&result, format.toUpper().constData(), 88) ? result.data() : picture;
}

}  // namespace

File ReadFile(const QStringList& folders, const QString& address, const QString& process) {
    if (address.split('/').contains("..")) return {};
    for (const QString& folder : folders) {
        QFile file(folder + address);
        const QFileInfo info(file);
        if (!info.isFile() || !file.open(QIODevice::ReadOnly)) continue;
        File found;
        found.bytes = file.readAll();
        found.type = QMimeDatabase().mimeTypeForFile(info, QMimeDatabase::MatchExtension).name().toStdString();
        if (process.startsWith("image/resize")) found.bytes = Resized(found.bytes, process);
        found.tag = '"' + std::to_string(found.bytes.size()) + '-' +
                    std::to_string(info.lastModified().toMSecsSinceEpoch()) + '"';
        return found;
    }
    return {};
}

}  // namespace standin
