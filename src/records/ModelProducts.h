#pragma once
#include "records/SceneProduct.h"

namespace records {

// The products of one case of a border line or waterjet scheme; kept as JSON in the user's own product,
// under the names of its members: none may change.
struct ModelProducts {
    QString dataId, caseId;  // scheme and case
    int origin = 0;
    SceneProduct product;                     // stands for the whole case
    QMap<QString, SceneProduct> productDict;  // "product_1", "product_2", …
    int width = 0, height = 0;

    // Slot name to product id, for the scheme editors; null when there are no products.
    QString ProductsToJson() const {
        if (productDict.isEmpty()) return {};
        QMap<QString, QString> ids;
        for (auto it = productDict.begin(); it != productDict.end(); ++it) ids[it.key()] = it->_id;
        return engine::WriteJson(ids);
    }
};
BOOST_DESCRIBE_STRUCT(ModelProducts, (), (dataId, caseId, origin, product, productDict, width, height))

}  // namespace records
