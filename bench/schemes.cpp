// A waterjet pattern of 2,048 pixels takes a stone in each block, and becomes a product of the user's own and a picture
// of the album. `worst` is the longest that a frame holds the main thread, in milliseconds and without drawing: 8 at
// most. The baseline is the same page at rest.
#include <benchmark/benchmark.h>

#include "Frames.h"
#include "Visit.h"
#include "engine/ui/Button.h"
#include "engine/ui/Child.h"
#include "engine/ui/Toggle.h"
#include "scene/core/Products.h"
#include "tools/library/Schemes.h"
#include "tools/schemes/PaveProcessView.h"
#include "ui/TipsBox.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"

using namespace engine;
using data::SqlMgr;

namespace {

// Install unpacks this scheme and main opens it, so both have to use the same id.
constexpr char kScheme[] = "411";
const QStringList kStones{"5219", "5220", "5202", "5203", "5217", "5222"};
// Set by main once the scheme is open; every benchmark here works on this one page.
tools::PaveProcessView* g_page = nullptr;

// Save uses the returned pointer as its condition while it waits for a page to open.
ui::BaseView* View(const ui::BaseUI& page) {
    return ui::UIManager::Instance().ContainsKey(page.ViewType);
}

// Steps frames until a condition holds. `worst` is the longest frame of a run, as the median of all runs, because other
// processes work on the machine, too.
class Course {
 public:
    explicit Course(benchmark::State& state) : _state(state) {}
    // Takes the middle of the sorted values: of 15 runs the eighth, of 100 the 51st. There must
    // have been at least one run, or there is no element to read.
    ~Course() {
        std::sort(_worst.begin(), _worst.end());
        _state.counters["worst"] = _worst[_worst.size() / 2];
    }
    // The input is handled inside the first frame, so its cost counts. The condition is tested
    // between frames, outside the measured costs, and there is no limit on the number of frames.
    // Frames of 5, 8 and 3 ms give a time of 0.016 s, as SetIterationTime takes seconds, and a
    // worst of 8.
    void Run(const std::function<void()>& input, const std::function<bool()>& isOver) {
        double sum = _frames.Next(input), worst = sum;
        while (!isOver()) {
            const double cost = _frames.Next();
            sum += cost;
            worst = std::max(worst, cost);
        }
        _state.SetIterationTime(sum / 1000);
        _worst.push_back(worst);
    }

 private:
    Frames _frames;
    benchmark::State& _state;
    std::vector<double> _worst;
};

// The condition holds at once, so each run is a single frame, with a repaint requested.
void Rest(benchmark::State& state) {
    Course course(state);
    for (auto _ : state) course.Run([] { g_page->update(); }, [] { return true; });
}

void Compose(benchmark::State& state) {
    Course course(state);
    int round = 0;
    // Each round moves every block on by one stone: block 0 gets 5220 in round 1 and 5202 in round
    // 2. If a block kept its stone, the condition below could hold before any work was done.
    const auto stone = [&](int block) { return kStones[(block + round) % kStones.size()]; };
    const auto slots = Child(g_page, u"Bg/Content/ProductScrollView/Viewport/Content/Products")->childItems();
    for (auto _ : state) {
        ++round;
        course.Run(
            [&] {
                for (int block = 0; block < g_page->Data().count; ++block)
                    qobject_cast<tools::ItemProcessProdcutSelect*>(slots[block])
                        ->SetData(scene::ProductOf(*SqlMgr::Instance().GetProductById(stone(block))));
            },
            [&] {
                // The run is over only when the case itself holds the wanted stone in every block;
                // setting the slots is not enough.
                for (int block = 0; block < g_page->Data().count; ++block) {
                    if (g_page->SelectedCase()->Case().GetSceneProduct(block)._id != stone(block)) return false;
                }
                return true;
            });
    }
}

void Save(benchmark::State& state) {
    Course course(state);
    for (auto _ : state) {
        // Opening the page and letting it settle is preparation. The reported time comes from Run
        // alone, and the pause keeps these steps out of the CPU time as well.
        state.PauseTiming();
        Child<UIButton>(g_page, u"Bg/Bottom/Btn_Save")->Click();
        FrameLoop::Instance().StepUntil([] { return View(ui::SaveMyProductViewUI()); });
        for (int i = 0; i < 30; ++i) Frames().Next();
        Child<UIToggle>(View(ui::SaveMyProductViewUI()), u"Content/Frame/Toggle_Save2Photo")->SetIsOn(true);
        state.ResumeTiming();
        const auto box = [] { return FirstOfType<ui::TipsBox>(Stage::Current()->Overlay()); };
        // Measured from the click until a tips box appears on the overlay.
        course.Run([] { Child<UIButton>(View(ui::SaveMyProductViewUI()), u"Content/Button_Save")->Click(); }, box);
        // A box left here would be found in the next round and end that run after its first frame.
        Destroy(box());
        Frames().Next();
    }
}
BENCHMARK(Rest)->UseManualTime()->Iterations(100)->Unit(benchmark::kMillisecond);
BENCHMARK(Compose)->UseManualTime()->Iterations(15)->Unit(benchmark::kMillisecond);
BENCHMARK(Save)->UseManualTime()->Iterations(15)->Unit(benchmark::kMillisecond);

// Has to run before the scheme is opened, so that its pictures and the stones are already on the
// device.
void Install() {
    const data::TPave scheme = *SqlMgr::Instance().GetPaveById(kScheme);
    const QString folder = util::Util::GetPavePath(kScheme);
    if (!Visit::Unpack(scheme.download_zip, folder)) qFatal("no scheme");
    for (const QString& name : QDir(folder).entryList({QStringLiteral("*.jpg")}, QDir::Files)) {
        const QString file = util::PathIn(folder, name);
        // The picture keeps its .jpg name but holds PNG data, which loses nothing. The default
        // scaling copies pixels without blending them, so no new colours arise, and it ignores the
        // proportions, so the result is always 2,048 square.
        if (!name.contains(u"small")) QImage(file).scaled(2048, 2048).save(file, "PNG");
    }
    for (const QString& id : kStones) {
        if (!Visit::Unpack(SqlMgr::Instance().GetProductById(id)->download_zip,
                           util::PathIn(util::Util::ProductPath(), id)))
            qFatal("no stone %s", qPrintable(id));
    }
}

}  // namespace

int main(int argc, char** argv) {
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication application(argc, argv);
    Visit visit;
    Install();
    ui::ViewManager::Instance().Open(ui::ShortCutToolViewUI());
    tools::OpenScheme(models::ProcessProduct(*SqlMgr::Instance().GetPaveById(kScheme)));
    g_page = qobject_cast<tools::PaveProcessView*>(View(ui::PaveProcessViewUI()));
    // At least 1.2 seconds of frames and pauses, so that work begun by the opening can finish
    // before Rest is measured.
    for (int i = 0; i < 120; ++i) {
        Frames().Next();
        QThread::msleep(10);
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
