#include "engine/scene/Mirror.h"

#include <QQuick3DObject>

#include "engine/scene/Axes.h"

namespace engine {

namespace {

constexpr float kFirst = 1e5f;  // makes a millimetre of height count more than any distance in a room

QVector4D Linear(QColor c) {
    return {c.redF(), c.greenF(), c.blueF(), c.alphaF()};
}

void Put(QObject* object, const char* name, const QVariant& value) {
    if (object) object->setProperty(name, value);
}

void SetParent(QObject* object, QObject* parent) {
    if (auto child = qobject_cast<QQuick3DObject*>(object)) child->setParentItem(qobject_cast<QQuick3DObject*>(parent));
}

// A matrix without shear as the renderer's place, turn and scale.
void PutPlace(QObject* object, const QMatrix4x4& place) {
    QVector3D scale;
    QMatrix3x3 turn;
    const float sign = place.determinant() < 0 ? -1 : 1;
    for (int k = 0; k < 3; ++k) {
        const QVector3D axis = place.column(k).toVector3D();
        scale[k] = axis.length() * (k == 0 ? sign : 1);
        for (int row = 0; row < 3; ++row)
            turn(row, k) = qFuzzyIsNull(scale[k]) ? float(row == k) : axis[row] / scale[k];
    }
    Put(object, "position", TurnAxes(place.column(3).toVector3D()));
    Put(object, "rotation", TurnAxes(QQuaternion::fromRotationMatrix(turn)));
    Put(object, "scale", scale);
}

// The template of the renderer's material.
const char* KindOf(const Material& material) {
    return material.Shader() == u"Line" ? "Stroke" : material.Shader() == u"Outline" ? "Outline" : "Surface";
}

bool HasHoles(const Material& stone) {
    return stone.Shader() == u"Custom/RotateUVs" && stone.GetTexture() && stone.GetTexture()->HasAlpha();
}

const TexturePtr& White() {
    static const TexturePtr white = Texture::Make(1, 1, Qt::white);
    return white;
}

}  // namespace

Mirror::Mirror(QQuickItem* item)
    : _window(item->window()), _world(MakeRendered("World")), _view(qobject_cast<QQuickItem*>(MakeRendered("View"))) {
    static QPointer<QQuickItem> worlds;
    if (!worlds) {
        worlds = qobject_cast<QQuickItem*>(MakeRendered("Worlds"));
        if (worlds) worlds->QObject::setParent(item->window());
    }
    if (!_view || !_world || !worlds) return;
    worlds->setParentItem(item->window()->contentItem());
    SetParent(_world.get(), worlds->property("root").value<QObject*>());
    _content = _world->property("content").value<QObject*>();
    _view->setParentItem(item);
    Put(_view.get(), "importScene", QVariant::fromValue(_content));
}

Mirror::~Mirror() {
    _parts.clear();
}

void Mirror::Leave() {
    if (!_window || !_view) return delete this;
    QQuickWindow* window = _window;
    _view->setVisible(false);
    if (_view->window()) _view->setParentItem(window->contentItem());
    // Qt 6.4 lets the thread that draws call the view at the end of each frame, also while it is being deleted.
    QObject::disconnect(window, &QQuickWindow::afterFrameEnd, _view.get(), nullptr);
    // The renderer learns of it in the next frame; by the frame after that it has finished the picture before.
    Frames(window, 2).Then([this](bool) { delete this; });
}

Async<bool> Frames(QQuickWindow* window, int count) {
    const Async<bool> result;
    auto wait = new QObject(window);
    QObject::connect(window, &QQuickWindow::afterAnimating, wait, [=]() mutable {
        if (--count > 0) return window->update();
        result.Finish(true);
        delete wait;
    });
    window->update();
    return result;
}

void Mirror::Update(const Look& look, QSizeF size) {
    if (!_view || size.isEmpty()) return;
    const Camera::Settings& settings = look.camera->Get();
    const Node* eye = look.camera->GetNode();
    _eye = eye->Position();
    _isFlat = settings.orthographic;
    _view->setSize(size);
    QObject* camera = _view->property(settings.orthographic ? "flat" : "perspective").value<QObject*>();
    Put(camera, "position", TurnAxes(_eye));
    Put(camera, "rotation", TurnAxes(eye->Rotation()));
    Put(camera, "clipNear", settings.nearPlane);
    Put(camera, "clipFar", settings.farPlane);
    Put(camera, "fieldOfView", settings.fieldOfView);
    for (const char* zoom : {"horizontalMagnification", "verticalMagnification"}) {
        Put(camera, zoom, size.height() / (2 * std::max(settings.orthographicSize, 1e-6f)));
    }
    Put(_view.get(), "orthographic", settings.orthographic);
    Put(_view.get(), "clears", look.clear != Camera::Clear::DepthOnly);
    Put(_view.get(), "colour", look.colour);
    Put(_view.get(), "samples", look.samples);

    // One unit of the screen is a 2048th of its width.
    _pixel = QVector2D(2 / 2048.0f, 2 / 2048.0f * float(size.width() / size.height()));
    _layers = &look.layers;
    ++_round;
    const World& world = World::Instance();
    for (const Scene* scene : world.Scenes()) ShowBelow(scene, scene->Light(), {});
    ShowBelow(world.Persistent(), world.ActiveScene()->Light(), {});
    if (settings.skybox) {
        const Layers all = Layers::All();
        _layers = &all;
        QMatrix4x4 around;
        around.translate(_eye);
        around.scale(settings.farPlane / 2);
        ShowBelow(_sky.Update(settings.skybox), {}, around);
    }
    std::erase_if(_parts, [this](const auto& part) { return part.second.seen != _round; });
}

void Mirror::ShowBelow(const Node* node, const RoomLight& light, const QMatrix4x4& place) {
    for (const Node* child : node->Children()) {
        if (!child->Active()) continue;
        const QMatrix4x4 at = place * child->LocalMatrix();
        if (child->GetMesh() && child->Visible() && _layers->Has(child->Layer())) Show(child, light, at);
        ShowBelow(child, light, at);
    }
}

void Mirror::Show(const Node* node, const RoomLight& light, const QMatrix4x4& place) {
    Part& part = _parts[node];
    part.seen = _round;
    const bool fresh = !part.model;
    if (fresh) {
        part.model.reset(MakeRendered("Part"));
        SetParent(part.model.get(), _content);
    }
    auto mesh = MeshUpload::Of(node->GetMesh());
    mesh->Update();
    if (part.mesh != mesh) {
        Put(part.model.get(), "geometry", QVariant::fromValue<QObject*>(mesh.get()));
        part.mesh = std::move(mesh);
    }
    if (fresh || part.place != place) {
        part.place = place;
        PutPlace(part.model.get(), place);
    }
    ShowMaterials(part, *node, light);
    // The renderer draws translucent parts in the order of their distance, the farthest middle first. That is right on
    // a plan, which is seen from above. Elsewhere stone with holes has only the surface that it lies on below it, so it
    // comes before all other translucent parts, the lowest piece first.
    const Mesh& shape = *node->GetMesh();
    if (!node->GetMaterial() || !HasHoles(*node->GetMaterial()) || shape.Normals().empty()) return;
    const QVector3D front = place.mapVector(shape.Normals()[0]).normalized();
    const float above = QVector3D::dotProduct(_eye - place.map(shape.Vertices()[0]), front);
    Put(part.model.get(), "depthBias", _isFlat ? 0 : kFirst * std::abs(above));
}

void Mirror::ShowMaterials(Part& part, const Node& node, const RoomLight& light) {
    static const MaterialPtr plain = std::make_shared<Material>();
    const size_t count = node.GetMesh()->SubMeshes().size();
    const auto materialOf = [&materials = node.Materials()](size_t i) -> const MaterialPtr& {
        const MaterialPtr& own = materials.empty() ? plain : materials[std::min(i, materials.size() - 1)];
        return own ? own : plain;
    };
    bool changed = part.coats.size() != count;
    for (size_t i = 0; i < count && !changed; ++i) changed = qstrcmp(part.coats[i].kind, KindOf(*materialOf(i))) != 0;
    if (changed) {
        QQmlListReference list(part.model.get(), "materials");
        list.clear();
        part.coats.clear();
        part.coats.resize(count);
        for (size_t i = 0; i < count; ++i) {
            part.coats[i].kind = KindOf(*materialOf(i));
            part.coats[i].object.reset(MakeRendered(part.coats[i].kind));
            list.append(part.coats[i].object.get());
        }
    }
    const bool mirrored = part.place.determinant() < 0;
    for (size_t i = 0; i < count; ++i) {
        Part::Coat& coat = part.coats[i];
        const MaterialPtr& material = materialOf(i);
        if (coat.material != material || coat.revision != material->Revision() || coat.light != light ||
            coat.mirrored != mirrored) {
            coat.material = material;
            coat.revision = material->Revision();
            coat.light = light;
            coat.mirrored = mirrored;
            Paint(coat);
        }
        if (coat.IsLine()) Put(coat.object.get(), "pixel", _pixel);
        for (const auto& [name, texture] : coat.textures) texture->Update();
    }
}

void Mirror::Release::operator()(QObject* material) const {
    for (const char* name : {"picture", "environment", "height"}) {
        if (QObject* input = material->property(name).value<QObject*>())
            Put(input, "texture", QVariant::fromValue(nullptr));
    }
    delete material;
}

void Mirror::SetTexture(Part::Coat& coat, const char* name, const TexturePtr& texture) {
    auto upload = TextureUpload::Of(texture ? texture : White());
    auto& slot = coat.textures[name];
    if (slot == upload) return;
    if (QObject* input = coat.object->property(name).value<QObject*>())
        Put(input, "texture", QVariant::fromValue<QObject*>(upload->Sampler()));
    slot = std::move(upload);
}

void Mirror::Paint(Part::Coat& coat) {
    const Material& m = *coat.material;
    QObject* to = coat.object.get();
    if (!to) return;
    Put(to, "tint", Linear(m.GetColour()));
    if (coat.IsLine()) return Put(to, "lift", m.GetFloat(QStringLiteral("_Lift")));

    const QString& shader = m.Shader();
    const bool unlit = shader.startsWith(u"Unlit/");
    QColor base = m.Has(QStringLiteral("_BaseColour")) ? m.GetColour(QStringLiteral("_BaseColour")) : QColor(Qt::white);
    base.setAlphaF(base.alphaF() * std::clamp(m.GetFloat(QStringLiteral("_AlphaScale"), 1), 0.0f, 1.0f));
    const bool blended = m.GetFloat(QStringLiteral("_Blend")) > 0 || shader.contains(u"Transparent") || HasHoles(m);
    const Material::Finish finish = m.GetFinish();
    const RoomLight& light = coat.light;
    Put(to, "blended", blended);
    // The renderer goes by the corners on the screen, where a mirrored front has them the other way round.
    enum Culling { Back = 1, Front, None };
    Put(to, "cullMode", m.GetFloat(QStringLiteral("_Cull"), 2) == 0 ? None : coat.mirrored ? Front : Back);
    Put(to, "placement", QVector4D(m.Scale().x(), m.Scale().y(), m.Offset().x(), m.Offset().y()));
    Put(to, "base", Linear(base));
    Put(to, "finish",
        QVector4D(light.environment ? finish.reflect : 0, finish.blur, m.GetFloat(QStringLiteral("_Metallic")),
                  m.GetTexture(QStringLiteral("_HeightTex")) ? m.GetFloat(QStringLiteral("_Height")) : 0));
    Put(to, "light", QVector3D(light.scale, light.environmentScale, unlit));
    Put(to, "centre", TurnAxes(light.environmentCentre));
    const Bounds room = TurnAxes(light.room);
    Put(to, "roomMin", room.min);
    Put(to, "roomMax", room.max);
    SetTexture(coat, "picture", m.GetTexture());
    SetTexture(coat, "environment", light.environment);
    SetTexture(coat, "height", m.GetTexture(QStringLiteral("_HeightTex")));
}

}  // namespace engine
