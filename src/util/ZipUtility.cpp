/*
 * Writes and checks zip archives with libzip. A folder becomes a list of names in
 * CompressDirectory, CompressesFileList turns the list into an archive, and Pack runs both through
 * a temporary file to get the bytes. An open archive is held by a pointer that discards it, so an
 * early return drops the entries added so far; libzip writes the archive at zip_close.
 */
#include "util/ZipUtility.h"

#include <zip.h>

#include <QDir>
#include <QFileInfo>
#include <QRegularExpression>
#include <memory>

#include "engine/core/Log.h"
#include "util/FileUtil.h"

namespace util {

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;

QString ZipUtility::CompressDirectory(const QString& dirPath, const QString& fileName) {
    const QDir folder(dirPath);
    return folder.exists() ? CompressesFileList(dirPath, folder.entryList(QDir::Files | QDir::Hidden), {}, fileName)
                           : QStringLiteral("no folder");
}

QString ZipUtility::CompressesFileList(const QString& rootPath, const QStringList& files, const QString& password,
                                       const QString& fileName) {
    // The library writes no archive without entries; this is one.
    if (files.isEmpty())
        return FileUtil::SaveFile(fileName, "PK\5\6" + QByteArray(18, 0)) ? QString() : QStringLiteral("cannot write");
    Archive archive(zip_open(QFile::encodeName(fileName).constData(), ZIP_CREATE | ZIP_TRUNCATE, nullptr), zip_discard);
    if (!archive) return QStringLiteral("cannot write %1").arg(fileName);
    // Entry names have to be relative: "C:/a/b.txt" and "/a/b.txt" both become "a/b.txt".
    static const QRegularExpression start(QStringLiteral("^([A-Za-z]:)?/+|^[A-Za-z]:"));
    for (QString file : files) {
        const QString name = QDir::cleanPath(QString(file.replace(u'\\', u'/')).remove(start));
        // cleanPath has already resolved inner steps, "a/../b" to "b", so a ".." that is left
        // leads out of the folder.
        if (name.split(u'/').contains(QStringLiteral(".."))) return name + QStringLiteral(": outside of its folder");
        // libzip reads the file's content during zip_close, so the file must stay in place until
        // then.
        zip_source_t* source =
            zip_source_file(archive.get(), QFile::encodeName(rootPath + u'/' + file).constData(), 0, -1);
        const zip_int64_t index =
            source ? zip_file_add(archive.get(), name.toUtf8().constData(), source, ZIP_FL_ENC_UTF_8) : -1;
        if (index < 0) {
            // The archive takes over a source when zip_file_add succeeds; after a failure it is
            // still ours to free.
            if (source) zip_source_free(source);
            return QString::fromUtf8(zip_strerror(archive.get()));
        }
        zip_set_file_compression(archive.get(), zip_uint64_t(index), ZIP_CM_STORE, 0);
        if (!password.isEmpty() && zip_file_set_encryption(archive.get(), zip_uint64_t(index), ZIP_EM_AES_256,
                                                           password.toUtf8().constData()) < 0)
            return QString::fromUtf8(zip_strerror(archive.get()));
    }
    if (zip_close(archive.get()) < 0) return QString::fromUtf8(zip_strerror(archive.get()));
    // A successful zip_close has freed the archive, so the pointer must let go of it, or it would
    // be discarded a second time.
    archive.release();
    return {};
}

QByteArray ZipUtility::Pack(const QString& dirPath) {
    if (dirPath.isEmpty() || !QFileInfo(dirPath).isDir()) return {};
    const QString archive = dirPath + QStringLiteral(".zip"), error = CompressDirectory(dirPath, archive);
    const QByteArray bytes = error.isEmpty() ? FileUtil::ReadByte(archive) : QByteArray();
    FileUtil::DeleteFile(archive);
    if (!error.isEmpty()) engine::LogError(QStringLiteral("%1 not packed: %2").arg(dirPath, error));
    return bytes;
}

bool ZipUtility::IsWhole(const QString& path) {
    const Archive archive(zip_open(QFile::encodeName(path).constData(), ZIP_RDONLY | ZIP_CHECKCONS, nullptr),
                          zip_discard);
    if (!archive) return false;
    QByteArray block(1 << 16, Qt::Uninitialized);
    for (zip_uint64_t i = 0; i < zip_uint64_t(zip_get_num_entries(archive.get(), 0)); ++i) {
        std::unique_ptr<zip_file_t, decltype(&zip_fclose)> entry(zip_fopen_index(archive.get(), i, 0), zip_fclose);
        // Starts at 1 to enter the loop; an entry that cannot be opened gives -1. Reading to the
        // end makes libzip compare the checksum, and a mismatch comes back as a negative count.
        zip_int64_t count = entry ? 1 : -1;
        while (count > 0) count = zip_fread(entry.get(), block.data(), zip_uint64_t(block.size()));
        if (count < 0) return false;
    }
    return true;
}

}  // namespace util
