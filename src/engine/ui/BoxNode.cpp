/*
 * Draws a rounded box as one quad and leaves shape and colour to the shaders. SetLook stores the
 * look and rebuilds the quad when the box changes, SetImage replaces the texture, and both mark
 * the material dirty. Shader then copies the look into the uniform buffer and hands over the
 * texture, which it dereferences, so SetImage must have run before the node is drawn.
 */
#include "engine/ui/BoxNode.h"

#include <QQuickWindow>
#include <cstring>

namespace engine {

namespace {

class Shader : public QSGMaterialShader {
 public:
    Shader() {
        setShaderFileName(VertexStage, QStringLiteral(":/engine/ui/shaders/box.vert.qsb"));
        setShaderFileName(FragmentStage, QStringLiteral(":/engine/ui/shaders/box.frag.qsb"));
    }

    bool updateUniformData(RenderState& state, QSGMaterial* material, QSGMaterial*) override {
        const QSizeF& box = static_cast<BoxNode::Material*>(material)->box;
        const BoxNode::Look& look = static_cast<BoxNode::Material*>(material)->look;
        char* data = state.uniformData()->data();
        // The matrix fills the first 64 bytes, 16 floats. The values behind it must keep the order
        // of the shaders' uniform block.
        if (state.isMatrixDirty()) std::memcpy(data, state.combinedMatrix().constData(), 64);
        // The scene graph blends premultiplied colours: pure red at alpha 0.5 goes out as 0.5, 0,
        // 0, 0.5.
        const double alpha = look.color.alphaF();
        auto to = reinterpret_cast<float*>(data + 64);
        for (const double value : {look.color.redF() * alpha, look.color.greenF() * alpha, look.color.blueF() * alpha,
                                   alpha, box.width() / 2, box.height() / 2, look.picture.width() / 2,
                                   look.picture.height() / 2, look.radius, look.softness, look.outline, look.shown,
                                   look.sheen, double(state.opacity()), look.squareFoot ? 0 : look.radius}) {
            *to++ = float(value);
        }
        return true;
    }

    void updateSampledImage(RenderState& state, int, QSGTexture** texture, QSGMaterial* material,
                            QSGMaterial*) override {
        *texture = static_cast<BoxNode::Material*>(material)->texture.get();
        (*texture)->commitTextureOperations(state.rhi(), state.resourceUpdateBatch());
    }
};

const QSGGeometry::AttributeSet& Attributes() {
    static const QSGGeometry::Attribute data[] = {
        QSGGeometry::Attribute::createWithAttributeType(0, 2, QSGGeometry::FloatType, QSGGeometry::PositionAttribute),
        QSGGeometry::Attribute::createWithAttributeType(1, 2, QSGGeometry::FloatType, QSGGeometry::TexCoordAttribute)};
    static const QSGGeometry::AttributeSet set{2, 4 * sizeof(float), data};
    return set;
}

}  // namespace

QSGMaterialType* BoxNode::Material::type() const {
    // One address for all box materials lets the renderer share the shader among them.
    static QSGMaterialType type;
    return &type;
}

QSGMaterialShader* BoxNode::Material::createShader(QSGRendererInterface::RenderMode) const {
    return new Shader;
}

BoxNode::BoxNode() : _geometry(Attributes(), 4) {
    setGeometry(&_geometry);
    setMaterial(&_material);
}

void BoxNode::SetLook(const QRectF& box, const Look& look) {
    _material.look = look;
    // Corners larger than half the shorter side would overlap: 30 on a box of 100 by 40 becomes
    // 20.
    _material.look.radius = std::min({look.radius, box.width() / 2, box.height() / 2});
    markDirty(DirtyMaterial);
    if (box == _box) return;
    _box = box;
    _material.box = box.size();
    const double reach = look.softness;
    const QRectF drawn = box.adjusted(-reach, -reach, reach, reach);
    // Texture coordinates count from the centre of the box. At the origin, 100 by 40 with softness
    // 10 is drawn from (-10, -10) to (110, 50), with coordinates from (-60, -30) to (60, 30).
    QSGGeometry::updateTexturedRectGeometry(&_geometry, drawn, drawn.translated(-box.center()));
    markDirty(DirtyGeometry);
}

void BoxNode::SetImage(QQuickWindow* window, const QImage& image, bool shrunk) {
    // Gives the shader something to sample for a null image; HasImage is true then, too.
    static const QImage none = [] {
        QImage pixel(1, 1, QImage::Format_RGBA8888_Premultiplied);
        pixel.fill(Qt::transparent);
        return pixel;
    }();
    const auto options = shrunk ? QQuickWindow::TextureHasMipmaps : QQuickWindow::CreateTextureOption();
    _material.texture.reset(window->createTextureFromImage(image.isNull() ? none : image, options));
    _material.texture->setFiltering(QSGTexture::Linear);
    if (shrunk) _material.texture->setMipmapFiltering(QSGTexture::Linear);
    markDirty(DirtyMaterial);
}

}  // namespace engine
