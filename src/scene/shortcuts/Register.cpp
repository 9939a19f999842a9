#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/shortcuts/ShortcutBar.h"

namespace scene {

void BindShortcuts(engine::Context&) {
    using engine::Templates;
    Templates::Register<SizePanel>("SizePanelBase");
    Templates::Register<ShortcutBar>("ShortcutBarBase");
    for (const char* name : {"SchemeIcon", "SizePanel", "ShortcutBar"})
        Templates::RegisterFile(name, QStringLiteral("UI/Scene3D/%1.qml").arg(QLatin1String(name)));
}

}  // namespace scene
