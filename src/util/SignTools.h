#pragma once
#include <QMap>
#include <QString>

namespace util {

struct SignTools {
    // "a=1&b=2", ordered by name.
    static QString GetParamSrc(const QMap<QString, QString>& parameters);
    // The middle eight bytes of the digest, in capitals.
    static QString MD5Encrypt16(const QString& text);
};

}  // namespace util
