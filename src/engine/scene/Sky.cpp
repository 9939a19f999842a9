/*
 * Builds a cube of textured squares from the pictures of one material, and keeps it until it is
 * asked for another material or the revision moves.
 */
#include "engine/scene/Sky.h"

namespace engine {

// The material must not be null. The node stays owned here, and a later call that rebuilds the
// cube ends it.
const Node* Sky::Update(const MaterialPtr& pictures) {
    if (_cube && _pictures == pictures && _revision == pictures->Revision()) return _cube.get();
    _cube = std::make_unique<Node>();
    _pictures = pictures;
    _revision = pictures->Revision();
    // Each side is centred on `ahead` and spanned by `right` and `up`, so the corners of the front
    // are (-1, -1, 1) to (1, 1, 1).
    const struct {
        const char* name;
        QVector3D ahead, right, up;
    } sides[] = {{"_FrontTex", {0, 0, 1}, {1, 0, 0}, {0, 1, 0}}, {"_BackTex", {0, 0, -1}, {-1, 0, 0}, {0, 1, 0}},
                 {"_LeftTex", {1, 0, 0}, {0, 0, -1}, {0, 1, 0}}, {"_RightTex", {-1, 0, 0}, {0, 0, 1}, {0, 1, 0}},
                 {"_UpTex", {0, 1, 0}, {1, 0, 0}, {0, 0, -1}},   {"_DownTex", {0, -1, 0}, {1, 0, 0}, {0, 0, 1}}};
    for (const auto& side : sides) {
        const TexturePtr picture = pictures->GetTexture(QString::fromLatin1(side.name));
        // A side without a picture stays open. This also keeps a width of 0 out of the division
        // below.
        if (!picture || picture->Image().isNull()) continue;
        auto mesh = std::make_shared<Mesh>();
        mesh->SetVertices({side.ahead - side.right - side.up, side.ahead + side.right - side.up,
                           side.ahead - side.right + side.up, side.ahead + side.right + side.up});
        // Half a pixel is left out, where a repeated picture would show its other edge.
        const float x = 0.5f / float(picture->Width()), y = 0.5f / float(picture->Height());
        // A picture 100 pixels wide is shown from 0.005 to 0.995.
        mesh->SetUv({{x, y}, {1 - x, y}, {x, 1 - y}, {1 - x, 1 - y}});
        mesh->SetTriangles({0, 2, 1, 1, 2, 3});
        auto material = std::make_shared<Material>(QStringLiteral("Unlit/Texture"));
        material->SetTexture(QStringLiteral("_MainTex"), picture);
        material->SetFloat(QStringLiteral("_Cull"), 0);
        auto node = new Node(QString::fromLatin1(side.name), _cube.get());
        node->SetMesh(std::move(mesh));
        node->SetMaterial(std::move(material));
    }
    return _cube.get();
}

}  // namespace engine
