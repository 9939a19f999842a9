/*
 * Draws the tabs and the bar above the page, and reports which tab is selected. A tap and
 * SelectMainMenu both end in the check handler from OnCreate, which lays out the bar and then
 * dispatches menuSelectSignal. OnCreate must therefore run before the first selection.
 */
#include "home/MainMenuView.h"

#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "ui/Views.h"

using namespace engine;

namespace home {

namespace {

// HOME has no entry, so look tabs up through Tab; at() throws for a menu that is not listed.
const std::map<MainMenuType, QString> kTabs{
    {MainMenuType::RovuvaDodud, "Bottom/Home"},      {MainMenuType::SCENE, "Bottom/Scene"},
    {MainMenuType::STONE, "Bottom/Stone"},           {MainMenuType::Furniture, "Bottom/Furniture"},
    {MainMenuType::ADDPRODUCT, "Bottom/AddProduct"}, {MainMenuType::MINE, "Bottom/Mine"}};

UIToggle* Tab(QQuickItem* view, MainMenuType menu) {
    // HOME is the former name of the first tab.
    return Child<UIToggle>(view, kTabs.at(menu == MainMenuType::HOME ? MainMenuType::RovuvaDodud : menu));
}

}  // namespace

ui::BaseUI PageOf(MainMenuType menu) {
    switch (menu) {
        case MainMenuType::HOME:
        case MainMenuType::RovuvaDodud:
            return ui::RecommendViewUI();
        case MainMenuType::SCENE:
            return ui::ScenePageNewUI();
        case MainMenuType::STONE:
            return ui::StoneAllUI();
        case MainMenuType::MINE:
            return ui::MinePageUI();
        case MainMenuType::ADDPRODUCT:
            return ui::MineCloudStoneUI();
        case MainMenuType::Furniture:
            return ui::StoneLandscapeUI();
    }
    // Reached for a value outside the cases above, which gets an empty page description.
    return {};
}

void MainMenuView::OnCreate() {
    for (const auto& [menu, path] : kTabs) {
        Tab(this, menu)->SetOnCheck([this, menu = menu](bool on) {
            // The tab that is being left reports too, with false, and must not send a selection.
            if (!on) return;
            // Done before the signal, so that listeners find the bar already set for the new tab.
            LayOutTop(menu);
            menuSelectSignal.Dispatch(menu);
        });
    }
}

void MainMenuView::SelectMainMenu(MainMenuType menu) {
    Tab(this, menu)->SetIsOn(true);
}

void MainMenuView::RefreshNew(MainMenuType menu, const QString& mark) {
    Tab(this, menu)->setProperty("badge", mark);
}

void MainMenuView::LayOutTop(MainMenuType menu) {
    const bool slabs = menu == MainMenuType::RovuvaDodud;
    const bool filters = menu == MainMenuType::SCENE || menu == MainMenuType::STONE;
    for (const QStringView path : {u"Top/SearchDazide", u"Top/DazIdeHelpBtn"}) Child(this, path)->setVisible(slabs);
    for (const QStringView path : {u"Top/SearchBtn", u"Top/CameraBtn", u"Top/AiBtn"})
        Child(this, path)->setVisible(!slabs);
    Child(this, u"Top/FilterBtn")->setVisible(filters);
    Child<UIButton>(this, u"Top/FilterBtn")->SetText(menu == MainMenuType::STONE ? "筛选品种" : "筛选场景");
    // The title is the tab's own label, so the two cannot differ after a selection.
    SetText(this, u"Top/Title", Tab(this, menu)->Text());
}

}  // namespace home
