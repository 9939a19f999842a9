#pragma once
#include "data/UserRows.h"
#include "engine/ui/Toggle.h"
#include "tools/ProcessCase.h"
#include "ui/UIRawImage.h"

namespace tools {

// A case of a waterjet scheme, which is a pattern or a border line. The cases stand in a column of the editor; one of
// them is selected.
//
//     auto cell = Templates::Create<ItemPaveCase>("UI/Scene3D/Item/Item_PaveCase", column);
//     cell->SetCase(row, {scheme.width, scheme.height}, [this](ItemPaveCase& cell) { Show(cell); });
//     cell->SetIsOn(true);
class ItemPaveCase : public engine::UIToggle {
    Q_OBJECT
    Q_PROPERTY(QSizeF shape MEMBER _shape NOTIFY shapeChanged)  // shape of its picture, whose longer side is 140
 public:
    using Selected = std::function<void(ItemPaveCase& cell)>;

    // With `edited`, the cell shows this product of the user's own, which the editor changes.
    void SetCase(const data::TPaveCase& row, QSizeF scheme, Selected selected,
                 std::optional<data::TCustomizeProduct> edited = {});
    const data::TPaveCase& Data() const { return _data; }
    const ProcessCase& Case() const { return _case; }
    const std::optional<data::TCustomizeProduct>& Edited() const { return _cProduct; }

    // Notes that a block has got another stone, and the new picture of the whole. The cell keeps both until it is
    // reset.
    void RefreshProduct(int index, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void Reset();  // restores the original state, and selects the cell again
    // The picture with which an editor goes on; null when it is not on this device. It stays in memory, even when its
    // package is deleted.
    engine::Async<engine::TexturePtr> ComposeTex();

 Q_SIGNALS:
    void shapeChanged();

 private:
    void ShowPicture();
    QString Folder() const;
    data::TPaveCase _data;
    std::optional<data::TCustomizeProduct> _cProduct;
    ProcessCase _case;
    engine::TexturePtr _read, _changed;
    Selected _selectedAction;
    QSizeF _shape{140, 140};
};

}  // namespace tools
