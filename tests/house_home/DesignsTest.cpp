/*
 * Drives the house designer as a user would, by taps, drags and dispatched commands, and checks
 * that plans, stones and border patterns survive saving, reopening and switching between the flat
 * view and the rooms. The tests work on one shared house scene, reached through singletons, and
 * read results from the scene, from message boxes and straight from the SQLite tables. Saving and
 * loading finish later than the tap that starts them, so steps wait with Until or Pass before they
 * look. Within a test the stages build on each other: a later one relies on the walls, records or
 * open views the earlier ones left.
 */
#include "House.h"
#include "house/home/Commands.h"
#include "models/AccountSignals.h"
#include "models/AppSignals.h"
#include "models/SceneSignals.h"
#include "patterns/Register.h"
#include "records/ModelProducts.h"
#include "tools/schemes/PinHuaApply.h"
#include "util/Session.h"

// One long story in which the order counts: a plan is drawn, saving fails in several ways, saving
// succeeds, and the single record is then opened, damaged and deleted. A stage that is moved or
// dropped changes the wall counts and the record that later stages expect.
TEST_F(HouseTest, DesignsAreKept) {
    OpenHouse();
    // The three walls close a triangle. The stone goes to (1, 0.5), which is inside: at x = 1 the
    // slanted wall is at y = 1.5. Lay subtracts kMiddle, so it is added beforehand to cancel out.
    OnPlan::Wall({-2, 0}, {2, 0});
    OnPlan::Wall({2, 0}, {2, 2});
    OnPlan::Wall({2, 2}, {-2, 0});
    ASSERT_TRUE(Lay("5219", QVector2D(1, 0.5f) + kMiddle));
    // A door is pulled out of the list.
    Press("Right/Rect/Btn_RightPopUp");
    QQuickItem* door = Child(View(ui::DrawHouseViewUI()), u"List/Viewport/Content/door_single");
    const QPointF from = door->mapToItem(TestStage().contentItem(), door->boundingRect().center());
    // Drag takes a distance and not a target, hence the subtraction of the start. The door is
    // dropped at (0, 0.1), 10 cm from the first wall, which runs along y = 0.
    Drag(TestStage().contentItem(), from, At({0, 0.1f}) - from);
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 1u);
    EXPECT_FALSE(Editor().CanDraw()) << "a tap on the door turns it";

    const QString tools = QStringLiteral("Left/Viewport/Content/Top_Layout/");
    // Answering UnConfirm at the first question leads to the name field. The parameter is the name
    // the field should propose before anything is typed. An emptied field must be refused with an
    // error while the box stays open, as the same field is filled and confirmed right after.
    const auto save = [&](const QString& offered) {
        Press(tools + "Tog_Save");
        Answer("UnConfirm");
        Pass(0.3);
        auto field = Child<UIInput>(Box(), u"Content/InputField_Message");
        EXPECT_EQ(field->InputText(), offered);
        field->SetInputText({});
        Answer("InputConfirm");
        EXPECT_FALSE(field->Error().isEmpty()) << "it needs a name";
        field->SetInputText(QStringLiteral("张总的家"));
        Answer("InputConfirm");
    };
    // A user who saves a design with a missing stone is told before.
    util::FileUtil::DeleteDirectoryAndFiles(util::PathIn(util::Util::ProductPath(), "5219"));
    // The folder of the stone's product is gone at this point, so the save must stop at a warning.
    // Cancelling it has to leave the plan marked as unsaved.
    save(QStringLiteral("我的户型"));
    ASSERT_TRUE(
        Until([] { return Box() && Message() == u"部分产品已被删除或下架，仍在材质库中的重新下载后即可恢复"; }));
    Answer("Cancel");
    Pass(0.3);
    EXPECT_TRUE(HouseScene::Instance()->IsUnsaved());
    Stone("5219");
    // A full device has no room for its picture, or for its record.
    const auto fails = [&](const QString& told) {
        // The proposed name is still the default one although a name was typed in the attempt
        // before, so this also proves that a failed save does not name the plan.
        save(QStringLiteral("我的户型"));
        EXPECT_TRUE(Until([&] { return Box() && Message() == told; })) << told.toStdString();
        Answer();
        Pass(0.3);
        EXPECT_TRUE(HouseScene::Instance()->IsUnsaved());
    };
    // The last character, the trailing separator, is cut off so that the path can also name a
    // plain file. With such a file in place of the folder no picture can be written below it.
    // QDir::rmdir removes a folder only when it is empty.
    const QString pictures = util::Util::GetDirectory("SaveHousePic", "Texture").chopped(1);
    QDir().rmdir(pictures);
    Put(pictures);
    fails("保持图片失败");
    QFile::remove(pictures);
    // The trigger makes SQLite reject new rows in this table, so now the picture can be written
    // and the record is what fails. It must be dropped again before the save that is meant to
    // succeed.
    Sql().Execute("create trigger no before insert on THouseDesign begin select raise(fail, 'full'); end");
    fails("方案保存失败，请检查设备的存储空间");
    Sql().Execute("drop trigger no");
    save(QStringLiteral("我的户型"));
    // With a wait of 0 the tap on clearing arrives while the save is still running, and the walls
    // must outlast it. The same tap works once the success message has been answered.
    Press(tools + "Tog_Clear", 0);
    EXPECT_FALSE(House().WallList().empty()) << "nobody changes what is being saved";
    ASSERT_TRUE(Until([] { return Box() && Message() == u"保存方案成功"; }));
    Answer();
    Press(tools + "Tog_Clear");
    EXPECT_TRUE(House().WallList().empty());
    EXPECT_EQ(Manager().designName, QString());
    // Clearing also took the design's name away, so undoing has to bring back both walls and name.
    // Redo then empties the plan again, and the one new wall is unsaved work that the next stage
    // can put at risk.
    Editor().UndoRedo().Undo();
    EXPECT_EQ(Manager().designName, u"张总的家") << "the plan is back";
    Editor().UndoRedo().Redo();
    Editor().AddWall({0, 0}, {1, 1});

    // Before a plan would be lost, the user is asked.
    Press(tools + "Tog_Open");
    // Entry 0 of the list holds the button for a new plan, so the first saved design is entry 1.
    Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/Scroll View/Viewport/Content/1/Open/Btn_Open"));
    Pass(0.3);
    ASSERT_TRUE(Box());
    Look("unsaved");
    Answer("Cancel");
    Pass(0.3);
    EXPECT_EQ(House().WallList().size(), 1u);
    // Taking the wall back leaves nothing to lose, so the design can be opened below without a
    // question to answer.
    Editor().UndoRedo().Undo();

    Press(tools + "Tog_Open");
    QQuickItem* list = View(ui::HouseDesignsViewUI());
    ASSERT_TRUE(list);
    Look("designs");
    // The lambda captures the variable list by reference, so it taps whichever view the variable
    // points to at the time of the call. ASSERT_TRUE in a lambda leaves just the lambda, and the
    // test goes on after it.
    const auto remove = [&](const char* answer) {
        Tap(Child(list, u"Image/Scroll View/Viewport/Content/1/Open/Button_Delete"));
        Pass(0.3);
        ASSERT_TRUE(Box());
        EXPECT_EQ(GetText(Box(), u"Content/Text_Title"), "要删除“张总的家”吗？");
        Answer(answer);
        Pass(0.3);
    };
    remove("Cancel");
    Tap(Child(list, u"Image/Scroll View/Viewport/Content/1/Open/Btn_Open"));
    Pass(0.3);
    EXPECT_FALSE(View(ui::HouseDesignsViewUI()));
    // The counts are those of the saved plan, three walls and one door, and not those of the plan
    // that was cleared in between.
    EXPECT_EQ(House().WallList().size(), 3u);
    EXPECT_FALSE(HouseScene::Instance()->IsUnsaved());
    EXPECT_EQ(Manager().designName, u"张总的家") << "under which it is saved again";
    EXPECT_EQ(Editor().Items().GetGoodsDMList().size(), 1u);
    const auto surfaces = HouseScene::Instance()->GetDesignDM().info.list;
    ASSERT_EQ(surfaces.size(), 1u);
    EXPECT_TRUE(surfaces[0].board.texUrl.startsWith(util::Util::SavePaiBanAndWaterJetProductsPath()));
    EXPECT_TRUE(QFile::exists(surfaces[0].board.texUrl)) << "the stone stays when its product is deleted";

    // Opening a damaged design leaves the plan as it is.
    Sql().Execute("update THouseDesign set info = '{\"houseDM\": [3'");
    // The stored JSON now breaks off inside an array. The record is still listed, so the damage
    // comes to light when it is opened, and the three walls already on the plan must stay.
    Press(tools + "Tog_Open");
    Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/Scroll View/Viewport/Content/1/Open/Btn_Open"));
    Pass(0.3);
    EXPECT_EQ(Message(), u"户型数据不存在");
    Answer();
    EXPECT_EQ(House().WallList().size(), 3u);
    Press(tools + "Tog_Open");
    // Opening a design closed the earlier view, so the pointer has to be fetched again before
    // remove uses it.
    list = View(ui::HouseDesignsViewUI());
    remove("Confirm");
    EXPECT_TRUE(Sql().GetAllDesigns(util::Viewer()).empty());
    // With the last design deleted, the list is closed and opened once more to show that it also
    // works when it is empty.
    Tap(Child(list, u"Image/CloseBtn"));
    Pass(0.3);
    Press(tools + "Tog_Open");
    ASSERT_TRUE(View(ui::HouseDesignsViewUI()));
    Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/CloseBtn"));
    Pass(0.3);

    // The default answer to the first question stores a picture in the album, where UnConfirm
    // would have gone on to the name of the design.
    Press(tools + "Tog_Save");
    Answer();
    ASSERT_TRUE(Until([] { return Box() && Message() == u"图片已保存至相册"; }));
    Answer();
    Resize({2000, 900});
    // The canvas takes its new size some time after Resize, so the test waits for the height to
    // pass 1000 in the expected direction before it takes a picture or taps.
    ASSERT_TRUE(Until([] { return TestStage().Canvas()->height() < 1000; }));
    Look("phone");
    Resize({2048, 1536});
    ASSERT_TRUE(Until([] { return TestStage().Canvas()->height() > 1000; }));
    Press("Left/Btn_Return");
    Answer();
    Pass(0.5);
    EXPECT_FALSE(HouseScene::Instance());
    EXPECT_TRUE(View(ui::MainMenuUI()));
}

