/*
 * Puts the theme, the C++ items and the QML widgets into the module "Stone", from which templates
 * take them. Five widgets come twice: the class under a name that ends in "Base", the QML file
 * under the plain name.
 */
#include "engine/ui/Widgets.h"

#include "engine/platform/Video.h"
#include "engine/platform/WebPage.h"
#include "engine/scene/CameraView.h"
#include "engine/ui/AdaptMobileKeyBoard.h"
#include "engine/ui/Grip.h"
#include "engine/ui/List.h"
#include "engine/ui/Shadow.h"
#include "engine/ui/Templates.h"

namespace engine {

void RegisterWidgets() {
    // Templates has no helper for singletons, so the name is checked here. Stage::Fit looks the
    // theme up by the same module, version and name.
    if (Templates::IsNew("Theme"))
        qmlRegisterSingletonType(QUrl(QStringLiteral("qrc:/UI/Widgets/Theme.qml")), "Stone", 1, 0, "Theme");
    Templates::Register<UIButton>("UIButtonBase");
    Templates::Register<UIToggle>("UIToggle");
    Templates::Register<ToggleGroup>("ToggleGroup");
    Templates::Register<UIInput>("UIInputBase");
    Templates::Register<UISlider>("UISliderBase");
    Templates::Register<Grip>("Grip");
    Templates::Register<Dropdown>("DropdownBase");
    Templates::Register<Picture>("PictureBase");
    RegisterLists();
    Templates::Register<Shadow>("Shadow");
    Templates::Register<AdaptMobileKeyBoard>("AdaptMobileKeyBoard");
    Templates::Register<Video>("Video");
    Templates::Register<WebPage>("WebPage");
    Templates::Register<CameraView>("CameraView");
    for (const char* name :
         {"Label",      "Icon",       "Spinner",     "Card",        "Badge",      "Mark",        "UIButton",
          "IconButton", "ToolFace",   "ToolButton",  "ToolToggle",  "IconToggle", "Tab",         "Chip",
          "Segment",    "SegmentBar", "Switch",      "TickBox",     "UIInput",    "UISlider",    "ProgressLine",
          "Dropdown",   "Picture",    "PictureIcon", "Placeholder", "PageDots",   "FloatingBar", "EmptyPage",
          "TopButton",  "ToastFrame", "DialogFrame"}) {
        // A name in the list is also the file's name: "Label" is read from "UI/Widgets/Label.qml".
        Templates::RegisterFile(name, QStringLiteral("UI/Widgets/%1.qml").arg(QLatin1String(name)));
    }
}

}  // namespace engine
