#include "engine/ui/Picture.h"

namespace engine {

Picture::Picture(QQuickItem* parent) : QQuickItem(parent) {}
Picture::~Picture() = default;

void Picture::SetFile(const QString& path) { _source = path; }
void Picture::SetBytes(const QByteArray& bytes, const QString&) { SetImage(DecodeImage(bytes)); }
void Picture::SetImage(const QImage& image) { _imageSize = image.size(); }
void Picture::SetTexture(const TexturePtr& texture) { SetImage(texture ? texture->Image() : QImage()); }
void Picture::Clear() { SetImage({}); }

}  // namespace engine
