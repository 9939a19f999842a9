#pragma once
#include <QImage>

#include "engine/scene/Texture.h"
#include "engine/ui/Toggle.h"
#include "records/ApplyBoard.h"
#include "records/SceneProduct.h"

namespace tools {

// A slot for the stone of one block; blocks count from 0. A stone that is dragged out of the library falls into it. One
// slot of a ToggleGroup is selected: it takes the stone that is tapped there.
//
//     auto slot = Templates::Create<ItemProcessProdcutSelect>("UI/Scene3D/Item/Item_ProcessProductSelect", row);
//     slot->Init(stone, [this](const auto& stone, int block) { Fill(block, stone); }, {}, block, colour);
class ItemProcessProdcutSelect : public engine::UIToggle {
    Q_OBJECT
    Q_PROPERTY(QColor marker MEMBER _marker NOTIFY changed)  // stands for a block that has no stone
    Q_PROPERTY(bool filled READ IsFilled NOTIFY changed)
    Q_PROPERTY(bool lit MEMBER _lit NOTIFY changed)  // a stone is held over it
 public:
    using ProcessAction = std::function<void(const records::SceneProduct& product, int index)>;
    using SelectAction = std::function<void(int index)>;

    // The first block begins as the selected one, without a call.
    void Init(const records::SceneProduct& product, ProcessAction process, SelectAction select, int index,
              QColor defaultColor);
    void Init(const records::ApplyBoard& board);  // shows only what lies there
    bool SetData(const records::SceneProduct& product);
    const records::SceneProduct& Data() const { return _data; }
    bool IsFilled() const { return !_data._id.isEmpty(); }
    void SetMark(const QImage& block);  // where in the pattern it lies, in the slot's corner

 Q_SIGNALS:
    void changed();

 protected:
    void componentComplete() override;

 private:
    void ShowData();
    records::SceneProduct _data;
    ProcessAction _processAction;
    SelectAction _selectAction;
    int _index = 0;
    QColor _marker;
    bool _lit = false;
};

// Millimetres; a stone that has no size is taken for as large as its picture.
QSizeF SizeOf(const records::SceneProduct& product, const engine::TexturePtr& stone);

}  // namespace tools
