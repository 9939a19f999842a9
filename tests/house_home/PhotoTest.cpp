/*
 * Opens the photo page, marks a floor on a picture by taps, lays a stone on it and leaves again.
 * The steps depend on each other: the picture is queued in Album before the add button is tapped,
 * the points have to be completed before the sliders show, and the stone is laid after that. One
 * test comes to the page from a house plan instead, and the last one goes the whole way with
 * pictures of extreme sizes.
 */
#include "House.h"
#include "engine/platform/Album.h"
#include "house/photo/PhotoScene.h"
#include "scene/core/SceneMgr.h"

TEST_F(HouseTest, StoneOnThePhotoOfARoom) {
    Dispatch<models::DiyOpenSignal2Cmd>(QStringLiteral("2"));
    ASSERT_TRUE(Until([] { return View(ui::DownloadEnterpriseProductUI()); }));
    ui::BaseView* page = View(ui::DownloadEnterpriseProductUI());
    Look("photo-add");
    Album::AnswerNextPick({QStringLiteral("sample/art/photos/bare-room.jpg")});
    Tap(Child(page, u"Btn_AddBg"));
    ASSERT_TRUE(Until([&] { return Child(page, u"Points")->isVisible(); }));
    EXPECT_TRUE(QDir(util::Util::GetAlbumPath()).isEmpty()) << "the copy of the photo";
    Tap(Child(page, u"Points/Btn_Complete"));
    Pass(0.3);
    EXPECT_TRUE(Box()) << "no points, no floor";
    Answer();
    // The corners go round the floor in order, from its far left one.
    for (const QPoint at : {QPoint(455, 855), QPoint(1550, 888), QPoint(2040, 1215), QPoint(2040, 1530),
                            QPoint(8, 1530), QPoint(8, 1090)}) {
        testing_ui::TapAt(at);
        Pass(0.1);
    }
    Look("photo-points");
    Tap(Child(page, u"Points/Btn_Complete"));
    ASSERT_TRUE(Until([&] { return Child(page, u"Sliders")->isVisible(); }));
    Pass(0.5);
    // The place of the ray counts from the bottom of the stage, so 300 is a height of 1236 from
    // the top of 1536, between the tapped points.
    EXPECT_TRUE(Manager().RaycastChangeProduct(Stone("5202"), {700, 300}));
    Until([] { return Manager().textures.IsQuiet(); });
    Look("photo-laid");
    Events::Broadcast(scene::HpRefreshSize, 700.0f, 500.0f);  // a finger pulls at a slab
    EXPECT_EQ(Child<UIInput>(page, u"Bottom/Size/Text/Width_Ifd")->InputText(), "700");
    // A pattern lies on the stone, however that is turned.
    const Node* plane = World::Instance().Find(QStringLiteral("Plane"));
    auto slab = new Node(QStringLiteral("slab"), World::Instance().ActiveScene());
    // The slab gets fixed coordinates and the rotation of the plane. After the sliders have tilted
    // the plane, the same local place and the same up direction show that it was carried along.
    slab->SetPosition(plane->ToWorld({0.4f, 0.2f, 0}));
    slab->SetRotation(plane->Rotation());
    Manager()._hpList.push_back(new Medallion(slab));
    Child<UISlider>(page, u"Sliders/HorPerSpec")->SetValue(32);
    Child<UISlider>(page, u"Sliders/VerPerspec")->SetValue(20);
    EXPECT_LT((plane->ToLocal(slab->Position()) - QVector3D(0.4f, 0.2f, 0)).length(), 1e-3f);
    EXPECT_LT((slab->Up() - plane->Up()).length(), 1e-3f);
    Tap(Child(page, u"Btn_Return"));
    Answer();
    Pass(0.5);
    EXPECT_FALSE(PhotoScene::Instance());
}

TEST_F(HouseTest, ABrandLeadsFromTheHouseToThePhoto) {
    OpenHouse();
    // A single wall is enough for the question whether to leave.
    Editor().AddWall({0, 0}, {1, 1});
    Dispatch<models::DiyOpenSignal2Cmd>(QStringLiteral("2"));
    ASSERT_TRUE(Box()) << "the plan would be lost";
    Answer();
    ASSERT_TRUE(Until([] { return View(ui::DownloadEnterpriseProductUI()); }));
    EXPECT_TRUE(PhotoScene::Instance());
    EXPECT_FALSE(HouseScene::Instance());
    EXPECT_FALSE(View(ui::DiyHomeViewUI()));
}

TEST_F(HouseTest, PhotosOfOddSizes) {
    const QTemporaryDir folder;
    for (const QSize size : {QSize(9000, 6000), QSize(600, 4000), QSize(4000, 300), QSize(2, 2)}) {
        SCOPED_TRACE(size.width());
        Dispatch<models::DiyOpenSignal2Cmd>(QStringLiteral("2"));
        ASSERT_TRUE(Until([] { return View(ui::DownloadEnterpriseProductUI()); }));
        ui::BaseView* page = View(ui::DownloadEnterpriseProductUI());
        QImage photo(size, QImage::Format_RGB32);
        photo.fill(QColor(150, 140, 130));
        const QString file = folder.filePath(QStringLiteral("%1.jpg").arg(size.width()));
        ASSERT_TRUE(photo.save(file));
        Album::AnswerNextPick({file});
        Tap(Child(page, u"Btn_AddBg"));
        ASSERT_TRUE(Until([&] { return Child(page, u"Points")->isVisible(); }));
        const QQuickItem* marks = Child(page, u"Fram/Marks");
        // These fractions of the marked area lead from corner to opposite corner, so the outline
        // in tapping order crosses itself at (0.5, 0.45). The stone is dropped on that point.
        for (const QPointF at : {QPointF(0.2, 0.3), {0.8, 0.6}, {0.8, 0.3}, {0.2, 0.6}}) {  // crosswise
            const QPointF place(marks->width() * at.x(), marks->height() * at.y());
            testing_ui::TapAt(marks->mapToScene(place));
            Pass(0.1);
        }
        Tap(Child(page, u"Points/Btn_Complete"));
        ASSERT_TRUE(Until([&] { return Child(page, u"Sliders")->isVisible(); }));
        Pass(0.3);
        const QPointF middle =
            marks->mapToItem(TestStage().Canvas(), QPointF(marks->width() * 0.5, marks->height() * 0.45));
        EXPECT_TRUE(
            Manager().RaycastChangeProduct(Stone("5202"), QVector2D(middle.x(), Screen::Size().height() - middle.y())));
        Until([] { return Manager().textures.IsQuiet(); });
        const QImage seen = testing_ui::Look(QStringLiteral("account-photo-%1").arg(size.width()));
        // The grey of the photo has a lightness of (150 + 130) / 2 = 140, so more than 238 at the
        // lower left means neither photo nor stone.
        EXPECT_GT(seen.pixelColor(4, 1530).lightness(), 238) << "no stone beside the photo";
        Tap(Child(page, u"Btn_Return"));
        Answer();
        Pass(0.5);
    }
}
