/*
 * Drives the tabs for common and own stones as a user would, and checks the cells they show.
 * Filters come from drop-downs, chips and the search field, which have to agree with one another,
 * while arrivals, uploads and sign-ins are announced by signals. The rows are changed in the
 * database first and the signal is sent after, since the tab reads the rows when it is told. The
 * expected strings hold names in the order of the cells, so they check sorting as well as
 * filtering.
 */
#include "net/ResUploader.h"
#include "scene_materials/Library.h"

#include "models/AccountSignals.h"
#include "models/OwnStoneSignals.h"
#include "models/ProcessModel.h"
#include "net/Arrivals.h"

using namespace scene;
using engine::Child, engine::Dropdown, engine::UIToggle;

namespace {

class Tabs : public StoneLibrary {
 protected:
    // Three stones are enough to tell the filters apart: 1 and 3 share a kind, 1 and 2 share a
    // colour, and only 2 is new. By created_at, newest first, they come as 2, 3, 1.
    Tabs() {
        Sql().Execute("delete from TProduct");
        Sql().Execute("delete from TProductMaterial");
        PutStone("1", "雪花白", "5", "1", 100);
        PutStone("2", "玛瑙", "2", "1", 300, 1);
        PutStone("3", "灰网", "5", "2", 200);
    }
    static UIToggle* Chip(ui::BaseView* tab, const QString& name) {
        for (auto chip : Child<engine::ToggleGroup>(tab, u"Library/HotColorGroup")->Toggles()) {
            if (chip->Text() == name) return chip;
        }
        // Tests pass the result straight to Tap, so a name has to match the text of a chip
        // exactly.
        return nullptr;
    }
    static void Choose(ui::BaseView* tab, const char* dropdown, const QString& name) {
        auto list = Child<Dropdown>(tab, QStringLiteral("Library/UIDropDown_") + dropdown);
        Tap(list);
        // The open list lives in the overlay, not in the tab, and its rows are named by index: the
        // second option is "Row1". The name must be among the options at that moment.
        Tap(engine::FindItem(TestStage().Overlay(), QStringLiteral("Row%1").arg(list->Options().indexOf(name))));
    }
    static QString MarkedAsNew(ui::BaseView* tab) {
        QStringList names;
        for (int i = 0; i < Grid(tab)->Count(); ++i) {
            auto cell = qobject_cast<ItemCommon*>(Grid(tab)->Cell(i));
            if (cell && Child(cell, u"New")->isVisible()) names << cell->Name();
        }
        return names.join(u' ');
    }
    // The kind comes first, then the colour; "全部" means that this one does not narrow the list.
    static QString Chosen(ui::BaseView* tab) {
        return Child<Dropdown>(tab, u"Library/UIDropDown_Type")->Current() + ' ' +
               Child<Dropdown>(tab, u"Library/UIDropDown_Color")->Current();
    }
};

TEST_F(Tabs, DropDownsChipsAndSearchAgree) {
    ui::BaseView* tab = Tab(ui::CommonProductViewUI());
    ASSERT_TRUE(tab);
    EXPECT_EQ(tab->parentItem(), &place);
    EXPECT_EQ(Child<Dropdown>(tab, u"Library/UIDropDown_Type")->Options(), QStringList({"全部", "大理石", "奢石"}));
    EXPECT_EQ(Shown(tab), "玛瑙 灰网 雪花白");
    EXPECT_EQ(MarkedAsNew(tab), "玛瑙");

    // A chip sets the drop-down it belongs to. The next chip puts this one out and takes its kind
    // back, so the colour white then applies to stones of every kind.
    Tap(Chip(tab, "奢石"));
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "玛瑙: 奢石 全部");
    Tap(Chip(tab, "白色"));
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "玛瑙 雪花白: 全部 白色") << "only one is lit";
    // A choice in the drop-down adds to the colour instead of replacing it, and only the chip goes
    // out.
    Choose(tab, "Type", "大理石");
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "雪花白: 大理石 白色");
    EXPECT_FALSE(Chip(tab, "白色")->IsOn());
    Tap(Chip(tab, "灰色"));
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "灰网: 大理石 灰色");
    // A second tap takes back the grey of the chip but not the marble, which was chosen in the
    // drop-down.
    Tap(Chip(tab, "灰色"));
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "灰网 雪花白: 大理石 全部");
    // The chip for new stones passes over the chosen kind: the one new stone is no marble, yet it
    // shows. A second tap brings the marble back.
    Tap(Chip(tab, "上新"));
    EXPECT_EQ(Shown(tab), "玛瑙");
    Tap(Chip(tab, "上新"));
    EXPECT_EQ(Shown(tab), "灰网 雪花白");

    // The text is typed but not yet searched for. The tap on the chip must win: the field is
    // emptied and the list follows the chip.
    Write(tab, u"Library/InputField", "玛瑙");
    Tap(Chip(tab, "白色"));  // ends the editing first
    EXPECT_EQ(Shown(tab) + ": " + Chosen(tab), "雪花白: 大理石 白色");
    EXPECT_EQ(Child<engine::UIInput>(tab, u"Library/InputField")->InputText(), "");
    Write(tab, u"Library/InputField", "玛瑙");
    // Losing the focus starts the search. It finds a stone outside the chosen marble and white, so
    // the filters rest while it lasts.
    Child<engine::UIInput>(tab, u"Library/InputField")->SetFocused(false);
    EXPECT_EQ(Shown(tab), "玛瑙");
    EXPECT_FALSE(Chip(tab, "白色")->IsOn());
    Look("library-search");
    Tap(Child(tab, u"Library/InputField/Button_Clear"));
    EXPECT_EQ(Shown(tab), "雪花白");  // white marble, as before
    // With no new stone left, the same chip leads to the text for an empty list.
    Sql().Execute("update TProduct set is_new = 0");
    Tap(Chip(tab, "上新"));
    EXPECT_EQ(engine::GetText(tab, u"Library/QueSheng"), "没有找到相关石材");
    Choose(tab, "Color", "绿色");
    EXPECT_EQ(Shown(tab), "");
    Look("library-none");
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Tabs, WhatArrivesIsThereInItsPlace) {
    // A sort value comes before the date, so the oldest of the three moves to the front.
    Sql().Execute("update TProduct set sort = 5 where id = '1'");
    ui::BaseView* tab = Tab(ui::CommonProductViewUI());
    EXPECT_EQ(Shown(tab), "雪花白 玛瑙 灰网");
    // created_at runs from 50 down to 11, older than the first three, so these line up behind
    // them.
    for (int i = 0; i < 40; ++i) PutStone(QString::number(100 + i), "新石", "5", "1", 50 - i);
    // Only one id is announced, yet the tab reads the list again and finds the forty: 3 + 40 = 43.
    const auto arrive = [] { net::TellArrival(net::DownloadType::Product, {"100"}, net::Arrival::Here); };
    arrive();
    ASSERT_TRUE(Until([&] { return Grid(tab)->Count() == 43; }));
    EXPECT_TRUE(Shown(tab).startsWith("雪花白 玛瑙 灰网 新石"));
    // An arrival must not move what the user is looking at, whereas a new filter starts from the
    // top.
    Grid(tab)->SetPosition(400);
    PutStone("200", "后来", "5", "1", 1);
    arrive();
    ASSERT_TRUE(Until([&] { return Grid(tab)->Count() == 44; }));
    EXPECT_EQ(Grid(tab)->Position(), 400);
    Tap(Chip(tab, "灰色"));
    EXPECT_EQ(Grid(tab)->Position(), 0);
}

