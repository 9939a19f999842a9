/*
 * Follows one visit to the world stones from the product list to the detail page, its film, the
 * share button and back, then opens the page once more at phone size. The steps build on each
 * other: the list needs loaded products, the film checks need the first picture in sight, and the
 * slider check needs a film that has already run for a moment.
 */
#include "Slabs.h"
#include "catalogue/Register.h"
#include "catalogue/brands/WordStone.h"
#include "engine/platform/Video.h"
#include "engine/ui/Slider.h"
#include "models/StoneSignals.h"
#include "scene/Register.h"
#include "ui/LayoutControl.h"
#include "ui/PageView.h"

using namespace engine;

namespace {

// Searches the whole tree below the item, so a film that plays on in a cell out of sight is
// counted too.
int Playing(QQuickItem* pictures) {
    const auto films = pictures->findChildren<Video*>();
    return int(std::count_if(films.begin(), films.end(), [](const Video* film) { return film->IsPlaying(); }));
}

}  // namespace

TEST_F(SlabTest, StonesOfTheWorldShareOnePage) {
    scene::BindLibrary(context);
    catalogue::BindStones(context);
    Resize({2048, 1536});
    SignIn();
    Dispatch<models::DazIdeAllDataSiganal2Cmd>();
    // The tap below needs an item in the list, so the products have to be there first.
    ASSERT_TRUE(Until([] { return !models::PageState::dazIdeProducts.empty(); }));
    ui::ViewManager::Instance().Open(ui::WordAndDomesticStoneUI());
    ui::BaseView* list = View(ui::WordStoneUI());
    ASSERT_TRUE(list);
    Look("world-stones");
    Tap(Child(FirstOfType<catalogue::ItemDazIde>(list), u"Thumb"));
    ui::BaseView* page = View(ui::WordStoneDetailUI());
    ASSERT_TRUE(page);
    ASSERT_TRUE(Until([&] { return page->property("filled").toBool(); }));
    EXPECT_EQ(server.Calls("yb/index/product-detail").at(0)["product_id"], "1591");

    // The first picture is a film, which plays while it is in sight.
    auto pictures = Child<ui::PageView>(page, u"ScrollView/Viewport/Content/ImageView");
    QQuickItem* first = pictures->Cell(0);
    auto film = Child<Video>(first, u"Frame/Image");
    // Time is in milliseconds: just past 1000 the label must read one second.
    ASSERT_TRUE(Until([&] { return film->Time() > 1000; }));
    Look("world-stone");
    EXPECT_EQ(GetText(first, u"Frame/ControlPanel/CurTime"), "00:00:01 / 00:00:10");
    const auto drag = [&](double way) {
        auto slider = Child<UISlider>(first, u"Frame/ControlPanel/DragSlider");
        // Grabs the handle where it stands: its centre travels the width less 44, with 22 left at
        // each end. At a width of 444 and a value of 0.1 that is 0.1 * 400 + 22 = 62.
        Drag(slider, {slider->SliderValue() * (slider->width() - 44) + 22, 44}, {way, 0});
    };
    drag(300);
    EXPECT_GT(film->Time(), 4000);
    // Dragging the slider sideways must not turn the page that holds it.
    EXPECT_EQ(pictures->PageIndex(), 0);
    // Turning away must pause the film, and turning back must resume it without a tap.
    pictures->Turn();
    Pass(1);
    EXPECT_FALSE(film->IsPlaying());
    EXPECT_EQ(Playing(pictures), 0);
    pictures->Turn(-1);
    Pass(1);
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_EQ(Playing(pictures), 1);
    Tap(Child(first, u"Frame/ControlPanel/PauseBtn"));
    EXPECT_FALSE(film->IsPlaying());
    // If a film cannot be loaded, the picture stays.
    const auto shows = [&](const QString& file) {
        // Loads another file into the same cell. The cast holds because the cells of this page
        // view are picture items. The result is whether the frame with the film and its controls
        // is shown.
        static_cast<catalogue::ItemWordStonePicture*>(first)->Init(file);
        Pass(0.2);
        return Child(first, u"Frame")->isVisible();
    };
    EXPECT_FALSE(shows("/nowhere.mp4"));
    EXPECT_TRUE(shows(server.Url() + "film/intro.mp4"));
    EXPECT_TRUE(film->IsPlaying());

    EXPECT_TRUE(GetText(page, u"ScrollView/Viewport/Content/ProductDetail/Size").startsWith("当前产品尺寸："));
    auto small = Child<ui::LayoutControl>(page, u"ScrollView/Viewport/Content/CompanyProfile/PictureIntroduction");
    EXPECT_GT(small->Count(), 0);
    auto area = Child<ScrollArea>(page, u"ScrollView");
    // Far more than the page is long, to reach its end whatever its content.
    area->SetPosition(1e5);
    Pass(0.3);
    Look("world-stone-end");
    area->SetPosition(0);
    Pass(0.1);
    data::TProduct shared;
    Events::Add(models::ShareProductDetail, &context, [&](data::TProduct stone) { shared = stone; });
    Press(page, u"ScrollView/Viewport/Content/ProductDetail/ShareBtn");
    // The product handed to the listener has another id than the 1591 that was requested above.
    EXPECT_EQ(shared.id, "5221");
    Press(page, u"TopMenu/BackBtn");
    EXPECT_FALSE(View(ui::WordStoneDetailUI()));

    Resize({2400, 1080});
    // Opened directly this time, with no tap on an item, and it still has to fill.
    ui::ViewManager::Instance().Open(ui::WordStoneDetailUI());
    ASSERT_TRUE(Until([&] { return View(ui::WordStoneDetailUI())->property("filled").toBool(); }));
    Pass(0.3);
    Look("world-stone-phone");
}