TEST_F(HouseTest, TwoTapsOpenOneHouse) {
    // This signal is sent without waiting, so the one inside OpenHouse follows at once, before the
    // first house has had time to appear. One drawn wall must then give exactly one wall in the
    // list.
    Dispatch<models::DiyOpenSignal2Cmd>(QStringLiteral("1"));
    OpenHouse();
    OnPlan::Wall({0, 0}, {2, 0});
    EXPECT_EQ(House().WallList().size(), 1u);
}

// A border has three pictures. The designs of rooms and houses keep them when the user's own product is deleted.
TEST_F(HouseTest, DesignsOutliveOwnProducts) {
    // The fixture's constructor does not bind the commands for patterns, so tests that use
    // patterns do it themselves before they open a room or house.
    patterns::Bind(context);
    data::TCustomizeProduct own = scene::CreateCustomizeProduct();
    own.type = int(records::BoardType::WAVE_GUIDE_CS);
    own.width = own.height = 1200;
    records::ModelProducts border;
    border.dataId = QStringLiteral("511");
    border.width = border.height = 1200;
    // The product carries its border as JSON text. A later change to the border has no effect on
    // the product until this text is written again, as is done below for the size of 1500.
    own.info = WriteJson(border);
    const TexturePtr picture = Texture::FromFile(QStringLiteral(STONE_WORLD "/files/border/511/case_1.jpg"));
    const auto making =
        scene::SaveCustomizeProduct(own, {.picture = picture, .more = {{"Z.jpg", picture}, {"B.jpg", picture}}});
    // Value is read only after Done has held, because && stops at a wait that ran out.
    ASSERT_TRUE(Until([&] { return making.Done(); }) && making.Value());
    const auto lay = [&](QVector2D at) {
        ASSERT_TRUE(Manager().RaycastChangeProduct(scene::ProductOf(own), at));
        Until([] { return Manager().IsQuiet(); });
    };
    // Shared by the room and the house, before and after the product is deleted. A piece counts as
    // shown when its texture is wider than one pixel; four corners and four sides make 8. The size
    // of the list is asserted first because its first element is used next.
    const auto shows = [] {
        Until([] { return Manager().IsQuiet(); });
        ASSERT_EQ(Manager()._hpList.size(), 1u);
        int shown = 0;
        for (const ReviseMesh* piece :
             ComponentsBelow<ReviseMesh>(static_cast<const Node*>(Manager()._hpList[0]->Carrier())))
            shown += piece->GetNode()->GetMaterial()->GetTexture()->Width() > 1;
        EXPECT_EQ(shown, 8) << "corners and sides";
        EXPECT_FALSE(Box()) << Message().toStdString();
    };

    Open(QStringLiteral("1002"));
    // The same border is laid in a room and then in a house, and each is saved while the product
    // still exists. Both have to be stored before the deletion, or reopening them would prove
    // nothing.
    lay(Place(Surface(QStringLiteral("Floor"))));
    shows();
    Dispatch<models::SceneSaveSignal2Cmd>(QStringLiteral("客厅"));
    ASSERT_TRUE(Until([] { return Box(); }));
    Answer();
    Dispatch<models::SceneQuitSignal2Cmd>();
    Pass(0.3);
    OpenHouse();
    DrawFlat();
    lay(OnPlan::Screen(QVector2D(2.5f, 1.5f) - kMiddle));
    // Tuning the border opens the library, even if the house had the whole screen before.
    Press("ViewModeGroup/Toggle_3D");
    EXPECT_FALSE(View(ui::DiyHomeViewUI())->property("libraryOpen").toBool());
    SceneMgr::Select(Manager()._hpList[0]->Centre());
    Pass(0.3);
    // The panel shows the new size when the editor of borders makes the border larger.
    border.width = border.height = own.width = own.height = 1500;
    own.info = WriteJson(border);
    tools::ReplaceInRoom(own);
    EXPECT_EQ(Child<UIInput>(Part("Bottom/Size"), u"Text/Width_Ifd")->InputText(), "1500");
    Tap(Part("Bottom/Size/Button_Tune"));
    Pass(0.5);
    EXPECT_TRUE(View(ui::DiyHomeViewUI())->property("libraryOpen").toBool());
    EXPECT_TRUE(View(ui::CommonProductViewUI()));
    Press("ViewModeGroup/Toggle_2D");
    Dispatch<DiyCaseSaveSignal2Cmd>(QStringLiteral("张总的家"));
    ASSERT_TRUE(Until([] { return Box() && Message() == u"保存方案成功"; }));
    Answer();

    // From here on the border's pictures can no longer come from the product, so the shows calls
    // that follow test what the designs kept for themselves.
    Inject<models::IUserModel>()->DeleteCustomizeProduct(own, true);
    Dispatch<DesignOpenSignal2Cmd>(DesignsOperate::Open,
                                   Sql().QueryList<data::THouseDesign>("select * from THouseDesign").at(0));
    shows();
    // Changing the view alone must not count as a change to the design.
    HouseScene::Instance()->ViewSwitch(ViewMode::D3);
    EXPECT_FALSE(HouseScene::Instance()->IsUnsaved());
    Dispatch<models::EnterHomePageSignal4Cmd>(records::MainMenuType::ADDPRODUCT);
    ASSERT_TRUE(Until([] { return !HouseScene::Instance(); }));
    // The listed entry is a copy of the room's data that gets the id of the row just saved. This
    // id leads the command to the saved case and not to the bare room.
    data::SceneSaved listed(*Scene(QStringLiteral("1002")));
    listed.id = Sql().QueryList<data::TSceneSavedCase>("select * from TSceneSavedCase").at(0).id;
    Dispatch<models::SceneSavedOpenSignal2Cmd>(*Scene(QStringLiteral("1002")), listed);
    ASSERT_TRUE(Until([] { return util::AppConst::InScene; }));
    Pass(0.3);
    shows();
}

