#pragma once
#include <QByteArray>
#include <QString>

namespace data {

// A text that ships with the application, such as "TextAssets/versions"; empty when there is none. It is looked for in
// the folders of the search path "builtin" (QDir::setSearchPaths), then among the compiled-in resources.
QByteArray BuiltInText(const QString& name);

}  // namespace data
