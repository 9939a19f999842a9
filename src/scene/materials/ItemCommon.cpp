/*
 * Shows a stone in its cell and turns gestures into messages: a tap unfolds or selects, the top
 * button broadcasts the stone, and a pull starts a DraggingRaycast.
 */
#include "scene/materials/ItemCommon.h"

#include "engine/core/Inject.h"
#include "engine/ui/Child.h"
#include "models/SceneSignals.h"
#include "scene/core/Products.h"
#include "scene/materials/DraggingRaycast.h"

namespace scene {

void ItemCommon::OnCreate() {
    _normalImg = engine::Child<ui::UIRawImage>(this, u"RawImage");
}

void ItemCommon::SetData(const records::SceneProduct& product, std::function<void()> expand) {
    _data = product;
    _expandAction = std::move(expand);
    // IsPackUp reads _data, so this must follow the assignment above.
    if (!IsPackUp()) ShowProduct(*_normalImg, product);
    Q_EMIT filled();
}

void ItemCommon::Mark(const records::SceneProduct& selected) {
    // An empty id never matches, so an unfilled cell stays unmarked even when nothing is selected.
    _selected = !_data._id.isEmpty() && _data._id == selected._id && _data._texUrl == selected._texUrl;
    Q_EMIT selectedChanged();
}

QString ItemCommon::Count() const {
    // A count of 3 gives "3张"; 1 or less gives the serial number.
    return _data._materialCount > 1 ? QStringLiteral("%1张").arg(_data._materialCount) : _data._serialNumber;
}

void ItemCommon::OnSelectClick() {
    if (const auto expand = _expandAction) return expand();  // afterwards, this cell may show another stone
    engine::Inject<SceneProductSelectedSignal2Cmd>()->Dispatch(_data);
}

void ItemCommon::OnTopStoneClick() {
    // Changes a copy, so isTop stays as it is until SetData fills the cell again.
    records::SceneProduct product = _data;
    TopStoneTime(product);
    engine::Events::Broadcast(models::StoneTop, product);
}

void ItemCommon::OnPull(QPointerEvent& finger) {
    if (!IsPackUp()) DraggingRaycast::Begin(_data, finger);
}

}  // namespace scene
