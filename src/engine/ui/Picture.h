#pragma once
#include <QColor>
#include <QQuickItem>
#include <functional>

#include "engine/scene/Texture.h"
#include "engine/ui/PictureCache.h"

namespace engine {

// Shows a picture in a frame of fixed size; a placeholder stands there until it is decoded, and stays when that fails.
// In a template: `Picture { icon: "layers"; radius: 8; outlined: true }`. Files and bytes are decoded on worker
// threads; the last request wins.
class Picture : public QQuickItem {
    Q_OBJECT
    Q_PROPERTY(QString source READ Source WRITE SetFile NOTIFY statusChanged)  // a file, also one compiled in (":/…")
    Q_PROPERTY(Status status READ GetStatus NOTIFY statusChanged)
    Q_PROPERTY(bool waiting READ Waiting WRITE SetWaiting NOTIFY statusChanged)
    Q_PROPERTY(double shown READ Shown NOTIFY shownChanged)  // 0: placeholder, 1: picture
    Q_PROPERTY(Fit fit MEMBER _fit NOTIFY lookChanged)
    Q_PROPERTY(double radius MEMBER _radius NOTIFY lookChanged)
    Q_PROPERTY(bool squareFoot MEMBER _squareFoot NOTIFY lookChanged)  // for the head of a card
    Q_PROPERTY(bool outlined MEMBER _outlined NOTIFY lookChanged)      // a faint line, so that white stone has an edge
    Q_PROPERTY(QColor color MEMBER _color NOTIFY lookChanged)          // of the placeholder
 public:
    enum Fit { Fill, Contain };  // Fill covers the frame and is cut
    Q_ENUM(Fit)
    enum Status { Empty, Loading, Ready, Failed };
    Q_ENUM(Status)

    explicit Picture(QQuickItem* parent = nullptr);
    ~Picture() override;

    // `decode` turns the file's bytes into those of a picture, on a worker thread.
    void SetFile(const QString& path, std::function<QByteArray(const QByteArray&)> decode = {});
    // Encoded bytes. The key names them in the memory cache; without one they are not kept there.
    void SetBytes(const QByteArray& bytes, const QString& key = {});
    // Shows pixels that are there already. After an edit of the texture, set it again.
    void SetTexture(const TexturePtr& texture);
    void SetImage(const QImage& image);
    void Clear();
    // Says that the picture is on its way from a server: the placeholder shows that.
    void SetWaiting(bool waiting);
    // Says that the picture will not come.
    void SetFailed();
    // Whether the picture fades in. If not, it appears at once, as pictures from the device do.
    void SetFading(bool fading) { _fading = fading; }

    QString Source() const { return _source; }
    Status GetStatus() const { return _status; }
    bool Waiting() const { return _status == Loading; }
    double Shown() const { return _shown; }
    // The size of the whole picture in pixels, whatever the size at which it was decoded.
    QSize ImageSize() const { return _imageSize; }
    // Called when a request ends, with whether there is a picture; not for one that a later request replaced.
    void SetOnLoaded(std::function<void(bool)> callback) { _onLoaded = std::move(callback); }

 Q_SIGNALS:
    void statusChanged();
    void shownChanged();
    void lookChanged();

 protected:
    virtual void OnLoaded(bool ok);  // calls the callback
    void componentComplete() override;
    void geometryChange(const QRectF& now, const QRectF& before) override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    QSGNode* updatePaintNode(QSGNode* node, UpdatePaintNodeData*) override;

 private:
    friend class PictureClock;
    void Request(const QString& source, const QString& key, std::function<QByteArray()> read);
    void Load();
    void Show(const PictureCache::Decoded& decoded, bool fade);
    void SetState(Status status, double shown);
    QSize Box() const;
    void Tick(double seconds);

    std::function<void(bool)> _onLoaded;
    std::function<QByteArray()> _read;
    PictureCache::Wish _wish;
    QString _source, _key;
    QSize _box;  // the size in pixels for which the shown picture was decoded
    QImage _image;
    TexturePtr _texture;
    QSize _imageSize;
    QColor _color{0xEA, 0xE7, 0xE2};
    Fit _fit = Fill;
    Status _status = Empty;
    double _shown = 0, _radius = 0;
    bool _outlined = false, _squareFoot = false;
    bool _moving = false, _fading = true;
    bool _changed = false;  // the pixels have changed since they were last drawn
};

}  // namespace engine
