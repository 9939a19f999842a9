#pragma once
#include <QColor>
#include <QImage>
#include <memory>

#include "engine/scene/Change.h"

namespace engine {

class Texture;
using TexturePtr = std::shared_ptr<Texture>;

// A picture in main memory that surfaces, materials and tools share. Its pixels are edited here; the renderer uploads
// them when Revision changes. Blocks are addressed from the lower left corner, as all domain code counts.
// Work on whole rows through Image() where many pixels are touched.
class Texture {
 public:
    explicit Texture(QImage image = {}, QString name = {});
    static TexturePtr Make(int width, int height, QColor fill = Qt::transparent, QString name = {});
    // Null when the bytes are no picture; see DecodeImage for the limits and for `fitInto`.
    static TexturePtr FromBytes(const QByteArray& bytes, QString name = {}, QSize fitInto = {});
    // Null, with one log line, when there is no such file or it is no picture. The file may be compiled in (":/…").
    static TexturePtr FromFile(const QString& path);

    int Width() const { return _image.width(); }
    int Height() const { return _image.height(); }
    bool HasAlpha() const { return _image.hasAlphaChannel(); }

    // The file or key that the picture came from. Caches know the picture by it.
    const QString& Name() const { return _name; }
    void SetName(QString name) { _name = std::move(name); }

    // Beyond its edges a picture repeats itself, or its mirror image if content asks for that.
    bool mirrored = false;

    const QImage& Image() const { return _image; }  // the first row is the top one
    void SetImage(QImage image);

    // A block with (x, y) as its lower left corner; parts outside of the picture are cut off.
    QImage Block(int x, int y, int width, int height) const;

    quint64 Revision() const { return _revision; }

 private:
    void Changed() {
        ++_revision;
        SceneChanged();
    }
    QImage _image;
    QString _name;
    quint64 _revision = 0;
};

// Decodes PNG, JPEG, WebP, BMP or the first picture of a GIF by content, whatever the file's ending. Pictures larger
// than `fitInto` are scaled down to fit. Pictures of more than 64 million pixels are refused before any memory is taken
// for them. Null when it fails; `error` says why. Safe on any thread.
QImage DecodeImage(const QByteArray& bytes, QSize fitInto = {}, QString* error = nullptr);

}  // namespace engine
