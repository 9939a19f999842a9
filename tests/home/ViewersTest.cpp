// The viewers that lie over a page: a large picture, a film.
#include <QImageReader>
#include <QtTest/QTest>

#include "Home.h"
#include "catalogue/Register.h"
#include "data/Category.h"
#include "engine/platform/Video.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Slider.h"
#include "models/ViewerSignals.h"
#include "records/BigImageData.h"
#include "records/VideoData.h"
#include "ui/FilmPlayer.h"
#include "ui/ViewManager.h"

using namespace engine;

TEST_F(HomeTest, APictureGrowsToTheWholeScreen) {
    const QString whole = QDir(STONE_WORLD "/files/banner").entryInfoList(QDir::Files).value(0).filePath();
    const QSize size = QImageReader(whole).size();
    // scaled ignores the proportions by default, so the small picture is a square, and the shape
    // of the frame later tells which picture it follows.
    const auto small = std::make_shared<Texture>(QImage(whole).scaled(100, 100), "small");
    for (const QString& url :
         {whole, QStringLiteral("banner/") + QFileInfo(whole).fileName(), QStringLiteral("nowhere.jpg")}) {
        const bool fromServer = url != whole, comes = !url.startsWith("nowhere");
        // The picture starts with its centre 500 to the left of the middle of the page. The check
        // below asks for more than 400, which leaves room for the first movement.
        Events::Broadcast(models::OpenImageView, records::BigImageData{small, url, {-500, 200, 0}, fromServer});
        ui::BaseView* page = View(ui::BigImagelUI());
        ASSERT_TRUE(page);
        QQuickItem* image = Child(page, u"Image");
        EXPECT_LT(image->x() + image->width() / 2, page->width() / 2 - 400);  // it starts at its place on the page
        EXPECT_NEAR(image->width(), image->height(), 1);
        Pass(0.6);
        if (comes)
            EXPECT_TRUE(Until([&] { return Child<Picture>(image, u"Whole")->GetStatus() == Picture::Ready; }));
        else
            Until([&] { return !page->property("waiting").toBool(); });
        Pass(0.6);
        testing_ui::Look("viewer-picture");
        EXPECT_NEAR(image->x() + image->width() / 2, page->width() / 2, 1);
        // A picture that comes gives the frame its own proportions, 2 for one of 800 by 400. If it
        // does not come, the small square stays and the ratio is 1.
        EXPECT_NEAR(image->width() / image->height(), comes ? double(size.width()) / size.height() : 1, 0.01);
        Tap(page);
        Pass(0.1);
        EXPECT_FALSE(View(ui::BigImagelUI()));
    }
    // If there is no small picture, the page waits for the large one.
    Events::Broadcast(models::OpenImageView, records::BigImageData{nullptr, whole, {}, false});
    const auto picture = Child<Picture>(View(ui::BigImagelUI()), u"Image/Whole");
    ASSERT_TRUE(Until([&] { return picture->GetStatus() == Picture::Ready; }));
    EXPECT_NEAR(picture->width() / picture->height(), double(size.width()) / size.height(), 0.01);
    // The device is turned.
    Resize({540, 960});
    // Measured in the page's coordinates, the picture must stand within 2 pixels of the middle,
    // with no edge outside the page that has become narrower.
    const QQuickItem* page = View(ui::BigImagelUI());
    const QRectF place = picture->mapRectToItem(page, picture->boundingRect());
    EXPECT_LT(QLineF(place.center(), page->boundingRect().center()).length(), 2);
    EXPECT_TRUE(page->boundingRect().contains(place));
}

