#pragma once
#include "data/UserRows.h"
#include "engine/ui/Toggle.h"
#include "tools/ProcessCase.h"
#include "ui/UIRawImage.h"

namespace tools {

// A case of a waterjet scheme, pattern or border line, in its editor's column; one of them is selected.
//
//     auto cell = Templates::Create<ItemPaveCase>("UI/Scene3D/Item/Item_PaveCase", column);
//     cell->SetCase(row, {scheme.width, scheme.height}, [this](ItemPaveCase& cell) { Show(cell); });
//     cell->SetIsOn(true);
class ItemPaveCase : public engine::UIToggle {
    Q_OBJECT
    Q_PROPERTY(QSizeF shape MEMBER _shape NOTIFY shapeChanged)  // of its picture, whose longer side is 140
 public:
    using Selected = std::function<void(ItemPaveCase& cell)>;

    // With a product of the user's own it shows that one, which is edited here.
    void SetCase(const data::TPaveCase& row, QSizeF scheme, Selected selected,
                 std::optional<data::TCustomizeProduct> edited = {});
    const data::TPaveCase& Data() const { return _data; }
    const ProcessCase& Case() const { return _case; }
    const std::optional<data::TCustomizeProduct>& Edited() const { return _cProduct; }

    // A block has another stone; the whole looks like this now. The cell keeps that until it is reset.
    void RefreshProduct(int index, const records::SceneProduct& product, const engine::TexturePtr& picture);
    void Reset();  // as it came, and selected anew
    // What an editor goes on with; null when it is not on this device. Once read it stays, also when its package goes.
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
