// From the start of a process to its first complete picture: a bare Qt Quick window, the empty application, and the
// application with the scene library and its first row of pictures, for a guest and for a signed-in user with few and
// with many stones. Each is a process of its own.
#include <benchmark/benchmark.h>

#include <QElapsedTimer>
#include <QEventLoop>
#include <QGuiApplication>
#include <QProcess>
#include <QQuickWindow>
#include <QTemporaryDir>

#include "Frames.h"
#include "account/Operations.h"
#include "app/Launch.h"
#include "app/MainContext.h"
#include "data/SqlMgr.h"
#include "engine/platform/Device.h"
#include "engine/platform/Preferences.h"
#include "engine/ui/Child.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Stage.h"
#include "standin/Standin.h"
#include "ui/Register.h"

using namespace engine;

namespace {

// The process ends when the picture is on the screen; tidying up does not count.
void End() {
    std::_Exit(0);
}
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
    ui::Register();
    Stage stage;
    EndWhenShown(stage);
    stage.show();
    return QCoreApplication::exec();
}

// Whether the first scene cells show their pictures; false while the page is not there yet.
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

bool HasPage(const Stage& stage) {
    const QQuickItem* page = FindItem(stage.Canvas(), u"ScenePageNewView");
    return page && page->isVisible() && !FindItem(stage.Overlay(), u"LaunchCanvas");
}

// `then` is called once the page is there; it ends the process.
int Library(const std::function<void()>& then = [] { QCoreApplication::quit(); }) {
    Stage stage;
    stage.show();
    app::Launch::Start([] { (new app::MainContext(qGuiApp))->Launch(); });
    QObject::connect(
        &stage, &QQuickWindow::frameSwapped, qGuiApp,
        [&stage, &then, there = false]() mutable {
            if (!there && HasPage(stage) && HasFirstRow(stage.Canvas())) {
                there = true;
                then();
            }
        },
        Qt::QueuedConnection);
    QTimer::singleShot(60000, [] { QCoreApplication::exit(1); });
    return QCoreApplication::exec();
}

void AddStones(int count) {
    auto& sql = data::SqlMgr::Instance();
    data::Transaction all(sql.Connection());
    const auto known = sql.QueryList<data::TProduct>("select * from TProduct where enter_id = '0'");
    for (int i = 0; i < count; ++i) {
        data::TProduct stone = known[i % known.size()];
        stone.id = QString::number(900000 + i);
        stone._is_down = i % 50 == 0;
        stone._is_see = true;
        sql.InsertTable(stone);
    }
    all.Commit();
}

void SignIn(const QString& account) {
    const auto reply = net::Ask<account::LoginBySmsRequest>(account, standin::kSmsCode);
    reply.Then(qGuiApp, [account](const account::LoginResponse& answer) {
        if (!answer.data) return QCoreApplication::exit(1);
        records::UserInfo user;
        user.Account = account;
        user.UserId = QStringLiteral("7");
        user.AuthKey = answer.data->auth_key;
        Inject<models::IUserModel>()->SetLocalUserInfo(user);
        QCoreApplication::quit();
    });
}

// Makes a device as it is after its first start. With stones, nearly all of them still on the server, the user has also
// signed in.
int Prepare(int stones) {
    Preferences::SetInt(QStringLiteral("AgreePrivacy"), 1);
    Preferences::SetInt(QStringLiteral("Home_Page_Adevrt_Pop"), 7);  // from then on the application opens on the scenes
    if (stones == 0) return Library();
    return Library([stones] {
        AddStones(stones);
        SignIn(QString::number(13900000000 + stones));
    });
}

// Prints the longest of the first frames in which the user can work, without drawing, in milliseconds.
int LongestFrame() {
    qputenv("QSG_RENDER_LOOP", "basic");  // one thread, so that drawing can be told apart
    FrameLoop::Instance().SetManual(true);
    Stage stage;
    stage.show();
    Frames frames;
    app::Launch::Start([] { (new app::MainContext(qGuiApp))->Launch(); });
    while (!HasPage(stage)) frames.Next();
    double longest = 0;
    for (int i = 0; i < 900; ++i) longest = std::max(longest, frames.Next());
    printf("%f\n", longest);
    fflush(stdout);
    End();
    return 0;
}

void Start(benchmark::State& state, const char* mode, const QProcessEnvironment& environment) {
    for (auto _ : state) {
        QElapsedTimer clock;
        clock.start();
        QProcess process;
        process.setProcessEnvironment(environment);
        process.setProcessChannelMode(QProcess::ForwardedErrorChannel);
        process.start(QCoreApplication::applicationFilePath(), {QStringLiteral("--mode=") + QLatin1String(mode)});
        if (!process.waitForFinished(300000) || process.exitCode() != 0)
            return state.SkipWithError("it did not get there");
        state.SetIterationTime(clock.nsecsElapsed() / 1e9);
        if (const double longest = process.readAllStandardOutput().toDouble())
            state.counters["longest frame ms"] = longest;
    }
}

// The environment of a process on a device of its own.
QProcessEnvironment DeviceWith(int stones, const QString& folder, const QString& settings) {
    QProcessEnvironment environment = QProcessEnvironment::systemEnvironment();
    environment.insert(QStringLiteral("XDG_DATA_HOME"), folder);
    environment.insert(QStringLiteral("XDG_CACHE_HOME"), folder + QStringLiteral("/cache"));
    environment.insert(QStringLiteral("STONE_SETTINGS"), settings);
    environment.insert(QStringLiteral("QT_LOGGING_RULES"), QStringLiteral("default.debug=false"));
    QProcess first;
    first.setProcessEnvironment(environment);
    first.setProcessChannelMode(QProcess::ForwardedErrorChannel);
    first.start(QCoreApplication::applicationFilePath(), {QStringLiteral("--mode=prepare"), QString::number(stones)});
    if (!first.waitForFinished(90000) || first.exitCode() != 0)
        qFatal("the device with %d stones is not ready", stones);
    return environment;
}

}  // namespace

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    const QString mode = application.arguments().value(1);
    if (mode == u"--mode=bare") return Bare();
    if (mode == u"--mode=empty") return Empty();
    if (mode == u"--mode=library") return Library();
    if (mode == u"--mode=frames") return LongestFrame();
    if (mode == u"--mode=prepare") return Prepare(application.arguments().value(2).toInt());

    const QTemporaryDir device;
    standin::Server server;
    QFile settings(device.filePath(QStringLiteral("settings.json")));
    if (!settings.open(QIODevice::WriteOnly)) return 1;
    settings.write(QJsonDocument(server.Settings()).toJson());
    settings.close();
    const auto add = [](const char* name, const char* mode, const QProcessEnvironment& environment, int times) {
        benchmark::RegisterBenchmark(name, [=](benchmark::State& state) { Start(state, mode, environment); })
            ->UseManualTime()
            ->Unit(benchmark::kMillisecond)
            ->Iterations(times);
    };
    const QProcessEnvironment guest = DeviceWith(0, device.filePath(QStringLiteral("guest")), settings.fileName());
    for (const char* mode : {"bare", "empty", "library"}) add(mode, mode, guest, 7);
    for (int stones : {500, 50000}) {
        const QString name = QStringLiteral("signed in, %1 stones").arg(stones);
        const auto user = DeviceWith(stones, device.filePath(QString::number(stones)), settings.fileName());
        add(name.toUtf8(), "library", user, 5);
        add((name + QStringLiteral(", frames")).toUtf8(), "frames", user, 1);
    }
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
