#include "scene/materials/ItemCommon.h"

#include "engine/core/Events.h"
#include "engine/core/Inject.h"
#include "engine/ui/Child.h"
#include "scene/core/Products.h"
#include "scene/materials/DraggingRaycast.h"

namespace scene {

void ItemCommon::OnCreate() {
    _normalImg = engine::Child<ui::UIRawImage>(this, u"RawImage");
}

void ItemCommon::SetData(const records::SceneProduct& product) {
    _data = product;
    ShowProduct(*_normalImg, product);
    Q_EMIT filled();
}

void ItemCommon::OnSelectClick() {
    engine::Inject<SceneProductSelectedSignal2Cmd>()->Dispatch(_data);
}

void ItemCommon::OnTopStoneClick() {
    records::SceneProduct product = _data;
    TopStoneTime(product);
    engine::Events::Broadcast("Stone top", product);
}

void ItemCommon::OnPull(QMouseEvent& finger) {
    DraggingRaycast::Begin(_data, finger);
}

}  // namespace scene
