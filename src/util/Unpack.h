#pragma once
#include <QString>

struct zip;

namespace util {

// Writes the archive's files below the folder, all or none; then they are on the disk. The result is empty, or the reason.
QString Unpack(zip* archive, const QString& folder);

}  // namespace util