TEST_F(HomeTest, AFilmIsWatchedBeforeItIsClosed) {
    Resize({2048, 1536});
    records::VideoData data;
    data.url = server.Url() + "film/intro.mp4";
    data.title = "切割教学视频";
    data.forcedPlayTime = 3;
    data.source = records::VideoSource::SceneCut;
    // Empties the log, so that the check at the end sees nothing older than this film.
    TakeLog();
    Events::Broadcast(models::OpenVideoView, data);
    ui::BaseView* page = View(ui::VideolUI());
    ASSERT_TRUE(page);
    QStringList titles;
    for (int second = 0; second < 5; ++second) {
        // The samples fall 0.1, 1.1, 2.1, 3.1 and 4.1 seconds after opening. The title has six
        // characters, so mid(6) leaves the countdown; at the fifth sample it is gone and Close is
        // enabled.
        Pass(second ? 1 : 0.1);
        titles << GetText(page, u"Frame/Title").mid(6);
        EXPECT_EQ(Child<UIButton>(page, u"Frame/Close")->Interactable(), second == 4);
        if (second == 1) testing_ui::Look("viewer-film");
    }
    EXPECT_EQ(titles, QStringList({"(3s)", "(3s)", "(2s)", "(1s)", ""}));

    auto film = Child<Video>(page, u"Frame/Image");
    auto slider = Child<UISlider>(page, u"Frame/ControlPanel/DragSlider");
    EXPECT_TRUE(film->IsPlaying());
    EXPECT_GT(slider->SliderValue(), 0.2);
    Press(page, u"Frame/ControlPanel/PauseBtn");
    EXPECT_FALSE(film->IsPlaying());
    // The centre of the handle keeps 22 away from both ends. With a width of 1044 and a value of
    // 0.5 it stands at 0.5 * 1000 + 22 = 522, and 200 to the left means a value of 0.3.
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
}

// Films as people see them: really decoded, on the real clock.
class Films : public HomeTest {
 protected:
    // With the loop no longer manual, the tests of this class wait with qWaitFor and not with Pass
    // or Until. The loop is shared, so the destructor has to put it back for the tests that
    // follow.
    Films() {
        Resize({2048, 1536});
        FrameLoop::Instance().SetManual(false);
    }
    ~Films() override { FrameLoop::Instance().SetManual(true); }
    ui::FilmPlayer* Open() {
        records::VideoData data;
        data.url = server.Url() + "film/intro.mp4";
        Events::Broadcast(models::OpenVideoView, data);
        return Child<ui::FilmPlayer>(View(ui::VideolUI()), u"Frame");
    }
    // Waits until the page is gone, so that the next Open does not find the one that is closing.
    void Close() {
        Press(View(ui::VideolUI()), u"Frame/Close");
        EXPECT_TRUE(QTest::qWaitFor([] { return !View(ui::VideolUI()); }));
    }
    static ui::FilmPlayer::Phase PhaseOf(const ui::FilmPlayer* player) {
        return player->property("phase").value<ui::FilmPlayer::Phase>();
    }
    // Holds once the time lies strictly between from and from + 3000, so between 200 and 3200 for
    // 200. A film that stands still at its start runs into the limit of 90 seconds.
    static bool Plays(const Video* film, qint64 from) {
        return QTest::qWaitFor([=] { return film->Time() > from && film->Time() < from + 3000; }, 90000);
    }
    static QStringList Kept() { return QDir(Device::CachePath() + "/films").entryList(QDir::Files); }
};

TEST_F(Films, ComeOnceAndThenPlayWithoutTheServer) {
    server.Add({.path = "film/intro.mp4", .delay = 300});
    const Video* film = Open()->Film();
    // Film gives a const pointer, but Seek changes the film. Plays then asks for a time past 4200,
    // so a film that stood still at 4000 would not pass.
    const_cast<Video*>(film)->Seek(4000);  // before the film has arrived
    EXPECT_TRUE(Plays(film, 4200));
    EXPECT_EQ(film->FrameSize(), QSize(1280, 720));
    EXPECT_EQ(film->Duration(), 9960);
    testing_ui::Shot("viewer-film-real");
    Close();

    // From here on the server refuses the film, so the second showing has to come from the cache,
    // without even a request.
    server.Add({.path = "film/intro.mp4", .times = 0, .status = 500});
    EXPECT_TRUE(Plays(Open()->Film(), 200));
    Close();
    EXPECT_EQ(server.Calls("film/intro.mp4").size(), 1);
}

