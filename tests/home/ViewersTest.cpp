// The viewers that lie over a page: a large picture, a film.
#include <QImageReader>

#include "Home.h"
#include "engine/core/Events.h"
#include "engine/platform/Video.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "ui/ViewManager.h"

using namespace engine;

TEST_F(HomeTest, APictureGrowsToTheWholeScreen) {
    const QString whole = QDir(STONE_WORLD "/files/banner").entryInfoList(QDir::Files).value(0).filePath();
    const QSize size = QImageReader(whole).size();
    const auto small = std::make_shared<Texture>(QImage(whole).scaled(100, 100), "small");
    for (const QString& url : {whole, QStringLiteral("banner/") + QFileInfo(whole).fileName(), QStringLiteral("nowhere.jpg")}) {
        const bool fromServer = url != whole, comes = !url.startsWith("nowhere");
        Events::Broadcast("Open image view", records::BigImageData{small, url, {-500, 200, 0}, fromServer});
        ui::BaseView* page = View(ui::BigImagelUI());
        ASSERT_TRUE(page);
        QQuickItem* image = Child(page, u"Image");
        EXPECT_LT(image->x() + image->width() / 2, page->width() / 2 - 400);  // it comes from its place on the page
        EXPECT_NEAR(image->width(), image->height(), 1);
        Pass(0.6);
        if (comes)
            EXPECT_TRUE(Until([&] { return Child<Picture>(image, u"Whole")->GetStatus() == Picture::Ready; }));
        else
            Until([&] { return !page->property("waiting").toBool(); });
        Pass(0.6);
        testing_ui::Look("viewer-picture");
        EXPECT_NEAR(image->x() + image->width() / 2, page->width() / 2, 1);
        EXPECT_NEAR(image->width() / image->height(), comes ? double(size.width()) / size.height() : 1, 0.01);
        Tap(page);
        Pass(0.1);
        EXPECT_FALSE(View(ui::BigImagelUI()));
    }
    // Without a small one it is awaited.
    Events::Broadcast("Open image view", records::BigImageData{nullptr, whole, {}, false});
    const auto picture = Child<Picture>(View(ui::BigImagelUI()), u"Image/Whole");
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    EXPECT_NEAR(picture->width() / picture->height(), double(size.width()) / size.height(), 0.01);
}

TEST_F(HomeTest, AFilmIsWatchedBeforeItIsClosed) {
    TestStage().resize(2048, 1536);
    records::VideoData data;
    data.url = server.Url() + "film.mp4";
    data.title = "切割教学视频";
    data.forcedPlayTime = 3;
    data.source = records::VideoSource::SceneCut;
    TakeLog();
    Events::Broadcast("Open video view", data);
    ui::BaseView* page = View(ui::VideolUI());
    ASSERT_TRUE(page);
    QStringList titles;
    for (int second = 0; second < 5; ++second) {
        Pass(second ? 1 : 0.1);
        titles << GetText(page, u"Frame/Title").mid(6);
        EXPECT_EQ(Child<UIButton>(page, u"Frame/Close")->Interactable(), second == 4);
        if (second == 1) testing_ui::Look("viewer-film");
    }
    EXPECT_EQ(titles, QStringList({"(3s)", "(3s)", "(2s)", "(1s)", ""}));

    auto film = Child<Video>(page, u"Frame/Image");
    auto slider = Child<UISlider>(page, u"Frame/ControlPanel/DragSlider");
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_GT(slider->SliderValue(), 0.3);
    Press(page, u"Frame/ControlPanel/PauseBtn");
    EXPECT_FALSE(film->IsPlaying());
    Drag(slider, {slider->SliderValue() * (slider->width() - 44) + 22, 44}, {-200, 0});
    EXPECT_FALSE(film->IsPlaying());
    EXPECT_NEAR(double(film->Time()) / film->Duration(), slider->SliderValue(), 0.01);
    Press(page, u"Frame/ControlPanel/RewindBtn");
    EXPECT_EQ(film->Time(), 0);
    Press(page, u"Frame/ControlPanel/PlayBtn");
    EXPECT_TRUE(film->IsPlaying());
    Press(page, u"Frame/Close");
    Pass(0.1);
    EXPECT_FALSE(View(ui::VideolUI()));
    EXPECT_EQ(TakeLog(), QStringList()) << "a report with a name that nobody knows";
    TestStage().resize(1280, 960);
}

TEST_F(HomeTest, TheFirstStartShowsAnAdvertOnce) {
    TestStage().resize(2048, 1536);
    const models::IDeviceModel device;
    device.AdvertShown = 0;
    // Without its picture it waits for another start.
    server.Add({.path = ".jpg", .times = 0, .status = 404});
    Menu(records::MainMenuType::HOME);
    Pass(1.1);
    ASSERT_TRUE(Until([] { return !View(ui::MovablePopUpUI()); }));
    EXPECT_EQ(device.AdvertShown(), 0);
    server.ClearFaults();
    ui::BaseView* menu = Menu(records::MainMenuType::HOME);
    Pass(1.1);
    ui::BaseView* advert = View(ui::MovablePopUpUI());
    ASSERT_TRUE(advert && Until([&] { return advert->opacity() == 1; }));
    testing_ui::Look("home-advert");
    Press(advert, u"Frame/GoToBtn");
    Pass(0.1);
    EXPECT_FALSE(View(ui::MovablePopUpUI()));
    EXPECT_TRUE(Child<UIToggle>(menu, u"Bottom/Stone")->IsOn());

    menu = Menu(records::MainMenuType::HOME);
    Pass(1.1);
    EXPECT_FALSE(View(ui::MovablePopUpUI()));
    TestStage().resize(1280, 960);
}
