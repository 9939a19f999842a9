/*
 * Brings meshes and pictures into the objects that Qt Quick 3D draws from. Callers with the same
 * source share one upload, which lives as long as one of them holds it. Update compares the
 * source's revisions with those last sent: a mesh is then written whole or only in its uv, while a
 * picture is lent without a copy, so its pixels must outlive their use by the renderer.
 */
#include "engine/scene/Uploads.h"

#include <QQmlComponent>

#include "engine/core/Log.h"
#include "engine/scene/Axes.h"
#include "engine/ui/Templates.h"

namespace engine {

namespace {

// One vertex as it lies in the buffer. `next` travels as the tangent.
struct Vertex {
    QVector3D place, normal, next;
    QVector2D uv;
    QVector4D colour;
};
// 3 + 3 + 3 + 2 + 4 floats make 60 bytes. Padding would be sent along with the data, as stride and
// offsets are taken from this struct.
static_assert(sizeof(Vertex) == 15 * sizeof(float));

// One upload for each mesh or picture, as long as a view needs it.
template <class Upload, class Source>
std::shared_ptr<Upload> Shared(const std::shared_ptr<Source>& source, const std::function<Upload*()>& make) {
    // The map holds weak pointers, so it keeps no upload alive. An upload holds its source, so no
    // other source can get the same address while the entry is in use.
    static std::unordered_map<const Source*, std::weak_ptr<Upload>> all;
    auto& known = all[source.get()];
    auto upload = known.lock();
    if (!upload) {
        // The entry goes before the upload does, while the source, and with it the key, still
        // exists. An entry that already has a newer upload stays.
        upload.reset(make(), [key = source.get()](Upload* gone) {
            if (all[key].expired()) all.erase(key);
            delete gone;
        });
        known = upload;
    }
    return upload;
}

}  // namespace

QObject* MakeRendered(const char* name) {
    // The engine owns the components. Should one go with it, its QPointer turns null and the next
    // call makes another.
    static std::map<std::string, QPointer<QQmlComponent>> components;  // compiled once
    auto& component = components[name];
    if (!component) {
        const QUrl url(QStringLiteral("qrc:/UI/Scene/%1.qml").arg(QLatin1String(name)));
        component = new QQmlComponent(&Templates::Engine(), url, &Templates::Engine());
    }
    QObject* made = component->create();
    if (!made) LogOnce(component->errorString());
    return made;
}

CameraView::Uploads& UploadCount() {
    static CameraView::Uploads count;
    return count;
}

std::shared_ptr<MeshUpload> MeshUpload::Of(const MeshPtr& mesh) {
    return Shared<MeshUpload, Mesh>(mesh, [&] { return new MeshUpload(mesh); });
}

void MeshUpload::Update() {
    const bool shape = _shape != _mesh->ShapeRevision();
    if (!shape && _uv == _mesh->UvRevision()) return;
    _shape = _mesh->ShapeRevision();
    _uv = _mesh->UvRevision();
    ++UploadCount().meshes;
    // Changed uv alone are patched into the old buffer, which only works if it has room for the
    // same vertices: 100 of them take 6000 bytes. Otherwise all is written again.
    if (shape || vertexData().size() != qsizetype(_mesh->Vertices().size() * sizeof(Vertex))) return WriteShape();
    // Writing through data() detaches this copy, so the bytes that the geometry still holds do not
    // change under it.
    QByteArray data = vertexData();
    WriteUv(data.data());
    setVertexData(data);
    update();
}

// The buffer must hold at least as many vertices as there are uv. Vertices beyond them keep what
// they had, which is (0, 0) after WriteShape.
void MeshUpload::WriteUv(char* data) const {
    auto* to = reinterpret_cast<Vertex*>(data);
    const auto& uv = _mesh->Uv();
    for (size_t i = 0; i < uv.size(); ++i) to[i].uv = uv[i];
}

void MeshUpload::WriteShape() {
    // Without this, attributes and subsets would pile up with each rewrite. A mesh that is not
    // valid stays empty.
    clear();
    if (_mesh->IsValid()) {
        const size_t count = _mesh->Vertices().size();
        const auto& normals = _mesh->Normals();
        const auto& tangents = _mesh->Tangents();
        const auto& colours = _mesh->Colours();
        QByteArray data(qsizetype(count * sizeof(Vertex)), Qt::Uninitialized);
        auto* to = reinterpret_cast<Vertex*>(data.data());
        for (size_t i = 0; i < count; ++i) {
            to[i] = {TurnAxes(_mesh->Vertices()[i]),
                     normals.empty() ? QVector3D() : TurnAxes(normals[i]),
                     tangents.empty() ? QVector3D() : TurnAxes(tangents[i].toVector3D()),
                     {},
                     colours.empty() ? QVector4D(1, 1, 1, 0) : colours[i]};
        }
        WriteUv(data.data());
        setVertexData(data);
        setStride(sizeof(Vertex));

        const Bounds bounds = TurnAxes(_mesh->GetBounds());
        setBounds(bounds.min, bounds.max);
        std::vector<quint32> indices;
        for (const Mesh::Indices& part : _mesh->SubMeshes()) {
            // Parts of 6 and 9 indices start at 0 and 6 in the common list. Each gets the bounds
            // of the whole mesh.
            addSubset(int(indices.size()), int(part.size()), bounds.min, bounds.max);
            indices.insert(indices.end(), part.begin(), part.end());
        }
        TurnTriangles(indices);
        setIndexData(
            QByteArray(reinterpret_cast<const char*>(indices.data()), qsizetype(indices.size() * sizeof(quint32))));
        setPrimitiveType(PrimitiveType::Triangles);
        addAttribute(Attribute::PositionSemantic, offsetof(Vertex, place), Attribute::F32Type);
        addAttribute(Attribute::NormalSemantic, offsetof(Vertex, normal), Attribute::F32Type);
        addAttribute(Attribute::TangentSemantic, offsetof(Vertex, next), Attribute::F32Type);
        addAttribute(Attribute::TexCoordSemantic, offsetof(Vertex, uv), Attribute::F32Type);
        addAttribute(Attribute::ColorSemantic, offsetof(Vertex, colour), Attribute::F32Type);
        addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
    }
    update();
}

std::shared_ptr<TextureUpload> TextureUpload::Of(const TexturePtr& texture) {
    return Shared<TextureUpload, Texture>(texture, [&] { return new TextureUpload(texture); });
}

TextureUpload::TextureUpload(TexturePtr texture) : _texture(std::move(texture)) {
    _sampler.reset(MakeRendered("Picture"));
    if (!_sampler) return;
    constexpr int kMirror = 2, kRepeat = 3;  // Texture.MirroredRepeat, Texture.Repeat
    for (const char* side : {"tilingModeHorizontal", "tilingModeVertical"}) {
        // Update does not look at `mirrored` again, so it has to be set before the first upload of
        // the picture is made.
        _sampler->setProperty(side, _texture->mirrored ? kMirror : kRepeat);
    }
    _sampler->setProperty("textureData", QVariant::fromValue<QObject*>(this));
}

TextureUpload::~TextureUpload() {
    // The renderer's materials leave connections behind that call them after their end.
    if (_sampler) disconnect(_sampler.get(), &QObject::destroyed, nullptr, nullptr);
    // The timer's copy shares the pixels and keeps them for another second, as a frame under way
    // may still read them.
    if (auto application = QCoreApplication::instance()) QTimer::singleShot(1000, application, [sent = _sent] {});
}

void TextureUpload::Update() {
    // A Texture counts its first image as a change, so its revision is at least 1 and the first
    // call always sends.
    if (_revision == _texture->Revision()) return;
    _revision = _texture->Revision();
    ++UploadCount().pictures;
    const QImage image = _texture->Image();
    setSize(image.size());
    setFormat(RGBA8);
    setHasTransparency(_texture->HasAlpha());
    // Not copied: the render thread reads the pixels of the last frame while this one is made ready.
    setTextureData(QByteArray::fromRawData(reinterpret_cast<const char*>(image.constBits()), image.sizeInBytes()));
    // After pictures A, B and C, this holds C and B, and A is let go.
    _sent = {image, _sent[0]};
}

}  // namespace engine
