#include "tools/borders/Register.h"

#include "engine/ui/Templates.h"
#include "tools/borders/WaveGuideProcessView.h"

namespace tools {

void RegisterBorders() {
    engine::Templates::Register<WaveGuideProcessView>("WaveGuideProcessBase");
}

void BindBorders(engine::Context& context) {
    context.BindView<WaveGuideProcessView, WaveGuideProcessMediator>();
}

}  // namespace tools
