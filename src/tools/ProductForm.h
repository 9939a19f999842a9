#pragma once
#include "data/UserRows.h"
#include "engine/ui/Input.h"

namespace tools {

// The fields for the name and the size of a product in a dialog.
struct ProductForm {
    engine::UIInput *name = nullptr, *width = nullptr, *height = nullptr;

    void Show(const data::TCustomizeProduct& product) const;
    QString Wrong() const;  // tells the user what to correct; empty when all is right
    void Take(data::TCustomizeProduct& product) const;
};

}  // namespace tools
