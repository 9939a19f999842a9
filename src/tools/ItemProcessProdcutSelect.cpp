#include "tools/ItemProcessProdcutSelect.h"

#include "engine/core/Inject.h"
#include "engine/ui/Child.h"
#include "scene/core/ProductTarget.h"
#include "scene/core/Products.h"
#include "scene/materials/DraggingRaycast.h"
#include "scene/materials/ItemCommon.h"

using engine::Child;
using records::SceneProduct;

namespace tools {

void ItemProcessProdcutSelect::componentComplete() {
    UIToggle::componentComplete();
    new scene::ProductTarget(this, [this](const SceneProduct& product, QPointF) { return SetData(product); });
    engine::Inject<scene::SceneProductSelectedSignal2Cmd>()->AddListener(this, [this](const SceneProduct& product) {
        if (IsOn()) SetData(product);
    });
}

void ItemProcessProdcutSelect::Init(const SceneProduct& product, ProcessAction process, SelectAction select, int index,
                                    QColor defaultColor) {
    _data = product;
    _processAction = std::move(process);
    _selectAction = std::move(select);
    _index = index;
    _marker = defaultColor;
    SetOnCheck(
        [this](bool on) {
            if (on && _selectAction) _selectAction(_index);
        },
        index == 0);
    ShowData();
}

void ItemProcessProdcutSelect::Init(const records::ApplyBoard& board) {
    _data = scene::ProductOf(board);
    ShowData();
}

bool ItemProcessProdcutSelect::SetData(const SceneProduct& product) {
    if (product._id.isEmpty() || !scene::CheckPicture(product)) return false;
    _data = product;
    ShowData();
    if (_processAction) _processAction(product, _index);
    SetCheck(true, true);
    if (_selectAction) _selectAction(_index);
    return true;
}

void ItemProcessProdcutSelect::ShowData() {
    SetText(_data._name);
    auto picture = Child<ui::UIRawImage>(this, u"Thumb/RawImage");
    IsFilled() ? scene::ShowProduct(*picture, _data) : picture->Clear();
    picture->setProperty("fit", engine::Picture::Fill);  // a sample of the stone, as high as in all other slots
    Q_EMIT changed();
}

void ItemProcessProdcutSelect::SetMark(const QImage& block) {
    Child<engine::Picture>(this, u"Mark")->SetImage(block);
}

QSizeF SizeOf(const SceneProduct& product, const engine::TexturePtr& stone) {
    const QSizeF size(product._width, product._height);
    return size.isEmpty() ? QSizeF(stone->Image().size()) : size;
}

}  // namespace tools
