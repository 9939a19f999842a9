#pragma once
#include <QColor>
#include <QSGGeometryNode>
#include <QSGMaterial>
#include <QSGTexture>
#include <memory>

class QQuickWindow;

namespace engine {

// Draws a box with round corners in one call, whatever its size and scale: a shadow, a placeholder, a picture, or the
// one turning into the other. See shaders/box.frag.
class BoxNode : public QSGGeometryNode {
 public:
    struct Look {
        QColor color;
        QSizeF picture;  // as it is drawn, before it is cut
        double radius = 0, softness = 0, outline = 0, shown = 0, sheen = -1;
        bool squareFoot = false;  // only the upper corners are round
    };

    BoxNode();
    void SetLook(const QRectF& box, const Look& look);
    // A null image is a transparent one. `shrunk` is set for an image that may be drawn much smaller than it is.
    void SetImage(QQuickWindow* window, const QImage& image, bool shrunk = false);
    bool HasImage() const { return _material.texture != nullptr; }

    struct Material : QSGMaterial {
        Material() { setFlag(Blending); }
        QSGMaterialType* type() const override;
        QSGMaterialShader* createShader(QSGRendererInterface::RenderMode) const override;
        int compare(const QSGMaterial* other) const override { return this == other ? 0 : this < other ? -1 : 1; }
        Look look;
        QSizeF box;
        std::unique_ptr<QSGTexture> texture;
    };

 private:
    Material _material;
    QSGGeometry _geometry;
    QRectF _box;
};

}  // namespace engine
