#pragma once
#include "data/PaveRows.h"
#include "engine/core/Task.h"
#include "records/PaveWaveTextures.h"

namespace tools {

// The stones for the blocks of a scheme in one of its cases: "product_1", "product_2", … If a stone no longer exists,
// its block has an empty one.
class ProcessCase {
 public:
    ProcessCase() = default;
    explicit ProcessCase(const data::TPaveCase& row);

    // Does nothing for a block that the case does not have.
    void RefreshProduct(int index, const records::SceneProduct& product);
    records::SceneProduct GetSceneProduct(int index) const { return _productDict.value(Key(index)); }
    QString ProductToJson() const;         // block to stone id, as it is stored in the row
    QString ProductsNameToString() const;  // "雪花白,孔雀绿"

    static QString Key(int index) { return QStringLiteral("product_%1").arg(index + 1); }
    QMap<QString, records::SceneProduct> _productDict;
};

// Reads the pictures of a border line's corner and strip, with their templates. They come from the case, or from the
// product `productId` that was made of it. Missing ones are null.
engine::Async<records::PaveWaveTextures> ReadWaveGuideTextures(const data::TPaveCase& row,
                                                               const QString& productId = {});

}  // namespace tools
