#include "SchemeLibrary.h"
#include "engine/ui/Dropdown.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"
#include "scene/commands/CadSenderCmd.h"
#include "tools/library/Favourites.h"
#include "tools/library/LineTypeView.h"

using engine::Child;
using models::ProcessProduct;
using tools::ProcessItem;

namespace {

TEST_F(SchemeLibrary, ABuiltInBorderIsPickedAndLaidByATap) {
    Open("1001");
    ui::BaseView* room = View(ui::Scene3dHomeViewUI());
    Press(room, u"Left/Top_Layout/Tog_Pave");
    Pass(0.5);
    ASSERT_TRUE(List());
    Look("schemes-magic");
    Kind("Bdx");
    EXPECT_EQ(Shown().mid(0, 4), QStringList({"507", "506", "503", "505"}));
    Tap(Child(Cell("503"), u"Btn_Img"));
    Pass(0.5);
    ASSERT_TRUE(View(ui::HpProcessViewUI()));
    Look("schemes-bands");
    Press(View(ui::HpProcessViewUI()), u"Bg/Bottom/Button_Apply");
    Pass(0.3);
    ASSERT_TRUE(List());
    TapFloor();
    ASSERT_TRUE(Until([] { return Manager().SelectedHp() != nullptr; }));
    Until([] { return Manager().IsQuiet(); });
    Look("schemes-laid");

    // The border that lies in the room can be edited, although the list was open.
    Press(room, u"Bottom/Toggle_Edit");
    Pass(0.3);
    ASSERT_TRUE(View(ui::HpProcessViewUI()));
    EXPECT_EQ(Child<engine::UIButton>(View(ui::HpProcessViewUI()), u"Bg/Bottom/Button_Apply")->Text(), "修改");
    EXPECT_FALSE(List());
    Press(View(ui::HpProcessViewUI()), u"Bg/Bottom/Button_Cancel");
    Pass(0.1);
    EXPECT_FALSE(Child(room, u"Left/Top_Layout/Tog_Pave")->property("checked").toBool());
    EXPECT_EQ(model->ProcessType, records::ProductProcessType::Null);
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(SchemeLibrary, APackageIsFetchedPinnedAndDeleted) {
    Bench();
    EXPECT_EQ(model->ProcessType, records::ProductProcessType::Pave);
    Kind("Mosaic");
    EXPECT_EQ(Shown().at(0), "418");
    // A room or a stone may have the same id as a scheme.
    net::TellArrival(net::DownloadType::Scene, {"417"}, net::Arrival::Here);
    Press(List(), u"Main/Toggle_Delete");
    Press(List(), u"Main/Toggle_Delete");  // all cells are filled anew
    server.Add({.path = "417.zip", .delay = 500});
    ProcessItem* cell = Cell("417");
    Tap(Child(cell, u"Btn_Img"));  // nothing to open yet
    Tap(Child(cell, u"Btn_download"));
    EXPECT_GE(cell->property("progress").toDouble(), 0);
    const ProcessProduct next = Cell("416")->Data();
    tools::DownloadScheme(next);
    engine::Events::Broadcast(net::ResourceDownloderProgress, net::DownloadType::Pave, QString("417"), 1LL, 2LL);
    cell->SetData(next, {}, false, false);
    EXPECT_EQ(cell->property("progress").toDouble(), 0) << "it waits for the first one";
    Press(List(), u"Main/Toggle_Delete");
    Press(List(), u"Main/Toggle_Delete");
    ASSERT_TRUE(Until([&] { return Sql().GetPaveById("417")->_is_down == 1; }));
    EXPECT_TRUE(cell->property("here").toBool());
    EXPECT_TRUE(QFileInfo::exists(util::Util::GetPavePath("417") + "/pic.jpg"));
    Tap(Child(cell, u"Bottom/Btn_Topping"));
    Pass(0.1);
    EXPECT_EQ(Shown().at(0), "417");
    Look("schemes-bench");
    Tap(Child(Cell("417"), u"Bottom/Btn_Topping"));
    Pass(0.1);
    EXPECT_EQ(Sql().GetPaveById("417")->_topping_time, "0");

    // A long press does the same as the button above the list.
    Fingertip finger(Child(Cell("417"), u"Btn_Img")->mapToScene({40, 120}));
    Pass(0.7);
    finger.Up();
    Pass(0.1);
    EXPECT_FALSE(View(ui::PaveProcessViewUI())) << "it opens nothing";
    Look("schemes-delete");
    for (const char* answer : {"UnConfirm", "Confirm"}) {
        Tap(Child(Cell("417"), u"Bottom/Btn_Delete"));
        Pass(0.3);
        EXPECT_EQ(Message(), "用到它的设计可能显示不全，重新下载后即可恢复");
        EXPECT_TRUE(QFileInfo::exists(util::Util::GetPavePath("417") + "/pic.jpg"));
        Look("schemes-delete-ask");
        Answer(answer);
        Pass(0.3);
    }
    EXPECT_FALSE(QFileInfo::exists(util::Util::GetPavePath("417") + "/pic.jpg"));
    EXPECT_EQ(Sql().GetPaveById("417")->_is_down, 0);

    Kind("Bdx");
    EXPECT_FALSE(Cell("505")) << "the built-in ones need a floor";
    Press(List(), u"Main/Btn_Return");
    Pass(0.1);
    EXPECT_FALSE(List() || View(ui::ShortCutToolViewUI()) || model->InShortcutTool);
}

TEST_F(SchemeLibrary, ASchemeWhosePackageIsGoneIsFetchedAgain) {
    Sql().Execute("update TPave set _is_down = 1 where id = '402'");
    Bench();
    Tap(Child(Cell("402"), u"Btn_Img"));
    EXPECT_TRUE(Until([] { return !QDir(util::Util::GetPavePath("402")).isEmpty(); }));
    AwaitSlots(View(ui::PaveProcessViewUI()));
}

TEST_F(SchemeLibrary, APhoneHasRoomForTheList) {
    Resize({1280, 576});
    Bench();
    Kind("Mosaic");
    Look("schemes-phone");
    EXPECT_LE(Cell("418")->mapToScene({0, Cell("418")->height()}).y(), 576);
}

TEST_F(SchemeLibrary, AStyleNarrowsTheList) {
    Sql().Execute("update TPave set _is_collect = 1 where id in ('403', '412')");
    Sql().Execute("update TWaveGuide set _is_collect = 1 where id = '511'");
    const auto ask = [](const char* kind, const char* style) {
        QStringList ids;
        QObject listener;
        engine::Inject<tools::PaveListRefreshViewSignal>()->AddListener(&listener, [&](const tools::Schemes& schemes) {
            for (const ProcessProduct& scheme : schemes) ids << scheme.id;
        });
        Dispatch<tools::ProcessProductFilterSignal2Cmd>(tools::PaveFilterOption{kind, style});
        return ids;
    };
    EXPECT_EQ(ask("2", "2"), QStringList({"412", "403"}));
    EXPECT_EQ(ask("3", "2"), QStringList("511"));
    const QStringList all = ask("2", "1");
    EXPECT_EQ(ask("2", "99"), all) << "a style that is gone";
    const QStringList flowers = ask("2", "4");
    EXPECT_TRUE(flowers.contains("404") && !flowers.contains("403") && flowers.size() < all.size());

    // Choosing another kind sets the style back to "all", in the list and on the button.
    Bench();
    auto styles = Child<engine::Dropdown>(List(), u"Main/UIDropDown_Style");
    styles->Choose(styles->Options().indexOf("收藏"));
    EXPECT_TRUE(Shown().isEmpty());
    Look("schemes-no-favourites");
    const QQuickItem* bond = Cells()->Cell(0);
    EXPECT_GT(Child(List(), u"Main/EmptyPanel")->mapToScene({}).y(), bond->mapToScene({0, bond->height()}).y());
    Kind("Mosaic");
    styles->Choose(styles->Options().indexOf("收藏"));
    EXPECT_EQ(Shown(), QStringList({"412", "403"}));
    for (int again = 0; again < 2; ++again) {
        styles->Choose(styles->Options().indexOf("团花"));
        EXPECT_EQ(Shown(), flowers);
        Kind("Bdx");
        EXPECT_EQ(styles->Current(), "全部");
        Kind("Mosaic");
        EXPECT_EQ(Shown().size(), all.size());
    }
}

TEST_F(SchemeLibrary, NewcomersAreToldWhatThereIs) {
    util::UserDataModel::Guide = util::BeginnerGuide{};
    Bench();
    Pass(0.4);
    ui::BaseView* guide = View(ui::PaveListGuideViewUI());
    ASSERT_TRUE(guide);
    Look("schemes-guide");
    Press(guide, u"Video/Frame/Close");
    Pass(0.1);
    Look("schemes-guide-kinds");
    const QStringList before = Shown();
    Kind("Mosaic");  // as the hint says
    EXPECT_NE(Shown(), before);
    EXPECT_FALSE(View(ui::PaveListGuideViewUI()));
    EXPECT_EQ(util::UserDataModel::Guide().paveGuide, 1);
}

TEST_F(SchemeLibrary, ALineTypeShowsOnTheFloorAndComesByMail) {
    for (const auto& [file, name] :
         {std::pair("/x/line_12.jpg", "12"), {"a_b_3.jpg?v=1", "3"}, {"7.jpg", "7"}, {"", ""}})
        EXPECT_EQ(tools::LineTypeItem::NameOf(file), name);

    SignIn();
    Open("1002");
    ui::BaseView* room = View(ui::Scene3dHomeViewUI());
    Press(room, u"Left/Top_Layout/Tog_LineTypes");
    Pass(0.3);
    ui::BaseView* sheet = View(ui::LineTypeViewUI());
    ASSERT_TRUE(sheet);
    auto cells = Child<engine::RecyclingGrid>(sheet, u"Main/Scroll View");
    ASSERT_EQ(cells->Count(), 2);
    EXPECT_FALSE(Child(room, u"Left")->isVisible()) << "it would look out beside the sheet";
    Tap(Child(cells->Cell(1), u"Bottom/Text_Name"));
    EXPECT_TRUE(Manager().Borders()[1]->GetNode()->Active());
    EXPECT_FALSE(Manager().Borders()[0]->GetNode()->Active());
    EXPECT_TRUE(scene::UndoRedoMgr::Instance().IsUnsaved());
    Look("line-types");

    int sent = -1;
    engine::Inject<scene::CadSenderDoneSignal>()->AddListener(&context, [&](int id) { sent = id; });
    const auto mail = [&](const char* address) {
        Tap(Child(cells->Cell(1), u"Bottom/Btn_CAD"));
        Pass(0.3);
        auto field = Child<engine::UIInput>(Box(), u"Content/InputField_Message");
        field->SetInputText(address);
        Tap(Child(Box(), u"Content/Button_InputConfirm"));
        Pass(0.3);
    };
    Net(false);
    Tap(Child(cells->Cell(1), u"Bottom/Btn_CAD"));
    EXPECT_EQ(Message(), "该功能需连网操作\n请确认连网后使用");
    Answer();
    Pass(0.3);
    Net(true);
    mail("nobody");
    EXPECT_EQ(Message(), "邮箱格式有误");
    Answer();
    Pass(0.3);
    ASSERT_TRUE(Box());
    EXPECT_EQ(Child<engine::UIInput>(Box(), u"Content/InputField_Message")->InputText(), "nobody")
        << "it can be mended";
    mail(" stone@example.com ");
    ASSERT_TRUE(Until([&] { return sent > 0; }));
    EXPECT_EQ(engine::Inject<models::IUserModel>()->CadSendEmail(), "stone@example.com");
    EXPECT_EQ(Message(), "CAD发送成功");
    Answer();
    Pass(0.3);
    server.Add({.path = "sendcad", .delay = -1, .body = R"({"status":0})"});
    mail("stone@example.com");
    EXPECT_TRUE(engine::OptionalChild(TestStage().Overlay(), u"WaitingMask")) << "who sees nothing mails it twice";
    ASSERT_TRUE(Until([&] { return server.Calls("sendcad").size() == 2; }));
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return sent == 0; })) << "whoever waits is told";
    EXPECT_EQ(Message(), "CAD发送失败");
    Answer();
    Pass(0.3);
    server.Add({.path = "sendcad", .delay = -1});
    mail("stone@example.com");
    Tap(Child(TestStage().Overlay(), u"WaitingMask/Card/Button_Close"));
    server.ClearFaults();
    ASSERT_TRUE(Until([&] { return sent > 0; }));
    Pass(0.3);
    EXPECT_FALSE(Box()) << "who does not wait goes on undisturbed";
}

