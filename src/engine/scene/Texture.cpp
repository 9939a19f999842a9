#include "engine/scene/Texture.h"

#include <QBuffer>
#include <QFile>
#include <QImageReader>
#include <QtEndian>

#include "engine/core/Log.h"

namespace engine {

namespace {
constexpr qint64 kMaxPixels = 64LL << 20;
// for the largest photos that phones take; a JPEG is scaled down while it is read
constexpr qint64 kMaxPhoto = 4 * kMaxPixels;

// Reads one byte. Behind the end all bytes are 0.
auto ByteOf(const QByteArray& bytes) {
    return [&bytes](qsizetype at) -> int { return at < bytes.size() ? uchar(bytes[at]) : 0; };
}

// A JPEG that was cut short has no end mark behind its scan. The mark need not stand at the end of the file: phones
// hang films on, which may hold any bytes. The small picture within the head may hold the mark, too, so the head is
// passed over.
bool IsWholeJpeg(const QByteArray& bytes) {
    const auto byte = ByteOf(bytes);
    qsizetype at = 2;
    while (byte(at) == 0xFF && byte(at + 1) != 0xDA)
        at += byte(at + 1) == 0xFF ? 1 : 2 + 256 * byte(at + 2) + byte(at + 3);
    return bytes.indexOf("\xFF\xD9", at) > 0;
}

// The blocks of a whole GIF lead to its end mark. Some files go on behind it.
bool IsWholeGif(const QByteArray& bytes) {
    const auto byte = ByteOf(bytes);
    const auto colours = [&byte](qsizetype flags) { return byte(flags) & 0x80 ? 6 << (byte(flags) & 7) : 0; };
    qsizetype at = 13 + colours(10);
    while (at < bytes.size() && byte(at) != ';') {
        const bool isPicture = byte(at) == ',';
        if (isPicture || byte(at) == '!') {
            at += isPicture ? 11 + colours(at + 9) : 2;
            while (byte(at) > 0) at += 1 + byte(at);
        }
        ++at;
    }
    return at < bytes.size();
}

// Some headers announce more bytes than the file ever had: then it is enough that all rows are there.
bool IsWholeBmp(const QByteArray& bytes, QSize size) {
    const auto number = [&bytes](qsizetype at) { return qFromLittleEndian<quint32>(bytes.constData() + at); };
    if (bytes.size() >= number(2)) return true;
    // Here the rows cannot be counted: packed ones are of any length, and the oldest headers have other fields.
    if (number(14) < 40 || number(30) == 1 || number(30) == 2) return false;
    const auto depth = qFromLittleEndian<quint16>(bytes.constData() + 28);
    return bytes.size() >= number(10) + (qint64(size.width()) * depth + 31) / 32 * 4 * size.height();
}

// A picture cut short counts as none: readers would fill the missing rows with grey or black.
bool IsWhole(const QByteArray& bytes, const QByteArray& format, QSize size) {
    if (format == "jpeg") return IsWholeJpeg(bytes);
    if (format == "png") return bytes.lastIndexOf("IEND") > 0;
    if (format == "gif") return IsWholeGif(bytes);
    if (format == "bmp") return IsWholeBmp(bytes, size);
    return true;
}

}  // namespace

Texture::Texture(QImage image, QString name) : _name(std::move(name)) {
    SetImage(std::move(image));
}

TexturePtr Texture::Make(int width, int height, QColor fill, QString name) {
    QImage image(std::max(1, width), std::max(1, height), QImage::Format_RGBA8888);
    image.fill(fill);
    return std::make_shared<Texture>(std::move(image), std::move(name));
}

TexturePtr Texture::FromBytes(const QByteArray& bytes, QString name, QSize fitInto) {
    QImage image = DecodeImage(bytes, fitInto);
    return image.isNull() ? nullptr : std::make_shared<Texture>(std::move(image), std::move(name));
}

TexturePtr Texture::FromFile(const QString& path) {
    QFile file(path);
    QString error;
    QImage image = file.open(QIODevice::ReadOnly) ? DecodeImage(file.readAll(), {}, &error) : QImage();
    if (!image.isNull()) return std::make_shared<Texture>(std::move(image), path);
    LogError(QStringLiteral("picture \"%1\": %2").arg(path, error.isEmpty() ? file.errorString() : error));
    return nullptr;
}

void Texture::SetImage(QImage image) {
    const auto format = image.hasAlphaChannel() ? QImage::Format_RGBA8888 : QImage::Format_RGBX8888;
    _image = image.format() == format ? std::move(image) : std::move(image).convertToFormat(format);
    Changed();
}

QImage Texture::Block(int x, int y, int width, int height) const {
    const QRect area = QRect(x, Height() - y - height, width, height) & _image.rect();
    return area.isEmpty() ? QImage() : _image.copy(area);  // an empty rectangle would copy all of it
}

QImage DecodeImage(const QByteArray& bytes, QSize fitInto, QString* error) {
    const auto fail = [error](const QString& why) {
        if (error) *error = why;
        return QImage();
    };
    // Qt's own limit is lower than ours.
    [[maybe_unused]] static const bool unbound = (QImageReader::setAllocationLimit(0), true);
    QBuffer buffer(const_cast<QByteArray*>(&bytes));
    buffer.open(QIODevice::ReadOnly);
    QImageReader reader(&buffer);
    reader.setDecideFormatFromContent(true);
    reader.setAutoTransform(true);
    const QSize size = reader.size();
    if (!size.isValid()) return fail(QStringLiteral("no picture"));
    // The readers of other kinds may make more than they announce: an icon of 16 x 16 can hold any picture.
    const QByteArray format = reader.format();
    if (!QByteArrayList{"jpeg", "png", "webp", "gif", "bmp"}.contains(format))
        return fail(QStringLiteral("no JPEG, PNG, WebP, GIF or BMP"));
    const bool isJpeg = format == "jpeg";
    const qint64 pixels = qint64(size.width()) * size.height();
    if (pixels > (isJpeg ? kMaxPhoto : kMaxPixels))
        return fail(QStringLiteral("too large: %1 x %2").arg(size.width()).arg(size.height()));
    QSize shown = pixels > kMaxPixels ? size * std::sqrt(double(kMaxPixels) / double(pixels)) : size;
    if (fitInto.isValid() && (size.width() > fitInto.width() || size.height() > fitInto.height()))
        shown = size.scaled(fitInto, Qt::KeepAspectRatio).expandedTo(QSize(1, 1));
    if (shown != size) reader.setScaledSize(shown);
    QImage image;
    return IsWhole(bytes, format, size) && reader.read(&image) ? image : fail(QStringLiteral("damaged"));
}

}  // namespace engine