TEST_F(Films, ThatCannotBePlayedSaySoAndAreNotKept) {
    // A refusal, a file that breaks off, and a reply that arrives whole but is no film. After each
    // of them the cache must be empty, or a later showing could take the bad file for the film.
    const std::pair<const char*, standin::Fault> faults[] = {
        {"no file", {.path = "intro", .times = 0, .status = 404}},
        {"cut", {.path = "intro", .times = 0, .cut = 50000}},
        {"a page in its place", {.path = "intro", .times = 0, .body = "<html>Please sign in</html>"}},
    };
    for (const auto& [what, fault] : faults) {
        server.Add(fault);
        ui::FilmPlayer* player = Open();
        EXPECT_TRUE(QTest::qWaitFor([&] { return PhaseOf(player) == ui::FilmPlayer::Failed; }, 90000)) << what;
        EXPECT_EQ(Kept(), QStringList()) << what;
        Close();
        server.ClearFaults();
    }
    testing_ui::TakeLog();
    EXPECT_TRUE(Plays(Open()->Film(), 200));
    Close();
}

// The film for newcomers opens by itself, so it must never be in the way.
TEST_F(Films, OfASilentServerHoldNothingUp) {
    // The server begins to send and then falls silent: percent rises above 0, but the film stays
    // incomplete.
    server.Add({.path = "film/lay.mp4", .stall = 100000});
    const models::IDeviceModel device;
    device.GuidCount = 0;
    ui::BaseView* menu = Menu(records::MainMenuType::HOME);
    ASSERT_TRUE(QTest::qWaitFor([] { return View(ui::VideolUI()); }));
    const auto player = Child<ui::FilmPlayer>(View(ui::VideolUI()), u"Frame");
    EXPECT_TRUE(QTest::qWaitFor([&] { return player->property("percent").toInt() > 0; }, 90000));
    EXPECT_EQ(device.GuidCount(), 1);
    testing_ui::Shot("viewer-film-comes");
    Close();
    // Closing halfway must leave no part of the film behind, where it could pass for a whole one.
    EXPECT_EQ(Kept(), QStringList());
    Tap(Child(menu, u"Bottom/Stone"));
    EXPECT_TRUE(Child<UIToggle>(menu, u"Bottom/Stone")->IsOn());
}

TEST_F(HomeTest, NewcomersAreShownAFilmOrTheTutorial) {
    const models::IDeviceModel device;
    // Both steps raise the count from 0 to 1, but of the two just 100 opens the film.
    for (const int step : {1, 100}) {
        device.GuidCount = 0;
        Menu(records::MainMenuType::HOME);
        Inject<models::IUserModel>()->SceneGuide = step;  // as the page of the rooms does
        Pass(0.1);
        EXPECT_EQ(device.GuidCount(), 1);
        EXPECT_EQ(bool(View(ui::VideolUI())), step == 100) << step;
    }
}

TEST_F(HomeTest, TheFirstStartShowsAnAdvertOnce) {
    catalogue::BindStones(context);  // a tap on the advert opens a page of stones
    Resize({2048, 1536});
    const models::IDeviceModel device;
    device.AdvertShown = 0;
    // Without its picture, the advert waits for another start.
    server.Add({.path = ".jpg", .times = 0, .status = 404});
    Menu(records::MainMenuType::HOME);
    Pass(1.1);
    ASSERT_TRUE(Until([] { return !View(ui::MovablePopUpUI()); }));
    EXPECT_EQ(device.AdvertShown(), 0);
    server.ClearFaults();
    // A user who has gone to another page does not see it.
    ui::BaseView* menu = Menu(records::MainMenuType::HOME);
    // The user leaves before the 1.1 seconds are over, which must call the advert off.
    Tap(Child(menu, u"Bottom/Stone"));
    Pass(1.1);
    EXPECT_FALSE(View(ui::MovablePopUpUI()));
    menu = Menu(records::MainMenuType::HOME);
    Pass(1.1);
    ui::BaseView* advert = View(ui::MovablePopUpUI());
    ASSERT_TRUE(advert && Until([&] { return advert->opacity() == 1; }));
    testing_ui::Look("home-advert");
    Press(advert, u"Frame/GoToBtn");
    Pass(0.1);
    EXPECT_FALSE(View(ui::MovablePopUpUI()));
    EXPECT_TRUE(Child<UIToggle>(menu, u"Bottom/Stone")->IsOn());
    EXPECT_EQ(View(ui::StoneAllUI())->Given<QString>(), data::kPaintings) << "which it offers";

    // The third visit showed the advert, so this fourth one, which gives it the same time, must
    // stay without it.
    menu = Menu(records::MainMenuType::HOME);
    Pass(1.1);
    EXPECT_FALSE(View(ui::MovablePopUpUI()));
}
