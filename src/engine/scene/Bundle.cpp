#include "engine/scene/Bundle.h"

namespace engine {

struct Bundle::Item {};
struct Bundle::SceneItem {};

Async<BundlePtr> Bundle::Load(QByteArray, QString) { return {}; }
Async<BundlePtr> Bundle::LoadFile(QString) { return {}; }
BundlePtr Bundle::Parse(const QByteArray&, const QString&) { return {}; }
QStringList Bundle::Scenes() const { return {}; }
QVariantMap Bundle::SceneExtras(const QString&) const { return {}; }
bool Bundle::Build(Node*, const QString&) const { return false; }
Node* Bundle::Instantiate(Node*) const { return nullptr; }
TexturePtr Bundle::FindTexture(const QString&) const { return {}; }
QByteArray Bundle::PictureFile(const QString&) const { return {}; }

}  // namespace engine
