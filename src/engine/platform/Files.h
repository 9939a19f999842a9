#pragma once
#include <QString>

namespace engine {

// Copies a file into a folder, which is made if need be, and never over another file: "stone.jpg", "stone 2.jpg".
// The copy appears whole. Its path, or empty.
QString CopyInto(const QString& folder, const QString& file);

}  // namespace engine
