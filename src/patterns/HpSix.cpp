#include "patterns/HpSix.h"

#include <QFileInfo>

#include "data/AssetBundleManager.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "geometry/UVMapper.h"
#include "scene/board/TextureUtil.h"
#include "scene/core/Missing.h"
#include "scene/core/SceneMgr.h"
#include "util/AppConst.h"
#include "util/Util.h"

using records::ApplyBoard, records::BoardOrigin, records::HpInfo;
using scene::Node, scene::ReviseMesh;

namespace patterns {

namespace {

constexpr float kSlices = 8;       // slices of a side
constexpr float kBelow = -0.003f;  // metres: the centre lies under the border

// Cuts a side across into slices, because it is stretched and takes the light of the floor at its vertices.
engine::MeshPtr Sliced(const engine::Mesh& mesh) {
    // A little more, so that rounding makes no further slice.
    const float width = mesh.GetBounds().Size().x() / kSlices * 1.001f;
    struct Corner {
        QVector3D place, normal;
        QVector2D uv;
    };
    std::vector<QVector3D> places, normals;
    std::vector<QVector2D> uv;
    engine::Mesh::Indices triangles;
    std::map<std::array<float, 8>, quint32> known;
    const auto put = [&](const Corner& c) {
        const std::array<float, 8> key{c.place.x(),  c.place.y(),  c.place.z(), c.normal.x(),
                                       c.normal.y(), c.normal.z(), c.uv.x(),    c.uv.y()};
        const auto [at, isNew] = known.try_emplace(key, quint32(places.size()));
        triangles.push_back(at->second);
        if (!isNew) return;
        places.push_back(c.place);
        normals.push_back(c.normal);
        uv.push_back(c.uv);
    };
    const std::function<void(Corner, Corner, Corner)> add = [&](Corner a, Corner b, Corner c) {
        for (int i = 0; i < 3; ++i, std::swap(a, b), std::swap(b, c)) {
            const auto across = [](const Corner& p, const Corner& q) { return std::abs(p.place.x() - q.place.x()); };
            if (across(a, b) <= width || across(a, b) < std::max(across(b, c), across(c, a))) continue;
            const Corner middle{(a.place + b.place) / 2, (a.normal + b.normal) / 2, (a.uv + b.uv) / 2};
            add(a, middle, c);
            return add(middle, b, c);
        }
        for (const Corner& corner : {a, b, c}) put(corner);
    };
    const auto at = [&](quint32 i) { return Corner{mesh.Vertices()[i], mesh.Normals()[i], mesh.Uv()[i]}; };
    const engine::Mesh::Indices& from = mesh.Triangles();
    for (size_t i = 0; i + 2 < from.size(); i += 3) add(at(from[i]), at(from[i + 1]), at(from[i + 2]));

    auto sliced = std::make_shared<engine::Mesh>();
    sliced->SetVertices(std::move(places));
    sliced->SetNormals(std::move(normals));
    sliced->SetUv(std::move(uv));
    sliced->SetTriangles(std::move(triangles));
    return sliced;
}

QString ModelOf(const records::HpData& data) {
    return util::PathIn(util::Util::GetWaveGuidePath(data.processId),
                        QStringLiteral("model") + util::AppConst::ExtName);
}

}  // namespace

WaveGuideMesh::WaveGuideMesh(Node* node, const Pattern& pattern)
    : ReviseMesh(node, scene::ReviseType::WaveGuideMesh), _pattern(pattern) {
    node->tag = QStringLiteral("HpMesh");
    ApplyBoard none;
    none._schemeType = records::SchemeType::Tiling;
    SetBoard(none);
}

WaveGuideMesh::Layout WaveGuideMesh::Lay(const engine::Mesh& mesh, const ApplyBoard& board) const {
    const QSize size = board::TextureUtil::Shown(board);
    if (board.origin == BoardOrigin::DEFAULT || size.isEmpty()) return {OwnUv(), {1, 1}};
    const QMatrix4x4 place = _pattern.GetNode()->LocalToWorld().inverted() * GetNode()->LocalToWorld();
    return {geometry::UVMapper::MapUV(mesh, place, {}, size.width(), size.height()), size};
}

HpSix::HpSix(Node* node, const HpInfo& info) : Pattern(node, info) {
    TakeLight();
    data::AssetBundleManager::Instance().LoadFile(ModelOf(*_data)).Then(this, [this](const engine::BundlePtr& bundle) {
        _bundle = bundle;
        const bool isSound = bundle && Build(bundle);
        _isReady = true;
        if (!isSound) {
            engine::LogError(QStringLiteral("border model of scheme %1 is missing or no border").arg(_data->processId));
            Q_EMIT lost();
            if (IsPresent()) scene::TellMissing();  // the design keeps the border: its model may come back
            return;
        }
        auto& room = scene::SceneMgr::Instance();
        if (room.SelectedHp() == this) room.RefreshSelectedHp(this);
    });
}

bool HpSix::HasScheme() const {
    return _isReady ? _model.has_value() && QFileInfo::exists(ModelOf(*_data)) : true;
}

bool HpSix::Build(const engine::BundlePtr& bundle) {
    Node* model = bundle->Instantiate(GetNode());
    _model = BorderModel::Of(model);
    if (!_model) {
        engine::Destroy(model);
        return false;
    }
    for (const BorderModel::Group& group : _model->Groups()) {
        group.node->Walk([&](Node* node) {
            const engine::MeshPtr mesh = node->GetMesh();
            if (!mesh) return;
            const bool isWhole =
                mesh->Normals().size() == mesh->Vertices().size() && mesh->Uv().size() == mesh->Vertices().size();
            if (!group.IsCorner() && isWhole && mesh->SubMeshes().size() == 1) node->SetMesh(Sliced(*mesh));
            _pieces.push_back(new WaveGuideMesh(node, *this));
        });
    }
    // A model without a centre gets an invisible one, so that there is something to take hold of.
    Node* middle = model->Find(QStringLiteral("C"));
    auto centre = new HpMesh(*this, ShapesOf(*_data).at(0));
    centre->GetNode()->SetLocalPosition({0, 0, kBelow});
    centre->GetNode()->SetVisible(middle);
    if (middle) engine::Destroy(middle);
    _centerMesh = centre;
    _data->width = std::max(_data->width, 2 * _model->Corner() + 1);
    _data->height = std::max(_data->height, 2 * _model->Corner() + 1);
    Form();
    for (ReviseMesh* piece : Pieces()) {
        if (const auto saved = _saved.find(NameOf(*piece)); saved != _saved.end()) piece->Revert(*saved);
    }
    TakeLight();
    return true;
}

std::vector<ReviseMesh*> HpSix::Pieces() const {
    std::vector<ReviseMesh*> pieces(_pieces.begin(), _pieces.end());
    if (_centerMesh) pieces.push_back(_centerMesh);
    return pieces;
}

Grip HpSix::OwnGrip() const {
    const float corner = _model ? _model->Corner() : 0;
    return {.width = corner, .leastBySide = 2 * corner, .leastByCorner = 2 * corner, .keepsShape = false};
}

bool HpSix::Form() {
    const QVector2D size(_data->width, _data->height);
    if (!_centerMesh) return !_isReady;
    if (std::min(size.x(), size.y()) <= 2 * _model->Corner()) return false;
    static_cast<HpMesh*>(_centerMesh.data())->SetShape(ShapesOf(*_data).at(0));
    _model->SetSize(size);
    for (WaveGuideMesh* piece : _pieces) piece->Refresh();
    return true;
}

}  // namespace patterns
