#pragma once
#include "data/UserRows.h"
#include "models/ProcessProduct.h"

namespace tools {

// What a scheme editor opens with: a scheme and its cases, or a product that was made of one. Its stones are the first
// case then.
struct SchemeStart {
    models::ProcessProduct scheme;
    std::vector<data::TPaveCase> cases;
    std::optional<data::TCustomizeProduct> edited;
    QSize size;           // millimetres: as it was made, or as it lies in the room
    bool hollow = false;  // its picture is clear beside the pattern

    static SchemeStart New(const models::ProcessProduct& scheme);
    // Nothing when the product or its scheme is gone.
    static std::optional<SchemeStart> Edit(const QString& productId);

    // Files of its package
    QString File(const QString& name) const;
    QString Template() const;
    QString Model() const;
};

}  // namespace tools
