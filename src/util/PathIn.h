#pragma once
#include <QString>

namespace util {

// Ids and file names come from servers, archives and other devices. Every path that contains them is made here:
//
//     const QString thumb = PathIn(Util::ProductPath(), product.id, Util::GetFileNamePrefix(product.thumb));
//
// The result is empty when one of the names is empty, "." or "..", or holds a separator. An empty path stays empty in
// further calls, and nothing is read, written or deleted there.
bool IsFileName(const QString& name);

inline QString PathIn(const QString& folder) {
    return folder;
}

template <class... More>
QString PathIn(const QString& folder, const QString& name, const More&... more) {
    if (folder.isEmpty() || !IsFileName(name)) return {};
    return PathIn(folder.endsWith(u'/') ? folder + name : folder + u'/' + name, more...);
}

}  // namespace util
