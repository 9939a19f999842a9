#pragma once
#include <QColor>
#include <QHash>
#include <QVector2D>
#include <memory>
#include <optional>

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

    const QString& Name() const { return _name; }
    void SetName(QString name) { _name = std::move(name); }
    const QString& Shader() const { return _shader; }
    void SetShader(QString shader) {
        _shader = std::move(shader);
        Changed();
    }

    // Whether the property was set, or the shader has it.
    bool Has(const QString& name) const;
    TexturePtr GetTexture(const QString& name = QStringLiteral("_MainTex")) const {
        return _textures.value(name).texture;
    }
    void SetTexture(const QString& name, TexturePtr texture) {
        _textures[name].texture = std::move(texture);
        Changed();
    }
    QVector2D Scale(const QString& name = QStringLiteral("_MainTex")) const { return _textures.value(name).scale; }
    void SetScale(const QString& name, QVector2D scale) {
        _textures[name].scale = scale;
        Changed();
    }
    QVector2D Offset(const QString& name = QStringLiteral("_MainTex")) const { return _textures.value(name).offset; }
    void SetOffset(const QString& name, QVector2D offset) {
        _textures[name].offset = offset;
        Changed();
    }
    QColor GetColour(const QString& name = QStringLiteral("_Color")) const { return _colours.value(name, Qt::white); }
    void SetColour(const QString& name, QColor colour) {
        _colours[name] = colour;
        Changed();
    }
    float GetFloat(const QString& name, float missing = 0) const { return _floats.value(name, missing); }
    void SetFloat(const QString& name, float value) {
        _floats[name] = value;
        Changed();
    }

    // How polished the surface is. The finish that content sets belongs to the picture that it comes with. Any other
    // picture is newly laid stone: polished, or as "_Smoothness" says, from 0.4 (matt) to 1.
    struct Finish {
        float reflect, blur;
    };
    Finish GetFinish() const;
    void SetFinish(Finish finish);

    quint64 Revision() const { return _revision; }

 private:
    void Changed() {
        ++_revision;
        SceneChanged();
    }
    struct Slot {
        TexturePtr texture;
        QVector2D scale{1, 1}, offset{0, 0};
    };
    QString _shader, _name;
    QHash<QString, Slot> _textures;
    QHash<QString, QColor> _colours;
    QHash<QString, float> _floats;
    std::optional<Finish> _finish;
    TexturePtr _finishOf;  // the picture that `_finish` belongs to
    quint64 _revision = 1;
};

}  // namespace engine
