#include "Stones.h"
#include "catalogue/stones/ItemSupplier.h"
#include "catalogue/stones/StoneCells.h"
#include "engine/ui/Templates.h"
#include "models/StoneSignals.h"
#include "models/ViewerSignals.h"
#include "records/Collect.h"
#include "records/VideoData.h"

using namespace engine;
using catalogue::EStonePage, catalogue::ItemStoneProduct, catalogue::StoneCells;

namespace {

// Lists of stones and suppliers over the sample world, on a page of the test's own.
class CellsTest : public StoneTest {
 protected:
    StoneCells* Open(StoneCells::Choice choice) {
        page.reset(Templates::Create(choice == StoneCells::ToOpen ? "UI/Test/Stones" : "UI/Test/StonesToSelect",
                                     TestStage().Canvas()));
        list = Child<ui::CellList>(page.get(), u"List");
        auto* stones = new StoneCells(list, EStonePage::StoneAll, choice);
        stones->Show(rows->GetStoneAllList({.enter = 0, .landscape = 0}));
        EXPECT_TRUE(Until([&] { return !stones->Ids().isEmpty(); }));
        Pass(0.1);
        return stones;
    }
    ItemStoneProduct* Cell(const QString& id) { return StoneTest::Cell(page.get(), id); }

    std::unique_ptr<QQuickItem> page;
    ui::CellList* list = nullptr;
};

}  // namespace

TEST_F(CellsTest, AHeartFollowsTheTapAndTheServer) {
    const QString id = Open(StoneCells::ToOpen)->Ids()[1];
    Look("stones");
    std::vector<records::StoneCollectRequestData> asked;
    Inject<models::StoneCollectSignal2Cmd>()->AddListener(
        &context, [&](const records::StoneCollectRequestData& request) { asked.push_back(request); });
    SignIn();
    QQuickItem* cell = Cell(id);
    Tap(Child(cell, u"Bottom/CollectBtn"));
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0].prod_id, id);
    EXPECT_EQ(asked[0].collect, 1);
    EXPECT_TRUE(Liked(cell));

    Inject<models::StoneCollectSignal2UI>()->Dispatch("another", 0);
    EXPECT_TRUE(Liked(cell));
    Inject<models::StoneCollectSignal2UI>()->Dispatch(id, 0);
    EXPECT_FALSE(Liked(cell));
    Inject<models::StoneCollectSignal2UI>()->Dispatch(id, 1);
    Tap(Child(cell, u"Bottom/CollectBtn"));
    EXPECT_EQ(asked.at(1).collect, 0);

    const auto book = [&](int seconds) {
        Inject<models::StoneOrderSignal2UI>()->Dispatch(id, int(QDateTime::currentSecsSinceEpoch()) + seconds);
        return GetText(cell, u"Bottom/OrderTime");
    };
    EXPECT_EQ(book(-1), "");
    EXPECT_FALSE(Child(cell, u"Bottom/Order")->isVisible());
    EXPECT_EQ(book(100), "剩余 2分钟");
    EXPECT_EQ(book(7300), "剩余 2小时");
    EXPECT_EQ(book(3 * 86400 + 7300), "剩余 3天");
    Look("stone-booked");
    list->Refresh();  // the cell is filled anew from its row, which has no such mark
    EXPECT_FALSE(Child(Cell(id), u"Bottom/Order")->isVisible());
}

TEST_F(CellsTest, StonesAreTicked) {
    StoneCells* stones = Open(StoneCells::ToSelect);
    const QStringList ids = stones->Ids();
    const auto tick = [&](int i) { Tap(Child(Cell(ids[i]), u"Toggle_Select")); };
    tick(2);
    tick(0);
    EXPECT_EQ(stones->Selected(), QStringList({ids[2], ids[0]}));
    Look("stones-ticked");
    stones->Remove(ids[0]);
    Pass(0.1);
    EXPECT_EQ(stones->Selected(), QStringList({ids[2]}));
    EXPECT_EQ(stones->Ids().size(), ids.size() - 1);
    EXPECT_TRUE(Cell(ids[2])->property("selected").toBool());
    EXPECT_FALSE(Cell(ids[1])->property("selected").toBool());
    tick(2);
    EXPECT_TRUE(stones->Selected().isEmpty());
    stones->Select(stones->Ids());
    EXPECT_TRUE(Cell(ids[1])->property("selected").toBool());
}

TEST_F(CellsTest, ALaterChoiceMakesAnEarlierOneVoid) {
    StoneCells* stones = Open(StoneCells::ToOpen);
    const models::IStonePageModel::Ids early, late;
    stones->Show(early);
    stones->Show(late);
    late.Finish({"5201"});
    early.Finish({"5202"});
    EXPECT_EQ(stones->Ids(), QStringList("5201"));

    // A list on its way still counts if a stone is removed meanwhile.
    const models::IStonePageModel::Ids next;
    stones->Show(next);
    stones->Remove("5201");
    next.Finish({"5203"});
    EXPECT_EQ(stones->Ids(), QStringList("5203"));
}

TEST_F(CellsTest, SuppliersWithAndWithoutFilm) {
    page.reset(Templates::Create("UI/Test/Suppliers", TestStage().Canvas()));
    auto suppliers = page->findChildren<catalogue::ItemSupplier*>();
    ASSERT_EQ(suppliers.size(), 2);
    auto row = rows->GetSupplierList().at(0);
    row._area_name = rows->GetSuperlierAreaName(row.area_id);
    row.type = 1;
    suppliers[0]->SetData(row);
    row.type = 2;
    row._prod_video = "film.mp4";
    row._prod_video_time = 32;
    suppliers[1]->SetData(row);
    Look("suppliers");
    EXPECT_EQ(GetText(suppliers[0], u"Background/Type"), "类型:批发商");
    EXPECT_EQ(GetText(suppliers[1], u"Background/Type"), "类型:矿主");

    QString asked;
    Events::Add(models::SupplierOpenDetail, &context, [&](data::TProductSupplier supplier) { asked = supplier.id; });
    Events::Add(models::OpenVideoView, &context, [&](records::VideoData film) { asked = film.url; });
    Tap(Child(suppliers[1], u"Background/CodeBtn"));
    EXPECT_EQ(asked, row.id);
    ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());  // closes the contact of the supplier
    Tap(Child(suppliers[1], u"Background/VideoBtn"));
    EXPECT_TRUE(asked.endsWith("/film.mp4"));
    ui::ViewManager::Instance().CloseHighPriority(ui::MainMenuUI());  // closes the film
    Tap(Child(suppliers[0], u"Background/VideoBtn"));
    EXPECT_EQ(Message(), "暂无视频");
}
