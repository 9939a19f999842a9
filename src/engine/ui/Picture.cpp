/*
 * Brings a picture from a file, from bytes or from a texture to the screen. SetFile and SetBytes
 * go through Request, which clears the old picture and leaves Load until the component is
 * complete. Load finds the picture in PictureCache or asks for it there, and Show stores the
 * result. Status changes run through SetState, which also enters the item in the shared
 * PictureClock while it waits or fades in. updatePaintNode hands pixels and look to a BoxNode.
 */
#include "engine/ui/Picture.h"

#include <QAbstractAnimation>
#include <QFile>
#include <QFileInfo>
#include <QQuickWindow>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/Singleton.h"
#include "engine/ui/BoxNode.h"

namespace engine {

namespace {

constexpr double kFadeSeconds = 0.2;
constexpr double kSheenSeconds = 1.4;

}  // namespace

// Animates all placeholders that wait and all pictures that appear, and rests while there are none.
class PictureClock : public QAbstractAnimation {
    Q_OBJECT
 public:
    int duration() const override { return -1; }
    // The phase of the sheen, from 0 up to 1. It comes from the shared clock, so waiting
    // placeholders shimmer in step: at 2100 ms, 2.1 modulo 1.4 leaves 0.7, which gives 0.5.
    double Sheen() const { return std::fmod(currentTime() / 1000.0, kSheenSeconds) / kSheenSeconds; }
    void Add(Picture* picture) {
        _moving.insert(picture);
        if (state() == Running) return;
        // A stopped animation starts again at time 0, so the last time has to go back as well.
        _last = 0;
        start();
    }
    void Remove(Picture* picture) {
        _moving.remove(picture);
        if (_moving.isEmpty()) stop();
    }

 protected:
    void updateCurrentTime(int now) override {
        const double seconds = std::max(0, now - _last) / 1000.0;
        _last = now;
        // A tick emits signals, whose handlers may remove or destroy pictures. The loop therefore
        // runs over a copy and looks each pointer up in the live set before it uses it.
        const auto moving = _moving;
        for (Picture* picture : moving) {
            if (_moving.contains(picture)) picture->Tick(seconds);
        }
    }

