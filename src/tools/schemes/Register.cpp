#include "tools/schemes/Register.h"

#include "engine/ui/Templates.h"
#include "tools/schemes/PaveAddCase.h"
#include "tools/schemes/PaveProcessView.h"
#include "tools/schemes/PavingView.h"

namespace tools {

void BindSchemes(engine::Context& context) {
    engine::Templates::Register<PaveProcessView>("PaveProcessBase");
    engine::Templates::Register<PavingView>("PavingBase");
    for (const char* name : {"SchemeBench", "SlotRow"})
        engine::Templates::RegisterFile(name, QStringLiteral("UI/Tools/%1.qml").arg(QLatin1String(name)));
    context.BindView<PaveProcessView, PaveProcessMediator>();
    context.BindView<PavingView, PavingMediator>();
    context.BindCommands<PaveAddCaseSignal2Cmd, PaveAddCaseCmd>();
}

}  // namespace tools
