#include "home/MainMenuView.h"

#include "engine/ui/Child.h"
#include "engine/ui/Widgets.h"
#include "ui/Views.h"

using namespace engine;

namespace home {

namespace {

const std::map<MainMenuType, QString> kTabs{
    {MainMenuType::RovuvaDodud, "Bottom/Home"},      {MainMenuType::SCENE, "Bottom/Scene"},
    {MainMenuType::STONE, "Bottom/Stone"},           {MainMenuType::Furniture, "Bottom/Furniture"},
    {MainMenuType::ADDPRODUCT, "Bottom/AddProduct"}, {MainMenuType::MINE, "Bottom/Mine"}};

UIToggle* Tab(QQuickItem* view, MainMenuType menu) {
    // HOME is the older name of the first tab.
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
    return {};
}

void MainMenuView::OnCreate() {
    for (const auto& [menu, path] : kTabs) {
        Tab(this, menu)->SetOnCheck([this, menu = menu](bool on) {
            if (!on) return;
            LayOutTop(menu);
            menuSelectSignal.Dispatch(menu);
        });
    }
}

void MainMenuView::SelectMainMenu(MainMenuType menu) {
    Tab(this, menu)->SetIsOn(true);
}

void MainMenuView::RefreshNew(MainMenuType menu, const QString& mark) {
    // Nothing is announced that cannot be seen yet.
    Tab(this, menu)->setProperty("badge", ui::Exists(PageOf(menu)) ? mark : QString());
}

void MainMenuView::LayOutTop(MainMenuType menu) {
    const bool slabs = menu == MainMenuType::RovuvaDodud;
    const bool filters = menu == MainMenuType::SCENE || menu == MainMenuType::STONE;
    const auto show = [this](QStringView path, bool here, const ui::BaseUI& leadsTo) {
        Child(this, path)->setVisible(here && ui::Exists(leadsTo));
    };
    show(u"Top/SearchDazide", slabs, ui::StoneCollectLandscapeUI());
    show(u"Top/DazIdeHelpBtn", slabs, ui::EmbeddedWebUI());
    show(u"Top/SearchBtn", !slabs, ui::SearchViewUI());
    show(u"Top/SearchBtn/DirectBtn", !slabs, ui::SearchResultUI());
    show(u"Top/CameraBtn", !slabs, ui::IdentifyUI());
    show(u"Top/AiBtn", !slabs, ui::AiFrontPageUI());
    show(u"Top/FilterBtn", filters, ui::FilterViewUI());
    Child<UIButton>(this, u"Top/FilterBtn")->SetText(menu == MainMenuType::STONE ? "筛选品种" : "筛选场景");
    SetText(this, u"Top/Title", Tab(this, menu)->Text());
    QQuickItem* nothing = Child(this, u"NoPage");
    nothing->setProperty("icon", Tab(this, menu)->property("icon"));
    nothing->setVisible(!ui::Exists(PageOf(menu)));
}

}  // namespace home
