// A poster from the moment when its pictures lie on the device until the user sees it: `longest` is the main thread's
// longest frame until it is in the album, in milliseconds. The baseline composes it alone.
#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QTemporaryDir>

#include "Frames.h"
#include "account/Register.h"
#include "data/SqlMgr.h"
#include "engine/platform/Device.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Widgets.h"
#include "sample/Files.h"
#include "share/PosterView.h"
#include "share/Register.h"
#include "ui/Register.h"
#include "ui/ViewManager.h"
#include "ui/Views.h"
#include "util/FileUtil.h"
#include "util/Util.h"

using namespace engine;

namespace {

// STONE_WORLD is a string literal set by the build and is joined to the path at compile time.
const QString kRoom = QStringLiteral(STONE_WORLD "/files/photos/bare-room.jpg");

// Reads the photo and makes the code here, once and outside the timed loop, so that Alone times
// nothing but Compose.
share::Poster Made() {
    share::Poster poster;
    poster.look = share::PosterLook::Album;
    poster.title = QStringLiteral("金川云白电视背景墙方案");
    poster.name = QStringLiteral("砚霁石业");
    poster.address = QStringLiteral("地址:福建省南安市水头镇砚霁路 8 号石材展厅");
    poster.picture = QImage(kRoom);
    poster.code = QImage::fromData(sample::QrCode(QStringLiteral("https://example.com/share/1024")));
    return poster;
}

void Alone(benchmark::State& state) {
    const share::Poster poster = Made();
    // Keeps the compiler from dropping a result that nobody uses.
    for (auto _ : state) benchmark::DoNotOptimize(share::Compose(poster));
}
BENCHMARK(Alone)->Iterations(5)->Unit(benchmark::kMillisecond)->UseRealTime();

void OnTheScreen(benchmark::State& state) {
    Frames frames;
    data::TShare share;
    share.id = QStringLiteral("1");
    share.qr = QStringLiteral("code.png");
    share.thumb = QStringLiteral("room.jpg");
    // The two files are stored under the id and the names that `share` carries, before the first
    // view opens, so both pictures already lie on the device.
    const QString folder = util::Util::SharePath() + share.id;
    util::FileUtil::SaveFile(folder + QStringLiteral("/code.png"),
                             sample::QrCode(QStringLiteral("https://example.com/share/1024")));
    util::FileUtil::SaveFile(folder + QStringLiteral("/room.jpg"), util::FileUtil::ReadByte(kRoom));
    double longest = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // Lets three frames pass unmeasured, so that what the start or the last pass left behind
        // does not count.
        for (int i = 0; i < 3; ++i) frames.Next();
        state.ResumeTiming();
        ui::BaseView* view =
            ui::ViewManager::Instance().Open(ui::ShareDownQRUI(share, std::optional<records::Contact>(), QString()));
        // The measured time ends when this picture is ready, but it begins before Open(), so
        // building the view is included.
        const auto sheet = Child<Picture>(view, u"Frame/RawImage");
        while (sheet->GetStatus() != Picture::Ready) longest = std::max(longest, frames.Next());
        // The clock stops here while `longest` goes on: the frames until the view's `kept`
        // property turns true can still raise the counter, but not the time.
        state.PauseTiming();
        while (!view->property("kept").toBool()) longest = std::max(longest, frames.Next());
        // Each pass opens a view of its own. Closing it, and the frame after that, enter neither
        // the time nor `longest`.
        ui::ViewManager::Instance().Close(view);
        frames.Next();
        state.ResumeTiming();
    }
    state.counters["longest"] = longest;
}
BENCHMARK(OnTheScreen)->Iterations(5)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace

int main(int argc, char** argv) {
    // Rendering stays on the main thread with this loop. Qt reads the variable when the first
    // window is made, so it comes first.
    qputenv("QSG_RENDER_LOOP", "basic");
    QGuiApplication app(argc, argv);
    const QTemporaryDir folder;
    Device::Override(QStringLiteral("persistentPath"), folder.path());
    // The album is a folder inside the temporary one, so the posters do not pile up in the user's
    // own.
    Device::Override(QStringLiteral("albumPath"), folder.path() + QStringLiteral("/album"));
    ui::Register();
    Stage stage;
    stage.show();
    Context context;
    account::Bind(context);
    share::Bind(context);
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
