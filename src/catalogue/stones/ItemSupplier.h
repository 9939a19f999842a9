#pragma once
#include "data/ProductRows.h"
#include "engine/ui/Child.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace catalogue {

// The cell that shows a supplier of a stone: in a template `ItemSupplier {}`, 928 x 176 or other; with `plain` it has
// no card.
class ItemSupplier : public ui::ItemBase {
    Q_OBJECT
 public:
    void SetData(const data::TProductSupplier& supplier);

    // Called by the template.
    Q_INVOKABLE void OpenDetail();
    Q_INVOKABLE void PlayVideo();

 private:
    void OnCreate() override { _image = engine::Child<ui::UIRawImage>(this, u"Background/Image"); }
    void Track(const char* label) const;

    data::TProductSupplier _data;
    ui::UIRawImage* _image = nullptr;
};

}  // namespace catalogue