// This holds in both views of the house.
TEST_F(HouseTest, WhatIsDoneToAPatternIsUnsavedAndKept) {
    patterns::Bind(context);
    context.BindCommands<models::SaveWorkSignal2Cmd, DiyCaseSaveCmd>();
    OpenHouse();
    DrawFlat();
    ASSERT_TRUE(Lay("5219", {2.5f, 1.5f}));
    Press("Bottom/Toggle_Single");
    HouseScene& house = *HouseScene::Instance();
    scene::HpBase* pattern = Manager().SelectedHp();
    ASSERT_TRUE(pattern);
    auto node = static_cast<Node*>(pattern->Carrier());
    // Each change must really differ from the state before it, whichever round it runs in. That is
    // why the stone alternates between 5219 and 5220, and why the move follows the pattern's own
    // right side, which lies in its plane in both views.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"another stone",
         [&] {
             const bool isFirst = pattern->Centre()->Board().id == u"5219";
             pattern->ApplyProduct(*pattern->Centre(), Stone(isFirst ? "5220" : "5219"));
         }},
        {"another place", [&] { node->SetPosition(node->Position() + node->Right() * 0.1f); }},
        {"turned", [&] { pattern->Turn(90); }}};
    for (const auto& [view, other] : {std::pair(ViewMode::D2, ViewMode::D3), {ViewMode::D3, ViewMode::D2}}) {
        for (const auto& [name, change] : changes) {
            SCOPED_TRACE(QStringLiteral("%1 in view %2").arg(name).arg(int(view)).toStdString());
            // The present design becomes the saved one before the view is switched. In rounds that
            // start in the other view this shows that the switch itself alters nothing, and the
            // last check shows that switching back does not hide a real change. Two views and
            // three changes give six rounds.
            house.SetSaved(house.GetDesignDM());
            house.ViewSwitch(view);
            EXPECT_FALSE(house.IsUnsaved());
            change();
            EXPECT_TRUE(house.IsUnsaved());
            house.ViewSwitch(other);
            EXPECT_TRUE(house.IsUnsaved());
        }
    }

    // The pattern that was moved last lies on top, wherever the others were laid.
    house.ViewSwitch(ViewMode::D2);
    pattern->Clone();
    house.ViewSwitch(ViewMode::D3);
    scene::HpBase* copy = Manager()._hpList.at(1);
    // The turn makes a pattern the one changed last, and the order of the list must not decide. In
    // the rooms y is the height: if the first pattern was turned and the copy lies 0.005 below it,
    // over is -0.005 and the negated value passes the limit of 4 mm.
    for (scene::HpBase* last : {pattern, copy, pattern}) {
        last->Turn(180);
        const float over = static_cast<Node*>(copy->Carrier())->Position().y() - node->Position().y();
        EXPECT_GT(last == copy ? over : -over, 0.004f);
    }
    // Later checks expect exactly one pattern in the saved design, so the copy has to go.
    copy->Delete();

    // A pattern that lies under a wall stays on the ground, too.
    const QVector3D onFloor = node->Position();
    house.ViewSwitch(ViewMode::D2);
    // On the plan x and y are the place and z is just the depth, which is therefore kept. The
    // inner wall at x = 5.4 stands at 5.4 - 4.8 = 0.6 from the middle, so the pattern ends up
    // right beneath it.
    node->SetPosition({0.6f, 2, node->Position().z()});
    house.ViewSwitch(ViewMode::D3);
    pattern->Turn(180);
    EXPECT_NEAR(node->Position().y(), onFloor.y(), 0.01f);

    // The plan is saved for its author when another user signs in, also while the rooms show.
    house.ViewSwitch(ViewMode::D2);
    const QVector3D place = node->Position();
    QImage pictures[2];
    for (const bool inRooms : {false, true}) {
        // The table is emptied in each round so that the row at index 0 is the one this round
        // saved. The empty design set as saved below makes the plan count as unsaved again.
        Sql().Execute("delete from THouseDesign");
        house.ViewSwitch(inRooms ? ViewMode::D3 : ViewMode::D2);
        house.SetSaved({});
        const auto save = [] {
            const auto isSaved = std::make_shared<std::optional<bool>>();
            Dispatch<models::SaveWorkSignal2Cmd>(isSaved);
            // The command holds a copy of the shared pointer while it works. A use count of 1
            // means it has let go and the result is final: true after a save, no value when there
            // was nothing new to save.
            EXPECT_TRUE(Until([&] { return isSaved.use_count() == 1; }));
            return *isSaved;
        };
        ASSERT_EQ(save(), true);
        EXPECT_EQ(save(), std::nullopt) << "one copy is enough";
        // On the plan the pattern lies at a depth below -250, in the rooms it does not. Saving
        // from the rooms must therefore return to them, although the record holds the place on the
        // plan.
        EXPECT_EQ(node->Position().z() < -250, !inRooms) << "it shows where one looks";
        const auto kept = Sql().QueryList<data::THouseDesign>("select * from THouseDesign").at(0);
        pictures[inRooms] = QImage(util::Util::GetDirectory("SaveHouseDirectory", "Texture") + kept.images);
        const auto design = ParseJson<records::DesignDM>(kept.info);
        ASSERT_EQ(design->info.hpList.size(), 1u);
        EXPECT_LT((design->info.hpList[0].position - place).length(), 1e-3f) << inRooms;
    }
    // Two null images compare equal, so the comparison of both views means something only after
    // this check.
    EXPECT_FALSE(pictures[0].isNull());
    EXPECT_EQ(pictures[0], pictures[1]);

    // Older designs have the place of the pattern in the rooms.
    records::DesignDM older = house.GetDesignDM();
    // The loop ended in the rooms, so the node's position and angle are those of the rooms, as an
    // older design would hold them. Opening it must turn them back into the place on the plan, to
    // within a millimetre.
    older.info.hpList[0].position = node->Position();
    older.info.hpList[0].angle = node->Rotation().toEulerAngles();
    house.ViewSwitch(ViewMode::D2);
    house.Open(older);
    EXPECT_LT((static_cast<Node*>(Manager()._hpList.at(0)->Carrier())->Position() - place).length(), 1e-3f);
}

