#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/library/Favourites.h"
#include "tools/library/LineTypeView.h"
#include "tools/library/PaveListFullScreenView.h"
#include "tools/library/PaveListGuideView.h"
#include "tools/library/PaveListView.h"

namespace tools {

void BindLibrary(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ProcessItem>("ProcessItemBase");
    Templates::Register<LineTypeItem>("LineTypeItemBase");
    BindPage<PaveListView, PaveListMediator>(context, "PaveListBase");
    Templates::Register<PaveListGuideView>("PaveListGuideBase");
    BindPage<PaveListFullScreenView, PaveListFullScreenMediator>(context, "PaveListFullScreenBase");
    BindPage<ProcessHomeView, ProcessHomeMediator>(context, "ProcessHomeBase");
    BindPage<LineTypeView, LineTypeMediator>(context, "LineTypeBase");
    context.BindCommands<ProcessProductFilterSignal2Cmd, ProcessProductFilterCmd>();
    context.BindCommands<PaveCollectSignal2Cmd, PaveCollectCmd>();
    context.BindCommands<WaveGuideCollectSignal2Cmd, WaveGuideCollectCmd>();
    context.BindSequence<SchemeCollectListSignal2Cmd, PaveCollectListCmd, WaveGuideCollectListCmd>();
}

}  // namespace tools
