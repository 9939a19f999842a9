#include "Home.h"

using namespace engine;
using namespace models;
using namespace records;

TEST_F(HomeTest, Pictures) {
    home.fresh[ENewPage::SceneAll] = {"1", "2", "3", "4", "5", "6"};
    home.fresh[ENewPage::StoneAll] = {"1", "2"};
    QQuickItem* menu = Menu(MainMenuType::RovuvaDodud);
    ASSERT_TRUE(menu);
    Look("menu-home");
    Tap(Child(menu, u"Bottom/Scene"));
    Look("menu-scene");
    Tap(Child(menu, u"Bottom/Stone"));
    Look("menu-stone");
    Tap(Child(menu, u"Bottom/Furniture"));
    Look("menu-furniture");
}