// The user's session has ended on another device.
TEST_F(HouseTest, WhoeverHasToSignInAnewIsTold) {
    const Inject<models::IUserModel> user;
    // Account and id stay the same and only the key comes and goes, so signing out leaves a known
    // user whose session is over.
    const auto be = [&](bool isSignedIn) {
        records::UserInfo info;
        info.Account = QStringLiteral("13800138000");
        info.UserId = u'1';
        if (isSignedIn) info.AuthKey = QStringLiteral("key");
        user->SetLocalUserInfo(info);
    };
    be(true);
    be(false);
    const auto saved = [] {
        // When no box appears in time an empty text is returned, which fails the comparison
        // instead of reading a message that is not there.
        if (!Until([] { return Box(); })) return QString();
        const QString message = Message();
        Answer();
        Pass(0.3);
        return message;
    };
    const QString later = QStringLiteral("已存入本机，重新登录后可见");  // no list shows it before
    Open(QStringLiteral("1002"));
    Dispatch<models::SceneSaveSignal2Cmd>(QStringLiteral("客厅"));
    EXPECT_EQ(saved(), later);
    Dispatch<models::SceneQuitSignal2Cmd>();
    Pass(0.3);
    OpenHouse();
    Editor().AddWall({0, 0}, {4, 0});
    Dispatch<DiyCaseSaveSignal2Cmd>(QStringLiteral("张总的家"));
    EXPECT_EQ(saved(), later);

    // Another user may be here by now, so a new plan can only be begun after signing in.
    for (const bool isSignedIn : {false, true}) {
        // The signed-out round has to come first: it must leave the wall standing and show a box,
        // and the second round then needs that wall to prove that the plan is emptied.
        be(isSignedIn);
        Press("Left/Viewport/Content/Top_Layout/Tog_Open");
        Tap(Child(View(ui::HouseDesignsViewUI()), u"Image/Scroll View/Viewport/Content/0/New/Btn_New"));
        Pass(0.5);
        EXPECT_EQ(House().WallList().empty(), isSignedIn);
        EXPECT_EQ(!Box(), isSignedIn);
        if (Box()) Answer("Cancel");
        Pass(0.3);
    }
    user->SetLocalUserInfo({});
    user->ForgetAuthor();
}

