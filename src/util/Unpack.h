#pragma once
#include <QString>
#include <functional>

struct zip;

namespace util {

inline constexpr qint64 kReserve = 8 << 20;  // of the disk: packages leave it for what the user saves

// Writes the archive's files below the folder, all or none; then they are on the disk. The result is empty, or the
// reason. `progress` hears how much is written, up to 1, on the thread that unpacks.
QString Unpack(zip* archive, const QString& folder, const std::function<void(double)>& progress = {});

}  // namespace util
