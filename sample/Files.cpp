/*
 * Makes and takes apart the files of the sample world in memory: archives, pictures, binary glTF,
 * line drawings, QR codes and captchas. Most functions return the bytes of a finished file, and an
 * empty array stands for failure. Zip relies on this, as it refuses an entry without bytes. The
 * glTF readers share one search for a chunk, and Gltf writes the same layout that they read.
 */
#include "sample/Files.h"

#include <qrencode.h>
#include <zip.h>

#include <QBuffer>
#include <QFile>
#include <QImageReader>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QPainter>
#include <QPainterPath>
#include <QtEndian>
#include <memory>

namespace sample {

QByteArray Zip(const std::vector<Entry>& entries) {
    zip_error_t error;
    zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, &error);
    zip_t* archive = target ? zip_open_from_source(target, ZIP_TRUNCATE, &error) : nullptr;
    if (!archive) return {};
    // Closing or discarding the archive releases its hold on the target. This second reference
    // keeps the buffer alive, so that the written bytes can be read afterwards.
    zip_source_keep(target);
    for (const Entry& entry : entries) {
        // libzip does not copy the bytes here; they are read at zip_close, so the entries must
        // stay unchanged until then.
        zip_source_t* source = zip_source_buffer(archive, entry.bytes.constData(), entry.bytes.size(), 0);
        const zip_int64_t index = zip_file_add(archive, entry.name.toUtf8().constData(), source, ZIP_FL_ENC_UTF_8);
        // One empty entry gives up the whole archive, so a picture that could not be read does not
        // end up as a file of no length.
        if (index < 0 || entry.bytes.isEmpty()) {
            qWarning("%s is missing in an archive", qPrintable(entry.name));
            zip_discard(archive);
            zip_source_free(target);
            return {};
        }
        zip_set_file_compression(archive, index, ZIP_CM_STORE, 0);
        // A fixed time, so that the archive does not depend on when it was made.
        zip_file_set_mtime(archive, index, 1764547200, 0);
    }
    QByteArray bytes;
    zip_stat_t stat;
    // The archive is written into the target only by zip_close, so its size and bytes are asked
    // for after that.
    if (zip_close(archive) == 0 && zip_source_open(target) == 0) {
        zip_source_stat(target, &stat);
        bytes.resize(qsizetype(stat.size));
        zip_source_read(target, bytes.data(), stat.size);
        zip_source_close(target);
    }
    zip_source_free(target);
    return bytes;
}

