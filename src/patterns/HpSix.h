#pragma once
#include "engine/scene/Bundle.h"
#include "patterns/BorderModel.h"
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

// A border from a 3D model that comes with its scheme. If the model is missing, the design still keeps its record of
// the border.
class HpSix : public Pattern {
    Q_OBJECT
 public:
    HpSix(scene::Node* node, const records::HpInfo& info);
    bool IsReady() const override { return _isReady; }
    bool HasScheme() const override;
    std::vector<scene::ReviseMesh*> Pieces() const override;
    Grip OwnGrip() const override;

 protected:
    bool Form() override;

 private:
    bool Build(const engine::BundlePtr& bundle);
    engine::BundlePtr _bundle;  // kept so that the next border of this model can use it
    std::optional<BorderModel> _model;
    std::vector<WaveGuideMesh*> _pieces;
    bool _isReady = false;
};

}  // namespace patterns
