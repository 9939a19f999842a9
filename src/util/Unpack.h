#pragma once
#include <QString>
#include <functional>

struct zip;

namespace util {

inline constexpr qint64 kReserve = 8 << 20;  // bytes of the disk that packages leave free for what the user saves

// Writes the archive's files below the folder, all or none; when it returns, they are on the disk. The result is empty,
// or the reason why it failed. `progress` is called with how much is written, up to 1, on the thread that unpacks.
QString Unpack(zip* archive, const QString& folder, const std::function<void(double)>& progress = {});

}  // namespace util
