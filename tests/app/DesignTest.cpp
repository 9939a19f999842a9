// A design from the first stone until it is opened again, in the real window.
#include "app/Design.h"

#include <QTemporaryDir>

#include "catalogue/stones/ItemStoneProduct.h"
#include "engine/platform/Album.h"

TEST_F(Design, IsSavedAndOpenedAgainAsItWas) {
    // Arrive leaves the application on the main menu, signed in and with the packages unpacked.
    // EnterRoom needs exactly that.
    Arrive();
    EnterRoom();
    Step("01-room");

    Tool("Right/Rect/Btn_RightPopUp");
    Step("02-library");
    Carry("5219", "Floor");
    Step("03-floor");
    Carry("5220", "CoreHT");
    Step("04-wall");
    EXPECT_EQ(Surface("Floor")->Board().id, "5219");
    EXPECT_EQ(Surface("CoreHT")->Board().id, "5220");

    // The wall got the last stone, so the tool acts on it. Its node is only switched off, which is
    // why undo can bring it back with its stone.
    Tool("Bottom/Toggle_Delete");
    Step("05-without-the-wall");
    EXPECT_FALSE(Surface("CoreHT")->GetNode()->Active());
    Tool("Left/UndoRedo/Btn_Undo");
    EXPECT_TRUE(Surface("CoreHT")->GetNode()->Active());

    // The tool for four pieces works on the surface tapped last, so the floor must be chosen
    // first. Undo and redo then have to switch its scheme between Tiling and FourPiece.
    TapSurface("Floor");
    Tool("Bottom/Toggle_FourPiece");
    Step("06-four-pieces");
    EXPECT_EQ(Surface("Floor")->Board()._schemeType, records::SchemeType::FourPiece);
    Tool("Left/UndoRedo/Btn_Undo");
    EXPECT_EQ(Surface("Floor")->Board()._schemeType, records::SchemeType::Tiling);
    Tool("Left/UndoRedo/Btn_Redo");
    EXPECT_EQ(Surface("Floor")->Board()._schemeType, records::SchemeType::FourPiece);

    Tool("Left/Top_Layout/Tog_Rotate");
    TapSurface("Floor");
    Tool("Left/Top_Layout/Tog_Move");
    // The starting point is looked up while the move tool is on, so the drag begins on the wall
    // itself and not on a button in front of it.
    const QPointF wall = At(Surface("CoreHT"));
    Drag(TestStage().contentItem(), wall, {90, 60});
    Tool("Left/Top_Layout/Tog_Move");
    Step("07-turned-and-moved");
    EXPECT_NE(Surface("Floor")->CurrMeshInfo().rotateDegree, 0);
    EXPECT_FALSE(Surface("CoreHT")->CurrMeshInfo().boardDisplacement.isNull());

    // Taken before saving, with the turned floor and the moved wall in it. The comparison at the
    // end therefore covers the scheme, the angle and the displacement at once.
    const QImage saved = See();
    Save();
    LeaveRoom();
    // Nothing of the room may stay loaded. What opens next then comes from the saved design and
    // not from memory.
    EXPECT_TRUE(World::Instance().Scenes().empty());
    OpenDesign();
    Step("11-opened-again");
    EXPECT_EQ(See(), saved);

    const QStringList log = TakeLog();
    EXPECT_EQ(log.filter(" has no "), QStringList()) << "children that the templates lack";
    EXPECT_EQ(log.filter("no template"), QStringList());
}

