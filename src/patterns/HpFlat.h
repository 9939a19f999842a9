#pragma once
#include "patterns/HpMesh.h"
#include "patterns/Pattern.h"

namespace patterns {

// A pattern of flat pieces: single slabs and tiles, medallions with up to three bands, borders made of pictures.
class HpFlat : public Pattern {
    Q_OBJECT
 public:
    HpFlat(scene::Node* node, const records::HpInfo& info);
    std::vector<scene::ReviseMesh*> Pieces() const override { return {_pieces.begin(), _pieces.end()}; }

 protected:
    bool Form() override;

 private:
    std::vector<HpMesh*> _pieces;
};

}  // namespace patterns
