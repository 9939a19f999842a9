#pragma once
#include <QByteArray>
#include <QString>

namespace engine {

// Writes a file whole or not at all, and makes its folder if need be. True when all of it is on the disk. With
// `secret`, only the user can read the file.
bool WriteWhole(const QString& path, const QByteArray& bytes, bool secret = false);

// Renames a file that cannot be understood, within its folder, so that nothing is written over it. Returns the new
// path, or an empty one when the file could not be renamed.
QString PutAside(const QString& path);

// Copies a file into a folder, which is made if need be, and never over another file: "stone.jpg", "stone 2.jpg". The
// copy appears only once it is whole. Returns its path, or an empty one when that failed.
QString CopyInto(const QString& folder, const QString& file);

}  // namespace engine
