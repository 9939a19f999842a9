/*
 * Makes binary glTF files in memory, so that a test can change a scene before it is read. Wall
 * gives the JSON and the bytes it points into as two separate parts, a test may edit either, and
 * Pack joins them, working out padding and chunk lengths from what it is given. Pack does not
 * touch the lengths inside the JSON, so whoever changes the size of the binary part must correct
 * those.
 */
#pragma once
#include <QBuffer>
#include <QFile>
#include <QImage>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>

// Small scene files for the tests of the 3D world.
namespace scene_files {

// Two triangles that face a viewer at +z of the file, a picture, and a camera; "Room/Wall" carries tag and layer.
struct Parts {
    QJsonObject json;
    // Vertices, then corners, then the PNG; the JSON finds them by offset, so the order and sizes
    // must agree.
    QByteArray binary;
};

inline Parts Wall() {
    const float numbers[] = {-1, 0, 0, 0, 1, 1, 0, 0, 1, 1, 1, 2, 0, 1, 0, -1, 2, 0, 0, 0};  // place, then u and v
    const quint16 corners[] = {0, 1, 2, 0, 2, 3};
    QByteArray binary(reinterpret_cast<const char*>(numbers), sizeof numbers);
    binary.append(reinterpret_cast<const char*>(corners), sizeof corners);
    QImage image(8, 8, QImage::Format_RGB32);
    image.fill(Qt::red);
    for (int i = 0; i < 16; ++i) image.setPixel(i % 4, i / 4, qRgb(0, 0, 255));  // the upper left quarter
    QBuffer png;
    image.save(&png, "PNG");
    const qint64 at = binary.size();
    binary.append(png.data());
    const QByteArray json = R"({"asset":{"version":"2.0"},"scene":0,
        "scenes":[{"name":"first","nodes":[0,2],"extras":{"title":"Wall","lightScale":2}},{"name":"second","nodes":[2]}],
        "nodes":[{"name":"Room","children":[1]},
                 {"name":"Wall","mesh":0,"translation":[0,0,-3],"extras":{"tag":"SceneMesh","layer":"Wall3D","size":7}},
                 {"name":"Eye","camera":0,"extras":{"enabled":true,"tag":"MainCamera"}}],
        "cameras":[{"type":"perspective","perspective":{"yfov":1.0,"znear":0.01}}],
        "meshes":[{"primitives":[{"attributes":{"POSITION":0,"TEXCOORD_0":1},"indices":2,"material":0}]}],
        "materials":[{"name":"stone","pbrMetallicRoughness":{"baseColorTexture":{"index":0}},"extras":{"reflect":0.0}}],
        "textures":[{"source":0}],"images":[{"name":"stone","bufferView":2,"mimeType":"image/png"}],
        "accessors":[{"bufferView":0,"componentType":5126,"count":4,"type":"VEC3"},
                     {"bufferView":0,"byteOffset":12,"componentType":5126,"count":4,"type":"VEC2"},
                     {"bufferView":1,"componentType":5123,"count":6,"type":"SCALAR"}],
        "bufferViews":[{"buffer":0,"byteLength":80,"byteStride":20},{"buffer":0,"byteOffset":80,"byteLength":12}]})";
    Parts parts{QJsonDocument::fromJson(json).object(), binary};
    // The picture's length is known only at run time, so its view and the buffer are added here
    // rather than written in the text.
    QJsonArray views = parts.json["bufferViews"].toArray();
    views.append(QJsonObject{{"buffer", 0}, {"byteOffset", at}, {"byteLength", png.data().size()}});
    parts.json["bufferViews"] = views;
    parts.json["buffers"] = QJsonArray{QJsonObject{{"byteLength", binary.size()}}};
    return parts;
}

inline QByteArray Pack(const Parts& parts) {
    QByteArray text = QJsonDocument(parts.json).toJson(QJsonDocument::Compact), binary = parts.binary;
    // Chunks must end on a multiple of four: 10 bytes get 2 more, and the outer % 4 keeps a length
    // of 8 from getting 4. JSON allows spaces at its end.
    text.append((4 - text.size() % 4) % 4, ' ');
    binary.append((4 - binary.size() % 4) % 4, '\0');
    QByteArray file;
    const auto word = [&file](quint32 value) { file.append(reinterpret_cast<const char*>(&value), 4); };
    // The total counts the 12 bytes of the header and 8 before each chunk, so the padding must be
    // done by now.
    word(0x46546C67), word(2), word(quint32(12 + 8 + text.size() + 8 + binary.size()));
    word(quint32(text.size())), word(0x4E4F534A), file.append(text);
    word(quint32(binary.size())), word(0x004E4942), file.append(binary);
    return file;
}

// Gives no bytes when the file cannot be opened.
inline QByteArray Room(const QString& name) {
    QFile file(QStringLiteral("sample/art/rooms/%1.glb").arg(name));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

}  // namespace scene_files
