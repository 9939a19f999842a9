#pragma once
#include "patterns/Shapes.h"
#include "scene/core/ReviseMesh.h"

namespace patterns {

class Pattern;

// A flat piece of a pattern. The picture keeps its place and its true size when the piece gets another shape.
class HpMesh : public scene::ReviseMesh {
    Q_OBJECT
 public:
    HpMesh(Pattern& pattern, const Shape& shape);
    const Shape& GetShape() const { return _shape; }
    void SetShape(const Shape& shape);
    std::vector<ReviseMesh*> Together() override;
    void SetBoard(records::ApplyBoard board, float degree = 0) override;

 protected:
    Layout Lay(const engine::Mesh& mesh, const records::ApplyBoard& board) const override;
    records::ApplyBoard ShownBoard() const override;

 private:
    bool IsBorder() const;  // whether it is part of a border and shows the pictures of a border scheme
    Pattern& _pattern;
    Shape _shape;
};

}  // namespace patterns
