/*
 * Reads, writes, copies and deletes files, unpacks archives, and converts pictures and scene
 * packages between their stored and their usable form. Methods that change the disk check their
 * paths with Refused first, and whole files are written through SaveFile. Both kinds of archive
 * source meet in UnpackFrom, which opens them and hands them to Unpack. Failures come back as
 * false, as empty bytes, as a null texture or as a reason in words.
 */
#include "util/FileUtil.h"

#include <zip.h>

#include <QBuffer>
#include <QDir>
#include <QUuid>
#include <memory>

#include "engine/core/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "util/DesForImage.h"
#include "util/Unpack.h"

namespace util {

namespace {

bool Refused(const QString& path) {
    // Only a whole segment counts: "a/../b" is refused, "a..b/c" is not.
    return path.isEmpty() || path.split(u'/').contains(QStringLiteral(".."));
}

QString UnpackFrom(zip_source_t* source, const QString& password, const QString& folder,
                   const std::function<void(double)>& progress = {}) {
    if (Refused(folder)) return QStringLiteral("no folder");
    zip_error_t error;
    zip_error_init(&error);
    std::unique_ptr<zip_t, decltype(&zip_discard)> archive(
        source ? zip_open_from_source(source, ZIP_RDONLY, &error) : nullptr, zip_discard);
    if (!archive) {
        // The archive takes over the source only when opening succeeds; after a failure it is
        // still ours to free.
        if (source) zip_source_free(source);
        return source ? QString::fromUtf8(zip_error_strerror(&error)) : QStringLiteral("no archive");
    }
    if (!password.isEmpty()) zip_set_default_password(archive.get(), password.toUtf8().constData());
    return Unpack(archive.get(), folder, progress);
}

bool CopyWhole(const QString& from, const QString& to) {
    QFile file(from);
    if (!file.open(QIODevice::ReadOnly)) return false;
    const QByteArray bytes = file.readAll();
    // readAll returns what it got even when reading breaks off, so the error is checked before a
    // shortened copy can be saved.
    return file.error() == QFile::NoError && FileUtil::SaveFile(to, bytes);
}

char PackageMask() {
    // Without the setting this is 0, and masking then changes nothing.
    return char(engine::Setting(QStringLiteral("packageMask")).toInt());
}
QByteArray PackageTrailer() {
    return engine::Setting(QStringLiteral("packageTrailer")).toString().toUtf8();
}

// XOR undoes itself, so the same pass masks and unmasks. The bytes are taken by value and the
// caller's stay as they are.
QByteArray Masked(QByteArray bytes) {
    const char mask = PackageMask();
    for (char& byte : bytes) byte ^= mask;
    return bytes;
}

}  // namespace

QString FileUtil::GenerateGuid() {
    return QUuid::createUuid().toString(QUuid::WithoutBraces);
}

bool FileUtil::CheckCreateDir(const QString& folder) {
    return !Refused(folder) && QDir().mkpath(folder);
}

bool FileUtil::SaveFile(const QString& path, const QByteArray& bytes) {
    return !Refused(path) && engine::WriteWhole(path, bytes);
}

QByteArray FileUtil::ReadByte(const QString& path) {
    QFile file(path);
    return !path.isEmpty() && file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
}

bool FileUtil::DeleteFile(const QString& path) {
    // A file that is not there counts as deleted.
    return !Refused(path) && (!QFile::exists(path) || QFile::remove(path));
}

bool FileUtil::DeleteDirectoryAndFiles(const QString& folder) {
    // The check must come first: QDir takes an empty path for the current directory, which would
    // then be removed.
    if (!Refused(folder) && QDir(folder).removeRecursively()) return true;
    engine::LogError(QStringLiteral("not deleted: '%1'").arg(folder));
    return false;
}

bool FileUtil::CopyDirectory(const QString& from, const QString& to) {
    if (Refused(from) || Refused(to)) return false;
    const QString source = QDir::cleanPath(QDir(from).absolutePath()),
                  target = QDir::cleanPath(QDir(to).absolutePath());
    // The added slashes compare whole names: "/a/room2" does not lie in "/a/room". A folder copied
    // onto itself is refused too; a copy inside its source would feed the iteration with its own
    // output.
    if ((target + u'/').startsWith(source + u'/', Qt::CaseInsensitive)) {
        engine::LogError(QStringLiteral("父目录不能拷贝到子目录！"));
        return false;
    }
    if (!QFileInfo(source).isDir()) return true;
    bool copied = QDir().mkpath(target);
    QDirIterator all(source, QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot, QDirIterator::Subdirectories);
    while (copied && all.hasNext()) {
        // The rest of the path keeps its leading slash: with "/a" copied to "/t", "/a/b/c.png"
        // goes to "/t/b/c.png".
        const QString entry = all.next(), copy = target + entry.mid(source.size());
        // Folders are made as entries of their own, so empty ones are copied too. The first
        // failure ends the loop, and what was copied until then stays.
        copied = all.fileInfo().isDir() ? QDir().mkpath(copy) : CopyWhole(entry, copy);
    }
    if (!copied) engine::LogError(QStringLiteral("not copied: '%1' to '%2'").arg(source, target));
    return copied;
}

QString FileUtil::ExtractZipFile(const QString& archive, const QString& password, const QString& folder,
                                 const std::function<void(double)>& progress) {
    return UnpackFrom(zip_source_file_create(QFile::encodeName(archive).constData(), 0, -1, nullptr), password, folder,
                      progress);
}

QString FileUtil::UnZip(const QString& folder, const QByteArray& archive) {
    // The 0 leaves the buffer with the caller, so the bytes must outlive the unpacking, which ends
    // before this returns.
    return UnpackFrom(zip_source_buffer_create(archive.constData(), zip_uint64_t(archive.size()), 0, nullptr), {},
                      folder);
}

engine::TexturePtr FileUtil::ReadTexutre(const QString& path, bool isDesImage, QSize fitInto) {
    QByteArray bytes = ReadByte(path);
    if (isDesImage && !bytes.isEmpty()) bytes = DesForImage::DesDecodeFile(bytes);
    const auto texture = engine::Texture::FromBytes(bytes, path, fitInto);
    if (!texture)
        engine::LogError((QFile::exists(path) ? QStringLiteral("no picture: ") : QStringLiteral("文件不存在：")) +
                         path);
    return texture;
}

bool FileUtil::SaveTexture(const engine::Texture& texture, const QString& path, bool isPng) {
    QBuffer bytes;
    // The picture is encoded in memory first, so a failed encoding leaves an older file untouched.
    return texture.Image().save(&bytes, isPng ? "PNG" : "JPG") && SaveFile(path, bytes.data());
}

// On disk the bytes of the bundle are masked. The trailer stands before the last of them, and is not masked.
QByteArray FileUtil::Decrypt(const QByteArray& package) {
    // With a trailer of 3 bytes, a package of 8 holds a bundle of 5: its first 4 bytes, the
    // trailer, then its last byte. A package no longer than the trailer gives nothing.
    const qsizetype trailer = PackageTrailer().size(), rest = package.size() - trailer;
    return rest > 0 ? Masked(package.left(rest - 1) + package.right(1)) : QByteArray();
}

QByteArray FileUtil::Encrypt(const QByteArray& bundle) {
    // An empty bundle has no last byte to put the trailer before.
    if (bundle.isEmpty()) return {};
    return Masked(bundle).insert(bundle.size() - 1, PackageTrailer());
}

}  // namespace util