// With many stones, the options for their kinds appear a moment after the tab.
TEST_F(Tabs, WhoeverChoosesAtOnceKeepsHisChoice) {
    // Opens the view directly, because Tab would let time pass and the options for the kinds could
    // be there already.
    ui::ViewManager::Instance().OpenSamePriority(ui::CommonProductViewUI());
    ui::BaseView* tab = View(ui::CommonProductViewUI());
    auto colors = Child<Dropdown>(tab, u"Library/UIDropDown_Color");
    colors->Choose(int(colors->Options().indexOf("白色")));
    // More than one option means that the kinds have been filled in after "全部". Doing so must not
    // reset the colour.
    ASSERT_TRUE(Until([&] { return Child<Dropdown>(tab, u"Library/UIDropDown_Type")->Options().size() > 1; }));
    EXPECT_EQ(colors->Current(), "白色");
}

// The download of a stone may have failed before.
TEST_F(Tabs, WhatIsMissingComesWhenTheyOpen) {
    // A default stone that is not downloaded is fetched when the tab opens, so at first the list
    // is one short and the test has to wait for it.
    Sql().Execute(
        "update TProduct set _is_down = 0, is_default = 1, download_zip = 'product/5201/5201.zip' where id = '1'");
    ui::BaseView* tab = Tab(ui::CommonProductViewUI());
    EXPECT_TRUE(Until([&] { return Shown(tab) == "玛瑙 灰网 雪花白"; }));
}

