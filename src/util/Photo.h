#pragma once
#include <QByteArray>
#include <QString>

namespace util {

// A picture file as PNG, as large as it fits into a square of that side. Empty when the file is no picture. Safe on any
// thread.
QByteArray PngWithin(const QString& file, int side);

}  // namespace util
