#include "ai/Register.h"

#include "ai/AiAppclicationView.h"
#include "ai/AiClassPageView.h"
#include "ai/AiFrontPageView.h"
#include "ai/AiRawGenerationView.h"
#include "engine/ui/Templates.h"

namespace ai {

void Bind(engine::Context& context) {
    using engine::Templates;
    const auto file = [](const char* name) {
        Templates::RegisterFile(name, QStringLiteral("UI/HomePage/MinePage/Item/%1.qml").arg(QLatin1String(name)));
    };
    BindPage<AiFrontPageView, AiFrontPageMediator>(context, "AiFrontPageBase");
    BindPage<AiClassPageView, AiClassPageMediator>(context, "AiClassPageBase");
    Templates::Register<ItemAiUsage>("ItemAiUsageBase");
    Templates::Register<AiRawGenerationView>("AiRawGenerationBase");
    Templates::Register<AiAppclicationView>("AiAppclicationBase");
    for (const char* name : {"AiUsageItem", "ScaleAiItem", "AiMenuBar", "AiPicture", "AiFrame"}) file(name);
}

}  // namespace ai
