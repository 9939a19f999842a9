/*
 * Builds the folder of the sample world from the art and the rows, unless its stamp shows that it
 * is up to date. The stamp is compared first, removed before the larger part is written and saved
 * again as the last step, so a run that fails in between leaves none and the next run starts over.
 * The option "built-in" goes round the stamp and ends after the first two texts. The program
 * returns 0 for success, 1 for a failure and 2 for wrong arguments.
 */
#include <QCommandLineParser>
#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QSaveFile>

#include "sample/World.h"
#include "util/DesForImage.h"
#include "util/FileUtil.h"

// Makes the sample world: make_world OUTFOLDER. A second run does nothing when nothing has changed.
namespace {

bool Write(const QString& path, const QJsonObject& json) {
    // QSaveFile does not make folders, so the path has to exist first.
    QDir().mkpath(QFileInfo(path).path());
    // The text goes to a temporary file that takes the place of the old one at commit; after a
    // failure the old one remains.
    QSaveFile file(path);
    const bool good = file.open(QIODevice::WriteOnly) &&
                      file.write(QJsonDocument(json).toJson(QJsonDocument::Compact)) > 0 && file.commit();
    if (!good) qWarning("%s could not be written", qPrintable(path));
    return good;
}

// A text that changes with the art, the rows, the sources beside them, the ciphers and the choices; not with every new
// build.
QByteArray Stamp(const QString& source, const QString& choices) {
    // Two fixed words are encrypted, so a cipher that gives other bytes also gives another stamp.
    QByteArray stamp = choices.toUtf8() + ' ' + util::FileUtil::Encrypt("scene").toHex() + ' ' +
                       util::DesForImage::DesEncodeFile("picture").toHex() + '\n';
    QStringList files;
    for (QDirIterator it(source, QDir::Files, QDirIterator::Subdirectories); it.hasNext();) files.append(it.next());
    // The iterator promises no order; unsorted, the same folder could give different stamps.
    files.sort();
    for (const QString& path : files) {
        // Size and time of change stand for the content, so touching a file is enough to have the
        // world made anew.
        const QFileInfo info(path);
        stamp += path.toUtf8() + ' ' + QByteArray::number(info.size()) + ' ' +
                 QByteArray::number(info.lastModified().toMSecsSinceEpoch()) + '\n';
    }
    return stamp;
}

}  // namespace

int main(int argc, char** argv) {
    QCoreApplication app(argc, argv);
    QCommandLineParser parser;
    parser.setApplicationDescription("Makes the sample world that the stand-in server serves.");
    parser.addHelpOption();
    parser.addPositionalArgument("folder", "where the world goes");
    parser.addOption({"source", "The folder with the art and the rows.", "folder", STONE_SAMPLE});
    parser.addOption({"products", "So many further products, rows only, for measurements.", "count", "0"});
    parser.addOption({"built-in", "Only the two texts that are compiled into the application."});
    parser.process(app);
    // showHelp ends the program, so the list has one element below.
    if (parser.positionalArguments().size() != 1) parser.showHelp(2);
    const QString folder = parser.positionalArguments().front(), source = parser.value("source");
    const bool builtIn = parser.isSet("built-in");

    // Taken before the sources are read: a file that changes during the run gives another stamp
    // next time.
    const QByteArray stamp = Stamp(source, parser.value("products"));
    QFile old(folder + "/stamp");
    if (!builtIn && old.open(QIODevice::ReadOnly) && old.readAll() == stamp) return 0;
    old.close();

    auto art = sample::Art::Read(source + "/art");
    if (!art) return 1;
    const sample::World world(std::move(*art), source,
                              {QDateTime::currentSecsSinceEpoch(), parser.value("products").toInt()});
    if (!Write(folder + "/BuiltInData/data", world.Rows(true)) ||
        !Write(folder + "/TextAssets/versions", {{"versions", QJsonArray{QJsonObject{{"versionNumber", "1.0.0"}}}}}))
        return 1;
    if (builtIn) return 0;

    old.remove();  // an unfinished world is made anew
    if (!Write(folder + "/rows.json", world.Rows(false)) || !Write(folder + "/replies.json", world.Replies()) ||
        !world.WriteFiles(folder + "/files")) {
        return 1;
    }
    // Reached when all files are written. If the stamp itself fails, the next run makes the world
    // again.
    QSaveFile done(folder + "/stamp");
    return done.open(QIODevice::WriteOnly) && done.write(stamp) == stamp.size() && done.commit() ? 0 : 1;
}
