/*
 * Measures the corner and side groups of a border model once, then fits the border to a size by
 * placing the groups and stretching the sides. Positive x is left here, as the table shows.
 */
#include "patterns/BorderModel.h"

#include "engine/scene/Mesh.h"

using engine::Node;

namespace patterns {

namespace {

constexpr std::pair<const char*, QVector2D> kGroups[] = {{"TR", {-1, 1}},  {"TL", {1, 1}}, {"LD", {1, -1}},
                                                         {"RD", {-1, -1}}, {"R", {-1, 0}}, {"L", {1, 0}},
                                                         {"T", {0, 1}},    {"D", {0, -1}}};

}  // namespace

std::optional<BorderModel> BorderModel::Of(const Node* model) {
    BorderModel border;
    for (const auto& [name, side] : kGroups) {
        const Group group{model->Find(QLatin1String(name)), side};
        // A side may be missing, but a border without one of its corners is rejected.
        if (!group.node && group.IsCorner()) return {};
        if (!group.node) continue;
        border._groups.push_back(group);
        const QVector3D size = group.Size();
        if (group.IsCorner())
            border._corner = std::max({border._corner, size.x(), size.y()});
        else
            border._side = std::max(border._side, size.x());
    }
    return border;
}

QVector3D BorderModel::Group::Size() const {
    std::vector<QVector3D> places;
    // Taking out the group's own transform keeps its turn and stretch out of the measured size.
    const QMatrix4x4 back = node->LocalToWorld().inverted();
    node->Walk([&](Node* part) {
        if (!part->GetMesh()) return;
        for (const QVector3D& vertex : part->GetMesh()->Vertices())
            places.push_back((back * part->LocalToWorld()).map(vertex) * 1000);
    });
    engine::Mesh all;
    all.SetVertices(std::move(places));
    return all.GetBounds().Size();
}

void BorderModel::SetSize(QVector2D size) const {
    for (const Group& group : _groups) {
        group.node->SetLocalPosition({size * group.side / 2000, 0});
        if (group.IsCorner() || _side <= 0) continue;
        // A side's own x axis runs along the border. With corners of 200, a width of 3000 leaves
        // 2600 for the top.
        const float length = (group.side.x() != 0 ? size.y() : size.x()) - 2 * _corner;
        group.node->SetLocalScale({length / _side, 1, 1});
    }
}

}  // namespace patterns
