#include "patterns/Register.h"

#include "engine/core/Events.h"
#include "patterns/HPSelected.h"
#include "patterns/HpFlat.h"
#include "patterns/HpSix.h"
#include "patterns/Placing.h"

using records::HpInfo, records::HpType;

namespace patterns {

void Register() {
    using scene::HpBase, scene::Node;
    for (const HpType type : {HpType::Single, HpType::One, HpType::Two, HpType::Three, HpType::Four, HpType::Five, HpType::PinHua,
                              HpType::HuaPian})
        HpBase::AddKind(type, [](Node* node, const HpInfo& info) { return new HpFlat(node, info); });
    HpBase::AddKind(HpType::Six, [](Node* node, const HpInfo& info) { return new HpSix(node, info); });
    RegisterPlacing();
    RegisterFrame();
}

void Bind(engine::Context& context) {
    engine::Events::Add("HP SELECTED", &context, [](scene::ReviseMesh*) { HPSelected::Follow(); });
}

}  // namespace patterns
