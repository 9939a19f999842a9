/*
 * Binds the border editor's view and mediator to the page name WaveGuideProcessBase.
 */
#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/borders/WaveGuideProcessView.h"

namespace tools {

void BindBorders(engine::Context& context) {
    BindPage<WaveGuideProcessView, WaveGuideProcessMediator>(context, "WaveGuideProcessBase");
}

}  // namespace tools
