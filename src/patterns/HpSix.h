#pragma once
#include "engine/scene/Bundle.h"
#include "patterns/HpMesh.h"
#include "patterns/Pattern.h"

namespace patterns {

// A piece of a border's 3D model. It is stretched with the model; the stone on it is not.
class WaveGuideMesh : public scene::ReviseMesh {
    Q_OBJECT
 public:
    WaveGuideMesh(scene::Node* node, const Pattern& pattern);

 protected:
    Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const override;

 private:
    const Pattern& _pattern;
};

// A border from a 3D model that comes with its scheme. The model has a group for each corner, and may have one for each
// side; they move apart, and the sides are stretched. Without the model the design keeps what it says of the border.
class HpSix : public Pattern {
    Q_OBJECT
 public:
    HpSix(scene::Node* node, const records::HpInfo& info);
    bool IsReady() const override { return _isReady; }
    std::vector<scene::ReviseMesh*> Pieces() const override;

 protected:
    bool Form() override;

 private:
    bool Build(const engine::BundlePtr& bundle);
    struct Group {
        scene::Node* node;
        QVector2D side;  // -1, 0 and 1 for each axis: where it stands
    };
    std::vector<Group> _groups;
    std::vector<WaveGuideMesh*> _pieces;
    float _corner = 0, _side = 0;  // millimetres: how wide a corner is, how long a side that is not stretched
    bool _isReady = false;
};

}  // namespace patterns
