/*
 * Accepts only names that stay one step below their folder; control characters fail, too.
 */
#include "util/PathIn.h"

namespace util {

bool IsFileName(const QString& name) {
    if (name.isEmpty() || name == u"." || name == u"..") return false;
    return std::none_of(name.begin(), name.end(), [](QChar c) { return c == u'/' || c == u'\\' || c.unicode() < 32; });
}

}  // namespace util