QByteArray Read(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

QByteArray Jpeg(const QImage& image, int quality) {
    QBuffer buffer;
    // JPEG has no transparency, so the picture is brought to plain RGB first.
    image.convertToFormat(QImage::Format_RGB888).save(&buffer, "JPG", quality);
    return buffer.data();
}

QByteArray Smaller(const QString& path, int side) {
    QImageReader reader(path);
    // Set before reading, so the reader delivers the picture in its final size. With side 256,
    // 1024 by 512 becomes 256 by 128; a picture smaller than the side is enlarged.
    reader.setScaledSize(reader.size().scaled(side, side, Qt::KeepAspectRatio));
    const QImage image = reader.read();
    return image.isNull() ? QByteArray() : Jpeg(image);
}

namespace {
constexpr quint32 kJson = 0x4E4F534A, kBinary = 0x004E4942;

QByteArray Chunk(const QByteArray& glb, quint32 type) {
    // The header takes 12 bytes, and each chunk starts with its length and type, 4 bytes each. A
    // first chunk of 100 bytes thus puts the next at 12 + 8 + 100 = 120. If the type does not
    // occur, the result is empty.
    for (qsizetype at = 12; at + 8 <= glb.size();) {
        const auto length = qFromLittleEndian<quint32>(glb.constData() + at);
        if (qFromLittleEndian<quint32>(glb.constData() + at + 4) == type) return glb.mid(at + 8, length);
        at += 8 + length;
    }
    return {};
}

void Append(QByteArray& out, quint32 number) {
    number = qToLittleEndian(number);
    out.append(reinterpret_cast<const char*>(&number), 4);
}
}  // namespace

QJsonObject GltfJson(const QByteArray& glb) {
    return QJsonDocument::fromJson(Chunk(glb, kJson)).object();
}

QByteArray GltfData(const QByteArray& glb) {
    return Chunk(glb, kBinary);
}

std::vector<Entry> GltfPictures(const QByteArray& glb) {
    const QJsonObject json = GltfJson(glb);
    const QByteArray data = GltfData(glb);
    std::vector<Entry> pictures;
    for (const QJsonValue& image : json["images"].toArray()) {
        // An image names a buffer view, and the view gives its place in the binary chunk. A view
        // without an offset starts at 0.
        const QJsonValue view = json["bufferViews"][image["bufferView"].toInt()];
        pictures.push_back(
            {image["name"].toString(), data.mid(view["byteOffset"].toInteger(), view["byteLength"].toInteger())});
    }
    return pictures;
}

QByteArray Gltf(const QJsonObject& json, const QByteArray& data) {
    // glTF wants chunks in multiples of four bytes, so text is filled up with spaces, which JSON
    // allows, and data with zeros: 10 bytes become 12.
    QByteArray text = QJsonDocument(json).toJson(QJsonDocument::Compact), binary = data;
    while (text.size() % 4) text += ' ';
    while (binary.size() % 4) binary += '\0';
    QByteArray glb = "glTF";
    Append(glb, 2);
    // The total counts the header and each chunk with its own 8 bytes: 12 of text and 16 of data
    // give 12 + 20 + 24 = 56. Without data the second chunk is neither counted nor written.
    Append(glb, quint32(12 + 8 + text.size() + (binary.isEmpty() ? 0 : 8 + binary.size())));
    Append(glb, quint32(text.size()));
    Append(glb, kJson);
    glb += text;
    if (!binary.isEmpty()) {
        Append(glb, quint32(binary.size()));
        Append(glb, kBinary);
        glb += binary;
    }
    return glb;
}

QByteArray Drawing(const std::vector<QPolygonF>& outlines) {
    QString text = "0\nSECTION\n2\nENTITIES\n";
    for (const QPolygonF& outline : outlines) {
        for (qsizetype i = 0; i < outline.size(); ++i) {
            // The remainder leads the last corner back to the first, so the outline is closed: of
            // four corners, the fourth line runs from 3 to 0.
            const QPointF from = outline[i], to = outline[(i + 1) % outline.size()];
            text += QString("0\nLINE\n8\n0\n10\n%1\n20\n%2\n11\n%3\n21\n%4\n")
                        .arg(from.x())
                        .arg(from.y())
                        .arg(to.x())
                        .arg(to.y());
        }
    }
    return (text + "0\nENDSEC\n0\nEOF\n").toLatin1();
}

QByteArray QrCode(const QString& text) {
    const std::unique_ptr<QRcode, void (*)(QRcode*)> code(
        QRcode_encodeString(text.toUtf8().constData(), 0, QR_ECLEVEL_M, QR_MODE_8, 1), QRcode_free);
    if (!code) return {};
    // Leaves a white margin of four modules on each side, which readers need to find the code. A
    // code 25 wide gives 33 modules and, enlarged ten times, 330 pixels.
    QImage image(code->width + 8, code->width + 8, QImage::Format_RGB32);
    image.fill(Qt::white);
    for (int y = 0; y < code->width; ++y) {
        for (int x = 0; x < code->width; ++x) {
            // Only the lowest bit tells whether a module is dark; the others hold further details
            // of it.
            if (code->data[y * code->width + x] & 1) image.setPixel(x + 4, y + 4, 0xFF000000);
        }
    }
    QBuffer buffer;
    image.scaled(image.size() * 10).save(&buffer, "PNG");
    return buffer.data();
}

// Draws each digit as pen strokes over a few crossing lines. The input must be the characters 0 to
// 9, since each one picks its entry in the table.
QByteArray Captcha(const QByteArray& digits) {
    // Corners of a digit, two columns by three rows, and the order in which a pen passes them.
    static const char* strokes[] = {"0135420", "135",     "013245", "0132 354",   "023 135",
                                    "102354",  "1024532", "0135",   "0135420 23", "3201354"};
    QImage image(360, 150, QImage::Format_RGB32);
    image.fill(0xFFF4F2EF);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int i = 0; i < 7; ++i) {
        painter.setPen(QPen(QColor(0xC3, 0xBE, 0xB7), 3));
        painter.drawLine(0, 20 * i + 9, 360, 148 - 23 * i);
    }
    painter.setPen(QPen(QColor(0x22, 0x20, 0x1E), 9, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (int i = 0; i < digits.size(); ++i) {
        QPainterPath path;
        bool down = false;
        for (const char* corner = strokes[digits[i] - '0']; *corner; ++corner) {
            const int c = *corner - '0';
            // Corner c lies in column c % 2 and row c / 2; lower rows lean to the left, and every
            // second digit sits 6 lower. For the second of four digits, corner 3 is at x = 45 +
            // 85.5 + 42 - 4 = 168.5 and y = 34 + 41 + 6 = 81.
            const QPointF point(45 + i * 360.0 / digits.size() * 0.95 + c % 2 * 42 - c / 2 * 4,
                                34 + c / 2 * 41 + i % 2 * 6);
            // A space lifts the pen, so the next corner starts a new stroke. The point worked out
            // for the space itself is not used.
            if (*corner == ' ')
                down = false;
            else if (down)
                path.lineTo(point);
            else
                path.moveTo(point), down = true;
        }
        painter.drawPath(path);
    }
    // The painter has to finish before the image is saved.
    painter.end();
    QBuffer buffer;
    image.save(&buffer, "PNG");
    return buffer.data();
}

}  // namespace sample
