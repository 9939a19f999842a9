#pragma once
#include "data/UserRows.h"
#include "engine/ui/Input.h"

namespace tools {

// The fields in which a dialog asks for name and size of a product.
struct ProductForm {
    engine::UIInput *name = nullptr, *width = nullptr, *height = nullptr;

    void Show(const data::TCustomizeProduct& product) const;
    QString Wrong() const;  // what the user has to mend first
    void Take(data::TCustomizeProduct& product) const;
};

}  // namespace tools