TEST_F(Tabs, PaintingsHaveWiderCells) {
    PutStone("4", "远山", "3", "6", 400);
    ui::BaseView* tab = Tab(ui::CommonProductViewUI());
    // The painting is the newest stone but is left out of the full list; it shows only when its
    // kind is chosen.
    EXPECT_EQ(Shown(tab), "玛瑙 灰网 雪花白");
    Choose(tab, "Type", "山水画");
    EXPECT_EQ(Shown(tab), "远山");
    // Two of these cells, 458 in all, fit into the panel's 480, and three of the usual 156, 468 in
    // all.
    EXPECT_EQ(Grid(tab)->Cell(0)->size(), QSizeF(229, 217));
    // A tapped cell is marked only while a tool is open that would use the stone.
    engine::Inject<models::IProcessModel>()->ProcessType = records::ProductProcessType::Cut;
    Tap(Grid(tab)->Cell(0));
    EXPECT_TRUE(Child(Grid(tab)->Cell(0), u"Selected")->isVisible());
    Look("library-paintings");
    Choose(tab, "Type", "全部");
    EXPECT_EQ(Grid(tab)->Cell(2)->size(), QSizeF(156, 198));
}

TEST_F(Tabs, AStoneWithSeveralPicturesShowsThemBehindIt) {
    PutStone("4", "黑金花", "5", "2", 100, 1);
    PutStone("5", "黑白根", "5", "2", 100);
    Sql().Execute(
        "update TProduct set enter_id = '302', thumb = 'product/5219/thumb_yinlong.jpg' where id in ('4', '5')");
    // PutStone has made picture "41", so with "42" and "43" the stone has three, as the count in
    // its cell says.
    for (int i = 2; i <= 3; ++i) {
        data::TProductMaterial picture;
        picture.id = QStringLiteral("4%1").arg(i);
        picture.name = QStringLiteral("黑金花-%1").arg(i);
        picture.prod_id = 4;
        picture.sn = QString::number(i);
        picture.material_url = QStringLiteral("product/4/%1.jpg").arg(i);
        picture.scene_thumb = QStringLiteral("product/5219/scene_yinlong.jpg");
        Sql().InsertOrReplace(picture);
    }
    ui::BaseView* tab = Tab(ui::CommonProductViewUI());
    const engine::Inject<IScene3dModel> model;
    // The list is set up for one enterprise and sent to the tab by signal, without going through
    // its filters. Both names contain the text searched for.
    model->SelectedEnterpriseId = "302";
    Dispatch<SceneProducListRefreshViewSignal>(model->GetEnterpriseProductList("黑"), GridViewLayoutType::Default);
    EXPECT_EQ(Shown(tab), "黑金花 黑白根");
    EXPECT_EQ(MarkedAsNew(tab), "黑金花");
    EXPECT_EQ(engine::GetText(Grid(tab)->Cell(0), u"Text_Count"), "3张");

    Tap(Grid(tab)->Cell(0));
    // Cell 0 is the stone, cells 1 to 3 its pictures, and cell 4 has no name, hence the two
    // spaces. The next stone moves from cell 1 to cell 5.
    EXPECT_EQ(Shown(tab), "黑金花 黑金花 黑金花-2 黑金花-3  黑白根");
    EXPECT_EQ(engine::GetText(Grid(tab)->Cell(2), u"Text_Count"), "2");
    Look("library-expanded");
    records::SceneProduct tapped;
    engine::Inject<SceneProductSelectedSignal2Cmd>()->AddListener(&context,
                                                                  [&](const auto& product) { tapped = product; });
    Tap(Grid(tab)->Cell(3));
    EXPECT_EQ(tapped._name, "黑金花-3");
    // Looks at the six cells of the unfolded list and gives the indices of the marked ones, so it
    // also shows that a new mark removes the old one.
    const auto marked = [&] {
        QList<int> cells;
        for (int i = 0; i < 6; ++i) {
            if (Child(Grid(tab)->Cell(i), u"Selected")->isVisible()) cells << i;
        }
        return cells;
    };
    EXPECT_EQ(marked(), QList<int>());  // no tool is open that would use the stone
    engine::Inject<models::IProcessModel>()->ProcessType = records::ProductProcessType::Cut;
    Tap(Grid(tab)->Cell(3));
    EXPECT_EQ(marked(), QList{3});
    Tap(Grid(tab)->Cell(5));
    EXPECT_EQ(marked(), QList{5});
    Dispatch<models::RightPanelVisableSignal2UI>(false);  // the tool closes
    EXPECT_EQ(marked(), QList<int>());

    // The cell without a name folds the pictures away again.
    Tap(Grid(tab)->Cell(4));
    EXPECT_EQ(Shown(tab), "黑金花 黑白根");

    // In the list of all stones, too, each picture of such a stone has a cell of its own.
    Sql().Execute("update TProduct set enter_id = '0', created_at = 500 where id = '4'");
    Choose(tab, "Type", "大理石");
    EXPECT_EQ(Shown(tab), "黑金花 黑金花-2 黑金花-3 灰网 雪花白");
    engine::Inject<models::IProcessModel>()->ProcessType = records::ProductProcessType::Cut;
    Tap(Grid(tab)->Cell(1));
    // The mark goes by picture, not by stone: cell 2 shows another picture of the same stone and
    // stays unmarked.
    EXPECT_TRUE(Child(Grid(tab)->Cell(1), u"Selected")->isVisible());
    EXPECT_FALSE(Child(Grid(tab)->Cell(2), u"Selected")->isVisible());
    EXPECT_EQ(TakeLog(), QStringList());
}

