// OpenedPage: what opening a page of 100 shared controls costs beside the bare instantiation of its template; at most
// 1.3 times as much.
//
// CachedPicture: from the moment a cell is made until its picture from the device is ready to be drawn, read and
// decoded anew each time. `worst` is in milliseconds; `late` counts those that took longer than two frames.
#include <benchmark/benchmark.h>

#include <QGuiApplication>
#include <QTemporaryDir>

#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
#include "engine/ui/PictureCache.h"
#include "engine/ui/Stage.h"
#include "engine/ui/Templates.h"
#include "engine/ui/Widgets.h"
#include "ui/MenuBar.h"
#include "ui/Register.h"
#include "ui/UIFadeButton.h"
#include "ui/UIRawImage.h"
#include "util/Util.h"

using namespace engine;
using namespace ui;

namespace {

const QString kPage = QStringLiteral("UI/Bench/Page");

struct Tag {
    QString id, name;
};
const std::vector<Tag> kTags{{"0", "全部"}, {"1", "大理石"}, {"2", "花岗岩"},
                             {"3", "砂岩"}, {"4", "石灰石"}, {"5", "玉石"}};

void BareTemplate(benchmark::State& state) {
    for (auto _ : state) delete Templates::Create(kPage, Stage::Current()->Canvas(), {{"written", true}});
}

void OpenedPage(benchmark::State& state) {
    int calls = 0;
    for (auto _ : state) {
        QQuickItem* page = Templates::Create(kPage, Stage::Current()->Canvas());
        for (int i = 0; i < 10; ++i) {
            QQuickItem* row = Child(page, QStringLiteral("Row%1").arg(i));
            for (const char16_t* name : {u"Button_Save", u"Button_Search", u"Button_Undo"}) {
                Child<UIButton>(row, name)->SetOnClick([&calls] { ++calls; });
            }
            Child<UIRawImage>(row, u"RawImage")
                ->LoadAndSave(QStringLiteral("stone%1.jpg").arg(i), util::Util::BannerPath());
            Child<MenuBar>(row, u"Menu")->InitMenu(kTags, [&calls](const Tag&) { ++calls; });
        }
        delete page;
    }
}

void CachedPicture(benchmark::State& state) {
    double worst = 0;
    int cells = 0, late = 0;
    const auto show = [&cells] {
        PictureCache::Instance().Clear();
        auto cell = Templates::Create<UIRawImage>(QStringLiteral("UI/Shared/UIRawImage"), Stage::Current()->Canvas(),
                                                  {{"width", 288}, {"height", 288}});
        cell->LoadAndSave(QStringLiteral("stone%1.jpg").arg(cells++ % 10), util::Util::BannerPath());
        while (cell->Shown() < 1) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        delete cell;
    };
    show();  // the first picture of a run loads the readers of all formats
    for (auto _ : state) {
        QElapsedTimer timer;
        timer.start();
        show();
        const double took = timer.nsecsElapsed() / 1e6;
        worst = std::max(worst, took);
        late += took > 33;
    }
    state.counters["worst"] = worst;
    state.counters["late"] = late;
}

BENCHMARK(BareTemplate)->Unit(benchmark::kMillisecond);
BENCHMARK(OpenedPage)->Unit(benchmark::kMillisecond);
BENCHMARK(CachedPicture)->Unit(benchmark::kMillisecond)->Iterations(200);

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication app(argc, argv);
    Register();
    QTemporaryDir folder;
    Device::Override(QStringLiteral("persistentPath"), folder.path());
    for (int i = 0; i < 10; ++i) {
        QImage image(512, 512, QImage::Format_RGB32);
        for (int y = 0; y < 512; ++y) {
            for (int x = 0; x < 512; ++x) image.setPixel(x, y, qRgb(x * y >> 7, x ^ y, i * 25));
        }
        image.save(util::Util::BannerPath() + QStringLiteral("stone%1.jpg").arg(i), "JPG", 90);
    }
    Stage stage;
    stage.show();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
