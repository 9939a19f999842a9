#include "tools/cutting/Register.h"

#include "engine/ui/Templates.h"
#include "tools/cutting/CuttingMediator.h"

namespace tools {

void RegisterCutting() {
    engine::Templates::Register<CuttingView>("CuttingBase");
    engine::Templates::RegisterFile("CropFrame", QStringLiteral("UI/Scene3D/CropFrame.qml"));
}

void BindCutting(engine::Context& context) {
    context.BindView<CuttingView, CuttingMediator>();
}

}  // namespace tools
