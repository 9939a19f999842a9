#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/CropFrame.h"
#include "tools/ItemPaveCase.h"
#include "tools/ItemProcessProdcutSelect.h"
#include "tools/ModelView.h"
#include "tools/SaveCustomizeProductView.h"
#include "tools/SaveMyProductView.h"
#include "tools/SaveProduct.h"
#include "tools/ShortCutToolView.h"

namespace tools {

void Bind(engine::Context& context) {
    using engine::Templates;
    Templates::Register<ItemPaveCase>("ItemPaveCaseBase");
    Templates::Register<ItemProcessProdcutSelect>("ItemProcessProdcutSelectBase");
    Templates::Register<ModelView>("ModelView");
    Templates::Register<CropFrame>("CropFrameBase");
    BindPage<ShortCutToolView, ShortCutToolMediator>(context, "ShortCutToolBase");
    BindPage<SaveMyProductView, SaveMyProductMediator>(context, "SaveMyProductBase");
    BindPage<SaveCustomizeProductView, SaveCustomizeProductMediator>(context, "SaveCustomizeProductBase");
    for (const char* name : {"ToolWindow", "ToolFoot", "Measures", "SelectionRing", "ChoiceInput", "LineToggle",
                             "CutAway", "CropFrame", "EmptyPiece", "SlotHint", "FilmNote"})
        Templates::RegisterFile(name, QStringLiteral("UI/Tools/%1.qml").arg(QLatin1String(name)));
    context.BindCommands<Save2CustomizeSignal2Cmd, Save2CustomizeCmd>();
    context.BindCommands<Save2PhotoSignal2Cmd, Save2PhotoCmd>();
}

}  // namespace tools
