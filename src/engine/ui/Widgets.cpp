#include "engine/ui/Widgets.h"

#include "engine/ui/List.h"
#include "engine/ui/Templates.h"

namespace engine {

void RegisterWidgets() {
    qmlRegisterSingletonType(QUrl(QStringLiteral("qrc:/UI/Widgets/Theme.qml")), "Stone", 1, 0, "Theme");
    Templates::Register<UIButton>("UIButtonBase");
    Templates::Register<UIToggle>("UIToggle");
    Templates::Register<ToggleGroup>("ToggleGroup");
    Templates::Register<UIInput>("UIInputBase");
    Templates::Register<UISlider>("UISliderBase");
    Templates::Register<Dropdown>("DropdownBase");
    Templates::Register<Picture>("PictureBase");
    RegisterLists();
    for (const char* name : {"Label", "Icon", "UIButton", "Spinner"}) {
        Templates::RegisterFile(name, QStringLiteral("UI/Widgets/%1.qml").arg(QLatin1String(name)));
    }
}

}  // namespace engine
