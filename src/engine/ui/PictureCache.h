#pragma once
#include <QCache>
#include <QHash>
#include <QImage>
#include <functional>
#include <memory>

#include "engine/core/Task.h"

namespace engine {

// Decoded pictures in main memory by key: those used last, up to a share of the device's memory.
class PictureCache : public QObject {
    Q_OBJECT
 public:
    struct Decoded {
        QImage image;    // null when the source is no picture
        QSize fullSize;  // before it was scaled down for its frame
        QString error;
    };
    // Held by everybody who still wants the picture; a load that nobody wants any more is skipped.
    using Wish = std::shared_ptr<Async<Decoded>>;

    PictureCache();
    static PictureCache& Instance();

    // Null when it has to be loaded. A source that failed is remembered as such.
    const Decoded* Find(const QString& key) const { return _decoded.object(key); }
    // Reads and decodes on a worker thread, the newest wish first, just large enough to cover the box (in pixels).
    Wish Load(const QString& key, std::function<QByteArray()> read, QSize box);
    void Clear() { _decoded.clear(); }

 private:
    QCache<QString, Decoded> _decoded;  // costs are kilobytes
    QHash<QString, std::weak_ptr<Async<Decoded>>> _loading;
    int _order = 0;
};

}  // namespace engine
