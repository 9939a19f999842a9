#include "engine/scene/BundleReader.h"

#include <QBuffer>
#include <QImageReader>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QtConcurrent/QtConcurrentMap>
#include <QtMath>
#include <cstring>

#include "engine/core/Log.h"
#include "engine/scene/Axes.h"

namespace engine {

namespace {

constexpr size_t kMaxNodes = 100'000, kMaxElements = 50'000'000, kMaxPictures = 1'000;
constexpr qint64 kMaxPixels = 256LL << 20;  // of all pictures together: a gigabyte
constexpr int kMaxDepth = 64;

struct Unsound : std::runtime_error {
    using std::runtime_error::runtime_error;
};

QString Text(const std::string& text) {
    return QString::fromUtf8(text.data(), qsizetype(text.size()));
}

template <class T>
QVariantMap Extras(const T& part) {
    return QJsonDocument::fromJson(QByteArray::fromStdString(part.extras_json_string)).object().toVariantMap();
}

template <class T>
const T& At(const std::vector<T>& list, int index, const char* what) {
    if (index < 0 || size_t(index) >= list.size()) throw Unsound(what);
    return list[index];
}

QVector3D ToVector(const QVariant& list, QVector3D missing) {
    const QVariantList numbers = list.toList();
    return numbers.size() == 3 ? QVector3D(numbers[0].toFloat(), numbers[1].toFloat(), numbers[2].toFloat()) : missing;
}

// One number of an accessor; whole numbers that are "normalised" stand for 0 to 1 or -1 to 1.
float Number(const uchar* at, int type, bool normalised) {
    const auto read = [at, normalised](auto value) {
        std::memcpy(&value, at, sizeof value);
        using T = decltype(value);
        if (!std::is_integral_v<T> || !normalised) return float(value);
        return std::max(float(value) / float(std::numeric_limits<T>::max()), -1.0f);
    };
    switch (type) {
        case TINYGLTF_COMPONENT_TYPE_BYTE:
            return read(qint8());
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
            return read(quint8());
        case TINYGLTF_COMPONENT_TYPE_SHORT:
            return read(qint16());
        case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
            return read(quint16());
        case TINYGLTF_COMPONENT_TYPE_FLOAT:
            return read(float());
        default:
            throw Unsound("a kind of number that is not known");
    }
}

struct Span {
    const uchar* start;
    size_t count, stride;
};

Span Locate(const tinygltf::Model& file, const tinygltf::Accessor& accessor, int parts) {
    if (accessor.sparse.isSparse) throw Unsound("sparse numbers are not read");
    const auto& view = At(file.bufferViews, accessor.bufferView, "a missing view");
    const auto& buffer = At(file.buffers, view.buffer, "a missing buffer");
    const int stride = accessor.ByteStride(view);
    const int size = tinygltf::GetComponentSizeInBytes(accessor.componentType) * parts;
    if (stride < size || size <= 0 || accessor.count == 0 || accessor.count > kMaxElements)
        throw Unsound("wrong counts");
    const size_t all = buffer.data.size();
    if (view.byteOffset > all || view.byteLength > all - view.byteOffset || accessor.byteOffset > view.byteLength ||
        (accessor.count - 1) * size_t(stride) + size > view.byteLength - accessor.byteOffset) {
        throw Unsound("numbers beyond the end");
    }
    return {buffer.data.data() + view.byteOffset + accessor.byteOffset, accessor.count, size_t(stride)};
}

template <class V, int N>
std::vector<V> ToVectors(const std::vector<float>& numbers) {
    std::vector<V> vectors(numbers.size() / N);
    for (size_t i = 0; i < vectors.size(); ++i) {
        for (int k = 0; k < N; ++k) vectors[i][k] = numbers[i * N + k];
    }
    return vectors;
}

// Appends the values of a part with `count` vertices. Vertices without a value get `missing`, also the `before`
// vertices of earlier parts.
template <class V>
void Append(std::vector<V>& to, std::vector<V> values, size_t before, size_t count, V missing) {
    if (to.empty() && values.empty()) return;
    to.resize(before, missing);
    values.resize(count, missing);
    to.insert(to.end(), values.begin(), values.end());
}

// The triangles of a strip, where each corner forms one with the two before it, or of a fan round the first corner.
std::vector<quint32> Unroll(const std::vector<quint32>& corners, bool fan) {
    std::vector<quint32> triangles;
    for (size_t i = 2; i < corners.size(); ++i) {
        quint32 first = corners[fan ? 0 : i - 2], second = corners[i - 1];
        if (!fan && i % 2 == 1) std::swap(first, second);  // every second triangle of a strip runs the other way round
        triangles.insert(triangles.end(), {first, second, corners[i]});
    }
    return triangles;
}

// Reads place, turn and scale from a matrix, column by column. Anything else in it, such as shear, is lost.
template <class Item>
void Place(Item& item, const std::vector<double>& matrix) {
    const auto column = [&matrix](int i) {
        return QVector3D(float(matrix[4 * i]), float(matrix[4 * i + 1]), float(matrix[4 * i + 2]));
    };
    QVector3D axes[] = {column(0), column(1), column(2)};
    item.scale = {axes[0].length(), axes[1].length(), axes[2].length()};
    if (QVector3D::dotProduct(QVector3D::crossProduct(axes[0], axes[1]), axes[2]) < 0) {
        item.scale.setX(-item.scale.x());
        axes[0] = -axes[0];
    }
    item.position = TurnAxes(column(3));
    for (QVector3D& axis : axes) axis.normalize();
    item.rotation = TurnAxes(QQuaternion::fromAxes(axes[0], axes[1], axes[2]).normalized());
}

// Checks the text before the parser reads it: the parser follows any depth, and copies the data behind the text for
// each buffer that names it.
void CheckText(const QByteArray& bytes) {
    constexpr int kHead = 20;
    if (bytes.size() < kHead) throw Unsound("no binary glTF");
    const size_t length = std::min<size_t>(qFromLittleEndian<quint32>(bytes.constData() + 12), bytes.size() - kHead);
    const char* text = bytes.constData() + kHead;
    QJsonParseError error;
    const auto json = QJsonDocument::fromJson(QByteArray::fromRawData(text, qsizetype(qstrnlen(text, length))), &error);
    if (json.isNull()) throw Unsound(error.errorString().toStdString());
    double size = 0;
    for (const QJsonValue buffer : json[u"buffers"].toArray()) size += std::max(0.0, buffer[u"byteLength"].toDouble());
    if (size > double(bytes.size())) throw Unsound("buffers beyond the end");
}

tinygltf::FsCallbacks NoFiles() {
    tinygltf::FsCallbacks none{};
    none.FileExists = [](const std::string&, void*) { return false; };
    none.ExpandFilePath = [](const std::string& path, void*) { return path; };
    none.ReadWholeFile = [](std::vector<unsigned char>*, std::string*, const std::string&, void*) { return false; };
    none.WriteWholeFile = [](std::string*, const std::string&, const std::vector<unsigned char>&, void*) {
        return false;
    };
    return none;
}

}  // namespace

BundlePtr BundleReader::Read(const QByteArray& bytes, const QString& name) {
    try {
        CheckText(bytes);
        tinygltf::TinyGLTF parser;
        parser.SetFsCallbacks(NoFiles());
        parser.SetStoreOriginalJSONForExtrasAndExtensions(true);
        std::vector<QByteArray> files;  // pictures written into the text, by their number
        parser.SetImageLoader(
            [](tinygltf::Image* image, const int number, std::string*, std::string*, int, int,
               const unsigned char* data, int size, void* to) {
                auto& list = *static_cast<std::vector<QByteArray>*>(to);
                if (number < 0 || size_t(number) >= kMaxPictures) return false;
                if (size_t(number) >= list.size()) list.resize(number + 1);
                // ReadPictures takes these: the parser does not check where they lie
                if (image->bufferView >= 0) return true;
                list[number] = QByteArray(reinterpret_cast<const char*>(data), size);
                return true;
            },
            &files);
        tinygltf::Model file;
        std::string error, warning;
        if (bytes.size() > std::numeric_limits<int>::max() ||
            !parser.LoadBinaryFromMemory(&file, &error, &warning, reinterpret_cast<const uchar*>(bytes.constData()),
                                         uint(bytes.size()))) {
            throw Unsound(error.empty() ? "no binary glTF" : error.substr(0, error.find('\n')));
        }
        for (const std::string& needed : file.extensionsRequired) {
            if (needed != "KHR_mesh_quantization") throw Unsound("it needs " + needed.substr(0, 100));
        }
        if (file.nodes.size() > kMaxNodes || file.scenes.empty()) throw Unsound("no scene, or too many nodes");

        std::shared_ptr<Bundle> bundle(new Bundle);
        bundle->_name = name;
        BundleReader reader(file);
        reader.ReadPictures(files, *bundle);
        reader.ReadMaterials();
        for (const auto& node : file.nodes) bundle->_items.push_back(reader.ReadItem(node));
        for (const auto& scene : file.scenes) bundle->_scenes.push_back(reader.ReadScene(scene, *bundle));
        reader.CheckTree(*bundle);
        return bundle;
    } catch (const std::exception& e) {
        LogError(QStringLiteral("bundle \"%1\" is not sound: %2").arg(name, Text(e.what())));
        return nullptr;
    }
}

void BundleReader::ReadPictures(std::vector<QByteArray> files, Bundle& bundle) {
    files.resize(_file.images.size());
    qint64 pixels = 0;
    for (size_t i = 0; i < files.size(); ++i) {
        if (const int at = _file.images[i].bufferView; at >= 0) {
            const auto& view = At(_file.bufferViews, at, "a missing view");
            const auto& data = At(_file.buffers, view.buffer, "a missing buffer").data;
            if (view.byteOffset > data.size() || view.byteLength > data.size() - view.byteOffset)
                throw Unsound("a picture beyond the end");
            files[i] = QByteArray::fromRawData(reinterpret_cast<const char*>(data.data()) + view.byteOffset,
                                               qsizetype(view.byteLength));
        }
        QBuffer buffer(&files[i]);
        buffer.open(QIODevice::ReadOnly);
        const QSize size = QImageReader(&buffer).size();
        pixels += qint64(size.width()) * size.height();
        if (pixels > kMaxPixels) throw Unsound("too many pictures");
    }
    // All pictures are decoded at the same time.
    using Decoded = std::pair<QImage, QString>;
    const auto images = QtConcurrent::blockingMapped<QList<Decoded>>(files, [](const QByteArray& bytes) {
        Decoded decoded;
        decoded.first = DecodeImage(bytes, {}, &decoded.second);
        return decoded;
    });
    std::vector<TexturePtr> pictures;
    for (size_t i = 0; i < files.size(); ++i) {
        const QString name = Text(_file.images[i].name);
        const auto& [image, error] = images[i];
        if (image.isNull())
            throw Unsound("picture \"" + _file.images[i].name.substr(0, 100) + "\": " + error.toStdString());
        pictures.push_back(std::make_shared<Texture>(image, name));
        if (!bundle._pictures.contains(name)) bundle._pictures[name] = pictures.back();
    }
    for (const auto& texture : _file.textures) {
        const bool mirrored = texture.sampler >= 0 && At(_file.samplers, texture.sampler, "a missing sampler").wrapS ==
                                                          TINYGLTF_TEXTURE_WRAP_MIRRORED_REPEAT;
        TexturePtr picture = At(pictures, texture.source, "a missing picture");
        if (mirrored) {
            picture = std::make_shared<Texture>(*picture);
            picture->mirrored = true;
        }
        _textures.push_back(std::move(picture));
    }
}

void BundleReader::ReadMaterials() {
    for (const auto& source : _file.materials) {
        auto material = std::make_shared<Material>();
        const auto& look = source.pbrMetallicRoughness;
        if (look.baseColorTexture.index >= 0) {
            material->SetTexture(QStringLiteral("_MainTex"),
                                 At(_textures, look.baseColorTexture.index, "a missing picture"));
        }
        const bool glass = source.alphaMode == "BLEND";
        const auto& c = look.baseColorFactor;
        const auto part = [&c](size_t i) { return i < c.size() ? std::clamp(float(c[i]), 0.0f, 1.0f) : 1.0f; };
        material->SetName(Text(source.name));
        material->SetColour(QStringLiteral("_BaseColour"),
                            QColor::fromRgbF(part(0), part(1), part(2), glass ? part(3) : 1));
        material->SetFloat(QStringLiteral("_Metallic"), float(look.metallicFactor));
        material->SetFloat(QStringLiteral("_Cull"), source.doubleSided ? 0 : 2);
        if (glass) material->SetFloat(QStringLiteral("_Blend"), 1);
        const QVariantMap extras = Extras(source);
        if (const QString shader = extras.value(QStringLiteral("shader")).toString(); !shader.isEmpty())
            material->SetShader(shader);
        material->SetFinish({extras.value(QStringLiteral("reflect"), 0).toFloat(),
                             extras.value(QStringLiteral("blur"), 0.5).toFloat()});
        _materials.push_back(std::move(material));
    }
}

std::vector<float> BundleReader::Floats(int index, int parts) {
    const auto& accessor = At(_file.accessors, index, "missing numbers");
    const int stored = tinygltf::GetNumComponentsInType(accessor.type);
    if (stored <= 0 || stored > 4) throw Unsound("numbers of another kind");
    const Span span = Locate(_file, accessor, stored);
    _elements += span.count;
    if (_elements > kMaxElements) throw Unsound("too much in it");
    const int size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
    std::vector<float> numbers(span.count * parts, 1.0f);
    for (size_t i = 0; i < span.count; ++i) {
        for (int k = 0; k < std::min(parts, stored); ++k) {
            const float value =
                Number(span.start + i * span.stride + k * size, accessor.componentType, accessor.normalized);
            if (!std::isfinite(value)) throw Unsound("a number without end");
            numbers[i * parts + k] = value;
        }
    }
    return numbers;
}

std::vector<quint32> BundleReader::Indices(int index, size_t vertices) {
    const auto& accessor = At(_file.accessors, index, "missing triangles");
    const Span span = Locate(_file, accessor, 1);
    _elements += span.count;
    if (_elements > kMaxElements) throw Unsound("too much in it");
    std::vector<quint32> indices(span.count);
    for (size_t i = 0; i < span.count; ++i) {
        const uchar* at = span.start + i * span.stride;
        switch (accessor.componentType) {
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
                indices[i] = *at;
                break;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
                indices[i] = qFromLittleEndian<quint16>(at);
                break;
            case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
                indices[i] = qFromLittleEndian<quint32>(at);
                break;
            default:
                throw Unsound("triangles of another kind");
        }
        if (indices[i] >= vertices) throw Unsound("a corner that is not there");
    }
    return indices;
}

MeshPtr BundleReader::ReadMesh(const tinygltf::Mesh& source) {
    std::vector<QVector3D> vertices, normals;
    std::vector<QVector2D> uv;
    std::vector<QVector4D> colours;
    auto mesh = std::make_shared<Mesh>();
    int part = 0;
    for (const auto& primitive : source.primitives) {
        const bool fan = primitive.mode == TINYGLTF_MODE_TRIANGLE_FAN;
        const bool rolled = fan || primitive.mode == TINYGLTF_MODE_TRIANGLE_STRIP;
        if (!rolled && primitive.mode != TINYGLTF_MODE_TRIANGLES && primitive.mode != -1)
            throw Unsound("a mesh without triangles");
        const auto numbers = [&](const char* name, int parts) {
            const auto it = primitive.attributes.find(name);
            return it == primitive.attributes.end() ? std::vector<float>() : Floats(it->second, parts);
        };
        const size_t before = vertices.size();
        auto places = ToVectors<QVector3D, 3>(numbers("POSITION", 3));
        for (QVector3D& p : places) p = TurnAxes(p);
        const size_t count = places.size();
        vertices.insert(vertices.end(), places.begin(), places.end());

        std::vector<quint32> triangles;
        if (primitive.indices >= 0) {
            triangles = Indices(primitive.indices, count);
        } else {
            triangles.resize(count);
            std::iota(triangles.begin(), triangles.end(), 0u);
        }
        if (rolled) triangles = Unroll(triangles, fan);
        triangles.resize(triangles.size() / 3 * 3);
        for (quint32& corner : triangles) corner += quint32(before);
        TurnTriangles(triangles);
        mesh->SetTriangles(std::move(triangles), part++);

        auto directions = ToVectors<QVector3D, 3>(numbers("NORMAL", 3));
        for (QVector3D& n : directions) n = TurnAxes(n);
        Append(normals, std::move(directions), before, count, {0, 1, 0});
        auto pictures = ToVectors<QVector2D, 2>(numbers("TEXCOORD_0", 2));
        for (QVector2D& p : pictures) p = TurnUv(p);
        Append(uv, std::move(pictures), before, count, {});
        Append(colours, ToVectors<QVector4D, 4>(numbers("COLOR_0", 4)), before, count, {1, 1, 1, 1});
    }
    const bool bare = normals.empty();
    mesh->SetVertices(std::move(vertices));
    mesh->SetNormals(std::move(normals));
    mesh->SetUv(std::move(uv));
    mesh->SetColours(std::move(colours));
    if (bare) mesh->RecalculateNormals();
    return mesh;
}

Bundle::Item BundleReader::ReadItem(const tinygltf::Node& node) {
    Bundle::Item item;
    item.name = Text(node.name);
    item.extras = Extras(node);
    item.tag = item.extras.take(QStringLiteral("tag")).toString();
    item.layer = item.extras.take(QStringLiteral("layer")).toString();
    if (item.layer.isEmpty()) item.layer = QStringLiteral("Default");
    const auto number = [](const std::vector<double>& list, size_t i) {
        if (!std::isfinite(list[i])) throw Unsound("a place without end");
        return float(list[i]);
    };
    if (node.matrix.size() == 16) {
        for (size_t i = 0; i < 16; ++i) number(node.matrix, i);
        Place(item, node.matrix);
    }
    if (const auto& t = node.translation; t.size() == 3)
        item.position = TurnAxes(QVector3D(number(t, 0), number(t, 1), number(t, 2)));
    if (const auto& r = node.rotation; r.size() == 4) {
        item.rotation = TurnAxes(QQuaternion(number(r, 3), number(r, 0), number(r, 1), number(r, 2)).normalized());
    }
    if (const auto& s = node.scale; s.size() == 3) item.scale = {number(s, 0), number(s, 1), number(s, 2)};
    item.children = node.children;

    if (node.mesh >= 0) {
        const auto& mesh = At(_file.meshes, node.mesh, "a missing mesh");
        item.mesh = ReadMesh(mesh);
        item.hitByRays = item.extras.value(QStringLiteral("collider"), true).toBool();
        for (const auto& primitive : mesh.primitives) {
            item.materials.push_back(primitive.material < 0 ? std::make_shared<Material>()
                                                            : At(_materials, primitive.material, "a missing material"));
            // Taps go through glass.
            if (item.materials.back()->GetFloat(QStringLiteral("_Blend")) > 0) item.hitByRays = false;
        }
    }
    if (node.camera >= 0) {
        const auto& camera = At(_file.cameras, node.camera, "a missing camera");
        Camera::Settings& settings = item.camera.emplace();
        settings.orthographic = camera.type == "orthographic";
        if (settings.orthographic)
            settings.orthographicSize = float(camera.orthographic.ymag);
        else
            settings.fieldOfView = std::clamp(float(qRadiansToDegrees(camera.perspective.yfov)), 1.0f, 179.0f);
    }
    return item;
}

Bundle::SceneItem BundleReader::ReadScene(const tinygltf::Scene& scene, const Bundle& bundle) {
    Bundle::SceneItem item{Text(scene.name), Extras(scene), {}, scene.nodes};
    const QVariantMap& e = item.extras;
    RoomLight& light = item.light;
    light.scale = e.value(QStringLiteral("lightScale"), 1).toFloat();
    light.environment = bundle.FindTexture(e.value(QStringLiteral("environment")).toString());
    light.environmentScale = e.value(QStringLiteral("environmentScale"), 0).toFloat();
    light.environmentCentre = TurnAxes(ToVector(e.value(QStringLiteral("environmentCentre")), {}));
    light.room = TurnAxes(Bounds{ToVector(e.value(QStringLiteral("roomMin")), {-5, -5, -5}),
                                 ToVector(e.value(QStringLiteral("roomMax")), {5, 5, 5})});
    return item;
}

void BundleReader::CheckTree(const Bundle& bundle) const {
    // Each node may stand at one place only, so that there can be no rings and no flood of copies.
    std::vector<bool> seen;
    const std::function<void(int, int)> visit = [&](int index, int depth) {
        const Bundle::Item& item = At(bundle._items, index, "a missing node");
        if (seen[index] || depth > kMaxDepth) throw Unsound("its tree is no tree");
        seen[index] = true;
        for (int child : item.children) visit(child, depth + 1);
    };
    for (const Bundle::SceneItem& scene : bundle._scenes) {
        seen.assign(bundle._items.size(), false);
        for (int root : scene.roots) visit(root, 0);
    }
}

}  // namespace engine
