/*
 * Connects floor patterns to the scene and the interface in one call. Makers entered in HpBase
 * turn a node and an HpInfo into the object for that kind, pages are bound to their mediators, and
 * a selection event leads on to HPSelected.
 */
#include "patterns/Register.h"

#include "engine/ui/Templates.h"
#include "patterns/HPSelected.h"
#include "patterns/HpFlat.h"
#include "patterns/HpProcessView.h"
#include "patterns/HpSettingView.h"
#include "patterns/HpSix.h"
#include "patterns/Placing.h"
#include "scene/core/SceneMgr.h"

using records::HpInfo, records::HpType;

namespace patterns {

void Bind(engine::Context& context) {
    using scene::HpBase, scene::Node;
    // Together with Six below, this list covers the nine values of HpType.
    for (const HpType type : {HpType::Single, HpType::One, HpType::Two, HpType::Three, HpType::Four, HpType::Five,
                              HpType::PinHua, HpType::HuaPian})
        HpBase::AddKind(type, [](Node* node, const HpInfo& info) { return new HpFlat(node, info); });
    HpBase::AddKind(HpType::Six, [](Node* node, const HpInfo& info) { return new HpSix(node, info); });
    RegisterPlacing();
    RegisterFrame();
    BindPage<HpProcessView, HpProcessMediator>(context, "HpProcessBase");
    BindPage<HpSettingView, HpSettingMediator>(context, "HpSettingBase");
    engine::Events::Add(scene::HpSelected, &context, [](scene::ReviseMesh*, bool) { HPSelected::Follow(); });
}

}  // namespace patterns
