#pragma once
#include <QColor>
#include <QHash>
#include <QVector2D>
#include <memory>

#include "engine/scene/Change.h"
#include "engine/scene/Texture.h"

namespace engine {

class Material;
using MaterialPtr = std::shared_ptr<Material>;

// How a surface looks: a shader by name and named properties, such as "_Color", "_MainTex" (with scale and offset),
// "_Smoothness". Properties that the renderer does not know are kept and do nothing.
class Material {
 public:
    explicit Material(QString shader = QStringLiteral("Custom/RotateUVsScene")) : _shader(std::move(shader)) {}
    MaterialPtr Copy() const { return std::make_shared<Material>(*this); }

    const QString& Shader() const { return _shader; }
    void SetShader(QString shader) { _shader = std::move(shader); Changed(); }

    bool Has(const QString& name) const { return _textures.contains(name) || _colours.contains(name) || _floats.contains(name); }
    TexturePtr GetTexture(const QString& name = QStringLiteral("_MainTex")) const { return _textures.value(name).texture; }
    void SetTexture(const QString& name, TexturePtr texture) { _textures[name].texture = std::move(texture); Changed(); }
    QVector2D Scale(const QString& name = QStringLiteral("_MainTex")) const { return _textures.value(name).scale; }
    void SetScale(const QString& name, QVector2D scale) { _textures[name].scale = scale; Changed(); }
    QVector2D Offset(const QString& name = QStringLiteral("_MainTex")) const { return _textures.value(name).offset; }
    void SetOffset(const QString& name, QVector2D offset) { _textures[name].offset = offset; Changed(); }
    QColor GetColour(const QString& name = QStringLiteral("_Color")) const { return _colours.value(name, Qt::white); }
    void SetColour(const QString& name, QColor colour) { _colours[name] = colour; Changed(); }
    float GetFloat(const QString& name, float missing = 0) const { return _floats.value(name, missing); }
    void SetFloat(const QString& name, float value) { _floats[name] = value; Changed(); }

    quint64 Revision() const { return _revision; }

 private:
    void Changed() { ++_revision; SceneChanged(); }
    struct Slot {
        TexturePtr texture;
        QVector2D scale{1, 1}, offset{0, 0};
    };
    QString _shader;
    QHash<QString, Slot> _textures;
    QHash<QString, QColor> _colours;
    QHash<QString, float> _floats;
    quint64 _revision = 1;
};

}  // namespace engine
