#include "util/Unpack.h"

#include <fcntl.h>
#include <unistd.h>
#include <zip.h>

#include <QDir>
#include <QDirIterator>
#include <QStorageInfo>
#include <QStringDecoder>
#include <filesystem>
#include <memory>

#include "util/PathIn.h"

namespace util {

namespace {

std::filesystem::path Native(const QString& path) {
    return QFile::encodeName(path).toStdString();
}

// The path of an entry below the folder; empty when it would lie elsewhere.
QString EntryPath(const QString& folder, QString name) {
    QString path = folder;
    for (const QString& part : QDir::cleanPath(name.replace(u'\\', u'/')).split(u'/')) path = PathIn(path, part);
    return path;
}

// Programs for Chinese Windows write names in GBK, others at times in UTF-8 without saying so.
QString EntryName(zip* archive, zip_uint64_t index) {
    const QByteArray raw = zip_get_name(archive, index, ZIP_FL_ENC_RAW);
    const bool isMarked = raw == zip_get_name(archive, index, ZIP_FL_ENC_STRICT);  // or plain ASCII
    const QString name = QString::fromUtf8(raw);
    // The two bytes of a GBK character may look like a European letter in UTF-8, hardly ever like a Chinese one.
    const bool isDoubtful = std::any_of(name.begin(), name.end(), [](QChar c) {
        return (c.unicode() >= 0x80 && c.unicode() < 0x800) || c == QChar::ReplacementCharacter;
    });
    if (isMarked || !isDoubtful) return name;
    QStringDecoder chinese("GB18030", QStringDecoder::Flag::Stateless);  // none where Qt comes without ICU
    const QString decoded = chinese.isValid() ? chinese(raw) : QString();
    return decoded.isEmpty() || chinese.hasError() ? QString::fromUtf8(zip_get_name(archive, index, ZIP_FL_ENC_GUESS))
                                                   : decoded;
}

// `progress` is called with the part of the entry that is written, but not at its end.
QString Write(zip* archive, zip_uint64_t index, const QString& path, const std::function<void(double)>& progress) {
    std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen_index(archive, index, 0), zip_fclose);
    if (!entry) return QString::fromUtf8(zip_strerror(archive));
    QFile file(path);
    if (!QDir().mkpath(QFileInfo(path).path()) || !file.open(QIODevice::WriteOnly)) return file.errorString();
    QByteArray block(1 << 16, Qt::Uninitialized);
    zip_int64_t count;
    zip_stat_t announced;
    const bool known = zip_stat_index(archive, index, 0, &announced) == 0 && announced.valid & ZIP_STAT_SIZE;
    while ((count = zip_fread(entry.get(), block.data(), zip_uint64_t(block.size()))) > 0) {
        if (known && zip_uint64_t(file.pos() + count) > announced.size) return QStringLiteral("larger than it says");
        if (file.write(block.constData(), count) != count) return file.errorString();
        if (known && zip_uint64_t(file.pos()) < announced.size) progress(double(file.pos()) / double(announced.size));
    }
    if (count < 0) return QString::fromUtf8(zip_file_strerror(entry.get()));
    // A package that is marked as downloaded must still be there after a power cut.
    return file.flush() && fsync(file.handle()) == 0 ? QString() : file.errorString();
}

// Makes sure that the names of the files in the folder are on the disk, too.
void SyncNames(const QString& folder) {
    const int file = open(Native(folder).c_str(), O_RDONLY);
    if (file < 0) return;
    fsync(file);
    close(file);
}

// The size of all files as the archive announces it, which may be any number.
double SizeOf(zip* archive) {
    double sum = 0;
    zip_stat_t entry;
    for (zip_uint64_t i = 0; zip_stat_index(archive, i, 0, &entry) == 0; ++i)
        sum += entry.valid & ZIP_STAT_SIZE ? double(entry.size) : 0;
    return sum;
}

QString WriteAll(zip* archive, const QString& folder, const std::function<void(double)>& progress) {
    if (!QDir().mkpath(folder)) return QStringLiteral("no folder %1").arg(folder);
    if (SizeOf(archive) + kReserve > double(QStorageInfo(folder).bytesAvailable()))
        return QStringLiteral("more than there is room for");
    const auto count = zip_uint64_t(zip_get_num_entries(archive, 0));
    for (zip_uint64_t i = 0; i < count; ++i) {
        const auto tell = [&](double part) {
            if (progress) progress((double(i) + part) / double(count));
        };
        const QString name = EntryName(archive, i);
        if (!name.endsWith(u'/') && !name.endsWith(u'\\')) {
            const QString path = EntryPath(folder, name);
            const QString error =
                path.isEmpty() ? QStringLiteral("outside of its folder") : Write(archive, i, path, tell);
            if (!error.isEmpty()) return name + QStringLiteral(": ") + error;
        }
        tell(1);
    }
    return {};
}

void MoveInto(const QString& from, const QString& folder) {
    if (!QFileInfo::exists(folder)) return std::filesystem::rename(Native(from), Native(folder));
    QDirIterator files(from, QDir::Files | QDir::Hidden, QDirIterator::Subdirectories);
    while (files.hasNext()) {
        const QString file = files.next(), target = folder + file.mid(from.size());
        std::filesystem::create_directories(Native(QFileInfo(target).path()));
        std::filesystem::rename(Native(file), Native(target));
    }
}

}  // namespace

QString Unpack(zip* archive, const QString& folder, const std::function<void(double)>& progress) {
    const QString target = QDir::cleanPath(folder), aside = target + QStringLiteral(".unpacking");
    QDir(aside).removeRecursively();
    QString error = WriteAll(archive, aside, progress);
    try {
        if (error.isEmpty()) {
            MoveInto(aside, target);
            SyncNames(target);
        }
    } catch (const std::filesystem::filesystem_error& e) {
        error = QString::fromUtf8(e.what());
    }
    QDir(aside).removeRecursively();
    return error;
}

}  // namespace util
