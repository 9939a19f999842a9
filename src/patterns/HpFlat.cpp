#include "patterns/HpFlat.h"

using records::HpData, records::HpInfo;

namespace patterns {

HpFlat::HpFlat(scene::Node* node, const HpInfo& info) : Pattern(node, info) {
    if (ShapesOf(*_data).empty()) {
        // If a design's sizes leave no room for the pieces, the pattern opens with the sizes of a new one.
        const HpData fresh;
        _data->width = fresh.width;
        _data->height = fresh.height;
        _data->cornerWidth = fresh.cornerWidth;
        _data->outSquareWidth = _data->outSquareWidth2 = _data->outSquareWidth3 = fresh.outSquareWidth;
    }
    for (const Shape& shape : ShapesOf(*_data)) _pieces.push_back(new HpMesh(*this, shape));
    _centerMesh = _pieces.front();
    for (HpMesh* piece : _pieces) {
        // In a border that was made from a scheme, the strips take the board that was saved for the corners.
        auto saved = info.dict.find(piece->GetShape().name);
        if (saved == info.dict.end() && piece->GetShape().group) saved = info.dict.find(QStringLiteral("WaveGuide"));
        if (saved == info.dict.end()) continue;
        piece->GetNode()->GetMaterial()->SetTexture(QStringLiteral("_MainTex"),
                                                    nullptr);  // removes the colour of a piece without stone
        piece->Revert(*saved);
    }
    TakeLight();
}

bool HpFlat::Form() {
    const std::vector<Shape> shapes = ShapesOf(*_data);
    if (shapes.empty()) return false;
    for (size_t i = 0; i < _pieces.size(); ++i) _pieces[i]->SetShape(shapes[i]);
    return true;
}

}  // namespace patterns
