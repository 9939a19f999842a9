#pragma once
#include <QByteArray>
#include <QImage>
#include <QPolygonF>
#include <QString>
#include <vector>

// Functions that make the files that the application downloads.
namespace sample {

struct Entry {
    QString name;
    QByteArray bytes;
};
// A zip in memory. The entries are packed already, so they are stored as they are; equal entries give equal bytes.
QByteArray Zip(const std::vector<Entry>& entries);

QByteArray Read(const QString& path);
QByteArray Jpeg(const QImage& image, int quality = 85);
// The picture scaled so that its longer side is at most `side`.
QByteArray Smaller(const QString& path, int side);

// The JSON of a binary glTF file, and its pictures by name as they lie in the file.
QJsonObject GltfJson(const QByteArray& glb);
std::vector<Entry> GltfPictures(const QByteArray& glb);
QByteArray GltfData(const QByteArray& glb);
// A binary glTF file with this JSON and this data.
QByteArray Gltf(const QJsonObject& json, const QByteArray& data = {});

// Closed outlines in millimetres, as a drawing that any CAD program opens.
QByteArray Drawing(const std::vector<QPolygonF>& outlines);

QByteArray QrCode(const QString& text);
// Digits that a person can read, drawn without any font.
QByteArray Captcha(const QByteArray& digits);

}  // namespace sample
