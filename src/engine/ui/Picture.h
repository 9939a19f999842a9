#pragma once
#include <QImage>
#include <QQuickItem>
#include <functional>

#include "engine/scene/Texture.h"

namespace engine {

// Shows a picture in a frame of fixed size; a placeholder stands there until it is decoded, and stays when that fails.
// In a template: `Picture { icon: "layers"; radius: 8; outlined: true }`. Files and bytes are decoded on worker threads;
// the last request wins.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString source READ Source WRITE SetFile NOTIFY statusChanged)  // a file, also one compiled in (":/…")
    Q_PROPERTY(Fit fit MEMBER _fit NOTIFY lookChanged)
    Q_PROPERTY(double radius MEMBER _radius NOTIFY lookChanged)
    Q_PROPERTY(bool outlined MEMBER _outlined NOTIFY lookChanged)  // a faint line, so that white stone has an edge
    Q_PROPERTY(Status status READ GetStatus NOTIFY statusChanged)
 public:
    enum Fit { Fill, Contain };  // Fill covers the frame and is cut
    Q_ENUM(Fit)
    enum Status { Empty, Loading, Ready, Failed };
    Q_ENUM(Status)

    explicit Picture(QQuickItem* parent = nullptr);
    ~Picture() override;

    void SetFile(const QString& path);
    // Encoded bytes, such as a download. The key names them in the memory cache; without one they are not kept.
    void SetBytes(const QByteArray& bytes, const QString& key = {});
    // Pixels that are there already. After an edit of the texture, set it again.
    void SetImage(const QImage& image);
    void SetTexture(const TexturePtr& texture);
    void Clear();

    QString Source() const { return _source; }
    Status GetStatus() const { return _status; }
    // The size of the whole picture in pixels, whatever the size at which it was decoded.
    QSize ImageSize() const { return _imageSize; }
    // Called when a request ends, with whether there is a picture; not for one that a later request replaced.
    void SetOnLoaded(std::function<void(bool)> callback) { _onLoaded = std::move(callback); }

 Q_SIGNALS:
    void statusChanged();
    void lookChanged();

 private:
    std::function<void(bool)> _onLoaded;
    QString _source;
    QSize _imageSize;
    Fit _fit = Fill;
    Status _status = Empty;
    double _radius = 0;
    bool _outlined = false;
};

}  // namespace engine
