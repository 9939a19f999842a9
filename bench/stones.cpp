// The catalogue in the application, over 50,000 stones; milliseconds.
//
// Filter: from the touch of a kind until the first row stands there with its pictures, which are on the device. `frame`
// is the most that it holds the main thread in one piece.
//
// StonePage: what opening the page of a stone costs the main thread, before its pictures have come. PageTemplate is the
// baseline: its template with all its cells; the page may cost 1.3 times as much. `section` is the longest frame when
// the page is then scrolled to its end: its lower sections get their cells as they come near.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Visit.h"
#include "account/Operations.h"
#include "catalogue/stones/ItemStoneProduct.h"
#include "catalogue/stones/ItemSupplier.h"
#include "catalogue/stones/StoneAllView.h"
#include "catalogue/stones/Suppliers.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Templates.h"
#include "models/StonePageModel.h"
#include "models/StoneSignals.h"
#include "models/UserModel.h"
#include "scene/library/ItemScene.h"
#include "ui/LayoutControl.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using catalogue::ItemStoneProduct;
using data::SqlMgr;

namespace {

// The number of copies that FillCatalogue adds to the stones already there, so the whole catalogue
// is a little larger.
constexpr int kStones = 50'000;
// PageTemplate and StonePage use the same stone, so the baseline has the cells and pictures of the
// very page it is compared with.
constexpr char kStone[] = "5201";

template <class UI>
ui::BaseView* View(const UI& page) {
    return ui::UIManager::Instance().ContainsKey(page.ViewType);
}

// Six visible cells must carry one of the first six ids and have their picture ready. A ready cell
// with another id does not count, so rows left from another kind cannot end the wait. With fewer
// than six ids this stays false.
bool HasFirstRow(const QStringList& ids) {
    int shown = 0;
    for (auto* cell : View(ui::StoneAllUI())->findChildren<ItemStoneProduct*>()) {
        if (!cell->isVisible() || !ids.mid(0, 6).contains(cell->GetId())) continue;
        shown += Child<Picture>(cell, u"Thumb/RawImage")->GetStatus() == Picture::Ready;
    }
    return shown == 6;
}

void Filter(benchmark::State& state) {
    ui::ViewManager::Instance().Open(ui::StoneAllUI());
    auto* page = static_cast<catalogue::StoneAllView*>(View(ui::StoneAllUI()));
    auto kinds = Child<ui::MenuBar>(page, u"ProductScrollView/FilterPanel/Type");
    // The first list must be there before a kind is touched: `choose` waits for the ids to change,
    // and a late first list would look like the answer to the touch.
    FrameLoop::Instance().StepUntil([&] { return kinds->Selected() == 0 && !page->Stones()->Ids().isEmpty(); });
    double frame = 0;
    const auto choose = [&](int kind) {
        QElapsedTimer clock;
        clock.start();
        // The loop below ends only when the ids differ from these. So each call has to choose a
        // kind whose stones differ from those shown; the same kind twice would wait for a change
        // that does not come.
        const QStringList before = page->Stones()->Ids();
        // Runs one uninterrupted piece of work on the main thread and keeps the longest time so
        // far.
        const auto piece = [&](auto work) {
            const double start = Frames::Milliseconds();
            work();
            frame = std::max(frame, Frames::Milliseconds() - start);
        };
        piece([&] { kinds->ResetMenu(kind); });
        // One step of the frame loop and the events after it count as a single piece, since the
        // user could not be served between them.
        while (page->Stones()->Ids() == before || !HasFirstRow(page->Stones()->Ids()))
            piece([] {
                FrameLoop::Instance().Step();
                QCoreApplication::processEvents();
            });
        return double(clock.nsecsElapsed()) / 1e6;
    };
    // Ends on kind 2, so the first measured choice, kind 1, changes the list again.
    for (int kind : {1, 2, 1, 2}) choose(kind);  // the pictures come from the server once
    // Drops the long pieces of the warm-up, so that the counter tells only of measured choices.
    frame = 0;
    int kind = 0;
    // Gives 1, 2, 1, 2 and so on. SetIterationTime takes seconds, hence the division of the
    // milliseconds by 1000.
    for (auto _ : state) state.SetIterationTime(choose(1 + kind++ % 2) / 1000);
    state.counters["frame"] = frame;
}

void PageTemplate(benchmark::State& state) {
    const Inject<models::IStonePageModel> model;
    const QString stone = QString::fromLatin1(kStone);
    // The counts are taken before the loop, so the queries for them are not part of the baseline.
    const int suppliers = int(catalogue::SuppliersOf(stone).size());
    const int pictures = int(model->GetStoneDesignList(stone).size() + model->GetStoneBaseInfoList(stone).size() +
                             model->GetStoneCaseList(stone).size() + model->GetStoneQualityList(stone).size());
    for (auto _ : state) {
        const double start = Frames::Milliseconds();
        QQuickItem* page = Templates::Create(QStringLiteral("UI/HomePage/StonePage/StoneProductDetailView"),
                                             Stage::Current()->Canvas());
        // The unnamed pointer is only there to tell the lambda its cell type; callers pass null.
        // The empty function leaves the cells unfilled, so only their creation is timed.
        const auto fill = [page]<class Item>(const char* section, int count, Item*) {
            Child<ui::LayoutControl>(page,
                                     QStringLiteral("ScrollView/Viewport/Content/%1/Grid").arg(QLatin1String(section)))
                ->SetItems<Item>(count, [](int, Item*) {});
        };
        fill("ScenePanel", 5, static_cast<scene::ItemScene*>(nullptr));
        fill("StonePanel", 10, static_cast<ItemStoneProduct*>(nullptr));
        fill("SupplierPanel", suppliers, static_cast<catalogue::ItemSupplier*>(nullptr));
        auto column = Child(page, u"ScrollView/Viewport/Content/ProductPanel");
        // One picture element for each entry of the four lists, made from the component that the
        // page itself holds in its `picture` property.
        for (int i = 0; i < pictures; ++i)
            Templates::Create(*page->property("picture").value<QQmlComponent*>(), column);
        // The time is taken before the delete, so the end of the page costs the baseline nothing.
        state.SetIterationTime((Frames::Milliseconds() - start) / 1000);
        delete page;
        FrameLoop::Instance().Step();  // as after the page
    }
}

void StonePage(benchmark::State& state) {
    const data::TProduct stone = SqlMgr::Instance().Find<data::TProduct>(kStone).value();
    double section = 0;
    for (auto _ : state) {
        double cost = 0;
        // Adds up only the passes that did something: one of 3 ms counts in full, one of 0.02 ms
        // not at all. Without the limit the many empty turns of the wait below would add to the
        // cost.
        const auto piece = [&](auto work) {
            const double start = Frames::Milliseconds();
            work();
            const double time = Frames::Milliseconds() - start;
            if (time > 0.05) cost += time;  // the rest is waiting for the worker
        };
        piece([&] { Events::Broadcast(models::OpenProductDetail, data::TProduct(stone)); });
        // The view is looked up right after the broadcast, so it has to exist by then. Its panel
        // of stones becoming visible is the sign that the page is filled.
        QQuickItem* similar = Child(View(ui::StoneProductDetailUI()), u"ScrollView/Viewport/Content/StonePanel");
        while (!similar->isVisible()) piece([] { QCoreApplication::processEvents(); });
        state.SetIterationTime(cost / 1000);

        auto* scroll = Child<ScrollArea>(View(ui::StoneProductDetailUI()), u"ScrollView");
        auto* cells = Child<ui::LayoutControl>(similar, u"Grid");
        // The grid gets its cells only once it comes near, so their arrival ends the scroll. The
        // content length is read anew in each turn, because sections that fill on the way can move
        // the end.
        while (cells->Count() == 0) {
            const double start = Frames::Milliseconds();
            scroll->SetPosition(scroll->ContentLength());
            FrameLoop::Instance().Step();
            section = std::max(section, Frames::Milliseconds() - start);
            QCoreApplication::processEvents();
        }
        // Closed outside the measured time, so that the next iteration opens the page again.
        ui::ViewManager::Instance().CloseShowLast(View(ui::StoneProductDetailUI()));
        FrameLoop::Instance().Step();
    }
    state.counters["section"] = section;
}

// With manual time the result is what each benchmark hands to SetIterationTime, and waiting
// outside it is left out.
BENCHMARK(Filter)->UseManualTime()->Iterations(40)->Unit(benchmark::kMillisecond);
BENCHMARK(PageTemplate)->UseManualTime()->Iterations(30)->Unit(benchmark::kMillisecond);
BENCHMARK(StonePage)->UseManualTime()->Iterations(30)->Unit(benchmark::kMillisecond);

// Fills the catalogue with copies of the platform's own stones.
void FillCatalogue() {
    SqlMgr& sql = SqlMgr::Instance();
    const auto known = sql.QueryProductList("select * from TProduct where enter_id = '0'");
    // One transaction for all the rows; a commit for each of the 50,000 would make the start far
    // slower.
    data::Transaction all(sql.Connection());
    for (int i = 0; i < kStones; ++i) {
        // Goes round the known stones: with 120 of them, copy 125 is made from number 5. The query
        // must have found at least one, or the remainder has no divisor.
        data::TProduct stone = known[size_t(i) % known.size()];
        // The ids run from 900000 to 949999, one for each copy, and leave kStone to its own row.
        stone.id = QString::number(900'000 + i);
        stone.created_at -= i;
        sql.InsertTable(stone);
    }
    all.Commit();
}

void SignIn() {
    const auto reply = net::Ask<account::LoginBySmsRequest>(standin::kAccount, standin::kSmsCode);
    // The reply is read further down, so the loop has to run until it is done.
    FrameLoop::Instance().StepUntil([&] { return reply.Done(); });
    const Inject<models::IUserModel> user;
    // The stored record is read, changed in two fields and written back, which keeps its other
    // fields.
    records::UserInfo info = user->LocalUserInfo();
    info.Account = standin::kAccount;
    info.AuthKey = reply.Value().data.value().auth_key;
    user->SetLocalUserInfo(info);
}

}  // namespace

// The order matters: the catalogue is filled and the account signed in before the first view
// opens, and the benchmarks find the application in that state.
int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    const Visit visit;
    FillCatalogue();
    SignIn();
    ui::ViewManager::Instance().Open(ui::MainMenuUI());
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
