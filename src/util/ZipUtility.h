#pragma once
#include <QString>

namespace util {

// Archives that the application makes itself. Safe on any thread.
struct ZipUtility {
    // Packs the files that lie directly in the folder, as they are, into a new archive. Empty, or the reason why not.
    static QString CompressDirectory(const QString& dirPath, const QString& fileName);
    // Whether every entry can be read and has its checksum.
    static bool IsWhole(const QString& archive);
};

}  // namespace util
