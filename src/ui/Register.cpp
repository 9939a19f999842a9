#include "ui/Register.h"

#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "ui/AdaptInputKeyBoard.h"
#include "ui/BannerItem.h"
#include "ui/CellList.h"
#include "ui/FilmPlayer.h"
#include "ui/FilterItem.h"
#include "ui/GuideMask.h"
#include "ui/LayoutControl.h"
#include "ui/LoadServerImage.h"
#include "ui/MenuBar.h"
#include "ui/MoveTargetOne.h"
#include "ui/PageView.h"
#include "ui/TipsBox.h"
#include "ui/UIFadeButton.h"
#include "ui/View.h"
#include "util/Missing.h"

namespace ui {

void Register() {
    using engine::Templates;
    engine::RegisterWidgets();
    if (Templates::IsNew("Missing")) qmlRegisterSingletonInstance("Stone", 1, 0, "Missing", &util::Missing::Instance());
    Templates::Register<BaseView>("BaseView");
    Templates::Register<TipsBox>("TipsBoxBase");
    Templates::Register<Tips>("TipsBase");
    Templates::Register<ItemBase>("ItemBase");
    Templates::Register<LayoutControl>("LayoutControl");
    Templates::Register<ItemGroup>("ItemGroup");
    Templates::Register<CellList>("CellListBase");
    Templates::Register<UIRawImage>("UIRawImageBase");
    Templates::Register<LoadServerImage>("LoadServerImageBase");
    Templates::Register<BannerItem>("BannerItemBase");
    Templates::Register<MenuBar>("MenuBarBase");
    Templates::Register<FilterItem>("FilterItemBase");
    Templates::Register<PageView>("PageViewBase");
    Templates::Register<GuideMask>("GuideMaskBase");
    Templates::Register<MoveTargetOne>("MoveTargetOne");
    Templates::Register<AdaptInputKeyBoard>("AdaptInputKeyBoard");
    Templates::Register<UIFadeButton>("UIFadeButtonBase");
    Templates::Register<FilmPlayer>("FilmPlayerBase");
    for (const char* name :
         {"TipsBoxFrame", "TipsFrame",  "UIRawImage",  "LoadServerImage", "BannerItem",   "ExpandButton",
          "MenuBar",      "PageView",   "CellList",    "GuideMask",       "UIFadeButton", "UIToggleOnce",
          "FoldToggle",   "LateHint",   "LaunchCover", "TipsFlick",       "DelayTime",    "DetailTop",
          "DragInside",   "FilterItem", "FilmPlayer",  "LineIcon",        "OptionRows",   "MineFrame",
          "MineRow",      "MineRows",   "TapMarks",    "PanelHandle",     "PageTop"}) {
        Templates::RegisterFile(name, QStringLiteral("UI/Shared/%1.qml").arg(QLatin1String(name)));
    }
}

}  // namespace ui
