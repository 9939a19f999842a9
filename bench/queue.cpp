/*
 * Compares a queue of 500 small packages with a bare loop of requests for the same file. The
 * program starts itself a second time with `--serve`; that process makes one archive, prints its
 * address as its first line and serves until its input is closed. The parent reads the address
 * into `g_url`, which both benchmarks use. PlainLoop has to run first, because it leaves its
 * seconds in `g_plain` and Queue divides by them.
 */
#include <benchmark/benchmark.h>
#include <httplib.h>
#include <zip.h>

#include <QProcess>
#include <QTemporaryDir>

#include "data/SqlMgr.h"
#include "engine/platform/Device.h"
#include "net/Arrivals.h"
#include "net/Downloaders.h"

// Many small packages from a server whose whole line is held to 20 MB/s: queued, unpacked and noted, against a plain
// loop of requests that keeps nothing. `plain` is how many times as long the queue takes.
namespace {

constexpr double kRate = 20e6;
// 200 MB in all, which takes at least 10 seconds at this rate.
constexpr int kCount = 500, kSize = 400'000;
QString g_url;  // address of the server, which runs in a process of its own, like a real one
double g_plain = 0;

QByteArray Archive() {
    const QTemporaryDir folder;
    const QByteArray path = folder.filePath(QStringLiteral("a.zip")).toLocal8Bit();
    std::string bytes(kSize, 0);
    // The unsigned product wraps by design, and the top byte of each state is used. Such bytes
    // hardly compress, so the archive stays as large as its content, which the size check in
    // PlainLoop relies on. The fixed start gives the same bytes each time.
    for (unsigned i = 0, x = 1; i < bytes.size(); ++i) bytes[i] = char((x = x * 1664525 + 1013904223) >> 24);
    zip_t* archive = zip_open(path.constData(), ZIP_CREATE, nullptr);
    // The last 0 leaves the buffer with the caller. libzip reads it only in zip_close, so `bytes`
    // has to live until then.
    zip_file_add(archive, "board.jpg", zip_source_buffer(archive, bytes.data(), bytes.size(), 0), 0);
    zip_close(archive);
    QFile file(QString::fromLocal8Bit(path));
    return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

int Serve() {
    using Clock = std::chrono::steady_clock;
    httplib::Server server;
    std::mutex line;
    // The moment at which the line is next free. All connections share it, guarded by `line`, so
    // the rate holds for all of them together.
    auto free = Clock::now();
    const std::string archive = Archive().toStdString();
    server.Get("/package", [&](const httplib::Request&, httplib::Response& reply) {
        reply.set_content_provider(
            archive.size(), "application/zip", [&](size_t from, size_t length, httplib::DataSink& sink) {
                const size_t piece = std::min<size_t>(length, 20'000);
                Clock::time_point until;
                {
                    const std::lock_guard lock(line);
                    // Books the next stretch: 20,000 bytes take 1 ms. Starting from now at the
                    // earliest keeps an idle line from saving up time for a burst.
                    free = std::max(free, Clock::now()) + std::chrono::duration_cast<Clock::duration>(
                                                              std::chrono::duration<double>(double(piece) / kRate));
                    until = free;
                }
                // Sleeps without the lock, so that other connections can book their stretch
                // meanwhile.
                std::this_thread::sleep_until(until);
                // Sends one piece only; the library calls again with a higher `from` until the
                // whole size is out.
                return sink.write(archive.data() + from, piece);
            });
    });
    // The system picks a free port. The flush below is needed because output to a pipe is
    // buffered, and the parent waits for this line.
    printf("http://127.0.0.1:%d/\n", server.bind_to_any_port("127.0.0.1"));
    fflush(stdout);
    std::thread([&server] {
        // The end of input is the sign to stop. It also comes when the parent dies, so no server
        // is left behind.
        while (getchar() != EOF) {
        }
        server.stop();
    }).detach();
    return server.listen_after_bind() ? 0 : 1;
}

double Seconds() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

void PlainLoop(benchmark::State& state) {
    for (auto _ : state) {
        const double start = Seconds();
        // Drops the slash at the end, since the client takes only scheme, host and port.
        httplib::Client client(g_url.chopped(1).toStdString());
        for (int i = 0; i < kCount; ++i) {
            // A failed request gives an empty result, so that is tested before the body is read.
            if (const auto reply = client.Get("/package"); !reply || reply->body.size() < kSize)
                state.SkipWithError("not all of it");
        }
        g_plain = Seconds() - start;
    }
}

void Queue(benchmark::State& state) {
    double seconds = 0;
    for (auto _ : state) {
        state.PauseTiming();
        // A new folder and table for each pass, so that no package is there already.
        const QTemporaryDir folder;
        engine::Device::Override(QStringLiteral("persistentPath"), folder.path());
        data::SqlMgr::Instance().CreateTables({QStringLiteral("third_product")});
        std::vector<data::TProduct> stones(kCount);
        for (int i = 0; i < kCount; ++i) {
            stones[size_t(i)].id = QString::number(i);
            stones[size_t(i)].download_zip = QStringLiteral("package");
            data::SqlMgr::Instance().InsertOrReplace(stones[size_t(i)]);
        }
        int open = kCount;
        QObject listener;
        // Follows before the first task is added, so that no arrival is missed.
        net::Follow(&listener, net::DownloadType::Product, [&](const QStringList&, net::Arrival now) {
            if (now == net::Arrival::Here) --open;
            if (now != net::Arrival::Failed) return;
            state.SkipWithError("not fetched");
            // Ends the wait at once. Packages that still arrive may then take the count below
            // zero, so the loop tests for more than 0.
            open = 0;
        });
        state.ResumeTiming();
        const double start = Seconds();
        for (const data::TProduct& stone : stones)
            net::ProductDownloader::Instance().AddDownloadTask(std::make_shared<net::ProductDownloadTask>(stone));
        while (open > 0) QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
        seconds += Seconds() - start;
        state.PauseTiming();
        // Goes before the folder, which is removed at the end of this pass.
        delete &data::SqlMgr::Instance();
        state.ResumeTiming();
    }
    // 15 seconds for the queue against 12 for the loop give 1.25.
    state.counters["plain"] = seconds / double(state.iterations()) / g_plain;
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication app(argc, argv);
    // The second process leaves here and never reaches the benchmarks.
    if (app.arguments().value(1) == u"--serve") return Serve();
    QProcess server;
    server.start(app.applicationFilePath(), {QStringLiteral("--serve")});
    server.waitForReadyRead();
    g_url = QString::fromUtf8(server.readLine()).trimmed();
    engine::Device::Override(QStringLiteral("server"), QStringLiteral("test"));
    engine::Device::Override(QStringLiteral("servers"),
                             QVariantMap{{QStringLiteral("test"), QVariantMap{{QStringLiteral("api"), g_url},
                                                                              {QStringLiteral("resource"), g_url}}}});
    benchmark::Initialize(&argc, argv);
    for (const auto& [name, run] : {std::pair{"PlainLoop", &PlainLoop}, std::pair{"Queue", &Queue}})
        benchmark::RegisterBenchmark(name, run)->Iterations(1)->UseRealTime()->Unit(benchmark::kMillisecond);
    benchmark::RunSpecifiedBenchmarks();
    // Gives the server its end of input, without which the wait below would run into its timeout.
    server.closeWriteChannel();
    server.waitForFinished();
}
