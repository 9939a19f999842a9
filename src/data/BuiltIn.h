#pragma once
#include <QByteArray>
#include <QString>

namespace data {

// A text that ships with the application, such as "TextAssets/versions"; empty when there is none. Looks first in the
// folders of the search path "builtin" (QDir::setSearchPaths), then in the compiled-in resources.
QByteArray BuiltInText(const QString& name);

}  // namespace data
