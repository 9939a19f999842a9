#pragma once
#include <QByteArray>
#include <QString>

namespace util {

// Archives that the application makes itself. Safe on any thread.
struct ZipUtility {
    // Packs the files that lie directly in the folder, as they are, into a new archive. Empty, or the reason why not.
    static QString CompressDirectory(const QString& dirPath, const QString& fileName);
    // The same as bytes, to be sent; empty, with a log line, when it fails. For a moment the archive lies beside the folder.
    static QByteArray Pack(const QString& dirPath);
    // Whether every entry can be read and has its checksum.
    static bool IsWhole(const QString& archive);
};

}  // namespace util
