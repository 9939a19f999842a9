#pragma once
#include "data/ProductRows.h"
#include "ui/ItemBase.h"
#include "ui/UIRawImage.h"

namespace scene {

// The cell that shows a stone which may be the one in a photo: in a template `ItemSearchStone {}`, 448 wide.
class ItemSearchStone : public ui::ItemBase {
    Q_OBJECT
 public:
    // `best` is the highest similarity of the list. With `unsure`, the cell says that the stone is only a guess.
    void SetData(const data::TProduct& product, double similarity, bool unsure, double best);

 private:
    void OnCreate() override;
    void Open();

    data::TProduct _data;
    ui::UIRawImage* _image = nullptr;
};

}  // namespace scene
