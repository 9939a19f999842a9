// From the start of a process to its first complete picture: a bare Qt Quick window, the empty application, and the
// application with the scene library and its first row of pictures. Each is a process of its own.
#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QGuiApplication>
#include <QProcess>
#include <QQuickWindow>
#include <QTemporaryDir>

#include "app/Launch.h"
#include "app/MainContext.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Stage.h"
#include "standin/Standin.h"

using namespace engine;

namespace {

// The process ends when the picture is on the screen; tidying up does not count.
void End() { std::_Exit(0); }
void EndWhenShown(QQuickWindow& window) {
    QObject::connect(&window, &QQuickWindow::frameSwapped, qGuiApp, End, Qt::QueuedConnection);
}

int Bare() {
    QQuickWindow window;
    window.resize(1280, 960);
    EndWhenShown(window);
    window.show();
    return QCoreApplication::exec();
}

int Empty() {
    app::RegisterTemplates();
    Stage stage;
    EndWhenShown(stage);
    stage.show();
    return QCoreApplication::exec();
}

// The pictures of the first scene cells; none while the page is not there yet.
bool HasFirstRow(QQuickItem* item) {
    int shown = 0;
    const std::function<void(QQuickItem*)> visit = [&](QQuickItem* at) {
        if (auto picture = qobject_cast<Picture*>(at)) {
            if (picture->isVisible() && picture->GetStatus() == Picture::Ready && picture->Shown() >= 1) ++shown;
        }
        for (QQuickItem* child : at->childItems()) visit(child);
    };
    visit(item);
    return shown >= 5;
}

int Library() {
    app::RegisterTemplates();
    Stage stage;
    stage.show();
    app::Launch::Start([] { (new app::MainContext(qGuiApp))->Launch(); });
    QObject::connect(&stage, &QQuickWindow::frameSwapped, qGuiApp, [&stage] {
        QQuickItem* page = FindItem(stage.Canvas(), u"ScenePageNewView");
        if (page && page->isVisible() && !FindItem(stage.Overlay(), u"LaunchCanvas") && HasFirstRow(stage.Canvas())) QCoreApplication::quit();
    }, Qt::QueuedConnection);
    QTimer::singleShot(60000, [] { QCoreApplication::exit(1); });
    return QCoreApplication::exec();
}

void Start(benchmark::State& state, const char* mode, const QProcessEnvironment& environment) {
    for (auto _ : state) {
        QElapsedTimer clock;
        clock.start();
        QProcess process;
        process.setProcessEnvironment(environment);
        process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        process.start(QCoreApplication::applicationFilePath(), {QStringLiteral("--mode=") + QLatin1String(mode)});
        if (!process.waitForFinished(90000) || process.exitCode() != 0) return state.SkipWithError("it did not get there");
        state.SetIterationTime(clock.nsecsElapsed() / 1e9);
    }
}

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    const QString mode = application.arguments().value(1);
    if (mode == u"--mode=bare") return Bare();
    if (mode == u"--mode=empty") return Empty();
    if (mode == u"--mode=library") return Library();

    // A device that has been used before: consent given, catalogue there, pictures of the first page kept.
    const QTemporaryDir device;
    standin::Server server;
    QFile settings(device.filePath(QStringLiteral("settings.json")));
    if (!settings.open(QIODevice::WriteOnly)) return 1;
    settings.write(QJsonDocument(server.Settings()).toJson());
    settings.close();
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("XDG_DATA_HOME"), device.path());
    environment.insert(QStringLiteral("STONE_SETTINGS"), settings.fileName());
    environment.insert(QStringLiteral("QT_LOGGING_RULES"), QStringLiteral("default.debug=false"));
    qputenv("XDG_DATA_HOME", device.path().toUtf8());
    Preferences::SetInt(QStringLiteral("AgreePrivacy"), 1);
    Preferences::SetInt(QStringLiteral("Home_Page_Adevrt_Pop"), 7);  // from then on the application opens on the scenes

    QProcess first;
    first.setProcessEnvironment(environment);
    first.start(application.applicationFilePath(), {QStringLiteral("--mode=library")});
    first.waitForFinished(90000);

    for (const char* each : {"bare", "empty", "library"}) {
        benchmark::RegisterBenchmark(each, [&, each](benchmark::State& state) { Start(state, each, environment); })
            ->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(7);
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
