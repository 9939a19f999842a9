#include "tools/library/Register.h"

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
    Templates::Register<PaveListView>("PaveListBase");
    Templates::Register<PaveListGuideView>("PaveListGuideBase");
    Templates::Register<PaveListFullScreenView>("PaveListFullScreenBase");
    Templates::Register<ProcessHomeView>("ProcessHomeBase");
    Templates::Register<LineTypeView>("LineTypeBase");
    for (const char* name : {"SchemePanel", "ProcessItem", "ProgressRing"})
        Templates::RegisterFile(name, QStringLiteral("UI/Scene3D/%1.qml").arg(QLatin1String(name)));
    Templates::RegisterFile("ProcessProductItem", QStringLiteral("UI/Tools/ProcessProductItem.qml"));
    context.BindView<PaveListView, PaveListMediator>();
    context.BindView<PaveListFullScreenView, PaveListFullScreenMediator>();
    context.BindView<ProcessHomeView, ProcessHomeMediator>();
    context.BindView<LineTypeView, LineTypeMediator>();
    context.BindCommands<ProcessProductFilterSignal2Cmd, ProcessProductFilterCmd>();
    context.BindCommands<PaveCollectSignal2Cmd, PaveCollectCmd>();
    context.BindCommands<WaveGuideCollectSignal2Cmd, WaveGuideCollectCmd>();
    context.BindSequence<SchemeCollectListSignal2Cmd, PaveCollectListCmd, WaveGuideCollectListCmd>();
}

}  // namespace tools