 private:
    QSet<Picture*> _moving;
    int _last = 0;
};

Picture::Picture(QQuickItem* parent) : QQuickItem(parent) {
    setFlag(ItemHasContents);
    connect(this, &Picture::lookChanged, this, &QQuickItem::update);
}

Picture::~Picture() {
    if (_moving) Single<PictureClock>().Remove(this);
}

void Picture::SetFile(const QString& path, std::function<QByteArray(const QByteArray&)> decode) {
    if (path.isEmpty()) return Clear();
    // A file that was written anew is another picture. QFileInfo would turn the time into a local one, which takes
    // longer than all the rest.
    std::error_code missing;
    const std::filesystem::path file = QFile::encodeName(path).toStdString();
    // With the error code, a file without a readable time does not throw; the time in the key is
    // then a constant.
    const auto written = std::filesystem::last_write_time(file, missing).time_since_epoch().count();
    const QString key = QStringLiteral("%1|%2|%3").arg(path).arg(written).arg(QFileInfo(path).size());
    Request(path, key, [path, decode = std::move(decode)] {
        QFile file(path);
        const QByteArray bytes = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        return decode ? decode(bytes) : bytes;
    });
}

void Picture::SetBytes(const QByteArray& bytes, const QString& key) {
    Request(key, key, [bytes] { return bytes; });
}

void Picture::SetTexture(const TexturePtr& texture) {
    Clear();
    if (!texture || texture->Image().isNull()) return;
    _texture = texture;
    _imageSize = texture->Image().size();
    _changed = true;
    SetState(Ready, 1);
}

void Picture::SetImage(const QImage& image) {
    SetTexture(std::make_shared<Texture>(image));
}

void Picture::Clear() {
    _source.clear();
    _key.clear();
    _read = {};
    // Once the last holder lets go of a wish, the cache skips the load if it has not begun.
    _wish.reset();
    _box = {};
    _image = {};
    _texture.reset();
    _imageSize = {};
    SetState(Empty, 0);
}

void Picture::SetWaiting(bool waiting) {
    if (waiting == Waiting()) return;
    Clear();
    if (waiting) SetState(Loading, 0);
}

void Picture::SetFailed() {
    Clear();
    SetState(Failed, 0);
    OnLoaded(false);
}

void Picture::Request(const QString& source, const QString& key, std::function<QByteArray()> read) {
    // The same keyed picture is already there, so success is reported at once and the placeholder
    // does not flash up.
    if (_status == Ready && !key.isEmpty() && key == _key) return OnLoaded(true);
    Clear();
    _source = source;
    _key = key;
    _read = std::move(read);
    SetState(Loading, 0);
    if (isComponentComplete()) Load();
}

QSize Picture::Box() const {
    // In steps, so that cells of about the same size share a picture.
    const auto step = [scale = mapRectToScene(QRectF(0, 0, 1, 1)).width() *
                               (window() ? window()->effectiveDevicePixelRatio() : 1)](double side) {
        // At a scale of 2, a side of 100 needs 200 pixels and gets 256, while a side of 130 needs
        // 260 and gets 384.
        return int(std::ceil(std::max(1.0, side * scale) / 128)) * 128;
    };
    return {step(width()), step(height())};
}

void Picture::Load() {
    // Without a size there is no box to decode for. geometryChange calls again when the frame has
    // one.
    if (!_read || width() <= 0 || height() <= 0) return;
    const QSize box = Box();
    _box = box;
    const QString key =
        _key.isEmpty() ? QString() : QStringLiteral("%1|%2x%3").arg(_key).arg(box.width()).arg(box.height());
    if (const auto* decoded = PictureCache::Instance().Find(key)) return Show(*decoded, false);
    _wish = PictureCache::Instance().Load(key, _read, box);
    _wish->Then(this, [this, wish = std::weak_ptr(_wish)](const PictureCache::Decoded& decoded) {
        // A Clear or a newer Load has changed _wish by then, so a late result is ignored. The
        // pointer is weak because the wish would else keep itself alive through its own callback.
        if (wish.lock() == _wish) Show(decoded, _fading && _status != Ready);
    });
}

void Picture::Show(const PictureCache::Decoded& decoded, bool fade) {
    // A sharper version of a picture that is already shown replaces the pixels without a new fade
    // or a second report.
    const bool first = _status != Ready;
    _wish.reset();
    _image = decoded.image;
    _imageSize = decoded.fullSize;
    _changed = true;
    if (_image.isNull())
        SetState(Failed, 0);
    else if (first)
        SetState(Ready, fade ? 0 : 1);
    update();
    if (first) OnLoaded(_status == Ready);
}

void Picture::OnLoaded(bool ok) {
    // Copied, so that the callback may set another one while it runs.
    const auto callback = _onLoaded;
    if (callback) Guard(this, "picture", [&] { callback(ok); });
}

void Picture::SetState(Status status, double shown) {
    const bool changed = status != _status;
    _status = status;
    _shown = shown;
    // Hidden pictures do not keep the clock running.
    const bool moving = isVisible() && (status == Loading || (status == Ready && shown < 1));
    if (moving != _moving) {
        _moving = moving;
        if (moving)
            Single<PictureClock>().Add(this);
        else
            Single<PictureClock>().Remove(this);
    }
    update();
    Q_EMIT shownChanged();
    if (changed) Q_EMIT statusChanged();
}

void Picture::Tick(double seconds) {
    // A tick of 0.05 seconds adds 0.25, so the fade takes four of them. A waiting placeholder is
    // only drawn again, for its sheen.
    if (_status == Ready) return SetState(Ready, std::min(1.0, _shown + seconds / kFadeSeconds));
    update();
}

void Picture::componentComplete() {
    QQuickItem::componentComplete();
    if (_status == Loading) Load();
}

void Picture::geometryChange(const QRectF& now, const QRectF& before) {
    QQuickItem::geometryChange(now, before);
    if (now.size() == before.size()) return;
    update();
    // A frame that has grown needs the details that were left out.
    const QSize box = Box();
    // Growth of up to a quarter is tolerated: a box of 512 still serves for 640, but 768 loads
    // anew. A picture decoded at its full size has no more details to offer and is kept.
    const bool sharp = _box.isValid() && (box.width() <= _box.width() * 1.25 && box.height() <= _box.height() * 1.25);
    if (_read && isComponentComplete() && _status != Failed && !sharp &&
        (_imageSize.isEmpty() || _image.size() != _imageSize))
        Load();
}

void Picture::itemChange(ItemChange change, const ItemChangeData& data) {
    QQuickItem::itemChange(change, data);
    // A fade that is cut short by hiding ends at once. Even with the same status this call is
    // needed, as SetState enters or removes the item in the clock by its visibility.
    if (change == ItemVisibleHasChanged) SetState(_status, _status == Ready ? 1 : 0);
}

QSGNode* Picture::updatePaintNode(QSGNode* old, UpdatePaintNodeData*) {
    if (width() <= 0 || height() <= 0) {
        delete old;
        return nullptr;
    }
    auto node = static_cast<BoxNode*>(old);
    if (!node) node = new BoxNode;
    // A new node has no pixels yet, even when the picture has not changed.
    if (_changed || !node->HasImage()) {
        node->SetImage(window(), _texture ? _texture->Image() : _image, _texture != nullptr);
        _changed = false;
    }
    // A picture of 400x200 in a frame of 100x100 becomes 200x100 with Fill and 100x50 with
    // Contain.
    const QSizeF whole =
        _imageSize.isEmpty()
            ? size()
            : QSizeF(_imageSize).scaled(size(), _fit == Fill ? Qt::KeepAspectRatioByExpanding : Qt::KeepAspectRatio);
    const double sheen = _status == Loading ? Single<PictureClock>().Sheen() : -1;
    node->SetLook(boundingRect(), {_color, whole, _radius, 0, _outlined ? 0.08 : 0, _shown, sheen, _squareFoot});
    return node;
}

}  // namespace engine

#include "Picture.moc"
