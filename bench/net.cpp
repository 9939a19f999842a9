#include <benchmark/benchmark.h>
#include <httplib.h>
#include <sys/resource.h>

#include <QProcess>
#include <QTemporaryDir>

#include "engine/core/FrameLoop.h"
#include "net/HttpDownloader.h"
#include "standin/Standin.h"

// Packages from a server held to 20 MB/s a connection, against a plain read of the same file that keeps nothing.
// `plain` is the share of the plain read's speed that is reached. `wait` is the longest time in milliseconds that a
// frame would have waited for the main thread, without the moments in which the machine gave its core to another
// process.
namespace {

constexpr int kRate = 20'000'000, kSize = 3 * kRate;
QString g_url;                  // address of the server, which runs in a process of its own, like a real one
std::map<int, double> g_plain;  // seconds, by the number of connections

double Seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Makes the server send its next answer at that speed.
void HoldNext() {
    const std::string fault = R"({"bytesPerSecond":)" + std::to_string(kRate) + '}';
    httplib::Client(g_url.chopped(1).toStdString()).Post("/control/faults", fault, "application/json");
}

long Interruptions() {
    rusage usage;
    getrusage(RUSAGE_THREAD, &usage);
    return usage.ru_nivcsw;
}

// Runs the main thread until the condition holds. Returns the longest time that it was busy at a stretch, in
// milliseconds.
double Run(const std::function<bool()>& done) {
    double wait = 0;
    while (!done()) {
        const long interruptions = Interruptions();
        const double before = Seconds();
        QCoreApplication::processEvents();
        const double busy = Seconds() - before;
        if (Interruptions() == interruptions) wait = std::max(wait, busy);
        QThread::usleep(200);
    }
    return wait * 1000;
}

void PlainRead(benchmark::State& state) {
    double seconds = 0, wait = 0;
    for (auto _ : state) {
        const double start = Seconds();
        std::atomic<size_t> count = 0, open = size_t(state.range(0));
        std::vector<std::thread> readers;
        for (int i = 0; i < state.range(0); ++i) {
            HoldNext();
            readers.emplace_back([&count, &open] {
                httplib::Client client(g_url.chopped(1).toStdString());
                client.Get("/package", [&count](const char*, size_t length) {
                    count += length;
                    return true;
                });
                --open;
            });
        }
        wait = std::max(wait, Run([&open] { return open == 0; }));
        if (count != size_t(kSize * state.range(0))) state.SkipWithError("not all of it");
        for (std::thread& reader : readers) reader.join();
        seconds += Seconds() - start;
    }
    g_plain[int(state.range(0))] = seconds / double(state.iterations());
    state.counters["wait"] = wait;
}

void Download(benchmark::State& state) {
    double seconds = 0, wait = 0;
    const net::HttpDownloader::Variant* const variants[] = {
        &net::HttpDownloader::SceneHttp, &net::HttpDownloader::ProductHttp, &net::HttpDownloader::EnterpriseHttp,
        &net::HttpDownloader::HttpDownloaderMgr};
    for (auto _ : state) {
        const QTemporaryDir folder;
        std::vector<std::unique_ptr<net::HttpDownloader>> downloaders;
        int open = int(state.range(0));
        const double start = Seconds();
        for (int i = 0; i < state.range(0); ++i) {
            HoldNext();
            downloaders.push_back(std::make_unique<net::HttpDownloader>(*variants[i]));
            net::HttpDownloader::Package package;
            package.url = g_url + QStringLiteral("package");
            package.localPath = folder.filePath(QString::number(i));
            package.saveName = QStringLiteral("package");
            package.unzip = false;
            package.onError = [&](const QString& error) {
                state.SkipWithError(error.toUtf8().constData());
                --open;
            };
            package.onFinished = [&] { --open; };
            downloaders.back()->AddDownloadTask(package);
        }
        wait = std::max(wait, Run([&open] { return open == 0; }));
        seconds += Seconds() - start;
        QThread::msleep(50);  // gives the downloaders time to delete their last small file before their folder goes
    }
    state.counters["plain"] = g_plain[int(state.range(0))] / (seconds / double(state.iterations()));
    state.counters["wait"] = wait;
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication app(argc, argv);
    if (app.arguments().value(1) == u"--serve") {
        standin::Server::Options options;
        options.world = app.arguments().value(2);
        standin::Server server(options);
        puts(qPrintable(server.Url()));
        fflush(stdout);
        return getchar() == EOF ? 0 : 1;
    }
    QTemporaryDir world;
    QDir(world.path()).mkpath(QStringLiteral("files"));
    for (const char* name : {"rows.json", "replies.json", "files/package"}) {
        QFile file(world.filePath(QString::fromLatin1(name)));
        if (!file.open(QIODevice::WriteOnly)) return 1;
        file.write(file.fileName().endsWith(u"package") ? QByteArray(kSize, 'x') : QByteArray(R"({"nothing":{}})"));
    }
    QProcess server;
    server.start(app.applicationFilePath(), {QStringLiteral("--serve"), world.path()});
    server.waitForReadyRead();
    g_url = QString::fromUtf8(server.readLine()).trimmed();

    benchmark::Initialize(&argc, argv);
    // One queue, and all four at once.
    for (const auto& [name, run] : {std::pair{"PlainRead", &PlainRead}, std::pair{"Download", &Download}}) {
        benchmark::RegisterBenchmark(name, run)->Arg(1)->Arg(4)->Iterations(3)->UseRealTime()->Unit(
            benchmark::kMillisecond);
    }
    benchmark::RunSpecifiedBenchmarks();
    server.closeWriteChannel();
    server.waitForFinished();
}
