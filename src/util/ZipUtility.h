#pragma once
#include <QByteArray>
#include <QStringList>

namespace util {

// Archives that the application makes itself. Safe on any thread.
struct ZipUtility {
    // Packs the files that lie directly in the folder, as they are, into a new archive. The result is empty, or the
    // reason why it failed.
    static QString CompressDirectory(const QString& dirPath, const QString& fileName);
    // The same with the named files below a folder, in their order; enciphered when there is a password.
    static QString CompressesFileList(const QString& rootPath, const QStringList& files, const QString& password,
                                      const QString& archive);
    // Packs a folder in the same way as CompressDirectory, and returns the archive's bytes, to be sent; empty, with a
    // log line, when that fails. For a moment the archive lies beside the folder.
    static QByteArray Pack(const QString& dirPath);
    // Whether every entry can be read and has its checksum.
    static bool IsWhole(const QString& archive);
};

}  // namespace util