TEST_F(Tabs, OwnStonesTellWhenTheyAreInTheCloud) {
    SignIn();
    PutOwn("1", "石1", "大理石", "1", 1);
    ui::BaseView* tab = Tab(ui::CustomizeProductViewUI());
    const auto isMarked = [&] { return Child(Grid(tab)->Cell(0), u"Cloud")->isVisible(); };
    EXPECT_EQ(Shown(tab), "石1");
    EXPECT_FALSE(isMarked());
    // The row is changed before the broadcast, so that the tab finds the stone in the cloud when
    // it hears of the upload.
    Sql().Execute("update TCustomizeProduct set _is_cloud = 1");
    engine::Events::Broadcast(net::ResourceUploadFinished, net::EUploadType::Stone, QStringLiteral("1"),
                              net::UploadReply(std::make_shared<net::ResponseBase>()));
    EXPECT_TRUE(Until(isMarked));
}

// On a new device, own stones arrive one after another for minutes, while the user chooses and types.
TEST_F(Tabs, OwnStonesThatComeLeaveTheTabAsItIs) {
    SignIn();
    // One stone of another kind and 39 of marble, so that the filter below has something to leave
    // out.
    for (int i = 1; i <= 40; ++i) PutOwn(QString::number(i), "石", i == 1 ? "奢石" : "大理石", "1", i);
    ui::BaseView* tab = Tab(ui::CustomizeProductViewUI());
    auto types = Child<Dropdown>(tab, u"Library/UIDropDown_Type");
    auto search = Child<engine::UIInput>(tab, u"Library/InputField");
    Choose(tab, "Type", "大理石");
    Grid(tab)->SetPosition(400);
    // Puts the row in before telling of it, then lets the tab react. Each stone has a category id
    // of its own, so only the name of the category can tell that two are of one kind.
    const auto arrive = [](int id, const char* category) {
        PutOwn(QString::number(id), "石", category, QString::number(id), id);
        net::TellArrival(net::DownloadType::CustomStone, {QString::number(id)}, net::Arrival::Here);
        Pass(0.1);
    };
    Tap(types);
    // This one is of a new kind. It must add an option without closing the list that is open.
    arrive(41, "洞石");
    EXPECT_TRUE(types->IsOpen());
    types->Hide();
    Write(tab, u"Library/InputField", "雪");
    arrive(42, "大理石");
    EXPECT_EQ(search->InputText(), "雪");
    EXPECT_EQ(types->Current(), "大理石");
    EXPECT_EQ(types->Options(), QStringList({"全部", "大理石", "洞石", "奢石"}));
    // The 39 of marble and the one that came last; stone 41 is of another kind. The typed text has
    // not been searched for yet and does not narrow the list.
    EXPECT_EQ(Grid(tab)->Count(), 40);
    // The new marble is the newest and belongs at the top, yet the view stays where the user left
    // it.
    EXPECT_EQ(Grid(tab)->Position(), 400);
}

