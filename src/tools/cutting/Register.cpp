#include "tools/cutting/Register.h"

#include "engine/ui/Templates.h"
#include "tools/cutting/CuttingMediator.h"
#include "tools/cutting/ShortCutCuttingView.h"

namespace tools {

void BindCutting(engine::Context& context) {
    using engine::Templates;
    Templates::Register<CuttingView>("CuttingBase");
    Templates::Register<ShortCutCuttingView>("ShortCutCuttingBase");
    Templates::RegisterFile("CuttingPage", QStringLiteral("UI/Scene3D/CuttingView.qml"));
    context.BindView<CuttingView, CuttingMediator>();
    context.BindView<ShortCutCuttingView, ShortCutCuttingMediator>();
}

}  // namespace tools
