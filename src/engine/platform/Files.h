#pragma once
#include <QByteArray>
#include <QString>

namespace engine {

// Puts a file in its place whole or not at all; its folder is made if need be. True when all of it is on the disk. What
// is `secret` only the user can read.
bool WriteWhole(const QString& path, const QByteArray& bytes, bool secret = false);

// Gives a file that cannot be made sense of another name beside its own, so that nothing is written over it. The new
// path, or empty when it stays where it is.
QString PutAside(const QString& path);

// Copies a file into a folder, which is made if need be, and never over another file: "stone.jpg", "stone 2.jpg".
// The copy appears whole. Its path, or empty.
QString CopyInto(const QString& folder, const QString& file);

}  // namespace engine