TEST_F(Tabs, OwnStonesArePinnedAndAdded) {
    SignIn();
    ui::BaseView* tab = Tab(ui::CustomizeProductViewUI());
    ASSERT_TRUE(tab);
    EXPECT_TRUE(Child(tab, u"Library/QueSheng")->isVisible());
    Look("library-own-empty");
    for (int i = 1; i <= 3; ++i)
        PutOwn(QString::number(i), QStringLiteral("石%1").arg(i), i == 2 ? "奢石" : "大理石", QString::number(i), i);
    // The signal carries an empty stone; the three that appear come from the rows above.
    Dispatch<models::AddCustomizeProductSignal>(data::TCustomizeProduct());
    EXPECT_EQ(Shown(tab), "石3 石2 石1");
    Choose(tab, "Type", "大理石");
    EXPECT_EQ(Shown(tab), "石3 石1");
    // The same button pins and releases. Stone 1 moves ahead of the newer stone 3, and a tap on it
    // in its new place, cell 0, sends it back.
    const auto pin = [&](int cell) { Tap(Child(Grid(tab)->Cell(cell), u"Top_Btn")); };
    pin(1);
    EXPECT_EQ(Shown(tab), "石1 石3");
    Look("library-own");
    pin(0);
    EXPECT_EQ(Shown(tab), "石3 石1");
    // When another account signs in over the room, the tab shows the stones of that account; and back.
    const auto owner = [](const char* name) { Sql().Execute("update TCustomizeProduct set _owner = ?", {name}); };
    const QString own = Sql().GetCustomizeProductById("1")->_owner;
    owner("somebody else");
    Dispatch<models::LoginInitFinishSignal2UI>();
    EXPECT_EQ(Shown(tab), "");
    owner(own.toUtf8());
    net::TellArrival(net::DownloadType::CustomStone, {"1"}, net::Arrival::Here);
    // Stone 2 is back as well, so the choice of marble did not outlast the change of account.
    EXPECT_EQ(Shown(tab), "石3 石2 石1");

    // The instructions for adding a photographed stone are shown until the user has once gone on from there.
    std::vector<int> opened;
    // Notes each time the page for adding a stone is asked for, to tell that apart from the
    // instructions being shown.
    engine::Inject<models::CustomizeStoneAddOpenSignal2Cmd>()->AddListener(&context,
                                                                           [&](int from) { opened.push_back(from); });
    auto upload = Child<engine::UIButton>(tab, u"Library/Button_upLoad");
    // Cancelling does not count as having gone on, so the second tap shows the instructions again
    // and nothing is opened so far.
    Tap(upload);
    Answer("Cancel");
    Tap(upload);
    EXPECT_TRUE(opened.empty());
    Answer();
    // After the confirmation a tap opens the page directly: one entry from the answer, one from
    // this tap, and no box.
    Tap(upload);
    EXPECT_EQ(opened, std::vector<int>({4, 4}));
    EXPECT_FALSE(Box());
}

}  // namespace
