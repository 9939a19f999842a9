/*
 * Binds the names SizePanelBase and ShortcutBarBase to their C++ classes, and the name ShortcutBar
 * to its QML file.
 */
#include "scene/Register.h"

#include "engine/ui/Templates.h"
#include "scene/shortcuts/ShortcutBar.h"

namespace scene {

void BindShortcuts(engine::Context&) {
    using engine::Templates;
    Templates::Register<SizePanel>("SizePanelBase");
    Templates::Register<ShortcutBar>("ShortcutBarBase");
    Templates::RegisterFile("ShortcutBar", QStringLiteral("UI/Scene3D/ShortcutBar.qml"));
}

}  // namespace scene
