#include "engine/platform/Reports.h"

#include <execinfo.h>
#include <fcntl.h>
#include <unistd.h>

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <QJsonObject>
#include <csignal>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"

namespace engine {

namespace {

constexpr qint64 kMostBytes = 1 << 20;  // a longer file starts anew

bool g_analytics = false;
char g_crashFile[4096];

QString ReportPath(const char* name) {
    const QString folder = Device::PersistentPath() + QStringLiteral("/reports/");
    QDir().mkpath(folder);
    return folder + QLatin1String(name);
}

void Report(const char* kind, QJsonObject line) {
    if (!g_analytics) return;
    line[QStringLiteral("kind")] = QLatin1String(kind);
    line[QStringLiteral("at")] = QDateTime::currentDateTimeUtc().toString(Qt::ISODate);
    QFile file(Analytics::File());
    const auto mode = file.size() > kMostBytes ? QFile::Truncate : QFile::Append;
    // The file names the user, so nobody else may read it.
    if (!file.open(QFile::WriteOnly | mode) || !file.setPermissions(QFile::ReadOwner | QFile::WriteOwner)) {
        return LogOnce(QStringLiteral("no reports in %1").arg(file.fileName()));
    }
    file.write(QJsonDocument(line).toJson(QJsonDocument::Compact) + '\n');
}

// Does only what is allowed in a broken process: it takes no memory and no lock.
void OnCrash(int signal) {
    const int file = open(g_crashFile, O_WRONLY | O_CREAT | O_TRUNC, 0600);
    void* frames[64];
    if (file >= 0) backtrace_symbols_fd(frames, backtrace(frames, 64), file);
    raise(signal);  // now the system's own handling, which SA_RESETHAND has restored
}

}  // namespace

QString Analytics::File() {
    return ReportPath("usage.jsonl");
}
void Analytics::Stop() {
    g_analytics = false;
}
void Analytics::PageBegin(const QString& page) {
    Report("pageBegin", {{QStringLiteral("page"), page}});
}
void Analytics::PageEnd(const QString& page) {
    Report("pageEnd", {{QStringLiteral("page"), page}});
}

void Analytics::Start(const QString&, const QString& channel) {
    g_analytics = true;
    Report("start", {{QStringLiteral("channel"), channel}});
}

void Analytics::Event(const QString& id, const QString& label, const QVariantMap& parameters) {
    Report("event", {{QStringLiteral("id"), id},
                     {QStringLiteral("label"), label},
                     {QStringLiteral("parameters"), QJsonObject::fromVariantMap(parameters)}});
}

QString CrashReports::File() {
    return ReportPath("crash.txt");
}

void CrashReports::Start(const QString&) {
    const QByteArray path = QFile::encodeName(File());
    qstrncpy(g_crashFile, path.constData(), sizeof g_crashFile);
    void* first[1];
    backtrace(first, 1);  // loads the code for this now, because a broken process may not be able to
    struct sigaction action = {};
    action.sa_handler = OnCrash;
    action.sa_flags = SA_RESETHAND;
    for (int signal : {SIGSEGV, SIGABRT, SIGBUS, SIGFPE, SIGILL}) sigaction(signal, &action, nullptr);
}

}  // namespace engine
