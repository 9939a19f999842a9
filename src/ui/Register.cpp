#include "ui/Register.h"

#include "engine/ui/Templates.h"
#include "ui/TipsBox.h"
#include "ui/View.h"

namespace ui {

void Register() {
    using engine::Templates;
    Templates::Register<BaseView>("BaseView");
    Templates::Register<TipsBox>("TipsBoxBase");
    Templates::Register<Tips>("TipsBase");
    for (const char* name : {"TipsBoxFrame", "TipsFrame"}) {
        Templates::RegisterFile(name, QStringLiteral("UI/Shared/%1.qml").arg(QLatin1String(name)));
    }
}

}  // namespace ui
