#pragma once
#include <QByteArray>
#include <QString>
#include <functional>

#include "engine/scene/Texture.h"

namespace util {

// Files appear whole: they are written beside their place and then renamed. An empty path (see PathIn) or one that
// climbs with ".." is refused everywhere.
struct FileUtil {
    static QString GenerateGuid();
    static bool CheckCreateDir(const QString& folder);
    // Makes the folder too. True when all of it is on disk.
    static bool SaveFile(const QString& path, const QByteArray& bytes);
    static QByteArray ReadByte(const QString& path);  // empty when there is no such file
    static bool DeleteFile(const QString& path);
    static bool DeleteDirectoryAndFiles(const QString& folder);
    // Copies everything in `from` to `to`, over files of the same names. Without a folder `from` there is nothing to
    // do.
    static bool CopyDirectory(const QString& from, const QString& to);

    // Unpacks an archive; safe on any thread. The result is empty, or the reason why nothing of it was unpacked. A new
    // folder appears whole; in one that exists the archive's files replace those of the same names. `progress` is
    // called with how much of it is there, up to 1, on the thread that unpacks.
    static QString ExtractZipFile(const QString& archive, const QString& password, const QString& folder,
                                  const std::function<void(double)>& progress = {});
    static QString UnZip(const QString& folder, const QByteArray& archive);

    // Null, with a log line, when there is no picture. Board pictures of catalogue products are enciphered. A picture
    // larger than `fitInto` is scaled down.
    static engine::TexturePtr ReadTexutre(const QString& path, bool isDesImage = false, QSize fitInto = {});
    static bool SaveTexture(const engine::Texture& texture, const QString& path, bool isPng);

    // Scene packages lie scrambled on disk. Empty when the bytes are no package.
    static QByteArray Decrypt(const QByteArray& package);
    static QByteArray Encrypt(const QByteArray& bundle);
};

}  // namespace util
