#pragma once
#include <QImage>

#include "engine/scene/Texture.h"
#include "engine/ui/Toggle.h"
#include "records/ApplyBoard.h"
#include "records/SceneProduct.h"

namespace tools {

// A slot for the stone of one block; blocks count from 0. The user drags a stone out of the library onto it. One slot
// of a ToggleGroup is selected: it gets the stone that the user taps in the library.
//
//     auto slot = Templates::Create<ItemProcessProdcutSelect>("UI/Scene3D/Item/Item_ProcessProductSelect", row);
//     slot->Init(stone, [this](const auto& stone, int block) { Fill(block, stone); }, {}, block, colour);
class ItemProcessProdcutSelect : public engine::UIToggle {
    Q_OBJECT
    Q_PROPERTY(QColor marker MEMBER _marker NOTIFY changed)  // colour that marks a block without a stone
    Q_PROPERTY(bool filled READ IsFilled NOTIFY changed)
    Q_PROPERTY(bool lit MEMBER _lit NOTIFY changed)  // the user holds a stone over the slot
 public:
    using ProcessAction = std::function<void(const records::SceneProduct& product, int index)>;
    using SelectAction = std::function<void(int index)>;

    // At first, the slot of block 0 is selected; `select` is not called for that.
    void Init(const records::SceneProduct& product, ProcessAction process, SelectAction select, int index,
              QColor defaultColor);
    void Init(const records::ApplyBoard& board);  // only shows the stone that lies there
    bool SetData(const records::SceneProduct& product);
    const records::SceneProduct& Data() const { return _data; }
    bool IsFilled() const { return !_data._id.isEmpty(); }
    void SetMark(const QImage& block);  // a small picture that shows the block's place in the pattern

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

// The size of the stone in millimetres. Without a size of its own, the stone gets that of its picture in pixels.
QSizeF SizeOf(const records::SceneProduct& product, const engine::TexturePtr& stone);

}  // namespace tools
