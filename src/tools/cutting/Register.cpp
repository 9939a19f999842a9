#include "tools/Register.h"

#include "engine/ui/Templates.h"
#include "tools/cutting/CuttingMediator.h"
#include "tools/cutting/ShortCutCuttingView.h"

namespace tools {

void BindCutting(engine::Context& context) {
    using engine::Templates;
    BindPage<CuttingView, CuttingMediator>(context, "CuttingBase");
    BindPage<ShortCutCuttingView, ShortCutCuttingMediator>(context, "ShortCutCuttingBase");
    Templates::RegisterFile("CuttingPage", QStringLiteral("UI/Scene3D/CuttingView.qml"));
}

}  // namespace tools
