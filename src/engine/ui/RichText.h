#pragma once
#include <QString>

namespace engine {

// Texts of the application and its server carry the tags <b>, <size=24> and <color=#565656>. Returns the text as HTML,
// with all else escaped, or nothing when the text has no such tag and may be shown as it is.
QString ToHtml(const QString& text);

}  // namespace engine
