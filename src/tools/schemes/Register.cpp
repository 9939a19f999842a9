#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/schemes/PaveAddCase.h"
#include "tools/schemes/PaveProcessView.h"
#include "tools/schemes/PavingView.h"

namespace tools {

void BindSchemes(engine::Context& context) {
    BindPage<PaveProcessView, PaveProcessMediator>(context, "PaveProcessBase");
    BindPage<PavingView, PavingMediator>(context, "PavingBase");
    for (const char* name : {"SchemeBench", "SlotRow"})
        engine::Templates::RegisterFile(name, QStringLiteral("UI/Tools/%1.qml").arg(QLatin1String(name)));
    context.BindCommands<PaveAddCaseSignal2Cmd, PaveAddCaseCmd>();
}

}  // namespace tools
