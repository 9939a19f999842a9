#pragma once
#include <QByteArray>
#include <QString>

namespace util {

// A picture file as PNG, scaled so that it just fits into a square of `side` pixels. Empty when the file is no picture.
// Safe on any thread.
QByteArray PngWithin(const QString& file, int side);

}  // namespace util
