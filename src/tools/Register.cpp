#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/ItemPaveCase.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/ModelView.h"

namespace tools {

void Register() {
    using engine::Templates;
    Templates::Register<ItemPaveCase>("ItemPaveCaseBase");
    Templates::Register<ItemProcessProdcutSelect>("ItemProcessProdcutSelectBase");
    Templates::Register<ModelView>("ModelView");
    for (const char* name : {"ToolWindow", "ToolFoot", "Measures", "SelectionRing"})
        Templates::RegisterFile(name, QStringLiteral("UI/Tools/%1.qml").arg(QLatin1String(name)));
}

}  // namespace tools
