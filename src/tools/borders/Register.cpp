#include "tools/borders/Register.h"

#include "engine/ui/Templates.h"
#include "tools/borders/WaveGuideProcessView.h"

namespace tools {

void BindBorders(engine::Context& context) {
    engine::Templates::Register<WaveGuideProcessView>("WaveGuideProcessBase");
    context.BindView<WaveGuideProcessView, WaveGuideProcessMediator>();
}

}  // namespace tools
