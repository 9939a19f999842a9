#pragma once
#include <QVector2D>
#include <optional>
#include <vector>

#include "engine/scene/Node.h"

namespace patterns {

// The model of a border. It has a group for each corner, and may have one for each side; to give the border a size,
// they are moved apart and the sides are stretched. Sizes are millimetres.
class BorderModel {
 public:
    struct Group {
        engine::Node* node;
        QVector2D side;  // where the group stands: -1, 0 or 1 for each axis
        bool IsCorner() const { return side.x() != 0 && side.y() != 0; }
        QVector3D Size() const;  // size of all meshes together, along the group's own axes
    };
    // The border model below this node; nothing when one of its corners is missing.
    static std::optional<BorderModel> Of(const engine::Node* model);

    const std::vector<Group>& Groups() const { return _groups; }
    float Corner() const { return _corner; }  // width of a corner
    void SetSize(QVector2D size) const;

 private:
    std::vector<Group> _groups;
    float _corner = 0, _side = 0;  // width of a corner, and length of a side before it is stretched
};

}  // namespace patterns
