#pragma once
#include <QQuick3DGeometry>
#include <QQuick3DTextureData>

#include "engine/scene/CameraView.h"
#include "engine/scene/Mesh.h"
#include "engine/scene/Texture.h"

namespace engine {

// A mesh and a picture as the graphics card has them. All views share them; Update sends only what changed.
class MeshUpload : public QQuick3DGeometry {
    Q_OBJECT
 public:
    static std::shared_ptr<MeshUpload> Of(const MeshPtr& mesh);
    void Update();
    int Parts() const { return int(_mesh->SubMeshes().size()); }

 private:
    explicit MeshUpload(MeshPtr mesh) : _mesh(std::move(mesh)) {}
    void WriteShape();
    void WriteUv(char* data) const;
    MeshPtr _mesh;
    quint64 _shape = 0, _uv = 0;
};

class TextureUpload : public QQuick3DTextureData {
    Q_OBJECT
 public:
    static std::shared_ptr<TextureUpload> Of(const TexturePtr& texture);
    ~TextureUpload() override;
    void Update();
    QObject* Sampler() const { return _sampler.get(); }  // the renderer's texture

 private:
    explicit TextureUpload(TexturePtr texture);
    TexturePtr _texture;
    std::unique_ptr<QObject> _sampler;
    std::array<QImage, 2> _sent;
    quint64 _revision = 0;
};

// A new object of the renderer, from its template in UI/Scene.
QObject* MakeRendered(const char* name);

CameraView::Uploads& UploadCount();

}  // namespace engine