// One of the user's own stones, from its photo to a design that is opened on a device without the stone.
TEST_F(Design, OpensWithAStoneThatComesBackFromTheCloud) {
    Arrive();
    Press(ui::MainMenuUI(), u"Bottom/AddProduct");
    ASSERT_TRUE(Arrives(ui::MineCloudStoneUI()));
    const QTemporaryDir photos;
    // The album hands out paths of files, so the built-in picture is copied to a real one. The
    // folder is deleted when photos goes out of scope at the end of the test.
    ASSERT_TRUE(QFile::copy(":/Login/zhuqing.jpg", photos.filePath("slab.jpg")));
    Album::AnswerNextPick({photos.filePath("slab.jpg")});
    Press(ui::MineCloudStoneUI(), u"AddStoneBtn");
    Pass(0.5);
    // The form was opened last and is therefore the last child of the overlay.
    QQuickItem* form = TestStage().Overlay()->childItems().last();
    Step("20-photo");
    for (const auto& [field, text] :
         {std::pair("Name", "仓库尾板"), std::pair("Width", "1600"), std::pair("Height", "800")})
        Child<UIInput>(form, QString::fromLatin1(field))->SetInputText(text);
    Tap(Child(form, u"Button_Confirm"));
    const Inject<models::IUserModel> user;
    // True once the user has exactly one stone on the device and it is marked as being in the
    // cloud. The size is tested first, so own[0] is never read from an empty list. After the
    // restart the same condition tells that the stone has returned.
    const auto isSafe = [&] {
        const auto own = user->GetCustomizeProductLocalAllList();
        return own.size() == 1 && own[0]._is_cloud;
    };
    ASSERT_TRUE(Until(isSafe));
    const data::TCustomizeProduct own = user->GetCustomizeProductLocalAllList()[0];
    Step("21-own-product");

    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    Tap(Child(View(ui::Scene3dHomeViewUI()), u"Right/Rect/Menu/Tog_Customize"));
    Pass(0.5);
    // Carry looks a stone up in the table of common products. The user's own is not there, so it
    // is dragged by its name.
    CarryNamed(own.name, "Floor");
    Step("22-laid");
    ASSERT_EQ(Surface("Floor")->Board().id, own.id);
    const QImage saved = See();
    Save();
    LeaveRoom();

    // The stone is removed from the device before the restart. When isSafe holds again, it must
    // have come from the server, and only then is the design opened.
    user->DeleteCustomizeProduct(own, true);
    Quit();
    Begin();
    ASSERT_TRUE(Arrives(ui::MainMenuUI(), 60));
    ASSERT_TRUE(Until(isSafe));
    Press(ui::MainMenuUI(), u"Bottom/Scene");
    ASSERT_TRUE(Arrives(ui::ScenePageNewUI()));
    OpenDesign();
    Step("23-opened-again");
    EXPECT_EQ(Surface("Floor")->Board().id, own.id);
    // Equal pictures show that the returned stone brought its photo along and not only its id.
    EXPECT_EQ(See(), saved);
}

TEST_F(Design, TakesAStoneThatIsNotThereYet) {
    Arrive();
    EnterRoom();
    Tool("Right/Rect/Btn_RightPopUp");
    // Looks the page up at each use, because other pages open and close in between.
    const auto library = [] { return View(ui::CommonProductViewUI()); };
    Press(ui::CommonProductViewUI(), u"Library/Btn_DownloadMore");
    ASSERT_TRUE(Arrives(ui::DownloadStoneUI()));
    const auto first = [] {
        return FirstOfType<catalogue::ItemStoneProduct>(Child(View(ui::DownloadStoneUI()), u"ProductScrollView"));
    };
    // The cells can exist before they are filled, so the wait asks for an id as well.
    ASSERT_TRUE(Until([&] { return first() && !first()->GetId().isEmpty(); }));
    // The name is read now because the library is searched by name after this page has closed.
    const QString id = first()->GetId(), name = SqlMgr::Instance().Find<data::TProduct>(id)->name;
    Tap(Child(first(), u"Toggle_Select"));
    Step("stones-to-fetch");
    Press(ui::DownloadStoneUI(), u"Foot/DownAllBtn");
    ASSERT_TRUE(Until([&] { return SqlMgr::Instance().Find<data::TProduct>(id)->_is_down; }));
    Press(ui::DownloadPageUI(), u"TopTool/Button_return");
    ASSERT_TRUE(library());
    // The fetched stone has to appear in the library by itself, without the room being entered
    // again.
    EXPECT_TRUE(Until([&] { return CellOf(library(), name); })) << name.toStdString();
    Step("stone-fetched");
}
