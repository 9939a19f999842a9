/*
 * Starts the server as the command line asks, writes a settings file if one is named, prints the
 * address and then sleeps in sigwait. The server is a local object, so returning from main runs
 * its destructor, which stops its thread. Exit code 1 means that the server has no address or that
 * the settings could not be written.
 */
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QJsonDocument>
#include <csignal>

#include "standin/Standin.h"

// The stand-in server as a program. The first line that it prints is its address; it ends with Ctrl+C or SIGTERM.
int main(int argc, char** argv) {
    // The signals are blocked before there are threads, so that only sigwait below gets them.
    sigset_t ends;
    sigemptyset(&ends);
    for (const int end : {SIGINT, SIGTERM}) sigaddset(&ends, end);
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);

    QCoreApplication app(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Serves the sample world on this machine. Sign in with " + standin::kAccount +
                                     ", code " + standin::kSmsCode + ", picture " + standin::kCaptcha +
                                     ", or password " + standin::kPassword + ".");
    parser.addHelpOption();
    parser.addOption({"world", "The folder that make_world has filled.", "folder", STONE_WORLD});
    parser.addOption({"port", "Any free port without it.", "number", "0"});
    parser.addOption({"state", "A folder that keeps accounts and uploads.", "folder"});
    parser.addOption({"settings", "Writes the settings with which the application finds this server.", "file"});
    parser.process(app);

    standin::Server::Options options;
    options.world = parser.value("world");
    options.port = parser.value("port").toInt();
    options.state = parser.value("state");
    if (!options.state.isEmpty()) QDir().mkpath(options.state);
    const standin::Server server(options);
    if (server.Url().isEmpty()) return 1;

    if (parser.isSet("settings")) {
        QFile file(parser.value("settings"));
        if (!file.open(QIODevice::WriteOnly) || file.write(QJsonDocument(server.Settings()).toJson()) < 0) {
            qWarning("%s could not be written", qPrintable(file.fileName()));
            return 1;
        }
    }
    // Printed after the settings are written and their file is closed, so that whoever waits for
    // this line can read them.
    std::printf("%s\n", qPrintable(server.Url()));
    // Into a pipe, stdout is buffered, and the line would otherwise stay unseen while sigwait
    // blocks.
    std::fflush(stdout);
    int signal;
    sigwait(&ends, &signal);
    return 0;
}
