#include "engine/scene/Material.h"

#include <QSet>

namespace engine {

bool Material::Has(const QString& name) const {
    static const QSet<QString> surface{QStringLiteral("_MainTex"), QStringLiteral("_Color"),
                                       QStringLiteral("_HeightTex"), QStringLiteral("_Height"),
                                       QStringLiteral("_Smoothness")};
    return _textures.contains(name) || _colours.contains(name) || _floats.contains(name) ||
           (surface.contains(name) && !_shader.startsWith(u"Unlit/"));
}

Material::Finish Material::GetFinish() const {
    constexpr Finish polished{0.045f, 0.12f}, matt{0.035f, 0.5f};
    if (const auto smooth = _floats.constFind(QStringLiteral("_Smoothness")); smooth != _floats.constEnd()) {
        const float t = std::clamp((*smooth - 0.4f) / 0.6f, 0.0f, 1.0f);
        return {matt.reflect + (polished.reflect - matt.reflect) * t, matt.blur + (polished.blur - matt.blur) * t};
    }
    return _finish && _finishOf == GetTexture() ? *_finish : polished;
}

void Material::SetFinish(Finish finish) {
    _finish = finish;
    _finishOf = GetTexture();
    Changed();
}

}  // namespace engine