// The plan moves aside for a panel that would cover the selected part, and moves back afterwards.
TEST_F(HouseTest, PanelsCoverNothingThatIsChanged) {
    patterns::Bind(context);
    for (const QSize screen : {QSize(2048, 1536), QSize(2048, 1280), QSize(2048, 946)}) {
        Resize(screen);
        OpenHouse();
        const std::vector<QVector2D> corners{{0, 0}, {9, 0}, {9, 8.4f}, {0, 8.4f}};
        // The remainder closes the ring: for k = 3 the wall runs from corner 3 back to corner 0.
        for (size_t k = 0; k < 4; ++k) Editor().AddWall(corners[k], corners[(k + 1) % 4]);
        Editor().Open(House().GetDrawHouseModel());
        Editor().SetOperate(OperateEN::Drag);
        // Measured before anything is selected, this is the resting place of the plan that isBack
        // compares with, to within one pixel.
        const QVector2D home = OnPlan::Screen({0, 0});
        const auto isBack = [&] { return OnPlan::Screen({0, 0}).distanceToPoint(home) < 1; };
        ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5219"), OnPlan::Screen({4, 1})));
        Pass(0.1);
        // Items count y downwards from the top, OnPlan::Screen upwards from the bottom, hence the
        // subtraction. On a screen 1536 high, a button at y = 1400 has its upper edge at 136.
        const float bar = float(screen.height() - Part("Bottom/Toggle_Single")->mapToItem(Part("Bottom"), {}).y());
        EXPECT_GT(OnPlan::Screen({0, -1}).y(), bar) << "the lower ruler of a selected floor";

        Press("Bottom/Toggle_Single");
        scene::HpBase* pattern = Manager().SelectedHp();
        const QQuickItem* sizes = Part("Bottom/Size");
        ASSERT_TRUE(pattern && sizes->isVisible());
        const auto isFree = [&] {
            // Pattern sizes are in millimetres and places in metres, so dividing by 2000 gives
            // half the size: 1200 becomes 0.6. The two opposite corners must then clear the size
            // panel below, 100 pixels above, 150 on the left and, when open, the library from 1568
            // on.
            const QVector2D place = static_cast<const Node*>(pattern->Carrier())->Position().toVector2D(),
                            half = QVector2D(pattern->Data().width, pattern->Data().height) / 2000;
            const QVector2D low = OnPlan::Screen(place - half), high = OnPlan::Screen(place + half);
            const double right = View(ui::DiyHomeViewUI())->property("libraryOpen").toBool() ? 1568 : 2048;
            return low.y() > screen.height() - sizes->y() && high.y() < screen.height() - 100 && low.x() > 150 &&
                   high.x() < right;
        };
        EXPECT_TRUE(isFree()) << "when it is selected, on " << screen.height();
        Look("pattern-selected");
        Press("Right/Rect/Btn_RightPopUp");
        EXPECT_TRUE(isFree()) << "with the library open, as one opens it to drag a stone there";
        EXPECT_TRUE(sizes->isVisible());
        Press("Right/Rect/Btn_RightPopUp");
        EXPECT_TRUE(isFree());
        SceneMgr::Select(nullptr);
        Pass(0.1);
        EXPECT_TRUE(isBack());
        Press("Right/Rect/Btn_RightPopUp");
        const float upper = OnPlan::Screen({0, 8.4f + 1.1f}).y();
        EXPECT_LT(upper, screen.height() - 100) << "the upper ruler is not behind the switch of the view";
        Press("Right/Rect/Btn_RightPopUp");
        EXPECT_TRUE(isBack());
        // Each screen size gets a house of its own, so the old scene has to be gone before the
        // next round opens one.
        ui::ViewManager::Instance().Close(ui::UIPriority::ZERO);
        ASSERT_TRUE(Until([] { return !HouseScene::Instance(); }));
    }
}

