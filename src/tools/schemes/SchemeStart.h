#pragma once
#include "data/UserRows.h"
#include "models/ProcessProduct.h"

namespace tools {

// The data with which a scheme editor opens: a scheme with its cases, or a product that was made of a scheme. The
// stones of the product are the first case then.
struct SchemeStart {
    models::ProcessProduct scheme;
    std::vector<data::TPaveCase> cases;
    std::optional<data::TCustomizeProduct> edited;
    QSize size;           // in millimetres: the original size, or that in the room
    bool hollow = false;  // the picture is transparent beside the pattern

    static SchemeStart New(const models::ProcessProduct& scheme);
    // Nothing when the product or its scheme no longer exists.
    static std::optional<SchemeStart> Edit(const QString& productId);

    // Paths of files in its package.
    QString File(const QString& name) const;
    QString Template() const;
    QString Model() const;
};

}  // namespace tools