TEST_F(SchemeLibrary, FavouritesLieWithTheAccount) {
    SignIn();
    ui::ViewManager::Instance().Open(ui::ProcessHomeViewUI());
    Pass(0.3);
    ui::BaseView* page = View(ui::PaveListFullScreenViewUI());
    ASSERT_TRUE(page);
    Press(page, u"Main/TypeGroup/Toggle_Mosaic");
    Pass(0.1);
    Look("schemes-page");
    const auto cell = [&] { return page->findChild<ProcessItem*>(); };
    const QString id = cell()->Data().id;
    const auto mark = [&] { return Sql().GetPaveById(id)->_is_collect; };
    Tap(Child(cell(), u"Btn_Collect"));
    ASSERT_TRUE(Until([&] { return mark() == 1; }));

    server.Add({.path = "paveCollect", .body = R"({"status":0,"message":"收藏已满"})"});
    Tap(Child(cell(), u"Btn_Collect"));
    EXPECT_FALSE(cell()->property("collected").toBool());
    ASSERT_TRUE(Until([&] { return cell()->property("collected").toBool(); })) << "what was refused goes back";
    EXPECT_EQ(mark(), 1);
    EXPECT_EQ(Message(), "收藏已满");
    Answer();
    Press(page, u"Main/TypeGroup/Toggle_Bdx");
    Pass(0.1);
    const QString border = cell()->Data().id;
    Tap(Child(cell(), u"Btn_Collect"));
    EXPECT_TRUE(Until([&] { return Sql().GetTWaveGuideById(border)->_is_collect == 1; }));

    // Other devices of the account get the same favourites.
    Sql().Execute("update TPave set _is_collect = 0");
    const auto asked = [this] { return server.Calls("getpavecollectlist").size(); };
    const auto before = asked();
    server.Add({.path = "getpavecollectlist", .delay = 500});
    Dispatch<tools::SchemeCollectListSignal2Cmd>();
    ASSERT_TRUE(Until([&] { return asked() > before; }));
    model->SetPaveCollect(id == u"411" ? "412" : "411", 1);
    EXPECT_TRUE(Until([&] { return mark() == 1; }));
    const auto marked = [] { return Sql().QueryList<data::TPave>("select * from TPave where _is_collect = 1").size(); };
    EXPECT_EQ(marked(), 2u) << "one was tapped while the list was on its way";
    const auto empty = model->InitPaveCollect({id}, {});
    ASSERT_TRUE(Until([&] { return empty.Done(); }));
    EXPECT_EQ(mark(), 1) << "no answer is no list";
    Press(View(ui::ProcessHomeViewUI()), u"Main/Btn_Close");
    Pass(0.1);
    EXPECT_FALSE(View(ui::PaveListFullScreenViewUI()) || model->InShortcutTool);
}

TEST_F(SchemeLibrary, AFavouriteThatWaitsIsNotTheNextAccounts) {
    const auto asked = [this] { return server.Calls("paveCollect").size(); };
    server.Add({.path = "paveCollect", .delay = -1});
    for (const char* act : {"put", "delete"})
        engine::Inject<tools::PaveCollectSignal2Cmd>()->Dispatch({QStringLiteral("417"), act});
    ASSERT_TRUE(Until([&] { return asked() == 1; }));
    const engine::Inject<models::IUserModel> user;
    records::UserInfo next = user->LocalUserInfo();
    next.AuthKey = QStringLiteral("next");
    user->SetLocalUserInfo(next);
    server.ClearFaults();
    EXPECT_FALSE(Until([&] { return asked() > 1; }, 1));
}

}  // namespace