TEST_F(HouseTest, WhoLooksCloselyAtAPatternGoesOn) {
    patterns::Bind(context);
    OpenHouse();
    DrawFlat();
    ASSERT_TRUE(Lay("5219", {7.5f, 1.2f}));
    Pass(0.1);
    Press("Bottom/Toggle_Single");
    const QVector2D place = static_cast<const Node*>(Manager().SelectedHp()->Carrier())->Position().toVector2D();
    Editor().Camera().SetZoomDelta(-100);
    Editor().Camera().BringIntoSight(place);
    const QVector2D before = OnPlan::Screen(place);
    ASSERT_TRUE(Manager().RaycastChangeProduct(Stone("5220"), before));
    Pass(0.1);
    // Exact equality is meant: a new stone on a pattern that someone has zoomed in on must not
    // move the camera at all.
    EXPECT_EQ(OnPlan::Screen(place), before);

    // A large pattern is shown as a whole for as long as it is selected.
    SceneMgr::Select(nullptr);
    Pass(0.1);
    const float close = Editor().Camera().Unit();
    scene::HpBase* pattern = Manager()._hpList.at(0);
    // The pattern grows while nothing is selected, so the larger unit afterwards comes from
    // selecting it. Deselecting must restore precisely the former unit.
    pattern->SetSize(3000, 2400);
    SceneMgr::Select(pattern->Centre());
    Pass(0.1);
    EXPECT_GT(Editor().Camera().Unit(), close);
    SceneMgr::Select(nullptr);
    Pass(0.1);
    EXPECT_EQ(Editor().Camera().Unit(), close);
}
