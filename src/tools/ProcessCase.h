#pragma once
#include "data/PaveRows.h"
#include "engine/core/Task.h"
#include "records/PaveWaveTextures.h"

namespace tools {

// Which stone fills which block of a scheme in one of its cases: "product_1", "product_2", … A block whose stone is
// known no more has an empty one.
class ProcessCase {
 public:
    ProcessCase() = default;
    explicit ProcessCase(const data::TPaveCase& row);

    // Only blocks that the case has take one.
    void RefreshProduct(int index, const records::SceneProduct& product);
    records::SceneProduct GetSceneProduct(int index) const { return _productDict.value(Key(index)); }
    QString ProductToJson() const;         // key to id, as a row keeps it
    QString ProductsNameToString() const;  // "雪花白,孔雀绿"

    static QString Key(int index) { return QStringLiteral("product_%1").arg(index + 1); }
    QMap<QString, records::SceneProduct> _productDict;
};

// Corner and strip of a border line in that case, or in a product that was made of it, with their templates; those that
// are not there are null.
engine::Async<records::PaveWaveTextures> ReadWaveGuideTextures(const data::TPaveCase& row,
                                                               const QString& productId = {});

}  // namespace tools
